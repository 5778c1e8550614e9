#pragma once

#include "tests/game_on_stage.h"
#include "tests/tap.h"

// A game on its title.
class ScreensTest : public GameOnStage {
 protected:
  explicit ScreensTest(const std::string& name) : GameOnStage(name) {}

  void SetUp() override {
    game.state = {};
    enter();
  }
  void TearDown() override { module->resetAll(); }

  bool draws(const std::string& screen, const std::string& button) {  // on any of its pages
    const auto clip = game.settings.art().make(screen);
    game.add(clip);
    int page = 1;
    for (; page <= clip->length() && !clip->has(button); clip->stopAt(page)) ++page;
    game.remove(*clip);
    return page <= clip->length();
  }
  void expectEveryButtonToBeDrawn() {
    const framework::Settings& s = game.settings;
    for (auto* screen : {&s.welcome, &s.instruction, &s.creditScreen, &s.settingsScreen, &s.tutorial,
                         &s.pauseScreen, &s.youWin, &s.youLose})
      for (auto& button : screen->buttons)
        EXPECT_TRUE(draws(screen->clip, button.name)) << screen->clip << " lacks " << button.name;
    EXPECT_EQ(stage.missing, std::set<std::string>());
  }
};
