#pragma once

#include "framework/game.h"
#include "stage/stage.h"

// What buttons do besides changing the screen.
namespace framework {

inline void click(Game& game) { game.soundController.playSound("SOUND_CLICK"); }

inline void hush(Game& game) { game.soundController.stopAllSoundEffects(); }

inline Action opens(const std::string& address) {
  return [address](Game&) { stage::Stage::the().host().openLink(address); };
}

}  // namespace framework
