#include "games/splintor/level4.h"

using namespace framework;
using Facing = Bubble::Facing;
using Leaves = Carrying::Leaves;

namespace {

// Somebody takes it off, and it stays in hand until it is where it belongs.
Deed takeOff(const std::string& twin, const std::string& from) { return lift(from, twin).keepingTheWish(); }

constexpr double inHisPlace = 544, besidePemsy = 404;  // the doctor

const char* const pemsyHit = "pemsy.pemsyhit";
const char* const doctorHit = "doc.dhit";
const char* const herHandNearby = "zoomscreen.zmpemsy.pemsyhit";

// Before he wishes something: his bubble opens where he stands else.
const auto goesBack = [](auto& level) { level.doctorGoesTo(inHisPlace); };

}  // namespace

const Story<Step4_Splintor> Step4_Splintor::story = {
    {"h_parrot", carry("parrot").to(pemsyHit).leavingTheBar(),
     [](auto& level) {
       level.turn("pemsy", "sayhello");
       level.bar.put(7);
     }},

    // --- dust and noise: everybody puts something on
    {"h_mask1", carry("breathmask").to(doctorHit),
     [](auto& level) {
       level.turn("doctorWears", "mask");
       level.wishesNext("h_mask2");
     }},
    {"h_mask2", carry("breathmask").to(doctorHit), turns("doc", "givemask")},
    {"h_goggle", carry("goggle").to(doctorHit),
     [](auto& level) {
       level.turn("doctorWears", "mask goggles");
       level.wishesNext("h_goggle1");
     }},
    {"h_goggle1", carry("goggle").to(pemsyHit),
     [](auto& level) {
       level.turn("pemsyWearsOnFace", "goggles");
       level.turn("pemsy", "gogglelaugh", "SOUND_LAUGH");
     }},
    {"h_placeparrot", takeOff("Dparrot", pemsyHit), turns("pemsy", "sitnormal")},
    {"h_placeparrot", bring("parrot").into("parrot").orOn("counter"),
     [](auto& level) {
       level.putBack("parrot");
       level.fly("parrot");
       level.object("parrot").acceptInput(false, false);
       level.wishesNext("h_gloves");
     }},
    {"h_gloves", carry("gloves").to(doctorHit),
     [](auto& level) {
       level.turn("doctorWears", "mask goggles gloves");
       level.wishesNext("h_sling");
     }},
    {"h_sling", takeOff("Dsling", pemsyHit), turns("pemsyWears", "plaster")},
    {"h_sling", bring("sling").to("dustbin"), turns("dustbin", "dropsling", "SOUND_DRAWER")},

    // --- off with the plaster
    {"h_cutter", carry("cutter").to(doctorHit),
     [](auto& level) {
       level.turn("doc", "Expnormalcutter");
       level.turn("pemsy", "saynocutter", "SOUND_NO");
     }},
    {"h_kidstab", carry("kidstab").to(pemsyHit), turns("pemsy", "playtab", "SOUND_SHORTLAUGH")},
    {"h_askcut", press(doctorHit),
     [](auto& level) {
       level.silence("SOUND_SHORTLAUGH");
       level.doctorGoesTo(besidePemsy);
       level.turn("doc", "cutplaster");
       level.turn("pemsy", "lookplaster");
     }},
    {"h_removeplaster", press(doctorHit).orOn("pemsy.plaster"),
     [](auto& level) {
       level.doctorGoesTo(besidePemsy);
       level.turn("doc", "trytoremove");
       level.turn("pemsy", "lookremoveplaster");
     }},
    {"h_scissor", carry("scissor").to(doctorHit),
     [](auto& level) {
       level.doctorGoesTo(besidePemsy);
       level.turn("doc", "scissorplaster");
       level.turn("pemsy", "cutscissorplaster");
     }},
    {"h_plaster", takeOff("Dplaster", pemsyHit),
     [](auto& level) {
       level.clip("pemsyWears").stopAt(1);
       level.turn("pemsy", "nosehand");
     }},
    {"h_plaster", bring("plaster").to("dustbin"), turns("dustbin", "dropplaster", "SOUND_DRAWER")},

    // --- her hand needs care
    {"h_pemsymask", carry("breathmask").to(pemsyHit),
     [](auto& level) {
       level.turn("pemsyWearsOnFace", "mask goggles");
       level.turn("pemsy", "sitnormal");
       level.wishesNext("h_alcohol");
     }},
    {"h_alcohol", press("alcohol"),
     [](auto& level) {
       level.busy = true;
       level.turn("alcohol", "pours");
     }},
    {"h_cotton", lift("cotton").keepingTheWish(),
     [](auto& level) {
       level.turn("cotton", "taken");
       level.comeNear("Expnormalmask");
     }},
    {"h_movecotton",
     rub("zoomscreen.zmpemsy.alcohol#", 5).orOn(pemsyHit).as("Dcotton").everywhere().keepingTheWish(),
     [](auto& level) {
       level.doctor.bubble.hide();
       level.clip("zoomscreen").playFrom("goback");
     }},
    {"h_dustbin", bring("cotton").to("dustbin"), turns("dustbin", "dropcotton", "SOUND_DRAWER")},
    {"h_water", carry("water").to("dropbowl").orOn("pemsy"),
     [](auto& level) {
       level.turn("dropbowl", "bowl");
       level.wishesNext("h_puthand");
     }},
    {"h_puthand", press(pemsyHit).orOn("dropbowl"), turns("pemsy", "deephand")},
    {"h_removehand", press(pemsyHit).orOn("dropbowl"), turns("pemsy", "removehand")},
    {"h_water1", takeOff("Dwater", "dropbowl"), turns("dropbowl", "blank")},
    {"h_water1", bring("water").into("water").orOn("counter"),
     [](auto& level) {
       level.putBack("water");
       level.fly("water");
       level.wishesNext("h_towel");
     }},
    {"h_towel", pick("towel").keepingTheWish(), nullptr},
    {"h_movetowel", rub(herHandNearby, 5).orOn(pemsyHit).as("Dtowel").keepingTheWish().evenEarly(),
     turns("zoomscreen.zmpemsy", "removewater")},
    {"h_lotion", carry("lotion").to(pemsyHit),
     [](auto& level) {
       level.busy = true;
       level.turn("pemsy", "lookatlotion");
     }},
    {"h_movelotion", rub(herHandNearby, 10).orOn(pemsyHit).keepingTheWish().showingIt(),
     turns("zoomscreen.zmpemsy", "rubs it in")},

    // --- everybody takes it off again
    {"h_removemask", takeOff("Dbreathmask", pemsyHit), turns("pemsyWearsOnFace", "goggles")},
    {"h_removemask", bring("breathmask").to("dustbin"), turns("dustbin", "dropmask", "SOUND_DRAWER")},
    {"h_removemask1", takeOff("Dbreathmask", doctorHit), turns("doctorWears", "goggles gloves")},
    {"h_removemask1", bring("breathmask").to("dustbin"), turns("dustbin", "dropmask", "SOUND_DRAWER")},
    {"h_removegoggle", takeOff("Dgoggle", pemsyHit),
     [](auto& level) { level.clip("pemsyWearsOnFace").stopAt(1); }},
    {"h_removegoggle", bring("goggle").to("goggle"),
     [](auto& level) {
       level.turn("goggle", "one");
       level.wishesNext("h_removegoggle1");
     }},
    {"h_removegoggle1", takeOff("Dgoggle", doctorHit), turns("doctorWears", "gloves")},
    {"h_removegoggle1", bring("goggle").to("goggle"),
     [](auto& level) {
       level.turn("goggle", "two");
       level.wishesNext("h_removegloves");
     }},
    {"h_removegloves", takeOff("Dgloves", doctorHit),
     [](auto& level) { level.clip("doctorWears").stopAt(1); }},
    {"h_removegloves", bring("gloves").to("dustbin"), turns("dustbin", "dropgloves", "SOUND_DRAWER")},

    // --- is it well?
    {"h_xraysheet", carry("xraysheet").to("dropbowl"),
     [](auto& level) {
       level.turn("dropbowl", "sheet");
       level.turn("pemsy", "lookxray");
       level.wishesNext("h_xraymachine");
     }},
    {"h_xraymachine", press("xraymachine.lamp").orOn("xraymachine"),
     [](auto& level) {
       level.turn("doc", "normal");
       level.turn("xraymachine", "takes a picture");
     }},
    {"h_xray", takeOff("Dxray", "xrayscreen"), turns("xrayscreen", "empty")},
    {"h_xray", bring("xray").to(doctorHit),
     [](auto& level) {
       level.turn("dropbowl", "blank");
       level.turn("pemsy", "sitnormal");
       level.turn("doc", "seexray");
     }},
    {"h_phone", carry("phone").to(doctorHit), turns("doc", "phonetalk")},
    {"h_lolly", carry("lolly").to(pemsyHit),
     [](auto& level) {
       level.turn("doc", "normal");
       level.turn("pemsy", "eatlolly");
     }},
    {"h_ball", carry("ball").to(pemsyHit),
     [](auto& level) {
       level.turn("doc", "normal");
       level.turn("pemsy", "playball");
     }},
};

