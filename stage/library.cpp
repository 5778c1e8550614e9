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
  std::vector<Mood> moods;
  Named<double> sizes;
  Named<Recording> recordings;

  const Picture* needPicture(std::string_view name, pugi::xml_node where) const {
    if (const Picture* found = library.picture(name)) return found;
    fail("no picture " + std::string(name) + ": " + describe(where));
  }

  const ClipArt& needClip(pugi::xml_attribute name, pugi::xml_node where) const {
    if (const ClipArt* found = library.clipArt(name.value())) return *found;
    fail("no such clip: " + describe(where));
  }

  Maker readMaker(pugi::xml_node node);
  Maker readItem(const std::string& is, pugi::xml_node node);
  Maker readActor(pugi::xml_node node, int span);
  Placement readPlacement(pugi::xml_node node, int first, int last);
  Placement readTwin(pugi::xml_node item, int length);
  void readClip(pugi::xml_node node);
  const Picture* needPart(const FigureArt& figure, const std::string& is, pugi::xml_node where) const;
  FigurePart readPart(pugi::xml_node node, const FigureArt& figure, const std::string& holder);
  FigurePart readPose(pugi::xml_node node, const FigureArt& figure);
  Swaps readSwaps(pugi::xml_node node, const FigureArt& figure);
  Worn readWorn(pugi::xml_node node, const FigureArt& figure);
  const FigureArt& readFigure(pugi::xml_node node);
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
  const bool stands = node.attribute("stands").as_bool();
  const std::string name = (stands ? "standing item " : "item ") + is;
  if (!clips.contains(name)) {
    const auto shows = [](const Picture* picture, const Posture& posture = {}) {
      return Placement{"instance", 1, 1, [picture] { return std::make_shared<Image>(picture); }, posture, {}};
    };
    const Picture* thing = needPicture(is, node);
    ClipArt item{name, 2, {}, {}, {}, {1, 2}};
    if (stands) {
      const Picture* shadow = needPicture("ground/shadow", node);
      const double scale = thing->box.width / shadow->box.width;
      item.placements.push_back(shows(shadow, {.x = thing->box.x + thing->box.width / 2,
                                               .y = thing->box.y + thing->box.height - 3,
                                               .scaleX = scale,
                                               .scaleY = scale}));
    }
    item.placements.push_back(shows(thing));
    clips[name] = std::move(item);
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
  acting.mood = node.attribute("mood").value();
  acting.hand = node.attribute("hand").value();
  if (!art->poses.contains(acting.pose)) fail("no such pose: " + describe(node));
  if (const auto label = node.parent().attribute("mood"); label && !node.attribute("face")) {
    const Mood* mood = library.mood(label.value());
    if (!mood) fail("no mood in " + std::string(label.value()));
    acting.face = mood->face, acting.gesture = mood->gesture;
  }
  if (!art->faces.contains(acting.face)) fail("no such face: " + describe(node));
  if (const std::string does = node.attribute("does").value(); !does.empty()) {
    acting.gesture = library.gesture(does);
    if (!acting.gesture) fail("no such gesture: " + describe(node));
    acting.length = node.attribute("length").as_int(span > 1 ? span : 0);
  }
  if (const auto holds = node.attribute("holds")) acting.holds = needPicture(holds.value(), node);
  acting.wears = node.attribute("wears").value();
  for (auto& word : readWords(acting.wears.c_str()))
    if (!art->wardrobe.contains(word)) needPicture(word, node);
  return [&library = library, art, acting] { return std::make_shared<Figure>(library, *art, acting); };
}

Placement Library::Contents::readPlacement(pugi::xml_node node, int first, int last) {
  auto make = readMaker(node);
  if (!make) make = readActor(node, last - first + 1);
  Placement placement{node.attribute("name").as_string("instance"),
                      first,
                      last,
                      withSwitches(std::move(make), node),
                      readPosture(node),
                      readKeys(node)};
  if (const auto size = node.attribute("size"); size && std::string_view(node.name()) != "text") {
    const double factor = library.size(size.value());
    if (factor == 0) fail("no such size: " + describe(node));
    const auto resize = [factor](Posture& p) { p.scaleX *= factor, p.scaleY *= factor; };
    resize(placement.posture);
    for (auto& key : placement.keys) resize(key.posture);
  }
  return placement;
}

namespace {

// One frame for each label, all with the same things; the people in them take their mood from it.
void unfoldMoods(pugi::xml_node clip) {
  while (auto moods = clip.child("moods")) {
    for (auto& label : readWords(moods.attribute("labels").value())) {
      auto frame = clip.insert_child_before("frame", moods);
      frame.append_attribute("label") = label.c_str();
      frame.append_attribute("mood") = label.c_str();
      for (auto thing : moods.children()) frame.append_copy(thing);
    }
    clip.remove_child(moods);
  }
}

}  // namespace

