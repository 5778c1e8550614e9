#include "tests/level_test.h"
#include "tests/tap.h"

namespace {

class GingoLevels : public LevelTest {
 protected:
  GingoLevels() : LevelTest("Gingo") {}
};

TEST_F(GingoLevels, AreWonByTheirOwnStories) {
  for (bool missing : {false, true}) winAll({{1, 2300}, {2, 2000}, {3, 2000}, {4, 3000}}, missing);
}

TEST_F(GingoLevels, EndWellHoweverTheyArePlayed) {
  const int levels = int(game.settings.levels.size());
  leaveRoomAroundHome(levels);
  dawdle(levels);
  pressWildly(levels, 60);
}

TEST_F(GingoLevels, BringAllStarsHoweverOftenTheyArePlayed) {
  begin(1);
  game.createTutorial();
  for (int times = 0; times < 2; ++times) {
    game.startLevel();
    EXPECT_TRUE(Player(*findLevel(stage.root())).win());
    tap("btnReplay");
    EXPECT_TRUE(game.state.isLevelUp) << "before the stars are counted";
    frames(60);
    EXPECT_EQ(game.state.starCount, 3);
    const size_t before = host.playbacks.size();
    tap("btnReplay");
    EXPECT_FALSE(game.state.isLevelUp);
    ASSERT_GT(host.playbacks.size(), before);
    EXPECT_EQ(host.playbacks[before]->name, "music-ingame1");
  }
}

}  // namespace
