#pragma once

#include <functional>
#include <memory>
#include <string>

#include "stage/clip.h"

namespace framework {

// What a game is to the launcher.
class GameModule : public stage::Clip {
 public:
  virtual void setPortal(const std::string& portal = "GP") = 0;  // may be called without Main
  virtual void Main() = 0;                                       // once on the stage: shows the title
  virtual void pauseGame() = 0;                                  // at any time, also twice in a row
  virtual void unpauseGame() = 0;
  // Before the game is removed, in this order:
  virtual void clearGraphics() = 0;
  virtual void resetAll() = 0;
};

// What the launcher is to a game, which finds it with above<Launcher>().
class Launcher {
 public:
  virtual ~Launcher() = default;

  std::string GameState = "menu";  // "play" while a game is loaded
  virtual void showPopup() = 0;    // counts a change of screens
  virtual void trackScreen(const std::string& screen) = 0;
  virtual void backBtn_Press() = 0;  // takes the game down, also from inside one of its handlers
};

// Loading a module announces the games in it, with a constant beside the game:
//   const Announced molvy("Molvy", [] { return std::make_shared<Molvy>(); }, bringClipsToLife);
// The last one, if any, runs once, before the game is first made.
using GameMaker = std::function<std::shared_ptr<GameModule>()>;
struct Announced {
  Announced(const std::string& name, GameMaker maker, std::function<void()> prepare = {});
};

bool isAnnounced(const std::string& name);
std::shared_ptr<GameModule> makeGame(const std::string& name);  // none if nobody announced it

}  // namespace framework
