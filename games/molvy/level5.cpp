#include "games/molvy/level5.h"

#include <algorithm>

#include "art/molvy.h"
#include "framework/game.h"

using namespace framework;

namespace {

// These cost her patience, but no tears, and only while she wishes for something.
const Moods whileBrushing = {
    {"Expnormalbrush", "Expnormalbrush", ""},
    {"normalfoam", "normalfoam", ""},
    {"brushingdone", "brushingdone", ""},
};

}  // namespace

const Story<Step5_Molvy> Step5_Molvy::story = {
    {"h_wbrush", carry("wbrush").to("baby.babyhit"),
     [](auto& level) {
       level.busy = true;
       level.turn("baby", "sayno", "SOUND_NO");
     }},
    {"h_rbrush1", carry("rbrush").to("baby.babyhit"),
     [](auto& level) {
       level.turn("baby", "Expnormalbrush");
       level.showHint("h_tapon");
       level.step("e10");
       level.point("onHand");
     }},

    {"h_tapon", press("taphit").when("baby:Expnormalbrush"),
     [](auto& level) {
       level.stopPointing("onHand");
       level.turn("tap", "running", "SOUND_TAP");
       level.showHint("h_rbrush");
     }},
    {"h_rbrush", lift("baby.hitbrush", "Drbrush").keepingTheWish(),
     [](auto& level) {
       level.turn("baby", "normal");
       level.point("washHand");
     }},
    {"h_rbrush", bring("rbrush").to("tap").whilePoints("washHand"),
     [](auto& level) {
       level.stopPointing("washHand");
       level.busy = true;
       level.turn("tap", "wetting");
       level.turn("baby", "normal");
       level.patience.restart();
     }},
    {"", bring("rbrush").to("baby.babyhit").whilePoints("givepemsyHand"),
     [](auto& level) {
       level.stopPointing("givepemsyHand");
       level.turn("baby", "Expnormalbrush");
       level.showHint("h_tapoff");
       level.point("onHand");
     }},
    {"h_tapoff", press("taphit").when("baby:Expnormalbrush"),
     [](auto& level) {
       level.stopPointing("onHand");
       level.turn("tap", "off");
       level.showHint("h_wpaste");
       level.step("step27");
     }},

    {"h_wpaste", carry("wtoothpaste").to("baby.hitbrush"),
     [](auto& level) {
       level.busy = true;
       level.turn("baby", "wpaste");
     }},
    {"h_rpaste", carry("rtoothpaste").to("baby.hitbrush"),
     [](auto& level) {
       level.busy = true;
       level.turn("baby", "rpaste");
     }},

    {"h_tapon", press("taphit").when("baby:brushingdone"),
     [](auto& level) {
       level.stopPointing("onHand");
       level.turn("tap", "running", "SOUND_TAP");
       level.showHint("h_dirtybrush");
     }},
    {"h_dirtybrush", lift("baby.hitbrush", "Drbrush").keepingTheWish(),
     [](auto& level) {
       level.clip("Drbrush").stopAt("dirty");
       level.turn("baby", "normalfoam");
       level.point("washHand");
     }},
    {"h_dirtybrush", bring("rbrush").to("tap").whilePoints("washHand"),
     [](auto& level) {
       level.stopPointing("washHand");
       level.busy = true;
       level.turn("tap", "rinsing");
     }},
    {"", bring("rbrush").to("rbrush").whilePoints("keepbrushHand"),
     [](auto& level) {
       level.stopPointing("keepbrushHand");
       level.putBack("rbrush");
       level.showHint("h_tapoff");
     }},
    {"h_tapoff", press("taphit").when("baby:normalfoam"),
     [](auto& level) {
       level.turn("tap", "off");
       level.showHint("h_mug");
       level.step("e12");
     }},

    {"h_mug", carry("mug").to("baby.babyhit"), turns("baby", "drink", "SOUND_DRINK")},

    {"h_cleaner", carry("cleaner").to("baby.babyhit"),
     [](auto& level) {
       level.step("step29");
       level.turn("baby", "cleaner");
       level.advise(4, [](auto& level) {
         level.busy = true;
         level.clip("baby.withtongueout").playFrom(2);
       });
     }},
};

