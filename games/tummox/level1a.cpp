#include "games/tummox/level1a.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

// Wherever it hurts her, she is lifted to be carried to the open bathroom.
Wish<Step1A_Tummox> lifting(const std::string& who) {
  return {"bathroom", lift(who, "Dbaby_pain").showingIt().when("bathroom:open").unless(who + ":blank"),
          [who](auto& level) { level.turn(who, "blank"); }};
}

}  // namespace

const Story<Step1A_Tummox> Step1A_Tummox::story =
    Story<Step1A_Tummox>{
        {"nuts", press("nuts1"),
         [](auto& level) {
           level.object("nuts1").visible = false;
           level.turn("baby", "open_jar");
         }},

        // A ball on the floor, or the rocker: both too much after so many snacks.
        {"baby", lift("baby").showingIt(), turns("baby", "blank")},
        {"baby", bring("baby").to("hitBall"),
         [](auto& level) {
           level.sitsOn("baby_floor", "normal");
           level.pemsy.wish("ball");
         }},
        {"ball", carry("ball").to("baby_floor"), turns("baby_floor", "ball")},
        {"bee", lift("baby").showingIt(), turns("baby", "blank")},
        {"bee", bring("baby").to("bee"),
         [](auto& level) {
           level.sitsOn("bee", "baby_play");
           level.play("SOUND_BEE");
         }},
        lifting("baby_floor"),
        lifting("bee"),

        // Then water, and she is worn out.
        {"water", press("water"), turns("water", "pours")},
        {"glass", carry("glass").to("baby").showingIt(), turns("baby", "water", "SOUND_DRINK")},
        lifting("baby"),
    }
        .with(trip({}));

const ClipScripts<Step1A_Tummox> Step1A_Tummox::clips = {
    // --- nuts
    {"bodyBabynormalsitlidani_300", {{26, {stops, turnsTo("eat"), plays("SOUND_EAT")}}}},
    {"bodyBabynormalsitnutseating_301",
     {{31, {repeats(2), stops, turnsTo("rub_hand"), plays("SOUND_TEASE")}}}},
    {"bodyBabymovehandonstomach_302", {{18, {repeats(2), stops, silences("SOUND_TEASE"), turnsTo("done")}}}},
    {"bodyBabydone_303",
     {{2, {plays("SOUND_YUMMY")}},
      {20,
       {stops, turnsTo("laugh"), plays("SOUND_LAUGH"),
        [](auto& level) { level.giveBack("nuts1", "baby"); }}}}},
    {"bodyBabylaughsitstep1A_299",
     {{14, {repeats(2), stops, turnsTo("normal"), [](auto& level) { level.asksForGame(); }}}}},

    // --- games
    {"bodyBabynorma1ballani_276",
     {{2, {plays("SOUND_BALL")}}, {30, {repeats(2), stops, turnsTo("ball_pain")}}}},
    {"bodyBabynorma1ballaniwstomachpain_279",
     {{4, {plays("SOUND_STOMACH")}},
      {24,
       {stops, turnsTo("pain"), [](auto& level) { level.giveBack("ball", "baby_floor"); },
        wishes("bathroom")}}}},
    {"anim_252", {{40, {repeats(2), stops, turnsTo("pain")}}}},
    {"animpain_259",
     {{3, {plays("SOUND_STOMACH")}},
      {18, {stops, silences("SOUND_BEE"), turnsTo("pain_loop"), wishes("bathroom")}}}},

    // --- water
    {"bodyBabywaterdrink_305", {{40, {stops, silences("SOUND_DRINK"), turnsTo("glass_disapear")}}}},
    {"bodyBabyglass_01_307",
     {{9,
       {stops, turnsTo("normal"),
        [](auto& level) {
          level.turn("glass", "empty");
          level.giveBack("glass", "baby");
          level.after(15, [&level] { level.turn("baby", "pain", "SOUND_STOMACH"); });
        }}}}},
    {"bodyBabynormalstomachpain_309", {{26, {stops, turnsTo("pain_loop"), wishes("bathroom")}}}},

    {"PemsyInHerBed", {}, pemsysVoices({{"tired", "SOUND_TIRED"}})},
    {"PemsyOnTheFloor", {}, pemsysVoices()},
};

Step1A_Tummox::Step1A_Tummox(const stage::ClipArt& art)
    : Bathroom_Tummox(
          art, {.seconds = 0, .bar = {.every = 5, .run = 18}, .bonusPerSecond = 5, .starsAbove = {30, 15}}) {
  carrying.leaves = {{"glass", Carrying::Leaves::nothing}};
  object("levelUp").x = 0;  // in front of her: nothing laughs beside her while her tummy aches
}

void Step1A_Tummox::begin() {
  takeOver(100);  // as long as it takes
  busy = true;
  shuffle(games_);
  sitsOn("baby", "normal");
  after(10, [this] {
    busy = false;
    pemsy.wish("nuts");
  });
}

void Step1A_Tummox::sitsOn(const std::string& who, const std::string& pose) {
  static const std::map<std::string, std::pair<stage::Point, Facing>> bubbles = {
      {"baby", {{314, 250}, Facing::mirrored}},
      {"baby_floor", {{448, 318}, Facing::mirrored}},
      {"bee", {{652, 256}, Facing::mirrored}},
      {"baby_tired", {{192, 256}, Facing::asDrawn}}};
  const auto& [place, facing] = bubbles.at(who);
  pemsy.bubble.place(place, facing);
  if (who != "baby_tired") pemsy.is(who);  // who is too tired for moods
  turn(who, pose);
}

void Step1A_Tummox::asksForGame() {
  if (games_.empty()) return pemsy.wish("water");
  pemsy.wish(games_.back());
  games_.pop_back();
}

void Step1A_Tummox::isOut() {
  const char* const poses[] = {"normal", "tired", "sob"};
  sitsOn("baby_tired", poses[trips_]);
  if (trips_++) play("SOUND_TIRED");
  pemsy.wish("bed");
}

void Step1A_Tummox::isBack() {
  sitsOn("baby", trips_ == 1 ? "normal" : "tired");
  if (trips_ < 3) return asksForGame();
  play("SOUND_TIRED");
  fillTheBar();
}
