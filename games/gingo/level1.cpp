#include "games/gingo/level1.h"

using namespace framework;

const Story<Step1_Gingo> Step1_Gingo::story = {
    "hintH",
    {
        {"h_Drattle", carry("rattle").into("baby1"), [](auto& level) { level.closingLaugh.begin(); }},
    }};

Step1_Gingo::Step1_Gingo(const stage::ClipArt& art) : Step_Gingo(art), pemsy(*this, "baby1", 4) {}

void Step1_Gingo::begin() {
  after(6, [this] { pemsy.wish("h_Drattle"); });
}
