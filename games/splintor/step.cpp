#include "games/splintor/step.h"

#include "framework/game.h"

using namespace framework;

namespace {

const Moods frowningAtAMiss = {{"*normal*", "*tense*", ""}, {"*tense*", "*tense*", ""}};

}  // namespace

Step_Splintor::Step_Splintor(const stage::ClipArt& art, const Numbers& numbers)
    : Level(art, {.seconds = numbers.seconds,
                  .framesPerSecond = 25,
                  .bar = numbers.bar,
                  .bonusPerSecond = 8,
                  .hidesPointer = true,
                  .panelSound = "SOUND_LEVELUP"}),
      closingScene(*this, numbers.closingScene, bar.counter),
      hand_(*this, "hand", GuidingHand::Shows::everything) {
  object("levelUp").x = 200;  // Pemsy stays in sight beside it
}

Step_Splintor::Pemsy::Pemsy(Step_Splintor& level, const std::string& who, int patience)
    : Wisher(level, {.who = who,
                     .delay = 3,
                     .patience = {.watch = patience, .step = patience},
                     .whileWaiting = whileWaiting,
                     .glances = glancing}) {}

Step_Splintor::GrownUp::GrownUp(Step_Splintor& level, const std::string& who, int patienceLasts,
                                int bubbleDelay)
    : Wisher(level, {.who = who,
                     .bubble = "ohint",
                     .delay = bubbleDelay,
                     .patience = {.watch = patienceLasts, .step = patienceLasts},
                     .whileWaiting = frowning,
                     .afterAMiss = frowningAtAMiss,
                     .comforted = comforted}) {}

void Step_Splintor::GrownUp::asks(const std::string& who, stage::Point place, Bubble::Facing facing) {
  patience.who = who;
  bubble.place(place, facing);
}
