#include "games/snuffo/step.h"

using namespace framework;

// Nothing is heard longer than it lasts.
const ClipScripts<Step_Snuffo> Step_Snuffo::shared = {
    {"Mood", {}, pemsysVoices({{"crying", "SOUND_INJECTION"}})},
    {"SeatedPemsy",
     {},
     {{"teddy", "SOUND_TEDDY"}, {"bandageTeddy", "SOUND_TEDDY"}, {"piano", "SOUND_PIANO"}}},
    {"LyingPemsy",
     {},
     {{"teddy", "SOUND_TEDDY"}, {"hugs the teddy", "SOUND_TEDDY"}, {"swabRubbing", "SOUND_TEDDY"}}},
};

Step_Snuffo::Step_Snuffo(const stage::ClipArt& art, const Numbers& numbers, const Moods& moods)
    : Level(art, {.seconds = numbers.seconds,
                  .framesPerSecond = 31,
                  .bar = numbers.bar,
                  .bonusPerSecond = numbers.bonusPerSecond,
                  .dropsPickToo = true,
                  .hidesPointer = true}),
      hint(*this, "hint", numbers.bubbleDelay),
      patience(*this, "baby.head", {.watch = 70, .step = 70}, moods, {}),
      tears(numbers.tears),
      body(numbers.body),
      hand(*this, "pointsHand") {
  clock.held = [this] { return ending; };
  object("levelUp").x = 200;  // Pemsy stays in sight beside it
}

void Step_Snuffo::missed() {
  if (!patience.waiting() || !object(body).underPointer()) return;
  changeMood("baby.head", {{"awake", "tensed", "SOUND_TENSED"},
                           {"normal", "tensed", "SOUND_TENSED"},
                           {"watch", "tensed", "SOUND_TENSED"},
                           {"tensed", "sobbing", "SOUND_SOB"},
                           {"sobbing", "tensed", "SOUND_TENSED"}});
  bar.sink(tears);
}

void Step_Snuffo::pull(const std::string& drawer) {
  for (auto& child : children()) {
    if (!belongsTo(child->name, "drawer*")) continue;
    const bool opens = child->name == drawer && !shows(drawer + ":open");
    child->asClip()->stopAt(opens ? "open" : "shut");
    child->acceptInput(true, opens);
  }
  play("SOUND_DRAWER");
}

void Step_Snuffo::pressedBesides(const std::string& thing) {
  if (belongsTo(thing, "drawer*")) pull(thing);
}
