#include "art/kneebo.h"

#include "framework/actions.h"
#include "games/kneebo/level1.h"
#include "games/kneebo/level2.h"
#include "games/kneebo/level3.h"
#include "games/kneebo/level4.h"
#include "links/settings.h"

namespace {

using namespace framework;

// Pemsy falls in the park and hurts her knee: her mother dresses it, a doctor treats it, and at home she gets
// well again.
const Settings settings = {
    .art = kneebo::art,
    .levels = {{"Step1_Kneebo", level<Step1_Kneebo>, "MUSIC_INGAME1"},
               {"Step2_Kneebo", level<Step2_Kneebo>, "MUSIC_INGAME2"},
               {"Step3_Kneebo", level<Step3_Kneebo>, "MUSIC_INGAME3"},
               {"Step4_Kneebo", level<Step4_Kneebo>, "MUSIC_INGAME4"}},
    .social = links::portalSocial,

    .welcome = {"Welcome_Kneebo",
                {{"BtnPlay", {hush, &Game::createTutorial, click}},
                 {"BtnInstruction", {hush, &Game::createInstruction, click}},
                 {"BtnCredit", {hush, &Game::createCreditScreen, click}},
                 {"BtnMoreGame", {click}}},
                "MUSIC_WELCOME"},
    .instruction = {"Instruction_Kneebo", {{"BtnBack", {&Game::createWelcome, click}}}},
    .creditScreen = makersPage("CreditScreen_Kneebo", {"btnUrl", "btnUrl1"}),
    .tutorial = {"Tutorial_Kneebo", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen", {{"btnPlay", {&Game::unpauseGame, click}}}},
    .youWin = {"YouWin_Kneebo",
               {{"BtnPlayAgain", {&Game::createWelcome, click}},
                {"BtnMoreGame", {click}},
                {"btnGame1", {opensGame("LumoSnuffo")}},
                {"btnGame2", {opensGame("LumoSplintor")}}},
               "MUSIC_YOUWIN"},
    .youLose = {"YouLose_Kneebo",
                {{"BtnPlayAgain", {&Game::createWelcome, click}},
                 {"BtnMoreGame", {click}},
                 {"btnGame1", {opensGame("LumoSnuffo")}},
                 {"btnGame2", {opensGame("LumoSplintor")}}},
                "MUSIC_GAMEOVER"},

    .liftingClicks = true,
    .atTitle = {{80, 80}},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 0.4, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 0.4, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.4, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 0.4, Sound::loops},
               {"MUSIC_INGAME4", "music-ingame4", 0.4, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 0.5, Sound::loops},
               {"MUSIC_GAMEOVER", "music-gameover", 0.4, Sound::loops}},
    .effects = {{"SOUND_WATCH", "watch", 2},
                {"SOUND_TENSED", "tensed", 2},
                {"SOUND_CRY", "cry", 2, Sound::loops},
                {"SOUND_CLAP", "clap", 1, Sound::loops},
                {"SOUND_LAUGH", "laugh", 2, Sound::loops},
                {"SOUND_SOB", "sob", 2, Sound::loops},
                {"SOUND_TALK", "talk", 2, Sound::loops},
                {"SOUND_CLICK", "click"},
                {"SOUND_DROP", "drop"},
                {"SOUND_EAT", "eat", 3},
                {"SOUND_DRINK", "drink", 10, Sound::loops},
                {"SOUND_SHOWER", "shower", 2, Sound::loops},
                {"SOUND_SCISSOR", "scissors", 2},
                {"SOUND_NO", "no", 2},
                {"SOUND_SYRUP", "syrupdrop", 2},
                {"SOUND_ICRY", "injection", 3, Sound::loops},
                {"SOUND_SYRUPD", "sip", 2},
                {"SOUND_MOMNO", "nomom", 3},
                {"SOUND_OK", "ok", 3},
                {"SOUND_BOUNCE", "ball", 3},
                {"SOUND_BIRDCOME", "wings", 3},
                {"SOUND_BIRD", "birds", 3},
                {"SOUND_CAR", "toycar", 3},
                {"SOUND_SLEEP", "sleep", 3, Sound::loops},
                {"SOUND_SWITCH", "switch", 3},
                {"SOUND_HURRAY", "hurray", 3},
                {"SOUND_DOCNO"},
                {"SOUND_DOCOK"},
                {"SOUND_DOCYES"},
                {"SOUND_DOGBARK", "bark", 3},
                {"SOUND_YAWN", "yawn", 3},
                {"SOUND_DOGTENSE", "whine", 3},
                {"SOUND_GNPEMSY", "goodnight", 3},
                {"SOUND_GNMOM", "goodnightmom", 3},
                {"SOUND_APPEAR", "appear", 5},
                {"SOUND_FRISBEE", "frisbee", 3},
                {"SOUND_DIG", "dig", 5},
                {"SOUND_DUSTBIN", "dustbin", 3},
                {"SOUND_TEXT", "text", 3, Sound::loops},
                {"SOUND_SHOCK", "shock", 3},
                {"SOUND_CLEAN"},
                {"SOUND_LICK", "lick", 3},
                {"SOUND_VGAME", "videogame", 1, Sound::loops}},
    .rating = oneStarIsBest,
};

const AnnouncedGame kneeboGame("Kneebo", settings);

}  // namespace
