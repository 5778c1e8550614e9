#pragma once

#include "games/rashby/step.h"

// Pemsy doesn't want to be bathed, until there are toys in the tub.
class Step4_Rashby : public Step_Rashby {
 public:
  explicit Step4_Rashby(const stage::ClipArt& art);

  static const framework::Story<Step4_Rashby> story;
  static const framework::ClipScripts<Step4_Rashby> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  framework::Bubble mother;

 private:
  void begin() override;

  framework::KeptBack things_;
};
