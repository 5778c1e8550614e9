#pragma once

#include "games/rashby/step.h"

// She is put to bed, and her mother telephones.
class Step2_Rashby : public Step_Rashby {
 public:
  explicit Step2_Rashby(const stage::ClipArt& art);

  static const framework::Story<Step2_Rashby> story;
  static const framework::ClipScripts<Step2_Rashby> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;

  // In the same bubble.
  void inBedSheWishes(const std::string& picture);
  void motherWishes(const std::string& picture);

 private:
  void begin() override;
};
