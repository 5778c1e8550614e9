#include "games/molvy/level4.h"

#include "framework/game.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

const Moods besideMother = {
    {"normal", "watch", "SOUND_WATCH"},
    {"watch", "sobbing", "SOUND_SOB"},
};

}  // namespace

const Story<Step4_Molvy> Step4_Molvy::story = {
    {"h_book", carry("book").to("mom.momhit"),
     [](auto& level) {
       level.turn("mom", "read");
       level.turn("baby", "normal");
       level.patience.moods.clear();
       level.bar.put(5);
     }},

    {"h_lolly", carry("lolly").to("baby.babyhit"),
     [](auto& level) {
       level.turn("baby", "lolly");
       level.bar.put(10);
     }},

    {"h_lolly1", lift("baby", "Dlolly"), turns("baby", "emptyhanded")},
    {"h_lolly1", lift("lolly").evenEarly(), turns("baby", "emptyhanded")},
    {"", bring("lolly").to("lolly").whilePoints("placeHand"),
     [](auto& level) {
       level.putBack("lolly");
       level.showHint("h_baby");
       level.step("step24");
       level.bar.put(15);
     }},

    {"h_baby", lift("baby", "Dpemsy"),
     [](auto& level) {
       level.object("baby").visible = false;
       level.turn("mom", "conread");
     }},
    {"", bring("pemsy").to("baby1").whilePoints("dropHand"),
     [](auto& level) {
       level.object("baby1").visible = true;
       level.patience.who = "baby1";
       level.patience.moods = besideMother;
       level.patience.afterAMiss = afterAMiss;
       level.patience.restart();
       level.bar.put(20);
       level.clip("hintArrow").playFrom(2);
     }},

    {"", press("hintArrow").whilePoints("hintHand"),
     [](auto& level) {
       level.clip("door").stopAt(2);
       level.storeScore();
       level.handOn();
       level.leave();
     }},
};

const ClipScripts<Step4_Molvy> Step4_Molvy::clips = {
    {"PemsyMom_524", {{5, {silences("SOUND_TURN")}}}},
    {"mombookinhand_535",
     {{2, {plays("SOUND_TURN")}},
      {12, {silences("SOUND_TURN")}},
      {31, {[](auto& level) { level.mhint.show("h_think"); }}},
      {66, {stops, [](auto& level) { level.praiseBrushing(); }}}}},
    {"mombookinhandcotinu_538", {{2, {plays("SOUND_TURN")}}, {16, {silences("SOUND_TURN")}}}},

    {"Babyhere_there_candy_522", {{22, {turns("mom", "angry1")}}}},
    {"momsaynono_539", {{1, {plays("SOUND_NNO")}}, {45, {stops, silences("SOUND_NNO"), turnsTo("gobrush")}}}},
    {"momsaygoforbrushing_540",
     {{6, {plays("SOUND_MOM")}},
      {57, {stops, silences("SOUND_MOM"), [](auto& level) { level.warnOfSweets(); }, turnsTo("readagain")}}}},
    {"mombookinhandcotinucopy_544", {{2, {plays("SOUND_TURN")}}, {30, {silences("SOUND_TURN")}}}},

    {"bathroombtncopy_552", {{8, {[](auto& level) { level.point("hintHand"); }}}}},
};

Step4_Molvy::Step4_Molvy(const stage::ClipArt& art)
    : Step_Molvy(art,
                 {.seconds = 360, .framesPerSecond = 31, .bar = {.every = 1, .run = 0}, .bonusPerSecond = 0}),
      patience(*this, "baby", {.watch = 70, .step = 70}, glancing, {}) {}

void Step4_Molvy::begin() {
  object("baby1").visible = false;
  mhint.place({478, 196}, Facing::asDrawn);
  hint.place({108, 214}, Facing::asDrawn);
  clock.held = [this] { return !page.shut(); };
  after(10, [this] { mhint.show("h_book"); });
  after(100, [this] {
    if (!shows("mom:normal")) return;
    turn("mom", "tense");
    patience.restart();
  });
}

void Step4_Molvy::eachFrame() {
  const std::string& held = carrying.twin();
  const bool bookWished = mhint.visible() && mhint.shows("h_book");
  object("bookHand").visible = bookWished && held != "Dbook";
  object("momHand").visible = bookWished && held == "Dbook";
  const bool lollyWished = hint.visible() && hint.shows("h_lolly") && held == "Dlolly";
  const bool lollyRegretted = hint.visible() && hint.shows("h_lolly1");
  object("lollyHand").visible = lollyWished || lollyRegretted;
  object("placeHand").visible = held == "Dlolly" && carrying.place().empty();
  object("dropHand").visible = held == "Dpemsy";
  nameTool();
}

void Step4_Molvy::missed() {
  if (shows("mom:normal")) {
    turn("mom", "tense");
    bar.back();
  }
  if (object("baby").visible && !shows("baby:lolly")) bar.back();
}

void Step4_Molvy::advise(int number, const Page::Line& line, std::function<void()> then) {
  hint.hide();
  carrying.putDown();
  clip("popUp.scoreBox.opt2").stopAt(number);
  page.write(line, [this, then] {
    mhint.hide();
    then();
  });
}

void Step4_Molvy::praiseBrushing() {
  advise(1, {"txt1", "Tright", "rightStar"}, [this] {
    step("step23");
    showHint("h_lolly");
    turn("mom", "conread");
    turn("baby", "wishing");
  });
}

void Step4_Molvy::warnOfSweets() {
  advise(2, {"txt2", "Twrong", "wrongStar"}, [this] {
    object("lolly").takesInput = true;  // its empty place will do as well
    showHint("h_lolly1");
  });
}
