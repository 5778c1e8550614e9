/*
 * Tells the last step: dressing and putting to bed, lotion, play and supper, a week that passes in
 * one night, and the morning when the spots are gone. Figures have one object for each place they
 * can be in, so moving somebody means blanking one object and turning another. The story table
 * does this on the player's gestures, and the clip table carries on the conversations and makes
 * many of the next wishes. Both bubbles follow the figures: pemsyWishes looks up a place for hers,
 * while motherWishes works it out from where the mother stands. nightFalls and dawns reset the
 * room between evening and morning.
 */
#include "games/rashby/level5.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

// Where her bubble hides neither her mother's face nor what she wishes for.
const std::map<std::string, std::pair<stage::Point, Facing>> besidePemsy = {
    {"baby", {{383, 352}, Facing::asDrawn}},
    {"baby1", {{634, 190}, Facing::asDrawn}},
    {"baby2", {{598, 338}, Facing::mirrored}}};

// These helpers return handlers for the clip table. Capturing by value gives each handler its own
// strings, which it needs because the tables outlast the arguments.
auto shuts(const std::string& what) {
  return [=](Step5_Rashby& level, stage::Clip&) { level.turn(what, "shut", "SOUND_DOORCLOSE"); };
}

auto asksFor(const std::string& picture) {
  return [=](Step5_Rashby& level, stage::Clip&) { level.pemsyWishes(picture); };
}

auto motherAsksFor(const std::string& who, const std::string& picture) {
  return [=](Step5_Rashby& level, stage::Clip&) { level.motherWishes(who, picture); };
}

// Her mother stands before it, so that the mirror is seen in her hand, and then behind it again.
void passesTheBed(Step5_Rashby& level, stage::Clip&) { level.object("mom2").swapDepth(level.object("bed")); }

}  // namespace

