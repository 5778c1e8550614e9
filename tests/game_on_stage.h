#pragma once

#include <gtest/gtest.h>

#include "framework/game.h"
#include "stage/stage.h"
#include "tests/listening_host.h"

// A game by its name, with somebody listening in.
class GameOnStage : public testing::Test {
 protected:
  explicit GameOnStage(const std::string& name) : module(framework::makeGame(name)) {}

  ListeningHost host;
  stage::Stage stage{host};
  std::shared_ptr<framework::GameModule> module;
  framework::Game& game = dynamic_cast<framework::Game&>(*module);

  void enter() {
    stage.root().add(module);
    module->setPortal();
    module->Main();
  }
  void frames(int count) {
    while (count-- > 0) stage.frame();
  }
};
