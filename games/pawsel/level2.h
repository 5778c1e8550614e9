#pragma once

#include "games/pawsel/step.h"

// Which of four things does a doctor need? It goes on with the clock, the points and the bar of the dressing.
class Step2_Pawsel : public Step_Pawsel {
 public:
  explicit Step2_Pawsel(const stage::ClipArt& art);

  static const framework::Story<Step2_Pawsel> story;
  static const framework::ClipScripts<Step2_Pawsel> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  bool choosing = false;
  void layTheTable();
  void find();
  void mistake(const stage::Clip& option);
  void sayItsName();
  void goOn();   // to the next tool
  void retry();  // with other things
  void prompted();
  void laughAtTheEnd();

 protected:
  void begin() override;
  size_t chapter() override { return 1; }
  void replay() override;

 private:
  void offer();
  void prompt();
  void judge(const std::string& mark, const stage::Clip& option);
  void clearAway();

  std::vector<std::string> tools_;    // still to be found; the last one is on offer
  std::vector<std::string> answers_;  // to a mistake; none comes twice before all have been given
  framework::Wait idle_;
  framework::Beckoning shaking_;
};
