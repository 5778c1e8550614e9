#pragma once

#include "framework/game.h"

// Pemsy has tooth ache.
class Molvy : public framework::Game {
 public:
  Molvy();

 protected:
  double finalScore(bool won) const override;
  int rating() const override;
};
