/*
 * Sets the scene for the doctor's visit and supplies the moves that the step's two stories are
 * told with. The visit is in force first; dayBegins puts the day in its place and moves the mother
 * to where she stands from then on. The longer moves end in a delayed call, which tidies up and
 * then runs what the caller passed in.
 */
#include "games/rashby/level3.h"

using namespace framework;
using Facing = Bubble::Facing;

Step3_Rashby::Step3_Rashby(const stage::ClipArt& art)
    : Step_Rashby(art,
                  {.seconds = 480, .bar = {.every = 8, .run = 12}, .bonusPerSecond = 10, .closingScene = 15},
                  {"botMedi", "tissue"}),
      doctor(*this, {.who = "doc",
                     .bubble = "hintD",
                     .delay = 3,
                     .patience = {.watch = 60, .step = 60},
                     .whileWaiting = {{"normal*", "tense*", ""}},
                     .afterAMiss = {{"normal*", "tense*", ""}, {"*", "*", ""}}}),
      mother(*this, "hintM", 3),
      pemsy(*this, "baby", 60, 3),
      longNails(*this, {.how = Beckoning::Manner::glows, .frames = 24}),
      keptBack_(*this, {"nailCutter", "botMedi"}) {
  doctor.patience.refusal = {{"normal1", "noAnim", ""}};
  pemsy.calmWishes = {"wantUp", "wantPemsyBlanket", "wantSleep", "wantBlanket"};
}

void Step3_Rashby::begin() {
  for (const char* thing : {"docKitT", "pad", "boxMedi", "botMedi"}) object(thing).visible = false;
  doctor.bubble.place({292, 194}, Facing::asDrawn);
  mother.place({494, 194}, Facing::mirrored);
  pemsy.bubble.place({476, 190}, Facing::asDrawn);
  play("SOUND_SLEEP");
  after(5, [this] {
    turn("bell", "rings", "SOUND_BELL");
    motherWishes("doorOpen");
  });
}

void Step3_Rashby::taken() {
  if (carrying.place() == "docKitT") turn("docKitT", carrying.twin());
}

bool Step3_Rashby::staysInHand() const {
  // Something taken from nailCutter stays in hand whatever the base class would say; for other
  // places the base class decides.
  return carrying.place() == "nailCutter" || Step_Rashby::staysInHand();  // also while her hands still come
}

void Step3_Rashby::motherWishes(const std::string& picture) {
  mother.prepare(picture);
  mother.call();
}

void Step3_Rashby::dayBegins() {
  // rules() reads through this pointer, so the day's rules count from this line on. Both stories
  // are static, so the pointer stays good.
  told_ = &day;
  object("mom").moveTo({268, 150});
  object("mom").scaleX = 1;
  object("mom").swapDepth(object("doc"));
  turn("mom", "normal");
  mother.place({306, 194}, Facing::asDrawn);
  turn("notepad1", "are read");
  // busy is cleared here but not set in this method; ticks, in contrast, does both itself.
  after(61, [this] {
    busy = false;
    turn("notepad1", "away");
    turn("mom", "nailmsg");
  });
}

// The continuation is called without a test, so it must not be empty: an empty std::function
// throws when called.
void Step3_Rashby::motherGoesOut(std::function<void()> then) {
  turn("door", "open");
  turn("mom", "goKitchen");
  after(26, [this, then = std::move(then)] {
    turn("door", "shut");
    then();
  });
}

// The door is left open, and the caller has to see to shutting it.
void Step3_Rashby::motherComesIn(const std::string& how) {
  turn("door", "open");
  turn("mom", how);
}

void Step3_Rashby::eats(const std::string& how) {
  clip("tray").nextFrame();
  turn("baby", how);
}

void Step3_Rashby::ticks(const std::string& task, std::function<void()> then) {
  busy = true;
  turn("notepad1", "are ticked");
  turn("notepad1.notepad2.endNote", task);
  after(49, [this, then = std::move(then)] {
    // busy is cleared before the continuation runs, so that the continuation may set it again for
    // a scene of its own.
    busy = false;
    turn("notepad1", "away");
    then();
  });
}
