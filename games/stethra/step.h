#pragma once

#include "framework/level/scripts.h"

// What the levels of Stethra have in common. Pemsy is who wishes in all of them; in some her mother does too.
class Step_Stethra : public framework::Level {
 public:
  struct Numbers {
    int seconds;
    framework::ScoreBar::Pace bar;
    int bonusPerSecond;
    int bubbleDelay;
    bool hidesPointer = true;
  };
  Step_Stethra(const stage::ClipArt& art, const Numbers& numbers);

  framework::Wisher pemsy;

  void look(const std::string& pose, const std::string& wish);  // the pose's animation `asks` for the wish
  void laugh(const std::string& pose, std::function<void()> then);
  void laughAtTheEnd(const std::string& pose);

 protected:
  struct Mother : framework::Wisher {
    Mother(Step_Stethra& level, const std::string& who, int bubbleDelay);
  };
  void eachFrame() override { nameTool(); }
  void timeIsUp() override;

 private:
  framework::Ending finalLaugh;
};
