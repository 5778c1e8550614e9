#include "framework/module.h"

#include <map>

namespace framework {

namespace {
struct Game {
  GameMaker make;
  std::function<void()> prepare;
};
std::map<std::string, Game>& games() {
  static std::map<std::string, Game> games;
  return games;
}
}  // namespace

Announced::Announced(const std::string& name, GameMaker maker, std::function<void()> prepare) {
  games().emplace(name, Game{std::move(maker), std::move(prepare)});
}

bool isAnnounced(const std::string& name) { return games().contains(name); }

std::shared_ptr<GameModule> makeGame(const std::string& name) {
  const auto found = games().find(name);
  if (found == games().end()) return nullptr;
  auto& [make, prepare] = found->second;
  if (prepare) prepare();
  prepare = {};  // not before it has succeeded: a half-prepared game must go on failing
  return make();
}

}  // namespace framework
