#include "games/molvy/level2.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

const Moods examined = {
    {"normal", "watch", "SOUND_WATCH"},      {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sobbing", "SOUND_SOB"},       {"sobbing", "sobbingwatch", ""},
    {"sobbingwatch", "sobbing", ""},         {"painsobbing", "painsobbingwatch", ""},
    {"painsobbingwatch", "painsobbing", ""}, {"withapron", "painwatch", ""},
    {"painwatch", "withapron", ""},
};

const Moods nurseWhileWaiting = {{"normal", "watch", ""}, {"watch", "angry", "SOUND_ANGRY"}};

const char* const nurseTalks = "nurse:saying";  // most things have to wait until she has finished

}  // namespace

const std::vector<Clinic_Molvy::Instruction>& Step2_Molvy::instructions() const {
  static const std::vector<Instruction> all = {
      {"h_apron", "apronHand", "step5"},
      {"h_light", "lightHand", "e1"},
      {"h_nursesay", "", "step7"},
      {"h_openmouth1", "mouthHand", ""},
      {"h_opener", "", "e5"},
      {"h_camera", "", "step8"},
      {"h_openmouth", "mouthHand", ""},
      {"h_basin", "farBasinHand", ""},
      {"h_mouthwash", "washHand", "step9"},
      {"h_basin1", "basinHand", ""},
  };
  return all;
}

const Story<Step2_Molvy> Step2_Molvy::story = {
    // --- onto the chair
    {"h_baby", pick("stroller.sthit").as("Dpemsy").from("stroller").whilePoints("pickHand"),
     [](auto& level) {
       level.stopPointing("pickHand");
       level.point("dropHand");
       level.silence("SOUND_SOB");
     }},
    {"", carry("stroller.sthit").as("Dpemsy").from("stroller").to("baby.babyhit").whilePoints("dropHand"),
     [](auto& level) {
       level.stopPointing("dropHand");
       level.turn("baby", "painsobbing", "SOUND_SOB");
       level.clip("stroller").stopAt("goback");
       level.turn("room.door", "open");
     }},

    {"h_apron", pick("apron").evenEarly(),
     [](auto& level) {
       level.stopPointing("apronHand");
       level.point("clickHand");
     }},
    {"", carry("apron").to("baby.babyhit").whilePoints("clickHand"),
     [](auto& level) {
       level.stopPointing("clickHand");
       level.turn("baby", "withapron");
       level.nurseWrites("h_light");
     }},

    // --- the lamp frightens her
    {"h_light", press("light").unless(nurseTalks),
     [](auto& level) {
       level.play("SOUND_CLICK");
       level.stopPointing("lightHand");
       level.clip("light").stopAt(2);
       level.turn("baby", "light");
       level.nurseWaits();
     }},
    {"", lift("baby.babyhit", "Dpemsy1").whilePoints("pick1Hand"),
     [](auto& level) {
       level.stopPointing("pick1Hand");
       level.point("dropHand");
       level.turn("baby", "blank");
     }},
    {"", bring("pemsy1").to("baby.babyhit").whilePoints("dropHand"),
     [](auto& level) {
       level.stopPointing("dropHand");
       level.turn("baby", "cry", "SOUND_CRY");
       level.patience.restart();
       level.step("e4");
       level.showHint("h_move");
     }},
    {"h_move", rub("baby.babyhit", 5).when("baby:cry").evenEarly(),
     [](auto& level) {
       level.turn("baby", "sobbing", "SOUND_SOB");
       level.nurseAsksFor("h_nursesay");
     }},

    // --- she will not open her mouth before she has played
    {"h_nursesay", press("baby.babyhit").whilePoints("mouthHand").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.turn("baby", "sayno", "SOUND_NO");
     }},
    {"h_monkey", carry("monkey").to("baby.babyhit"),
     [](auto& level) {
       level.turn("baby", "monkey", "SOUND_TOY");
       level.nurseWaits();
     }},
    {"h_openmouth1", press("baby.babyhit").whilePoints("mouthHand").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.turn("baby", "nogerm", "SOUND_MOUTHOPEN");
       level.nursePatience.restart();
     }},
    {"h_opener", carry("opener").to("baby.babyhit").showingWhere().unless(nurseTalks),
     [](auto& level) {
       level.turn("baby", "withgerm");
       level.nurseWrites("h_camera");
     }},

    // --- what is in her mouth?
    {"h_camera", lift("camera1", "Dcamera"),
     [](auto& level) {
       level.clip("camera1").stopAt(2);
       level.goNear("withgerm");
       level.pemsyWishes("h_camera");
       level.point("clickHand1");
     }},
    {"h_camera", bring("camera").to("baby.babyhit").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("clickHand1");
       level.clip("tv").stopAt("comes down");
     }},
    {"", press("baby.babyhit").whilePoints("clickHand1"),
     [](auto& level) {
       level.stopPointing("clickHand1");
       level.putBack("camera1");
       level.goBack("withgerm", "h_openmouth");
     }},
    {"h_openmouth",
     lift("baby.babyhit", "Dopener").whilePoints("mouthHand").unless(nurseTalks).keepingTheWish(),
     [](auto& level) {
       level.stopPointing("mouthHand");
       level.point("tableHand");
       level.turn("baby", "sobbing", "SOUND_SOB");
     }},
    {"h_openmouth", bring("opener").to("tablehit").orOn("table").whilePoints("tableHand").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("tableHand");
       level.putBack("opener");
       level.turn("baby", "sobbing");
       level.patience.restart();
       level.nurseAsksFor("h_basin");
     }},

    // --- rinsing
    {"h_basin", press("basin").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("farBasinHand");
       level.turn("baby", "sobbing");
       level.clip("basin.inbasin").play();
       level.nurseWaits();
     }},
    {"h_mouthwash", press("mouthwash").when("mouthwash:closed").unless(nurseTalks).keepingTheWish(),
     [](auto& level) {
       level.turn("baby", "sobbing");
       level.clip("mouthwash").stopAt("open");
     }},
    {"h_mouthwash", press("mouthwash").when("mouthwash:open").unless(nurseTalks).keepingTheWish(),
     [](auto& level) {
       level.stopPointing("washHand");
       level.object("cap").visible = false;
       level.clip("mouthwash").stopAt("pours");
       level.nurseWaits();
     }},
    {"h_fullcap", carry("cap").to("baby.babyhit").showingWhere().unless(nurseTalks),
     [](auto& level) {
       level.goNear("mouthwash");
       level.nurseWaits();
     }},
    {"h_basin1", press("basin").unless(nurseTalks),
     [](auto& level) {
       level.stopPointing("basinHand");
       level.clip("basin.inbasin").play();
       level.nurseWaits();
     }},

    {"h_monkey1", carry("monkey").to("baby.babyhit"),
     [](auto& level) {
       level.turn("baby", "monkeyhappy", "SOUND_LAUGH");
       level.nurseWaits();
       level.sayGoodbye();
     }},
};

