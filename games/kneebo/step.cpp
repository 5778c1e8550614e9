#include "games/kneebo/step.h"

using namespace framework;

namespace {

// Where they have several poses, each has its own: "normal2" turns into "sad2".
const Moods saddened = {{"normal", "sad", ""}, {"normal#", "sad#", ""}};
const Moods cheeredUp = {{"sad*", "normal*", ""}, {"no", "normal", ""}, {"no#", "normal#", ""}};
const Moods saddenedByAMiss = {
    {"normal", "sad", ""}, {"normal#", "sad#", ""}, {"no", "sad", ""}, {"no#", "sad#", ""}, {"*", "*", ""}};

}  // namespace

Step_Kneebo::Step_Kneebo(const stage::ClipArt& art, const Numbers& numbers)
    : Level(art, {.seconds = 240,
                  .framesPerSecond = 25,
                  .bar = numbers.bar,
                  .bonusPerSecond = numbers.bonusPerSecond,
                  .bestStar = 1,
                  .dropsPickToo = true}),
      hand_(*this, "hand"),
      finalLaugh_(*this, 20) {}

Step_Kneebo::Pemsy::Pemsy(Step_Kneebo& level, const std::string& who, Moods moods, Moods afterAMiss)
    : Wisher(level, {.who = who,
                     .delay = 5,
                     .patience = {.watch = 70, .step = 70},
                     .whileWaiting = std::move(moods),
                     .afterAMiss = std::move(afterAMiss),
                     .waits = Manner::Waits::fromTheCall}) {}

Step_Kneebo::GrownUp::GrownUp(Step_Kneebo& level, const std::string& who, const std::string& bubble,
                              int patience, Moods refusal)
    : Wisher(level, {.who = who,
                     .bubble = bubble,
                     .delay = 5,
                     .patience = {.watch = patience, .step = patience},
                     .whileWaiting = saddened,
                     .afterAMiss = saddenedByAMiss,
                     .comforted = cheeredUp,
                     .waits = Manner::Waits::fromTheCall}) {
  this->patience.refusal = std::move(refusal);
}

void Step_Kneebo::cheerUp(const GrownUp& who) { changeMood(who.patience.who, cheeredUp); }

void Step_Kneebo::opens(const std::string& bottle, GrownUp& who) {
  turn(bottle, "open");
  cheerUp(who);
  who.patience.start();
}

void Step_Kneebo::showTheWay() {
  busy = true;
  carrying.putDown();
  clock.held = [] { return true; };
  bar.fill();
  clip("hintArrow").playFrom(2);
}

void Step_Kneebo::goOn() {
  object("hintArrow").visible = false;
  showLevelUp();
}

void Step_Kneebo::laughAtTheEnd(const std::string& who, const std::string& pose) {
  turn(who, pose, "SOUND_LAUGH");
  finalLaugh_.begin();
}
