#pragma once

#include "games/splintor/step.h"

// At home in the evening, her mother bathes Pemsy, feeds her and brings her to bed.
class Step3_Splintor : public Step_Splintor {
 public:
  explicit Step3_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step3_Splintor> story;
  static const framework::ClipScripts<Step3_Splintor> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  GrownUp mother;

 protected:
  void begin() override;
  void eachFrame() override;
  bool staysInHand() const override;
  void rubbed(const framework::Rule&, bool touching) override;

 private:
  // Each place has a clip of its own for whoever is there.
  void pemsyIsNow(const std::string& who, const std::string& pose);
  void motherIsNow(const std::string& who, stage::Point bubble, framework::Bubble::Facing facing);
  void openWardrobe(const std::string& what);  // "shows the blanket"
  void shutWardrobe();
  void bathesSponge();
  void attachSponge();  // into the hand, full of water
  void isWashed(const std::string& pose, const std::string& wish);
  void attachSpoon();  // into the hand, full of soup
  void afterZoom();
};
