#pragma once

#include "framework/level/scripts.h"

// What the levels of Kneebo have in common: everybody loses patience from the moment that they call for
// something, and one hint hand shows what no bubble can say.
class Step_Kneebo : public framework::Level {
 public:
  struct Numbers {
    framework::ScoreBar::Pace bar;
    int bonusPerSecond;
  };
  Step_Kneebo(const stage::ClipArt& art, const Numbers& numbers);

  // Pemsy, in the bubble `hint`, with the moods of wherever she is.
  struct Pemsy : framework::Wisher {
    Pemsy(Step_Kneebo& level, const std::string& who, framework::Moods moods, framework::Moods afterAMiss);
  };

  // Her mother or the doctor, who are sad until their wish comes true. With a `refusal` such as
  // {"normal", "no", "SOUND_MOMNO"} the first miss is only refused.
  struct GrownUp : framework::Wisher {
    GrownUp(Step_Kneebo& level, const std::string& who, const std::string& bubble, int patience,
            framework::Moods refusal = {});
  };

  void cheerUp(const GrownUp& who);

  // --- how a knee is looked after
  void kneeIs(const std::string& state) { turn("pemsyWearsOnHerKnee", state); }  // as seen from nearby
  void opens(const std::string& bottle, GrownUp& who);  // who still waits for what is in it

  // --- how levels end
  void showTheWay();  // on to the next place: the arrow `hintArrow` appears, and time stands still
  void goOn();        // once it was pressed
  void laughAtTheEnd(const std::string& who, const std::string& pose);

 private:
  framework::GuidingHand hand_;
  framework::Ending finalLaugh_;
};

// Her mother, whose arms are empty now, waits until Pemsy is where she belongs.
constexpr auto handsHerOver = [](auto& level) {
  level.turn("mom", "normal");
  level.mother.patience.start();
};
