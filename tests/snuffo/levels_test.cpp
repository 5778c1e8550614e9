#include "tests/level_test.h"

namespace {

using namespace framework;

class SnuffoLevel : public LevelTest {
 protected:
  SnuffoLevel() : LevelTest("Snuffo") {}
};

TEST_F(SnuffoLevel, IsWonByItsOwnStory) {
  for (double chance : {.2, .7})  // whether she wishes for the teddy or the piano
    for (bool missing : {false, true}) {
      stage.chance = [chance] { return chance; };
      winAll({{1, 200}, {2, 1000}, {3, 2100}, {4, 1400}}, missing);
    }
}

TEST_F(SnuffoLevel, WildPressesNeverMakeALevelHang) { pressWildly(4, 40); }

TEST_F(SnuffoLevel, NobodyIsEverTooUnhappyForWhatIsWished) { dawdle(4); }

TEST_F(SnuffoLevel, NothingToPressLiesBesideHome) { leaveRoomAroundHome(4); }

TEST_F(SnuffoLevel, TheBarRunsBackWhilePemsyCriesOverAWrongThing) {
  Level& level = begin(3);
  playUntilWished(level, "backSeat");
  frames(40);  // until the bar has risen
  const int bar = level.bar.step();
  for (const char* place : {"teddy", "baby.babyHit"}) press(middleOf(level, place));
  EXPECT_TRUE(level.shows("baby.head:tensed"));
  EXPECT_EQ(level.bar.step(), bar - 1);
  frames(32);
  EXPECT_EQ(level.bar.step(), bar - 3);
  press(middleOf(level, "baby.babyHit"));
  frames(32);
  EXPECT_GT(level.bar.step(), bar - 3);
}

TEST_F(SnuffoLevel, AThingDroppedBesidePemsyOnlyFliesHome) {
  Level& level = begin(3);
  playUntilWished(level, "backSeat");
  for (const stage::Point p : {middleOf(level, "teddy"), stage::Point{400, 70}}) press(p);
  EXPECT_TRUE(level.shows("baby.head:normal"));
}

TEST_F(SnuffoLevel, OneDrawerIsOpenAtATime) {
  Level& level = begin(2);
  for (const char* drawer : {"drawer1", "drawer3"}) press(middleOf(level, drawer));
  EXPECT_TRUE(level.shows("drawer1:shut"));
  EXPECT_TRUE(level.shows("drawer3:open"));
}

TEST_F(SnuffoLevel, ScissorsAreNoToy) {
  Level& level = begin(2);
  for (const char* thing : {"drawer3", "drawer3.dScissor"}) {
    frames(1);
    press(middleOf(level, thing));
  }
  EXPECT_FALSE(level.carrying);
}

TEST_F(SnuffoLevel, OnlyTheRightMedicineWillDo) {
  Level& level = begin(3);
  playUntilWished(level, "findBottle");
  press(middleOf(level, "drawer1"));
  frames(13);  // no double tap
  for (const char* wrong : {"dbottle2", "dbottle3"}) {
    press(middleOf(level, std::string("drawer1.") + wrong));
    ASSERT_EQ(level.carrying.twin(), std::string("D") + wrong);
    press(middleOf(level, "bottle1"));
    frames(15);
    EXPECT_TRUE(wishes(level, "findBottle"));
    EXPECT_FALSE(level.carrying);
  }
}

TEST_F(SnuffoLevel, EachStoryHasItsOwnChapters) {
  for (auto [run, first] : {std::pair{2, "fever"}, {3, "cough"}, {4, "hand"}})
    EXPECT_TRUE(begin(run).shows(std::string("stepText:") + first));
}

TEST_F(SnuffoLevel, AFruitFliesHomeWhenTheHandComesThatRubsPemsyAwake) {
  Level& level = begin(1);
  frames(50);
  press(middleOf(level, "apple"));
  const double home = level.object("apple").x;
  stage.pointerMoves({300, 200});
  for (int frame = 0; frame < 60 && level.carrying.twin() != "DbigHand"; ++frame) frames(1);
  EXPECT_TRUE(level.object("apple").visible);
  EXPECT_LT(level.object("apple").x, home - 100);
  frames(20);
  EXPECT_EQ(level.object("apple").x, home);
}

TEST_F(SnuffoLevel, TheThermometerClimbsInSightAndTheClockStandsAtTheEnd) {
  Level& level = begin(1);
  playUntil(level, [&] { return level.text("baby.temp.temp1").text == "102"; });
  frames(41);
  const int left = level.clock.left();
  EXPECT_EQ(level.bar.step(), 100);
  frames(14);
  EXPECT_TRUE(game.state.isLevelUp);
  EXPECT_EQ(level.clock.left(), left);
}

}  // namespace
