#pragma once

#include <memory>
#include <stdexcept>
#include <string>

#include "art/shell.h"
#include "framework/game.h"
#include "shell/modules.h"
#include "stage/stage.h"
#include "stage/things.h"
#include "tests/player.h"

// A level of a game begins on the stage, below the launcher's button, as in the program. "3:5" is level 3
// after all chapters but the fifth were won, which leaves Pawsel that chapter's patient.
struct PlayedLevel {
  PlayedLevel(const std::string& name, const std::string& number) {
    shell::loadModule(shell::programFolder() / (name + ".so"));
    const auto module = framework::makeGame(name);
    game = &dynamic_cast<framework::Game&>(*module);
    stage::Object& root = stage::Stage::the().root();
    root.add(module);
    module->setPortal();
    module->Main();
    game->state.currentLevel = std::stoi(number);
    if (const auto chapter = number.find(':'); chapter != std::string::npos)
      for (size_t other = 1; other <= 9; ++other)
        if (other != std::stoul(number.substr(chapter + 1))) game->state.stars[other] = 1;
    game->startLevel();
    root.make<stage::Image>(shell::art().picture("popup/back")).moveTo({44, 436});

    auto* begun = findLevel(root);
    if (!begun) throw std::runtime_error("this level has no story to play by");
    level = std::static_pointer_cast<framework::Level>(begun->shared_from_this());
  }

  framework::Game* game;
  std::shared_ptr<framework::Level> level;  // some leave with the last deed
};
