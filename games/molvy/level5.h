#pragma once

#include "games/molvy/page.h"
#include "games/molvy/step.h"

// At home again: Pemsy brushes her teeth, and learns from an advice pad how it is done.
class Step5_Molvy : public Step_Molvy {
 public:
  explicit Step5_Molvy(const stage::ClipArt& art);

  static const framework::Story<Step5_Molvy> story;
  static const framework::ClipScripts<Step5_Molvy> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

 private:
  void begin() override;
  void eachFrame() override { nameTool(); }
  void missed() override;
  void returned(const std::string& twin, const std::string& place) override;

  void attachBrush(const std::string& hand);
  void beHappy();

  // One more line is written on the advice pad, and then the story goes on.
  using FollowUp = std::function<void(Step5_Molvy&)>;
  void advise(int line, FollowUp then);
  static framework::Act<Step5_Molvy> advises(int line, FollowUp then);

  framework::Patience patience;
  Page pad{*this, "popUp", 60};
  framework::Ending happyEnd;
};
