#include "games/molvy/step.h"

const framework::ClipScripts<Step_Molvy> Step_Molvy::marks = {
    {"Starmain33_499", {{2, {framework::plays("SOUND_GLOW")}}, {17, {framework::silences("SOUND_GLOW")}}}},
    {"wronganimationcopy_608",
     {{2, {framework::plays("SOUND_WRONG")}}, {26, {framework::silences("SOUND_WRONG")}}}},
};
