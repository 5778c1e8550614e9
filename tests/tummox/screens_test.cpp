#include "tests/screens_test.h"

namespace {

class TummoxScreens : public ScreensTest {
 protected:
  TummoxScreens() : ScreensTest("Tummox") {}
};

TEST_F(TummoxScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(TummoxScreens, LetHerSobUntilAnotherOneOpens) {
  stage.frame();
  EXPECT_TRUE(host.sounds("sob"));
  game.createInstruction();
  game.createWelcome();
  frames(100);
  EXPECT_TRUE(host.sounds("sob"));
  tap("BtnPlay");
  EXPECT_FALSE(host.sounds("sob"));
}

}  // namespace
