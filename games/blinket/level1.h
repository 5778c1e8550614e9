#pragma once

#include "games/blinket/step.h"

// In the garden: Pemsy skips, swings and flies her kite with a bunny, until a storm blows dust into her eyes.
class Step1_Blinket : public Step_Blinket {
 public:
  explicit Step1_Blinket(const stage::ClipArt& art);

  static const framework::Story<Step1_Blinket> story;
  static const framework::ClipScripts<Step1_Blinket> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;

  void wishesHere(const std::string& picture);
  void hasSkipped();
  void hasSwung();
  void bunnyIsThere();
  void talksToTheBunny();
  void kiteIsUp();
  void dustComes();
  void stormIsOver();
  void goesIn();
  void isInside();

 private:
  void begin() override;

  bool swings() const { return !shows("pemsy2:blank"); }
  void wishesOnTheSwing(const std::string& picture);
  void wishesToPlay();  // what is left of rope and swing, or to meet somebody

  std::vector<std::string> games_{"wantSkkiping", "wantSwing"};
};
