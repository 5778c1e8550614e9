#include "games/kneebo/level4.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

using Poses = std::vector<std::pair<std::string, std::string>>;  // who shows which

void turnAll(Level& level, const Poses& poses) {
  for (auto& [who, pose] : poses) level.turn(who, pose);
}

auto turns(const Poses& poses) {
  return [poses](Level& level, stage::Clip&) { turnAll(level, poses); };
}

auto turnsAfter(int frames, const Poses& poses) {
  return [=](Level& level, stage::Clip&) { level.after(frames, [&level, poses] { turnAll(level, poses); }); };
}

auto wishes(const std::string& picture) {
  return [picture](Step4_Kneebo& level, stage::Clip&) { level.mother.wish(picture); };
}

}  // namespace

const Story<Step4_Kneebo> Step4_Kneebo::story = {
    "hintM",
    {
        // --- in the high chair
        {"food_m", press("mom1"),
         [](auto& level) {
           level.turn("mom1", "blank");
           level.turn("baby1", "feed_mom");
         }},
        {"towel_m", carry("towel").into("mom1").showingWhere(),
         [](auto& level) {
           level.turn("mom1", "blank");
           level.turn("baby1", "clean_mouth");
         }},
        {"water_m", carry("bottle").into("baby1").showingWhere(),
         [](auto& level) { level.turn("baby1", "water"); }},
        {"med_m", press("syrup").when("syrup:shut").keepingTheWish(),
         [](auto& level) {
           level.turn("syrup", "open");
           level.turn("mom1", "normal");
           level.mother.patience.start();
         }},
        {"med_m", press("syrup").when("syrup:open"),
         [](auto& level) {
           level.busy = true;
           level.turn("syrup", "pours");
           level.turn("spoon1", "blank");
         }},
        {"", carry("spoon1").withoutPlace().into("baby1"),
         [](auto& level) {
           level.turn("spoon2", "full");
           level.turn("mom1", "look_pemsy");
           level.turn("baby1", "no");
         }},
        {"spoon1_m1", pick("spoon2").withoutPlace().keepingTheWish().showingIt(),
         [](auto& level) { level.turn("spoon2", "blank"); }},
        {"spoon1_m1", carry("spoon2").withoutPlace().into("mom1"),
         [](auto& level) {
           level.turn("mom1", "blank");
           level.turn("baby1", "med_mom");
         }},

        // --- to bed
        {"pemsy_m", pick("baby1").withoutPlace(), [](auto& level) { level.turn("baby1", "blank"); }},
        {"pemsy_m", carry("baby1").withoutPlace().into("hitBed").evenLate(),
         [](auto& level) {
           level.turn("baby2", "normal");
           level.mother.wish("mom_m");
         }},
        {"mom_m", pick("mom1").withoutPlace(), [](auto& level) { level.turn("mom1", "blank"); }},
        {"mom_m", carry("mom1").withoutPlace().into("hitMom").evenLate(),
         [](auto& level) {
           level.motherGoesTo("mom2", "normal1");
           level.mother.bubble.place({424, 204}, Facing::mirrored);
           level.mother.wish("panda_h");
         }},
        {"panda_h", carry("panda").into("hitBed").showingWhere(),
         [](auto& level) {
           level.object("panda1").visible = true;
           level.mother.wish("blanket_h");
         }},
        {"blanket_h", press("blanket"),
         [](auto& level) {
           level.turn("blanket", "covers her");
           level.turn("pemsyWears", "bandaged-knee blanket");
           level.after(5, [&level] { level.point("goodNightHand"); });
         }},
        {"", press("baby2").whilePoints("goodNightHand"),
         [](auto& level) {
           level.stopPointing("goodNightHand");
           level.turn("baby2", "gn", "SOUND_GNPEMSY");
         }},
        {"btn_m1", press("lamp"),
         [](auto& level) {
           level.busy = true;
           level.turn("lamp", "on", "SOUND_SWITCH");
           level.mother.wish("btn_m");
         }},
        {"btn_m", press("switchL"),
         [](auto& level) {
           level.turn("switchL", "off", "SOUND_SWITCH");
           level.turn("baby2", "sleep", "SOUND_SLEEP");
           level.nightFalls();
         }},

        // --- some mornings later
        {"move_hand", rub("hitFace", 50),
         [](auto& level) {
           level.silence("SOUND_SLEEP");
           level.turn("baby2", "yawn", "SOUND_YAWN");
           level.turn("blanket", "folded");
           level.turn("pemsyWears", "bandaged-knee");
           level.mother.wish("wake_m");
         }},
        {"wake_m", press("baby2.hitPemsy"),
         [](auto& level) {
           level.turn("baby2", "normal_sit");
           level.turn("hitLeg", "bandaged");
           level.mother.wish("bandage_m");
         }},
        {"bandage_m", pick("hitLeg").as("Dbandage").withoutPlace().showingIt(),
         [](auto& level) {
           level.turn("hitLeg", "clean");
           level.clip("pemsyWears").stopAt(1);
           level.turn("baby2", "normal1");
         }},
        {"bandage_m", carry("hitLeg").as("Dbandage").withoutPlace().into("bowl1").evenLate(),
         [](auto& level) { level.turn("bowl1", "bandage falls"); }},
        {"oil_m", carry("oil").into("hitLeg").showingWhere(),
         [](auto& level) {
           level.turn("hitLeg", "blank");
           level.turn("baby2", "oil");
         }},
        {"move_oil", rub("hitLeg", 80).showingIt(),
         [](auto& level) {
           level.turn("hitLeg", "well");
           level.turn("baby2", "normal_oilS");
           level.after(5, [&level] {
             level.turn("mom2", "lets_check");
             level.turn("baby2", "look_mom");
           });
         }},
        {"move_leg", press("hitLeg"),
         [](auto& level) {
           level.turn("hitLeg", "leg moves");
           level.turn("baby2", "move_leg");
         }},
        {"move_foot", press("hitLeg"),
         [](auto& level) {
           level.turn("hitLeg", "foot moves");
           level.turn("baby2", "move_foot");
         }},

        // --- on her feet again
        {"move_mom", press("mom2"), [](auto& level) { level.turn("mom2", "move", "SOUND_APPEAR"); }},
        {"", pick("baby2").withoutPlace().whilePoints("liftHand"),
         [](auto& level) {
           level.stopPointing("liftHand");
           level.mother.patience.stop();
           level.turn("baby2", "blank");
         }},
        {"", carry("baby2").withoutPlace().into("hitPemsy3"),
         [](auto& level) {
           level.turn("mom2", "normal3");
           level.turn("baby3", "normal");
           level.after(3, [&level] { level.turn("baby3", "walk"); });
         }},
        {"ball_h", carry("ball").into("mom2"),
         [](auto& level) {
           level.busy = true;
           level.turn("mom2", "ball");
         }},
    }};

