#pragma once

#include "games/blinket/step.h"

// At home. A list tells what helps Pemsy's eyes, questions ask about it, and each right answer is acted out:
// the first in the washroom, the others here. Then nights pass, and she is well.
class Step5_Blinket : public Step_Blinket {
 public:
  // How much of the list is known already.
  struct Advice {
    int read, followed;
  };
  static const Advice none, rinsing;
  Step5_Blinket(const stage::ClipArt& art, const Advice& known);

  static const framework::Story<Step5_Blinket> story;
  static const framework::ClipScripts<Step5_Blinket> clips;
  const std::vector<framework::Rule>& rules() const override { return story.rules(); }

  Pemsy pemsy;
  GrownUp mother;

  // --- the list and its questions
  void openList();
  void goOnWithTheList();
  void isTicked();
  void listIsShut();
  void ask();
  void look(const std::string& who);  // the card, while somebody "asks", "waits" or "judges"
  void judge(bool right);
  void cardIsShut();

  // --- what is acted out
  void rinseEyes();
  void watchTelevision();
  void hasSwitched();
  void changeView();  // between the room and her eyes from nearby
  void showTears();
  void hasWiped();
  void dropFalls(stage::Object& eye);
  void eyeIsDone();
  void isEvening();
  void goToBed();
  void wishes(const std::string& who, const std::string& picture);

  // --- well again
  void isMorning();
  void dance();
  void hasDanced();

 protected:
  void begin() override;
  void next() override;

 private:
  void closeList();
  void tick();
  void takePaper();
  void putPaperAway();

  Advice known_;
  framework::Beckoning due_, wrong_;
};
