#pragma once

#include "games/gingo/step.h"

// At home: Pemsy builds Tovik a new rattle and bites into an apple, until their mother takes them to the
// doctor.
class Step1_Gingo : public Step_Gingo {
 public:
  explicit Step1_Gingo(const stage::ClipArt& art);

  static const framework::Story<Step1_Gingo> story;
  static const framework::ClipScripts<Step1_Gingo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  Mother mother;
  framework::Beckoning icon;

  void standsBy(const std::string& place);  // which is the clip that shows her there
  void wishes(const std::string& picture);  // having calmed down

  // --- his rattle
  void laughsAtIt();
  void takesIt();
  void hasLookedAtHim();  // until he throws it, or until their mother comes
  void breaksIt();
  void thinks();
  void knowsWhatToDo();

  // --- a new one, from the bottle on the table
  void builds(const std::string& pose);  // with the bottle in her hands
  void putsDown(const std::string& bottle);
  void opensTheBottle();
  void hasKissed();

  // --- their mother
  void comes(const std::string& how);
  void hasCome();
  void hasComeBack();
  void isConsoled();
  void showsTheIcon();

 private:
  void begin() override;

  framework::KeptBack keptBack_;
};
