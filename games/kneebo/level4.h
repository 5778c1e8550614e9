#pragma once

#include "games/kneebo/step.h"

// Some days at home, from the high chair to the bed and through the nights, until Pemsy's leg is well.
class Step4_Kneebo : public Step_Kneebo {
 public:
  explicit Step4_Kneebo(const stage::ClipArt& art);

  static const framework::Story<Step4_Kneebo> story;
  static const framework::ClipScripts<Step4_Kneebo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  GrownUp mother;
  framework::Bubble thought;  // Pemsy's own

 private:
  void begin() override;

  void motherIsBack(const std::string& wish);  // beside the high chair, and goes on
  void talkByTheChair(const std::string& mothersPose, const std::string& pemsysPose);
  void talkByTheBed(int frames, const std::string& mothersPose);
  void nightFalls();
  void dawns();
};
