#include "art/molvy.h"

#include "framework/actions.h"
#include "games/molvy/level1.h"
#include "games/molvy/level2.h"
#include "games/molvy/level3.h"
#include "games/molvy/level4.h"
#include "games/molvy/level5.h"
#include "links/settings.h"

namespace {

using namespace framework;

// Level 4 has no end of its own: level 5 counts for both, except for who loses there.
double finalScore(const State& state, bool won) {
  auto total = state.totalScore;  // a copy, which also knows what nobody has played
  return total[1] + total[2] + total[3] + total[5] + (won ? 0 : total[4]);
}

// Pemsy has tooth ache.
const Settings settings = {
    .art = molvy::art,
    .levels = {{"Step1_Molvy", level<Step1_Molvy>, "MUSIC_INGAME1"},
               {"Step2_Molvy", level<Step2_Molvy>, "MUSIC_INGAME2"},
               {"Step3_Molvy", level<Step3_Molvy>, "MUSIC_INGAME3"},
               {"Step4_Molvy", level<Step4_Molvy>, "MUSIC_INGAME4"},
               {.clip = "Step5_Molvy",
                .played = level<Step5_Molvy>,
                .music = "MUSIC_INGAME4",
                .withoutCard = true}},
    .clips = {Step_Molvy::marks, Clinic_Molvy::clips},
    .links = {{"moregames_91", opensMoreGames},
              {"img1_95", opensGame("LumoStethra")},
              {"img2_96", opensGame("LumoSnuffo")}},
    .social = links::portalSocial,

    .welcome = {"Welcome_Molvy",
                {{"BtnPlay", {&Game::createTutorial, click}},
                 {"BtnInstruction", {&Game::createInstruction, click}},
                 {"BtnCredit", {&Game::createCreditScreen, click}},
                 {"BtnMoreGame", {click}}},
                "MUSIC_WELCOME"},
    .instruction = {"Instruction_Molvy", {{"BtnBack", {&Game::createWelcome, click}}}},
    .creditScreen = makersPage("CreditScreen_Molvy", {"btnUrl", "btnUrl1"}),
    .tutorial = {"Tutorial_Molvy", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen", {{"btnPlay", {&Game::unpauseGame, click}}}},
    .youWin = {"YouWin_Molvy",
               {{"BtnPlayAgain", {&Game::createWelcome, click}}, {"BtnMoreGame", {click}}},
               "MUSIC_YOUWIN"},
    .youLose = {"YouLose_Molvy",
                {{"BtnPlayAgain", {&Game::createWelcome, click}},
                 {"BtnMoreGame", {click}},
                 {"btnGame1", {opens(links::gamesurls.at("LumoStethra").at("GP"))}},
                 {"btnGame2", {opens(links::gamesurls.at("LumoSnuffo").at("GP"))}}},
                "MUSIC_GAMEOVER",
                stage::Event::click},

    .panelClicks = true,
    .takingClicks = false,
    .countsLevels = false,
    .atTitle = {{80, 80}},
    .afterPause = {60, 100},
    .toggledOn = {80, 70},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 0.3, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 1, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.3, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 0.3, Sound::loops},
               {"MUSIC_INGAME4", "music-ingame4", 0.3, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 1, Sound::loops},
               {"MUSIC_GAMEOVER", "music-gameover", 0.3, Sound::loops}},
    .effects =
        {
            {"SOUND_WATCH", "watch"},
            {"SOUND_TENSED", "tensed"},
            {"SOUND_CRY", "cry", 1, Sound::loops},
            {"SOUND_LAUGH", "laugh", 0.8},
            {"SOUND_SOB", "sob", 1, Sound::loops},
            {"SOUND_CLAP", "clap", 0.8, Sound::loops},
            {"SOUND_NO", "no", 0.8},
            {"SOUND_CLICK", "click", 2},
            {"SOUND_DROP", "drop", 0.3},
            {"SOUND_TAP", "tap", 1, Sound::loops},
            {"SOUND_TURN", "page", 1, Sound::loops},
            {"SOUND_GLOW", "glow"},
            {"SOUND_COME", "curtain"},
            {"SOUND_RATTLE", "rattle", 1, Sound::loops},
            {"SOUND_LOLLY", "lolly", 1, Sound::loops},
            {"SOUND_DRINK", "drink"},
            {"SOUND_BALL", "ball"},
            {"SOUND_BRUSH", "brush", 1, Sound::loops},
            {"SOUND_GARGLE", "gargle", 1, Sound::loops},
            {"SOUND_SPIT", "spit"},
            {"SOUND_WRONG", "wrong"},
            {"SOUND_WRITE", "write"},
            {"SOUND_TOY", "toy", 1, Sound::loops},
            {"SOUND_AFRAID", "afraid"},
            {"SOUND_DUSTBIN", "dustbin"},
            {"SOUND_TONGUE", "tongue", 1, Sound::loops},
            {"SOUND_POLISHER", "polisher", 1, Sound::loops},
            {"SOUND_GUM", "gum", 1, Sound::loops},
            {"SOUND_TEXT", "text", 1, Sound::loops},
            {"SOUND_EBRUSH", "ebrush", 1, Sound::loops},
            {"SOUND_NNO", "nno"},
            {"SOUND_GUAVA", "bite"},
            {"SOUND_ATTACK", "attack"},
            {"SOUND_YUK", "yuk"},
            {"SOUND_SAY"},
            {"SOUND_ANGRY", "angry"},
            {"SOUND_MOM", "mom"},
            {"SOUND_SHINE", "shine"},
            {"SOUND_HII", "hii"},
            {"SOUND_MOUTHOPEN", "mouthopen"},
            {"SOUND_GERM", "germ"},
        },
    .finalScore = finalScore,
};

const AnnouncedGame molvyGame("Molvy", settings);

}  // namespace