void Library::Contents::readClip(pugi::xml_node node) {
  const std::string name = node.attribute("name").value();
  if (clips.contains(name)) fail("two clips are called " + name);
  ClipArt& clip = clips[name];
  clip.name = name;
  unfoldMoods(node);

  int next = 1;
  for (auto frame : node.children()) {
    if (std::string_view(frame.name()) == "frames") {
      const ClipArt& more = needClip(frame.attribute("of"), frame);
      for (auto& [number, label] : more.labels) clip.labels[next + number - 1] = label;
      next += more.length;
    }
    if (std::string_view(frame.name()) != "frame") continue;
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
    if (std::string_view(child.name()) == "frames") {
      const ClipArt& more = needClip(child.attribute("of"), child);
      for (Placement placement : more.placements) {
        placement.first += next - 1, placement.last += next - 1;
        for (Key& key : placement.keys) key.frame += next - 1;
        clip.placements.push_back(std::move(placement));
      }
      next += more.length;
      continue;
    }
    if (std::string_view(child.name()) == "use") {
      for (Placement placement : needClip(child.attribute("is"), child).placements) {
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
    if (child.attribute("carried")) clip.placements.push_back(readTwin(child, clip.length));
  }
}

const Picture* Library::Contents::needPart(const FigureArt& figure, const std::string& is,
                                           pugi::xml_node where) const {
  return needPicture(is.find('/') == is.npos ? figure.pictures + "/" + is : is, where);
}

// What follows the pointer while an item is carried: the same picture, in a size of its own.
Placement Library::Contents::readTwin(pugi::xml_node item, int length) {
  const Picture* picture = needPicture(item.attribute("is").value(), item);
  const double size = item.attribute("carried").as_double();
  return {"D" + std::string(item.attribute("name").value()),
          1,
          length,
          [picture] { return std::make_shared<Image>(picture); },
          {.x = -700, .scaleX = size, .scaleY = size},
          {}};
}

FigurePart Library::Contents::readPart(pugi::xml_node node, const FigureArt& figure,
                                       const std::string& holder) {
  FigurePart part;
  const std::string_view kind = node.name();
  part.kind = kind == "face"   ? FigurePart::Kind::face
              : kind == "hand" ? FigurePart::Kind::hand
                               : FigurePart::Kind::part;
  part.name = part.kind == FigurePart::Kind::hand ? holder
              : kind == "part"                    ? node.attribute("name").value()
                                                  : node.name();
  part.posture = readPosture(node);
  part.behind = node.attribute("behind").as_bool();
  if (const auto is = node.attribute("is")) part.picture = needPart(figure, is.value(), node);
  for (auto child : node.children())
    if (child.type() == pugi::node_element) part.parts.push_back(readPart(child, figure, part.name));
  return part;
}

// A pose is all its parts, or another one with some joints changed.
FigurePart Library::Contents::readPose(pugi::xml_node node, const FigureArt& figure) {
  const auto like = node.attribute("like");
  if (!like) return readPart(node, figure, "");
  const auto found = figure.poses.find(like.value());
  if (found == figure.poses.end()) fail("no such pose: " + describe(node));
  FigurePart pose = found->second;
  pose.posture = readPosture(node, pose.posture);
  for (auto change : node.children()) {
    if (change.type() != pugi::node_element) continue;
    if (std::string_view(change.name()) == "part") {
      pose.parts.push_back(readPart(change, figure, ""));
      continue;
    }
    FigurePart* joint = pose.find(change.name());
    if (!joint) fail("no such joint: " + describe(change));
    joint->posture = readPosture(change, joint->posture);
    joint->behind = change.attribute("behind").as_bool(joint->behind);
    if (change.attribute("without")) joint->picture = nullptr, joint->parts.clear();
    if (const auto is = change.attribute("is")) joint->picture = needPart(figure, is.value(), change);
    for (auto part : change.children()) joint->parts.push_back(readPart(part, figure, joint->name));
  }
  return pose;
}

Swaps Library::Contents::readSwaps(pugi::xml_node node, const FigureArt& figure) {
  Swaps swaps;
  for (auto swap : node.children("swap"))
    for (auto part : swap.attributes())
      swaps[needPart(figure, part.name(), swap)] =
          *part.value() ? needPart(figure, part.value(), swap) : nullptr;
  return swaps;
}

Worn Library::Contents::readWorn(pugi::xml_node node, const FigureArt& figure) {
  Worn worn;
  worn.swaps = readSwaps(node, figure);
  for (auto joint : node.children()) {
    if (joint.type() != pugi::node_element || std::string_view(joint.name()) == "swap") continue;
    if (joint.attribute("is")) {
      FigurePart thing = readPart(joint, figure, "");
      thing.name.clear();
      worn.things.emplace(joint.name(), std::move(thing));
    } else {
      worn.still[joint.name()] = readPosture(joint);
    }
  }
  return worn;
}

const FigureArt& Library::Contents::readFigure(pugi::xml_node node) {
  const std::string name = node.attribute("name").value();
  if (const auto* done = lookUp(figures, name)) return *done;
  FigureArt& figure = figures[name];
  if (const auto like = node.attribute("like")) {
    const auto here = node.parent().find_child_by_attribute("figure", "name", like.value());
    const FigureArt* model = here ? &readFigure(here) : library.figure(like.value());
    if (!model) fail("no such figure: " + describe(node));
    figure = *model;
  }
  figure.name = name;
  figure.pictures =
      node.attribute("art").as_string(figure.pictures.empty() ? name.c_str() : figure.pictures.c_str());
  figure.wears = node.attribute("wears").as_string(figure.wears.c_str());
  figure.swap(readSwaps(node, figure));
  for (auto pose : node.children("pose"))
    figure.poses[pose.attribute("name").value()] = readPose(pose, figure);
  for (auto face : node.children("face")) {
    auto& pictures = figure.faces[face.attribute("name").value()];
    pictures.clear();
    for (const char* feature : {"eyes", "brows", "mouth", "extra"})
      for (auto& is : readWords(face.attribute(feature).value()))
        pictures.push_back(needPart(figure, is, face));
  }
  for (auto worn : node.children("worn"))
    figure.wardrobe[worn.attribute("name").value()] = readWorn(worn, figure);
  return figure;
}

// All files of a folder at once, as they refer to each other.
void Library::Contents::readFigures(const std::string& xml) {
  pugi::xml_document document;
  if (const auto result = document.load_string(xml.c_str()); !result)
    fail(std::string(result.description()) + " near " + xml.substr(size_t(result.offset), 60));
  for (auto list : document.children("gestures"))
    for (auto node : list.children("gesture")) {
      const std::string name = node.attribute("name").value();
      if (library.gesture(name)) fail("two gestures are called " + name);
      gestures[name] = readGesture(node);
    }
  for (auto figure : document.children("figure")) readFigure(figure);
  for (auto list : document.children("sizes"))
    for (auto size : list.children("size"))
      sizes[size.attribute("name").value()] = size.attribute("scale").as_double();
  for (auto list : document.children("moods"))
    for (auto mood : list.children("mood")) {
      const Gesture* gesture = library.gesture(mood.attribute("does").value());
      if (!gesture) fail("no such gesture: " + describe(mood));
      moods.push_back({mood.attribute("name").value(), mood.attribute("face").value(), gesture});
    }
}

Library::Library(const Library* base) : contents_(std::make_unique<Contents>(*this)), base_(base) {}

Library::Library(const uint8_t* pack, size_t size, const Library* base) : Library(base) {
  std::vector<std::string> clipTexts;
  std::string figures;
  for (auto& [kind, name, box, data] : readPack({reinterpret_cast<const char*>(pack), size})) {
    const auto* bytes = reinterpret_cast<const uint8_t*>(data.data());
    switch (kind) {
      case PackEntry::Kind::picture:
      case PackEntry::Kind::glyph:
        contents_->pictures[name] = std::make_unique<Picture>(name, box, bytes, data.size());
        break;
      case PackEntry::Kind::clips: clipTexts.emplace_back(data); break;
      case PackEntry::Kind::figure: figures += data; break;
      case PackEntry::Kind::recording: contents_->recordings[name] = {name, bytes, data.size()}; break;
      case PackEntry::Kind::advance: contents_->advances[name] = box.width; break;
    }
  }
  if (!figures.empty()) contents_->readFigures(figures);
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

const Mood* Library::mood(std::string_view label) const {
  std::string lower(label);
  std::transform(lower.begin(), lower.end(), lower.begin(), [](unsigned char c) { return std::tolower(c); });
  for (auto& mood : contents_->moods)
    if (lower.find(mood.name) != lower.npos) return &mood;
  return base_ ? base_->mood(label) : nullptr;
}

double Library::size(std::string_view name) const {
  const auto* found = lookUp(contents_->sizes, name);
  return found ? *found : base_ ? base_->size(name) : 0;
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
