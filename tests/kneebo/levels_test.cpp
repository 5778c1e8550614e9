#include "tests/level_test.h"

namespace {

class KneeboLevels : public LevelTest {
 protected:
  KneeboLevels() : LevelTest("Kneebo") {}
};

TEST_F(KneeboLevels, AreWonByTheirOwnStories) {
  for (bool missing : {false, true}) winAll({{1, 1600}, {2, 2300}, {3, 3200}, {4, 2400}}, missing);
}

TEST_F(KneeboLevels, AreWonWithFourSecondsForEachDeed) { winSlowly(4, 4); }

TEST_F(KneeboLevels, EndWellHoweverTheyArePlayed) {
  const int levels = int(game.settings.levels.size());
  leaveRoomAroundHome(levels);
  dawdle(levels);
  pressWildly(levels, 60);
}

}  // namespace
