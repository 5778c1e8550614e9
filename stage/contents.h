#pragma once

#include <pugixml.hpp>

#include "stage/figure.h"
#include "stage/library.h"

namespace stage {

[[noreturn]] void fail(const std::string& what);
std::string describe(pugi::xml_node node);
pugi::xml_document parse(const std::string& xml);
std::vector<double> readNumbers(const char* text);
std::vector<std::string> readWords(const char* text);
std::optional<Point> readPoint(pugi::xml_attribute numbers);
Posture readPosture(pugi::xml_node node, const Posture& base = {});

using Maker = std::function<std::shared_ptr<Object>()>;

// What a library holds, and how it is read: clip_reader.cpp and figure_reader.cpp.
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
  Named<Held> grips;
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
  void readClip(pugi::xml_node node, const std::string& file);
  void readTimeline(pugi::xml_node node, ClipArt& clip) const;
  Held readHeld(const Picture& thing, pugi::xml_node grip = {});
  std::vector<Held> readHeld(pugi::xml_attribute things, pugi::xml_node where);
  const Picture* needPart(const FigureArt& figure, const std::string& is, pugi::xml_node where) const;
  FigurePart readPart(pugi::xml_node node, const FigureArt& figure, const std::string& holder);
  FigurePart readPose(pugi::xml_node node, const FigureArt& figure);
  Face readFace(pugi::xml_node node, const FigureArt& figure);
  Swaps readSwaps(pugi::xml_node node, const FigureArt& figure);
  Worn readWorn(pugi::xml_node node, const FigureArt& figure);
  const FigureArt& readFigure(pugi::xml_node node);
  void readFigures(const std::string& xml);
};

}  // namespace stage
