#include "games/kneebo/level1.h"

using namespace framework;

const Story<Step1_Kneebo> Step1_Kneebo::story = {
    {"h_milk", carry("milk").into("baby").showingWhere(),
     [](auto& level) { level.turn("baby", "drink", "SOUND_DRINK"); }},
    {"", press("hintArrow").when("hintArrow:here").forNothing(), [](auto& level) { level.showLevelUp(); }},
};

const ClipScripts<Step1_Kneebo> Step1_Kneebo::clips = {
    {"PemsyOnTheBench", {}, pemsysVoices()},
    {"Babymilkdrinksit_269",
     {{20,
       {repeats(4), silences("SOUND_DRINK"), turnsTo("normal"),
        [](auto& level, auto&) { level.showTheWay(); }}}}},
};

Step1_Kneebo::Step1_Kneebo(const stage::ClipArt& art)
    : Step_Kneebo(art, {.bar = {.every = 2, .run = 12}, .bonusPerSecond = 4}),
      pemsy(*this, "baby", whileWaiting, afterAMiss) {}

void Step1_Kneebo::begin() {
  pemsy.bubble.place({216, 190}, Bubble::Facing::asDrawn);
  after(5, [this] { pemsy.wish("h_milk"); });
}
