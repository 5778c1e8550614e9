#include "stage/platform/pointer.h"

#include <cmath>
#include <utility>

namespace stage {

namespace {

constexpr long pause = 12;            // frames that part one tap from the next
constexpr long untilSeen = 6;         // frames that a new screen shows before anybody can mean it
constexpr double trembling = 10;      // how far a finger moves that stays where it is
constexpr double besideTheLast = 40;  // how far apart small fingers tap when they mean the same

double distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

}  // namespace

void Pointer::mouseMoves(Point p) {
  if (!finger_) stage_.pointerMoves(p);
}

void Pointer::mousePresses(Point p) {
  if (!finger_) press(p);
}

void Pointer::mouseReleases(Point p) {
  if (!finger_) release(p);
}

void Pointer::fingerPresses(int64_t finger, Point p) {
  if (finger_ && !rests()) return;
  lost();  // the other finger, or a mouse button that may still be down
  finger_ = finger;
  press(p);
}

void Pointer::fingerMoves(int64_t finger, Point p) {
  if (finger_ != finger) return;
  stage_.pointerMoves(p);
  if (distance(p, last_) <= trembling) return;
  isAt(p);
  holds_ = stage_.carried();
}

void Pointer::fingerReleases(int64_t finger, Point p) {
  if (finger_ == finger) release(p);
}

void Pointer::lost() {
  finger_.reset();
  if (std::exchange(pressed_, false)) stage_.pointerIsLost();
}

void Pointer::press(Point p) {
  const bool again = justUsed() && distance(p, last_) <= besideTheLast;
  if (!again) tapsSince_ = stage_.frames();
  isAt(p);
  pressed_ = tapsSince_ >= stage_.screenSince() + untilSeen;
  if (!pressed_) return;
  const Object* carried = stage_.carried();
  stage_.pointerPresses(p);
  holds_ = stage_.carried() != carried;
}

void Pointer::release(Point p) {
  isAt(p);
  finger_.reset();
  stage_.pointerMoves(p);
  if (std::exchange(pressed_, false)) stage_.pointerReleases();
}

bool Pointer::rests() const { return !justUsed() && !(holds_ && stage_.carried()); }

bool Pointer::justUsed() const { return stage_.frames() - used_ <= pause; }

void Pointer::isAt(Point p) {
  last_ = p;
  used_ = stage_.frames();
}

}  // namespace stage
