#include "games/splintor/clinic.h"

using namespace framework;

const ClipScripts<Clinic_Splintor> Clinic_Splintor::shared = {
    {"xre_463",
     {{10, {plays("SOUND_SWITCHON")}},
      {11, {plays("SOUND_XRAY")}},
      {16, {turns("xrayscreen", "scans")}},
      {36, {plays("SOUND_SCAN"), silences("SOUND_XRAY")}},
      {40, {turnsTo("comes back")}}}},
    {"xrecomeback_465", {{10, {turns("xrayscreen", "comeout"), turnsTo("still")}}}},
    {"xrephoto_467",
     {{2, {plays("SOUND_XRAYCOME")}},
      {8, {stops, silences("SOUND_XRAYCOME"), [](auto& level) { level.pictureIsThere(); }}}}},

    {"in_192",
     {{1, {turns("door", "open", "SOUND_DOOROPEN"), plays("SOUND_APPEAR")}},
      {25,
       {turnsTo("lookdoc"),
        [](auto& level) {
          level.turn("door", "shut", "SOUND_DOORCLOSE");
          level.motherIsIn();
        }}}}},
};

void Clinic_Splintor::doctorGoesTo(double x) {
  auto& doctor = object("doc");
  auto& stage = stage::Stage::the();
  stage.stopTween(doctorsWay_);
  doctorsWay_ = stage.tween(doctor, {{&stage::Object::x, doctor.x, x}}, .4, stage::Ease::out);
}

void Clinic_Splintor::doctorHangsPictureUp() {
  turn("xrayscreen", "hangs");
  fly("xrayscreen.film", "doc");
}
