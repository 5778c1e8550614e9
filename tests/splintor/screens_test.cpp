#include "tests/screens_test.h"

namespace {

using namespace framework;

class SplintorScreens : public ScreensTest {
 protected:
  SplintorScreens() : ScreensTest("Splintor") {}
};

TEST_F(SplintorScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(SplintorScreens, LetPemsySobAsLongAsTheTitleShows) {
  const auto sobs = [&] { return host.sounding().find("sob") != std::string::npos; };
  for (int frame = 0; frame < 40; ++frame) stage.frame();
  EXPECT_TRUE(sobs());
  tap("BtnInstruction");
  for (int frame = 0; frame < 40; ++frame) stage.frame();
  EXPECT_FALSE(sobs());
}

}  // namespace
