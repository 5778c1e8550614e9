#pragma once

#include "games/rashby/step.h"

// At home with her little brother, whom Pemsy mustn't touch until her spots are gone.
class Step5_Rashby : public Step_Rashby {
 public:
  explicit Step5_Rashby(const stage::ClipArt& art);

  static const framework::Story<Step5_Rashby> story;
  static const framework::ClipScripts<Step5_Rashby> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  framework::Bubble mother;

  // Beside whichever clip shows them now.
  void pemsyWishes(const std::string& picture);
  void motherWishes(const std::string& who, const std::string& picture);
  void nightFalls();

 private:
  void begin() override;
  void dawns();

  framework::KeptBack things_;
};
