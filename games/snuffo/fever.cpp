#include "games/snuffo/level2.h"

using namespace framework;

namespace {

const Story<Step2_Snuffo> story = {
    // She cries until there is something to play with.
    {"playWithTeddy", carry("teddy").into("baby.babyHit"),
     [](auto& level) {
       level.isBusy("teddy", "playingWithToys");
       level.play("SOUND_TEDDY");
     }},
    {"playWithPiano", carry("piano").into("baby.babyHit"),
     [](auto& level) {
       level.isBusy("piano", "playWithPiano");
       level.play("SOUND_PIANO");
     }},

    {"makeSleep", press("baby.figure").orOn("baby.babyHit"),
     [](auto& level) {
       level.liesDown();
       level.wish("stethoscope");
     }},
    {"stethoscope", carry("stetho").to("baby.stethoscope").orOn("baby.babyHit").showingWhere(),
     [](auto& level) {
       level.isBusy("normal", "normal");
       level.turn("baby.stethoscope", "listens", "SOUND_STETHO");
     }},
    {"", press("baby.stethoscope.dot#").everywhere().eachScoring(),
     [](auto& level) { level.listen([&level] { level.isHappy("makeSeat"); }); }},
    {"makeSeat", press("baby.figure").orOn("baby.babyHit"),
     [](auto& level) {
       level.sitsUp();
       level.nextChapter();
       level.wish("measure");
     }},

    {"measure", press("drawer2").when("drawer2:shut").forNothing().keepingTheWish(),
     [](auto& level) { level.pull("drawer2"); }},
    {"measure", carry("drawer2.dThermo").as("DdThermo").into("baby.thermoHit").showingWhere(),
     [](auto& level) { level.isBusy("measure", "normal"); }},

    {"feverSyrup", press("syrup").when("syrup:shut").keepingTheWish(),
     [](auto& level) {
       level.turn("syrup", "open");
       level.calmsDown();
     }},
    {"feverSyrup", press("syrup").when("syrup:open").keepingTheWish(),
     [](auto& level) {
       level.turn("syrup", "pours");
       level.turn("spoon", "is filled");
       level.calmsDown();
     }},
    {"takeFeverSyrup", carry("spoon").into("baby.babyHit").when("spoon:full").showingIt().evenEarly(),
     [](auto& level) { level.isBusy("feverSyrup", "feverSyrup"); }},
};

}  // namespace

const Step2_Snuffo::Run Step2_Snuffo::fever = {
    .seconds = 110, .bonusPerSecond = 7, .story = story, .begin = [](Step2_Snuffo& level) {
      level.turn("baby.head", "crying", "SOUND_CRY");
      level.wish(stage::Stage::the().dice(2) ? "playWithPiano" : "playWithTeddy");
    }};

const ClipScripts<Step2_Snuffo> Step2_Snuffo::feverClips = {
    {"Babyplayteddycopy2_243", {{25, {repeats(4), [](auto& level) { level.hasPlayed("teddy"); }}}}},
    {"BabysitplaywithPiyano_178", {{59, {repeats(2), [](auto& level) { level.hasPlayed("piano"); }}}}},

    {"Babysitthermametr_184", {{30, {[](auto& level) { level.clip("baby.thermometer").playFrom(2); }}}}},
    {"Thermameterclinic_248", {{169, {[](auto& level, auto& reading) {
                                  reading.stopAt(1);
                                  level.giveBack("drawer2.dThermo", "baby.thermoHit");
                                  level.waits("static");
                                  level.nextChapter();
                                  level.wish("feverSyrup");
                                }}}}},

    {"Coughsyrupdroping_303",
     {{14, {plays("SOUND_SYRUPDROP")}},
      {41,
       {turnsTo("empty"), turns("spoon", "full"), [](auto& level) { level.hint.show("takeFeverSyrup"); }}}}},
    {"Baby_syrup_230",
     {{39, {[](auto& level) {
         level.turn("spoon", "empty");
         level.giveBack("spoon", "baby.figure");
       }}},
      {43, {plays("SOUND_DRINK")}},
      {60, {stops, [](auto& level) { level.laughsAtTheEnd("static"); }}}}},
};
