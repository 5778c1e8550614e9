/*
 * Takes Pemsy from being carried to bed, through a cold, a telephone call, a glass of water and
 * the air conditioning, to sleep under her sheet. The story table answers what the player does
 * while a certain wish stands, mostly by turning a figure to a new pose. The clip table answers
 * when an animation reaches a frame, and many of the next wishes are made there. The step moves
 * forward because the two tables hand over to one another, so a pose, sound or wish renamed in one
 * has to be renamed in the other.
 */
#include "games/rashby/level2.h"

using namespace framework;
using Facing = Bubble::Facing;

// The first string must match the picture that was wished for. An empty one marks a gesture that
// answers no picture, such as putting the used tissue into the box.
const Story<Step2_Rashby> Step2_Rashby::story = {
    {"wantBed", lift("baby"), turns("baby", "blank")},
    {"wantBed", bring("baby").into("hitBaby1"),
     [](auto& level) {
       level.turn("baby1", "tense");
       level.turn("mom", "restTalk2");
     }},

    // She has a cold, too.
    {"wantTissue", carry("tissue").into("baby1"),
     [](auto& level) {
       // Nothing else may happen while she wipes her nose. Frame 11 of withdirtynose_01_507 clears
       // busy again, just before it hands over the used tissue.
       level.busy = true;
       level.turn("baby1", "tissueNose");
     }},
    {"", bring("usedTissue").into("box"),
     [](auto& level) {
       level.turn("box", "swallows");
       level.turn("mom", "doctorSay");
     }},

    // Her mother telephones, and looks after her.
    {"wantPhone", carry("mobile").into("mom"), turns("mom", "dialNum", "SOUND_MOBILE")},
    {"wantWater", press("water.hitJug"),
     [](auto& level) {
       level.turn("baby1", "tense");
       level.turn("water", "pours");
     }},
    {"wantGlass", lift("water.hitGlass", "Dglass").keepingTheWish().showingIt(),
     turns("water", "glass taken")},
    {"wantGlass", bring("glass").into("baby1"), turns("baby1", "drinkingWater", "SOUND_DRINKWATER")},
    {"wantRemote", carry("remote").into("mom"), turns("mom", "acOn")},

    // Good night.
    {"", press("baby1").whilePoints("lieDownHand"),
     [](auto& level) {
       // This hand was put up at frame 24 of pemsytalk_Normalsad_498. It has served its purpose
       // once she is pressed, so it goes before the sheet is wished for.
       level.stopPointing("lieDownHand");
       level.turn("baby1", "sleep1");
       level.inBedSheWishes("wantBedSheet");
     }},
    {"wantBedSheet", press("bedSheet"),
     [](auto& level) {
       // Neither table clears busy after this, since what remains is the sheet settling over her
       // and the closing scene.
       level.busy = true;
       level.bar.fill();
       level.turn("bedSheet", "covers");
     }},
};

// The numbers are frames of the named clip. Sounds and things in hand cross from the story to
// here: wantPhone starts SOUND_MOBILE, frame 30 of the call silences it, and frame 110 gives the
// mobile back and asks for water.
const ClipScripts<Step2_Rashby> Step2_Rashby::clips = {
    {"momtalk_Ok_dearyoutakerestnow__copy_459",
     {{78, {stops, turnsTo("tense"), turns("baby1", "sneezeLbl", "SOUND_SNEEZE")}}}},
    {"pemsysneez_484",
     {{16, {stops, turnsTo("ExpTenseSneeze"), [](auto& level) { level.inBedSheWishes("wantTissue"); }}}}},
    {"withdirtynose_01_507",
     {{9, {repeats(3)}},
      {11,
       {stops, turnsTo("tense"),
        [](auto& level) {
          level.busy = false;
          level.give("DusedTissue");
        }}}}},

    {"momtalk_Ok_dearyoutakerestnow__copydoctortextr_460",
     {{44, {stops, turnsTo("tense"), [](auto& level) { level.motherWishes("wantPhone"); }}}}},
    {"momtalk__Mybabysufferingfromchickenpox_441",
     {{30, {silences("SOUND_MOBILE")}},
      {110,
       {stops, turnsTo("tense"),
        [](auto& level) {
          level.giveBack("mobile", "mom");
          level.inBedSheWishes("wantWater");
        }}}}},
    {"pouringjuce_427",
     {{3, {plays("SOUND_DROPWATER")}},
      {12, {stops, turnsTo("glass full"), [](auto& level) { level.inBedSheWishes("wantGlass"); }}}}},
    {"pemsydrinkwater_492",
     {{9, {repeats(2), silences("SOUND_DRINKWATER"), turnsTo("feelCold"), turns("water", "glass empty")}}}},

    {"pemsytalk__Mom_Iamfeelingcold___496",
     {{4, {plays("SOUND_TALK")}},
      {41, {silences("SOUND_TALK")}},
      {45, {turnsTo("shevring"), turns("mom", "talkTurnOff")}}}},
    {"momtalk_Wait_Iwillturnoffac___457",
     {{44, {stops, turnsTo("tense"), [](auto& level) { level.motherWishes("wantRemote"); }}}}},
    {"turnofac_456",
     {{6, {plays("SOUND_AC")}},
      {18,
       {stops, silences("SOUND_AC"), turnsTo("restTalk"),
        [](auto& level) {
          level.giveBack("remote", "mom");
          level.turn("ac", "off");
        }}}}},
    {"momtalk_Ok_dearyoutakerestnow___458", {{48, {stops, turnsTo("tense"), turns("baby1", "okHsay")}}}},
    {"pemsytalk_Normalsad_498",
     {{4, {plays("SOUND_OK")}},
      {24,
       {stops, silences("SOUND_OK"), turnsTo("tense"), [](auto& level) { level.point("lieDownHand"); }}}}},
    {"vfbh_ml_510",
     {{8,
       {stops, turnsTo("over her"),
        [](auto& level) {
          level.turn("baby1", "sleep2");
          level.closingScene.begin();
        }}}}},

    {"PemsyInBed", {}, pemsysVoices()},
};

Step2_Rashby::Step2_Rashby(const stage::ClipArt& art)
    : Step_Rashby(art,
                  {.seconds = 240, .bar = {.every = 8, .run = 30}, .bonusPerSecond = 2, .closingScene = 10},
                  {"tissue"}),
      pemsy(*this, "baby1", 20) {
  // Her mother's wantPhone and wantRemote stand in this list too, because they are also made
  // through pemsy.wish.
  pemsy.calmWishes = {"wantBed", "wantPhone", "wantRemote", "wantBedSheet"};
}

void Step2_Rashby::begin() {
  pemsy.bubble.place({258, 244}, Facing::asDrawn);
  after(5, [this] { pemsy.wish("wantBed"); });
}

// Pemsy and her mother share one bubble, so it is moved before the picture is shown: to x 410 for
// her, to 170 for her mother. Calling pemsy.wish directly would leave it beside whoever spoke
// last.
void Step2_Rashby::inBedSheWishes(const std::string& picture) {
  pemsy.bubble.place({410, 190}, Facing::asDrawn);
  pemsy.wish(picture);
}

void Step2_Rashby::motherWishes(const std::string& picture) {
  pemsy.bubble.place({170, 194}, Facing::asDrawn);
  pemsy.wish(picture);
}
