#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "stage/ease.h"
#include "stage/host.h"
#include "stage/picture.h"

namespace pugi {
class xml_node;
}

namespace stage {

class Clip;
class Library;
class Object;
struct FigureArt;
struct Gesture;
struct Held;
struct Mood;

using Script = std::function<void(Clip&)>;

// What may be moved over the frames.
struct Posture {
  double x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
  friend bool operator==(const Posture&, const Posture&) = default;
};

struct Key {
  int frame;
  Posture posture;
  Ease ease;
};

// Something that a clip's art puts on some of its frames.
struct Placement {
  std::string name;
  int first, last;
  std::function<std::shared_ptr<Object>()> make;
  Posture posture;
  std::vector<Key> keys;
};

// A clip as drawn: shared by all that show it.
struct ClipArt {
  std::string name;
  std::string file;  // that describes it
  int length = 1;
  std::map<int, std::string> labels;
  std::vector<Placement> placements;
  std::map<int, Script> scripts;
  std::set<int> stops;  // frames at which it stops by itself, before their scripts

  int frameOf(std::string_view label) const;  // 0: no such label
  std::string_view labelAt(int frame) const;  // the last one at or before the frame
};

// All that one module brings along: pictures, clips, figures, recordings. What it lacks is looked up in the
// library it builds on.
class Library {
 public:
  // `pack` is what tools/bake wrote; it must outlive the library.
  Library(const uint8_t* pack, size_t size, const Library* base = nullptr);
  explicit Library(const Library* base = nullptr);
  ~Library();

  const Picture* picture(std::string_view name) const;
  double advance(std::string_view glyph) const;  // of the pen, for letters of size 1
  const ClipArt* clipArt(std::string_view name) const;
  const FigureArt* figure(std::string_view name) const;
  const Gesture* gesture(std::string_view name) const;
  const Mood* mood(std::string_view label) const;  // whose name the label contains: "ExpTenseTable" is tense
  double size(std::string_view name) const;        // of people in places; 0: no such size
  const Held* grip(std::string_view thing) const;  // none: any hand takes it by its middle
  const Recording* recording(std::string_view name) const;

  // An unknown clip gives an empty one, and its name goes to Stage::missing.
  std::shared_ptr<Clip> make(std::string_view name) const;

  // What happens when a clip reaches a frame. The clip must be in this library.
  void script(std::string_view clip, int frame, Script script);
  void readClips(const std::string& xml, const std::string& file = "");

  std::vector<std::string> clipNames() const;

 private:
  struct Contents;
  std::unique_ptr<Contents> contents_;
  const Library* base_;
};

}  // namespace stage