// Carrying a person takes two entries with the same wish. Lifting blanks the figure at the old
// place; bringing turns the one at the new place. orOn names a second, often larger target for the
// same drop, such as the bed besides hitBaby1.
const Story<Step5_Rashby> Step5_Rashby::story = {
    // While her mother looks for a fresh dress, Pemsy reaches for her little brother.
    {"wantGeenDress", lift("baby", "DgreenDress").keepingTheWish().showingIt(),
     turns("pemsyWearsClothes", "vest")},
    {"wantGeenDress", bring("greenDress").into("hitGreenDress"),
     [](auto& level) {
       level.turn("hitGreenDress", "full");
       level.motherWishes("mom", "wantCupboard");
     }},
    {"wantCupboard", lift("mom").showingIt(), turns("mom", "blank")},
    {"wantCupboard", bring("mom").into("cupBoard").orOn("hitMom1"),
     [](auto& level) {
       level.turn("mom1", "normal");
       level.motherWishes("mom1", "wantCupboardOpen");
     }},
    {"wantCupboardOpen", press("cupBoard"),
     [](auto& level) {
       level.turn("cupBoard", "open", "SOUND_DOOROPEN");
       level.turn("mom1", "searchingCloth");
       // Her reaching starts a conversation in the clips: at frame 31 mom1 forbids it, Pemsy asks
       // why, mom1 explains, and the end of that explanation makes the wish wantBed.
       level.turn("baby", "hWithTovik");
     }},

    // She belongs in bed.
    {"wantBed", lift("baby").showingIt(), turns("baby", "blank")},
    {"wantBed", bring("baby").into("hitBaby1").orOn("bed"),
     [](auto& level) {
       level.turn("baby1", "tense");
       // pemsy.is has to come before the next pemsyWishes, which chooses the bubble's place by the
       // figure she currently is. Left out, the lotion would be wished for beside the empty baby.
       level.pemsy.is("baby1");
       level.motherWishes("mom1", "wantNearBed");
     }},
    {"wantNearBed", lift("mom1", "Dmom").showingIt(), turns("mom1", "blank")},
    {"wantNearBed", bring("mom").into("hitMom2").orOn("bed"),
     [](auto& level) {
       level.turn("mom2", "handOnHead");
       level.turn("baby1", "lookAtMom");
     }},
    {"wantCupboard1", lift("mom2", "Dmom").showingIt(), turns("mom2", "blank")},
    {"wantCupboard1", bring("mom").into("cupBoard").orOn("hitMom1"), turns("mom1", "removeCloth")},
    {"wantDress", lift("mom1.hitDressArea", "Ddress").showingIt(), turns("mom1", "normal")},
    {"wantDress", bring("dress").into("hitDropDress").orOn("bed"),
     [](auto& level) {
       level.putBack("dress");
       level.fly("dress");
       // mom1 is named because she is still at the cupboard; the bubble is placed from her
       // position.
       level.motherWishes("mom1", "momPickMe");
     }},
    {"momPickMe", lift("mom1", "Dmom"), turns("mom1", "blank")},
    {"momPickMe", bring("mom").into("hitMom3"),
     [](auto& level) {
       level.turn("door", "open");
       // She leaves by the door, and frame 30 of her way out shuts it and asks for the lotion.
       level.turn("mom3", "out");
     }},

    // Lotion against the itching, and the fresh dress
    {"wantLotion", pick("botMedi"), turns("baby1", "lotionBaby")},
    {"wantLotion", bring("botMedi").into("baby1.s#").everywhere().eachScoring(),
     [](auto& level) {
       // The bottle goes back once the spots have been treated, so that her hands are free for the
       // rubbing that is wished for next.
       level.giveBack("botMedi", "baby1");
       level.pemsyWishes("wantRub");
     }},
    {"wantRub", rub("baby1", 5).forNothing(),
     [](auto& level) {
       level.turn("baby1", "normal");
       level.pemsyWishes("wantHDress");
     }},
    {"wantHDress", pick("dress").keepingTheWish(), turns("baby1", "normal")},
    {"wantHDress", carry("dress").into("baby1"),
     [](auto& level) {
       // The old clothes go before the pose with the fresh dress is shown, or both would be seen
       // on her.
       level.turn("pemsyWearsClothes", "nothing");
       level.turn("baby1", "ExpNormalDress");
       level.pemsyWishes("wantWalker");
     }},

    // She plays, eats, and keeps the dog away from her spots, too.
    {"wantWalker", lift("baby1", "Dbaby").showingIt(), turns("baby1", "blank")},
    {"wantWalker", bring("baby").into("baby2"),
     [](auto& level) {
       level.turn("baby2", "playing", "SOUND_CAR");
       // In the walker she is baby2, and besidePemsy has a mirrored bubble for her there.
       level.pemsy.is("baby2");
     }},
    {"wantApple", carry("apple").into("baby2"), turns("baby2", "eatApple")},
    {"wantBone", carry("bone").into("baby2"), turns("baby2", "boneThrough")},
    {"wantBasket", lift("mom3.hitBasket", "Dbasket").showingIt(), turns("mom3", "normal2")},
    {"wantBasket", bring("basket").into("hitDropBasket").orOn("bed"),
     [](auto& level) {
       // This is the basket that stays on the bed, apart from the one that was carried. It remains
       // visible until dawns hides it.
       level.object("basketT").visible = true;
       level.fly("basketT");
       level.turn("baby2", "Hslepy", "SOUND_YAWN");
     }},

    // Good night, for a week.
    {"pemsyPickMe", lift("baby2", "Dbaby"), turns("baby2", "empty")},
    {"pemsyPickMe", bring("baby").into("hitBaby1").orOn("bed"),
     [](auto& level) {
       level.turn("baby1", "ExpNormalSleep");
       // She is back in bed, so she is baby1 again, before the wish for the blanket is placed.
       level.pemsy.is("baby1");
       level.pemsyWishes("wantBlanket");
     }},
    {"wantBlanket", press("bedSheet"), turns("bedSheet", "covers")},
    {"wantTovik", lift("outSideTovik", "Dtovik").askedBy("hintM").keepingTheWish(),
     turns("outSideTovik", "empty")},
    {"wantTovik", bring("tovik").into("hitMom3").askedBy("hintM"),
     [](auto& level) {
       level.turn("door", "open");
       level.turn("mom3", "goesOutMom3");
     }},
    {"switcOffBtn", press("buttonOn"),
     [](auto& level) {
       level.turn("buttonOn", "off", "SOUND_ONBUTTON");
       level.turn("baby1", "sleep");
       // Sleep is shown first, and then the night takes over with input held back; the next wish
       // comes from there and not from a clip.
       level.nightFalls();
     }},

    // The spots are gone!
    {"wantBlueTovik", lift("mom2.tovik", "Dtovik").orOn("mom2").keepingTheWish().showingIt(),
     turns("mom2", "normal")},
    {"wantBlueTovik", bring("tovik").into("outSideTovik"),
     [](auto& level) {
       level.turn("outSideTovik", "normal");
       level.motherWishes("mom2", "wantMirror");
     }},
    {"wantMirror", carry("morror").into("mom2"),
     [](auto& level) {
       // The clip is passed only because the function has a clip handler's signature; it isn't
       // used. The same function runs again at frame 21 of pemsytakemirror_989, and the second
       // swap undoes the first.
       passesTheBed(level, level.clip("mom2"));
       level.turn("mom2", "mirrorGives");
       level.turn("baby1", "mirrorTakes");
     }},
    {"wantTovik", lift("baby1", "Dbaby").askedBy("hint").showingIt(), turns("baby1", "blank")},
    {"wantTovik", bring("baby").askedBy("hint").into("outSideTovik").orOn("hitBabyLast"),
     [](auto& level) {
       level.turn("baby", "ExpNormalTovik");
       // The wish wantTovik has stood twice in this story, so askedBy tells the two apart: from
       // hintM it concerns the brother in the evening, from hint it concerns Pemsy in the morning.
       // Here she becomes baby, and her bubble moves there.
       level.pemsy.is("baby");
       level.pemsyWishes("clickTovik");
     }},
    {"clickTovik", press("outSideTovik"),
     [](auto& level) {
       // He has been crying since his sister clapped her hands; the press is what quiets him.
       level.silence("SOUND_BABYBRO");
       level.turn("outSideTovik", "normal");
       level.turn("baby", "handOnTovik");
     }},
    {"wantRattle", carry("rattle").into("baby"),
     [](auto& level) {
       // The rattle plays to the end undisturbed. Neither table clears busy afterwards, as the
       // closing scene comes next.
       level.busy = true;
       level.turn("baby", "playRattle", "SOUND_RATTLE");
       level.turn("outSideTovik", "laugh");
     }},
};

