#pragma once

#include "games/gingo/clinic.h"

// The doctor cleans Pemsy's mouth and massages her gums, and says what will help at home.
class Step4_Gingo : public Clinic_Gingo {
 public:
  explicit Step4_Gingo(const stage::ClipArt& art);

  static const framework::Story<Step4_Gingo> story;
  static const framework::ClipScripts<Step4_Gingo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  Mother mother;
  Doctor doctor;

 private:
  void begin() override;
  bool staysInHand() const override { return label() == "screen2" && wanted(); }
  void rubbed(const framework::Rule&, bool touching) override;
  void pressedBesides(const std::string& thing) override;

  void goTo(const std::string& scene, const std::string& pemsysClip, const std::string& pose);
  void treat(const std::string& pose, const std::string& nextWish);  // which follows when that is done
  void pemsyIsNow(const std::string& who, const std::string& pose);
  void motherIsNow(const std::string& who, const std::string& pose);
  void openTips();
  void closeTips();
  void sayGoodbye();

  framework::Beckoning glow;  // of the tool that is asked for
  framework::KeptBack tools;
  bool brushes_ = false;
};
