#include "games/tummox/level2.h"

using namespace framework;

const Story<Step2_Tummox> Step2_Tummox::story =
    Story<Step2_Tummox>{
        {"mobile", carry("mobile").to("baby_mom.mother").showingIt().showingWhere(),
         [](auto& level) {
           level.turn("baby", "pain");
           level.fly("baby", "baby_mom.herHead");
           level.object("baby_mom").visible = false;
           level.turn("mom", "mobile", "SOUND_MOMTALK");
         }},

        // --- cramps
        {"rub_hand1", rub("baby", 3),
         [](auto& level) {
           level.turn("baby", "sob_pain", "SOUND_SOB");
           level.after(10, [&level] { level.pemsy.wish("lips"); });
         }},
        {"lips", carry("lip").into("kisses.lip#").times(3),
         [](auto& level) {
           level.endKisses("lip");
           level.turn("baby", "normal");
           level.pemsy.wish("water");
         }},
        {"water", press("water"),
         [](auto& level) {
           level.turn("baby", "normal");
           level.turn("water", "pours");
         }},
        {"glass", carry("glass").to("baby").showingWhere(), turns("baby", "water", "SOUND_DRINK")},

        // --- in the swing
        {"swing", lift("baby", "Dbaby_pain").showingIt(), turns("baby", "blank")},
        {"swing", bring("baby_pain").to("swing"), turns("swing", "baby", "SOUND_LAUGH")},
        {"rub_hand", rub("swing", 3).when("swing:baby"),
         [](auto& level) {
           const int swings = level.clip("swing.rides").frame();
           level.turn("swing", "sleep", "SOUND_YAWN");
           level.clip("swing.dozes").playFrom(swings);
         }},
        {"bathroom", lift("swing", "Dbaby_pain").when("bathroom:open").showingIt(), turns("swing", "empty")},

        // --- in bed
        {"baby1", press("baby"),
         [](auto& level) {
           level.turn("baby", "sleep");
           level.pemsy.wish("final_rub_hand");
         }},
        {"final_rub_hand", rub("baby", 3),
         [](auto& level) {
           level.turn("baby", "sleep1", "SOUND_WATCH");
           level.pemsy.wish("heating");
         }},
        {"heating", carry("heating_pad").to("baby").showingWhere(), turns("baby", "heating_pad")},
        {"rub_hand", rub("baby", 3).when("baby:sleep1"),
         [](auto& level) {
           level.turn("baby", "sleep_loop", "SOUND_SLEEPSOUND");
           level.close();
         }},
    }
        .with(trip({}));

const ClipScripts<Step2_Tummox> Step2_Tummox::clips = {
    {"PemsyInBed", {}, pemsysVoices({{"pain", "SOUND_TIRED"}, {"tense_pain", "SOUND_TIRED"}})},
    {"Swing", {}, pemsysVoices({{"baby", "SOUND_LAUGH"}})},

    {"momstep2talkstodoctor_374",
     {{3, {[](auto& level, auto& phoning) { level.mother.show(phoning.passes ? "talk2" : "talk1"); }}},
      {48,
       {repeats(2), silences("SOUND_MOMTALK"), turnsTo("talk"),
        [](auto& level) { level.giveBack("mobile", "mom"); }}}}},
    {"momstep2talkstopemsy_386",
     {{3, {[](auto& level) { level.mother.show("talk3"); }}},
      {12, {plays("SOUND_MOMTALK")}},
      {36,
       {repeats(2), silences("SOUND_MOMTALK"), turnsTo("go"), [](auto& level) { level.mother.hide(); }}}}},
    {"Symbol80_390",
     {{40,
       {turnsTo("blank"),
        [](auto& level) {
          level.turn("baby", "tense1", "SOUND_TENSED");
          level.after(25, [&level] { level.hasCramps(); });
        }}}}},

    {"bodyBabyglass_021_357",
     {{40,
       {silences("SOUND_DRINK"), turnsTo("tense_pain"), plays("SOUND_STOMACH"),
        [](auto& level) {
          level.turn("glass", "empty");
          level.giveBack("glass", "baby");
        },
        wishes("swing")}}}},

    {"swing_340", {{3, {plays("SOUND_SWING")}}, {48, {[](auto& level) {
                                                   if (!level.pemsy.bubble.visible())
                                                     level.wishesFromSwing("rub_hand");
                                                 }}}}},
    {"bodyBaby3_4sleep_344", {{140, {silences("SOUND_SLEEPSOUND"), turnsTo("pain")}}}},
    {"DozesInTheSwing", {{53, {plays("SOUND_SLEEPSOUND")}}}},
    {"bodyBaby3_4sleepholdherstomach_348",
     {{3, {plays("SOUND_STOMACH")}},
      {40,
       {silences("SOUND_STOMACH"), turnsTo("cry"), plays("SOUND_CRY"),
        [](auto& level) { level.wishesFromSwing("bathroom"); }}}}},

    {"bodyBabydressupstep4sleepcopy2_368",
     {{66,
       {turnsTo("sleep1"), [](auto& level) { level.giveBack("heating_pad", "baby"); }, wishes("rub_hand")}}}},
};

Step2_Tummox::Step2_Tummox(const stage::ClipArt& art)
    : Bathroom_Tummox(art, {.seconds = 210, .bar = {.every = 8, .run = 60}, .bonusPerSecond = 5}) {
  carrying.leaves["glass"] = Carrying::Leaves::nothing;
}

void Step2_Tummox::begin() {
  play("SOUND_TIRED");
  mother.place({186, 194}, Bubble::Facing::mirrored);
  pemsy.bubble.place({404, 214}, Bubble::Facing::asDrawn);
  const std::pair<int, std::string> says[] = {{20, "talk1"}, {50, "talk2"}, {75, "mobile"}};
  for (auto& [frame, picture] : says) after(frame, [this, picture] { mother.show(picture); });
  for (int frame : {40, 70}) after(frame, [this] { mother.hide(); });
}

void Step2_Tummox::hasCramps() {
  turn("baby", "cry_pain", "SOUND_CRY");
  pemsy.wish("rub_hand1");
}

void Step2_Tummox::wishesFromSwing(const std::string& picture) {
  pemsy.bubble.place({616, 204}, Bubble::Facing::mirrored);
  pemsy.wish(picture);
}

void Step2_Tummox::isBack() {
  turn("baby", "tense_pain", "SOUND_TIRED");
  pemsy.bubble.place({404, 214}, Bubble::Facing::asDrawn);
  pemsy.wish("baby1");
}
