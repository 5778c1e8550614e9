#pragma once

#include "framework/level/scripts.h"

// What the levels of Pawsel have in common: without pause button and toggles, and with a panel that offers
// the level again and the way home.
class Step_Pawsel : public framework::Level {
 public:
  struct Numbers {
    int seconds;
    int barPerSuccess;
    int bonusPerSecond = 0;
  };
  Step_Pawsel(const stage::ClipArt& art, const Numbers& numbers);

 protected:
  static void swapPlaces(const std::vector<stage::Object*>& things);  // at random
};
