#include "tests/screens_test.h"

namespace {

class RashbyScreens : public ScreensTest {
 protected:
  RashbyScreens() : ScreensTest("Rashby") {}
};

TEST_F(RashbyScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(RashbyScreens, LetHerSobOnAndOffBeforeTheMirror) {
  std::string heard;
  for (int frame = 0; frame < 98; ++frame) {
    stage.frame();
    if (heard.empty() || (heard.back() == '1') != host.sounds("sob")) heard += host.sounds("sob") ? '1' : '0';
  }
  EXPECT_EQ(heard.substr(heard.find('1')), "1010");
}

}  // namespace
