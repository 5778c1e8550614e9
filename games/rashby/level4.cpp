/*
 * Leads Pemsy from the table into the bath and back again, clean and dressed. Her wishes and her
 * mother's come from two separate bubbles, and the story table names the picture that each gesture
 * answers. Where an animation has to finish first, the clip table makes the next wish at its last
 * scripted frame; otherwise the story makes it at once. Clothes are turned separately from the
 * pose, through pemsyWearsClothes, so both have to be kept in step.
 */
#include "games/rashby/level4.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

// Makes a handler for the clip table. The picture is captured as a copy, because the handler lives
// in a static table long after the argument is gone.
auto motherWishes(const std::string& picture) {
  return [picture](Step4_Rashby& level, stage::Clip&) { level.mother.wish(picture); };
}

}  // namespace

const Story<Step4_Rashby> Step4_Rashby::story = {
    {"wantTable", lift("baby"), turns("baby", "blank")},
    {"wantTable", bring("baby").into("hitTableBaby"),
     [](auto& level) {
       level.turn("baby1", "normal");
       // From here she is the figure on the table, no longer the one called baby. Figure and
       // bubble are changed before the wish, so that it appears beside her new place.
       level.pemsy.is("baby1");
       level.pemsy.bubble.place({290, 228}, Facing::asDrawn);
       level.pemsy.wish("wantToy");
     }},
    {"wantToy", carry("toy").into("baby1"),
     [](auto& level) {
       // The toy's sound goes on through the whole preparation of the bath, until her mother says
       // that the tub is ready.
       level.turn("baby1", "toyPlaying", "SOUND_TOYSOUND");
       level.mother.wish("wantWaterHeater");
     }},

    // Her mother gets the bath ready,
    {"wantWaterHeater", press("hiter"), [](auto& level) { level.clip("button").playFrom(2); }},
    {"", press("button").whilePoints("switchHand"),
     [](auto& level) {
       // The button works in two halves. Pressing hiter plays it from frame 2, and at frame 3 it
       // stops and the hand points; this press removes the hand and plays the rest, up to frame
       // 13.
       level.stopPointing("switchHand");
       level.clip("button").playFrom("onButton");
     }},
    {"wantBlueTap", press("mainTap.blueTap"),
     [](auto& level) {
       // The water runs on after the tub is full: frame 11 of the filling asks for the red tap,
       // and pressing that ends the sound.
       level.turn("mainTap", "blueOn", "SOUND_TAPWATER");
       level.turn("tub", "fillWater");
     }},
    {"wantRedTap", press("mainTap.redTap"),
     [](auto& level) {
       level.silence("SOUND_TAPWATER");
       level.turn("mainTap", "normal");
       level.mother.wish("wantOil");
     }},
    {"wantOil", carry("oil").into("hitDropToy").showingWhere(),
     turns("tub", "dropIntatTub", "SOUND_OILSOUND")},

    // and thinks of something that makes her want it.
    {"wantMomToys", carry("toy").into("hitDropToy").showingWhere(),
     [](auto& level) {
       level.turn("tub", "toys");
       level.turn("baby1", "lookToys");
     }},
    {"wantCloth", lift("baby1", "DnewDress").showingIt(),
     [](auto& level) {
       // The vest is put on her before she changes pose, since the dress has just been lifted off
       // and is now in hand.
       level.turn("pemsyWearsClothes", "vest");
       level.turn("baby1", "ExpNormalCloth");
     }},
    {"wantCloth", bring("newDress").into("hitDress"),
     [](auto& level) {
       level.turn("hitDress", "full");
       level.pemsy.wish("wantHTub");
     }},
    {"wantHTub", lift("baby1", "Dbaby"), turns("baby1", "blank")},
    {"wantHTub", bring("baby").into("hitDropToy"),
     [](auto& level) {
       level.object("mainTap").visible = false;
       level.turn("tub", "playWithToy", "SOUND_TUBPLAY");
     }},

    // Water, soap, foam and water
    {"wantShower", press("shower"), turns("tub", "showernormal", "SOUND_SHOWER")},
    {"stopShower", press("shower"),
     [](auto& level) {
       // The shower is pressed twice for each washing, once to start and once to stop. This is the
       // first stop and leads to the soap; stopShower1 leads out of the tub.
       level.silence("SOUND_SHOWER");
       level.turn("tub", "normalB2");
       level.mother.wish("wantLiqSoap");
     }},
    {"wantLiqSoap", pick("liquidSoap").keepingTheWish(), turns("tub", "soapDrop")},
    {"wantLiqSoap", carry("liquidSoap").into("tub.s#").everywhere().eachScoring(), nullptr},
    {"wantOverHand", rub("tub.foam#", 1).everywhere(),
     [](auto& level) { level.mother.wish("wantHandShower"); }},
    {"wantHandShower", press("shower"), turns("tub", "washesOff", "SOUND_SHOWER")},
    {"stopShower1", press("shower"),
     [](auto& level) {
       level.silence("SOUND_SHOWER");
       level.turn("tub", "normalB2");
       level.mother.wish("wantPemsy");
     }},

    // Clean, dry and warm
    {"wantPemsy", lift("tub.hitTubBaby", "DwetBaby"), turns("tub", "toys")},
    {"wantPemsy", bring("wetBaby").into("hitTableBaby"),
     [](auto& level) {
       level.turn("baby1", "ExpNormalWater");
       level.mother.wish("wantTowel");
     }},
    {"wantTowel", lift("towel"),
     [](auto& level) {
       // The towel is now in hand, and the picture changes from wantTowel to wantTowelHands, which
       // the rubbing below waits for.
       level.clip("towel").stopAt(2);
       level.mother.show("wantTowelHands");
     }},
    {"wantTowelHands", rub("baby1.wet.d#", 3).as("Dtowel").from("towel").everywhere(),
     [](auto& level) {
       level.giveBack("towel", "baby1");
       level.mother.wish("wantNewBathDress");
     }},
    {"wantNewBathDress", pick("bathDress").keepingTheWish(), [](auto& level) { level.bar.success(); }},
    {"wantNewBathDress", carry("bathDress").into("baby1").showingWhere(),
     [](auto& level) {
       level.turn("pemsyWearsClothes", "bathdress");
       level.turn("baby1", "endLaugh", "SOUND_LAUGH");
       level.closingScene.begin();
     }},
};

