#pragma once

#include "framework/level/scripts.h"

// What the levels of Splintor have in common: Pemsy wishes in the bubble `hint`, her mother and the doctor in
// `ohint`, and one hint hand shows what to take and where it belongs.
class Step_Splintor : public framework::Level {
 public:
  struct Numbers {
    int seconds;
    framework::ScoreBar::Pace bar;
    int closingScene;  // frames, on the bar's own counter
  };
  Step_Splintor(const stage::ClipArt& art, const Numbers& numbers);

  // She loses patience over an open wish, and glances about while she has none. Every pose has a family of
  // moods: "Expnormaldoll" turns into "Exptensedoll" and "Expsobbingdoll", "AllExpnormalnight" into
  // "AllExpwatchnight" as well.
  class Pemsy : public framework::Wisher {
   public:
    Pemsy(Step_Splintor& level, const std::string& who, int patience);
  };

  // Her mother or the doctor, whoever `asks` now.
  class GrownUp : public framework::Wisher {
   public:
    GrownUp(Step_Splintor& level, const std::string& who, int patienceLasts, int bubbleDelay = 3);
    void asks(const std::string& who, stage::Point bubble, framework::Bubble::Facing facing);
  };

 protected:
  framework::Ending closingScene;

 private:
  framework::GuidingHand hand_;
};
