#include "games/splintor/level1.h"

using namespace framework;

const Story<Step1_Splintor> Step1_Splintor::story = {};

Step1_Splintor::Step1_Splintor(const stage::ClipArt& art)
    : Step_Splintor(art, {.seconds = 360, .bar = {.every = 8, .run = 20}, .closingScene = 40}) {}
