#include "games/rashby/level1.h"

using namespace framework;

const Story<Step1_Rashby> Step1_Rashby::story = {
    {"wantBrush", carry("brush").into("baby"), [](auto& level) { level.closingScene.begin(); }},
};

const ClipScripts<Step1_Rashby> Step1_Rashby::clips = {{"PemsyAtTheBasin", {}, pemsysVoices()}};

Step1_Rashby::Step1_Rashby(const stage::ClipArt& art)
    : Step_Rashby(art,
                  {.seconds = 300, .bar = {.every = 2, .run = 12}, .bonusPerSecond = 3, .closingScene = 1},
                  {"brush", "toothPaste", "mug"}),
      pemsy(*this, "baby", 20) {}

void Step1_Rashby::begin() {
  pemsy.bubble.place({276, 190}, Bubble::Facing::asDrawn);
  after(5, [this] { pemsy.wish("wantBrush"); });
}
