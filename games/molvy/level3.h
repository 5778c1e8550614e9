#pragma once

#include "games/molvy/clinic.h"

// At the clinic again: the nurse has Pemsy's teeth cleaned, one instruction after the other.
class Step3_Molvy : public Clinic_Molvy {
 public:
  explicit Step3_Molvy(const stage::ClipArt& art);

  static const framework::Story<Step3_Molvy> story;
  static const framework::ClipScripts<Step3_Molvy> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  bool mayPick() const override { return Clinic_Molvy::mayPick() && !brushIsWashed; }
  bool mayPause() const override { return !brushIsWashed; }
  void eachFrame() override;
  void returned(const std::string& twin, const std::string& place) override;
  void onOut(stage::Happening&) override;
  const std::vector<Instruction>& instructions() const override;
  void screenIsDown() override { clip("tv").stopAt("shining"); }
  void screenIsUp() override { point("pick1Hand"); }

  void pemsyWishes(const std::string& wish);
  void goNear(const std::string& pose, const std::string& wish);
  void goBack(const std::string& pose, const std::string& sound, const std::string& nextWish);
  void treated(const std::string& sound);
  void rinse();
  void giveBackBrush();
  void putBackMug();
  void strollerComes();

  bool brushIsWashed = false;
  int rinseCount = 0, drinkCount = 0;
};
