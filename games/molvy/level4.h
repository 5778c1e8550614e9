#pragma once

#include "games/molvy/page.h"
#include "games/molvy/step.h"

// At home: the mother reads to Pemsy what teeth like, and a lollipop goes back to where it came from.
class Step4_Molvy : public Step_Molvy {
 public:
  explicit Step4_Molvy(const stage::ClipArt& art);

  static const framework::Story<Step4_Molvy> story;
  static const framework::ClipScripts<Step4_Molvy> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void eachFrame() override;
  void missed() override;
  bool mayPick() const override { return !shows("mom:read") && page.shut(); }
  bool mayPause() const override { return !page.written(); }

  // What the mother's book says
  void praiseBrushing();
  void warnOfSweets();
  void advise(int number, const Page::Line& line, std::function<void()> then);

  framework::Bubble mhint{*this, "mhint"};
  framework::Patience patience;
  Page page{*this, "popUp", 60};
};