const ClipScripts<Step4_Splintor> Step4_Splintor::clips = {
    {"McBabystanding1copy6_766",
     {},
     pemsysVoices({{"happy", "SOUND_LAUGH"}})},

    // --- the parrot, masks and goggles
    {"bodywithparrotlips_780",
     {{5, {plays("SOUND_HELLO")}},
      {21, {plays("SOUND_PARROT")}},
      {39,
       {stops, plays("SOUND_LAUGH"), plays("SOUND_DOCLAUGH"),
        turns("doc", "laugh"), turnsTo("parrotlaugh")}}}},
    {"bodyBabylaughsittingsofacopy12_782",
     {{8,
       {repeats(4), silences("SOUND_DOCLAUGH"), silences("SOUND_PARROT"),
        [](auto& level) { level.wishesNext("h_mask1"); }, turnsTo("normalparrot")}}}},
    {"doctorWITHparrottoycopy9_853",
     {{11, {stops, turns("pemsy", "saynomask")}}}},
    {"bodynoanimationcopy2_783",
     {{5, {plays("SOUND_NO")}},
      {30,
       {stops, silences("SOUND_NO"),
        [](auto& level) {
          level.putBack("breathmask");
          level.fly("breathmask.last", "doc");
          level.wishesNext("h_goggle");
        },
        turnsTo("normalparrot")}}}},
    {"bodyBabylaughsittingsofacopy8_786",
     {{9,
       {repeats(4), [](auto& level) { level.wishesNext("h_placeparrot"); }, turnsTo("normalparrot")}}}},

    // --- what is thrown away
    {"slingthowcopy2_289",
     {{6,
       {stops, [](auto& level) { level.wishesNext("h_cutter"); },
        turnsTo("shut")}}}},
    {"slingthowcopy3_291",
     {{7,
       {stops, turns("pemsy", "smelltalk", "SOUND_TALK"), turnsTo("shut")}}}},
    {"slingthowcopy4_293",
     {{7,
       {stops, [](auto& level) { level.wishesNext("h_water"); },
        turnsTo("shut")}}}},
    {"slingthowcopy5_296",
     {{7,
       {stops,
        [](auto& level) {
          const bool his = level.shows("doctorWears:mask goggles gloves");
          level.wishesNext(his ? "h_removemask1" : "h_removegoggle");
        },
        turnsTo("shut")}}}},
    {"slingthowcopy6_298",
     {{7,
       {stops, [](auto& level) { level.wishesNext("h_xraysheet"); },
        turnsTo("shut")}}}},

    // --- the plaster
    {"bodyBabynormalsittingsofanormalcopy15_791",
     {{10,
       {repeats(3), silences("SOUND_NO"), [](auto& level) { level.doctor.wish("h_kidstab"); },
        plays("SOUND_SOB"), turnsTo("Expsobbingnosling")}}}},
    {"bodywatchingcartoon_792",
     {{14, {[](auto& level) {
        if (!level.doctor.bubble.shows("h_askcut")) level.doctor.wish("h_askcut");
      }}}}},
    {"doctorruncuttingtool_866", {{8, {plays("SOUND_PLASTERCUT")}}, {42, {stops}}}},
    {"bodylookatcuttingtool_798",
     {{10, {plays("SOUND_AFRAID")}},
      {19, {[](auto& level) { level.handsBack("kidstab", "pemsy"); }}},
      {35,
       {stops, silences("SOUND_PLASTERCUT"),
        [](auto& level) {
          level.handsBack("cutter", "doc");
          level.turn("doc", "pamper");
        },
        turnsTo("scared")}}}},
    {"doctorpamperspose_867",
     {{13,
       {repeats(3), stops, goesBack, turns("pemsy", "normalcutplaster"),
        [](auto& level) { level.after(10, [&level] { level.wishesNext("h_removeplaster"); }); }}}}},
    {"doctortrytoremoveplaster_868",
     {{11,
       {repeats(4), turns("pemsy", "plasterlaugh", "SOUND_LAUGH"), goesBack,
        turnsTo("normal")}}}},
    {"bodyBabylaughsittingsofacopy10_803",
     {{10,
       {repeats(4), [](auto& level) { level.wishesNext("h_scissor"); }, turnsTo("normalcutplaster")}}}},
    {"doctorcutplasterpose_869",
     {{7, {plays("SOUND_CUT")}},
      {33,
       {silences("SOUND_CUT"), goesBack, [](auto& level) { level.handsBack("scissor", "doc"); },
        turnsTo("normal")}}}},
    {"bodybadface_804",
     {{43,
       {stops, [](auto& level) { level.wishesNext("h_plaster"); }, turnsTo("sobbingscissorplaster")}}}},
    {"bodybadfacesmelltalk_808",
     {{13,
       {repeats(3), silences("SOUND_TALK"), plays("SOUND_DOCLAUGH"),
        turns("doc", "masklaugh"), turnsTo("nosehand")}}}},
    {"doctoRlaughwithmask_871", {{10, {repeats(3), silences("SOUND_DOCLAUGH"), turnsTo("masktalk")}}}},
    {"doctortalkaboutmask_872",
     {{18, {repeats(3, "continuetalk"), [](auto& level) { level.wishesNext("h_pemsymask"); }}}}},

    // --- cotton, water, towel and lotion
    {"Droppingvelsopecopy4_475",
     {{15,
       {stops,
        [](auto& level) {
          level.busy = false;
          level.turn("cotton", "wet");
          level.wishesNext("h_cotton");
        },
        turnsTo("stands")}}}},
    {"zoom1_897",
     {{5, {[](auto& level) { level.afterZoomIn(); }}},
      {10, {[](auto& level) { level.afterZoomOut(); }}}}},
    {"puthandinwater_814", {{18, {stops, [](auto& level) { level.wishesNext("h_removehand"); }}}}},
    {"bodyputhandinwatercopy_815",
     {{19, {stops, [](auto& level) { level.wishesNext("h_water1"); }, turnsTo("holds out her hand")}}}},
    {"Babynormalremovewater_818",
     {{23,
       {stops, [](auto& level) {
          level.doctor.bubble.hide();
          level.carrying.putDown();
          level.fly("towel");
          level.clip("zoomscreen").playFrom("goback");
        }}}}},
    {"shampoodrop2copy2_824",
     {{5, {plays("SOUND_CREAMDROP")}},
      {13,
       {stops,
        [](auto& level) {
          level.handsBack("lotion", "pemsy");
          level.comeNear("lookatlotion");
        },
        turnsTo("holds out her hand")}}}},
    {"shampoodrop2copy_828",
     {{12,
       {stops, [](auto& level) {
          level.doctor.bubble.hide();
          level.turn("pemsy", "sitnormal");
          level.clip("zoomscreen").playFrom("goback");
        }}}}},

    // --- the last X-ray, and good news
    {"HealedPhoto",
     {{2, {plays("SOUND_XRAYCOME")}},
      {8, {stops, silences("SOUND_XRAYCOME"), [](auto& level) { level.pictureIsThere(); }}}}},
    {"doctolookatx_ray_877",
     {{31, {[](auto& level) { level.doctorHangsPictureUp(); }}},
      {44, {stops, [](auto& level) { level.wishesNext("h_phone"); }}}}},
    {"doctor3copy8_878",
     {{20,
       {repeats(2, "continuetalk"),
        [](auto& level) {
          level.handsBack("phone", "doc");
          level.turn("mom", "comein");
        },
        turnsTo("normal")}}}},
    {"doctorlips_880",
     {{43, {repeats(2, "continuetalk")}},
      {45,
       {stops, plays("SOUND_HURRAY"),
        [](auto& level) {
          level.turn("mom", "normal");
          level.turn("pemsy", "hurray");
        },
        turnsTo("normal")}}}},
    {"bodyhurrayanimation_833",
     {{11,
       {repeats(3), silences("SOUND_HURRAY"), [](auto& level) { level.wishesNext("h_lolly"); },
        turnsTo("sitnormal")}}}},
    {"bodyeat_834",
     {{7, {plays("SOUND_LOLLY")}}, {29, {silences("SOUND_LOLLY")}}, {33, {repeats(2), turnsTo("handtalk")}}}},
    {"bodylips_835",
     {{6, {plays("SOUND_TALK")}},
      {27, {repeats(2, "continuetalk")}},
      {30, {silences("SOUND_TALK")}},
      {33, {stops, turns("doc", "sayyes"), turnsTo("lookdoc")}}}},
    {"doctorlipscopy_882",
     {{4, {plays("SOUND_DOCYES")}},
      {21,
       {stops, [](auto& level) {
          level.turn("pemsy", "sitnormal");
          level.wishesNext("h_ball");
        }}}}},
    {"bodyballanimation_840",
     {{12, {plays("SOUND_BALL")}},
      {15,
       {silences("SOUND_BALL"), repeats(3), plays("SOUND_LAUGH"), plays("SOUND_MOMLAUGH"),
        plays("SOUND_DOCLAUGH"),
        [](auto& level) {
          level.turn("doc", "laugh");
          level.turn("mom", "laugh");
          level.closingScene.begin();
        },
        turnsTo("happy")}}}},
};

