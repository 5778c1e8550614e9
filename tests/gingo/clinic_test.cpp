#include "tests/level_test.h"

namespace {

using namespace framework;

// The last two levels: Pemsy's examination, and her treatment.
class PemsyAtTheClinic : public LevelTest {
 protected:
  PemsyAtTheClinic() : LevelTest("Gingo") {}

  Level& beginExamination() { return begin(int(game.settings.levels.size()) - 1); }
  Level& beginTreatment() { return begin(int(game.settings.levels.size())); }

  void take(const Level& level, const std::string& thing) {
    press(middleOf(level, thing));
    frames(13);  // no double tap
  }
};

TEST_F(PemsyAtTheClinic, NoStepOfTheExaminationIsSkipped) {
  Level& level = beginExamination();
  playUntilWished(level, "d_baby1", "hintD");
  take(level, "baby1");
  press(middleOf(level, "mom2"));  // where she is taken in the end
  EXPECT_EQ(level.carrying.twin(), "Dbaby");
  EXPECT_TRUE(Player(level).win());
  EXPECT_EQ(level.bar.points, 2000);
}

TEST_F(PemsyAtTheClinic, TheDoctorFirstRefusesAndThenFrowns) {
  Level& level = beginExamination();
  playUntilWished(level, "d_DapronH", "hintD");
  const int bar = level.bar.step();
  for (const char* mood : {"no", "tense"}) {
    take(level, "phone");
    press({660, 260});
    EXPECT_TRUE(level.shows(std::string("doc:") + mood)) << mood;
    frames(30);
  }
  EXPECT_EQ(level.bar.step(), bar - 4);
}

TEST_F(PemsyAtTheClinic, TheDoctorFrownsWhileSheIsOnHerWay) {
  Level& level = beginExamination();
  playUntilWished(level, "d_baby1", "hintD");
  take(level, "baby1");
  frames(60);
  EXPECT_TRUE(level.shows("doc:tense"));
  press(middleOf(level, "hitChair"));
  EXPECT_TRUE(level.shows("doc:normal"));
}

TEST_F(PemsyAtTheClinic, WhatIsTakenOffHerStaysInHand) {
  Level& level = beginExamination();
  playUntilWished(level, "d_DapronH1", "hintD");
  const int bar = level.bar.step();
  take(level, "baby2.apronH1");
  press({660, 260});
  frames(15);
  EXPECT_EQ(level.carrying.twin(), "DapronH1");
  EXPECT_EQ(level.bar.step(), bar);
  press(middleOf(level, "hitApronH"));
  EXPECT_FALSE(level.carrying);
  EXPECT_EQ(level.bar.step(), bar + 4);
}

TEST_F(PemsyAtTheClinic, TheXrayStaysOnTheTablet) {
  Level& level = beginExamination();
  playUntilWished(level, "d_Dtab", "hintD");
  for (int times = 0; times < 2; ++times) {
    EXPECT_TRUE(level.shows("tab:x-ray"));
    take(level, "tab");
    EXPECT_EQ(level.carrying.twin(), "Dtab");
    press({660, 260});
    frames(15);
  }
  EXPECT_TRUE(level.object("tab").visible);
}

TEST_F(PemsyAtTheClinic, FromNearbyOnlyTheToolThatIsAskedForCanBeTaken) {
  Level& level = beginTreatment();
  playUntilWished(level, "d_DwaterSucker", "hintD");
  frames(15);  // until the last tool is back
  const int bar = level.bar.step();
  for (const char* other : {"waterJet", "probe", "toothpaste", "brush", "genigel", "massager"}) {
    take(level, other);
    EXPECT_FALSE(level.carrying) << other;
  }
  take(level, "waterSucker");
  press({760, 200});
  frames(15);
  EXPECT_EQ(level.carrying.twin(), "DwaterSucker");
  EXPECT_EQ(level.bar.step(), bar);
}

TEST_F(PemsyAtTheClinic, TheBrushIsHeardHoweverSlowlyItMoves) {
  for (int number : {2, 4}) {
    Level& level = begin(number);
    playUntil(level, [&] { return level.carrying.twin() == "Dbrush"; });
    frames(13);
    host.playbacks.clear();
    const stage::Point mouth = middleOf(level, "hitMouth");
    for (int stroke = 0; stroke < 10; ++stroke) {
      stage.pointerMoves({mouth.x + stroke, mouth.y});
      frames(20);
      EXPECT_TRUE(host.sounds("brush")) << stroke;
    }
    ASSERT_EQ(host.playbacks.size(), 1u) << "begun more than once";
    EXPECT_GT(host.playbacks[0]->repeats, 0);
    frames(20);
    EXPECT_FALSE(host.sounds("brush")) << "while it rests";
  }
}

TEST_F(PemsyAtTheClinic, TheBookOfTipsCanBeClosedAtAnyTime) {
  for (auto [number, written, points] : {std::tuple{2, 165, 2100}, {4, 242, 3100}})
    for (int looked : {0, 1, 2, 14, 60, 102, 103, 104, written - 2}) {
      Level& level = begin(number);
      playUntil(level, [&] { return level.shows("popUp:stop1"); });
      frames(looked);
      ASSERT_TRUE(level.shows("popUp:stop1")) << looked;
      press(middleOf(level, "popUp.btnExit"));
      press(middleOf(level, "popUp.btnExit"));
      EXPECT_TRUE(Player(level).win()) << looked;
      EXPECT_EQ(level.bar.points, points) << looked;
    }
}

TEST_F(PemsyAtTheClinic, NothingBehindTheBookCanBeTaken) {
  Level& level = beginTreatment();
  playUntil(level, [&] { return level.shows("popUp:stop1"); });
  for (double x = 130; x < 800; x += 20)
    for (double y = 70; y < 480; y += 20) {
      if (level.object("popUp.btnExit").boundsOnStage().contains({x, y})) continue;
      press({x, y});
      ASSERT_FALSE(level.carrying) << level.carrying.twin();
    }
}

}  // namespace
