#pragma once

#include <optional>

#include "framework/level/level.h"

// Pemsy looks into it with one eye after the other. The player covers the other one, and steers the mark to
// the middle of the eye until she sees a picture.
class EyeMachine : public framework::Component {
 public:
  using Component::Component;
  void work() override;

  static std::string in(const std::string& part) { return "eyeMachine.greenMachine." + part; }

  void begin();
  void comes();  // for the next eye
  void isThere();
  bool isDone() const { return eyes_.empty(); }
  std::string picture() const { return isDone() ? "yard" : "beach"; }

  void asksToCover(const std::string& button);
  bool asksFor(const std::string& button) const { return covers_ == button; }
  void cover(const std::string& button);

  struct Arrow {
    const char* name;
    int x, y;
  };
  static constexpr Arrow arrows[] = {
      {"arrwUp", 0, -1}, {"arrwDwn", 0, 1}, {"arrwLeft", -1, 0}, {"arrwRight", 1, 0}};
  bool steers() const;
  bool leadsThere(const Arrow& arrow) const;
  void steer(const Arrow& arrow);
  void pictureIsClear();

 private:
  void move(const Arrow& arrow);
  void release();

  std::vector<std::string> eyes_;  // still to be tested
  std::string covers_;
  std::optional<Arrow> held_;  // under the finger
};