const ClipScripts<Step4_Kneebo> Step4_Kneebo::clips = {
    // --- in the high chair
    {"bodyBaby3_4normal_mom_561",
     {{17, {plays("SOUND_EAT")}},
      {43,
       {silences("SOUND_EAT"), repeats(2), turns({{"bowl", "empty"}, {"mom1", "normal"}}), wishes("towel_m"),
        turnsTo("dirty_mouth")}}}},
    {"bodyBaby3_4normal_momCLEANBABYFACE_570",
     {{34,
       {[](auto& level, auto&) { level.giveBack("towel", "baby1"); }, turns({{"mom1", "normal"}}),
        wishes("water_m"), turnsTo("normal")}}}},
    {"bodyBaby3_4normaldrinkwater_583",
     {{6, {silences("SOUND_DRINK")}},
      {7, {plays("SOUND_DRINK")}},
      {16, {repeats(3), turnsTo("remove_bottle")}}}},
    {"bodyBaby3_4normaldrinkwatercopy_585",
     {{2, {silences("SOUND_DRINK")}},
      {10, {[](auto& level, auto&) { level.putBack("bottle"); }, wishes("med_m"), turnsTo("normal")}}}},
    {"dropsyrup_453",
     {{15, {plays("SOUND_SYRUP")}},
      {41, {silences("SOUND_SYRUP")}},
      {61,
       {[](auto& level, auto&) {
          level.busy = false;
          level.give("Dspoon1");
        },
        turnsTo("poured")}}}},
    {"bodyBaby3_4sayno_573",
     {{5, {plays("SOUND_NO")}},
      {40,
       {turns({{"mom1", "normal"}}), turnsAfter(5, {{"mom1", "take_med"}, {"baby1", "listen"}}),
        turnsTo("normal")}}}},
    {"momsayspemsy_541",
     {{39,
       {turns({{"baby1", "normal"}}), turnsAfter(5, {{"mom1", "look_pemsy"}, {"baby1", "ok"}}),
        turnsTo("normal")}}}},
    {"bodyBaby3_4normalsayok_576",
     {{5, {plays("SOUND_OK")}}, {33, {turns({{"mom1", "normal"}}), wishes("spoon1_m1"), turnsTo("normal")}}}},
    {"bodyBaby3_4momgivemedicinetopemsy_582",
     {{15, {plays("SOUND_SYRUPD")}},
      {28,
       {turns({{"spoon1", "empty"}, {"mom1", "normal"}}),
        turnsAfter(5, {{"mom1", "go_clinic"}, {"baby1", "listen"}}), turnsTo("normal")}}}},
    {"momnormalsaygotoclinic_546",
     {{37, {turnsAfter(5, {{"mom1", "look_pemsy"}, {"baby1", "ok1"}}), turnsTo("normal")}}}},
    {"bodyBaby3_4normalsayokcopy_579",
     {{2, {plays("SOUND_OK")}}, {26, {turns({{"mom1", "normal"}}), wishes("pemsy_m"), turnsTo("normal")}}}},
    {"momnormalnoLevel4_537", {{11, {turnsTo("normal")}}}},

    // --- good night
    {"bodyBaby3_4normalsaygoodnight_478",
     {{13, {plays("SOUND_GNMOM"), turns({{"mom2", "gn"}}), turnsTo("normal")}}}},
    {"momnormalsaygoodnight_610", {{31, {wishes("btn_m1"), turnsTo("normal1")}}}},
    {"momnormalsaynocopy3_605", {{33, {turnsTo("normal1")}}}},
    {"black_657", {{16, {[](auto& level, auto&) { level.dawns(); }}}}},

    // --- her leg
    {"bodyBaby3_4sleepyawnanimationcopy_517", {{21, {turnsTo("sleep2")}}}},
    {"momnormalsaynocopy4_618", {{37, {turnsTo("normal2")}}}},
    {"bandage1_594",
     {{10,
       {plays("SOUND_DUSTBIN"),
        [](auto& level, auto&) {
          level.after(3, [&level] {
            level.turn("baby2", "ball", "SOUND_TALK");
            level.thought.show("ball1_h");
          });
        },
        turnsTo("full")}}}},
    {"Babynormalsitbedthinkballcopy_494",
     {{30,
       {repeats(2), silences("SOUND_TALK"), [](auto& level, auto&) { level.thought.hide(); },
        turns({{"mom2", "check_injury"}}), turnsTo("normal1")}}}},
    {"momnormalsayno_628", {{12, {plays("SOUND_MOMNO")}}, {28, {wishes("oil_m"), turnsTo("normal2")}}}},
    {"Babynormalsit_applyoilcopy_503",
     {{12, {plays("SOUND_SYRUP")}},
      {32, {silences("SOUND_SYRUP")}},
      {51,
       {[](auto& level, auto&) { level.putBack("oil"); }, turns({{"hitLeg", "oiled"}}), wishes("move_oil"),
        turnsTo("normal_oil")}}}},
    {"momnormalsaywokeupcopy_625", {{28, {wishes("move_leg"), turnsTo("normal2")}}}},
    {"Babynormalsitsleepchaircopy8_510",
     {{33, {turns({{"hitLeg", "well"}}), wishes("move_foot"), turnsTo("normal_oilS")}}}},
    {"Babynormalsitsleepmovefootcopy_511",
     {{37,
       {turns({{"hitLeg", "blank"}}), turnsAfter(3, {{"mom2", "mom_talk111"}, {"baby2", "look_mom"}}),
        turnsTo("normal_oilS")}}}},
    {"momnormalsaylegfine_631", {{24, {wishes("move_mom"), turnsTo("normal2")}}}},

    // --- on her feet again
    {"mommove_634",
     {{8,
       {[](auto& level, auto&) {
          level.mother.bubble.place({346, 204}, Facing::asDrawn);
          level.mother.patience.start();
          level.point("liftHand");
        },
        turnsTo("normal3")}}}},
    {"momnormalsaynocopy5_640", {{27, {turnsTo("normal3")}}}},
    {"PEMSYWALK_644", {{73, {wishes("ball_h"), turnsTo("normal")}}}},
    {"momnormalthrowball_638", {{23, {turns({{"baby3", "ball"}}), turnsTo("normal3")}}}},
    {"BabyPEMSYPLAYBALL_649",
     {{3, {plays("SOUND_BOUNCE")}},
      {15,
       {silences("SOUND_BOUNCE"), repeats(3), [](auto& level, auto&) { level.giveBack("ball", "baby3"); },
        turnsAfter(3, {{"baby3", "fine_leg"}}), turnsTo("normal")}}}},
    {"BabyPEMSYSAYMUMMY_650",
     {{10, {plays("SOUND_TALK")}},
      {87,
       {silences("SOUND_TALK"), turns({{"mom2", "laugh"}}),
        [](auto& level, auto&) { level.laughAtTheEnd("baby3", "end_laugh"); }}}}},
};

