#pragma once

#include "games/tummox/bathroom.h"

// Pemsy plays until her tummy aches, again and again.
class Step1A_Tummox : public Bathroom_Tummox {
 public:
  explicit Step1A_Tummox(const stage::ClipArt& art);

  static const framework::Story<Step1A_Tummox> story;
  static const framework::ClipScripts<Step1A_Tummox> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  void sitsOn(const std::string& who, const std::string& pose);  // the clip that shows her there
  void asksForGame();  // the next one, by lot; after the last one she is thirsty

 private:
  void begin() override;
  bool isWell() const override { return trips_ == 0; }
  void isOut() override;
  void isBack() override;

  framework::KeptBack kept_{*this, {"glass"}};
  std::vector<std::string> games_ = {"baby", "bee"};
  int trips_ = 0;
};
