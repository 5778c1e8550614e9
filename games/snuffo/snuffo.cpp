#include "art/snuffo.h"

#include "framework/actions.h"
#include "games/snuffo/level1.h"
#include "games/snuffo/level2.h"
#include "links/settings.h"

namespace {

using namespace framework;

// Pemsy falls ill: on the first morning she won't wake up, then she has a fever, a cough, and a hurt hand.
const Settings settings = {
    .art = snuffo::art,
    .levels = {{"Step1_Snuffo", level<Step1_Snuffo>, "MUSIC_INGAME1"},
               {.clip = "Step2_Snuffo",
                .played = level<Step2_Snuffo, Step2_Snuffo::fever>,
                .cardMusic = "MUSIC_INGAME2",
                .view = "2"},
               {.clip = "Step2_Snuffo",
                .played = level<Step2_Snuffo, Step2_Snuffo::cough>,
                .cardMusic = "MUSIC_INGAME4",
                .view = "2"},
               {.clip = "Step2_Snuffo",
                .played = level<Step2_Snuffo, Step2_Snuffo::hurtHand>,
                .cardMusic = "MUSIC_INGAME4",
                .view = "2"}},
    .clips = {Step_Snuffo::shared, Step2_Snuffo::sickroomClips, Step2_Snuffo::feverClips,
              Step2_Snuffo::coughClips, Step2_Snuffo::hurtHandClips},
    .links = {{"mc_game1linkyouwin_421", opensGame("LumoRashby")},
              {"MC_kneebobutton_423", opensGame("LumoKneebo")}},
    .social = links::heroinesSocial,

    .welcome = {"Welcome_Snuffo",
                {{"BtnPlay", {&Game::createTutorial, click}},
                 {"BtnInstruction", {&Game::createInstruction, click}},
                 {"BtnCredit", {&Game::createCreditScreen, click}},
                 {"BtnMoreGame", {click}}},
                "MUSIC_WELCOME"},
    .instruction = {"Instruction_Snuffo",
                    {{"BtnBack", {&Game::createWelcome, click}},
                     {"btnNext", {nextPage, click}},
                     {"btnPrev", {previousPage, click}}}},
    .creditScreen = makersPage("CreditScreen_Snuffo", {"btnUrl", "btnUrl1"}),
    .tutorial = {"Tutorial_Snuffo", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen_Snuffo",
                    {{"btnPlay", {&Game::unpauseGame, click}}},
                    "",
                    stage::Event::click},
    .youWin = {"YouWin_Snuffo",
               {{"BtnPlayAgain", {&Game::createWelcome, click}}, {"BtnMoreGame", {click}}},
               "MUSIC_YOUWIN"},
    .youLose = {"YouLose_Snuffo", {{"BtnPlayAgain", {&Game::createWelcome, click}}}, "MUSIC_GAMEOVER"},

    .toggledOn = {100, 100},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 2, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 3, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.6, Sound::loops},
               {"MUSIC_INGAME3"},
               {"MUSIC_INGAME4", "music-ingame4", 0.6, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 0.7, Sound::loops},
               {"MUSIC_GAMEOVER", "music-gameover", 0.3, Sound::loops}},
    .effects = {{"SOUND_WATCH", "watch"},
                {"SOUND_TENSED", "tensed", 0.9},
                {"SOUND_CRY", "cry", 0.2, Sound::loops},
                {"SOUND_SOB", "sob", 1, Sound::loops},
                {"SOUND_LAUGH", "laugh", 0.8},
                {"SOUND_CLICK", "click", 0.8},
                {"SOUND_SLEEP", "sleep", 0.3, Sound::loops},
                {"SOUND_DROP", "drop", 0.8},
                {"SOUND_TEDDY", "teddy", 0.9, Sound::loops},
                {"SOUND_DUSTBIN", "dustbin"},
                {"SOUND_SCISSOR", "scissors", 4},
                {"SOUND_MILK", "sip"},
                {"SOUND_INJECTION", "injection", 0.6, Sound::loops},
                {"SOUND_DRINK", "sip", 1.5},
                {"SOUND_BREATH", "breath"},
                {"SOUND_SYRUPDROP", "syrupdrop", 0.9},
                {"SOUND_CLEAN", "wipe", 3, Sound::loops},
                {"SOUND_PIANO", "piano", 0.3, Sound::loops},
                {"SOUND_DRAWER", "drawer", 1.5},
                {"SOUND_MACHINE", "machine"},
                {"SOUND_CREAM", "cream"},
                {"SOUND_LOLLY", "lolly"},
                {"SOUND_STETHO", "stetho", 3, Sound::loops}},
};

const AnnouncedGame snuffoGame("Snuffo", settings);

}  // namespace
