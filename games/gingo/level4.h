#pragma once

#include "games/gingo/treatment.h"

// The doctor cleans Pemsy's mouth and massages her gums, and says what will help at home.
class Step4_Gingo : public Treatment_Gingo {
 public:
  explicit Step4_Gingo(const stage::ClipArt& art);

  static const framework::Story<Step4_Gingo> story;
  static const framework::ClipScripts<Step4_Gingo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  Mother mother;

 private:
  void begin() override;
  void rubbed(const framework::Rule&, bool touching) override;

  void sayGoodbye();
};
