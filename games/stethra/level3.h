#pragma once

#include "games/stethra/step.h"

// In Pemsy's bedroom: she cures her feverish teddy, her mother comes home, and all go to bed.
class Step3_Stethra : public Step_Stethra {
 public:
  explicit Step3_Stethra(const stage::ClipArt& art);

  static const framework::Story<Step3_Stethra> story;
  static const framework::ClipScripts<Step3_Stethra> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void taken() override;

  void walkToHerPlace();
  void treat(const std::string& pose);  // the teddy, which is part of that animation
  void treated(const std::string& tool, const std::string& nextWish);
  void show(const std::string& thing) { object(thing).visible = true; }
  void hide(const std::string& thing) { object(thing).visible = false; }

  Mother mother;
  framework::KeptBack keptBack{
      *this, {"hitBabyInside", "mom", "teddyFloor", "hitMomDoll", "hitPinkDoll", "hitPinkLast"}};
  framework::GuidingHand hand{*this, "hand1"};
};
