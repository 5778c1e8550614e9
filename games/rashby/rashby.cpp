#include "art/rashby.h"

#include "framework/actions.h"
#include "framework/level/scripts.h"
#include "games/rashby/level1.h"
#include "games/rashby/level2.h"
#include "games/rashby/level3.h"
#include "games/rashby/level4.h"
#include "games/rashby/level5.h"
#include "links/settings.h"

namespace {

using namespace framework;

// She sobs on and off as long as the title shows.
const ClipScripts<Game> title = {
    {"wel_anim_1233", {{2, {sounds("SOUND_SOB")}}, {13, {[](Game& game, stage::Clip&) {
                                                      game.soundController.stopSound("SOUND_SOB");
                                                    }}}}},
};

// Pemsy finds red spots in the mirror: she is put to bed, a doctor comes, and her mother looks after her
// until she may touch her little brother again.
const Settings settings = {
    .art = rashby::art,
    .levels = {{"Step1_Rashby", level<Step1_Rashby>, "MUSIC_INGAME1"},
               {"Step2_Rashby", level<Step2_Rashby>, "MUSIC_INGAME2"},
               {"Step3_Rashby", level<Step3_Rashby>, "MUSIC_INGAME3"},
               {"Step4_Rashby", level<Step4_Rashby>, "MUSIC_INGAME4"},
               {"Step5_Rashby", level<Step5_Rashby>, "MUSIC_INGAME5"}},
    .clips = {title, Step3_Rashby::visitClips, Step3_Rashby::dayClips},

    .welcome = {"Welcome_Rashby",
                {{"BtnPlay", {hush, &Game::createTutorial, click}},
                 {"BtnInstruction", {hush, &Game::createInstruction, click}},
                 {"BtnCredit", {hush, &Game::createCreditScreen, click}},
                 {"BtnMoreGame", {opensMoreGames}}},
                "MUSIC_WELCOME",
                stage::Event::click},
    .instruction = {"Instruction_Rashby", {{"BtnBack", {&Game::createWelcome, click}}}},
    .creditScreen = makersPage("CreditScreen_Rashby"),
    .tutorial = {"Tutorial_Rashby", {{"btnStart", {&Game::startGame, click}}}},
    .pauseScreen = {"PauseScreen", {{"btnPlay", {&Game::unpauseGame, sounds("SOUND_CLICK")}}}},
    .youWin = {"YouWin_Rashby",
               {{"BtnPlayAgain", {&Game::createWelcome, click}},
                {"BtnMoreGame", {opensMoreGames}},
                {"btnGame1", {opensGame("LumoMolvy")}},
                {"btnGame2", {opensGame("LumoTummox")}}},
               "MUSIC_YOUWIN"},

    .panelClicks = true,
    .takingClicks = false,
    .atTitle = {{80, 80}},
    .toggledOn = {60, 100},
    .cleared = {{80, 80}},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 1, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 1, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 1, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 1, Sound::loops},
               {"MUSIC_INGAME4", "music-ingame4", 1, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 1, Sound::loops},
               {"MUSIC_GAMEOVER"},
               {"MUSIC_INGAME5", "music-ingame5", 1, Sound::loops}},
    .effects = {{"SOUND_WATCH", "watch", 2},
                {"SOUND_TENSED", "tensed", 2},
                {"SOUND_CRY", "cry", 2, Sound::loops},
                {"SOUND_CLAP", "clap", 1, Sound::loops},
                {"SOUND_LAUGH", "laugh", 2, Sound::loops},
                {"SOUND_SOB", "sob", 2, Sound::loops},
                {"SOUND_CLICK", "click"},
                {"SOUND_DROP", "drop"},
                {"SOUND_WATER"},
                {"SOUND_NO"},
                {"SOUND_TALK", "talk", 1, Sound::loops},
                {"SOUND_DRINK", "sip", 2},
                {"SOUND_GARGLE", "gargle", 1, Sound::loops},
                {"SOUND_SPIT", "spit"},
                {"SOUND_SHOCK", "shock"},
                {"SOUND_TAP", "tap", 1, Sound::loops},
                {"SOUND_BRUSH", "brush", 1, Sound::loops},
                {"SOUND_MOM", "callmom"},
                {"SOUND_HURRY", "hurray", 2},
                {"SOUND_SNEEZE", "sneeze", 2},
                {"SOUND_DRINKWATER", "drink", 2, Sound::loops},
                {"SOUND_OK", "ok", 2},
                {"SOUND_DROPWATER", "pour", 2},
                {"SOUND_AC", "aircon", 2},
                {"SOUND_MOBILE", "phone", 2, Sound::loops},
                {"SOUND_BELL", "bell", 2, Sound::loops},
                {"SOUND_DOOROPEN", "dooropen", 2},
                {"SOUND_SETHSCOP", "stetho", 2, Sound::loops},
                {"SOUND_MOUTHOPEN", "mouthopen", 2},
                {"SOUND_SLEEP", "sleep", 1, Sound::loops},
                {"SOUND_EAT", "eat", 1, Sound::loops},
                {"SOUND_YOLK", "yuk"},
                {"SOUND_YAWN", "yawn"},
                {"SOUND_TAPWATER", "tub", 1, Sound::loops},
                {"SOUND_OILSOUND", "oil"},
                {"SOUND_TOYSOUND", "toy", 1, Sound::loops},
                {"SOUND_TUBPLAY", "splash", 1, Sound::loops},
                {"SOUND_SHOWER", "shower", 1, Sound::loops},
                {"SOUND_CAR", "toycar", 1, Sound::loops},
                {"SOUND_BABYBRO", "brother", 1, Sound::loops},
                {"SOUND_DOORCLOSE", "doorclose"},
                {"SOUND_RATTLE", "rattle", 1, Sound::loops},
                {"SOUND_DOGJUMP", "jump", 1, Sound::loops},
                {"SOUND_ONBUTTON", "switch", 2},
                {"SOUND_YUMMY", "yummy", 2},
                {"SOUND_MOUSEOVER"},
                {"SOUND_SELECTION", "pop", 4},
                {"SOUND_TEXT"},
                {"SOUND_VIDEO", "videogame", 2, Sound::loops},
                {"SOUND_LEVELUP", "level-up", 0.5}},
    .buttonSound = "SOUND_SELECTION",
    .rating = oneStarIsBest,
};

const AnnouncedGame rashbyGame("Rashby", settings);

}  // namespace
