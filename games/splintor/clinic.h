#pragma once

#include "games/splintor/step.h"

// The levels at the doctor's: his X-ray machine takes a picture while `xraymachine` is at "takes a picture",
// and her mother comes through the door when `mom1` or `mom` is at "comein".
class Clinic_Splintor : public Step_Splintor {
 public:
  using Step_Splintor::Step_Splintor;

  static const framework::ClipScripts<Clinic_Splintor> shared;

  void doctorGoesTo(double x);  // to Pemsy, or back to his place
  void doctorHangsPictureUp();

 protected:
  virtual void pictureIsThere() = 0;  // on `xrayscreen`
  virtual void motherIsIn() = 0;

 private:
  int doctorsWay_ = 0;
};
