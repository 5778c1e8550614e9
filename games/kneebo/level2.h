#pragma once

#include "games/kneebo/step.h"

// In the wash room, Pemsy's mother washes her knee and dresses it. The dog cannot keep out of it.
class Step2_Kneebo : public Step_Kneebo {
 public:
  explicit Step2_Kneebo(const stage::ClipArt& art);

  static const framework::Story<Step2_Kneebo> story;
  static const framework::ClipScripts<Step2_Kneebo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  GrownUp mother;
  Pemsy pemsy;

 private:
  void begin() override;

  void sits(const std::string& pose);  // on the tub, where one sees her knee
  void isLifted();
  void showers(const std::string& how);
  void turnsOffTheShower();
  void isDone(const std::string& pose, const std::string& wish);  // and her mother goes on
  void dogRompsAgain();

  framework::KeptBack keptBack_;
  bool dogRomps_ = true;
};
