#pragma once

#include "framework/level/scripts.h"

// What the levels of Tummox have in common: Pemsy wishes in the bubble `hint`, and one hint hand shows what
// no bubble can say.
class Step_Tummox : public framework::Level {
 public:
  struct Numbers {
    int seconds;
    framework::ScoreBar::Pace bar;
    int bonusPerSecond = 0;
    framework::Level::Numbers::Seconds starsAbove = {90, 60};
    int closingScene = 15;  // frames, on the bar's own counter
  };
  Step_Tummox(const stage::ClipArt& art, const Numbers& numbers);

  // She is heard only as long as she shows it; `kept` are what other poses let sound on.
  static framework::Voices pemsysVoices(std::vector<framework::Voice> kept = {});

  // She goes from "normal" over "watch" and "tense" to "sob". `Kin` are poses with moods of their own:
  // "table" stands for "normal_table", "watch_table" and so on.
  using Kin = std::vector<std::string>;
  struct Pemsy : framework::Wisher {
    explicit Pemsy(Step_Tummox& level, const Kin& kin = {}, const std::string& bubble = "hint");
    void is(const std::string& who);  // another of the clips that show her
  };

  // --- how levels end
  framework::Ending closingScene;  // the bar is full at once
  void fillTheBar();               // or first step by step; nobody can lose any more

  static const framework::ClipScripts<Step_Tummox> shared;

 protected:
  void taken() override;  // what can look different looks the same in the hand
  virtual void isKissed() {}
  virtual void isPoured() {}  // water, from the jug `water` into the `glass`
  void next() override;
  void lose() override;

 private:
  framework::GuidingHand hand_;
};