// A speech often has three frames: one starts the voice, one silences it, and a last one turns the
// speaker back and gives the word to somebody else. In Pemsy's question about her brother these
// are 5, 23 and 27.
const ClipScripts<Step5_Rashby> Step5_Rashby::clips = {
    // --- He would get ill, too.
    {"trytouchtovik_926", {{31, {turns("mom1", "dntTouch")}}}},
    {"momtalk_pemsydon_ttouchtovik___870", {{38, {turns("baby", "whyMom"), turnsTo("normal")}}}},
    {"Babytalk_whymom_930",
     {{5, {plays("SOUND_TALK")}},
      {23, {silences("SOUND_TALK")}},
      {27,
       {turns("mom1", "infectedSay"), [](auto& level) { level.mother.show("infected"); },
        turnsTo("tense")}}}},
    {"momtalk__Ifyoutouchtovik__871",
     {{57, {[](auto& level) { level.mother.hide(); }, asksFor("wantBed"), turnsTo("normal")}}}},

    // --- in bed
    {"momtalk_26__Don_tgetupset_875", {{45, {turns("baby1", "okSay"), turnsTo("normal")}}}},
    {"pemsyokanim_976", {{4, {plays("SOUND_OK")}}, {24, {turns("mom2", "takeCareBaby"), turnsTo("normal")}}}},
    {"momtalk__Pleasetakecareofmybaby__877",
     {{62, {motherAsksFor("mom2", "wantCupboard1"), turnsTo("normal")}}}},
    {"momremovedress_865",
     {{16, {shuts("cupBoard"), motherAsksFor("mom1", "wantDress"), turnsTo("ExpNormalDress")}}}},
    {"momin_Outer_906", {{30, {shuts("door"), asksFor("wantLotion"), turnsTo("blank")}}}},

    // --- in her walker
    {"playwalker_91", {{14, {repeats(3), silences("SOUND_CAR"), asksFor("wantApple"), turnsTo("normal")}}}},
    {"pemsyeatapple_96",
     {{4, {plays("SOUND_EAT")}},
      {50, {silences("SOUND_EAT")}},
      {55, {turns("dog", "jumpIn"), turnsTo("normal")}}}},
    {"dogroming01_1024",
     {{27, {plays("SOUND_DOGJUMP")}},
      {59, {silences("SOUND_DOGJUMP"), turns("baby2", "dnySayDog"), turnsTo("normal")}}}},
    {"pemsytalk_33__don_tcomehere__97",
     {{6, {plays("SOUND_TALK")}},
      {40, {silences("SOUND_TALK")}},
      {48, {turns("dog", "sad"), turnsTo("watToDo")}}}},
    {"pemsytalk_33__wttodonow_102", {{14, {repeats(3), asksFor("wantBone"), turnsTo("normal")}}}},
    {"throughtoybone_103", {{27, {[](auto& level) {
                               // The dog's way out and her laugh begin together, but her mother
                               // waits for the laugh to end. Her entry then shuts the door at
                               // frame 22 and asks for the basket.
                               level.turn("dog", "goOut", "SOUND_DOGJUMP");
                               level.laugh("baby2", "happy", 15, [&level] {
                                 level.turn("baby2", "normal");
                                 level.turn("door", "open", "SOUND_DOOROPEN");
                                 level.turn("mom3", "in");
                               });
                             }}}}},
    {"dogout_1025", {{14, {silences("SOUND_DOGJUMP")}}, {23, {turnsTo("away")}}}},
    {"momin_bluedress_908", {{22, {shuts("door"), motherAsksFor("mom3", "wantBasket"), turnsTo("normal")}}}},

    // --- night and morning
    {"pemsyfeelsleepy_116", {{16, {repeats(2), asksFor("pemsyPickMe"), turnsTo("normalSleep")}}}},
    {"vfbh_mlsdfsadfsdfsdfsdfcopystp5_1015",
     {{30, {turns("pemsyWearsClothes", "blanket"), motherAsksFor("mom3", "wantTovik"), turnsTo("over")}}}},
    {"Symbol148_915", {{24, {turns("door", "shut"), asksFor("switcOffBtn"), turnsTo("blank")}}}},
    {"pemsytakemirror_989", {{21, {passesTheBed, turns("mom2", "normal"), turnsTo("lookInMirror")}}}},
    {"pemsylokkdinmirror_993",
     {{17,
       {repeats(2),
        [](auto& level) {
          // The mirror leaves her hands before she cheers. The cheer has no frame of its own in
          // this table, so a delay of 20 ends the sound and lets her speak.
          level.giveBack("morror", "baby1");
          level.turn("baby1", "hurryAnim", "SOUND_HURRY");
          // level is itself a reference to the step, so capturing it by reference still holds
          // after this handler has returned.
          level.after(20, [&level] {
            level.silence("SOUND_HURRY");
            level.turn("baby1", "tellMom");
          });
        }}}}},
    {"pemsytalk_41_Mommychickenpoxisgone___998",
     {{5, {plays("SOUND_TALK")}},
      {35, {silences("SOUND_TALK")}},
      {39, {turns("mom2", "yesPricess"), turnsTo("ExpNormalChkn")}}}},
    {"momtalk__Yesmyprincess___888",
     {{30,
       {[](auto& level) {
          level.turn("baby1", "claps", "SOUND_CLAP");
          // The clapping is ended by a delay as well. Her brother starts crying at the same
          // moment, which gives the reason for the wish that follows.
          level.after(15, [&level] {
            level.silence("SOUND_CLAP");
            level.turn("baby1", "ExpNormalChkn");
            level.turn("outSideTovik", "cry", "SOUND_BABYBRO");
            level.pemsyWishes("wantTovik");
          });
        },
        turnsTo("normal")}}}},

    // --- together again
    {"pemsytouchtovikhead_937",
     {{20, {repeats(3), turns("outSideTovik", "laugh"), asksFor("wantRattle"), turnsTo("ExpNormalTovik")}}}},
    {"pemsywithplayrattle_938",
     {{14,
       {repeats(3), silences("SOUND_RATTLE"),
        [](auto& level) {
          // The rattle is given back before the last laugh, so that nothing is left in hand when
          // the closing scene begins.
          level.giveBack("rattle", "baby");
          level.turn("baby", "endHappyDone", "SOUND_LAUGH");
          level.closingScene.begin();
        }}}}},

    {"PemsyByTheCot", {}, pemsysVoices()},
    {"PemsyOnHerBed", {}, pemsysVoices()},
    {"PemsyInTheWalker", {}, pemsysVoices()},
};

