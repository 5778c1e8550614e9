#pragma once

#include "games/blinket/step.h"

// In the washroom: Pemsy's eyes are rinsed, dried and cleaned of dust. Later she comes from home to rinse
// them by herself.
class Step2_Blinket : public Step_Blinket {
 public:
  using Story = framework::Story<Step2_Blinket>;
  Step2_Blinket(const stage::ClipArt& art, const Story& visit);

  static const Story afterTheStorm, fromHome;
  static const framework::ClipScripts<Step2_Blinket> clips;
  const std::vector<framework::Rule>& rules() const override { return visit_.rules(); }

  Pemsy pemsy;
  GrownUp mother;

  void asksFor(const std::string& picture);  // whoever does it during this visit
  void hasSplashed();
  void isDry();
  void showEyes();
  void eyesAreClean();
  void saysYes();
  void goesHome();

 protected:
  void begin() override;
  void eachFrame() override;
  void rubbed(const framework::Rule& rule, bool touching) override;
  void next() override;

 private:
  bool alone() const { return &visit_ == &fromHome; }

  const Story& visit_;
};
