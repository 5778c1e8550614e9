#pragma once

#include "games/blinket/step.h"

// At the eye doctor's, who reads the letter from home, puts Pemsy into the big chair and looks into her eyes.
class Step3_Blinket : public Step_Blinket {
 public:
  explicit Step3_Blinket(const stage::ClipArt& art);

  static const framework::Story<Step3_Blinket> story;
  static const framework::ClipScripts<Step3_Blinket> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  GrownUp mother, doctor;

  void haveComeIn();
  void sitsInTheBigChair();
  void doctorIsNear();
  void everybodyLaughs();

 private:
  void begin() override;
  void rubbed(const framework::Rule& rule, bool touching) override;
};
