#include "tests/screens_test.h"

#include "links/settings.h"

namespace {

using namespace framework;
using stage::Event;

class MolvyScreens : public ScreensTest {
 protected:
  MolvyScreens() : ScreensTest("Molvy") {}

  bool shows(const std::string& name) { return findAnywhere(stage.root(), name) != nullptr; }
  std::string text(const std::string& name) {
    return dynamic_cast<stage::Text*>(findAnywhere(stage.root(), name))->text;
  }
  int frameOf(const std::string& name) { return findAnywhere(stage.root(), name)->asClip()->frame(); }
};

TEST_F(MolvyScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(MolvyScreens, HaveALevelBehindEveryCard) {
  for (int level = 1; level <= 4; ++level) {
    game.soundController.stopAllSoundEffects();
    game.state.currentLevel = level;
    game.createTutorial();
    EXPECT_EQ(game.children()[0]->asClip()->frame(), level);
    EXPECT_EQ(host.sounding(), "music-ingame" + std::to_string(level) + (level == 1 ? ":80" : ":24"));
    tap("btnStart");
    EXPECT_TRUE(shows("btnPause"));
  }
  const size_t before = host.playbacks.size();
  game.state.currentLevel = 5;
  game.startGame();
  EXPECT_TRUE(shows("btnPause"));
  EXPECT_GT(host.playbacks.size(), before) << "its music starts from the beginning";
  EXPECT_EQ(host.sounding(), "music-ingame4:24");
  game.state.currentLevel = 6;
  game.startGame();
  EXPECT_TRUE(shows("BtnPlayAgain"));
  EXPECT_EQ(host.sounding(), "music-youwin:80");
}

TEST_F(MolvyScreens, SetTheVolumesOfMusicAndEffects) {
  game.startLevel();
  game.soundController.playMusic("MUSIC_YOUWIN");  // of full volume, as the effect
  game.soundController.playSound("SOUND_SOB");
  const auto heard = [&](int music, int effects) {
    return "music-youwin:" + std::to_string(music) + " sob:" + std::to_string(effects);
  };
  EXPECT_EQ(host.sounding(), heard(80, 80));

  const struct {
    const char* moment;
    std::function<void()> happens;
    int music, effects;
    bool paused;
  } story[] = {
      {"sent to the background", [&] { game.pauseGame(), game.pauseGame(); }, 0, 0, true},
      {"brought back", [&] { stage.happens(Event::activate); }, 0, 0, true},
      {"resumed", [&] { game.unpauseGame(); }, 60, 100, false},
      {"activated", [&] { stage.happens(Event::activate); }, 40, 100, false},
      {"music off", [&] { tap("soundBn"); }, 0, 100, false},
      {"resumed without music", [&] { game.pauseGame(), game.unpauseGame(); }, 0, 100, false},
      {"music on", [&] { tap("soundBn"); }, 80, 100, false},
      {"effects off", [&] { tap("soundBnEffects"); }, 80, 0, false},
      {"activated without effects", [&] { stage.happens(Event::activate); }, 40, 0, false},
      {"effects on", [&] { tap("soundBnEffects"); }, 40, 70, false},
      {"sent away at the score panel", [&] { game.state.isLevelUp = true, game.pauseGame(); }, 0, 0, false},
      {"brought back to it", [&] { stage.happens(Event::activate); }, 40, 100, false},
  };
  for (auto& [moment, happens, music, effects, paused] : story) {
    happens();
    EXPECT_EQ(host.sounding(), heard(music, effects)) << moment;
    EXPECT_EQ(shows("btnPlay"), paused) << moment;
    EXPECT_EQ(game.state.Paused, paused) << moment;
  }
}

TEST_F(MolvyScreens, JudgeTheWholeGame) {
  const struct {
    int stars;
    bool won;
    int face;
    const char* score;
  } cases[] = {{12, true, 1, "800"}, {8, true, 1, "800"}, {7, true, 2, "800"},   {5, true, 2, "800"},
               {4, true, 3, "800"},  {0, true, 3, "800"}, {12, false, 4, "900"}, {0, false, 4, "900"}};
  for (auto& [stars, won, face, score] : cases) {
    game.state.totalScore = {{1, 100}, {2, 150}, {3, 100}, {4, 100}, {5, 450}};
    game.state.stars = {{1, 1}, {2, 1}, {3, 1}, {4, 1}};  // as many chapters
    game.state.starCount = stars;
    won ? game.createYouWin() : game.createYouLose();
    EXPECT_EQ(frameOf("mySmiley"), face) << stars << " stars";
    EXPECT_EQ(text("finalScore"), score) << stars << " stars";
    EXPECT_EQ(game.state.currentLevel, 1);
  }
  tap("BtnPlayAgain");
  EXPECT_TRUE(shows("BtnPlay"));
  EXPECT_EQ(game.state.starCount, 0);
  EXPECT_EQ(game.state.totalScore[5], 0);
}

TEST_F(MolvyScreens, OpenLinksOnlyFromTheirOwnButtons) {
  tap("BtnMoreGame");
  EXPECT_EQ(host.opened, std::vector{links::portals.at("GP").moreGames});
  host.opened.clear();
  tap("BtnCredit");
  for (const char* link : {"ourURL", "btnUrl", "btnUrl1"}) tap(link);
  EXPECT_EQ(host.opened,
            (std::vector<std::string>{links::makersSite, links::portalHome, links::heroinesSite}));
  tap("BtnBack");
  EXPECT_TRUE(shows("BtnPlay"));

  game.createYouLose();
  host.opened.clear();
  const stage::Point game1 = findAnywhere(stage.root(), "btnGame1")->toStage({0, 0});
  stage.pointerPresses(game1);
  stage.pointerMoves({400, 200});
  stage.pointerReleases();
  EXPECT_EQ(host.opened.size(), 0u) << "slid off the button";
}

}  // namespace
