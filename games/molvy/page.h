#pragma once

#include "framework/level/level.h"

// A page of advice, which comes by itself, is written on before one's eyes, gets its mark, and goes again.
// Its clip stops on its first and last frames, where it is shut, and in between while it is written.
class Page : public framework::Component {
 public:
  Page(framework::Level& level, std::string name, int frames)
      : Component(level), name_(std::move(name)), frames_(frames) {}

  struct Line {
    std::string text, mark;  // in its scoreBox
    std::string burst;       // of the level, flashes over the mark
  };
  void write(const Line& line, std::function<void()> then);
  bool shut() const { return state_ == State::shut; }
  // And can be looked at.
  bool written() const { return state_ == State::written || state_ == State::closing; }
  void work() override;

 private:
  enum class State { shut, opening, writing, written, closing };
  void judge();

  std::string name_;
  int frames_, looked_ = 0;  // at what is written
  State state_ = State::shut;
  Line line_;
  std::function<void()> then_;
};
