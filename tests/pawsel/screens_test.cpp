#include "tests/screens_test.h"

namespace {

class PawselScreens : public ScreensTest {
 protected:
  PawselScreens() : ScreensTest("Pawsel") {}
};

TEST_F(PawselScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(PawselScreens, LieOverEachOther) {
  for (const char* button : {"BtnSetting", "BtnCredit", "BtnBack", "BtnBack", "BtnPlay", "btnStart"})
    tap(button);
  EXPECT_FALSE(host.sounds("music-welcome"));
  EXPECT_NE(findAnywhere(stage.root(), "shirt"), nullptr);
}

TEST_F(PawselScreens, RoundTheStarsOfTheChaptersDown) {
  game.state.stars = {{1, 3}, {2, 3}, {3, 3}, {4, 3}, {5, 2}};
  game.state.starCount = 14;
  game.createYouWin();
  frames(50);
  EXPECT_TRUE(game.screen().clip("stars").shows("star2"));
}

}  // namespace
