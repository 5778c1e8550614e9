#pragma once

#include "games/stethra/step.h"

// In the playroom: the cat tears Pemsy's teddy, and Pemsy mends it with her toy doctor's kit.
class Step2_Stethra : public Step_Stethra {
 public:
  explicit Step2_Stethra(const stage::ClipArt& art);

  static const framework::Story<Step2_Stethra> story;
  static const framework::ClipScripts<Step2_Stethra> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void eachFrame() override;
  std::string twinOf(const std::string& thing) const override;

  void show(const std::vector<std::string>& things, bool shown = true);
  void openTheKit();

  int countCot = 0;  // handfuls of cotton after the first
};
