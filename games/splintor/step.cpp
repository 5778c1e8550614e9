#include "games/splintor/step.h"

#include "framework/game.h"

using namespace framework;

namespace {

const Moods losingPatience = {
    {"normal", "watch", "SOUND_WATCH"},
    {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sobbing", "SOUND_SOB"},
    {"sobbing", "tense", "SOUND_TENSED"},
    {"AllExpnormal*", "AllExpwatch*", "SOUND_WATCH"},
    {"AllExpwatch*", "AllExptense*", "SOUND_TENSED"},
    {"AllExptense*", "AllExpsobbing*", "SOUND_SOB"},
    {"AllExpsobbing*", "AllExptense*", "SOUND_TENSED"},
    {"Expnormal*", "Exptense*", "SOUND_TENSED"},
    {"Exptense*", "Expsobbing*", "SOUND_SOB"},
    {"Expsobbing*", "Exptense*", "SOUND_TENSED"},
};

const Moods takenAmiss = {
    {"normal", "tense", "SOUND_TENSED"},
    {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sobbing", "SOUND_SOB"},
    {"sobbing", "sobbing", ""},
    {"AllExpnormal*", "AllExptense*", "SOUND_TENSED"},
    {"AllExpwatch*", "AllExptense*", "SOUND_TENSED"},
    {"AllExptense*", "AllExpsobbing*", "SOUND_SOB"},
    {"AllExpsobbing*", "AllExpsobbing*", ""},
    {"Expnormal*", "Exptense*", "SOUND_TENSED"},
    {"Exptense*", "Expsobbing*", "SOUND_SOB"},
    {"Expsobbing*", "Expsobbing*", ""},
};

const Moods glancing = {
    {"normal", "watch", "SOUND_WATCH"},
    {"watch", "normal", ""},
    {"AllExpnormal*", "AllExpwatch*", "SOUND_WATCH"},
    {"AllExpwatch*", "AllExpnormal*", ""},
};

// Grown-ups frown in silence, until they get what they want.
const Moods frowning = {{"normal", "tense", ""}, {"Expnormal*", "Exptense*", ""}};
const Moods frowningAtAMiss = {{"normal", "tense", ""},
                               {"tense", "tense", ""},
                               {"Expnormal*", "Exptense*", ""},
                               {"Exptense*", "Exptense*", ""}};
const Moods comforted = {{"tense", "normal", ""}, {"Exptense*", "Expnormal*", ""}};

}  // namespace

Step_Splintor::Step_Splintor(const stage::ClipArt& art, const Numbers& numbers)
    : Level(art, {.seconds = numbers.seconds,
                  .framesPerSecond = 25,
                  .bar = numbers.bar,
                  .bonusPerSecond = 8,
                  .hidesPointer = true,
                  .panelSound = "SOUND_LEVELUP"}),
      closingScene(*this, numbers.closingScene, bar.counter),
      hand_(*this, "hand", GuidingHand::Shows::everything) {}

Step_Splintor::Pemsy::Pemsy(Step_Splintor& level, const std::string& who, int patience)
    : Wisher(level, {.who = who,
                     .delay = 3,
                     .patience = {.watch = patience, .step = patience},
                     .whileWaiting = losingPatience,
                     .afterAMiss = takenAmiss,
                     .glances = glancing}) {}

Step_Splintor::GrownUp::GrownUp(Step_Splintor& level, const std::string& who, int patienceLasts,
                                int bubbleDelay, Manner::Waits waits)
    : Wisher(level, {.who = who,
                     .bubble = "ohint",
                     .delay = bubbleDelay,
                     .patience = {.watch = patienceLasts, .step = patienceLasts},
                     .whileWaiting = frowning,
                     .afterAMiss = frowningAtAMiss,
                     .comforted = comforted,
                     .waits = waits}) {}

void Step_Splintor::GrownUp::asks(const std::string& who, stage::Point place, Bubble::Facing facing) {
  patience.who = who;
  bubble.place(place, facing);
}
