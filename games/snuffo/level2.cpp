#include "games/snuffo/level2.h"

using namespace framework;
using Leaves = Carrying::Leaves;

const ClipScripts<Step2_Snuffo> Step2_Snuffo::sickroomClips = {
    {"ListeningPlace", {{2, {[](auto& level, auto& place) {
                           auto& chestpiece = level.object("baby.stethoscope.chestpiece");
                           stage::Stage::the().tween(chestpiece,
                                                     {{&stage::Object::x, chestpiece.x, place.x},
                                                      {&stage::Object::y, chestpiece.y, place.y}},
                                                     0.25, stage::Ease::both);
                         }}}}},
};

Step2_Snuffo::Step2_Snuffo(const stage::ClipArt& art, const Run& run)
    : Step_Snuffo(art,
                  {.seconds = run.seconds,
                   .bonusPerSecond = run.bonusPerSecond,
                   .bar = {.every = 6, .run = 30},
                   .bubbleDelay = 5,
                   .tears = 16,
                   .body = "baby.babyHit"},
                  {{"normal", "watch", "SOUND_WATCH"},
                   {"watch", "tensed", "SOUND_TENSED"},
                   {"tensed", "sobbing", "SOUND_SOB"},
                   {"sobbing", "tensed", "SOUND_TENSED"}}),
      run(run),
      keptBack(*this, {"spoon", "swab", "cream", "bandage5", "drawer3.dScissor"}),
      end(*this, 40) {
  for (const char* thing : {"spoon", "dropper", "injection", "cream", "milkBottle"})
    carrying.leaves[thing] = Leaves::nothing;
  carrying.leaves["swab"] = Leaves::oneLess;
}

void Step2_Snuffo::begin() {
  hint.place({318, 178}, Bubble::Facing::asDrawn);
  run.begin(*this);
}

void Step2_Snuffo::eachFrame() {
  if (!shows("bottle1:there")) turn("bottle1", carrying.twin() == "Ddbottle1" ? "faint" : "nowhere");
}

void Step2_Snuffo::isBusy(const std::string& pose, const std::string& face) {
  Step_Snuffo::isBusy(face);
  turn("baby.body", pose);
}

void Step2_Snuffo::waits(const std::string& pose) {
  Step_Snuffo::waits("normal");
  turn("baby.body", pose);
}

void Step2_Snuffo::calmsDown() {
  patience.restart();
  turn("baby.head", "normal");
}

void Step2_Snuffo::isHappy(const std::string& picture) {
  if (shows("baby:seat")) turn("baby.body", "static");
  Step_Snuffo::isBusy("happy");
  after(60, [this, picture] {
    Step_Snuffo::waits("normal");
    wish(picture);
  });
}

void Step2_Snuffo::sitsUp(const std::string& pose) {
  turn("baby", "seat");
  waits(pose);
}

void Step2_Snuffo::liesDown() {
  turn("baby", "sleep");
  waits("normal");
}

void Step2_Snuffo::listen(std::function<void()> then) {
  after(50, [this, then = std::move(then)] {
    silence("SOUND_STETHO");
    clip("baby.stethoscope").stopAt("away");
    giveBack("stetho", "baby.stethoscope");
    then();
  });
}

void Step2_Snuffo::laughsAtTheEnd(const std::string& pose) {
  isBusy(pose, "endLaugh");
  play("SOUND_LAUGH");
  bar.runOn();
  end.begin();
}

void Step2_Snuffo::pressedBesides(const std::string& thing) {
  Step_Snuffo::pressedBesides(thing);
  if (thing != "dustbin" || shows("dustbin:swallows")) return;
  turn("dustbin", shows("dustbin:open") ? "shut" : "open", "SOUND_DUSTBIN");
}

// What could only be spilt.
bool Step2_Snuffo::staysInHand() const {
  return carrying.twin() == "Dcream" || (carrying.twin() == "Dinjection" && hint.shows("fillInjection"));
}

void Step2_Snuffo::handsBack(const std::string& tool) {
  const std::string hand = "baby.body.treatment.hand";
  giveBack(tool, hand);
  object(hand).visible = false;
}

void Step2_Snuffo::hasPlayed(const std::string& toy) {
  giveBack(toy, "baby.figure");
  waits("static");
  nextChapter();
  wish("makeSleep");
}
