#include "tests/screens_test.h"

namespace {

using namespace framework;

class BlinketScreens : public ScreensTest {
 protected:
  BlinketScreens() : ScreensTest("Blinket") {}
};

TEST_F(BlinketScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(BlinketScreens, GiveAsManyStarsAsTheChaptersHadOnAverageRoundedUp) {
  game.state.stars = {{1, 2}, {3, 1}, {4, 1}, {5, 1}};
  game.state.starCount = 5;
  game.createYouWin();
  frames(50);
  EXPECT_TRUE(game.screen().clip("stars").shows("star2"));
}

}  // namespace
