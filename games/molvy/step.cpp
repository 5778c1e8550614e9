#include "games/molvy/step.h"

#include "framework/game.h"

const framework::ClipScripts<Step_Molvy> Step_Molvy::marks = {
    {"Starmain33_499", {{2, {framework::plays("SOUND_GLOW")}}, {17, {framework::silences("SOUND_GLOW")}}}},
    {"wronganimationcopy_608",
     {{2, {framework::plays("SOUND_WRONG")}}, {26, {framework::silences("SOUND_WRONG")}}}},
};

void Step_Molvy::timeIsUp() {
  game().soundController.stopAllSoundEffects();
  if (happyEndBegun()) return showLevelUp();
  state().levelup = true;
  storeScore();
  game().createYouLose();
}

void Step_Molvy::next() {
  storeScore();
  ++state().currentLevel;
  moveOn();
}

void Step_Molvy::moveOn() { game().createTutorial(); }

void Step_Molvy::storeScore() { state().totalScore[size_t(state().currentLevel)] = bar.points + bonus(); }

void Step_Molvy::sadden(const std::string& who, const framework::Moods& moods) {
  for (auto& [from, to, sound] : moods) {
    if (!clip(who).shows(from)) continue;
    turn(who, to, sound);
    bar.back();
    return;
  }
}

// What lies under the pointer and could be picked up is named above it.
void Step_Molvy::nameTool() {
  auto& label = clip("tool");
  label.visible = false;
  if (carrying || locked() || !mayPick()) return;
  for (auto& [number, name] : label.art().labels) {
    if (!has(name) || !object(name).takesInput || !object(name).underPointer()) continue;
    label.visible = true;
    label.stopAt(number);
    label.moveTo({object(name).x, object(name).y - 36});
  }
}
