#include "games/rashby/level2.h"

using namespace framework;

const Story<Step2_Rashby> Step2_Rashby::story = {
    {"wantBed", press("baby"), [](auto& level) { level.closingScene.begin(); }},
};

const ClipScripts<Step2_Rashby> Step2_Rashby::clips = {{"StandingPemsy", {}, pemsysVoices()}};

Step2_Rashby::Step2_Rashby(const stage::ClipArt& art)
    : Step_Rashby(art,
                  {.seconds = 240, .bar = {.every = 8, .run = 30}, .bonusPerSecond = 2, .closingScene = 10},
                  {"tissue"}),
      pemsy(*this, "baby", 20) {}

void Step2_Rashby::begin() {
  pemsy.bubble.place({276, 190}, Bubble::Facing::asDrawn);
  after(5, [this] { pemsy.wish("wantBed"); });
}
