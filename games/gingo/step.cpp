#include "games/gingo/step.h"

#include "framework/actions.h"

using namespace framework;

namespace {

// "normal_apple" has two more moods, "normal1_apple" has three: "tense_apple", "watch1_apple" and so on.
const Moods losingPatience = {
    {"normal", "watch", "SOUND_WATCH"},
    {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sob", "SOUND_SOB"},
    {"sob", "tense", "SOUND_TENSED"},
    {"normal_*", "tense_*", "SOUND_TENSED"},
    {"tense_*", "sob_*", "SOUND_SOB"},
    {"sob_*", "tense_*", "SOUND_TENSED"},
    {"normal1_*", "watch1_*", "SOUND_WATCH"},
    {"watch1_*", "tense1_*", "SOUND_TENSED"},
    {"tense1_*", "sob1_*", "SOUND_SOB"},
    {"sob1_*", "tense1_*", "SOUND_TENSED"},
};
const Moods takenAmiss = {
    {"normal", "tense", "SOUND_TENSED"},
    {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sob", "SOUND_SOB"},
    {"normal_*", "tense_*", "SOUND_TENSED"},
    {"tense_*", "sob_*", "SOUND_SOB"},
    {"normal1_*", "watch1_*", "SOUND_WATCH"},
    {"watch1_*", "tense1_*", "SOUND_TENSED"},
    {"tense1_*", "sob1_*", "SOUND_SOB"},
    {"*", "*", ""},
};
const Moods glancing = {{"normal", "watch", "SOUND_WATCH"}, {"watch", "normal", ""}};

// Grown-ups frown in silence.
const Moods frowning = {{"normal", "tense", ""}, {"normal_*", "tense_*", ""}};
const Moods frowningAtAMiss = {{"normal", "tense", ""}, {"normal_*", "tense_*", ""}, {"*", "*", ""}};

const Moods comforted = {{"no", "normal", ""},  {"watch", "normal", ""}, {"tense", "normal", ""},
                         {"sob", "normal", ""}, {"cry", "normal", ""},   {"tense_*", "normal_*", ""}};

Wisher::Manner comfortedAtTheEnd(Wisher::Manner manner) {
  manner.comforted = comforted;
  return manner;
}

}  // namespace

Deed takeOff(const std::string& thing) { return pick(thing).withoutPlace().keepingTheWish().showingIt(); }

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
                     .whileWaiting = losingPatience,
                     .afterAMiss = takenAmiss,
                     .glances = glancing}) {}

Step_Gingo::Mother::Mother(Step_Gingo& level, const std::string& who, int delay, int patience)
    : Person(level, {.who = who,
                     .bubble = "hintM",
                     .delay = delay,
                     .patience = {.watch = patience, .step = patience},
                     .whileWaiting = frowning,
                     .afterAMiss = frowningAtAMiss}) {}

Step_Gingo::Doctor::Doctor(Step_Gingo& level, const std::string& who)
    : Person(level, {.who = who,
                     .bubble = "hintD",
                     .delay = 5,
                     .patience = {.watch = 60, .step = 60},
                     .whileWaiting = frowning,
                     .afterAMiss = frowningAtAMiss}) {
  patience.refusal = {{"normal", "no", "SOUND_NODOC"}};
}

void Step_Gingo::levelDone() {
  carrying.putDown();
  bar.fill();
  showLevelUp();
}

void Step_Gingo::next() {
  Game& game = this->game();  // which the level leaves
  game.endLevel(1);
  click(game);
}