Step4_Kneebo::Step4_Kneebo(const stage::ClipArt& art)
    : Step_Kneebo(art, {.bar = {.every = 2, .run = 8}, .bonusPerSecond = 10}),
      mother(*this, "mom1", "hintM", 60, {{"normal*", "no*", "SOUND_MOMNO"}}),
      thought(*this, "hintH") {
  mother.patience.minds = [this] { return mother.bubble.visible() || points("liftHand"); };
}

void Step4_Kneebo::begin() {
  turn("pemsyWears", "bandaged-knee");
  mother.bubble.place({286, 204}, Facing::asDrawn);
  thought.place({618, 212}, Facing::asDrawn);
  after(5, [this] { mother.wish("food_m"); });
}

void Step4_Kneebo::motherGoesTo(const std::string& who, const std::string& pose) {
  mother.patience.who = who;
  turn(who, pose);
}

void Step4_Kneebo::nightFalls() {
  turn("light", "falls");
  after(5, [this] {
    turn("mom2", "blank");
    turn("light", "night");
  });
  for (const auto& [frames, day] :
       {std::pair{15, "Day : 1"}, {45, "Day : 2"}, {55, "Day : 3"}, {65, "Day : 4"}})
    after(frames, [this, day = std::string(day)] {
      turn("digiClock", day);
      text("digiTime").text = day;
    });
  after(76, [this] {
    turn("digiClock", "blank");
    text("digiTime").text.clear();
    turn("mom2", "normal2");
    turn("lamp", "off");
    turn("switchL", "on");
    clip("light.blackP").playFrom(2);
  });
}

void Step4_Kneebo::dawns() {
  busy = false;
  turn("light", "day");
  mother.wish("move_hand");
}
