#include "tests/level_test.h"

namespace {

using namespace framework;

class RashbyLevels : public LevelTest {
 protected:
  RashbyLevels() : LevelTest("Rashby") {}
};

TEST_F(RashbyLevels, AreWonByTheirOwnStories) {
  for (bool missing : {false, true}) winAll({{1, 1500}}, missing);
}

TEST_F(RashbyLevels, SheHasSpotsFromTheMirrorOn) {
  Level& level = begin(1);
  playUntilWished(level, "wantMirror");
  EXPECT_TRUE(level.shows("pemsyWears:nothing"));
  playUntil(level, [&] { return level.shows("baby1:seesInMirror"); });
  EXPECT_TRUE(level.shows("pemsyWears:spots"));
}

TEST_F(RashbyLevels, TheBrushIsRinsedOnce) {  // also by who taps the tap again
  Level& level = begin(1);
  playUntil(level, [&] { return level.shows("waterPond:rinses"); });
  while (level.shows("waterPond:rinses")) stage.frame();
  press(middleOf(level, "waterPond.hitChock"));
  EXPECT_TRUE(level.shows("waterPond:off"));
  EXPECT_EQ(level.carrying.twin(), "DbrushNew");
}

}  // namespace
