#pragma once

#include "framework/level/scripts.h"

// What the levels of Blinket have in common: who wishes does it in a bubble of their own, a panel may praise
// in the middle of a level, and a coin flies from there to the count of stars.
class Step_Blinket : public framework::Level {
 public:
  struct Numbers {
    int seconds, framesPerSecond = 25;
    framework::ScoreBar::Pace bar;
    int bonusPerSecond = 0;
  };
  Step_Blinket(const stage::ClipArt& art, const Numbers& numbers);
  void init() override;

  struct Pemsy : framework::Wisher {  // in the bubble bubbleH
    explicit Pemsy(Step_Blinket& level, const std::string& who = "pemsy");
  };
  struct GrownUp : framework::Wisher {
    struct Manner {
      std::string who, bubble;
      int delay, patience;
    };
    GrownUp(Step_Blinket& level, const Manner& manner);
  };

  // The panel `taskUp` with one of its grades. Once its coin has arrived the story goes on. Levels that use
  // it add the row of its button to their own: `Story<L>{...}.with(taskPanel())`.
  void praise(const std::string& grade, std::function<void()> then);
  static framework::Story<Step_Blinket> taskPanel();

  // Levels without a card belong to the one before them. Its number, where Replay and, back at the title,
  // Play begin.
  static int beginning(const framework::Game& game);
  static void goHome(framework::Game& game);

 protected:
  void next() override;  // with a coin
  void replay() override;
  void home() override;
  size_t chapter() override;

  void goOn();  // without one

 private:
  void sendCoin(const std::string& button, std::function<void()> then);
  void countStar();

  framework::GuidingHand hand_;
  std::function<void()> praised_;
  int flight_ = 0;  // of the coin
};
