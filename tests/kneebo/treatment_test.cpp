#include "stage/figure.h"
#include "tests/level_test.h"

namespace {

using namespace framework;

class TreatingAKnee : public LevelTest {
 protected:
  TreatingAKnee() : LevelTest("Kneebo") {}

  void take(const Level& level, const std::string& thing) {
    press(middleOf(level, thing));
    frames(30);  // no double tap
  }
  int barAfterItHasRisen(const Level& level) {
    frames(30);
    return level.bar.step();
  }
};

TEST_F(TreatingAKnee, HerMotherWashesOnlyOnceTheShowerHasRunForAWhile) {
  Level& level = begin(2);
  playUntilWished(level, "m_shower", "hintM");
  take(level, "shower");
  take(level, "mom");
  EXPECT_EQ(level.bar.points, 200);
  frames(30);
  press(middleOf(level, "mom"));
  EXPECT_EQ(level.bar.points, 300);
  int washing = 0;
  for (; !level.shows("shower:off"); ++washing) stage.frame();
  EXPECT_GT(washing, 80);
}

TEST_F(TreatingAKnee, SheSobsOverMilkWhileSheWantsHerMother) {
  Level& level = begin(2);
  playUntilWished(level, "h_mom", "hint");
  const int bar = barAfterItHasRisen(level);
  take(level, "milk");
  take(level, "baby");
  EXPECT_TRUE(level.shows("baby:sob_w1"));
  EXPECT_EQ(level.bar.step(), bar - 2);
}

TEST_F(TreatingAKnee, WhoIsLiftedKeepsTheMoodTheyHad) {
  Level& level = begin(2);
  playUntilWished(level, "m_pemsy1", "hintM");
  dynamic_cast<stage::Figure&>(*level.clip("baby").children().front()).feel("cries");
  take(level, "baby");
  EXPECT_EQ(dynamic_cast<stage::Figure&>(*level.clip("Dbaby").children().front()).mood(), "cries");
}

TEST_F(TreatingAKnee, HerMotherGrowsSadWhileSheIsCarriedAbout) {
  for (int number : {2, 3}) {
    Level& level = begin(number);
    playUntil(level, [&] { return level.carrying.twin() == "Dbaby"; });
    EXPECT_TRUE(level.shows("mom:normal"));
    frames(80);
    EXPECT_TRUE(level.shows("mom:sad"));
    press(middleOf(level, number == 2 ? "hitPemsy" : "hitChair"));
    EXPECT_TRUE(level.shows("mom:normal"));
  }
}

TEST_F(TreatingAKnee, NobodySmilesAtTearsAsIfNothingHadHappened) {
  Level& level = begin(2);
  playUntilWished(level, "m_soap", "hintM");
  const auto person = [&](const char* who) {
    return dynamic_cast<stage::Figure*>(level.clip(who).children().front().get());
  };
  for (const char* who : {"baby", "mom"}) person(who)->feel("normal");
  frames(2);
  EXPECT_EQ(person("mom")->mood(), "normal");
  person("baby")->feel("cries");
  frames(2);
  EXPECT_EQ(person("mom")->mood(), "tender");
  EXPECT_EQ(person("baby")->mood(), "cries");
  person("mom")->feel("reads");
  EXPECT_EQ(person("mom")->mood(), "tender");
}

TEST_F(TreatingAKnee, NothingIsTakenUntilTheDogHasLeft) {
  Level& level = begin(2);
  playUntilWished(level, "m_dog", "hintM");
  take(level, "dog");
  while (!level.shows("dog:blank")) {
    press(middleOf(level, "chocolate"));
    EXPECT_FALSE(level.carrying);
    stage.frame();
  }
  frames(13);  // no double tap
  take(level, "chocolate");
  EXPECT_TRUE(level.carrying);
}

TEST_F(TreatingAKnee, HerDollIsLaidDownOnce) {
  Level& level = begin(3);
  playUntilWished(level, "d_panda", "hintD");
  const int points = level.bar.points;
  for (int times = 0; times < 2; ++times) {
    take(level, "doll");
    EXPECT_EQ(level.carrying.twin(), "Ddoll");
    take(level, "hitDoll1");
    frames(15);
    EXPECT_FALSE(level.carrying);
  }
  EXPECT_EQ(level.bar.points, points);
  EXPECT_TRUE(wishes(level, "d_panda", "hintD"));
}

TEST_F(TreatingAKnee, ASyringeThatFliesBackIsStillFull) {
  Level& level = begin(3);
  playUntilWished(level, "d_injection1", "hintD");
  take(level, "injection");
  EXPECT_EQ(level.carrying.twin(), "Dinjection");
  take(level, "dustbin");
  frames(15);
  EXPECT_TRUE(level.shows("injection:full"));
  EXPECT_TRUE(wishes(level, "d_injection1", "hintD"));
  take(level, "injection");
  take(level, "hitClean");
  EXPECT_TRUE(level.shows("baby:apply_injection"));
}

TEST_F(TreatingAKnee, TheDoctorFirstRefusesAndThenIsSad) {
  Level& level = begin(3);
  playUntilWished(level, "d_hammer", "hintD");
  const int bar = barAfterItHasRisen(level);
  for (const char* mood : {"no", "sad", "sad"}) {
    take(level, "tape");
    press(middleOf(level, "dustbin"));
    EXPECT_TRUE(level.shows(std::string("doctor:") + mood)) << mood;
    frames(40);
  }
  EXPECT_EQ(level.bar.step(), bar - 6);
}

TEST_F(TreatingAKnee, WhoThinksForThreeSecondsBeforeEachDeedWinsAtTheDoctors) {
  Player player(begin(3));
  player.beforeEachDeed = [&] { frames(90); };
  EXPECT_TRUE(player.win()) << "out of time at " << player.doing();
}

}  // namespace
