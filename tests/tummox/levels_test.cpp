#include "tests/level_test.h"

namespace {

class TummoxLevel : public LevelTest {
 protected:
  TummoxLevel() : LevelTest("Tummox") {}

  const int levels = int(game.settings.levels.size());
};

TEST_F(TummoxLevel, EndsWellHoweverItIsPlayed) {
  leaveRoomAroundHome(levels);
  dawdle(levels);
  pressWildly(levels, 60);
}

}  // namespace
