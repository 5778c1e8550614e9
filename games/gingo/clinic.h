#pragma once

#include <functional>
#include <string>

#include "games/gingo/step.h"

// The levels at the doctor's, who has a camera for mouths, and a screen that comes down from the ceiling.
class Clinic_Gingo : public Step_Gingo {
 public:
  using Step_Gingo::Step_Gingo;

  static const framework::ClipScripts<Clinic_Gingo> shared;

  // The `tv` comes down, shows this picture for a while, and goes up again. Meanwhile nothing can be taken.
  void showOnScreen(const std::string& picture, std::function<void()> then);

  // Somebody is elsewhere now, where another clip shows them.
  void isNow(Person& person, const std::string& who, const std::string& pose);

 private:
  void screenIsDown();
  void screenIsUp();

  std::string picture_;
  std::function<void()> then_;
};
