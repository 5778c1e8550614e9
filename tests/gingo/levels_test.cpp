#include "tests/level_test.h"

namespace {

class GingoLevels : public LevelTest {
 protected:
  GingoLevels() : LevelTest("Gingo") {}
};

TEST_F(GingoLevels, AreWonByTheirOwnStories) {
  for (bool missing : {false, true}) winAll({{1, 2300}, {2, 2000}, {3, 3000}}, missing);
}

TEST_F(GingoLevels, EndWellHoweverTheyArePlayed) {
  const int levels = int(game.settings.levels.size());
  leaveRoomAroundHome(levels);
  dawdle(levels);
  pressWildly(levels, 60);
}

}  // namespace
