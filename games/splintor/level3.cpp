#include "games/splintor/level3.h"

using namespace framework;

const Story<Step3_Splintor> Step3_Splintor::story = {};

Step3_Splintor::Step3_Splintor(const stage::ClipArt& art)
    : Step_Splintor(art, {.seconds = 360, .bar = {.every = 8, .run = 20}, .closingScene = 40}) {}
