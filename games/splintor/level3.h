#pragma once

#include "games/splintor/step.h"

class Step3_Splintor : public Step_Splintor {
 public:
  explicit Step3_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step3_Splintor> story;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }
};
