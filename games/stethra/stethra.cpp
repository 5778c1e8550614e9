#include "art/stethra.h"

#include "framework/actions.h"
#include "framework/level/scripts.h"
#include "games/stethra/level1.h"
#include "games/stethra/level2.h"
#include "games/stethra/level3.h"
#include "links/settings.h"

namespace {

using namespace framework;

// On the title Pemsy examines her teddy, and laughs once each time.
const ClipScripts<Game> titleScripts = {
    {"bodyBabynormalsitcheckteddy_884",
     {{82, {[](Game& game, stage::Clip&) { game.soundController.playSound("SOUND_LAUGH"); }}},
      {170, {[](Game& game, stage::Clip& docBaby) {
         game.soundController.stopSound("SOUND_LAUGH");
         docBaby.playFrom(2);
       }}}}},
};

// Pemsy plays doctor: she wishes for a doctor's bag, and then two teddies need her.
const Settings settings = {
    .art = stethra::art,
    .levels = {{"Step1_Stethra", level<Step1_Stethra>, "MUSIC_INGAME1"},
               {"Step2_Stethra", level<Step2_Stethra>, "MUSIC_INGAME2"},
               {"Step3_Stethra", level<Step3_Stethra>, "MUSIC_INGAME3"}},
    .clips = {Mall::shoppingClips, Mall::amongToysClips, titleScripts},
    .links = {{"Symbol1_909", opensGame("LumoSplintor")},
              {"img2_911", opensGame("LumoKneebo")},
              {"Symbol68_920", opensGooglePlay("LumoStethra")}},
    .social = links::portalSocial,

    .welcome = {"Welcome_Stethra",
                {{"BtnPlay", {hush, &Game::createTutorial, click}},
                 {"BtnInstruction", {hush, &Game::createInstruction, click}},
                 {"BtnCredit", {hush, &Game::createCreditScreen, click}}},
                "MUSIC_WELCOME"},
    .instruction = {"Instruction_Stethra", {{"BtnBack", {&Game::createWelcome, click}}}},
    .creditScreen = makersPage("CreditScreen_Stethra"),
    .tutorial = {"Tutorial_Stethra", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen", {{"btnPlay", {&Game::unpauseGame, click}}}},
    .youWin = {"YouWin_Stethra", {{"BtnPlayAgain", {&Game::createWelcome, click}}}, "MUSIC_YOUWIN"},
    .youLose = {"YouLose_Stethra", {{"BtnPlayAgain", {&Game::createWelcome, click}}}, "MUSIC_GAMEOVER"},

    .atTitle = {{80, 80}},
    .afterReturn = {{80, 80}},
    .cleared = {{80, 80}},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 0.4, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 0.4, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.4, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 0.4, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 0.5, Sound::loops},
               {"MUSIC_GAMEOVER", "music-gameover", 0.4, Sound::loops}},
    .effects = {{"SOUND_WATCH", "watch", 2},
                {"SOUND_TENSED", "tensed", 2},
                {"SOUND_CRY", "cry", 2, Sound::loops},
                {"SOUND_LAUGH", "laugh", 2, Sound::loops},
                {"SOUND_SOB", "sob", 2, Sound::loops},
                {"SOUND_CLICK", "click"},
                {"SOUND_DROP", "drop"},
                {"SOUND_DOOROPEN", "dooropen", 2},
                {"SOUND_DOORCLOSE", "doorclose", 2},
                {"SOUND_NO", "no"},
                {"SOUND_CAR", "car", 2},
                {"SOUND_SHOCK", "shock", 2},
                {"SOUND_MONEY", "money"},
                {"SOUND_JUMP", "jump", 2},
                {"SOUND_CARD", "card", 2},
                {"SOUND_BELL", "bell", 1, Sound::loops},
                {"SOUND_MILK", "drink", 6},
                {"SOUND_FIND", "find", 2},
                {"SOUND_BHAPPY", "momlaugh", 2},
                {"SOUND_NOMOM", "nomom", 0.6},
                {"SOUND_RATTLE", "rattle", 3},
                {"SOUND_TALK", "talk", 2, Sound::loops},
                {"SOUND_HURRAY", "hurray", 2},
                {"SOUND_MOUTHOPENE", "mouthopen", 2},
                {"SOUND_STETHO", "stetho", 3},
                {"SOUND_KISS", "kiss", 2},
                {"SOUND_CATMEOW", "catmeow", 2},
                {"SOUND_THANKS", "thanks", 2}},
    .rating = oneStarIsBest,
};

const AnnouncedGame stethraGame("Stethra", settings);

}  // namespace
