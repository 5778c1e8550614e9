#pragma once

#include <gtest/gtest.h>

#include "framework/game.h"
#include "tests/listening_host.h"
#include "tests/tap.h"

// A game on its title, with somebody listening in.
class ScreensTest : public testing::Test {
 protected:
  explicit ScreensTest(const std::string& name) : module(framework::makeGame(name)) {}

  ListeningHost host;
  stage::Stage stage{host};
  std::shared_ptr<framework::GameModule> module;
  framework::Game& game = dynamic_cast<framework::Game&>(*module);

  void SetUp() override {
    game.state = {};
    stage.root().add(module);
    module->setPortal();
    module->Main();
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
