#include "tests/screens_test.h"

namespace {

using namespace framework;

class BlinketScreens : public ScreensTest {
 protected:
  BlinketScreens() : ScreensTest("Blinket") {}
};

TEST_F(BlinketScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

}  // namespace
