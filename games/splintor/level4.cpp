#include "games/splintor/level4.h"

using namespace framework;

const Story<Step4_Splintor> Step4_Splintor::story = {};

Step4_Splintor::Step4_Splintor(const stage::ClipArt& art)
    : Step_Splintor(art, {.seconds = 360, .bar = {.every = 8, .run = 20}, .closingScene = 40}) {}
