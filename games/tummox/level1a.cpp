#include "games/tummox/level1a.h"

using namespace framework;
using Facing = Bubble::Facing;

namespace {

// Wherever it hurts her, she is lifted to be carried to the open bathroom.
Wish<Step1A_Tummox> lift(const std::string& who) {
  return {"bathroom",
          pick(who).as("Dbaby_pain").withoutPlace().showingIt().when("bathroom:open").unless(who + ":blank"),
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
        {"baby", pick("baby").withoutPlace().showingIt(), [](auto& level) { level.turn("baby", "blank"); }},
        {"baby", carry("baby").withoutPlace().to("hitBall").evenLate(),
         [](auto& level) {
           level.sitsOn("baby_floor", "normal");
           level.asksFor("ball");
         }},
        {"ball", carry("ball").to("baby_floor"), [](auto& level) { level.turn("baby_floor", "ball"); }},
        {"bee", pick("baby").withoutPlace().showingIt(), [](auto& level) { level.turn("baby", "blank"); }},
        {"bee", carry("baby").withoutPlace().to("bee").evenLate(),
         [](auto& level) {
           level.sitsOn("bee", "baby_play");
           level.play("SOUND_BEE");
         }},
        lift("baby_floor"),
        lift("bee"),

        // Then water, and she is worn out.
        {"water", press("water"), [](auto& level) { level.turn("water", "pours"); }},
        {"glass", carry("glass").to("baby"), [](auto& level) { level.turn("baby", "water", "SOUND_DRINK"); }},
        lift("baby"),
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
        [](auto& level, auto&) { level.giveBack("nuts1", "baby"); }}}}},
    {"bodyBabylaughsitstep1A_299",
     {{14, {repeats(2), stops, turnsTo("normal"), [](auto& level, auto&) { level.asksForGame(); }}}}},

    // --- games
    {"bodyBabynorma1ballani_276",
     {{2, {plays("SOUND_BALL")}}, {30, {repeats(2), stops, turnsTo("ball_pain")}}}},
    {"bodyBabynorma1ballaniwstomachpain_279",
     {{4, {plays("SOUND_STOMACH")}},
      {24,
       {stops, turnsTo("pain"),
        [](auto& level, auto&) {
          level.giveBack("ball", "baby_floor");
          level.asksFor("bathroom");
        }}}}},
    {"anim_252", {{40, {repeats(2), stops, turnsTo("pain")}}}},
    {"animpain_259",
     {{3, {plays("SOUND_STOMACH")}},
      {18,
       {stops, silences("SOUND_BEE"), turnsTo("pain_loop"),
        [](auto& level, auto&) { level.asksFor("bathroom"); }}}}},

    // --- water
    {"bodyBabywaterdrink_305", {{40, {stops, silences("SOUND_DRINK"), turnsTo("glass_disapear")}}}},
    {"bodyBabyglass_01_307",
     {{9,
       {stops, turnsTo("normal"),
        [](auto& level, auto&) {
          level.turn("glass", "empty");
          level.giveBack("glass", "baby");
          level.after(15, [&level] { level.turn("baby", "pain", "SOUND_STOMACH"); });
        }}}}},
    {"bodyBabynormalstomachpain_309",
     {{26, {stops, turnsTo("pain_loop"), [](auto& level, auto&) { level.asksFor("bathroom"); }}}}},

    {"PemsyInHerBed", {}, pemsysVoices({{"water", "SOUND_DRINK"}, {"tired", "SOUND_TIRED"}})},
    {"PemsyOnTheFloor", {}, pemsysVoices()},
};

Step1A_Tummox::Step1A_Tummox(const stage::ClipArt& art)
    : Bathroom_Tummox(
          art, {.seconds = 0, .bar = {.every = 5, .run = 18}, .bonusPerSecond = 5, .starsAbove = {30, 15}}) {
  carrying.leaves = {{"glass", Carrying::Leaves::nothing}};
}

void Step1A_Tummox::begin() {
  takeOver(100);  // as long as it takes
  busy = true;
  shuffle(games_);
  after(10, [this] {
    busy = false;
    asksFor("nuts");
  });
}

void Step1A_Tummox::sitsOn(const std::string& who, const std::string& pose) {
  pemsy.is(who);
  turn(who, pose);
}

void Step1A_Tummox::asksFor(const std::string& wish) {
  const stage::Object& who = object(pemsy.patience.who);
  const stage::Rect place = who.boundsOnStage();
  const bool atTheDoor = who.name == "baby_tired";
  pemsy.bubble.place({atTheDoor ? who.x + 36 : place.x + 20, who.y},
                     atTheDoor ? Facing::asDrawn : Facing::mirrored);
  pemsy.wish(wish);
}

void Step1A_Tummox::asksForGame() {
  if (games_.empty()) return asksFor("water");
  asksFor(games_.back());
  games_.pop_back();
}

void Step1A_Tummox::isOut() {
  const char* const poses[] = {"normal", "tired", "sob"};
  const char* const sounds[] = {"", "SOUND_TIRED", "SOUND_SOB"};
  sitsOn("baby_tired", poses[trips_]);
  play(sounds[trips_++]);
  asksFor("bed");
}

void Step1A_Tummox::isBack() {
  sitsOn("baby", trips_ == 1 ? "normal" : "tired");
  if (trips_ < 3) return asksForGame();
  play("SOUND_TIRED");
  fillTheBar();
}
