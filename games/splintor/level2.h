#pragma once

#include "games/splintor/step.h"

class Step2_Splintor : public Step_Splintor {
 public:
  explicit Step2_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step2_Splintor> story;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }
};
