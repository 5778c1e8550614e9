#include "tests/level_test.h"

namespace {

using namespace framework;

class DaysAtHome : public LevelTest {
 protected:
  DaysAtHome() : LevelTest("Kneebo") {}

  const int last = int(game.settings.levels.size());
  Level& level = begin(last);

  void playUntilWished(const std::string& wish) { LevelTest::playUntilWished(level, wish, "hintM"); }
  void take(const std::string& thing) { press(middleOf(level, thing)); }
  void dropBesideEverything() {
    frames(10);  // no double tap
    press({560, 70});
  }
};

TEST_F(DaysAtHome, HerMotherFirstRefusesAndThenIsSad) {
  for (const auto& [wish, who, place] : {std::tuple{"pemsy_m", "mom1", ""}, {"oil_m", "mom2", "2"}}) {
    playUntilWished(wish);
    frames(20);  // until the bar has risen
    const int bar = level.bar.step();
    for (const char* mood : {"no", "sad", "sad"}) {
      take("ball");
      dropBesideEverything();
      EXPECT_EQ(level.clip(who).label(), std::string(mood) + place);
      frames(40);
    }
    EXPECT_EQ(level.bar.step(), bar - 6);
  }
}

TEST_F(DaysAtHome, FourDaysPassInTheDark) {
  playUntilWished("btn_m");
  take("switchL");
  std::vector<std::string> days;
  for (int frame = 0; frame < 100; ++frame) {
    stage.frame();
    take("ball");
    const std::string& day = level.text("digiTime").text;
    if (!day.empty() && (days.empty() || days.back() != day)) days.push_back(day);
  }
  EXPECT_EQ(days, (std::vector<std::string>{"Day : 1", "Day : 2", "Day : 3", "Day : 4"}));
  EXPECT_TRUE(level.shows("light:day"));
}

TEST_F(DaysAtHome, TheNightStandsStillDuringAPause) {
  playUntilWished("btn_m");
  take("switchL");
  frames(30);
  game.pauseGame();
  frames(200);
  EXPECT_EQ(level.text("digiTime").text, "Day : 1");
}

TEST_F(DaysAtHome, OilTakenBeforeItIsAskedForCounts) {
  playUntil(level, [&] { return level.shows("mom2:check_injury"); });
  take("oil");
  while (!wishes(level, "oil_m", "hintM")) stage.frame();
  take("hitLeg");
  EXPECT_TRUE(level.shows("baby2:oil"));
}

TEST_F(DaysAtHome, AMissCostsEvenWhileOnlyTheHandAsks) {
  playUntil(level, [&] { return level.points("liftHand"); });
  frames(20);
  const int bar = level.bar.step();
  take("ball");
  dropBesideEverything();
  EXPECT_EQ(level.bar.step(), bar - 2);
}

}  // namespace
