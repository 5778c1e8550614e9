#pragma once

#include "games/rashby/step.h"

// The doctor visits Pemsy, and then her mother looks after her until the evening.
class Step3_Rashby : public Step_Rashby {
 public:
  explicit Step3_Rashby(const stage::ClipArt& art);

  static const framework::Story<Step3_Rashby> visit, day;
  static const framework::ClipScripts<Step3_Rashby> visitClips, dayClips;
  const std::vector<framework::Rule>& rules() const override { return told_->rules(); }

  framework::Wisher doctor;
  framework::Bubble mother;
  Pemsy pemsy;
  framework::Beckoning longNails;

  void motherWishes(const std::string& picture);
  void dayBegins();  // with her mother in the doctor's place
  void motherGoesOut(std::function<void()> then);
  void motherComesIn(const std::string& how);
  void eats(const std::string& how);                                // and a piece less is on her plate
  void ticks(const std::string& task, std::function<void()> then);  // on the doctor's orders

  void timeIsUp() override { muted = true; }

 private:
  void begin() override;
  void taken() override;
  bool staysInHand() const override;

  const framework::Story<Step3_Rashby>* told_ = &visit;
  framework::KeptBack keptBack_;
};