Step4_Splintor::Step4_Splintor(const stage::ClipArt& art)
    : Clinic_Splintor(art, {.seconds = 360, .bar = {.every = 9, .run = 20}, .closingScene = 40}),
      pemsy(*this, "pemsy", 60),
      doctor(*this, "doc", 100),
      keptBack(*this, {"cotton", "dropbowl", "xrayscreen"}) {
  for (const char* stand : {"breathmask", "goggle"}) carrying.leaves[stand] = Leaves::oneLess;
}

void Step4_Splintor::begin() {
  turn("pemsyWears", "plaster sling");
  pemsy.bubble.place({192, 222}, Facing::mirrored);
  doctor.asks("doc", {490, 200}, Facing::mirrored);
  busy = true;
  after(26, [this] { play("SOUND_POPUP"); });
  after(31, [this] {
    busy = false;
    pemsy.wish("h_parrot");
  });
}

void Step4_Splintor::eachFrame() {
  // An empty tray gives nothing, and goggles that came back from a face stay where they are.
  object("breathmask").acceptInput(!shows("breathmask:none"), false);
  const bool gogglesAreWorn = shows("goggle:none") || doctor.bubble.picture().starts_with("h_remove");
  object("goggle").acceptInput(!gogglesAreWorn, false);

  // Whenever the towel was taken.
  const bool asked = doctor.bubble.visible() && doctor.bubble.ready() && doctor.bubble.shows("h_towel");
  if (asked && carrying.twin() == "Dtowel" && !clip("zoomscreen").has("zmpemsy")) comeNear("Expnormalwet");
}

