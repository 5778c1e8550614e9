#include "tests/level_test.h"

namespace {

using namespace framework;

constexpr int bath = 4, daysAtHome = 5;

class RashbyLevels : public LevelTest {
 protected:
  RashbyLevels() : LevelTest("Rashby") {}
};

TEST_F(RashbyLevels, AreWonByTheirOwnStories) {
  for (bool missing : {false, true}) winAll({{1, 1500}, {2, 900}, {3, 6100}, {4, 2300}, {5, 2500}}, missing);
}

TEST_F(RashbyLevels, EndWellHoweverTheyArePlayed) {
  const int levels = int(game.settings.levels.size());
  leaveRoomAroundHome(levels);
  dawdle(levels);
  pressWildly(levels, 40);
}

TEST_F(RashbyLevels, GoOnWhenTheClockHasRunOut) {
  for (int number = 1; number <= int(game.settings.levels.size()); ++number) {
    Level& level = begin(number);
    level.clock.start(1);
    frames(60);
    EXPECT_TRUE(Player(level).win()) << number;
    EXPECT_EQ(game.state.totalScore[size_t(number)], level.bar.points);
    EXPECT_EQ(game.state.star, 3);
  }
}

TEST_F(RashbyLevels, SheHasSpotsFromTheMirrorOn) {
  Level& level = begin(1);
  playUntilWished(level, "wantMirror");
  EXPECT_TRUE(level.shows("pemsyWears:nothing"));
  playUntil(level, [&] { return level.shows("baby1:seesInMirror"); });
  EXPECT_TRUE(level.shows("pemsyWears:spots"));
}

TEST_F(RashbyLevels, OnlyWhatIsAskedForStaysInHand) {
  Level& level = begin(1);
  playUntil(level, [&] { return level.shows("baby:ExpNormalBrush"); });
  frames(20);  // until she wishes for the paste, and the bar has risen
  const int bar = level.bar.step();
  const auto dropOnTheFloor = [&](const std::string& thing) {
    press(middleOf(level, thing));
    frames(10);  // no double tap
    press({660, 440});
    const bool flies = level.carrying.flying();
    frames(15);
    return flies;
  };
  EXPECT_TRUE(dropOnTheFloor("towel"));
  EXPECT_EQ(level.bar.step(), bar - 2);
  EXPECT_FALSE(dropOnTheFloor("toothPaste"));
  EXPECT_EQ(level.bar.step(), bar - 2);
}

TEST_F(RashbyLevels, TheBrushIsRinsedOnce) {  // also by who taps the tap again
  Level& level = begin(1);
  playUntil(level, [&] { return level.shows("waterPond:rinses"); });
  while (level.shows("waterPond:rinses")) stage.frame();
  press(middleOf(level, "waterPond.hitChock"));
  EXPECT_TRUE(level.shows("waterPond:off"));
  EXPECT_EQ(level.carrying.twin(), "DbrushNew");
}

TEST_F(RashbyLevels, AUsedTissueIsOnlyForTheBin) {
  Level& level = begin(2);
  playUntil(level, [&] { return level.carrying.twin() == "DusedTissue"; });
  for (const char* place : {"baby1", "tissue", "mom"}) press(middleOf(level, place));
  EXPECT_EQ(level.carrying.twin(), "DusedTissue");
  press(middleOf(level, "box"));
  EXPECT_FALSE(level.carrying);
}

TEST_F(RashbyLevels, SheIsThirstyUntilTheGlassIsHers) {
  Level& level = begin(2);
  playUntilWished(level, "wantGlass");
  press(middleOf(level, "water.hitGlass"));
  frames(30);
  EXPECT_TRUE(wishes(level, "wantGlass"));
  EXPECT_TRUE(level.shows("baby1:sobbing"));
}

// Each by itself, in whatever order; one sees which are left.
TEST_F(RashbyLevels, InTheTubEverythingIsDoneInAnyOrder) {
  Level& level = begin(bath);
  const auto left = [&](const std::string& places) { return level.places(places).size(); };
  playUntil(level, [&] { return level.carrying.twin() == "DliquidSoap"; });
  press(middleOf(level, "tub.s3"));
  press(middleOf(level, "tub.s2"));  // while the bottle still works there
  EXPECT_EQ(left("tub.s#"), 3);
  for (const char* spot : {"tub.s3", "tub.s1", "tub.s4"}) frames(20), press(middleOf(level, spot));
  EXPECT_EQ(left("tub.s#"), 1);
  frames(20);
  EXPECT_EQ(level.carrying.twin(), "DliquidSoap");

  playUntilWished(level, "wantOverHand", "hintM");
  for (const char* patch : {"tub.foam4", "tub.foam2", "tub.foam3"})
    stage.pointerMoves(middleOf(level, patch)), frames(1);
  EXPECT_EQ(left("tub.foam#"), 1);
  stage.pointerMoves(middleOf(level, "tub.foam1"));  // and without another stroke
  frames(8);
  EXPECT_TRUE(wishes(level, "wantHandShower", "hintM"));
}

TEST_F(RashbyLevels, TheWholeTowelDries) {  // not only where the finger is
  Level& level = begin(bath);
  playUntilWished(level, "wantTowelHands", "hintM");
  const size_t drops = level.places("baby1.wet.d#").size();
  const stage::Point drop = middleOf(level, "baby1.wet.d4");
  for (double y : {0, 2, 4}) stage.pointerMoves({drop.x + 40, drop.y + y}), frames(1);
  EXPECT_EQ(level.places("baby1.wet.d#").size(), drops - 1);
}

TEST_F(RashbyLevels, OfTheBathOnlyTheOilFliesBack) {
  Level& level = begin(bath);
  const auto dropOnTheFloor = [&](const std::string& thing) {
    press(middleOf(level, thing));
    frames(15);
    press({400, 460});
    return level.carrying.flying();
  };
  playUntilWished(level, "wantToy");
  for (const char* thing : {"oil", "bathDress"}) {  // nobody has asked for them yet
    EXPECT_FALSE(dropOnTheFloor(thing));
    EXPECT_FALSE(level.carrying);
  }
  EXPECT_FALSE(dropOnTheFloor("toy"));
  EXPECT_EQ(level.carrying.twin(), "Dtoy");
  playUntilWished(level, "wantCloth");
  EXPECT_TRUE(dropOnTheFloor("oil"));
}

TEST_F(RashbyLevels, ItIsTooEarlyForABoneBeforeSheWishesForIt) {
  Level& level = begin(daysAtHome);
  playUntil(level, [&] { return level.shows("baby2:watToDo"); });
  const auto give = [&] {
    press(middleOf(level, "bone"));
    frames(15);
    press(middleOf(level, "baby2"));
    return !level.carrying.flying();
  };
  EXPECT_FALSE(give());
  playUntilWished(level, "wantBone");
  EXPECT_TRUE(give());
  EXPECT_FALSE(level.object("hint").visible);
}

TEST_F(RashbyLevels, SevenDaysPassInSightAndTakeHerSpotsAway) {
  Level& level = begin(daysAtHome);
  playUntil(level, [&] { return level.shows("baby1:sleep"); });
  std::vector<std::string> days;
  for (int frame = 0; level.shows("baby1:sleep") && frame < 200; ++frame) {
    EXPECT_TRUE(level.shows("pemsyWears:spots"));
    press(middleOf(level, "rattle"));
    EXPECT_FALSE(level.carrying);
    const std::string day(level.clip("messageMc").label());
    if (days.empty() || days.back() != day) days.push_back(day);
    frames(1);
  }
  EXPECT_EQ(days, (std::vector<std::string>{"blank", "1 Day", "2 Days", "3 Days", "4 Days", "5 Days",
                                            "6 Days", "7 Days"}));
  EXPECT_TRUE(level.shows("pemsyWears:nothing"));
}

TEST_F(RashbyLevels, AfterTheLastDeedNothingCanBeTaken) {
  for (const auto& [number, pose, thing] : {std::tuple{1, "mom:goBedRoom", "towel"},
                                            {2, "bedSheet:covers", "mobile"},
                                            {3, "mom:endPosition", "videoGame"},
                                            {bath, "baby1:endLaugh", "towel"},
                                            {daysAtHome, "baby:playRattle", "morror"}}) {
    Level& level = begin(number);
    playUntil(level, [&, pose = pose] { return level.shows(pose); });
    press(middleOf(level, thing));
    EXPECT_FALSE(level.carrying) << number;
  }
}

}  // namespace
