#pragma once

#include "games/blinket/board.h"

// Four of the tests: the doctor asks for one thing after the other, and Pemsy answers what the player shows
// her. In one of them they talk through a mirror, in the others over the board.
class Questions : public framework::Component {
 public:
  Questions(framework::Level& level, Board& board) : Component(level), board_(board) {}

  void begin(const std::string& icon);
  void end() { test_ = nullptr; }
  bool running() const { return test_; }
  std::string item() const;  // of the list, gets its tick

  void agrees();
  void hasAgreed();
  void ask();
  void isShown();

  static std::vector<std::string> keys();     // of all tests, to answer with
  bool hears(const std::string& key) const;   // an answer, right or wrong
  bool awaits(const std::string& key) const;  // the right one
  void hear(const std::string& key);
  void judge(bool right);
  void hasReacted();
  void namesIt();
  void hasAnswered();

 private:
  void offerShapes();
  std::string who() const;  // Pemsy, or her reflection
  std::string in(const std::string& child) const;

  Board& board_;
  struct Test;
  const Test* test_ = nullptr;
  std::vector<std::string> left_;  // to be asked for; the last one is next
  std::string asked_;
  std::vector<std::string> keys_;  // still to be pressed for it
  std::string lastKey_;
  long pressedAt_ = 0;
};
