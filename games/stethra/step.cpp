#include "games/stethra/step.h"

#include "framework/game.h"

using namespace framework;

Step_Stethra::Step_Stethra(const stage::ClipArt& art, const Numbers& numbers)
    : Level(art, {.seconds = numbers.seconds,
                  .framesPerSecond = 25,
                  .bar = numbers.bar,
                  .bonusPerSecond = numbers.bonusPerSecond,
                  .bestStar = 1,
                  .dropsPickToo = true,
                  .hidesPointer = true}),
      pemsy(*this, {.who = "baby",
                    .delay = numbers.bubbleDelay,
                    .patience = {.watch = 80, .step = 80},
                    .whileWaiting = whileWaiting,
                    .afterAMiss = framework::afterAMiss}),
      happyWait(*this, 20) {}

Step_Stethra::Mother::Mother(Step_Stethra& level, const std::string& who, int bubbleDelay,
                             const Moods& whileWaiting, const Moods& afterAMiss)
    : Wisher(level, {.who = who,
                     .bubble = "momHint",
                     .delay = bubbleDelay,
                     .patience = {.watch = 90, .step = 90},
                     .whileWaiting = whileWaiting,
                     .afterAMiss = afterAMiss}) {
  level.wishers.push_back(this);
}

void Step_Stethra::giveVoices(stage::Library& library, const std::string& clip,
                              const std::vector<std::string>& sobbing) {
  std::vector<Voice> kept = {{"watch", "SOUND_WATCH"},  {"watch#", "SOUND_WATCH"},
                             {"tense", "SOUND_TENSED"}, {"tense#", "SOUND_TENSED"},
                             {"sobbing", "SOUND_SOB"},  {"sobbing#", "SOUND_SOB"}};
  for (auto& pose : sobbing) kept.push_back({pose, "SOUND_SOB"});
  framework::giveVoices(library, clip, {"SOUND_CRY", "SOUND_SOB", "SOUND_WATCH", "SOUND_TENSED"}, kept);
}

void Step_Stethra::look(const std::string& pose, const std::string& wish) {
  pemsy.thinkOf(wish);
  turn(pemsy.patience.who, pose);
}

void Step_Stethra::laugh(const std::string& pose, std::function<void()> then) {
  turn(pemsy.patience.who, pose, "SOUND_LAUGH");
  happyWait.start([this, then = std::move(then)] {
    silence("SOUND_LAUGH");
    then();
  });
}

void Step_Stethra::laughAtTheEnd(const std::string& pose) {
  ending = true;
  canPick = false;
  bar.fill();
  laugh(pose, [this] { win(); });
}

void Step_Stethra::win() {
  showLevelUp();
  storeScore();
}

void Step_Stethra::missed() {
  for (auto* wisher : wishers) {
    if (wisher->patience.waiting()) {
      bar.back();
      changeMood(wisher->patience.who, wisher->afterAMiss);
    }
    wisher->patience.restart();
  }
}

void Step_Stethra::timeIsUp() {
  if (ending) return;
  state().levelup = true;
  storeScore();
  game().endLevel(0);
}

void Step_Stethra::next() {
  const auto& panel = clip("levelUp");
  if (panel.frame() < panel.length()) return;
  state().isLevelUp = false;
  game().endLevel(1);
}
