#include "tests/level_test.h"

namespace {

using namespace framework;

class TummoxSwing : public LevelTest {
 protected:
  TummoxSwing() : LevelTest("Tummox") {}

  const int number = 3;
  Level& level = begin(number);

  void take(const std::string& thing) { press(middleOf(level, thing)); }
  void dropBesideEverything() {
    frames(14);  // no double tap
    press({400, 70});
    frames(14);  // until it is back
  }
};

TEST_F(TummoxSwing, IsWonByItsOwnStory) {
  for (bool missing : {false, true}) winAll({{number, 1500}}, missing);
}

TEST_F(TummoxSwing, HerMotherIsHeard) {
  playUntil(level, [&] { return level.shows("mom:mobile"); });
  frames(2);
  EXPECT_TRUE(host.sounds("momtalk"));
}

TEST_F(TummoxSwing, KissesStayInHandUntilThereAreThree) {
  playUntilWished(level, "lips");
  take("lip");
  for (const char* place : {"swing", "kisses.lip6", "kisses.lip6", "bathroom"}) {
    frames(14);
    take(place);
    EXPECT_EQ(level.carrying.twin(), "Dlip") << place;
  }
  take("kisses.lip6");
  EXPECT_FALSE(level.carrying);
  frames(5);
  EXPECT_TRUE(wishes(level, "water"));
}

TEST_F(TummoxSwing, AMissIsMindedOnlyByWhoIsThirsty) {
  for (auto [wish, costs] : {std::pair{"rub_hand1", 0}, {"water", 2}, {"heating", 0}}) {
    playUntilWished(level, wish);
    frames(65);  // until the bar has risen
    const int bar = level.bar.step();
    take("mobile");
    dropBesideEverything();
    EXPECT_EQ(level.bar.step(), bar - costs) << wish;
  }
}

TEST_F(TummoxSwing, TheHandStrokesWhileThatIsWished) {
  playUntilWished(level, "rub_hand1");
  frames(1);
  EXPECT_EQ(level.clip("bighand").frame(), 2);
  playUntilWished(level, "lips");
  frames(1);
  EXPECT_EQ(level.clip("bighand").frame(), 1);
}

}  // namespace
