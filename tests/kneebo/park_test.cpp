#include "tests/level_test.h"

namespace {

using namespace framework;

class InThePark : public LevelTest {
 protected:
  InThePark() : LevelTest("Kneebo") {}
};

TEST_F(InThePark, IsWonInEveryOrderInWhichSheCanWish) {
  std::set<std::string> orders;
  for (int shuffled = 0; shuffled < 5 * 4 * 3 * 2; ++shuffled) {
    int of = 5, left = shuffled;
    stage.chance = [&] {  // each way to shuffle five wishes
      const double drawn = (left % of + .5) / of;
      left /= of--;
      return drawn;
    };
    Level& level = begin(1);
    Player player(level);
    std::string story;
    player.beforeEachDeed = [&] { story += player.doing() + "\n"; };
    EXPECT_TRUE(player.win()) << "stuck after " << story;
    EXPECT_EQ(level.bar.points, 1600) << story;
    orders.insert(story);
  }
  EXPECT_EQ(orders.size(), 42u);
}

TEST_F(InThePark, SheStaysOnHerBallUntilTheDogHasItsBone) {
  stage.chance = [] { return .99; };  // nothing is shuffled
  Level& level = begin(1);
  playUntilWished(level, "bone_d", "hintD");
  frames(400);
  EXPECT_FALSE(level.object("hint").visible);
  const std::string place = level.shows("car:no_baby") ? "bouncing_ball" : "car";
  press(middleOf(level, place));
  EXPECT_FALSE(level.carrying);
  playUntilWished(level, "h_bench");
  host.playbacks.clear();
  press(middleOf(level, place));
  EXPECT_EQ(level.carrying.twin(), "Dbaby");
  EXPECT_TRUE(host.sounds("click"));
}

TEST_F(InThePark, AMissCostsForEverybodyWhoWaits) {
  stage.chance = [] { return .99; };  // nothing is shuffled, and the bar has risen by then
  Level& level = begin(1);
  const auto costs = [&] {
    frames(15);  // until the bar has risen
    level.bar.put(50);
    press(middleOf(level, "food"));
    press({400, 70});
    return 50 - level.bar.step();
  };
  playUntilWished(level, "bone_d", "hintD");
  EXPECT_EQ(costs(), 2);
  frames(15);  // it flies home
  playUntilWished(level, "h_bench");
  EXPECT_EQ(costs(), 2);
}

TEST_F(InThePark, TheArrowAnswersOnlyOnceItIsThereAndTimeStandsStill) {
  Level& level = begin(1);
  playUntil(level, [&] { return level.clip("hintArrow").frame() > 1; });
  const int left = level.clock.left();
  press({680, 226});
  EXPECT_FALSE(game.state.isLevelUp);
  frames(60);
  EXPECT_EQ(level.clock.left(), left);
  press({680, 226});
  EXPECT_TRUE(game.state.isLevelUp);
}

}  // namespace
