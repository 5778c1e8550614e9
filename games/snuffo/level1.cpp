#include "games/snuffo/level1.h"

using namespace framework;

const Story<Step1_Snuffo> Step1_Snuffo::story = {
    {"rubBody", rub("baby.arm", 20).as("DbigHand").orOn("baby.rubhit"),
     [](auto& level) {
       level.silence("SOUND_SLEEP");
       level.turn("baby", "getup");
     }},

    {"checkFever", press("drawer").when("drawer:shut").forNothing().keepingTheWish(),
     [](auto& level) { level.pull("drawer"); }},
    {"checkFever", carry("drawer.thermometer").into("baby.arm").orOn("baby.temphit").showingWhere(),
     [](auto& level) {
       level.pull("drawer");
       level.object("drawer").acceptInput(false, false);
       level.isBusy("awake");
       level.turn("baby", "checktemp");
     }},
};

const ClipScripts<Step1_Snuffo> Step1_Snuffo::clips = {
    {"Babyhead1_101",
     {{50,
       {stops,
        [](auto& level) {
          level.clip("stepText").nextFrame();
          level.waits("awake");
          level.turn("baby", "measure");
          level.wish("checkFever");
        }}}}},
    {"Babysickthermometer_95", {{37, {stops, [](auto& level) { level.climb(); }}}}},
};

Step1_Snuffo::Step1_Snuffo(const stage::ClipArt& art)
    : Step_Snuffo(
          art, {.seconds = 60, .bonusPerSecond = 4, .bubbleDelay = 30, .tears = 15, .body = "baby.temphit"},
          {{"awake", "tensed", "SOUND_TENSED"},
           {"tensed", "sobbing", "SOUND_SOB"},
           {"sobbing", "tensed", "SOUND_TENSED"}}),
      end(*this, 15) {}

void Step1_Snuffo::begin() {
  isBusy("asleep");
  play("SOUND_SLEEP");
  hint.place({236, 214}, Bubble::Facing::asDrawn);
  hint.opened = [this] {
    if (hint.shows("rubBody")) give("DbigHand");
  };
  after(39, [this] { wish("rubBody"); });
}

void Step1_Snuffo::rubbed(const Rule&, bool touching) {
  if (touching && ++strokes % 2 == 0) bar.put(bar.step() + 1);
}

// Until everybody can see that she has a fever.
void Step1_Snuffo::climb() {
  text("baby.temp.temp1").text = std::to_string(degrees);
  object("baby.temp").visible = true;
  if (degrees == 102) {
    clip("stepText").nextFrame();
    return after(40, [this] { end.begin(); });
  }
  after(5, [this] {
    ++degrees;
    bar.put(bar.step() + 7);
    climb();
  });
}
