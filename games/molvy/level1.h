#pragma once

#include "games/molvy/step.h"

// At home: Pemsy plays, bites on a lollipop, has tooth ache, and sets off for the clinic.
class Step1_Molvy : public Step_Molvy {
 public:
  explicit Step1_Molvy(const stage::ClipArt& art);

  static const framework::Story<Step1_Molvy> story;
  static const framework::ClipScripts<Step1_Molvy> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void missed() override;
  void returned(const std::string& twin, const std::string& place) override;
  bool staysInHand() const override {
    return carrying.twin() == "Dtorch" && (frame() != 1 || hint.shows("h_torch"));
  }
  void rubbed(const framework::Rule& rule, bool touching) override;
  void onMove(stage::Happening& move) override;
  void eachFrame() override;

  void lookIntoTheMouth();
  void wishForAToy();
  void toyDone(const std::string& toy);
  void askForTheStroller();

  framework::Patience patience;
  std::vector<std::string> toys{"h_ball", "h_rattle"};
};
