#pragma once

#include "framework/level/scripts.h"

// What the levels of Stethra have in common. Pemsy is who wishes in all of them; in some her mother does too.
class Step_Stethra : public framework::Level {
 public:
  struct Numbers {
    int seconds;
    framework::ScoreBar::Pace bar;
    int bonusPerSecond;
    int bubbleDelay;
  };
  Step_Stethra(const stage::ClipArt& art, const Numbers& numbers);

  // Her moods are heard only as long as she shows them: `sobbing` are the poses that sob besides "sobbing".
  static void giveVoices(stage::Library& library, const std::string& clip,
                         const std::vector<std::string>& sobbing = {});

  framework::Wisher pemsy;
  int loopCnt = 0;  // passes of whatever animation is repeated now
  bool canPick = true;

  void look(const std::string& pose, const std::string& wish);  // the pose's animation `asks` for the wish
  void laugh(const std::string& pose, std::function<void()> then);
  void laughAtTheEnd(const std::string& pose);  // nobody can lose any more, and the score panel follows
  void win();

 protected:
  struct Mother : framework::Wisher {
    Mother(Step_Stethra& level, const std::string& who, int bubbleDelay, const framework::Moods& whileWaiting,
           const framework::Moods& afterAMiss);
  };
  std::vector<framework::Wisher*> wishers{&pemsy};  // who is disappointed by a wrong drop

  void eachFrame() override { nameTool(); }
  bool mayPick() const override { return canPick; }
  void taken() override { play("SOUND_CLICK"); }
  void missed() override;
  void timeIsUp() override;
  void next() override;

 private:
  framework::Wait happyWait;
  bool ending = false;
};

inline const auto asks = [](Step_Stethra& level, stage::Clip&) { level.pemsy.bubble.call(); };
