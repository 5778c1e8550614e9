// Measures what games cost without drawing: bench-levels GAME...
#include <chrono>
#include <cstdio>

#include "framework/game.h"
#include "shell/modules.h"
#include "tests/player.h"

namespace {

using Clock = std::chrono::steady_clock;

double millisecondsSince(Clock::time_point start) {
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

void playLevel(framework::Game& game, int number) {
  game.state.currentLevel = number;
  game.state.currentTime = 300;
  auto start = Clock::now();
  game.startLevel();
  const double opening = millisecondsSince(start);

  auto& stage = stage::Stage::the();
  framework::Level* level = findLevel(stage.root());
  if (!level) return;
  constexpr int waited = 1000;
  start = Clock::now();
  for (int frame = 0; frame < waited; ++frame) stage.frame();
  const double waiting = millisecondsSince(start);

  const long before = stage.frames();
  start = Clock::now();
  Player(*level).win();
  const double playing = millisecondsSince(start);
  std::printf("  level %d: opened in %.1f ms; %.1f us a frame; won after %ld more frames, in %.0f ms\n",
              number, opening, waiting * 1000 / waited, stage.frames() - before, playing);
}

}  // namespace

int main(int count, char** names) {
  stage::Host host;
  stage::Stage stage(host);
  for (int i = 1; i < count; ++i) {
    const auto start = Clock::now();
    shell::loadModule(shell::programFolder() / (std::string(names[i]) + ".so"));
    const auto module = framework::makeGame(names[i]);
    stage.root().add(module);
    module->setPortal();
    module->Main();
    std::printf("%s: loaded and on its title in %.0f ms\n", names[i], millisecondsSince(start));
    auto& game = dynamic_cast<framework::Game&>(*module);
    for (int level = 1; level <= int(game.settings.levels.size()); ++level) playLevel(game, level);
    module->removeSelf();
  }
}
