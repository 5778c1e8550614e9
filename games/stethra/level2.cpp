#include "games/stethra/level2.h"

#include "art/stethra.h"

using namespace framework;
using Leaves = Carrying::Leaves;

namespace {

const std::vector<std::string> inTheKit = {"medBott",  "cottonMc",  "tab",       "nilcut",
                                           "rattles",  "depressor", "enjection", "band",
                                           "medPaper", "termo",     "telescope"};

}  // namespace

const Story<Step2_Stethra> Step2_Stethra::story = {
    {"wantCat", lift("cat").keepingTheWish(), [](auto& level) { level.object("cat").visible = false; }},
    {"wantCat", bring("cat").into("baby"), turns("baby", "handCat")},
    {"wantTeddy", carry("teddy").into("baby"), turns("baby", "babyWithDoll")},
    {"wantJuice", carry("bottle").into("baby"), turns("baby", "drinkJuice")},

    {"wantTeddy1", carry("teddy1").into("baby"),
     [](auto& level) { level.look("watchMobile", "wantMobile"); }},
    {"wantMobile", carry("mobile").into("baby"),
     [](auto& level) {
       level.pemsy.bubble.callOff();
       level.turn("baby", "talkMob");
       level.clip("mompopup").playFrom(1);
     }},
    {"wantDocKit", press("docKit"),
     [](auto& level) {
       level.clip("docKit").stopAt(2);
       level.point("kitHand");
     }},
    {"", press("docKit").whilePoints("kitHand"),
     [](auto& level) {
       level.stopPointing("kitHand");
       level.openTheKit();
       level.look("watchCotton", "wantCottan");
     }},

    {"wantCottan", carry("cottonMc").into("baby"), turns("baby", "fillCot1")},
    {"wantCottan1", carry("cottonMc").into("baby"), turns("baby", "fillCot2")},
    {"wantBandeg", carry("band").into("baby"), turns("baby", "attachBad1")},
    {"wantBandeg1", carry("band").into("baby"), turns("baby", "attachBad2")},
    {"wantEyes", carry("eyes").into("baby"), turns("baby", "eyesAnim")},
    {"wantBlanket", carry("blanket").into("baby"),
     [](auto& level) {
       level.busy = true;
       level.turn("baby", "blanketDrop");
     }},
};

