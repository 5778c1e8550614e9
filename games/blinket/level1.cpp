#include "games/blinket/level1.h"

#include "framework/game.h"

using namespace framework;

namespace {

const auto leavesTheSwing = turns("pemsy2", "blank");

}  // namespace

const Story<Step1_Blinket> Step1_Blinket::story =
    Story<Step1_Blinket>{
        {"wantSkkiping", carry("skipngRope").into("pemsy").showingIt(),
         turns("pemsy", "ropeAnim", "SOUND_HAPPAY")},
        {"wantSwing", lift("pemsy").showingIt(), turns("pemsy", "blank")},
        {"wantSwing", bring("pemsy").into("hitSwingPlace").orOn("aboveTheSwing"),
         turns("pemsy2", "swingAnim", "SOUND_HAPPAY")},
        {"backPosition", lift("pemsy2"), leavesTheSwing},
        {"backPosition", bring("pemsy2").into("hitBackPos").orOn("aboveTheRing"),
         [](auto& level) { level.wishesHere("wantSkkiping"); }},

        // --- the bunny and the kite
        {"backPosition1", lift("pemsy2"), leavesTheSwing},
        {"backPosition1", bring("pemsy2").into("hitBackPos").orOn("aboveTheRing"),
         [](auto& level) { level.talksToTheBunny(); }},
        {"wantClkdFrDialog", press("pemsy"), [](auto& level) { level.talksToTheBunny(); }},
        {"wantKite", carry("kite").into("pemsy"),
         [](auto& level) {
           level.turn("pemsy", "ExpNormalKite");
           level.pemsy.wish("wantRabKite");
         }},
        {"wantRabKite", press("rab"), turns("pemsy", "rabUpKite")},

        // --- after the storm
        {"clickMeFrRub", press("pemsy"), turns("pemsy", "eyeRubAnim")},
        {"momClick", lift("mom"),
         [](auto& level) {
           level.turn("mom", "blank");
           level.turn("pemsy", "blank");
         }},
        {"momClick", bring("mom").into("hitNearDoor").orOn("aroundTheDoor"),
         [](auto& level) { level.goesIn(); }},
    }
        .with(taskPanel());

const ClipScripts<Step1_Blinket> Step1_Blinket::clips = {
    {"Lumo_Normalbag_skipping_127", {{5, {plays("SOUND_ROPE")}}, {11, {[](auto& level, auto& clip) {
                                                                    if (++clip.passes == 4)
                                                                      level.hasSkipped();
                                                                  }}}}},
    {"pmy_step1_swing_187",
     {{3, {plays("SOUND_SWING")}}, {12, {plays("SOUND_SWING")}}, {17, {[](auto& level, auto& clip) {
                                                                    if (++clip.passes == 3) level.hasSwung();
                                                                  }}}}},
    {"Mc_Rabbitjumplefttorightcopy2_101",
     {{6, {plays("SOUND_RABJUMP")}},
      {25, {plays("SOUND_RABJUMP")}},
      {46, {plays("SOUND_RABJUMP")}},
      {63, {plays("SOUND_RABJUMP")}},
      {72, {[](auto& level) { level.bunnyIsThere(); }}}}},
    {"Babystndstp1_talkwithbunny_167",
     {{7, {plays("SOUND_HIBUNNYTALKST1")}},
      {66, {stops, turnsTo("normal"), [](auto& level) { level.pemsy.wish("wantKite"); }}}}},
    {"Babystndstp1_withkite_fly_151",
     {{7, {plays("SOUND_KITEUP")}}, {17, {stops, [](auto& level) { level.kiteIsUp(); }}}}},
    {"tornado_3_175",
     {{30, {turns("rab", "scarryBack"), turns("pemsy", "seesTheStorm")}},
      {42, {[](auto& level) { level.dustComes(); }}},
      {48, {plays("SOUND_SWISH")}},
      {53, {[](auto& level) {
         level.stopAt(2);
         level.turn("pemsy", "eyesAnim");
         level.clip("plant").stopAt(1);
       }}},
      {63, {[](auto& level) { level.stormIsOver(); }}}}},
    {"banny_runout_100", {{6, {plays("SOUND_RABJUMP")}}, {15, {plays("SOUND_RABJUMP")}}}},
    {"Babystndstp1_eyes_rubbingcopy_160", {{11, {turnsTo("momCall")}}}},
    {"Babystndstp1_d2_161",
     {{8, {plays("SOUND_MOMCALL")}},
      {45,
       {stops, turnsTo("ExpNormalRed"),
        [](auto& level) {
          level.clip("doorMc").playFrom(2);
          level.turn("mom", "comeInGarden", "SOUND_DOOROPEN");
        }}}}},
    {"mom_in_32",
     {{6, {plays("SOUND_APPEAR")}}, {26, {stops, turnsTo("lookBackPemsy"), turns("pemsy", "dueToTalk")}}}},
    {"Babystndstp1_d3_166",
     {{6, {plays("SOUND_IHAVEIRRTATIONST1")}},
      {71, {stops, turnsTo("lookAtMom"), turns("mom", "cleanUTalk")}}}},
    {"Mom_step1_D_1_stand_65",
     {{8, {plays("SOUND_OHNOTALK")}},
      {67,
       {stops, turnsTo("tense"),
        [](auto& level) {
          level.turn("pemsy", "ExpNormalRed");
          level.pemsy.bubble.place({360, 267}, Bubble::Facing::mirrored);  // her mother is at the right
          level.pemsy.wish("momClick");
        }}}}},
    {"mom_pmy_out_43", {{15, {plays("SOUND_APPEAR")}}, {30, {stops, [](auto& level) { level.isInside(); }}}}},

    {"Pemsy", {}, pemsysVoices()},
    {"tree_2_182", {}, pemsysVoices()},
};

