#include "tests/screens_test.h"

#include "links/settings.h"

namespace {

using namespace framework;
using stage::Event;

class StethraScreens : public ScreensTest {
 protected:
  StethraScreens() : ScreensTest("Stethra") {}
};

TEST_F(StethraScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(StethraScreens, PemsyLaughsOnceForEachExaminationOnTheTitle) {
  const std::string music = "music-welcome:32", laugh = " laugh:160";
  for (int pass = 1; pass <= 2; ++pass) {
    frames(78);
    EXPECT_EQ(host.sounding(), music) << pass;
    frames(20);
    EXPECT_EQ(host.sounding(), music + laugh) << pass;
    frames(71);  // 169 frames a pass
  }
  frames(90);
  tap("BtnInstruction");
  EXPECT_FALSE(host.sounds("laugh"));
}

TEST_F(StethraScreens, GoOnFromLevelToLevel) {
  for (int level = 1; level <= 3; ++level) {
    EXPECT_EQ(game.state.currentLevel, level);
    game.soundController.stopAllSoundEffects();
    game.createTutorial();
    EXPECT_EQ(game.children()[0]->asClip()->frame(), level);
    EXPECT_EQ(host.sounding(), "music-ingame" + std::to_string(level) + ":32");
    tap("btnStart");
    EXPECT_NE(findAnywhere(stage.root(), "btnPause"), nullptr);
    game.endLevel(1);
  }
  EXPECT_NE(findAnywhere(stage.root(), "BtnPlayAgain"), nullptr);
  EXPECT_EQ(host.sounding(), "music-youwin:40");
}

TEST_F(StethraScreens, SetTheVolumesOfMusicAndEffects) {
  const struct {
    const char* moment;
    std::function<void()> happens;
    int music, effects;
  } story[] = {
      {"a level starts", [] {}, 80, 80},
      {"resumed", [&] { game.pauseGame(), game.unpauseGame(); }, 40, 100},
      {"the next level starts", [&] { game.startLevel(); }, 80, 80},
      {"sent away and brought back", [&] { game.pauseGame(), stage.happens(Event::activate); }, 0, 0},
      {"resumed after that", [&] { game.unpauseGame(); }, 80, 80},
      {"music off and on", [&] { tap("soundBn"), tap("soundBn"); }, 40, 80},
      {"effects off and on", [&] { tap("soundBnEffects"), tap("soundBnEffects"); }, 40, 100},
  };
  game.startLevel();
  for (auto& [moment, happens, music, effects] : story) {
    happens();
    game.soundController.playMusic("MUSIC_YOUWIN");  // half as loud as the volume
    game.soundController.playSound("SOUND_BELL");
    EXPECT_EQ(host.sounding(),
              "music-youwin:" + std::to_string(music / 2) + " bell:" + std::to_string(effects))
        << moment;
  }
}

TEST_F(StethraScreens, JudgeTheWholeGame) {
  const struct {
    int stars;
    bool won;
    int face;
  } cases[] = {{3, true, 1}, {4, true, 2}, {6, true, 2}, {7, true, 3}, {9, true, 3}, {3, false, 4}};
  for (auto& [stars, won, face] : cases) {
    game.state.totalScore = {{1, 100}, {2, 150}, {3, 120.5}};
    game.state.stars = {{1, 1}, {2, 1}, {3, 1}};  // as many chapters
    game.state.starCount = stars;
    won ? game.createYouWin() : game.createYouLose();
    EXPECT_EQ(findAnywhere(stage.root(), "mySmiley")->asClip()->frame(), face) << stars << " stars";
    EXPECT_EQ(dynamic_cast<stage::Text*>(findAnywhere(stage.root(), "finalScore"))->text, "370");
  }
}

}  // namespace
