#pragma once

#include <functional>
#include <optional>
#include <string>

#include "framework/game.h"
#include "framework/level/level.h"
#include "stage/stage.h"

// The level that is on, if any.
framework::Level* findLevel(stage::Object& under);

// Plays a level by its own story: looks for what is wished, and does it with presses, moves and frames.
class Player {
 public:
  explicit Player(framework::Level& level)
      : level_(level), state_(level.state()), number_(state_.currentLevel) {}

  bool dropsWrongFirst = false;  // everything carried is first dropped where nobody wants it

  std::function<void()> beforeEachDeed = [] {};
  std::function<bool()> waits = [] { return false; };  // with whatever it would do now

  // Until the score panel shows or the level is left. False: stuck.
  bool win(int frames = 31 * 300);

  int misses() const { return misses_; }
  int moves() const { return moves_; }
  const std::string& doing() const { return doing_; }  // what it tried last, to tell where it got stuck

 private:
  bool act();
  bool sees(const framework::Rule& rule) const;
  bool start(const framework::Rule& rule);
  void decide(const std::string& what);
  void miss();
  void pressAt(stage::Point p);
  stage::Point shown(stage::Point place) const;
  std::optional<stage::Point> placeToPress(const framework::Deed& deed) const;
  std::optional<stage::Point> placeToPress(const stage::Object& thing) const;

  framework::Level& level_;
  const framework::State& state_;
  const int number_;
  std::string doing_ = "nothing yet";
  std::string missed_;
  const framework::Rule* rubbed_ = nullptr;
  int pointsBefore_ = 0;
  int misses_ = 0, moves_ = 0;
  double sway_ = 0;
};
