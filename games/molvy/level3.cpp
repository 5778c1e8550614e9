#include "games/molvy/level3.h"

#include "art/molvy.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

const Moods nurseWhileWaiting = {{"normal", "watch", ""}, {"watch", "angry", ""}};

const char* const nurseTalks = "nurse:saying";  // nobody may act before she has finished

}  // namespace

const Story<Step3_Molvy> Step3_Molvy::story = {
    // --- brushing
    {"h_brush", pick("brush").keepingTheWish(), [](auto& level) { level.stopPointing("pickbrushHand"); }},
    {"h_brush", carry("brush").to("baby.babyhit").showingWhere().unless(nurseTalks),
     [](auto& level) {
       level.turn("baby", "brushnormal");
       level.nurseWrites("h_toothpaste");
     }},
    {"h_toothpaste", pick("toothpaste"),
     [](auto& level) {
       level.showHint("h_brush1");
       level.point("applyHand");
       level.step("e8");
     }},
    {"h_brush1", carry("toothpaste").to("baby.hitbrush").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("applyHand");
       level.turn("baby", "pastebrush");
       level.nurseWrites();
     }},
    {"h_brushpaste", lift("baby.hitbrush", "Dbrush"),
     [](auto& level) {
       level.clip("Dbrush").stopAt(3);
       level.play("SOUND_EBRUSH");
       level.goNear("brush", "h_movebrush");
       level.step("step12");
     }},
    {"h_movebrush", rub("baby.brushbaby.bubble", 1).as("Dbrush").when("baby.brushbaby.bubble:end"),
     [](auto& level) {
       level.silence("SOUND_BRUSH");
       level.silence("SOUND_EBRUSH");
       level.goBack("brushdone", "", "h_tapopen");
     }},
    {"h_movebrush", rub("baby.brushbaby.bubble", 3).as("Dbrush").forNothing().keepingTheWish(),
     [](auto& level) {
       level.clip("baby.brushbaby.bubble").play();
       level.play("SOUND_BRUSH");
     }},

    // --- washing the brush
    {"h_tapopen", press("tapOn").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("onHand");
       level.clip("basin").stopAt(2);
       level.play("SOUND_TAP");
       level.nurseAsksFor("h_dirtybrush");
     }},
    {"h_dirtybrush", lift("baby.hitbrush", "Dbrush").keepingTheWish(),
     [](auto& level) {
       level.clip("Dbrush").stopAt(4);
       level.turn("baby", "afterbrushwash");
       level.stopPointing("brushHand");
       level.point("washHand");
     }},
    {"h_dirtybrush", bring("brush").to("basin").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("washHand");
       level.clip("basin").stopAt(3);
       level.brushIsWashed = true;
     }},
    {"", bring("brush").to("brush").whilePoints("tableHand"),
     [](auto& level) {
       level.stopPointing("tableHand");
       level.putBack("brush");
       level.nurseAsksFor("h_closetap");
     }},
    {"h_closetap", press("tapOn").unless(nurseTalks).evenEarly(),
     [](auto& level) {
       level.stopPointing("onHand");
       level.clip("basin").stopAt(1);
       level.silence("SOUND_TAP");
       level.nurseAsksFor("h_basin");
     }},

    // --- rinsing, now and once more after the floss
    {"h_basin", press("basin").unless(nurseTalks).whilePoints("washHand"),
     [](auto& level) {
       level.stopPointing("washHand");
       level.rinse();
     }},
    {"h_mug", carry("mug").to("baby.babyhit").showingWhere().unless(nurseTalks),
     [](auto& level) {
       ++level.drinkCount;
       level.turn("baby", "drink", "SOUND_DRINK");
       level.nurseWrites();
     }},
    {"h_basin", press("basin").unless(nurseTalks).whilePoints("basinHand"),
     [](auto& level) {
       level.stopPointing("basinHand");
       level.rinse();
     }},

    // --- treatments from nearby; a press on her ends each
    {"h_cloth", lift("cloth"), [](auto& level) { level.goNear("gumclean", "h_movecloth"); }},
    {"h_movecloth", bring("cloth").to("baby.babyhit").at("zoomScreen"),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.turn("baby", "gumclean1", "SOUND_GUM");
     }},
    {"", press("baby.babyhit").whilePoints("pick1Hand").when("baby:gumclean1"),
     [](auto& level) { level.goBack("clothclap", "SOUND_CLAP", "h_floss"); }},

    {"h_floss", lift("floss"), [](auto& level) { level.goNear("floss", "h_floss"); }},
    {"h_floss", bring("floss").to("baby.babyhit").at("zoomScreen"),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.clip("baby.flossbaby").playFrom(2);
       level.play("SOUND_TONGUE");
     }},
    {"", press("baby.babyhit").whilePoints("pick1Hand").when("baby:floss"),
     [](auto& level) { level.goBack("normal", "", "h_basin"); }},

    {"h_polisher", lift("polisher"), [](auto& level) { level.goNear("polisher", "h_polisher"); }},
    {"h_polisher", bring("polisher").to("baby.babyhit").at("zoomScreen"),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.clip("baby.polish").playFrom(2);
       level.play("SOUND_POLISHER");
     }},
    {"", press("baby.babyhit").whilePoints("pick1Hand").when("baby:polisher"),
     [](auto& level) { level.goBack("clothclap", "SOUND_CLAP", "h_camera"); }},

    {"h_camera", lift("camera"), [](auto& level) { level.goNear("normal", "h_camera"); }},
    {"h_camera", bring("camera").to("baby.babyhit").at("zoomScreen"),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.turn("baby", "shining");
       level.clip("tv").stopAt("comes down");
     }},
    {"", press("baby.babyhit").whilePoints("pick1Hand").when("baby:shining"),
     [](auto& level) { level.goBack("normal", "", "h_apron"); }},

    // --- done
    {"h_apron", lift("baby.apronhit", "Dapron").keepingTheWish(),
     [](auto& level) {
       level.turn("baby", "noapron");
       level.point("apronHand");
     }},
    {"h_apron", bring("apron").to("apron1").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("apronHand");
       level.clip("apron1").stopAt(1);
       level.turn("baby", "clap", "SOUND_CLAP");
     }},
    {"h_icecream", press("room.fridge").keepingTheWish(),
     [](auto& level) {
       level.clip("room.fridge").stopAt(2);
       level.object("room.fridge").acceptInput(false, true);
     }},
    {"h_icecream", lift("room.fridge.icecream").keepingTheWish(),
     [](auto& level) {
       level.clip("room.fridge.icecream").stopAt(2);
       level.stopPointing("fridgeHand");
     }},
    {"h_icecream", bring("room.fridge.icecream").to("baby.babyhit"),
     [](auto& level) {
       level.clip("room.fridge").stopAt(1);
       level.turn("baby", "eat");
       level.nurseWrites();
     }},
    {"h_book", carry("book").to("baby.babyhit").showingWhere(),
     [](auto& level) {
       level.turn("baby", "book");
       level.turn("nurse", "goback", "SOUND_COME");
       level.turn("room.door", "open");
     }},
    {"h_stroller", lift("baby.babyhit", "Dpemsy").when("stroller:parked"),
     [](auto& level) {
       level.turn("baby", "blank");
       level.giveBack("book", "baby");
     }},
    {"", bring("pemsy").to("stroller.sthit").when("baby:blank"),
     [](auto& level) {
       level.turn("stroller", "happy", "SOUND_LAUGH");
       level.sayGoodbye();
     }},
};