const ClipScripts<Step2_Molvy> Step2_Molvy::clips = {
    // --- the nurse
    {"crib1_183", {{20, {stops, turnsTo("blank"), [](auto& level) { level.nurseComes(); }}}}},
    {"NURSEenter_304",
     {{32,
       {stops, silences("SOUND_COME"), turnsTo("sayhi"),
        [](auto& level) {
          level.turn("room.door", "shut");
          level.clip("room.curtain").stopAt(2);
        }}}}},
    {"NURSEsayopenmouthstep2hii_303",
     {{5,
       {plays("SOUND_HII"),
        [](auto& level) {
          level.nextWish = "h_hii";
          level.tellWish();
        }}},
      {57, {stops, silences("SOUND_HII"), [](auto& level) { level.nurseAsksFor("h_apron"); }}}}},
    {"NURSEsayopenmouthstep2_302",
     {{8, {[](auto& level) { level.tellWish(); }}},
      {21,
       {stops, turnsTo("normal"),
        [](auto& level) {
          if (level.hint.shows("h_nursesay")) level.point("mouthHand");
        }}}}},
    {"NURSEwritingstep2_297", {{22, {stops, silences("SOUND_WRITE"), turnsTo("saying")}}}},
    {"NURSEnono_296", {{31, {stops, turnsTo("normal")}}}},

    // --- fear
    {"Babyhaspain_afraid_326",
     {{7, {plays("SOUND_AFRAID")}}, {30, {stops, silences("SOUND_AFRAID"), turnsTo("getdown")}}}},
    {"Babyhasstandaside_327", {{25, {stops, turnsTo("standcry"), plays("SOUND_CRY")}}}},
    {"bodyBabycryloudly_328", {{17, {[](auto& level) {
                                  level.step("e2");
                                  level.point("pick1Hand");
                                }}}}},

    // --- her mouth
    {"bodyBabysayingnosit_320",
     {{45,
       {stops, turnsTo("sobbing"), plays("SOUND_SOB"),
        [](auto& level) {
          level.patience.restart();
          level.step("step6");
          level.pemsyWishes("h_monkey");
        }}}}},
    {"bodyBabyplayingtoysit_330",
     {{17,
       {repeats(2), stops,
        [](auto& level) {
          level.silence("SOUND_TOY");
          level.giveBack("monkey", "baby.babyhit");
          level.step("e3");
          level.turn("baby", "sobbing", "SOUND_SOB");
          level.patience.restart();
          level.nurseAsksFor("h_openmouth1");
        }}}}},
    {"bodyBabyHappy_openmouthnogerm_334",
     {{22,
       {stops, silences("SOUND_MOUTHOPEN"), plays("SOUND_SOB"),
        [](auto& level) { level.nurseAsksFor("h_opener"); }}}}},
    {"tv_mouth_396", {{5, {stops, [](auto& level) { level.lookAtScreen("SOUND_ATTACK"); }}}}},

    // --- rinsing
    {"Besinmovecopy_358",
     {{20, {stops, [](auto& level) { level.nurseAsksFor("h_mouthwash"); }}},
      {40, {[](auto& level, auto& clip) {
         level.turn("baby", "clap", "SOUND_CLAP");
         clip.stopAt(1);
       }}}}},
    {"Coughsyrupdroping_388",
     {{27,
       {stops, turnsTo("poured"),
        [](auto& level) {
          level.putBack("cap");
          level.clip("cap").stopAt("full");
          level.clip("Dcap").stopAt("full");
          level.step("e7");
          level.showHint("h_fullcap");
        }}}}},
    {"Baby_mouthwashcapinhand_340",
     {{4, {plays("SOUND_DRINK")}},
      {18, {silences("SOUND_DRINK")}},
      {22, {stops, turnsTo("gargle"), plays("SOUND_GARGLE")}}}},
    {"bodyBabymouthgargling_347",
     {{42, {stops, silences("SOUND_GARGLE"), turnsTo("spit"), plays("SOUND_SPIT")}}}},
    {"Babygargleremove_349",
     {{9, {plays("SOUND_GERM")}},
      {25,
       {stops, silences("SOUND_GERM"),
        [](auto& level) {
          level.putBack("cap");
          level.clip("Dcap").stopAt("empty");
          level.goBack("normal", "h_basin1");
        }}}}},
    {"bodyBabyclapingsitcopy_319",
     {{7,
       {repeats(3), stops,
        [](auto& level) {
          level.turn("baby", "normal");
          level.step("end");
          level.pemsyWishes("h_monkey1");
        }}}}},

    {.clip = "Mc_Babysittingclinic_309",
     .voices = pemsysVoices({{"withapron", "SOUND_SOB"},
                             {"painwatch", "SOUND_SOB"},
                             {"clap", "SOUND_CLAP"},
                             {"monkeyhappy", "SOUND_LAUGH"}})},
    {.clip = "Nursemainstep2copy_287",
     .voices = {{"sayno", "SOUND_NNO"}, {"angry", "SOUND_ANGRY"}, {"write", "SOUND_WRITE"}}},
};

