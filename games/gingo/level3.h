#pragma once

#include "games/gingo/clinic.h"

// The doctor looks at what hurts in Pemsy's mouth, and takes an X-ray.
class Step3_Gingo : public Clinic_Gingo {
 public:
  explicit Step3_Gingo(const stage::ClipArt& art);

  static const framework::Story<Step3_Gingo> story;
  static const framework::ClipScripts<Step3_Gingo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  Mother mother;
  Doctor doctor;

 private:
  void begin() override;
  void motherComes();
  void takeXray();
};
