#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "stage/clip.h"
#include "stage/stage.h"

namespace framework {

class Level;

// What a level is put together from. In every running frame (neither paused nor over) the
// components work one after the other, in the order in which the level declares them.
class Component {
 public:
  explicit Component(Level& level);
  virtual ~Component() = default;
  Component(const Component&) = delete;
  virtual void work() {}

 protected:
  Level& level_;
};

// Counts running frames and then does something, once for each start. Two waits may share a counter: then
// each frame counts twice while both run.
class Wait : public Component {
 public:
  Wait(Level& level, int frames, int& counter) : Component(level), frames_(frames), counter_(counter) {}
  Wait(Level& level, int frames) : Wait(level, frames, own_) {}

  void start(std::function<void()> then) { then_ = std::move(then); }
  void cancel() { then_ = {}; }
  bool running() const { return bool(then_); }
  void work() override;

 private:
  int frames_;
  int own_ = 0;
  int& counter_;
  std::function<void()> then_;
};

// The seconds left, in the text field txtTime.
class Clock : public Component {
 public:
  Clock(Level& level, int framesPerSecond) : Component(level), framesPerSecond_(framesPerSecond) {}

  void start(int seconds);
  int left() const { return left_; }
  std::function<bool()> held;  // while it says so, no second passes
  void work() override;

 private:
  void show();

  int framesPerSecond_;
  int left_ = 0;
  int frames_ = 0;
};

// Points, and the bar that fills a little after every success: for `run` frames, one step every `every`
// frames.
class ScoreBar : public Component {
 public:
  struct Pace {
    int every, run;
  };
  ScoreBar(Level& level, Pace pace) : Component(level), pace_(pace) {}

  void success();
  void back(int steps = 2) { put(step() - steps); }
  void put(int step);
  void fill() { put(100); }
  int step() const;

  int points = 0;
  int counter = 0;  // of the run; a level may let other waits count on it too
  void work() override;

 private:
  Pace pace_;
  bool running_ = false;
  int cadence_ = 0;  // carries over from run to run
};

// The bubble in which somebody wishes something. Its pictures are the labels of its child "hint".
class Bubble : public Component {
 public:
  enum class Facing { asDrawn, mirrored };

  Bubble(Level& level, std::string name = "hint") : Component(level), name(std::move(name)) {}
  const std::string name;

  void init();  // takes its pictures from the clip LEVEL_NAME, such as Step1_Molvy_hint
  void show(std::string_view picture);
  void changeTo(std::string_view picture);  // without popping up again
  void hide();
  // The tip of its tail; the bubble stands to the right of it, or mirrored to the left.
  void place(stage::Point tip, Facing facing);
  bool visible() const;
  bool shows(std::string_view picture) const;
  bool ready() const;  // it has popped up

 private:
  stage::Clip& clip() const;
};

// How a mood turns into the next one.
struct Turn {
  std::string from, to, sound;
};
using Moods = std::vector<Turn>;

// Somebody who is left waiting: from "normal" the mood turns after `watch` frames, from any other after
// `step`.
class Patience : public Component {
 public:
  struct Frames {
    int watch, step;
  };
  Patience(Level& level, std::string who, Frames frames, Moods moods)
      : Component(level), who(std::move(who)), moods(std::move(moods)), frames_(frames) {}

  std::string who;
  Moods moods;
  std::function<bool()> held;
  void restart() { waited_ = 0; }
  void work() override;

 private:
  void turn(const std::string& from);

  Frames frames_;
  int waited_ = 0;
};

// The big hand that follows the pointer while nothing is carried.
class PointerHand : public Component {
 public:
  using Component::Component;
  void work() override;
};

// What is picked by one press and dropped by the next. A miss flies back to its place.
class Carrying : public Component {
 public:
  using Component::Component;

  const std::string& twin() const { return twin_; }  // empty: nothing is carried
  const std::string& place() const { return place_; }
  explicit operator bool() const { return !twin_.empty(); }
  bool flying() const;

  void take(const std::string& twin, const std::string& place);
  void release();
  void putDown();  // back in its place at once
  void flyBack();

 private:
  std::string twin_, place_;
  int flight_ = 0;
};

}  // namespace framework
