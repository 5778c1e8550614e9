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
  EXPECT_EQ(host.sounding().find("music-welcome"), std::string::npos);
  EXPECT_NE(findAnywhere(stage.root(), "shirt"), nullptr);
}

TEST_F(PawselScreens, RoundTheStarsOfTheChaptersDown) {
  game.state.stars = {0, 3, 3, 3, 3, 2};
  game.state.starCount = 14;
  game.createYouWin();
  for (int frame = 0; frame < 50; ++frame) stage.frame();
  EXPECT_TRUE(game.screen().clip("stars").shows("star2"));
}

}  // namespace
