#pragma once

#include "games/kneebo/step.h"

// Some days at home, from the high chair to the bed and through the nights, until Pemsy's leg is well.
class Step4_Kneebo : public Step_Kneebo {
 public:
  explicit Step4_Kneebo(const stage::ClipArt& art);

  static const framework::Story<Step4_Kneebo> story;
  static const framework::ClipScripts<Step4_Kneebo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  GrownUp mother;
  framework::Bubble thought;  // Pemsy's own

 private:
  void begin() override;
  void motherGoesTo(const std::string& who, const std::string& pose);  // each place has a clip that shows her
  void nightFalls();
  void dawns();
};
