#include "games/blinket/eye-machine.h"

#include <algorithm>

using namespace framework;

namespace {

const std::string machine = "eyeMachine.greenMachine";
const std::string mark = EyeMachine::in("eyeIndicationMc"), goal = EyeMachine::in("hitMidEyes");
const std::string cross = EyeMachine::in("arrowMcNew");

constexpr stage::Point there{-146, 8};
constexpr stage::Rect view{-216, -52, 140, 120};  // how far the mark can be steered
const stage::Glow waiting{.colour = 0xff330099};

}  // namespace

void EyeMachine::begin() {
  eyes_ = {"leftEyesTalk", "rightEyesTalk"};
  shuffle(eyes_);
  comes();
}

void EyeMachine::work() {
  if (held_ && !stage::Stage::the().pressing()) release();
  if (held_) move(*held_);
}

void EyeMachine::comes() {
  level_.clip("eyeMachine").playFrom(2);
  level_.play("SOUND_MACHINEAPPEAR");
}

void EyeMachine::isThere() {
  level_.turn("pemsy", "normal");
  level_.turn("doc", eyes_.back());
  eyes_.pop_back();
}

void EyeMachine::asksToCover(const std::string& button) {
  covers_ = button;
  level_.object(in(button)).glow = stage::Glow{};
}

void EyeMachine::cover(const std::string& button) {
  covers_.clear();
  level_.turn(machine, button == "rMc" ? "leftEyesZoom" : "rightEyesZoom", "SOUND_MACHINEBTN");
  level_.turn(in("beachImage.imgMc"), picture());
  level_.turn(in("beachImage.blurred"), picture());
  level_.object(cross).glow = waiting;
  level_.object(mark).moveTo(button == "rMc" ? stage::Point{-206, 48} : stage::Point{-86, -36});
}

bool EyeMachine::steers() const {
  return level_.has(mark) && level_.clip(mark).frame() == 1 &&
         level_.clip(in("baby")).frame() == level_.clip(in("baby")).length();
}

bool EyeMachine::leadsThere(const Arrow& arrow) const {
  const stage::Object& moved = level_.object(mark);
  return (there.x - moved.x) * arrow.x + (there.y - moved.y) * arrow.y >= 1;
}

void EyeMachine::steer(const Arrow& arrow) {
  held_ = arrow;
  level_.object(cross).glow.reset();
  level_.play("SOUND_BUTTONCLICK");
  level_.play("SOUND_CLOCKTHICKING");
  move(arrow);
}

void EyeMachine::move(const Arrow& arrow) {
  auto& moved = level_.clip(mark);
  moved.x = std::clamp(moved.x + arrow.x, view.x, view.right());
  moved.y = std::clamp(moved.y + arrow.y, view.y, view.y + view.height);
  if (!moved.touches(level_.object(goal))) return;
  moved.stopAt("there");
  release();
  moved.moveTo(there);
  level_.bar.success();
  level_.play("SOUND_GREENICON");
  level_.after(20, [this] {
    level_.clip(in("beachImage")).playFrom(2);
    level_.play("SOUND_TESTCASE");
  });
}

void EyeMachine::release() {
  held_.reset();
  if (steers()) level_.object(cross).glow = waiting;
  level_.silence("SOUND_CLOCKTHICKING");
}

void EyeMachine::pictureIsClear() {
  level_.after(20, [this] {
    level_.clip("eyeMachine").playFrom("midMachine");
    level_.play("SOUND_MACHINEAPPEAR");
  });
}
