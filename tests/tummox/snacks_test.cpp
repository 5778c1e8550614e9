#include "tests/level_test.h"

namespace {

using namespace framework;

// Level 1, which goes on in the bedroom as level 2.
class TummoxSnacks : public LevelTest {
 protected:
  TummoxSnacks() : LevelTest("Tummox") {}

  // Until she is in her bedroom.
  Level& goToBedroom() {
    EXPECT_TRUE(Player(begin(1)).win());
    return *findLevel(stage.root());
  }
};

TEST_F(TummoxSnacks, AreWonByTheirOwnStoriesInAnyOrder) {
  std::mt19937 random(1);
  stage.chance = [&] { return std::uniform_real_distribution<>(0, 1)(random); };
  std::set<std::string> orders, games;
  for (int round = 0; round < 24; ++round) {
    std::string order, game;
    for (std::string* wishes : {&order, &game}) {
      Level& level = wishes == &order ? begin(1) : *findLevel(stage.root());
      const auto kept = level.shared_from_this();
      Player player(level);
      player.dropsWrongFirst = round % 2;
      player.beforeEachDeed = [&] {
        const std::string wish(level.clip("hint.hint").label());
        if (wishes->find(wish) == std::string::npos) *wishes += wish + " ";
      };
      EXPECT_TRUE(player.win()) << "stuck at " << player.doing() << " after " << *wishes;
      EXPECT_EQ(level.bar.points, wishes == &order ? 700 : 2500) << *wishes;
    }
    orders.insert(order), games.insert(game);
  }
  EXPECT_EQ(orders.size(), 6u);
  EXPECT_EQ(games.size(), 2u);
  EXPECT_EQ(stage.missing, std::set<std::string>());
}

TEST_F(TummoxSnacks, TheClockStandsAtTheBedroomDoor) {
  Level& level = begin(1);
  playUntil(level, [&] { return level.points("bedroomHand"); });
  level.clock.start(3);
  frames(300);
  EXPECT_EQ(level.clock.left(), 3);
  const int bar = level.bar.step();
  press(middleOf(level, "bedroom"));
  Level& bedroom = *findLevel(stage.root());
  EXPECT_EQ(bedroom.clock.left(), 100);
  EXPECT_EQ(bedroom.bar.step(), bar);
  EXPECT_EQ(bedroom.bar.points, 700);
}

TEST_F(TummoxSnacks, SheLooksAboutWhileSheWaitsAtTheDoor) {
  Level& level = begin(1);
  playUntil(level, [&] { return level.points("bedroomHand"); });
  for (int time = 0; time < 3; ++time) {
    frames(45);
    EXPECT_TRUE(level.shows("baby_stand:watch"));
    EXPECT_TRUE(host.sounds("watch"));
    frames(30);
    EXPECT_TRUE(level.shows("baby_stand:normal"));
  }
}

TEST_F(TummoxSnacks, PemsyIsLiftedOnlyWhenSheWishesIt) {
  Level& level = begin(1);
  playUntilWished(level, "rabbit");
  press(middleOf(level, "baby"));
  EXPECT_FALSE(level.carrying);
  playUntilWished(level, "baby");
  press(middleOf(level, "baby"));
  press({250, 450});
  EXPECT_EQ(level.carrying.twin(), "Dbaby");  // and never dropped on the way
}

TEST_F(TummoxSnacks, TheEmptyBottleStaysEmpty) {
  Level& level = begin(1);
  playUntil(level, [&] { return level.shows("milk:empty"); });
  EXPECT_FALSE(host.sounds("drink"));
  frames(30);
  press(middleOf(level, "milk"));
  EXPECT_TRUE(level.shows("Dmilk:empty"));
  frames(15);
  press({700, 440});
  frames(15);
  EXPECT_TRUE(level.object("milk").visible);
  EXPECT_TRUE(level.shows("milk:empty"));
}

TEST_F(TummoxSnacks, TheBathroomStaysShutUntilSheIsReady) {
  Level& level = goToBedroom();
  playUntil(level, [&] { return level.shows("bathroom:taken"); });
  press(middleOf(level, "bathroom"));
  EXPECT_TRUE(level.shows("bathroom:taken"));
  frames(36);
  EXPECT_FALSE(level.shows("bathroom:shut"));  // her shadow is still there
  press(middleOf(level, "bathroom"));
  EXPECT_TRUE(level.shows("bathroom:open"));
}

TEST_F(TummoxSnacks, NobodyLosesInTheFinalPose) {
  Level& level = goToBedroom();
  playUntil(level, [&] { return level.ending; });
  level.clock.start(1);
  frames(25);
  EXPECT_TRUE(game.state.isLevelUp);
  EXPECT_EQ(game.state.star, 1);
}

}  // namespace
