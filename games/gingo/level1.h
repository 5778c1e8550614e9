#pragma once

#include "games/gingo/step.h"

// At home: Tovik's rattle breaks, and Pemsy builds him a new one.
class Step1_Gingo : public Step_Gingo {
 public:
  explicit Step1_Gingo(const stage::ClipArt& art);

  static const framework::Story<Step1_Gingo> story;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;

 private:
  void begin() override;
};
