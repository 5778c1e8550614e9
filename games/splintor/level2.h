#pragma once

#include "games/splintor/clinic.h"

// At the doctor's: he looks at Pemsy's hand, and puts it in plaster.
class Step2_Splintor : public Clinic_Splintor {
 public:
  explicit Step2_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step2_Splintor> story;
  static const framework::ClipScripts<Step2_Splintor> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void pictureIsThere() override;
  void motherIsIn() override;

  void motherWishes(const std::string& picture);
  void doctorWishes(const std::string& picture);
  void handOver(const std::string& tool, const std::string& wish);  // it is asked for at once
  void isTreated(const std::string& pose);                          // her hand, seen from nearby
  void hasOn(const std::string& dressing, const std::string& nextWish);

  GrownUp grownUp;
};
