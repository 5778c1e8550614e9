#include "games/gingo/step.h"

#include "framework/actions.h"

using namespace framework;

namespace {

// Who can look about does so even after a miss, except with empty hands.
const Moods takenAmiss = [] {
  Moods moods = {{"normal1_*", "watch1_*", "SOUND_WATCH"}};
  moods.insert(moods.end(), afterAMiss.begin(), afterAMiss.end());
  return alwaysMinded(moods);
}();

const Moods comfortedAtLast = {{"no", "normal", ""},  {"watch", "normal", ""}, {"tense", "normal", ""},
                               {"sob", "normal", ""}, {"cry", "normal", ""},   {"tense_*", "normal_*", ""}};

Wisher::Manner comfortedAtTheEnd(Wisher::Manner manner) {
  manner.comforted = comfortedAtLast;
  return manner;
}

}  // namespace

Deed takeOff(const std::string& thing) { return lift(thing).keepingTheWish().showingIt(); }

Step_Gingo::Step_Gingo(const stage::ClipArt& art, int barPerSuccess)
    : Level(art, {.seconds = 0,
                  .framesPerSecond = 25,
                  .bar = {.every = 1, .run = 0, .jump = barPerSuccess},
                  .dropsPickToo = true,
                  .hidesPointer = true,
                  .starsAbove = {-1, -1},  // who wins has them all
                  .panelSound = "SOUND_LEVELUP"}),
      closingLaugh(*this, 20),
      hand_(*this, "hand") {}

const ClipScripts<Step_Gingo> Step_Gingo::shared = {
    {"NURSEnono_476", {{32, {turnsTo("normal")}}}},
};

Step_Gingo::Person::Person(Step_Gingo& level, Manner manner)
    : Wisher(level, comfortedAtTheEnd(std::move(manner))) {}

Step_Gingo::Pemsy::Pemsy(Step_Gingo& level, const std::string& who, int delay)
    : Person(level, {.who = who,
                     .bubble = "hintH",
                     .delay = delay,
                     .patience = {.watch = 60, .step = 60},
                     .whileWaiting = whileWaiting,
                     .afterAMiss = takenAmiss,
                     .glances = glancing}) {}

Step_Gingo::Mother::Mother(Step_Gingo& level, const std::string& who, int delay, int patience)
    : Person(level, {.who = who,
                     .bubble = "hintM",
                     .delay = delay,
                     .patience = {.watch = patience, .step = patience},
                     .whileWaiting = frowning,
                     .afterAMiss = alwaysMinded(frowning)}) {}

Step_Gingo::Doctor::Doctor(Step_Gingo& level, const std::string& who)
    : Person(level, {.who = who,
                     .bubble = "hintD",
                     .delay = 5,
                     .patience = {.watch = 60, .step = 60},
                     .whileWaiting = frowning,
                     .afterAMiss = alwaysMinded(frowning)}) {
  patience.refusal = {{"normal", "no", "SOUND_NODOC"}};
  bubble.closed = [this, isContent = bubble.closed] {
    if (bubble.fulfilled()) isContent();  // not yet, while whom he wants is still on the way
  };
}

void Step_Gingo::levelDone() {
  bar.fill();
  showLevelUp();
}

void Step_Gingo::next() {
  Game& game = this->game();  // which the level leaves
  game.endLevel(1);
  click(game);
}
