#include "tests/screens_test.h"

namespace {

using namespace framework;

class GingoScreens : public ScreensTest {
 protected:
  GingoScreens() : ScreensTest("Gingo") {}

  std::string shown() { return game.screen().art().name; }
};

TEST_F(GingoScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(GingoScreens, LieOverTheTitle) {
  const std::string music = host.sounding();
  const std::pair<const char*, const char*> way[] = {
      {"BtnInstruction", "Instruction_Gingo"}, {"BtnBack", "Welcome_Gingo"},
      {"BtnSetting", "SettingScreen_Gingo"},   {"BtnCredit", "CreditScreen_Gingo"},
      {"BtnBack", "SettingScreen_Gingo"},      {"BtnBack", "Welcome_Gingo"}};
  for (auto [button, screen] : way) {
    tap(button);
    EXPECT_EQ(shown(), screen) << button;
  }
  game.soundController.stopAllSoundEffects();
  EXPECT_EQ(host.sounding(), music);
}

TEST_F(GingoScreens, LetPemsyLaughBeforeTheMenuComesBack) {
  game.createYouWin();
  frames(30);
  EXPECT_TRUE(host.sounds("bite"));
  frames(20);
  EXPECT_FALSE(host.sounds("bite"));
  EXPECT_TRUE(host.sounds("laugh"));
}

}  // namespace
