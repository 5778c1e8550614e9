#pragma once

#include "games/snuffo/step.h"

// In the sick room, three times: Pemsy has a fever, a cough, and a hurt hand.
class Step2_Snuffo : public Step_Snuffo {
 public:
  struct Run {
    int seconds, bonusPerSecond;
    const framework::Story<Step2_Snuffo>& story;
    void (*begin)(Step2_Snuffo&);
  };
  static const Run fever, cough, hurtHand;
  static const framework::ClipScripts<Step2_Snuffo> sickroomClips, feverClips, coughClips, hurtHandClips;

  Step2_Snuffo(const stage::ClipArt& art, const Run& run);
  const std::vector<framework::Rule>& rules() const override { return run.story.rules(); }

  // --- what the three stories are told with
  void isBusy(const std::string& pose, const std::string& face);
  void waits(const std::string& pose);
  void calmsDown();                          // something has been done for her
  void isHappy(const std::string& picture);  // for a moment, and then wishes for this
  void sitsUp(const std::string& pose = "static");
  void liesDown();
  void listen(std::function<void()> then);  // to her heart or her back
  void handsBack(const std::string& tool);  // the hand that has used it on her
  void hasPlayed(const std::string& toy);   // and may lie down now
  void nextChapter() { clip("stepText").nextFrame(); }
  void laughsAtTheEnd(const std::string& pose);

 protected:
  void begin() override;
  void eachFrame() override;
  void pressedBesides(const std::string& thing) override;
  bool staysInHand() const override;

 private:
  const Run& run;
  framework::KeptBack keptBack;
  framework::Ending end;
};
