#pragma once

#include "games/splintor/clinic.h"

// The plaster comes off, her hand is looked after, and a last X-ray shows that it is well.
class Step4_Splintor : public Clinic_Splintor {
 public:
  explicit Step4_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step4_Splintor> story;
  static const framework::ClipScripts<Step4_Splintor> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 protected:
  void begin() override;
  void eachFrame() override;
  bool staysInHand() const override;
  void pictureIsThere() override;
  void motherIsIn() override;

 private:
  void wishesNext(const std::string& wish);                           // the doctor, content with what he got
  void handsBack(const std::string& thing, const std::string& from);  // for good
  void comeNear(const std::string& hand);                             // to see it under the magnifying glass
  void afterZoomIn();
  void afterZoomOut();

  Pemsy pemsy;
  GrownUp doctor;
  framework::KeptBack keptBack;
};
