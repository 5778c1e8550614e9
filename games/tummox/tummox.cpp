#include "art/tummox.h"

#include "framework/actions.h"
#include "framework/level/scripts.h"
#include "games/tummox/bathroom.h"
#include "games/tummox/level1.h"
#include "games/tummox/level1a.h"
#include "games/tummox/level2.h"
#include "games/tummox/level3.h"
#include "games/tummox/level4.h"
#include "links/settings.h"

namespace {

using namespace framework;

// She sobs aloud as long as the title shows.
const ClipScripts<Game> title = {{"bodyBabysobbingsitwelcom_728", {{2, {sounds("SOUND_SOB")}}}}};

// Pemsy snacks and plays until her tummy aches: her mother comforts her, a doctor examines her, and at home
// she is looked after until she wakes up well.
const Settings settings = {
    .art = tummox::art,
    .levels = {{"Step1_Tummox", level<Step1_Tummox>, "MUSIC_INGAME1"},
               {.clip = "Step1A_Tummox",
                .played = level<Step1A_Tummox>,
                .music = "MUSIC_INGAME11",
                .withoutCard = true},
               {"Step2_Tummox", level<Step2_Tummox>, "MUSIC_INGAME2"},
               {"Step3_Tummox", level<Step3_Tummox>, "MUSIC_INGAME3"},
               {"Step4_Tummox", level<Step4_Tummox>, "MUSIC_INGAME4"}},
    .clips = {title, Step_Tummox::shared, Bathroom_Tummox::shared},
    .links = {{"img1_747", opensGame("LumoPawsel")}, {"img2_746", opensGame("LumoBlinket")}},

    .welcome = {"Welcome_Tummox",
                {{"BtnPlay", {hush, &Game::createTutorial, click}},
                 {"BtnInstruction", {hush, &Game::createInstruction, click}},
                 {"BtnCredit", {hush, &Game::createCreditScreen, click}},
                 {"BtnMoreGame", {click}}},
                "MUSIC_WELCOME"},
    .instruction = {"Instruction_Tummox", {{"BtnBack", {&Game::createWelcome, click}}}},
    .creditScreen = makersPage("CreditScreen_Tummox"),
    .tutorial = {"Tutorial_Tummox", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen", {{"btnPlay", {&Game::unpauseGame, click}}}},
    .youWin = {"YouWin_Tummox",
               {{"BtnPlayAgain", {&Game::createWelcome, click}}, {"BtnMoreGame", {click}}},
               "MUSIC_YOUWIN"},
    .youLose = {"YouLose_Tummox",
                {{"BtnPlayAgain", {&Game::createWelcome, click}}, {"BtnMoreGame", {click}}},
                "MUSIC_GAMEOVER",
                stage::Event::click},

    .panelClicks = true,
    .takingClicks = false,
    .countsLevels = false,
    .afterPause = {80, 80},
    .toggledOn = {70, 70},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 0.6, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 0.6, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.6, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 0.6, Sound::loops},
               {"MUSIC_INGAME4", "music-ingame4", 0.6, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 0.6, Sound::loops},
               {"MUSIC_GAMEOVER", "music-gameover", 0.8, Sound::loops},
               {"MUSIC_INGAME11", "music-ingame11", 0.6, Sound::loops}},
    .effects = {{"SOUND_WATCH", "watch"},
                {"SOUND_TENSED", "tensed"},
                {"SOUND_SOB", "sob", 5, Sound::loops},
                {"SOUND_CRY", "cry", 1, Sound::loops},
                {"SOUND_LAUGH", "laugh", 0.8, Sound::loops},
                {"SOUND_NO", "no", 2},
                {"SOUND_EAT", "eat"},
                {"SOUND_CLAP", "clap", 2, Sound::loops},
                {"SOUND_DRINK", "drink", 2, Sound::loops},
                {"SOUND_YAWN", "yawn", 2},
                {"SOUND_BALL", "ball", 2},
                {"SOUND_PAIN"},
                {"SOUND_TIRED", "moan", 5, Sound::loops},
                {"SOUND_CLICK", "click", 2},
                {"SOUND_DROP", "drop", 0.3},
                {"SOUND_MOMTALK", "momtalk"},
                {"SOUND_STOMACH", "rumble"},
                {"SOUND_STETHOSTOMACH", "tummy"},
                {"SOUND_BEE", "bee", 0.3, Sound::loops},
                {"SOUND_WATER", "pour", 0.3},
                {"SOUND_KISS", "kiss", 0.8},
                {"SOUND_SWING", "swing", 0.3},
                {"SOUND_STETHOSCOPE", "stetho", 4, Sound::loops},
                {"SOUND_DOOROPEN", "dooropen", 0.3},
                {"SOUND_DOORCLOSE", "doorclose", 0.8},
                {"SOUND_SWITCH"},
                {"SOUND_RABBITEAT", "nibble", 0.3},
                {"SOUND_INJECTIONCRY", "injection", 0.3, Sound::loops},
                {"SOUND_SYRUPDROP", "syrupdrop", 0.3},
                {"SOUND_TOY", "toy", 0.3, Sound::loops},
                {"SOUND_RATTLE", "rattle", 0.3, Sound::loops},
                {"SOUND_YUK", "yuk", 0.4},
                {"SOUND_SYRUPDRINK", "sip", 0.3},
                {"SOUND_DISLIKE", "dislike", 0.8},
                {"SOUND_FLUSH", "flush", 0.3},
                {"SOUND_UGLYFOOD", "bah", 0.8},
                {"SOUND_MOUTHOPEN", "mouthopen", 0.3},
                {"SOUND_SLEEPSOUND", "sleep", 0.3, Sound::loops},
                {"SOUND_WRITE", "write", 0.3, Sound::loops},
                {"SOUND_TEASE", "stroke", 0.3},
                {"SOUND_DOCWRITE"},
                {"SOUND_COOKIE"},
                {"SOUND_YUMMY", "yummy", 0.8}},
};

const AnnouncedGame tummoxGame("Tummox", settings);

}  // namespace
