#include "stage/library.h"

#include <pugixml.hpp>
#include <sstream>
#include <stdexcept>

#include "stage/figure.h"
#include "stage/pack.h"
#include "stage/stage.h"

namespace stage {

namespace {

[[noreturn]] void fail(const std::string& what) { throw std::runtime_error("art: " + what); }

std::string describe(pugi::xml_node node) {
  std::ostringstream text;
  node.print(text, "", pugi::format_raw | pugi::format_no_declaration);
  return text.str().substr(0, 120);
}

Posture readPosture(pugi::xml_node node, const Posture& base = {}) {
  Posture p = base;
  const auto scale = node.attribute("scale");
  if (scale) p.scaleX = p.scaleY = scale.as_double();
  p.x = node.attribute("x").as_double(p.x);
  p.y = node.attribute("y").as_double(p.y);
  p.scaleX = node.attribute("scaleX").as_double(p.scaleX);
  p.scaleY = node.attribute("scaleY").as_double(p.scaleY);
  p.rotation = node.attribute("rotate").as_double(node.attribute("turn").as_double(p.rotation));
  p.alpha = node.attribute("alpha").as_double(p.alpha);
  return p;
}

Ease readEase(pugi::xml_node node) {
  const std::string_view ease = node.attribute("ease").value();
  if (ease.empty()) return Ease::linear;
  if (ease == "in") return Ease::in;
  if (ease == "out") return Ease::out;
  if (ease == "both") return Ease::both;
  fail("no such ease: " + describe(node));
}

std::vector<Key> readKeys(pugi::xml_node node) {
  std::vector<Key> keys;
  Posture last = readPosture(node);
  for (auto at : node.children("at")) {
    last = readPosture(at, last);
    keys.push_back({at.attribute("frame").as_int(1), last, readEase(at)});
  }
  return keys;
}

using Maker = std::function<std::shared_ptr<Object>()>;

Maker withSwitches(Maker make, pugi::xml_node node) {
  if (!node.attribute("visible") && !node.attribute("input")) return make;
  const bool visible = node.attribute("visible").as_bool(true);
  const std::string_view input = node.attribute("input").as_string("all");
  const bool itself = input == "all" || input == "self", children = input == "all" || input == "children";
  return [make = std::move(make), visible, itself, children] {
    auto object = make();
    object->visible = visible;
    object->acceptInput(itself, children);
    return object;
  };
}

std::vector<double> readNumbers(const char* text) {
  std::istringstream in(text);
  return {std::istream_iterator<double>(in), {}};
}

std::vector<std::string> readWords(const char* text) {
  std::istringstream in(text);
  return {std::istream_iterator<std::string>(in), {}};
}

Gesture readGesture(pugi::xml_node node) {
  Gesture gesture;
  gesture.name = node.attribute("name").value();
  gesture.length = node.attribute("length").as_int(gesture.length);
  gesture.hand = node.attribute("hand").as_string(gesture.hand.c_str());
  for (auto joint : node.children("joint")) {
    const auto numbers = [&](const char* name) { return readNumbers(joint.attribute(name).value()); };
    gesture.tracks.push_back({joint.attribute("name").value(), numbers("x"), numbers("y"), numbers("turn"),
                              numbers("scaleX"), numbers("scaleY"),
                              readWords(joint.attribute("faces").value())});
  }
  return gesture;
}

Text::Align readAlign(pugi::xml_node node) {
  const std::string_view align = node.attribute("align").as_string("centre");
  return align == "left" ? Text::Align::left : align == "right" ? Text::Align::right : Text::Align::centre;
}

}  // namespace

int ClipArt::frameOf(std::string_view label) const {
  for (auto& [frame, text] : labels)
    if (text == label) return frame;
  return 0;
}

std::string_view ClipArt::labelAt(int frame) const {
  const auto next = labels.upper_bound(frame);
  return next == labels.begin() ? std::string_view() : std::prev(next)->second;
}

struct Library::Contents {
  template <class T>
  using Named = std::map<std::string, T, std::less<>>;

