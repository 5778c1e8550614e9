#pragma once

#include "games/kneebo/step.h"

// A day in the park, until Pemsy falls and hurts her knee.
class Step1_Kneebo : public Step_Kneebo {
 public:
  explicit Step1_Kneebo(const stage::ClipArt& art);

  static const framework::Story<Step1_Kneebo> story;
  static const framework::ClipScripts<Step1_Kneebo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;

 private:
  void begin() override;
};
