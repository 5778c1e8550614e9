#pragma once

#include "framework/level/scripts.h"

// What the levels of Molvy have in common.
class Step_Molvy : public framework::Level {
 public:
  using Level::Level;

  static const framework::ClipScripts<Step_Molvy> marks;  // of right and wrong advice
  static const std::vector<std::string> pemsysVoices;

  void timeIsUp() override;

  void showHint(const std::string& wish) { hint.show(wish); }
  void step(const std::string& label) { clip("steps").stopAt(label); }

  framework::Bubble hint{*this};

 protected:
  void next() override;
  virtual bool happyEndBegun() const { return false; }  // then the clock can no longer lose the level
  virtual void moveOn();                                // to what follows the level when it is won

  // What a wrong drop does to somebody's mood. Each turn costs two steps of the bar, also a turn to the same
  // mood.
  void sadden(const std::string& who, const framework::Moods& moods);
};