Step2_Molvy::Step2_Molvy(const stage::ClipArt& art)
    : Clinic_Molvy(
          art, {.seconds = 300, .framesPerSecond = 31, .bar = {.every = 6, .run = 30}, .bonusPerSecond = 5},
          {.pemsy = {.watch = 70, .step = 71},
           .nurse = {.watch = 70, .step = 60},
           .pemsysMoods = examined,
           .nursesMoods = nurseWhileWaiting}) {}

void Step2_Molvy::begin() {
  object("nurse").visible = false;
  play("SOUND_SOB");
  after(10, [this] {
    hint.place({626, 236}, Facing::asDrawn);
    showHint("h_baby");
    point("pickHand");
  });
}

void Step2_Molvy::eachFrame() {
  Clinic_Molvy::eachFrame();
  if (shows("tool:mouthwash") && !shows("mouthwash:closed")) object("tool").visible = false;
}

void Step2_Molvy::nurseComes() {
  object("nurse").visible = true;
  turn("nurse", "comein", "SOUND_COME");
}

void Step2_Molvy::pemsyWishes(const std::string& wish) {
  if (frame() == 1) {
    hint.place({400, 190}, Facing::asDrawn);
  } else {
    hint.place({266, 236}, Facing::mirrored);
  }
  showHint(wish);
}

void Step2_Molvy::goNear(const std::string& pose) {
  stopAt("zoomScreen");
  turn("baby", pose);
}

void Step2_Molvy::goBack(const std::string& pose, const std::string& wish) {
  stopAt(1);
  turn("baby", pose);
  patience.restart();
  nurseWrites(wish);
}

void Step2_Molvy::screenIsDown() {
  play("SOUND_ATTACK");
  clip("tv").stopAt("germs");
}

void Step2_Molvy::screenIsUp() {
  point("clickHand1");
  step("e6");
}

void Step2_Molvy::rubbed(const Rule&, bool touching) {
  if (touching) patience.restart();
}

void Step2_Molvy::returned(const std::string&, const std::string& place) {
  if (place == "stroller") {
    stopPointing("dropHand");
    point("pickHand");
    play("SOUND_SOB");
    showHint("h_baby");
    bar.back();
  } else if (place == "apron" && hint.shows("h_apron")) {
    stopPointing("clickHand");
    point("apronHand");
    showHint("h_apron");
  } else if (place == "cap") {
    clip("cap").stopAt(clip("Dcap").shows("full") ? "full" : "empty");
  }
}
