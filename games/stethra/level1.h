#pragma once

#include "games/stethra/mall.h"

// A shopping trip: by car to the mall, through its sections, to the cash desk, and home again.
class Step1_Stethra : public Mall {
 public:
  using Mall::Mall;

  static const framework::Story<Step1_Stethra> wayThere, wayBack;
  static const framework::ClipScripts<Step1_Stethra> clips;
  const std::vector<framework::Rule>& rules() const override;

 private:
  void begin() override;
  void reachCashDesk() override;

  void openCar();
  void isLifted();  // Pemsy, from where she was
  void putDown();
  void drive(const std::string& view);
  void waitForTheDoor();
};
