#include <stdexcept>

#include "framework/module.h"

// Games that do nothing but tell the launcher's statistics what the launcher does with them.
namespace {

using framework::Announced;

class Tiny : public framework::GameModule {
 public:
  Tiny() { ++made; }
  void setPortal(const std::string& portal) override { tell("setPortal " + portal); }
  void Main() override { tell("Main of game " + std::to_string(made)); }
  void pauseGame() override { tell("pauseGame"); }
  void unpauseGame() override { tell("unpauseGame"); }
  void clearGraphics() override { tell("clearGraphics"); }
  void resetAll() override { tell("resetAll"); }

 private:
  void tell(const std::string& what) { above<framework::Launcher>()->trackScreen(" " + what); }
  static inline int made = 0;
};

class ThrowsInMain : public Tiny {
  void Main() override { throw std::runtime_error("thrown in Main"); }
};

std::shared_ptr<Tiny> throwInstead() { throw std::runtime_error("thrown instead of a game"); }

const Announced pawsel("Pawsel", [] { return std::make_shared<Tiny>(); });
const Announced kneebo("Kneebo", [] { return std::make_shared<ThrowsInMain>(); });
const Announced rashby("Rashby", throwInstead);

}  // namespace
