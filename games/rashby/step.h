#pragma once

#include <set>

#include "framework/level/scripts.h"

// What the levels of Rashby have in common: nobody can lose, however long it takes, and a few things wait in
// hand while they are asked for.
class Step_Rashby : public framework::Level {
 public:
  struct Numbers {
    int seconds;
    int framesPerSecond = 25;
    framework::ScoreBar::Pace bar;
    int bonusPerSecond;
    int closingScene;  // frames
    bool hidesPointer = true;
  };
  Step_Rashby(const stage::ClipArt& art, const Numbers& numbers,
              std::set<std::string> keptWhileAskedFor = {});

  // As long as she is tense she may sob on.
  static framework::Voices pemsysVoices() { return framework::pemsysVoices({{"*tense*", "SOUND_SOB"}}); }

  // She loses patience over an open wish. In a pose such as "Table" she goes from "ExpNormalTable" over
  // "ExpTenseTable" to "ExpSobbingTable".
  struct Pemsy : framework::Wisher {
    Pemsy(Step_Rashby& level, const std::string& who, int patience, int bubbleDelay = 5);
  };

  framework::Ending closingScene;

  void timeIsUp() override {}

 protected:
  bool staysInHand() const override;

 private:
  std::set<std::string> keptWhileAskedFor_;
  framework::GuidingHand hand_;
};
