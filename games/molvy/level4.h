#pragma once

#include "games/molvy/step.h"

// At home: the mother reads to Pemsy what teeth like, and a lollipop goes back to where it came from.
class Step4_Molvy : public Step_Molvy {
 public:
  explicit Step4_Molvy(const stage::ClipArt& art);

  static const framework::Story<Step4_Molvy> story;
  static const framework::ClipScripts<Step4_Molvy> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void onEnter(stage::Happening& tick) override;
  void eachFrame() override;
  void missed() override;
  bool mayPick() const override { return !shows("mom:read") && !popUpOpen(); }
  bool mayPause() const override { return !popUpHold.running(); }

  // The mother's book opens by itself, shows what is right or wrong, and closes by itself.
  bool popUpOpen() const { return clip("popUp").frame() != 1; }
  void openPopUp();
  void judge(const std::string& mark, const std::string& burst);
  void popUpClosed();

  framework::Bubble mhint{*this, "mhint"};
  framework::Patience patience;
  framework::Wait popUpHold{*this, 60};
  int popupCount = 0;
};