Step5_Rashby::Step5_Rashby(const stage::ClipArt& art)
    : Step_Rashby(art,
                  {.seconds = 300,
                   .framesPerSecond = 31,
                   .bar = {.every = 8, .run = 13},
                   .bonusPerSecond = 8,
                   .closingScene = 15},
                  {"botMedi", "dress"}),
      pemsy(*this, "baby", 60),
      mother(*this, "hintM", 5),
      things_(*this, {"botMedi", "dress"}) {
  pemsy.calmWishes = {"wantRub", "pemsyPickMe", "wantBlanket", "switcOffBtn"};
  // Her brother's laugh is turned back to normal along with her own changes of mood.
  pemsy.patience.turned = [this] { changeMood("outSideTovik", {{"laugh", "normal", ""}}); };
  for (const char* thing : {"dress", "bone", "morror", "rattle"})
    carrying.leaves[thing] = Carrying::Leaves::nothing;
}

void Step5_Rashby::begin() {
  turn("pemsyWearsClothes", "greendress");
  // The dress at its own place stays out of sight at first; it is found in the cupboard later, and
  // wantDress puts it back there.
  object("dress").visible = false;
  after(8, [this] { motherWishes("mom", "wantGeenDress"); });
}

// The figure must be one of the three in besidePemsy, because at throws for any other name. The
// bubble is moved before the picture is shown.
void Step5_Rashby::pemsyWishes(const std::string& picture) {
  const auto& [tip, facing] = besidePemsy.at(pemsy.patience.who);
  pemsy.bubble.place(tip, facing);
  pemsy.wish(picture);
}

