#pragma once

#include "games/splintor/step.h"

class Step1_Splintor : public Step_Splintor {
 public:
  explicit Step1_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step1_Splintor> story;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }
};
