#include "tests/level_test.h"

namespace {

using namespace framework;

class PawselVisit : public LevelTest {
 protected:
  PawselVisit() : LevelTest("Pawsel") {}

  Level& level() { return *findLevel(stage.root()); }
  void win(bool missing = false) {
    Player player(level());
    player.dropsWrongFirst = missing;
    ASSERT_TRUE(player.win()) << "stuck at " << player.doing();
    EXPECT_EQ(stage.missing, std::set<std::string>());
  }
  void pressOnPanel(const std::string& button) {
    frames(80);
    press(middleOf(level(), "levelUp.scoreBox." + button));
    frames(2);
  }
  // The cat's rat, with paint in the brush.
  Level& beginToPaint(const std::string& colour) {
    playUntil(begin(3), [&] { return level().carrying.twin() == "Dbrush1"; });
    press(middleOf(level(), "RatMc." + colour + "Pot"));
    EXPECT_TRUE(level().shows("Dbrush1:" + colour));
    return level();
  }
  // The rabbit's visit, where only that is left.
  Level& beginWithTheRabbit() {
    begin(3);
    for (size_t others : {2, 3, 4}) game.state.stars[others] = 1;
    game.startLevel();
    return level();
  }
  void draw(stage::Point from, stage::Point to) {
    stage.pointerPresses(from);
    stage.pointerMoves(to);
    stage.frame();
    stage.pointerReleases();
  }
  bool isPainted(const std::string& part, stage::Point at) {
    if (!level().has(part + ".paint")) return false;
    auto& paint = dynamic_cast<stage::Bitmap&>(level().object(part + ".paint"));
    const stage::Point own = paint.toOwn(at);
    return paint.pixels().row(int(own.y))[int(own.x)] != 0;
  }
};

TEST_F(PawselVisit, ARepeatedVisitBringsTheSamePetAtOnceAndReplacesItsPoints) {
  begin(3);
  win();
  EXPECT_EQ(level().bar.points, 1500);
  const int stars = game.state.starCount;
  pressOnPanel("btnReplay");
  EXPECT_TRUE(level().shows("lorsa:comeAnim"));
  win(true);
  EXPECT_EQ(level().bar.points, 1400);
  EXPECT_EQ(game.state.starCount, stars);
  EXPECT_EQ(game.state.totalScore[2], 1400 + 1300);
}

TEST_F(PawselVisit, AStrokeBeginsWhereTheFingerGoesDown) {
  beginToPaint("cyan");
  draw({400, 190}, {420, 190});
  draw({540, 190}, {560, 190});
  EXPECT_TRUE(isPainted("RatMc.cyanPaint1", {410, 190}));
  EXPECT_FALSE(isPainted("RatMc.cyanPaint1", {480, 190}));
  stage.pointerMoves({480, 190});
  stage.frame();
  EXPECT_FALSE(isPainted("RatMc.cyanPaint1", {480, 190})) << "without a finger";
}

TEST_F(PawselVisit, BothRedPartsOfTheRatAreAlike) {
  Level& level = beginToPaint("red");
  draw({330, 296}, {375, 296});
  EXPECT_TRUE(isPainted("RatMc.redPaint2", {350, 296}));
  EXPECT_TRUE(level.shows("RatMc.redPot:full"));
  draw({322, 108}, {352, 140});
  EXPECT_TRUE(level.shows("RatMc.redPot:empty"));
}

TEST_F(PawselVisit, TheRabbitIsTreated) {
  for (const bool missing : {false, true}) {
    beginWithTheRabbit();
    win(missing);
    EXPECT_EQ(level().bar.points, 2100);
  }
}

TEST_F(PawselVisit, GermsLeaveTheEarOneByOneInAnyOrder) {
  const std::string ear = "bunnyZoomMc.bunny";
  playUntil(beginWithTheRabbit(), [&] { return level().has(ear) && level().shows(ear + ":germs"); });
  press(middleOf(level(), ear + ".germ3"));
  press(middleOf(level(), ear + ".germ1"));
  EXPECT_TRUE(level().shows(ear + ".germ3:gone"));
  EXPECT_FALSE(level().shows(ear + ".germ1:gone")) << "while the other one leaves";
  for (const char* germ : {".germ1", ".germ2"}) {
    frames(8);
    press(middleOf(level(), ear + germ));
  }
  frames(10);
  EXPECT_TRUE(level().shows(ear + ":dirt"));
}

TEST_F(PawselVisit, AMissAtTheBasinCostsNothing) {
  playUntil(beginWithTheRabbit(), [&] { return level().carrying.twin() == "Dcarrot"; });
  const int bar = level().bar.step();
  frames(15);
  press({700, 120});
  frames(15);
  EXPECT_FALSE(level().carrying);
  EXPECT_TRUE(level().shows("carrotZoom.carrot:dirty"));
  EXPECT_EQ(level().bar.step(), bar);
  EXPECT_TRUE(level().shows("pemsy:normal"));
}

TEST_F(PawselVisit, NobodyLosesOnceLorsaHasLeftWithThePet) {
  playUntil(begin(3), [&] { return level().shows("lorsa:goPetAnim"); });
  frames(37);
  level().clock.start(1);
  frames(26);
  EXPECT_TRUE(game.state.isLevelUp);
}

}  // namespace
