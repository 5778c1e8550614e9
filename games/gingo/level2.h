#pragma once

#include "games/gingo/treatment.h"

// The doctor cleans Tovik's first teeth. He would rather play.
class Step2_Gingo : public Treatment_Gingo {
 public:
  explicit Step2_Gingo(const stage::ClipArt& art);

  static const framework::Story<Step2_Gingo> story;
  static const framework::ClipScripts<Step2_Gingo> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Mother mother;
  Person tovik;

  void sitsDown();       // on the sofa, with Pemsy
  void backToTheRoom();  // once his teeth are clean
  void touchesHisTeeth();
  void comesToTheChair();
  void takesTheTips();
  void everybodyLaughs();

 private:
  void begin() override;
};
