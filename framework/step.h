#pragma once

#include "stage/clip.h"

namespace framework {

class Game;
struct State;

// A level: a clip that its game puts on, and that hears everything that happens in it. An event's target is
// the innermost named object concerned. When init runs the level is on the stage, stopped at its frame 1.
class Step : public stage::Clip {
 public:
  using Clip::Clip;

  virtual void init() {}
  virtual void onDown(stage::Happening&) {}
  virtual void onUp(stage::Happening&) {}
  virtual void onMove(stage::Happening&) {}
  virtual void onOut(stage::Happening&) {}
  virtual void onRoll(stage::Happening&) {}
  virtual void onEnter(stage::Happening&) {}  // every frame, also while the game is paused

  Game& game();
  State& state();
};

}  // namespace framework
