#include "tests/screens_test.h"

namespace {

class TummoxScreens : public ScreensTest {
 protected:
  TummoxScreens() : ScreensTest("Tummox") {}
};

TEST_F(TummoxScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(TummoxScreens, LetHerSobUntilAnotherOneOpens) {
  const auto sobs = [this] { return host.sounding().find("sob") != std::string::npos; };
  stage.frame();
  EXPECT_TRUE(sobs());
  game.createInstruction();
  game.createWelcome();
  for (int frame = 0; frame < 100; ++frame) stage.frame();
  EXPECT_TRUE(sobs());
  tap("BtnPlay");
  EXPECT_FALSE(sobs());
}

}  // namespace
