#include "tests/level_test.h"

namespace {

using namespace framework;

class PemsyAtHome : public LevelTest {
 protected:
  PemsyAtHome() : LevelTest("Gingo") {}

  Level& level = begin(1);

  int costOfAMiss() {
    level.bar.put(50);
    press(middleOf(level, "tape"));
    press({400, 70});
    frames(15);  // it flies home
    return 50 - level.bar.step();
  }
};

TEST_F(PemsyAtHome, AMissCostsOnlyWhileSomebodyWaits) {
  EXPECT_EQ(costOfAMiss(), 0);
  playUntilWished(level, "h_Drattle", "hintH");
  EXPECT_EQ(costOfAMiss(), 2);
  playUntilWished(level, "m_tovik1", "hintM");
  EXPECT_EQ(costOfAMiss(), 2);
  playUntil(level, [&] { return level.shows("mom1:dnt_wry"); });
  EXPECT_EQ(costOfAMiss(), 2) << "while her mother consoles her";
}

TEST_F(PemsyAtHome, ABottleCapThatFliesBackCanStillBeHad) {
  playUntilWished(level, "h_Dbutton", "hintH");
  press(middleOf(level, "cap"));
  EXPECT_FALSE(level.carrying);
  playUntilWished(level, "h_Dcap", "hintH");
  for (int times = 0; times < 2; ++times) {
    press(middleOf(level, "cap"));
    EXPECT_EQ(level.carrying.twin(), "Dcap");
    frames(13);
    press({400, 70});
    frames(15);
  }
  EXPECT_TRUE(Player(level).win());
}

TEST_F(PemsyAtHome, HerBittenAppleStaysInHandUntilTheirMotherHasIt) {
  playUntilWished(level, "m_Dapple", "hintM");
  press(middleOf(level, "hitApple"));
  frames(13);
  press({740, 200});
  frames(15);
  EXPECT_EQ(level.carrying.twin(), "DhitApple");
  press(middleOf(level, "mom1"));
  EXPECT_TRUE(level.shows("mom1:look_apple"));
}

TEST_F(PemsyAtHome, TheirMotherWaitsAnewWhileTovikIsOnHisWay) {
  playUntilWished(level, "m_tovik2", "hintM");
  frames(50);
  press(middleOf(level, "tovik2"));
  frames(50);
  EXPECT_TRUE(wishes(level, "m_tovik2", "hintM"));
  EXPECT_TRUE(level.shows("mom1:normal"));
  frames(20);
  EXPECT_TRUE(level.shows("mom1:tense"));
}

}  // namespace
