#pragma once

#include <map>

#include "games/pawsel/step.h"

// She dresses as a doctor: shirt and skirt first, then the coat, then the gloves. The quiz follows at once.
class Step1_Pawsel : public Step_Pawsel {
 public:
  explicit Step1_Pawsel(const stage::ClipArt& art);

  static const framework::Story<Step1_Pawsel> story;
  static const framework::ClipScripts<Step1_Pawsel> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  bool wears(const std::string& garment) const { return shows("pemsyWears_" + garment + ":" + garment); }
  void puts(const std::string& garment, const std::string& pose);
  void openWardrobe();
  void offerClothes();
  void closeWardrobe();
  void laughAndGoOn();

 protected:
  void begin() override;
  void eachFrame() override;
  void taken() override;
  void missed() override;
  void returned(const std::string&, const std::string&) override { offerClothes(); }
  void pressedBesides(const std::string& thing) override;

 private:
  std::map<std::string, framework::Beckoning> garments_;
  framework::Beckoning wearer_;  // while one of them is in hand
};
