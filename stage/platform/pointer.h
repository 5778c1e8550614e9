#pragma once

#include <cstdint>
#include <optional>

#include "stage/stage.h"

namespace stage {

// Makes one pointer out of a mouse and many fingers: the first finger down is the one that counts, and the
// mouse rests meanwhile. All points are the stage's.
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
  void release(void (Stage::*how)());
  void press(Point p);

  Stage& stage_;
  std::optional<int64_t> finger_;
  bool pressed_ = false;
};

}  // namespace stage
