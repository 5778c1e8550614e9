#pragma once

#include "framework/game.h"

// Pemsy plays doctor: she wishes for a doctor's bag, and then two teddies need her.
class Stethra : public framework::Game {
 public:
  Stethra();

 protected:
  double finalScore(bool won) const override;
  int rating() const override;
};
