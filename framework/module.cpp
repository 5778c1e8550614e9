#include "framework/module.h"

#include <map>

namespace framework {

namespace {
std::map<std::string, GameMaker>& makers() {
  static std::map<std::string, GameMaker> makers;
  return makers;
}
}  // namespace

Announced::Announced(const std::string& name, GameMaker maker) { makers().emplace(name, std::move(maker)); }

bool isAnnounced(const std::string& name) { return makers().contains(name); }

std::shared_ptr<GameModule> makeGame(const std::string& name) {
  const auto maker = makers().find(name);
  return maker == makers().end() ? nullptr : maker->second();
}

}  // namespace framework
