#include "stage/platform/pointer.h"

namespace stage {

void Pointer::mouseMoves(Point p) {
  if (!finger_) stage_.pointerMoves(p);
}

void Pointer::mousePresses(Point p) {
  if (!finger_) press(p);
}

void Pointer::mouseReleases(Point p) {
  if (finger_) return;
  stage_.pointerMoves(p);
  release(&Stage::pointerReleases);
}

void Pointer::fingerPresses(int64_t finger, Point p) {
  if (finger_) return;
  lost();  // a mouse button may still be down
  finger_ = finger;
  press(p);
}

void Pointer::fingerMoves(int64_t finger, Point p) {
  if (finger_ == finger) stage_.pointerMoves(p);
}

void Pointer::fingerReleases(int64_t finger, Point p) {
  if (finger_ != finger) return;
  stage_.pointerMoves(p);
  release(&Stage::pointerReleases);
}

void Pointer::lost() { release(&Stage::pointerIsLost); }

void Pointer::release(void (Stage::*how)()) {
  finger_.reset();
  if (pressed_) (stage_.*how)();
  pressed_ = false;
}

void Pointer::press(Point p) {
  pressed_ = true;
  stage_.pointerPresses(p);
}

}  // namespace stage
