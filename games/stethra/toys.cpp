#include "games/stethra/mall.h"

using namespace framework;

// What happens in the toy section, besides buying.
const Story<Mall> Mall::amongToys = {
    // She begs to go there. Her mother says no, then yes, and has a rattle for her until then.
    {"wantRattle", carry("goInOutMc.innerBaby.rattleMc").as("Drattle").into(baby1),
     [](auto& level) {
       level.object("goInOutMc.innerBaby.rattleMc").visible = false;
       level.openSections(true);
       level.turn(mom1, "normal");
       level.turn(baby1, "playRattle");
     }},

    // Her mother likes the blue bag, but it has to be the red one.
    {"fr_bag", pick("bag2").keepingTheWish(), {}},
    {"wantRedBag", carry("bag3").into(trolley), [](auto& level) { level.buy("Rbag"); }},

    // A boy gets a doctor's set, and so must she, however dear it is.
    {"boydoctorSet1", carry("doctor#").into(boy),
     [](auto& level) {
       level.turn(boy, "docKit");
       level.turn(baby1, "stethraLbl");
       level.offerDoctorSets(false);
     }},
    {"doctorSet1", press("doctor#"),
     [](auto& level) {
       level.turn(baby1, "normal");
       level.turn(mom1, "noExpensive");
     }},
    {"wantDocorKit", carry("doctor#").into(trolley),
     [](auto& level) {
       level.object("goInOutMc.innerBaby.trolly.Rdoctor").visible = true;
       level.busy = true;
       level.turn(mom1, "normal");
       level.turn(baby1, "laughEnd");
     }},
};

const ClipScripts<Mall> Mall::amongToysClips = {
    {"bodyBabyfortoysec__296",
     {{10, {plays("SOUND_TALK")}},
      {48,
       {silences("SOUND_TALK"), turnsTo("normal"),
        [](auto& level) { level.turn(mom1, "noToySec", "SOUND_NOMOM"); }}}}},
    {"nononotoysect_239",
     {{31, {turnsTo("normal"), [](auto& level) { level.turn(baby1, "crying1", "SOUND_CRY"); }}}}},
    {"bodyBabycrytoySection_271", {{17, {repeats(3), [](auto& level) { level.turn(mom1, "ok"); }}}}},
    {"momsayokdear_242",
     {{12,
       {turnsTo("normal"),
        [](auto& level) {
          level.turn(baby1, "sobbing", "SOUND_SOB");
          level.openSections(false);
          level.object("goInOutMc.innerBaby.rattleMc").visible = true;
          level.mother.wish("wantRattle");
        }}}}},
    {"bodyBabynormalplayrattle_285",
     {{1, {plays("SOUND_RATTLE")}},
      {13,
       {repeats(7), stops,
        [](auto& level) {
          level.silence("SOUND_RATTLE");
          level.takeTheRattleBack();
          level.toysPromised = true;
          level.nextWish();
        }}}}},

    {"bodyBabynormalsayno_286",
     {{26,
       {turnsTo("normal"),
        [](auto& level) {
          level.mother.bubble.hide();
          level.turn(mom1, "normal");
          level.carrying.putDown();
          level.openSections(false);
          level.pemsy.wish("wantRedBag");
        }}}}},

    {"bodyBabynormalthink_287",
     {{21,
       {repeats(4), stops,
        [](auto& level) {
          level.turn(baby1, "normal");
          level.pemsy.wish("doctorSet1");
        }}}}},
    {"momfrontsayno_expensive_237",
     {{18,
       {turnsTo("normal"),
        [](auto& level) {
          level.turn(baby1, "sobbing", "SOUND_SOB");
          level.after(7, [&level] { level.turn(mom1, "ok2"); });
        }}}}},
    {"momsayokDoctorSet2_245",
     {{14, {turnsTo("normal"), [](auto& level) { level.mother.wish("wantDocorKit"); }}}}},
    {"bodyBabylaughsaythu_273",
     {{11, {plays("SOUND_THANKS")}},
      {39,
       {silences("SOUND_THANKS"),
        [](auto& level) {
          level.calm();
          if (level.sections.empty()) return level.askForTheBill();
          level.busy = false;
          level.openSections(true);
          level.nextSection();
        }}}}},
};

void Mall::begForToys() { turn(baby1, "toySecBubble"); }

void Mall::takeTheRattleBack() {
  giveBack("goInOutMc.innerBaby.rattleMc", baby1);
  object("goInOutMc.innerBaby.rattleMc").acceptInput(false, false);
}

void Mall::wishLikeTheBoy() {
  turn(baby1, "seeDocKitBoy");
  pemsy.wish("boydoctorSet1");
}

void Mall::offerDoctorSets(bool offered) {
  for (const char* set : {"doctor1", "doctor2", "doctor3"}) object(set).acceptInput(offered, offered);
}
