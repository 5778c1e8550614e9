#pragma once

#include "games/splintor/step.h"

class Step4_Splintor : public Step_Splintor {
 public:
  explicit Step4_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step4_Splintor> story;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }
};
