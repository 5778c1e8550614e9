#include "games/blinket/level4.h"

using namespace framework;

namespace {

const std::string machine = "eyeMachine.greenMachine";
const std::string mark = machine + ".eyeIndicationMc", goal = machine + ".hitMidEyes";

constexpr stage::Point there{-146, 8};

const std::string arrows = machine + ".arrowMcNew";
const stage::Glow waiting{.colour = 0xff330099};

// How far the mark can be steered.
constexpr stage::Rect view{-216, -52, 140, 120};

}  // namespace

Step4_Blinket::Story Step4_Blinket::eyeMachine() {
  const std::string in = "eyeMachine.greenMachine.";
  Story story{};
  for (const char* button : {"rMc", "lMc"})
    std::move(story).with(Story{
        {"", press(in + button).showingIt().provided([button](auto& level) { return level.asksFor(button); }),
         [button](auto& level) { level.cover(button); }}});
  // What leads there comes first: who plays by the story presses that.
  for (bool straight : {true, false})
    for (const Arrow& arrow :
         {Arrow{"arrwUp", 0, -1}, {"arrwDwn", 0, 1}, {"arrwLeft", -1, 0}, {"arrwRight", 1, 0}})
      std::move(story).with(Story{
          {"", press(in + "arrowMcNew." + arrow.name).forNothing().provided([arrow, straight](auto& level) {
             return level.steers() && (!straight || level.leadsThere(arrow));
           }),
           [arrow](auto& level) { level.steer(arrow); }}});
  return story;
}

void Step4_Blinket::machineComes() {
  clip("eyeMachine").playFrom(2);
  play("SOUND_MACHINEAPPEAR");
}

void Step4_Blinket::machineIsThere() {
  turn("pemsy", "normal");
  turn("doc", eyes_.back());
  eyes_.pop_back();
}

void Step4_Blinket::asksToCover(const std::string& button) {
  covers_ = button;
  object(machine + "." + button).glow = stage::Glow{};
}

void Step4_Blinket::cover(const std::string& button) {
  covers_.clear();
  turn(machine, button == "rMc" ? "leftEyesZoom" : "rightEyesZoom", "SOUND_MACHINEBTN");
  const char* picture = eyes_.empty() ? "yard" : "beach";
  turn(machine + ".beachImage.imgMc", picture);
  turn(machine + ".beachImage.blurred", picture);
  object(arrows).glow = waiting;
  object(mark).moveTo(button == "rMc" ? stage::Point{-206, 48} : stage::Point{-86, -36});
}

bool Step4_Blinket::steers() const {
  return has(mark) && clip(mark).frame() == 1 &&
         clip(machine + ".baby").frame() == clip(machine + ".baby").length();
}

bool Step4_Blinket::leadsThere(const Arrow& arrow) const {
  const stage::Object& moved = object(mark);
  return (there.x - moved.x) * arrow.x + (there.y - moved.y) * arrow.y >= 1;
}

void Step4_Blinket::steer(const Arrow& arrow) {
  held_ = arrow;
  object(arrows).glow.reset();
  play("SOUND_BUTTONCLICK");
  play("SOUND_CLOCKTHICKING");
  move(arrow);
}

void Step4_Blinket::move(const Arrow& arrow) {
  auto& moved = clip(mark);
  moved.x = std::clamp(moved.x + arrow.x, view.x, view.right());
  moved.y = std::clamp(moved.y + arrow.y, view.y, view.y + view.height);
  if (!moved.touches(object(goal))) return;
  moved.stopAt("there");
  release();
  moved.moveTo(there);
  bar.success();
  play("SOUND_GREENICON");
  after(20, [this] {
    clip(machine + ".beachImage").playFrom(2);
    play("SOUND_TESTCASE");
  });
}

void Step4_Blinket::release() {
  held_.reset();
  if (steers()) object(arrows).glow = waiting;
  silence("SOUND_CLOCKTHICKING");
}

void Step4_Blinket::pictureIsClear() {
  after(20, [this] {
    clip("eyeMachine").playFrom("midMachine");
    play("SOUND_MACHINEAPPEAR");
  });
}

void Step4_Blinket::tellsWhatSheSaw() {
  turn("pemsy", eyes_.empty() ? "beatuBeachTalk1" : "beatuBeachTalk");
  turn("saysMc", eyes_.empty() ? "yard" : "beach");
}

void Step4_Blinket::hasToldWhatSheSaw() {
  turn("saysMc", "blank");
  if (eyes_.empty()) return turn("doc", "clearTalk");
  doctor.wish("clickDoctor1");
}
