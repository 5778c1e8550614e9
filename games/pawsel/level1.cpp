#include "games/pawsel/level1.h"

#include "framework/game.h"

using namespace framework;

const Story<Step1_Pawsel> Step1_Pawsel::story = {
    {"", carry("shirt").into("pemsy").orOn("mirror"), [](auto& level) { level.puts("shirt", "normal"); }},
    {"", carry("skirt").into("pemsy").orOn("mirror"), [](auto& level) { level.puts("skirt", "normal"); }},
    {"", carry("coat").into("pemsy").orOn("mirror").provided([](auto& level) {
       return level.wears("shirt") && level.wears("skirt");
     }),
     [](auto& level) { level.puts("coat", "coatAnim"); }},
    {"",
     carry("gloves").into("pemsy").orOn("mirror").provided([](auto& level) { return level.wears("coat"); }),
     [](auto& level) { level.puts("gloves", "glovesDiag"); }},
};

const ClipScripts<Step1_Pawsel> Step1_Pawsel::clips = {
    {"box_dhld_207",
     {{13, {[](auto& level) { level.after(3, [&level] { level.turn("pemsy", "startTalkAnim"); }); }}},
      {21, {[](auto& level) { level.openWardrobe(); }}}}},
    {"bodyBabynormalDressdialog1_105",
     {{11, {plays("SOUND_VODRESS")}},
      {55, {stops, turnsTo("normal"), [](auto& level) { level.clip("upperText").play(); }}}}},
    {"bodyBabynormaldressno_103", {{2, {plays("SOUND_NO")}}, {15, {stops, turnsTo("normal")}}}},
    {"bodyBabynorDoctorwearapproncoat_153",
     {{6, {plays("SOUND_HCLAUGH")}}, {20, {stops, silences("SOUND_HCLAUGH"), turnsTo("coatDiag")}}}},
    {"bodyBabynor_coatdialog_167",
     {{7, {plays("SOUND_VOCOAT")}},
      {39, {stops, turnsTo("normal"), [](auto& level) { level.offerClothes(); }}}}},
    {"bodyBabynor_glovesdialog_168",
     {{8, {plays("SOUND_VOGLOVES")}},
      {39, {stops, turnsTo("normal"), [](auto& level) { level.closeWardrobe(); }}}}},
    {"bodyBabyDoctorlookSelf_152", {{3, {plays("SOUND_SURPRISE")}}, {21, {stops, turnsTo("wow")}}}},
    {"bodyBabywow_148",
     {{7, {plays("SOUND_AWESOME")}}, {25, {stops, [](auto& level) { level.laughAndGoOn(); }}}}},

    {"DressingPemsy", {}, pemsysVoices()},
};

Step1_Pawsel::Step1_Pawsel(const stage::ClipArt& art)
    : Step_Pawsel(art, {.seconds = 180, .barPerSuccess = 8}), wearer_(*this, {Beckoning::Manner::glows, 20}) {
  for (const char* garment : {"shirt", "skirt", "coat", "gloves"})
    garments_.try_emplace(garment, *this, Beckoning::Manner{Beckoning::Manner::rocks, 16, "SOUND_SHAKE"});
}

void Step1_Pawsel::begin() {
  busy = true;
  swapPlaces({&object("shirt"), &object("skirt"), &object("coat"), &object("gloves")});
  after(5, [this] {
    clip("upperText").playFrom(2);
    play("SOUND_POPTAPPEAR");
  });
}

void Step1_Pawsel::eachFrame() { clip("mirror").stopAt(clip("pemsy").label()); }

void Step1_Pawsel::openWardrobe() {
  for (int door = 1; door <= 4; ++door)
    after(1 + door, [this, door] { clip("ans" + std::to_string(door)).playFrom(2); });
  after(2, [this] { play("SOUND_ICONAPPEAR"); });
  after(10, [this] { offerClothes(); });
}

void Step1_Pawsel::offerClothes() {
  busy = false;
  for (auto& rule : rules())
    if (offered(rule) && !wears(rule.deed.thing)) garments_.at(rule.deed.thing).start(rule.deed.thing);
}

void Step1_Pawsel::taken() {
  for (auto& [garment, rocking] : garments_) rocking.stop();
  wearer_.start("pemsy");
}

void Step1_Pawsel::missed() {
  wearer_.stop();
  bar.back();
  changeMood("pemsy", afterAMiss);
}

void Step1_Pawsel::pressedBesides(const std::string& thing) {
  if (garments_.contains(thing)) turn("pemsy", "noAnim");
}

void Step1_Pawsel::puts(const std::string& garment, const std::string& pose) {
  wearer_.stop();
  turn("pemsyWears_" + garment, garment);
  turn("pemsy", pose);
  busy = true;
  if (pose == "normal") offerClothes();
}

void Step1_Pawsel::closeWardrobe() {
  for (int door = 1; door <= 4; ++door) clip("ans" + std::to_string(door)).play();
  after(5, [this] { turn("pemsy", "lookSelf"); });
}

void Step1_Pawsel::laughAndGoOn() {
  laugh("pemsy", "endLaugh", 20, [this] {
    handOn();
    game().nextLevel();
  });
}