  explicit Contents(const Library& library) : library(library) {}

  const Library& library;
  Named<std::unique_ptr<Picture>> pictures;
  Named<double> advances;
  Named<ClipArt> clips;
  Named<FigureArt> figures;
  Named<Gesture> gestures;
  Named<Recording> recordings;

  const Picture* needPicture(std::string_view name, pugi::xml_node where) const {
    if (const Picture* found = library.picture(name)) return found;
    fail("no picture " + std::string(name) + ": " + describe(where));
  }

  Maker readMaker(pugi::xml_node node);
  Maker readItem(const std::string& is, pugi::xml_node node);
  Maker readActor(pugi::xml_node node, int span);
  Placement readPlacement(pugi::xml_node node, int first, int last);
  void readClip(pugi::xml_node node);
  FigurePart readPart(pugi::xml_node node, const std::string& art, const std::string& holder);
  void readFigure(pugi::xml_node node);
  void readFigures(const std::string& xml);
};

namespace {

template <class Map>
auto* lookUp(const Map& map, std::string_view name) {
  const auto found = map.find(name);
  return found == map.end() ? nullptr : &found->second;
}

}  // namespace

// A thing that can be taken: on frame 1 it is there, on frame 2 its place is empty.
Maker Library::Contents::readItem(const std::string& is, pugi::xml_node node) {
  const std::string name = "item " + is;
  if (!clips.contains(name)) {
    const Picture* picture = needPicture(is, node);
    clips[name] = {name, 2,
                   {},   {{"instance", 1, 1, [picture] { return std::make_shared<Image>(picture); }, {}, {}}},
                   {},   {1, 2}};
  }
  return [&library = library, name] { return library.make(name); };
}

Maker Library::Contents::readMaker(pugi::xml_node node) {
  const std::string_view kind = node.name();
  const std::string is = node.attribute("is").value();
  if (kind == "picture") {
    const Picture* picture = needPicture(is, node);
    return [picture] { return std::make_shared<Image>(picture); };
  }
  if (kind == "item") return readItem(is, node);
  if (kind == "clip") return [&library = library, is] { return library.make(is); };
  const Rect field{0, 0, node.attribute("width").as_double(), node.attribute("height").as_double()};
  if (kind == "area") return [field] { return std::make_shared<Area>(field); };
  if (kind == "text") {
    const double size = node.attribute("size").as_double(24);
    const auto colour = uint32_t(std::stoul(node.attribute("color").as_string("#5a3a28") + 1, nullptr, 16));
    return [&library = library, field, size, colour, align = readAlign(node),
            value = std::string(node.attribute("value").value())] {
      auto text = std::make_shared<Text>(library, field, size, colour, align);
      text->text = value;
      return text;
    };
  }
  return {};
}

Maker Library::Contents::readActor(pugi::xml_node node, int span) {
  const FigureArt* art = library.figure(node.name());
  if (!art) fail("neither a thing nor a figure: " + describe(node));
  Acting acting;
  acting.pose = node.attribute("pose").as_string("stands");
  acting.face = node.attribute("face").as_string("normal");
  acting.hand = node.attribute("hand").value();
  if (!art->poses.contains(acting.pose)) fail("no such pose: " + describe(node));
  if (!art->faces.contains(acting.face)) fail("no such face: " + describe(node));
  if (const std::string does = node.attribute("does").value(); !does.empty()) {
    acting.gesture = library.gesture(does);
    if (!acting.gesture) fail("no such gesture: " + describe(node));
    acting.length = node.attribute("length").as_int(span > 1 ? span : 0);
  }
  if (const auto holds = node.attribute("holds")) acting.holds = needPicture(holds.value(), node);
  if (const auto wears = node.attribute("wears")) acting.wears = needPicture(wears.value(), node);
  return [art, acting] { return std::make_shared<Figure>(*art, acting); };
}

Placement Library::Contents::readPlacement(pugi::xml_node node, int first, int last) {
  auto make = readMaker(node);
  if (!make) make = readActor(node, last - first + 1);
  return {node.attribute("name").as_string("instance"),
          first,
          last,
          withSwitches(std::move(make), node),
          readPosture(node),
          readKeys(node)};
}

void Library::Contents::readClip(pugi::xml_node node) {
  const std::string name = node.attribute("name").value();
  if (clips.contains(name)) fail("two clips are called " + name);
  ClipArt& clip = clips[name];
  clip.name = name;

  int next = 1;
  for (auto frame : node.children("frame")) {
    const int first = frame.attribute("number").as_int(next);
    next = first + frame.attribute("length").as_int(1);
    if (const auto label = frame.attribute("label")) clip.labels[first] = label.value();
  }
  for (double frame : readNumbers(node.attribute("stops").value())) clip.stops.insert(int(frame));
  clip.length = std::max(node.attribute("length").as_int(1), next - 1);

  next = 1;
  for (auto child : node.children()) {
    if (child.type() != pugi::node_element) continue;
    if (std::string_view(child.name()) == "frame") {
      const int first = child.attribute("number").as_int(next);
      next = first + child.attribute("length").as_int(1);
      for (auto thing : child.children())
        if (thing.type() == pugi::node_element)
          clip.placements.push_back(readPlacement(thing, first, next - 1));
      continue;
    }
    if (std::string_view(child.name()) == "use") {
      const ClipArt* used = library.clipArt(child.attribute("is").value());
      if (!used) fail("no such clip: " + describe(child));
      for (Placement placement : used->placements) {
        placement.first = 1, placement.last = clip.length;
        clip.placements.push_back(std::move(placement));
      }
      continue;
    }
    int first = 1, last = clip.length;
    if (const std::string frames = child.attribute("frames").value(); !frames.empty()) {
      first = std::stoi(frames);
      const auto dash = frames.find('-');
      last = dash == frames.npos ? first : std::stoi(frames.substr(dash + 1));
    }
    clip.placements.push_back(readPlacement(child, first, last));
  }
}

FigurePart Library::Contents::readPart(pugi::xml_node node, const std::string& art,
                                       const std::string& holder) {
  FigurePart part;
  const std::string_view kind = node.name();
  part.kind = kind == "face"      ? FigurePart::Kind::face
              : kind == "hand"    ? FigurePart::Kind::hand
              : kind == "clothes" ? FigurePart::Kind::clothes
                                  : FigurePart::Kind::part;
  part.name = part.kind == FigurePart::Kind::hand   ? holder
              : part.kind == FigurePart::Kind::face ? "face"
                                                    : node.attribute("name").value();
  part.posture = readPosture(node);
  part.behind = node.attribute("behind").as_bool();
  if (const auto is = node.attribute("is")) part.picture = needPicture(art + "/" + is.value(), node);
  for (auto child : node.children())
    if (child.type() == pugi::node_element) part.parts.push_back(readPart(child, art, part.name));
  return part;
}

void Library::Contents::readFigure(pugi::xml_node node) {
  const std::string name = node.attribute("name").value(),
                    art = node.attribute("art").as_string(name.c_str());
  FigureArt& figure = figures[name];
  figure.name = name;
  for (auto pose : node.children("pose"))
    figure.poses[pose.attribute("name").value()] = readPart(pose, art, "");
  for (auto face : node.children("face")) {
    auto& pictures = figure.faces[face.attribute("name").value()];
    for (const char* feature : {"eyes", "brows", "mouth", "extra"})
      for (auto& is : readWords(face.attribute(feature).value()))
        pictures.push_back(needPicture(art + "/" + is, face));
  }
}

void Library::Contents::readFigures(const std::string& xml) {
  pugi::xml_document document;
  if (const auto result = document.load_string(xml.c_str()); !result)
    fail(std::string(result.description()) + " near " + xml.substr(size_t(result.offset), 60));
  const auto read = [this](auto& self, pugi::xml_node node) -> void {
    const std::string_view kind = node.name();
    if (kind == "figure") return readFigure(node);
    if (kind == "gesture") {
      gestures[node.attribute("name").value()] = readGesture(node);
      return;
    }
    for (auto child : node.children()) self(self, child);
  };
  read(read, document);
}

Library::Library(const Library* base) : contents_(std::make_unique<Contents>(*this)), base_(base) {}

Library::Library(const uint8_t* pack, size_t size, const Library* base) : Library(base) {
  std::vector<std::string> clipTexts, figureTexts;
  for (auto& [kind, name, box, data] : readPack({reinterpret_cast<const char*>(pack), size})) {
    const auto* bytes = reinterpret_cast<const uint8_t*>(data.data());
    switch (kind) {
      case PackEntry::Kind::picture:
      case PackEntry::Kind::glyph:
        contents_->pictures[name] = std::make_unique<Picture>(name, box, bytes, data.size());
        break;
      case PackEntry::Kind::clips: clipTexts.emplace_back(data); break;
      case PackEntry::Kind::figure: figureTexts.emplace_back(data); break;
      case PackEntry::Kind::recording: contents_->recordings[name] = {name, bytes, data.size()}; break;
      case PackEntry::Kind::advance: contents_->advances[name] = box.width; break;
    }
  }
  for (auto& text : figureTexts) contents_->readFigures(text);
  for (auto& text : clipTexts) readClips(text);
}

Library::~Library() = default;

void Library::readClips(const std::string& xml) {
  pugi::xml_document document;
  if (const auto result = document.load_string(xml.c_str()); !result)
    fail(std::string(result.description()) + " near " + xml.substr(size_t(result.offset), 60));
  for (auto clip : document.child("clips").children("clip")) contents_->readClip(clip);
}

const Picture* Library::picture(std::string_view name) const {
  const auto* found = lookUp(contents_->pictures, name);
  return found ? found->get() : base_ ? base_->picture(name) : nullptr;
}

double Library::advance(std::string_view glyph) const {
  const auto* found = lookUp(contents_->advances, glyph);
  return found ? *found : base_ ? base_->advance(glyph) : 0;
}

const ClipArt* Library::clipArt(std::string_view name) const {
  const auto* found = lookUp(contents_->clips, name);
  return found ? found : base_ ? base_->clipArt(name) : nullptr;
}

const FigureArt* Library::figure(std::string_view name) const {
  const auto* found = lookUp(contents_->figures, name);
  return found ? found : base_ ? base_->figure(name) : nullptr;
}

const Gesture* Library::gesture(std::string_view name) const {
  const auto* found = lookUp(contents_->gestures, name);
  return found ? found : base_ ? base_->gesture(name) : nullptr;
}

const Recording* Library::recording(std::string_view name) const {
  const auto* found = lookUp(contents_->recordings, name);
  return found ? found : base_ ? base_->recording(name) : nullptr;
}

std::shared_ptr<Clip> Library::make(std::string_view name) const {
  if (const ClipArt* art = clipArt(name)) return std::make_shared<Clip>(*art);
  Stage::the().missing.emplace(name);
  return std::make_shared<Clip>();
}

void Library::script(std::string_view clip, int frame, Script script) {
  const auto found = contents_->clips.find(clip);
  if (found == contents_->clips.end()) fail("a script for a clip that isn't there: " + std::string(clip));
  if (!found->second.scripts.emplace(frame, std::move(script)).second)
    fail("a second script for frame " + std::to_string(frame) + " of " + std::string(clip));
}

std::vector<std::string> Library::clipNames() const {
  std::vector<std::string> names;
  for (auto& [name, clip] : contents_->clips) names.push_back(name);
  return names;
}

}  // namespace stage