const ClipScripts<Step3_Molvy> Step3_Molvy::clips = {
    // --- the nurse
    {"NURSEsayopenmouthstep3_433",
     {{10, {[](auto& level) { level.tellWish(); }}}, {35, {stops, turnsTo("normal")}}}},
    {"NURSEwriting_432",
     {{54,
       {stops, silences("SOUND_WRITE"),
        [](auto& level) { level.turn("nurse", level.nextWish.empty() ? "normal" : "saying"); }}}}},
    {"NURSEsaysno_3", {{31, {stops, turnsTo("normal")}}}},
    {"NURSEout_305", {{36, {stops, silences("SOUND_COME"), [](auto& level) { level.strollerComes(); }}}}},
    {"crib1copy2_185", {{24, {stops, turnsTo("parked"), turns("room.door", "shut")}}}},

    // --- in her hand and at the basin
    {"Baby_brushinhand_toothpaste_484",
     {{31,
       {stops, turnsTo("pastenormal"),
        [](auto& level) {
          level.giveBack("toothpaste", "baby.hitbrush");
          level.nurseAsksFor("h_brushpaste");
        }}}}},
    {"Besin_watercleanbrush_364", {{16, {stops, [](auto& level) { level.giveBackBrush(); }}}}},
    {"Besinmovestep3_496",
     {{5, {stops, [](auto& level) { level.nurseAsksFor("h_mug"); }}},
      {10, {[](auto& level, auto& clip) {
         level.nurseAsksFor(level.rinseCount == 2 ? "h_cloth" : "h_polisher");
         clip.stopAt(1);
       }}}}},
    {"Babywaterforgargle_451",
     {{26, {silences("SOUND_DRINK")}},
      {34, {[](auto& level) {
         level.putBackMug();
         level.fly("mug", "baby.babyhit");
       }}},
      {39, {stops, turnsTo("gargle"), plays("SOUND_GARGLE")}}}},
    {"bodyBabymouthgarglingstep3_441",
     {{49, {stops, silences("SOUND_GARGLE"), turnsTo("spit"), plays("SOUND_SPIT")}}}},
    {"BabywatergarglingSTEP3_472",
     {{21, {silences("SOUND_SPIT")}},
      {24,
       {stops, turnsTo("normal"),
        [](auto& level) {
          level.patience.restart();
          level.point("basinHand");
          level.pemsyWishes("h_basin");
        }}}}},

    // --- treatments
    {"Baby_gumtowelrub_490", {{44, {stops, [](auto& level) { level.treated("SOUND_GUM"); }}}}},
    {"Baby_scrubtheteeth_475", {{73, {stops, [](auto& level) { level.treated("SOUND_TONGUE"); }}}}},
    {"Baby_teethpolisher_477", {{73, {stops, [](auto& level) { level.treated("SOUND_POLISHER"); }}}}},

    {"tv_mouthshining_398",
     {{5, {stops, plays("SOUND_SHINE"), [](auto& level) { level.lookAtScreen("SOUND_SHINE"); }}}}},

    // --- joy
    {"bodyBabyclapingsitclothclap_494", {{9, {repeats(3), stops, turns("baby", "normal")}}}},
    {"bodyBabyclapingsitstep3_439",
     {{7,
       {repeats(3), stops,
        [](auto& level) {
          level.turn("baby", "noapron");
          level.nurseAsksFor("h_icecream");
        }}}}},
    {"bodyBabyeatingicescreem_492",
     {{4, {plays("SOUND_LOLLY")}},
      {14, {silences("SOUND_LOLLY")}},
      {32, {repeats(2), stops, turns("baby", "laugh", "SOUND_LAUGH")}}}},
    {"bodyBabylaughsit_314",
     {{7,
       {repeats(4), stops,
        [](auto& level) {
          level.turn("baby", "noapron");
          level.nurseAsksFor("h_book");
        }}}}},

    {.clip = "Mc_Babysittingclinic1step3_434", .voices = pemsysVoices({{"*clap*", "SOUND_CLAP"}})},
    {.clip = "Nursemain_431",
     .voices = {{"sayno", "SOUND_NNO"}, {"angry", "SOUND_ANGRY"}, {"write", "SOUND_WRITE"}}},
};

