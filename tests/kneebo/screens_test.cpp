#include "tests/screens_test.h"

namespace {

using namespace framework;

class KneeboScreens : public ScreensTest {
 protected:
  KneeboScreens() : ScreensTest("Kneebo") {}
};

TEST_F(KneeboScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

}  // namespace