bool Step4_Splintor::staysInHand() const {
  return carrying.twin() == "Dtowel" && doctor.bubble.picture().ends_with("towel");
}

void Step4_Splintor::wishesNext(const std::string& wish) {
  turn("doc", "normal");
  doctor.wish(wish);
}

void Step4_Splintor::handsBack(const std::string& thing, const std::string& from) {
  giveBack(thing, from);
  object(thing).acceptInput(false, false);
}

void Step4_Splintor::comeNear(const std::string& hand) {
  clip("zoomscreen").playFrom(2);
  turn("zoomscreen.zmpemsy", hand);
}

void Step4_Splintor::afterZoomIn() {
  static const std::map<std::string, std::string> rubbing = {
      {"h_cotton", "h_movecotton"}, {"h_towel", "h_movetowel"}, {"h_lotion", "h_movelotion"}};
  doctor.bubble.show(rubbing.at(doctor.bubble.picture()));
}

void Step4_Splintor::afterZoomOut() {
  busy = false;
  const std::string done = doctor.bubble.picture();
  if (done == "h_movecotton") return doctor.bubble.show("h_dustbin");
  wishesNext(done == "h_movetowel" ? "h_lotion" : "h_removemask");
}

void Step4_Splintor::pictureIsThere() { wishesNext("h_xray"); }

void Step4_Splintor::motherIsIn() { turn("doc", "finetalk"); }
