#include "tests/screens_test.h"

#include "links/settings.h"

namespace {

using namespace framework;

class SnuffoScreens : public ScreensTest {
 protected:
  SnuffoScreens() : ScreensTest("Snuffo") {}
};

TEST_F(SnuffoScreens, DrawEveryButtonTheyAnswerTo) { expectEveryButtonToBeDrawn(); }

TEST_F(SnuffoScreens, LeadThroughFourRuns) {
  const char* music[] = {"music-ingame1:180", "music-ingame2:36", "music-ingame4:36", "music-ingame4:36"};
  for (int run = 1; run <= 4; ++run) {
    game.soundController.stopAllSoundEffects();
    game.createTutorial();
    EXPECT_EQ(game.children()[0]->asClip()->frame(), run);
    EXPECT_EQ(host.sounding(), music[run - 1]);
    tap("btnStart");
    EXPECT_NE(findAnywhere(stage.root(), "btnPause"), nullptr);
    game.endLevel(1);
  }
  EXPECT_NE(findAnywhere(stage.root(), "BtnPlayAgain"), nullptr);
}

TEST_F(SnuffoScreens, LeadToHerSocialPageAlsoFromALevel) {
  tap("button_FB");
  game.startLevel();
  tap("button_FB");
  EXPECT_EQ(host.opened, std::vector(2, links::heroinesSocial));
}

TEST_F(SnuffoScreens, TurnThePagesOfTheInstructions) {
  tap("BtnInstruction");
  const stage::Clip& pages = *game.children()[0]->asClip();
  for (auto [button, page] : {std::pair{"btnNext", 2}, {"btnPrev", 1}}) {
    tap(button);
    EXPECT_EQ(pages.frame(), page);
  }
}

}  // namespace
