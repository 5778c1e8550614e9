#pragma once

#include <gtest/gtest.h>

#include "framework/game.h"
#include "tests/player.h"

// A game on a stage, whose levels can be begun and played.
template <class G>
class LevelTest : public testing::Test {
 protected:
  explicit LevelTest(const std::string& name) : module(framework::makeGame(name)) {}

  stage::Host host;
  stage::Stage stage{host};
  std::shared_ptr<framework::GameModule> module;
  G& game = dynamic_cast<G&>(*module);

  framework::Level& begin(int number) {
    stage.root().add(module);
    module->setPortal();
    module->Main();
    game.state.currentLevel = number;
    game.startLevel();
    return *findLevel(stage.root());
  }
  void frames(int count) {
    while (count-- > 0) stage.frame();
  }
  void press(stage::Point p) {
    stage.pointerPresses(p);
    stage.pointerReleases();
  }
  // By the level's own story, until something has come about.
  static void playUntil(framework::Level& level, const std::function<bool()>& reached) {
    Player player(level);
    for (int frame = 0; frame < 31 * 300 && !reached(); ++frame) player.win(1);
    ASSERT_TRUE(reached()) << "stuck at " << player.doing();
  }
};
