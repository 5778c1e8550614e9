#pragma once

#include <cstdint>
#include <optional>

#include "stage/stage.h"

namespace stage {

// Makes one pointer out of a mouse and many fingers, and out of what they do what was meant. All points are
// the stage's.
//
// One finger counts at a time, and the mouse rests meanwhile. Another finger takes over from one that only
// rests on the glass, as thumbs do that hold a tablet. Taps that follow each other closely are all meant for
// the screen that the first of them found.
class Pointer {
 public:
  explicit Pointer(Stage& stage) : stage_(stage) {}

  void mouseMoves(Point p);
  void mousePresses(Point p);
  void mouseReleases(Point p);

  void fingerPresses(int64_t finger, Point p);
  void fingerMoves(int64_t finger, Point p);
  void fingerReleases(int64_t finger, Point p);

  // The window no longer hears of the pointer, or something lies over it.
  void lost();

 private:
  void press(Point p);
  void release(Point p);
  void isAt(Point p);
  bool justUsed() const;
  bool rests() const;

  Stage& stage_;
  std::optional<int64_t> finger_;
  bool pressed_ = false;  // and the stage knows it
  bool holds_ = false;    // the finger took what is carried, or has moved it

  Point last_;                     // where something was pressed, dragged to or let go
  long used_ = 0, tapsSince_ = 0;  // the frames of that, and of the first tap of those that follow closely
};

}  // namespace stage
