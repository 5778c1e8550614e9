#pragma once

#include "games/snuffo/step.h"

// One morning Pemsy will not wake up, and she is hot.
class Step1_Snuffo : public Step_Snuffo {
 public:
  explicit Step1_Snuffo(const stage::ClipArt& art);

  static const framework::Story<Step1_Snuffo> story;
  static const framework::ClipScripts<Step1_Snuffo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void rubbed(const framework::Rule& rule, bool touching) override;
  void climb();

  int strokes = 0;
  int degrees = 97;
  framework::Ending end;
};
