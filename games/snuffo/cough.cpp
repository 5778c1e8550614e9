#include "games/snuffo/level2.h"

using namespace framework;

namespace {

const Story<Step2_Snuffo> story = {
    {"cough", press("machine").when("machine:off").keepingTheWish(),
     [](auto& level) {
       level.turn("machine", "on");
       level.calmsDown();
     }},
    {"cough", press("machine").when("machine:on").keepingTheWish(),
     [](auto& level) {
       level.turn("machine", "ready", "SOUND_CLICK");
       level.calmsDown();
     }},
    {"cough", press("machine").when("machine:ready"),
     [](auto& level) {
       level.turn("machine", "runs");
       level.isBusy("breath", "cough");
     }},

    {"backSeat", press("baby.figure").orOn("baby.babyHit"),
     [](auto& level) {
       level.sitsUp("back");
       level.turn("baby.head", "backSide");
       level.wish("stethoscope");
     }},
    {"stethoscope", carry("stetho").to("baby.stethoscope").orOn("baby.babyHit").showingWhere(),
     [](auto& level) {
       level.isBusy("back", "backSide");
       level.turn("baby.stethoscope", "listens", "SOUND_STETHO");
     }},
    {"", press("baby.stethoscope.dot#").everywhere().eachScoring(),
     [](auto& level) {
       level.listen([&level] {
         level.bar.points += 100;
         level.patience.start();
         level.wish("frontSeat");
       });
     }},
    {"frontSeat", press("baby.figure").orOn("baby.babyHit"),
     [](auto& level) {
       level.sitsUp();
       level.nextChapter();
       level.wish("coughSyrup");
     }},

    {"coughSyrup", press("syrup1").when("syrup1:shut").keepingTheWish(),
     [](auto& level) {
       level.turn("syrup1", "open");
       level.calmsDown();
     }},
    {"coughSyrup", carry("dropper").to("syrup1").when("syrup1:open").showingIt().keepingTheWish(),
     [](auto& level) {
       level.busy = true;
       level.turn("syrup1", "fills the dropper");
       level.calmsDown();
     }},
    {"takeCoughSyrup", bring("fullDropper").into("baby.figure").evenEarly(),
     [](auto& level) { level.isBusy("coughSyrup", "coughSyrup"); }},

    {"findBottle", press("drawer1").when("drawer1:shut").forNothing().keepingTheWish(),
     [](auto& level) { level.pull("drawer1"); }},
    {"findBottle", carry("drawer1.dbottle1").as("Ddbottle1").to("bottle1").showingWhere(),
     [](auto& level) {
       level.turn("bottle1", "there");
       level.isHappy("makeSleep");
     }},
    {"makeSleep", press("baby.figure").orOn("baby.babyHit"),
     [](auto& level) {
       level.liesDown();
       level.wish("fillInjection");
     }},

    // She is afraid of the injection, and has her teddy by her.
    {"fillInjection", carry("injection").to("bottle1").showingIt().showingWhere(),
     [](auto& level) {
       level.isBusy("normal", "crying");
       level.play("SOUND_CRY");
       level.putBack("injection");
       level.turn("injection", "is filled");
       level.object("injection").acceptInput(false, false);
     }},
    {"playWithTeddy", carry("teddy").into("baby.babyHit"),
     [](auto& level) {
       level.isBusy("teddy", "playingWithToys");
       level.play("SOUND_TEDDY");
     }},
    {"rubSwab", press("swab").when("swab:shut").forNothing().keepingTheWish(), turns("swab", "open")},
    {"rubSwab", carry("swab").into("baby.arm").when("swab:open").showingWhere().leavingTheBar(),
     [](auto& level) {
       level.turn("swab", "shut");
       level.turn("baby.body", "swabRubbing");
     }},
    {"injectionGive", carry("injection").as("DfullInjection").into("baby.arm").showingWhere().leavingTheBar(),
     [](auto& level) {
       level.isBusy("injection", "crying");
       level.play("SOUND_INJECTION");
     }},
    {"guazeSwab", carry("dSwab").into("baby.arm").showingWhere().leavingTheBar(),
     [](auto& level) {
       level.turn("baby.body", "crySwab");
       level.hint.show("applyBandage");
     }},
    {"applyBandage", carry("dBandage1").into("baby.arm").showingWhere(),
     [](auto& level) {
       level.turn("baby.body", "cryBandage");
       level.patience.start();
       level.nextChapter();
       level.hint.show("milk");
     }},
    {"milk", carry("milkBottle").into("baby.babyHit"),
     [](auto& level) { level.isBusy("bandageMilk", "sleepMilk"); }},
};

}  // namespace

const Step2_Snuffo::Run Step2_Snuffo::cough = {
    .seconds = 150, .bonusPerSecond = 10, .story = story, .begin = [](Step2_Snuffo& level) {
      level.turn("stepText", "cough");
      level.wish("cough");
    }};

const ClipScripts<Step2_Snuffo> Step2_Snuffo::coughClips = {
    {"Coughmachine_exhaleinhale_324", {{1, {plays("SOUND_MACHINE")}}}},
    {"Babycoughremovecopy_185",
     {{1, {plays("SOUND_BREATH")}},
      {100,
       {repeats(2),
        [](auto& level) {
          level.turn("machine", "off");
          level.nextChapter();
          level.isHappy("backSeat");
        }}}}},

    {"Dipsyrup_308",
     {{49,
       {turnsTo("used"),
        [](auto& level) {
          level.busy = false;
          level.give("DfullDropper");
          level.hint.show("takeCoughSyrup");
        }}}}},
    {"Babysyrupbypippetcopy_233",
     {{41, {[](auto& level) { level.handsBack("dropper"); }}},
      {43, {plays("SOUND_DRINK")}},
      {60,
       {stops,
        [](auto& level) {
          level.nextChapter();
          level.isHappy("findBottle");
        }}}}},

    {"Injectionwithinsulinanimation_343",
     {{76, {turnsTo("full"), [](auto& level) { level.hint.show("playWithTeddy"); }}}}},
    {"Babysleepplaywithtoycopy_283",
     {{30, {repeats(2), turnsTo("hugs the teddy"), [](auto& level) { level.hint.show("rubSwab"); }}}}},
    {"Babysleepswabrubbing_273",
     {{30,
       {repeats(2), turnsTo("hugs the teddy"),
        [](auto& level) {
          level.object("injection").acceptInput(true, true);
          level.hint.show("injectionGive");
        }}}}},
    {"Babysleepinjection_275",
     {{27, {[](auto& level) { level.giveBack("teddy", "baby.figure"); }}},
      {41, {[](auto& level) {
         level.turn("injection", "empty");
         level.handsBack("injection");
       }}},
      {71, {turnsTo("injectionCry"), [](auto& level) { level.hint.show("guazeSwab"); }}}}},
    {"Babysleepmilk_240",
     {{1, {plays("SOUND_MILK")}},
      {30,
       {repeats(3), silences("SOUND_MILK"),
        [](auto& level) {
          level.giveBack("milkBottle", "baby.figure");
          level.turn("milkBottle", "empty");
          level.laughsAtTheEnd("happyBandage");
        }}}}},
};
