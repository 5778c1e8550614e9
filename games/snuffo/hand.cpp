#include "games/snuffo/level2.h"

using namespace framework;

namespace {

const Story<Step2_Snuffo> story = {
    {"chocolate", carry("lolly2").into("baby.babyHit"),
     [](auto& level) {
       level.turn("baby.body", "chocolate");
       level.turn("baby.head", "lolly");
     }},

    {"cleanWithVelsop", press("baby.handHit").when("baby.body:bandageStatic").keepingTheWish(),
     [](auto& level) {
       level.waits("handStraight");
       level.hint.show("velsop");
     }},
    {"velsop", press("velsop").when("velsop:shut").keepingTheWish(),
     [](auto& level) {
       level.turn("velsop", "open");
       level.calmsDown();
     }},
    {"velsop", press("velsop").when("velsop:open"),
     [](auto& level) {
       level.turn("velsop", "drips");
       level.isBusy("handStraight", "normal");
     }},
    {"fr_9", lift("velsop.cotton", "Dcotton").keepingTheWish(),
     [](auto& level) {
       level.turn("velsop", "used");
       level.calmsDown();
     }},
    {"fr_9", bring("cotton").into("baby.handHit"),
     [](auto& level) {
       level.busy = true;
       level.isBusy("velsopCleaning", "normal");
     }},
    {"", bring("usedCotton").to("dustbin").leavingTheBar(), turns("dustbin", "swallows")},

    {"rubWithIce", carry("ice").into("baby.handHit").showingIt().showingWhere(),
     [](auto& level) { level.isBusy("rubIce1", "normal"); }},

    {"applyCream", press("cream").when("cream:shut").keepingTheWish(),
     [](auto& level) {
       level.turn("cream", "open");
       level.calmsDown();
     }},
    {"applyCream", carry("cream").into("baby.handHit").when("cream:open").showingIt().showingWhere(),
     [](auto& level) { level.isBusy("applyingCream", "normal"); }},

    // The dressing: four things, one after the other
    {"dressing", carry("dSwab").into("baby.handHit").showingWhere(),
     [](auto& level) {
       level.waits("cottonOnCream");
       level.hint.show("fr_1");
     }},
    {"fr_1", carry("bandage5").into("baby.handHit").showingWhere(),
     [](auto& level) { level.isBusy("applyBandage5", "normal"); }},
    {"fr_2", press("drawer3").when("drawer3:shut").forNothing().keepingTheWish(),
     [](auto& level) { level.pull("drawer3"); }},
    {"fr_2", carry("drawer3.dScissor").as("DdScissor").into("baby.handHit").showingWhere(),
     [](auto& level) { level.isBusy("cutting", "normal"); }},
    {"fr_3", carry("dBandage2").into("baby.handHit").showingWhere().evenEarly(),
     [](auto& level) {
       level.waits("applyBandage9");
       level.nextChapter();
       level.wish("playWithTeddy");
     }},

    {"playWithTeddy", carry("teddy").into("baby.babyHit"),
     [](auto& level) {
       level.isBusy("bandageTeddy", "playingWithToys");
       level.play("SOUND_TEDDY");
     }},
};

}  // namespace

const Step2_Snuffo::Run Step2_Snuffo::hurtHand = {
    .seconds = 120, .bonusPerSecond = 7, .story = story, .begin = [](Step2_Snuffo& level) {
      level.turn("baby.body", "bandageStatic");
      level.turn("baby.head", "crying", "SOUND_CRY");
      level.turn("stepText", "hand");
      for (const char* bottle : {"milkBottle", "DmilkBottle"}) level.turn(bottle, "empty");
      level.object("dBandage1").visible = false;
      level.wish("chocolate");
    }};

const ClipScripts<Step2_Snuffo> Step2_Snuffo::hurtHandClips = {
    {"BabyEatinglolypopcopy_234",
     {{10, {plays("SOUND_LOLLY")}},
      {42,
       {repeats(3), silences("SOUND_LOLLY"),
        [](auto& level) {
          level.giveBack("lolly2", "baby.figure");
          level.object("lolly2").acceptInput(false, false);
          level.object("baby.handHit").acceptInput(true, false);
          level.waits("bandageStatic");
          level.wish("cleanWithVelsop");
        }}}}},

    {"Droppingvelsope_295",
     {{89,
       {turnsTo("soaked"),
        [](auto& level) {
          level.patience.start();
          level.hint.show("fr_9");
        }}}}},
    {"Babyhandinjurytreatment_195",
     {{1, {plays("SOUND_CLEAN")}},
      {50,
       {silences("SOUND_CLEAN"),
        [](auto& level) {
          level.busy = false;
          level.waits("velsopDone");
          level.give("DusedCotton");
          level.turn("dustbin", "open");
        }}}}},
    {"opendusbins_312",
     {{10,
       {plays("SOUND_DUSTBIN"), turnsTo("shut"),
        [](auto& level) {
          level.calmsDown();
          level.wish("rubWithIce");
        }}}}},

    {"Babyrubbingice_198",
     {{1, {plays("SOUND_CLEAN")}},
      {50,
       {silences("SOUND_CLEAN"),
        [](auto& level) {
          level.waits("iceDone1");
          level.nextChapter();
          level.wish("applyCream");
        }}}}},
    {"Babysqeezeoinment_200",
     {{24, {plays("SOUND_CREAM")}},
      {57, {[](auto& level) {
         level.turn("cream", "shut");
         level.handsBack("cream");
       }}},
      {60, {[](auto& level) {
         level.waits("creamDone");
         level.nextChapter();
         level.wish("dressing");
       }}}}},
    {"Babybandageinjuryhand_206", {{100, {[](auto& level) {
                                      level.waits("bandage5Done");
                                      level.hint.show("fr_2");
                                    }}}}},
    {"Babyscissoruse_211", {{46, {plays("SOUND_SCISSOR")}}, {70, {[](auto& level) {
                                                               level.handsBack("drawer3.dScissor");
                                                               level.waits("cuttingDone");
                                                               level.hint.show("fr_3");
                                                             }}}}},
    {"Babyplaywithtoyfinalcopy2_246",
     {{25,
       {repeats(3),
        [](auto& level) {
          level.giveBack("teddy", "baby.figure");
          level.laughsAtTheEnd("bandageHappy");
        }}}}},
};
