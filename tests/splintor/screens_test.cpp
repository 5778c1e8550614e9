#include "tests/screens_test.h"

namespace {

using namespace framework;

class SplintorScreens : public ScreensTest {
 protected:
  SplintorScreens() : ScreensTest("Splintor") {}
};

TEST_F(SplintorScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(SplintorScreens, LetPemsySobAsLongAsTheTitleShows) {
  frames(40);
  EXPECT_TRUE(host.sounds("sob"));
  tap("BtnInstruction");
  frames(40);
  EXPECT_FALSE(host.sounds("sob"));
}

}  // namespace
