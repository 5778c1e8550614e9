#include "stage/things.h"
#include "tests/level_test.h"

namespace {

using namespace framework;

const std::string closeUp = "gorboZoomMc", fur = closeUp + ".gorbo";

class PawselDog : public LevelTest {
 protected:
  PawselDog() : LevelTest("Pawsel") {}

  // All others have been here before.
  Level& beginWithDog() {
    begin(3);
    game.state.stars = {0, 3, 3, 0, 3, 3};
    game.startLevel();
    return *findLevel(stage.root());
  }
  void press(const Level& level, const std::string& thing) { LevelTest::press(middleOf(level, thing)); }
  void choose(const Level& level, const std::string& bandAid) {
    press(level, closeUp + ".bandAid");
    frames(8);
    press(level, closeUp + ".popMc.mc." + bandAid);
    frames(8);
  }
  static int picturesIn(const stage::Object& object, const std::string& name) {
    const auto* image = dynamic_cast<const stage::Image*>(&object);
    int count = image && image->picture->name == name;
    for (auto& child : object.children()) count += picturesIn(*child, name);
    return count;
  }
};

TEST_F(PawselDog, IsTreatedHoweverMuchIsDroppedWrongly) {
  for (bool missing : {false, true}) {
    Level& level = beginWithDog();
    Player player(level);
    player.dropsWrongFirst = missing;
    EXPECT_TRUE(player.win()) << "stuck at " << player.doing();
    EXPECT_EQ(level.bar.points, 1900);
    EXPECT_EQ(player.misses() > 0, missing);
    EXPECT_EQ(stage.missing, std::set<std::string>());
  }
}

TEST_F(PawselDog, PestsGoIntoTheJarOneByOne) {
  Level& level = beginWithDog();
  playUntil(level, [&] { return level.carrying.twin() == "Dtweezer"; });
  frames(10);
  const auto left = [&] {
    return level.places(fur + ".nill#").size() + level.places(fur + ".spider#").size();
  };
  press(level, closeUp + ".jar");
  EXPECT_EQ(left(), 8);
  press(level, fur + ".spider2");
  press(level, fur + ".nill4");
  EXPECT_EQ(left(), 7);
  EXPECT_TRUE(level.shows("Dtweezer:spider"));
  press(level, closeUp + ".jar");
  press(level, fur + ".nill4");
  EXPECT_EQ(left(), 7) << "while one still falls";
  frames(8);
  press(level, fur + ".nill4");
  EXPECT_EQ(left(), 6);
  EXPECT_EQ(level.bar.points, 400);
}

TEST_F(PawselDog, HisBandAidsStayOn) {
  Level& level = beginWithDog();
  playUntil(level, [&] { return level.shows(fur + ":finalGorbo"); });
  const int points = level.bar.points;
  choose(level, "purple2");
  press(level, fur + ".wound2");
  choose(level, "pink1");
  press(level, fur + ".wound2");
  EXPECT_TRUE(level.carrying) << "where there is one already";
  press(level, fur + ".wound1");
  EXPECT_EQ(level.bar.points, points + 200);
  for (const char* place : {"gorbo", "Dgorbo", "basket", "lorsa"}) {
    playUntil(level, [&] { return picturesIn(level.object(place), "fur/pink") == 1; });
    EXPECT_EQ(picturesIn(level.object(place), "fur/purple"), 1) << place;
  }
}

}  // namespace
