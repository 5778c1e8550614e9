#pragma once

#include "games/splintor/step.h"

// At home Pemsy plays at one thing after the other, until she climbs on a table for her paints and falls.
class Step1_Splintor : public Step_Splintor {
 public:
  explicit Step1_Splintor(const stage::ClipArt& art);

  static const framework::Story<Step1_Splintor> story;
  static const framework::ClipScripts<Step1_Splintor> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;

 private:
  void begin() override;
  void missed() override;

  void isAt(const std::string& place, const std::string& pose = "normal");  // a clip for each
  void wish(const std::string& picture, const std::string& pose = "normal");
  void think(const std::string& picture);
  void hasThought();
  void laughAndWish(const std::string& picture);
  void wishNext();  // a book or the piano, and after both to go bowling

  std::vector<std::string> order = {"h_book", "h_piano"};
};
