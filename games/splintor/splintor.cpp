#include "art/splintor.h"

#include "framework/actions.h"
#include "framework/level/scripts.h"
#include "games/splintor/clinic.h"
#include "games/splintor/level1.h"
#include "games/splintor/level2.h"
#include "games/splintor/level3.h"
#include "games/splintor/level4.h"
#include "links/settings.h"

namespace {

using namespace framework;

// Pemsy sobs on the sofa as long as the title shows, and throws a ball once she has won.
const ClipScripts<Game> screenScripts = {
    {"bodyBabysobbingsittingsofacopy18_954", {{2, {sounds("SOUND_SOB")}}}},
    {"bodyballanimationcopy2_975",
     {{13, {sounds("SOUND_BALL")}},
      {16, {[](Game& game, stage::Clip&) { game.soundController.stopSound("SOUND_BALL"); }}}}},
};

// Pemsy falls off a table and hurts her hand: it is X-rayed and plastered, looked after at home, and well
// again.
const Settings settings = {
    .art = splintor::art,
    .levels = {{"Step1_Splintor", level<Step1_Splintor>, "MUSIC_INGAME1"},
               {"Step2_Splintor", level<Step2_Splintor>, "MUSIC_INGAME2"},
               {"Step3_Splintor", level<Step3_Splintor>, "MUSIC_INGAME3"},
               {"Step4_Splintor", level<Step4_Splintor>, "MUSIC_INGAME4"}},
    .clips = {screenScripts, Clinic_Splintor::shared},
    .links = {{"gp_logo_32", opensGooglePlay("LumoSplintor")},
              {"applebtn_logo_34", [] { URLHandler::openApplePlayBtn("LumoSplintor"); }},
              {"Symbol1_970", opensGame("LumoRashby")}},

    .welcome = {"Welcome_Splintor",
                {{"BtnPlay", {hush, &Game::createTutorial, click}},
                 {"BtnInstruction", {hush, &Game::createInstruction, click}},
                 {"BtnCredit", {hush, &Game::createCreditScreen, click}},
                 {"BtnMoreGame", {click}}},
                "MUSIC_WELCOME"},
    .instruction = {"Instruction_Splintor", {{"BtnBack", {&Game::createWelcome, click}}}},
    .creditScreen = makersPage("CreditScreen_Splintor"),
    .tutorial = {"Tutorial_Splintor", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen", {{"btnPlay", {&Game::unpauseGame, click}}}, "", stage::Event::click},
    .youWin = {"YouWin_Splintor",
               {{"BtnPlayAgain", {hush, &Game::createWelcome, click}}, {"BtnMoreGame", {click}}},
               "MUSIC_YOUWIN"},
    .youLose = {"YouLose_Splintor",
                {{"BtnPlayAgain", {&Game::createWelcome, click}}, {"BtnMoreGame", {click}}},
                "MUSIC_GAMEOVER",
                stage::Event::click},

    .panelClicks = true,
    .takingClicks = false,
    .countsLevels = false,
    .atTitle = {{80, 80}},
    .afterPause = {80, 80},
    .onActivation = {80, 80},
    .toggledOn = {80, 80},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 0.3, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 0.1, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.2, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 0.1, Sound::loops},
               {"MUSIC_INGAME4", "music-ingame4", 0.1, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 0.3, Sound::loops},
               {"MUSIC_GAMEOVER", "music-gameover", 0.5, Sound::loops}},
    .effects = {{"SOUND_WATCH", "watch"},
                {"SOUND_TENSED", "tensed"},
                {"SOUND_CRY", "cry", 1, Sound::loops},
                {"SOUND_LAUGH", "laugh", 0.8, Sound::loops},
                {"SOUND_SOB", "sob", 1, Sound::loops},
                {"SOUND_NO", "no", 0.8},
                {"SOUND_CLICK", "click"},
                {"SOUND_DROP", "drop"},
                {"SOUND_TALK", "talk", 1, Sound::loops},
                {"SOUND_OK", "ok", 3},
                {"SOUND_MOMLAUGH", "momlaugh"},
                {"SOUND_DOOROPEN", "dooropen", 0.5},
                {"SOUND_DOORCLOSE", "doorclose", 0.5},
                {"SOUND_APPEAR", "appear", 0.5},
                {"SOUND_YES", "yes"},
                {"SOUND_HURRAY", "hurray"},
                {"SOUND_DOCLAUGH", "doclaugh"},
                {"SOUND_PIANO", "piano", 1, Sound::loops},
                {"SOUND_DRAWER", "drawer", 0.2},
                {"SOUND_SHORTLAUGH", "giggle"},
                {"SOUND_LEVELUP", "level-up"},
                {"SOUND_PAINT", "paint", 0.5, Sound::loops},
                {"SOUND_CALLMOM", "callmom"},
                {"SOUND_DOCHI", "dochello"},
                {"SOUND_SHOCK", "shock"},
                {"SOUND_MOMOK", "momok"},
                {"SOUND_HIGHLIGHT", "highlight", 0.5, Sound::loops},
                {"SOUND_EAT", "eat"},
                {"SOUND_CREAMDROP", "cream"},
                {"SOUND_TEXT", "text", 1, Sound::loops},
                {"SOUND_CHUTAKI", "snap"},
                {"SOUND_YUCK", "yuk"},
                {"SOUND_THANKS", "thanks"},
                {"SOUND_DRINK", "drink", 1, Sound::loops},
                {"SOUND_MOMLOVE", "love"},
                {"SOUND_PEMSYLOVE", "lovetoo"},
                {"SOUND_BALLTHROW", "ballthrow", 3},
                {"SOUND_PINSFALL", "pinsfall"},
                {"SOUND_XRAY", "xray"},
                {"SOUND_SCAN", "scan"},
                {"SOUND_PLASTERCUT", "cutter", 1, Sound::loops},
                {"SOUND_CUT", "scissors", 3, Sound::loops},
                {"SOUND_HELLO", "hello"},
                {"SOUND_SWITCHON", "switch", 3},
                {"SOUND_POPUP", "pop", 3},
                {"SOUND_PARROT", "parrot", 1, Sound::loops},
                {"SOUND_DOCYES", "docyes"},
                {"SOUND_TOY", "toy", 1, Sound::loops},
                {"SOUND_LOLLY", "lolly", 0.3, Sound::loops},
                {"SOUND_AFRAID", "afraid"},
                {"SOUND_BALL", "ball", 0.3, Sound::loops},
                {"SOUND_SLIP", "slip", 3},
                {"SOUND_SIP", "sip"},
                {"SOUND_SPONGE", "sponge"},
                {"SOUND_SLEEP", "sleep", 0.5, Sound::loops},
                {"SOUND_OUCH", "ouch", 0.8},
                {"SOUND_FAILED", "failed"},
                {"SOUND_RELAXED", "relaxed"},
                {"SOUND_PAIN", "pain", 0.5, Sound::loops},
                {"SOUND_DIP", "dip", 3},
                {"SOUND_XRAYCOME", "xraycome"},
                {"SOUND_PINSFALLONE", "pinfalls"}},
};

const AnnouncedGame splintorGame("Splintor", settings);

}  // namespace
