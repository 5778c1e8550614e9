#include "games/splintor/level2.h"

using namespace framework;

const Story<Step2_Splintor> Step2_Splintor::story = {};

Step2_Splintor::Step2_Splintor(const stage::ClipArt& art)
    : Step_Splintor(art, {.seconds = 360, .bar = {.every = 8, .run = 20}, .closingScene = 40}) {}