// Story and clips alternate here. For example, the oil's clip turns her mother to tubReady, that
// speech makes Pemsy refuse, the refusal makes her mother think, and the thinking ends in
// wantMomToys.
const ClipScripts<Step4_Rashby> Step4_Rashby::clips = {
    {"heaterbutton_1162",
     {{3, {stops, [](auto& level) { level.point("switchHand"); }}},
      {13,
       {motherWishes("wantBlueTap"),
        [](auto& level, auto& button) {
          // The heater starts when the button has finished, and the button goes back to frame 1.
          level.turn("hiter", "heats");
          button.stopAt(1);
        }}}}},
    {"water_filling_1103", {{11, {turnsTo("normal1"), motherWishes("wantRedTap")}}}},
    {"oildrop_1152",
     {{21,
       {silences("SOUND_OILSOUND"), turnsTo("foamy"),
        [](auto& level) {
          level.giveBack("oil", "tub");
          level.turn("mom", "tubReady");
        }}}}},
    {"momorder_1204", {{24, {turnsTo("normal")}}}},
    {"momtalk_7__Babybathtubisready__1205",
     {{37,
       {silences("SOUND_TOYSOUND"), turnsTo("normal"),
        [](auto& level) {
          // The toy must be back by now, because wantMomToys will have it carried a second time,
          // to the tub.
          level.giveBack("toy", "baby1");
          level.turn("baby1", "noBath");
        }}}}},
    {"pemsytalk_8__No_Idon_twanttotakebath___1181",
     {{6, {plays("SOUND_TALK")}},
      {35, {silences("SOUND_TALK")}},
      {40, {turnsTo("tense"), turns("mom", "think")}}}},
    {"momthinkfortoy_1206", {{9, {repeats(2), turnsTo("normal"), motherWishes("wantMomToys")}}}},
    {"pemsyseetoy_1183", {{19, {turnsTo("normal"), [](auto& level) { level.pemsy.wish("wantCloth"); }}}}},

    {"pemsyplaywithtoy_intub_1115",
     {{16, {repeats(3), silences("SOUND_TUBPLAY"), turnsTo("normalB1"), motherWishes("wantShower")}}}},
    {"showeran_side_1101",
     {{12,
       {stops,
        [](auto& level) {
          // Both washings use this clip, so the tub's pose tells them apart. If it shows washesOff
          // the foam is being rinsed and stopShower1 is wished for; otherwise, as after
          // showernormal, it is stopShower.
          level.mother.wish(level.shows("tub:washesOff") ? "stopShower1" : "stopShower");
        }}}}},
    {"spry_left_Step40_1139",
     {{1, {[](auto& level) {  // the bottle does its work on her skin before it is in hand again
         level.busy = true;
         level.carrying.release();
       }}},
      {18,
       {stops,
        [](auto& level) {
          level.busy = false;
          // While a spot is left, the bottle is taken in hand again and the same wish goes on.
          // With two spots, the first squirt ends here and the second goes on to give the bottle
          // back and ask for the rubbing. That is why the story's entry for the soap has no effect
          // of its own.
          if (!level.places("tub.s#").empty()) return level.carrying.take("DliquidSoap", "liquidSoap");
          level.giveBack("liquidSoap", "tub");
          level.turn("tub", "shampooLbl2");
          level.mother.wish("wantOverHand");
        }}}}},

    {"PemsyInTheBathroom", {}, pemsysVoices()},
    {"PemsyOnTheTable", {}, pemsysVoices()},
};

Step4_Rashby::Step4_Rashby(const stage::ClipArt& art)
    : Step_Rashby(art,
                  {.seconds = 300, .bar = {.every = 8, .run = 13}, .bonusPerSecond = 5, .closingScene = 30},
                  {"toy", "liquidSoap", "bathDress"}),
      pemsy(*this, "baby", 60),
      mother(*this, "hintM", 5),
      things_(*this, {"toy", "liquidSoap", "towel", "bathDress"}) {
  mother.opened = [this] {
    // Her mother gestures whenever her bubble opens, so the wishes themselves needn't turn her.
    // The oil, closed to input since begin, is opened when its picture appears.
    turn("mom", "OrderAnimation");
    if (mother.shows("wantOil")) object("oil").acceptInput(true, false);  // and from then on
  };
  // This assigns the whole list, so entries set before it would be lost.
  carrying.leaves = {{"toy", Carrying::Leaves::nothing}};
}

void Step4_Rashby::begin() {
  // Closed until wantOil is shown, so that the oil can't be picked up while the water is still
  // being run.
  object("oil").acceptInput(false, false);
  turn("pemsyWearsClothes", "nightdress");
  pemsy.bubble.place({420, 268}, Facing::asDrawn);
  mother.place({148, 190}, Facing::asDrawn);
  after(8, [this] { pemsy.wish("wantTable"); });
}
