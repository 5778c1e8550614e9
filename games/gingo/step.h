#pragma once

#include "framework/level/scripts.h"

// What somebody had on or in their hands stays in hand until it is where it should be.
framework::Deed takeOff(const std::string& thing);

// What the levels of Gingo have in common: no clock runs, and whoever wishes does it in a bubble of their
// own.
class Step_Gingo : public framework::Level {
 public:
  explicit Step_Gingo(const stage::ClipArt& art, int barPerSuccess = 4);

  // They lose patience only over an open bubble, and are comforted when it closes.
  struct Person : framework::Wisher {
    Person(Step_Gingo& level, Manner manner);
  };
  struct Pemsy : Person {
    Pemsy(Step_Gingo& level, const std::string& who, int delay = 5);
  };
  struct Mother : Person {
    Mother(Step_Gingo& level, const std::string& who, int delay = 5, int patience = 60);
  };
  struct Doctor : Person {  // who only refuses a first miss
    Doctor(Step_Gingo& level, const std::string& who);
  };

  void levelDone();                // at once
  framework::Ending closingLaugh;  // or once everybody has laughed

  static const framework::ClipScripts<Step_Gingo> shared;

 protected:
  void next() override;  // the only button of the score panel that is heard

 private:
  framework::GuidingHand hand_;
};
