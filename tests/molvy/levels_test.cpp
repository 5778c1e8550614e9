#include <gtest/gtest.h>

#include "framework/game.h"
#include "games/molvy/molvy.h"
#include "tests/player.h"

namespace {

using namespace framework;

class MolvyLevels : public testing::TestWithParam<bool> {
 protected:
  stage::Host host;
  stage::Stage stage{host};
  std::shared_ptr<GameModule> module = makeGame("Molvy");
  Molvy& game = dynamic_cast<Molvy&>(*module);

  Level& begin(int number) {
    stage.root().add(module);
    module->setPortal();
    module->Main();
    game.state.currentLevel = number;
    game.startLevel();
    return *findLevel(stage.root());
  }
  static Level* findLevel(stage::Object& object) {
    if (auto* level = dynamic_cast<Level*>(&object)) return level;
    for (auto& child : object.children())
      if (Level* found = findLevel(*child)) return found;
    return nullptr;
  }
};

TEST_P(MolvyLevels, AreWonByTheirOwnStory) {
  const int points[] = {800};
  for (int number = 1; number <= 1; ++number) {
    Level& level = begin(number);
    Player player(level);
    player.dropsWrongFirst = GetParam();
    EXPECT_TRUE(player.win()) << "level " << number << " stuck at " << player.doing();
    EXPECT_EQ(level.bar.points, points[number - 1]);
    EXPECT_EQ(stage.missing, std::set<std::string>());
  }
}

INSTANTIATE_TEST_SUITE_P(AtOnceAndAfterMisses, MolvyLevels, testing::Bool());

}  // namespace
