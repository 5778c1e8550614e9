#include "art/gingo.h"

#include "framework/actions.h"
#include "framework/level/scripts.h"
#include "games/gingo/level1.h"
#include "games/gingo/level2.h"
#include "games/gingo/level3.h"
#include "games/gingo/level4.h"
#include "games/gingo/step.h"
#include "links/settings.h"

namespace {

using namespace framework;

// While the win screen shows, Tovik has his rattle, and Pemsy eats chocolate until she laughs.
const auto stopsSound = [](const std::string& sound) {
  return [sound](Game& game) { game.soundController.stopSound(sound); };
};
const ClipScripts<Game> screenScripts = {
    {"HisNewRattle",
     {{2,
       {sounds("SOUND_RATTLE1"), sounds("SOUND_LAUGHTK"), [](Game&, stage::Clip& tovik) { tovik.stop(); }}}}},
    {"bodyBabylaugh_eattingchocolate_840",
     {{20, {stopsSound("SOUND_LAUGH"), sounds("SOUND_EAT")}},
      {41, {stopsSound("SOUND_EAT"), sounds("SOUND_LAUGH")}},
      {113, {[](Game&, stage::Clip& pemsy) { pemsy.playFrom("startEat"); }}}}},
};

// Pemsy mends her baby brother's rattle, bites into an apple, and her gum hurts: at the clinic the doctor
// cleans his mouth, and then finds out what hers needs.
const Settings settings = {
    .art = gingo::art,
    .levels = {{"Step1_Gingo", level<Step1_Gingo>, "MUSIC_INGAME1", "MUSIC_INGAME1"},
               {"Step2_Gingo", level<Step2_Gingo>, "MUSIC_INGAME2", "MUSIC_INGAME2"},
               {"Step3_Gingo", level<Step3_Gingo>, "MUSIC_INGAME3", "MUSIC_INGAME3"},
               {"Step4_Gingo", level<Step4_Gingo>, "MUSIC_INGAME4", "MUSIC_INGAME4"}},
    .clips = {screenScripts, Step_Gingo::shared, Clinic_Gingo::shared, Treatment_Gingo::shared},
    .links = {{"mowel_797", URLHandler::openAPKMoreGames},
              {"gp_84", opensGooglePlay("LumoGingo")},
              {"applebtn_86", opensApplePlay("LumoGingo")},
              {"moregames_1_830", opensGame("LumoOther1")},
              {"moregames_2_833", opensGame("LumoOther2")}},

    .welcome = {"Welcome_Gingo",
                {{"BtnPlay", {&Game::createTutorial, click}},
                 {"BtnInstruction", {hush, &Game::createInstruction, click}},
                 {"BtnSetting", {&Game::createSetting, click}},
                 {"BtnAddGame", {click}}},
                "MUSIC_WELCOME",
                stage::Event::click},
    .instruction = lyingOver({"Instruction_Gingo", {{"BtnBack", {&Game::closeScreen, click}}}}),
    .creditScreen = lyingOver(makersPage("CreditScreen_Gingo")),
    .settingsScreen = lyingOver({"SettingScreen_Gingo",
                                 {{"BtnBack", {&Game::closeScreen, click}},
                                  {"BtnCredit", {hush, &Game::createCreditScreen, click}},
                                  {"BtnFacebook", {opens(links::heroinesSocial), click}},
                                  {"btnStar", {opensGooglePlay("LumoGingo"), click}}}}),
    .tutorial = {"Tutorial_Gingo", {{"btnStart", {&Game::startGame, click}}}, "", stage::Event::click},
    .pauseScreen = {"PauseScreen_Gingo",
                    {{"btnPlay", {&Game::unpauseGame, click}}, {"BtnHome", {&Game::goHome, click}}},
                    "",
                    stage::Event::click},
    .youWin = {"YouWin_Gingo",
               {{"BtnHome", {&Game::goHome, click}}, {"BtnMoreGame", {click}}},
               "MUSIC_YOUWIN",
               stage::Event::click},

    .pausesScorePanel = true,
    .onEntering = {60, 100},
    .onActivation = {60, 80},

    .musics = {{"MUSIC_WELCOME", "music-welcome", 1, Sound::loops},
               {"MUSIC_INGAME1", "music-ingame1", 0.6, Sound::loops},
               {"MUSIC_INGAME2", "music-ingame2", 0.5, Sound::loops},
               {"MUSIC_INGAME3", "music-ingame3", 0.8, Sound::loops},
               {"MUSIC_INGAME4", "music-ingame4", 0.8, Sound::loops},
               {"MUSIC_YOUWIN", "music-youwin", 1, Sound::loops},
               {"MUSIC_GAMEOVER"}},
    .effects = {{"SOUND_WATCH", "watch"},
                {"SOUND_TENSED", "tensed"},
                {"SOUND_CRY"},
                {"SOUND_CLAP", "clap", 1, Sound::loops},
                {"SOUND_LAUGH", "laugh", 1, Sound::loops},
                {"SOUND_SOB", "sob", 1, Sound::loops},
                {"SOUND_TALK", "talk", 1, Sound::loops},
                {"SOUND_CLICK", "click"},
                {"SOUND_DROP", "drop"},
                {"SOUND_LEVELUP", "level-up"},
                {"SOUND_MOUSEOVER"},
                {"SOUND_SELECTION", "click"},
                {"SOUND_LAUGHM", "momlaugh"},
                {"SOUND_LAUGHTK", "brotherlaugh"},
                {"SOUND_CRYTK", "brother"},
                {"SOUND_APPEAR", "appear"},
                {"SOUND_SHOCK", "shock"},
                {"SOUND_OK", "ok"},
                {"SOUND_RATTLE", "rattle", 3, Sound::loops},
                {"SOUND_RATTLEDROP", "rattledrop"},
                {"SOUND_FINGERCLAP", "snap", 1.5},
                {"SOUND_HURRAY", "hurray"},
                {"SOUND_YES", "yes"},
                {"SOUND_YESMOM", "yesmom"},
                {"SOUND_OKM", "momok"},
                {"SOUND_EAT", "bite"},
                {"SOUND_CALLMOM", "callmom"},
                {"SOUND_HIGHLIGHT", "glow", 1.5},
                {"SOUND_LAUGHD", "doclaugh"},
                {"SOUND_HIDOC", "docmorning"},
                {"SOUND_WRITED", "write"},
                {"SOUND_NODOC", "docno"},
                {"SOUND_OKDOC", "docyes"},
                {"SOUND_HISAD", "sadhello", 3},
                {"SOUND_SOBTK", "brothersob"},
                {"SOUND_TEXT", "text"},
                {"SOUND_SWISH", "swish"},
                {"SOUND_SWITCH", "switch"},
                {"SOUND_DUSTBIN", "dustbin"},
                {"SOUND_SYRUP"},
                {"SOUND_YAAK", "yuk"},
                {"SOUND_THANX", "thanks"},
                {"SOUND_BYE", "bye"},
                {"SOUND_BYED"},
                {"SOUND_HIGHLIGHTSELECT"},
                {"SOUND_RATTLE1", "bottlerattle", 1, Sound::loops},
                {"SOUND_SCAND", "scan"},
                {"SOUND_SCAN", "xray"},
                {"SOUND_BTNDROP", "buttondrop"},
                {"SOUND_SPRAY", "spray", 1, Sound::loops},
                {"SOUND_DRINK", "drink"},
                {"SOUND_EXPTK", "brotherhello"},
                {"SOUND_WATERDIP", "dip"},
                {"SOUND_TOY", "toy"},
                {"SOUND_KISS", "kiss"},
                {"SOUND_BRUSH", "brush", 1, Sound::loops},
                {"SOUND_STAR1"},
                {"SOUND_STAR2"},
                {"SOUND_STAR3"}},
    .buttonSound = "SOUND_SELECTION",
};

const AnnouncedGame gingoGame("Gingo", settings);

}  // namespace
