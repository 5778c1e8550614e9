#pragma once

#include "framework/level/scripts.h"

// What the levels of Molvy have in common.
class Step_Molvy : public framework::Level {
 public:
  using Level::Level;

  static const framework::ClipScripts<Step_Molvy> marks;  // of right and wrong advice

  void showHint(const std::string& wish) { hint.show(wish); }
  void step(const std::string& label) { clip("steps").stopAt(label); }

  framework::Bubble hint{*this};

 protected:
  bool mayPick() const override { return Level::mayPick() && frame() == 1; }  // not from nearby
  bool mayGoOn() const override { return true; }
};
