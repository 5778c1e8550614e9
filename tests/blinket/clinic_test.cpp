#include "tests/level_test.h"

namespace {

class BlinketClinic : public LevelTest {
 protected:
  BlinketClinic() : LevelTest("Blinket") {}
  framework::Level& level = begin(3);
};

TEST_F(BlinketClinic, IsWonByItsStory) { winAll({{3, 1000}}, false); }

TEST_F(BlinketClinic, HasTheTorchShineIntoBothEyes) {
  playUntil(level, [&] { return level.carrying.twin() == "DtourchMc"; });
  frames(10);
  const auto shineInto = [&](const std::string& eye) {
    EXPECT_TRUE(level.points("hand"));
    stage.pointerMoves(middleOf(level, "eyesMc.baby." + eye));
    frames(20);
    EXPECT_FALSE(level.points("hand"));
    frames(180);
  };
  const int points = level.bar.points;
  shineInto("hitEye1");
  EXPECT_TRUE(level.carrying);
  EXPECT_EQ(level.bar.points, points);
  shineInto("hitEye2");
  EXPECT_FALSE(level.carrying);
  EXPECT_EQ(level.bar.points, points + 100);
}

TEST_F(BlinketClinic, SeatsPemsyOnceTheChairIsUp) {
  playUntil(level, [&] { return level.carrying.twin() == "Dpemsy"; });
  const auto seated = [&] {
    press({424, 250});
    return !level.carrying;
  };
  level.clip("chairAnim").stopAt(5);
  EXPECT_FALSE(seated());
  level.clip("chairAnim").playFrom(6);
  frames(3);
  EXPECT_TRUE(seated());
}

}  // namespace
