#include "games/pawsel/visit.h"

using namespace framework;

namespace {

const Step3_Pawsel::Story story = {
    {"wantCat", pick("basket").as("Dcat").withoutPlace().keepingTheWish().showingIt(),
     [](auto& level) { level.turn("basket", "pet"); }},
    {"wantCat", carry("cat").withoutPlace().into("hitChair"),
     [](auto& level) {
       level.turn("mirra", "normal");
       level.pemsy.wish("mirraPutDown");
     }},

    {"mirraPutDown", pick("mirra").as("Dcat").withoutPlace().keepingTheWish().showingIt(),
     [](auto& level) { level.turn("mirra", "blank"); }},
    {"mirraPutDown", carry("cat").withoutPlace().into("hitTable"),
     [](auto& level) {
       level.turn("basket", "mirra");
       level.goesHome();
     }},
};

}  // namespace

const Step3_Pawsel::Pet Step3_Pawsel::cat = {.name = "mirra",
                                             .chapter = 3,
                                             .barPerSuccess = 7,
                                             .complaint = "catCavityDiag",
                                             .heard = "SOUND_LICK",
                                             .story = story,
                                             .arrives = [](Step3_Pawsel& level) {
                                               level.turn("pemsy", "normal");
                                               level.pemsy.wish("wantCat");
                                             }};

const ClipScripts<Step3_Pawsel> Step3_Pawsel::catClips = {
    {"Lorsanormal1Basketdialog_545",
     {{8, {plays("SOUND_MIRRACAVITYDIAG")}}, {35, {stops, turnsTo("normalPet")}}}},
};
