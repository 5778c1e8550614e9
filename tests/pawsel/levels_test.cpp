#include "tests/level_test.h"
#include "tests/tap.h"

namespace {

using namespace framework;

constexpr int dressing = 1, quiz = 2, clinic = 3;

class PawselLevels : public LevelTest {
 protected:
  PawselLevels() : LevelTest("Pawsel") {}

  void press(const Level& level, const std::string& thing) { LevelTest::press(middleOf(level, thing)); }
  void missWith(const Level& level, const std::string& garment) {
    press(level, garment);
    frames(15);  // no double tap
    LevelTest::press({340, 440});
    frames(15);
  }
  // The dressing goes on with the quiz.
  Level& dress(bool missing = false) {
    Player player(begin(dressing));
    player.dropsWrongFirst = missing;
    EXPECT_TRUE(player.win()) << "stuck at " << player.doing();
    EXPECT_EQ(player.misses() > 0, missing);
    EXPECT_EQ(game.state.currentLevel, quiz);
    return *findLevel(stage.root());
  }
};

TEST_F(PawselLevels, AreWonInOneGo) {
  std::mt19937 random(1);
  stage.chance = [&] { return std::uniform_real_distribution<>(0, 1)(random); };
  for (bool missing : {false, true, false, true}) {
    Level& level = dress(missing);
    EXPECT_EQ(level.bar.points, 400);
    EXPECT_EQ(level.bar.step(), missing ? 27 : 33);
    EXPECT_GT(level.clock.left(), 150);
    EXPECT_TRUE(Player(level).win());
    EXPECT_EQ(level.bar.points, 1100);
    EXPECT_EQ(game.state.stars[1], 3);
    EXPECT_EQ(stage.missing, std::set<std::string>());
  }
}

TEST_F(PawselLevels, EndWellHoweverTheyArePlayed) {
  leaveRoomAroundHome(clinic);
  dawdle(clinic);
  pressWildly(clinic, 60);
}

TEST_F(PawselLevels, SheRefusesWhatComesLater) {
  Level& level = begin(dressing);
  playUntil(level, [&] { return level.bar.points == 100; });
  const int bar = level.bar.step();
  press(level, "gloves");
  EXPECT_TRUE(level.shows("pemsy:noAnim"));
  EXPECT_FALSE(level.carrying);
  EXPECT_EQ(level.bar.step(), bar);
  frames(15);
  EXPECT_TRUE(level.shows("pemsy:normal"));
}

TEST_F(PawselLevels, EachGarmentDroppedBesideHerCosts) {
  Level& level = begin(dressing);
  playUntil(level, [&] { return level.bar.points == 200; });
  for (const auto& [mood, bar] : {std::pair{"tense", 15}, {"sobbing", 13}, {"sobbing", 11}}) {
    missWith(level, "coat");
    EXPECT_TRUE(level.shows(std::string("pemsy:") + mood));
    EXPECT_EQ(level.bar.step(), bar);
  }
  press(level, "coat");
  frames(15);
  press(level, "pemsy");
  EXPECT_TRUE(level.shows("pemsy:coatAnim"));
}

TEST_F(PawselLevels, ThereIsTimeForTheQuizHoweverLongTheDressingTook) {
  Level& level = begin(dressing);
  playUntil(level, [&] { return level.shows("pemsy:wow"); });
  level.clock.start(5);
  while (level.onStage()) frames(1);
  Level& next = *findLevel(stage.root());
  EXPECT_EQ(next.clock.left(), 75);
  EXPECT_TRUE(Player(next).win());
  EXPECT_EQ(game.state.totalScore[1], next.bar.points + 5 * next.clock.left());
}

TEST_F(PawselLevels, TheClockMayRunOutWhileSheLaughs) {
  for (int number : {dressing, quiz}) {
    Level& level = begin(number);
    playUntil(level, [&] { return level.shows("pemsy:endLaugh"); });
    level.timeIsUp();
    EXPECT_NE(findAnywhere(stage.root(), "BtnPlayAgain"), nullptr) << number;
  }
}

TEST_F(PawselLevels, AWrongToolCostsNothingAndOthersAreOffered) {
  Level& level = begin(quiz);
  const int points = level.bar.points;
  std::set<std::string> answers;
  for (int mistakes = 0; mistakes < 4; ++mistakes) {
    while (!level.answers(level.object("opt3"))) frames(1);
    press(level, "opt3");
    answers.emplace(level.clip("pemsy").label());
    EXPECT_FALSE(level.answers(level.object("opt1")));
  }
  EXPECT_EQ(answers, (std::set<std::string>{"noAnim", "wrongAnim", "oopsAnim", "focusAnim"}));
  EXPECT_EQ(level.bar.points, points);
  EXPECT_TRUE(Player(level).win());
}

TEST_F(PawselLevels, WhoHesitatesIsSpokenToAndThenShownTheTool) {
  Level& level = begin(quiz);
  while (!level.answers(level.object("opt1"))) frames(1);
  frames(31);
  const std::string prompt(level.clip("pemsy").label());
  EXPECT_TRUE(prompt == "selectTool" || prompt == "commonAnim" || prompt == "canDoIt") << prompt;
  EXPECT_EQ(level.object("opt1").rotation, 0);
  const auto shaken = [&] { return level.object("opt1").rotation != 0; };
  for (int i = 0; i < 70 && !shaken(); ++i) frames(1);
  EXPECT_TRUE(shaken());
  press(level, "opt1");
  EXPECT_EQ(level.object("opt1").rotation, 0);
}

TEST_F(PawselLevels, TheQuizIsReplayedFromTheDressingOn) {
  Level& level = begin(quiz);
  EXPECT_TRUE(Player(level).win());
  frames(20);
  tap("btnReplay");  // while the stars are counted out
  EXPECT_TRUE(level.onStage());
  frames(30);
  tap("btnReplay");
  EXPECT_EQ(game.state.currentLevel, dressing);
  EXPECT_TRUE(host.sounds("click"));
  EXPECT_TRUE(findLevel(stage.root())->has("shirt"));
}

}  // namespace
