#pragma once

#include "games/molvy/step.h"

// At the clinic a nurse says what is to be done, one instruction after the other, and loses her patience too.
class Clinic_Molvy : public Step_Molvy {
 public:
  static const framework::ClipScripts<Clinic_Molvy> clips;

  void nurseAsksFor(const std::string& wish);
  void nurseWrites(const std::string& nextWish = "");  // and asks for it when she has finished
  void nurseWaits();                                   // patiently again
  void tellWish();                                     // the nurse's next one

  void lookAtScreen(const std::string& sound);  // for a while, then it goes up

 protected:
  struct Instruction {
    std::string wish, hand, step;
  };
  struct Waiting {
    framework::Patience::Frames pemsy, nurse;
    framework::Moods pemsysMoods, nursesMoods;
  };
  Clinic_Molvy(const stage::ClipArt& art, const Numbers& numbers, const Waiting& waiting,
               Picks picks = Picks::always);

  virtual const std::vector<Instruction>& instructions() const = 0;
  virtual void screenIsDown() = 0;
  virtual void screenIsUp() = 0;

  void missed() override;
  void eachFrame() override { nameTool(); }
  void sayGoodbye();  // the level is won

  framework::Patience patience, nursePatience;
  framework::Ending goodbye;
  framework::GuidingHand hand;
  std::string nextWish;

 private:
  framework::Wait screenTime;
};
