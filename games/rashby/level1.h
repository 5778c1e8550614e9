#pragma once

#include "games/rashby/step.h"

// In the bathroom Pemsy finds red spots in the mirror.
class Step1_Rashby : public Step_Rashby {
 public:
  explicit Step1_Rashby(const stage::ClipArt& art);

  static const framework::Story<Step1_Rashby> story;
  static const framework::ClipScripts<Step1_Rashby> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;

  void washes(const std::string& how);
  void wishNext(const std::string& picture);  // with empty hands, and content
  void motherWishes(const std::string& picture);

 private:
  void begin() override;
  void taken() override;
};
