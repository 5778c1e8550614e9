#include "tests/screens_test.h"

namespace {

class RashbyScreens : public ScreensTest {
 protected:
  RashbyScreens() : ScreensTest("Rashby") {}
};

TEST_F(RashbyScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(RashbyScreens, LetHerSobOnAndOffBeforeTheMirror) {
  const auto sobs = [this] { return host.sounding().find("sob") != std::string::npos; };
  std::string heard;
  for (int frame = 0; frame < 98; ++frame) {
    stage.frame();
    if (heard.empty() || (heard.back() == '1') != sobs()) heard += sobs() ? '1' : '0';
  }
  EXPECT_EQ(heard.substr(heard.find('1')), "1010");
}

}  // namespace