Step1_Blinket::Step1_Blinket(const stage::ClipArt& art)
    : Step_Blinket(art, {.seconds = 360, .bar = {.every = 3, .run = 22, .first = 7}}), pemsy(*this) {
  pemsy.calmWishes = {"wantRabKite", "clickMeFrRub", "momClick"};
}

void Step1_Blinket::begin() {
  clock.held = [this] { return ending; };
  shuffle(games_);
  play("SOUND_NATUREAMBIENCE");
  after(8, [this] { wishesToPlay(); });
}

void Step1_Blinket::wishesHere(const std::string& picture) {
  turn("pemsy", "normal");
  pemsy.is("pemsy");
  pemsy.bubble.placeBeside(object("pemsy"));
  pemsy.wish(picture);
}

void Step1_Blinket::wishesOnTheSwing(const std::string& picture) {
  turn("pemsy2", "normal");
  pemsy.is("pemsy2");
  pemsy.bubble.place({236, 230}, Bubble::Facing::asDrawn);
  pemsy.wish(picture);
}

void Step1_Blinket::wishesToPlay() {
  if (games_.empty()) return turn("rab", "comes");
  const std::string game = games_.back();
  games_.pop_back();
  wishesHere(game);
}

void Step1_Blinket::hasSkipped() {
  if (!games_.empty()) giveBack("skipngRope", "pemsy");
  wishesToPlay();
}

void Step1_Blinket::hasSwung() {
  if (games_.empty()) return wishesToPlay();
  games_.clear();
  wishesOnTheSwing("backPosition");
}

void Step1_Blinket::bunnyIsThere() {
  turn("rab", "normal");
  if (swings()) {
    wishesOnTheSwing("backPosition1");
  } else {
    giveBack("skipngRope", "pemsy");
    wishesHere("wantClkdFrDialog");
  }
}

void Step1_Blinket::talksToTheBunny() {
  pemsy.is("pemsy");
  pemsy.bubble.placeBeside(object("pemsy"));
  turn("rab", "lookAtPemsyRab");
  turn("pemsy", "kiteTalk");
}

void Step1_Blinket::kiteIsUp() {
  turn("pemsy", "normalKite", "SOUND_HAPPAY");
  after(20, [this] {
    clip("tornadoMc").playFrom(2);
    play("SOUND_WINDTWO");
  });
}

void Step1_Blinket::dustComes() {
  clip("plant").playFrom(2);
  turn("pemsy", "protectFrmSoil");
  turn("pemsyWears", "dust sore-eyes");
}

void Step1_Blinket::stormIsOver() {
  silence("SOUND_SWISH");
  silence("SOUND_WINDTWO");
  pemsy.wish("clickMeFrRub");
}

void Step1_Blinket::goesIn() {
  ending = true;
  lock();
  turn("mom", "insideAnim");
}

void Step1_Blinket::isInside() {
  turn("mom", "blank");
  clip("doorMc").stopAt(1);
  praise("great", [this] {
    handOn();
    game().nextLevel();
  });
}