const ClipScripts<Step2_Stethra> Step2_Stethra::clips = {
    // She looks at what she wishes for.
    {"bodyBabynormalleftsidecopy2_551", {{7, {asks, turnsTo("normal")}}}},
    {"bodyBabynormaldownside_553", {{12, {asks}}}},
    {"bodyBabynormalleftsidecopy5_582", {{12, {asks, turnsTo("sobbing1")}}}},
    {"bodyBabynormalleftsidecopy6_584", {{12, {asks, turnsTo("sobwithDoll")}}}},
    {"bodyBabynormalleftsidecopy4_596", {{12, {asks, turnsTo("normal1")}}}},
    {"bodyBabynormalsitwatchBandegecopy_602", {{12, {asks, turnsTo("normal2")}}}},
    {"bodyBabyputbandagewatchsecondBandegecopy_610", {{12, {asks, turnsTo("normal3")}}}},
    {"bodyBabywatchnormalsitwithWatchEyeDowncopy_615", {{14, {asks, turnsTo("normal4")}}}},
    {"bodyBabynormalsitwithteddyblanketwatvchingcopy_622", {{12, {asks, turnsTo("normal5")}}}},

    // The cat, the teddy and the bottle
    {"bodyBabynormalsit_catinhand_555",
     {{3, {[](auto& level, auto& clip) {
         if (clip.passes == 0) level.play("SOUND_CATMEOW");
       }}},
      {12, {repeats(3), stops, turns("baby", "jumpOut")}}}},
    {"bodyBabynormalsit_catinhand_jump_566",
     {{8, {plays("SOUND_JUMP")}},
      {19,
       {stops,
        [](auto& level) {
          level.clip("cat").stopAt("normal");
          level.show({"cat"});
          level.look("watchRightSide", "wantTeddy");
        }}}}},
    {"bodyBabynormalsitplayteddy_571",
     {{3, {plays("SOUND_KISS")}},
      {34,
       {stops,
        [](auto& level) {
          level.laugh("laughWithDoll", [&level] {
            level.show({"teddy1"});
            level.fly("teddy1", "baby.lap");
            level.look("watchRightSide", "wantJuice");
          });
        }}}}},
    {"bodyBabynormalsitdrinkmilkcopy_574",
     {{1, {plays("SOUND_MILK")}},
      {14,
       {repeats(2), stops,
        [](auto& level) {
          level.silence("SOUND_MILK");
          level.show({"teddy1"}, false);
          level.turn("cat", "goOnCat");
        }}}}},

    // The cat tears the teddy while she still drinks.
    {"catlaugh_jumpsnow_666",
     {{3, {plays("SOUND_JUMP")}},
      {18,
       {stops, plays("SOUND_MILK"),
        [](auto& level) {
          level.turn("baby", "drinkEyeDwn");
          level.turn("cat", "hurtTeddy");
        }}}}},
    {"bodyBabynormalsitdrinkmilkseecat_576",
     {{14,
       {silences("SOUND_MILK"), [](auto& level) { level.giveBack("bottle", "baby"); },
        turnsTo("shockbaby")}}}},
    {"bodyBabynormal_shock_578",
     {{1, {plays("SOUND_SHOCK")}}, {14, {stops, plays("SOUND_NO"), turnsTo("no")}}}},
    {"catthrowice_676",
     {{15, {[](auto& level) {
         for (const char* cotton : {"cot1", "cot2"}) {
           level.show({cotton});
           level.clip(cotton).playFrom(1);
         }
       }}},
      {28, {[](auto& level) {
         level.show({"eyes"});
         level.object("eyes").acceptInput(false, false);
       }}},
      {42, {repeats(2, "playOnce")}},
      {54, {stops, [](auto& level) { level.object("eyes").acceptInput(true, true); }, turnsTo("outside")}}}},
    {"cotton2_684",
     {{70,
       {stops,
        [](auto& level) {
          level.show({"cot2"}, false);
          level.show({"c1", "c2"});
        }}}}},
    {"catlaugh_jump_run_681",
     {{8, {plays("SOUND_JUMP")}},
      {20,
       {stops,
        [](auto& level) {
          level.show({"cat"}, false);
          level.clip("teddy1").stopAt(2);
          level.object("teddy1").acceptInput(true, true);
          level.show({"teddy1"});
          level.turn("baby", "sobbinWithwatch", "SOUND_SOB");
          level.pemsy.wish("wantTeddy1");
        }}}}},

    // Her mother knows what to do.
    {"bodyBabysobbingsitwithmobile_586",
     {{5, {plays("SOUND_TALK")}}, {55, {silences("SOUND_TALK")}}, {75, {stops}}}},
    {"bubblebigbb_696",
     {{75,
       {stops,
        [](auto& level) {
          level.clip("mompopup").stopAt(1);
          level.turn("baby", "onHerHead", "SOUND_SOB");
          level.giveBack("mobile", "baby");
        }}}}},
    {"bodyBabyhandmoveonteddycopy2_589", {{16, {repeats(2), stops, turns("baby", "thinkTraetDoll")}}}},
    {"bodyBabynormalthinkcopy_591",
     {{9, {repeats(2), stops, [](auto& level) { level.look("watchDocKit", "wantDocKit"); }}}}},

    // She mends the teddy.
    {"bodyBabyputcottoninteddy_598",
     {{14, {stops, turnsTo("normal2"), [](auto& level) { level.pemsy.wish("wantCottan1"); }}}}},
    {"bodyBabyputcottoninteddycopy_600",
     {{15,
       {stops, turnsTo("normal2"),
        [](auto& level) {
          if (++level.countCot < 3) return level.pemsy.wish("wantCottan1");
          level.look("watchBandege", "wantBandeg");
        }}}}},
    {"bodyBabyputbandageontoy_605",
     {{16, {stops, [](auto& level) { level.look("watchBandege2", "wantBandeg1"); }}}}},
    {"bodyBabyputbandageontoycopy_613",
     {{16, {stops, [](auto& level) { level.look("watchEyes", "wantEyes"); }}}}},
    {"bodyBabyputeyesontoycopy_618", {{16, {stops, plays("SOUND_LAUGH"), turnsTo("babyLaugh")}}}},
    {"bodyBabylaughsitwithteddyre_620",
     {{7,
       {repeats(4), stops,
        [](auto& level) {
          level.silence("SOUND_LAUGH");
          level.look("watchingBlanket", "wantBlanket");
        }}}}},

    // And tucks it in.
    {"bodyBabynormalsitwithteddy_blanketcopy_625", {{12, {turnsTo("blanketMove")}}}},
    {"bodyBabynormalsitwithteddywearblanket_631", {{14, {turnsTo("blanketOn")}}}},
    {"bodyBabynormalsitmovehandteddy_627",
     {{9, {repeats(3), stops, [](auto& level) { level.laughAtTheEnd("endLaughLast"); }}}}},

    {.clip = "Mc_Babysittingstep2",
     .voices = pemsysVoices({{"watchMobile", "SOUND_SOB"},
                             {"onHerHead", "SOUND_SOB"},
                             {"thinkTraetDoll", "SOUND_SOB"},
                             {"watchDocKit", "SOUND_SOB"}})},
};

Step2_Stethra::Step2_Stethra(const stage::ClipArt& art)
    : Step_Stethra(art,
                   {.seconds = 240, .bar = {.every = 6, .run = 30}, .bonusPerSecond = 5, .bubbleDelay = 5}) {
  pemsy.calmWishes = {"wantTeddy1", "wantMobile", "wantDocKit"};
  carrying.leaves = {{"teddy1", Leaves::nothing}, {"cottonMc", Leaves::oneLess}, {"band", Leaves::oneLess}};
}

void Step2_Stethra::begin() {
  show({"teddy1", "cot1", "cot2", "eyes", "c1", "c2"}, false);
  show(inTheKit, false);
  object("teddy1").acceptInput(false, false);  // until it is torn
  pemsy.bubble.place({590, 214}, Bubble::Facing::asDrawn);
  after(10, [this] { look("watchLeftSide", "wantCat"); });
}

void Step2_Stethra::eachFrame() {
  Step_Stethra::eachFrame();
  const bool wanted = pemsy.bubble.visible() && pemsy.bubble.picture().starts_with("wantCottan") &&
                      carrying.twin() != "DcottonMc";
  for (const char* cotton : {"c1", "c2", "cottonMc"})
    object(cotton).glow = wanted ? std::optional(stage::Glow{}) : std::nullopt;
}

std::string Step2_Stethra::twinOf(const std::string& thing) const {
  return Step_Stethra::twinOf(thing == "c1" || thing == "c2" ? "cottonMc" : thing);
}

void Step2_Stethra::show(const std::vector<std::string>& things, bool shown) {
  for (auto& thing : things) object(thing).visible = shown;
}

void Step2_Stethra::openTheKit() {
  clip("docKit").stopAt(3);
  show(inTheKit);
}
