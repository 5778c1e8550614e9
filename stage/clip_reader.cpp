#include "stage/contents.h"
#include "stage/things.h"

namespace stage {

namespace {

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

bool is(pugi::xml_node node, std::string_view kind) { return node.name() == kind; }

struct Span {
  int first, last;
};

// What a <frame> stands for, `next` being the first one after those before it.
Span readFrame(pugi::xml_node frame, int next) {
  const int first = frame.attribute("number").as_int(next);
  return {first, first + frame.attribute("length").as_int(1) - 1};
}

// frames="3", frames="3-8", or all.
Span readSpan(pugi::xml_node thing, int length) {
  const std::string frames = thing.attribute("frames").value();
  if (frames.empty()) return {1, length};
  const int first = std::stoi(frames);
  const auto dash = frames.find('-');
  return {first, dash == frames.npos ? first : std::stoi(frames.substr(dash + 1))};
}

Placement later(Placement placement, int frames) {
  placement.first += frames, placement.last += frames;
  for (Key& key : placement.keys) key.frame += frames;
  return placement;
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
    return [&library = library, field, size, colour, value = std::string(node.attribute("value").value())] {
      auto text = std::make_shared<Text>(library, field, size, colour);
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
  acting.speaks = acting.face == "talks" || node.attribute("speaks");
  if (const std::string does = node.attribute("does").value(); !does.empty()) {
    acting.gesture = library.gesture(does);
    if (!acting.gesture) fail("no such gesture: " + describe(node));
    acting.length = node.attribute("length").as_int(span > 1 ? span : 0);
  }
  for (auto& thing : readWords(node.attribute("holds").value())) {
    const Held* grip = library.grip(thing);
    acting.holds.push_back(grip ? *grip : readHeld(*needPicture(thing, node)));
  }
  acting.mark = readPoint(node.attribute("to"));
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

void Library::Contents::readTimeline(pugi::xml_node node, ClipArt& clip) const {
  int next = 1;
  for (auto child : node.children()) {
    if (is(child, "frames")) {
      const ClipArt& more = needClip(child.attribute("of"), child);
      for (auto& [number, label] : more.labels) clip.labels[next + number - 1] = label;
      next += more.length;
    } else if (is(child, "frame")) {
      const Span span = readFrame(child, next);
      if (const auto label = child.attribute("label")) clip.labels[span.first] = label.value();
      next = span.last + 1;
    }
  }
  clip.length = std::max(node.attribute("length").as_int(1), next - 1);
  for (double frame : readNumbers(node.attribute("stops").value())) clip.stops.insert(int(frame));
}

void Library::Contents::readClip(pugi::xml_node node) {
  const std::string name = node.attribute("name").value();
  if (clips.contains(name)) fail("two clips are called " + name);
  ClipArt& clip = clips[name];
  clip.name = name;
  unfoldMoods(node);
  readTimeline(node, clip);

  int next = 1;
  for (auto child : node.children()) {
    if (child.type() != pugi::node_element) continue;
    if (is(child, "frame")) {
      const Span span = readFrame(child, next);
      for (auto thing : child.children())
        if (thing.type() == pugi::node_element)
          clip.placements.push_back(readPlacement(thing, span.first, span.last));
      next = span.last + 1;
    } else if (is(child, "frames")) {
      const ClipArt& more = needClip(child.attribute("of"), child);
      for (auto& placement : more.placements) clip.placements.push_back(later(placement, next - 1));
      next += more.length;
    } else if (is(child, "use")) {
      for (Placement placement : needClip(child.attribute("is"), child).placements) {
        placement.first = 1, placement.last = clip.length;
        clip.placements.push_back(std::move(placement));
      }
    } else {
      const Span span = readSpan(child, clip.length);
      clip.placements.push_back(readPlacement(child, span.first, span.last));
      if (child.attribute("carried")) clip.placements.push_back(readTwin(child, clip.length));
    }
  }
}

}  // namespace stage