Step3_Molvy::Step3_Molvy(const stage::ClipArt& art)
    : Clinic_Molvy(
          art, {.seconds = 300, .framesPerSecond = 31, .bar = {.every = 8, .run = 30}, .bonusPerSecond = 5},
          {.pemsy = {.watch = 79, .step = 70},
           .nurse = {.watch = 79, .step = 70},
           .pemsysMoods = whileWaiting,
           .nursesMoods = nurseWhileWaiting},
          Picks::whenWished) {}

void Step3_Molvy::begin() {
  clip("apron1").stopAt(2);
  object("stroller").visible = false;
  patience.held = [this] { return hint.shows("h_camera"); };
  after(30, [this] { nurseAsksFor("h_brush"); });
}

void Step3_Molvy::eachFrame() {
  Clinic_Molvy::eachFrame();
  object("baby.apronhit").takesInput = hint.shows("h_apron");
}

const std::vector<Clinic_Molvy::Instruction>& Step3_Molvy::instructions() const {
  static const std::vector<Instruction> all = {
      {"h_brush", "pickbrushHand", "step10"},
      {"h_toothpaste", "", "step11"},
      {"h_tapopen", "onHand", "e9"},
      {"h_dirtybrush", "brushHand", ""},
      {"h_closetap", "onHand", ""},
      {"h_basin", "washHand", ""},
      {"h_mug", "", "step15"},
      {"h_cloth", "", "step13"},
      {"h_floss", "", "step14"},
      {"h_polisher", "", "step16"},
      {"h_camera", "", "step17"},
      {"h_apron", "", "step18"},
      {"h_icecream", "fridgeHand", "step19"},
      {"h_book", "", "step20"},
  };
  return all;
}

