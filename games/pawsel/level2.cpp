#include "games/pawsel/level2.h"

#include <map>

#include "framework/game.h"

using namespace framework;

namespace {

const std::map<std::string, std::string> names = {
    {"Inject", "SOUND_HVOINJECT"},   {"Thermo", "SOUND_HVOTHERMO"}, {"Stetho", "SOUND_HVOSTETHO"},
    {"Syrup", "SOUND_HVOSYRUP"},     {"Torch", "SOUND_HVOTORCH"},   {"Bandaid", "SOUND_HVOBANDAID"},
    {"Tweezer", "SOUND_HVOTWEEZER"},
};

std::string drawn(std::vector<std::string>& things) {
  shuffle(things);
  const std::string thing = things.back();
  things.pop_back();
  return thing;
}

const auto shakesIt = [](auto& level) { level.prompted(); };
const auto retries = [](auto& level) { level.retry(); };

}  // namespace

// The right one is always the first option, but never lies in the same place.
const Story<Step2_Pawsel> Step2_Pawsel::story = {
    {"", press("opt1").provided([](auto& level) { return level.choosing; }),
     [](auto& level) { level.find(); }},
    {"", press("opt#").forNothing().provided([](auto& level) { return level.choosing; }),
     [](auto& level, auto& option) { level.mistake(option); }},
};

const ClipScripts<Step2_Pawsel> Step2_Pawsel::clips = {
    {"Box_sted_325",
     {{13, {[](auto& level) { level.after(3, [&level] { level.turn("pemsy", "startTextAnim"); }); }}}}},
    {"bodyBabynormalDoctordialogcopy_266",
     {{11, {plays("SOUND_VOPICK")}},
      {70, {stops, turnsTo("normal"), [](auto& level) { level.layTheTable(); }}}}},
    {"bodyBabynorDoctordianicejob_286",
     {{13, {[](auto& level) { level.sayItsName(); }}}, {44, {stops, [](auto& level) { level.goOn(); }}}}},

    {"bodyBabyno_276", {{3, {plays("SOUND_NO")}}, {19, {stops, retries}}}},
    {"bodyBabywrong_277", {{5, {plays("SOUND_WRONG")}}, {33, {stops, retries}}}},
    {"bodyBabyoops_278", {{4, {plays("SOUND_OOPS")}}, {16, {stops, retries}}}},
    {"bodyBabyfocus_Doctor_288", {{3, {plays("SOUND_FOCUS")}}, {30, {stops, retries}}}},

    {"bodyBabywrongcopy3_280", {{5, {plays("SOUND_HVOSELECT")}}, {32, {stops, shakesIt}}}},
    {"bodyBabywrongcopy2_279", {{5, {plays("SOUND_COMEON")}}, {22, {stops, shakesIt}}}},
    {"bodyBabywrongcopy4_281", {{3, {plays("SOUND_HVOCANDO")}}, {34, {stops, shakesIt}}}},

    {"bodyBabydial_selectToolsDoctor_285",
     {{11, {plays("SOUND_HVOYOUDID")}}, {40, {stops, [](auto& level) { level.laughAtTheEnd(); }}}}},
};

Step2_Pawsel::Step2_Pawsel(const stage::ClipArt& art)
    : Step_Pawsel(art, {.seconds = 180, .barPerSuccess = 8, .bonusPerSecond = 5}),
      idle_(*this, 30),
      shaking_(*this, {Beckoning::Manner::rocks, 16, "SOUND_SHAKE"}) {}

void Step2_Pawsel::begin() {
  takeOver(75);
  for (auto& [tool, name] : names) tools_.push_back(tool);
  object("rightMark").visible = object("wrongMark").visible = false;
  after(5, [this] {
    clip("upperText").playFrom(2);
    play("SOUND_POPTAPPEAR");
  });
}

void Step2_Pawsel::layTheTable() {
  clip("upperText").play();
  after(5, [this] {
    clip("table").playFrom(2);
    play("SOUND_TABLEAPPEAR");
  });
  after(13, [this] { offer(); });
}

void Step2_Pawsel::offer() {
  turn("pemsy", "normal");
  shuffle(tools_);
  std::vector<std::string> others;
  for (int thing = 1; thing <= 9; ++thing) others.push_back("wrong" + std::to_string(thing));
  swapPlaces(family("opt#"));
  for (auto* option : family("opt#")) {
    option->asClip()->playFrom(2);
    option->asClip()->clip("mc").stopAt(option->name == "opt1" ? "right" + tools_.back() : drawn(others));
  }
  play("SOUND_ICONAPPEAR");
  after(5, [this] {
    choosing = true;
    prompt();
  });
}

void Step2_Pawsel::prompt() {
  idle_.start([this] {
    std::vector<std::string> prompts = {"selectTool", "commonAnim", "canDoIt"};
    turn("pemsy", drawn(prompts));
  });
}

void Step2_Pawsel::prompted() {
  turn("pemsy", "normal");
  idle_.start([this] {
    turn("pemsy", "waitAnim");
    shaking_.start("opt1");
    prompt();
  });
}

void Step2_Pawsel::judge(const std::string& mark, const stage::Clip& option) {
  choosing = false;
  idle_.stop();
  shaking_.stop();
  for (const char* said : {"SOUND_HVOSELECT", "SOUND_COMEON", "SOUND_HVOCANDO"}) silence(said);
  object(mark).moveTo({option.x, option.y});
  object(mark).visible = true;
}

void Step2_Pawsel::clearAway() {
  after(5, [this] { object("rightMark").visible = object("wrongMark").visible = false; });
  after(10, [this] {
    for (auto* option : family("opt#")) option->asClip()->play();
  });
}

void Step2_Pawsel::find() {
  const std::string& tool = tools_.back();
  judge("rightMark", clip("opt1"));
  play("SOUND_RIGHT");
  clearAway();
  clip("sparkle").moveTo({clip(tool).x, clip(tool).y});
  clip("sparkle").playFrom(2);
  play("SOUND_SPARKLE");
  clip("opt1.mc").stopAt("taken");
  clip(tool).playFrom(2);
  fly(tool, "opt1");
  turn("pemsy", "sayName");
  clip("pemsy.innerPemsy.txtMc").stopAt(tool);
}

void Step2_Pawsel::sayItsName() { play(names.at(tools_.back())); }

void Step2_Pawsel::goOn() {
  tools_.pop_back();
  if (tools_.empty()) return turn("pemsy", "diagAnim");
  offer();
}

void Step2_Pawsel::mistake(const stage::Clip& option) {
  judge("wrongMark", option);
  play("SOUND_WRONG1");
  if (answers_.empty()) answers_ = {"noAnim", "wrongAnim", "oopsAnim", "focusAnim"};
  turn("pemsy", drawn(answers_));
}

void Step2_Pawsel::retry() {
  turn("pemsy", "normal");
  clearAway();
  after(20, [this] { offer(); });
}

void Step2_Pawsel::laughAtTheEnd() {
  bar.fill();
  laugh("pemsy", "endLaugh", 20, [this] { showLevelUp(); });
}

void Step2_Pawsel::replay() {  // from the dressing on
  state().currentLevel = 1;
  Step_Pawsel::replay();
}
