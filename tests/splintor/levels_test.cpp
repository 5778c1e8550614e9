#include "tests/level_test.h"

namespace {

using namespace framework;

class SplintorLevel : public LevelTest {
 protected:
  SplintorLevel() : LevelTest("Splintor") {}
};

TEST_F(SplintorLevel, IsWonByItsOwnStory) {
  for (bool missing : {false, true})
    for (auto [chance, points] : {std::pair{.2, 1600}, {.7, 1700}}) {  // the book first, or the piano
      stage.chance = [chance] { return chance; };
      winAll({{1, points}, {2, 3400}, {3, 3900}, {4, 3600}}, missing);
    }
}

TEST_F(SplintorLevel, LeadsToTheNextCardOnceItIsWon) {
  Level& level = begin(1);
  ASSERT_TRUE(Player(level).win());
  frames(20);
  press(middleOf(level, "levelUp.scoreBox.btnNext"));
  EXPECT_EQ(game.children()[0]->asClip()->frame(), 2);
}

TEST_F(SplintorLevel, WildPressesNeverMakeALevelHang) { pressWildly(4, 40); }

TEST_F(SplintorLevel, NobodyIsEverTooUnhappyForWhatIsWished) { dawdle(4); }

TEST_F(SplintorLevel, NothingToPressLiesBesideHome) { leaveRoomAroundHome(4); }

TEST_F(SplintorLevel, HerMotherMindsAMissToo) {
  Level& level = begin(1);
  playUntilWished(level, "h_askpemsy");
  frames(40);  // until the bar has risen
  const int bar = level.bar.step();
  for (const stage::Point p : {middleOf(level, "book"), stage::Point{300, 430}}) press(p);
  EXPECT_EQ(level.bar.step(), bar - 2);
}

TEST_F(SplintorLevel, TheScissorsAreHeardOnlyWhileTheyCut) {
  Level& level = begin(4);
  playUntil(level, [&] { return level.shows("pemsy:sobbingscissorplaster"); });
  EXPECT_EQ(std::count_if(host.playbacks.begin(), host.playbacks.end(),
                          [](auto& playback) { return playback->name == "scissors"; }),
            1);
}

TEST_F(SplintorLevel, WhatWasGivenCanOnlyBeTakenOnceTheStoryBringsItBack) {
  Level& level = begin(2);
  playUntilWished(level, "h_duck", "ohint");
  const stage::Point duck = middleOf(level, "duck");
  for (const stage::Point p : {duck, middleOf(level, "doc"), duck}) press(p);
  EXPECT_FALSE(level.carrying);
  playUntilWished(level, "h_askhand", "ohint");
  frames(20);
  press(duck);
  EXPECT_EQ(level.carrying.twin(), "Dduck");
}

}  // namespace
