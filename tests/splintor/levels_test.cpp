#include "tests/level_test.h"

namespace {

using namespace framework;

class SplintorLevel : public LevelTest {
 protected:
  SplintorLevel() : LevelTest("Splintor") {}

  static bool wishes(const Level& level, const std::string& wish, const std::string& bubble = "hint") {
    return level.object(bubble).visible && level.clip(bubble).frame() == 3 &&
           level.clip(bubble + ".hint").shows(wish);
  }
  void playUntilWished(Level& level, const std::string& wish, const std::string& bubble = "hint") {
    playUntil(level, [&] { return wishes(level, wish, bubble); });
  }
  stage::Point middleOf(const Level& level, const std::string& thing) {
    const stage::Rect box = level.object(thing).boundsOnStage();
    return {box.x + box.width / 2, box.y + box.height / 2};
  }
};

TEST_F(SplintorLevel, IsWonByItsOwnStory) {
  for (bool missing : {false, true})
    for (auto [chance, points] : {std::pair{.2, 1600}, {.7, 1700}}) {  // the book first, or the piano
      stage.chance = [chance] { return chance; };
      winAll({{1, points}}, missing);
    }
}

TEST_F(SplintorLevel, WildPressesNeverMakeALevelHang) { pressWildly(1, 20); }

TEST_F(SplintorLevel, NobodyIsEverTooUnhappyForWhatIsWished) { dawdle(1); }

TEST_F(SplintorLevel, NothingToPressLiesBesideHome) { leaveRoomAroundHome(1); }

}  // namespace