void Step3_Molvy::pemsyWishes(const std::string& wish) {
  if (frame() == 1) {
    hint.place({400, 190}, Facing::asDrawn);
  } else {
    hint.place({266, 236}, Facing::mirrored);
  }
  showHint(wish);
}

// --- the close-up

void Step3_Molvy::goNear(const std::string& pose, const std::string& wish) {
  stopAt("zoomScreen");
  turn("baby", pose);
  patience.restart();
  pemsyWishes(wish);
  if (wish != "h_movebrush") point("mouthHand");
}

void Step3_Molvy::treated(const std::string& sound) {
  silence(sound);
  point("pick1Hand");
}

void Step3_Molvy::goBack(const std::string& pose, const std::string& sound, const std::string& wish) {
  stopPointing("pick1Hand");
  stopAt(1);
  turn("baby", pose, sound);
  patience.restart();
  nurseWrites(wish);
}

// --- water

void Step3_Molvy::rinse() {
  ++rinseCount;
  clip("basin.inbasin").play();
  if (!shows("baby:afterbrushwash")) turn("baby", "normal");
  patience.restart();
  turn("nurse", "normal");
}

void Step3_Molvy::giveBackBrush() {
  brushIsWashed = false;
  clip("basin").stopAt(2);
  clip("Dbrush").stopAt(1);
  give("Dbrush");
  point("tableHand");
}

// It holds less after every drink.
void Step3_Molvy::putBackMug() {
  putBack("mug");
  if (drinkCount > 0) clip("mug").stopAt(2 + drinkCount);
  clip("Dmug").stopAt(1 + drinkCount);
}

// --- the end

void Step3_Molvy::strollerComes() {
  object("stroller").visible = true;
  clip("stroller").stopAt("come");
  pemsyWishes("h_stroller");
  step("step21");
}

void Step3_Molvy::returned(const std::string&, const std::string& place) {
  if (place == "mug") putBackMug();
  if (place == "brush") point("pickbrushHand");
  if (place == "toothpaste") {
    stopPointing("applyHand");
    showHint("h_toothpaste");
    step("step11");
  }
}

void Step3_Molvy::onOut(stage::Happening&) {
  if (!carrying || !hint.shows("h_movebrush")) return;
  silence("SOUND_BRUSH");
  clip("baby.brushbaby.bubble").stop();
}