const ClipScripts<Step5_Molvy> Step5_Molvy::clips = {
    {"Babynono_622",
     {{25,
       {stops, silences("SOUND_NO"),
        advises(1,
                [](auto& level) {
                  level.giveBack("wbrush", "baby.hitbrush");
                  level.turn("baby", "normal");
                  level.patience.restart();
                  level.showHint("h_rbrush1");
                  level.step("step26");
                })}}}},

    {"tap_678", {{1, {silences("SOUND_TAP")}}}},
    {"tapbrusgetwater_689",
     {{30, {stops, [](auto& level) { level.attachBrush("givepemsyHand"); }, turnsTo("running")}}}},

    {"Babywithbrushblupaste_628",
     {{31,
       {stops, [](auto& level) { level.giveBack("wtoothpaste", "baby.hitbrush"); }, plays("SOUND_BRUSH"),
        turnsTo("wbrushing")}}}},
    {"Babybrushingherteeth_629",
     {{23, {silences("SOUND_BRUSH")}},
      {24, {plays("SOUND_BRUSH")}},
      {47, {stops, silences("SOUND_BRUSH"), plays("SOUND_YUK"), turnsTo("yuk")}}}},
    {"Babybrushing_yuk_632",
     {{58,
       {stops, silences("SOUND_YUK"),
        advises(2,
                [](auto& level) {
                  level.turn("baby", "Expnormalbrush");
                  level.showHint("h_rpaste");
                  level.step("e13");
                })}}}},

    {"Babywithbrush_635",
     {{35,
       {stops, [](auto& level) { level.giveBack("rtoothpaste", "baby.hitbrush"); }, plays("SOUND_BRUSH"),
        turnsTo("rbrushing")}}}},
    {"Babybrushingherteethcopy_636",
     {{46, {silences("SOUND_BRUSH")}},
      {47, {plays("SOUND_BRUSH")}},
      {96,
       {stops, silences("SOUND_BRUSH"),
        advises(3,
                [](auto& level) {
                  level.turn("baby", "brushingdone");
                  level.point("onHand");
                  level.showHint("h_tapon");
                  level.step("e10");
                })}}}},
    {"tapbrushclean_695",
     {{54,
       {stops,
        [](auto& level) {
          level.clip("Drbrush").stopAt("clean");
          level.attachBrush("keepbrushHand");
        },
        turnsTo("running")}}}},

    {"Babywaterforgargle_643",
     {{60, {silences("SOUND_DRINK")}},
      {69, {[](auto& level) {
         level.clip("Dmug").stopAt("empty");
         level.giveBack("mug", "baby.babyhit");
         level.clip("mug").stopAt("empty");
       }}},
      {89, {stops, plays("SOUND_GARGLE"), turnsTo("gargle")}}}},
    {"Babyfacegargle01_656", {{48, {stops, silences("SOUND_GARGLE"), turnsTo("spit")}}}},
    {"Babygargleremove_658",
     {{9, {plays("SOUND_SPIT"), [](auto& level) { level.clip("garglewater").playFrom(2); }}},
      {31, {stops, plays("SOUND_GLOW"), turnsTo("shine")}}}},
    {"Babyshiningteeth_665",
     {{59,
       {stops, silences("SOUND_GLOW"),
        [](auto& level) {
          level.step("e14");
          level.showHint("h_cleaner");
          level.turn("baby", "normal");
        }}}}},

    {"Babytonguecleaning_660",
     {{2, {plays("SOUND_TONGUE")}},
      {71, {silences("SOUND_TONGUE")}},
      {83, {stops, [](auto& level) { level.beHappy(); }}}}},

    {"doctorad2_717", {{84, {silences("SOUND_TEXT")}}}},

    {.clip = "Babyfoodtime_616", .voices = pemsysVoices({{"sayno", "SOUND_NO"}, {"happy", "SOUND_LAUGH"}})},
};

Step5_Molvy::Step5_Molvy(const stage::ClipArt& art)
    : Step_Molvy(art,
                 {.seconds = 0, .framesPerSecond = 31, .bar = {.every = 6, .run = 30}, .bonusPerSecond = 5}),
      patience(*this, "baby", {.watch = 70, .step = 71}, whileWaiting),
      happyEnd(*this, 20, bar.counter) {}

void Step5_Molvy::begin() {
  takeOver(75);  // a child needs as long
  clock.held = [this] { return pad.written(); };
  patience.held = [this] { return !pad.shut(); };
  bar.points = 400;
  bar.put(20);
  hint.place({496, 248}, Bubble::Facing::asDrawn);
  after(10, [this] { showHint("h_wbrush"); });
}

// The tap gives it back into the hand that held it there.
void Step5_Molvy::attachBrush(const std::string& hand) {
  busy = false;
  give("Drbrush");
  point(hand);
}

void Step5_Molvy::advise(int number, FollowUp then) {
  busy = true;
  const std::string line = std::to_string(number);
  pad.write({"txt" + line, "Tright" + line, "rightStar"}, [this, then = std::move(then)] {
    busy = false;
    then(*this);
  });
}

Act<Step5_Molvy> Step5_Molvy::advises(int line, FollowUp then) {
  return [=](Step5_Molvy& level, stage::Clip&) { level.advise(line, then); };
}

void Step5_Molvy::beHappy() {
  giveBack("cleaner", "baby.babyhit");
  turn("baby", "happy", "SOUND_LAUGH");
  lock();
  happyEnd.begin();
}

void Step5_Molvy::missed() {
  if (hint.visible() && changeMood("baby", whileBrushing)) bar.back();
}

void Step5_Molvy::returned(const std::string&, const std::string& place) {
  if (place == "mug") clip("mug").stopAt(clip("Dmug").label());
}