// Puts the bubble on the side with more room, 43 away from her. At x 400 its tip is at 443 and it
// faces as drawn; at 600 it is at 557 and mirrored. Exactly 480 counts as the right half. The
// position is read at the call, so she has to be in place already.
void Step5_Rashby::motherWishes(const std::string& who, const std::string& picture) {
  const double x = object(who).x;
  const bool right = x < 480;
  mother.place({x + (right ? 43 : -43), 190}, right ? Facing::asDrawn : Facing::mirrored);
  mother.wish(picture);
}

// The whole night is planned at once, and its delays all count from this call. busy holds input
// back until 102, when her mother asks for the first thing of the morning.
void Step5_Rashby::nightFalls() {
  busy = true;
  clip("nightMc").playFrom("falls");
  after(14, [this] { turn("messageMc", "1 Day"); });
  // The first day stands apart for its singular. The others follow at intervals of 10: day 2 at
  // 24, day 3 at 34, and day 7 at 74, which leaves 12 before dawn. day is captured by value, so
  // each delayed call keeps its own number.
  for (int day = 2; day <= 7; ++day)
    after(14 + 10 * (day - 1), [this, day] { turn("messageMc", std::to_string(day) + " Days"); });
  // Dawn has to come before the wish at 102, because it moves mom2, and the bubble is placed from
  // her x.
  after(86, [this] { dawns(); });
  after(102, [this] {
    busy = false;
    motherWishes("mom2", "wantBlueTovik");
  });
}

// Puts the room back while the dark fades: light on, sheet folded, and the evening's things
// cleared away. Whatever the morning's entries expect has to be set here, since no clip does it.
void Step5_Rashby::dawns() {
  turn("messageMc", "blank");
  clip("nightMc").playFrom("fades");
  turn("buttonOn", "on");
  turn("bedSheet", "folded");
  turn("hitGreenDress", "empty");
  for (const char* thing : {"basketT", "apple", "botMedi"}) object(thing).visible = false;
  turn("pemsyWears", "nothing");
  turn("pemsyWearsClothes", "nothing");
  turn("baby1", "ExpNormalChkn");
  // She was last seen as mom3, so mom2 takes over her x and appears in the same spot.
  object("mom2").x = object("mom3").x;
  turn("mom2", "normalBlueTovik");
}
