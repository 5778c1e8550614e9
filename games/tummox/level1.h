#pragma once

#include "games/tummox/step.h"

// Pemsy has a snack, and another one.
class Step1_Tummox : public Step_Tummox {
 public:
  explicit Step1_Tummox(const stage::ClipArt& art);

  static const framework::Story<Step1_Tummox> story;
  static const framework::ClipScripts<Step1_Tummox> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  void asksForSnack();  // the next one, by lot; after the last one she wants to be carried
  void asksFromStool();
  void showTheWay();

 private:
  void begin() override;
  std::string twinOf(const std::string& thing) const override;

  std::vector<std::string> snacks_ = {"apple", "milk", "carrot"};
};
