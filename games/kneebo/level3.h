#pragma once

#include "games/kneebo/step.h"

// The doctor looks after Pemsy's knee, X-rays it, and gives her an injection. She would rather have her doll.
class Step3_Kneebo : public Step_Kneebo {
 public:
  explicit Step3_Kneebo(const stage::ClipArt& art);

  static const framework::Story<Step3_Kneebo> story;
  static const framework::ClipScripts<Step3_Kneebo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  GrownUp doctor, mother;
  Pemsy pemsy;

 private:
  void begin() override;
  void taken() override;

  void isObeyed();                                                // the doctor, whose wish is on its way
  void isTreated(const std::string& pose);                        // and the doctor takes notes
  void isDone(const std::string& pose, const std::string& wish);  // and the doctor goes on

  framework::KeptBack keptBack_;
};
