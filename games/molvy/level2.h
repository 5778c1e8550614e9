#pragma once

#include "games/molvy/clinic.h"

// At the clinic: the nurse has a look at Pemsy's teeth.
class Step2_Molvy : public Clinic_Molvy {
 public:
  explicit Step2_Molvy(const stage::ClipArt& art);

  static const framework::Story<Step2_Molvy> story;
  static const framework::ClipScripts<Step2_Molvy> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  const std::vector<Instruction>& instructions() const override;
  void eachFrame() override;
  void returned(const std::string& twin, const std::string& place) override;
  void rubbed(const framework::Rule& rule, bool touching) override;
  void screenIsDown() override;
  void screenIsUp() override;

  void nurseComes();
  void pemsyWishes(const std::string& wish);
  void goNear(const std::string& pose);
  void goBack(const std::string& pose, const std::string& nextWish);
};
