#include "games/molvy/clinic.h"

using namespace framework;

const ClipScripts<Clinic_Molvy> Clinic_Molvy::clips = {
    {"tvmain_394", {{6, {stops, [](auto& level) { level.screenIsDown(); }}}}},
    {"tvmainreversr_401", {{7, {stops, turnsTo("up"), [](auto& level) { level.screenIsUp(); }}}}},
};

Clinic_Molvy::Clinic_Molvy(const stage::ClipArt& art, const Numbers& numbers, const Waiting& waiting,
                           Picks picks)
    : Step_Molvy(art, numbers, picks),
      patience(*this, "baby", waiting.pemsy, waiting.pemsysMoods),
      nursePatience(*this, "nurse", waiting.nurse, waiting.nursesMoods,
                    {{"normal", "angry", "SOUND_ANGRY"}, {"watch", "angry", "SOUND_ANGRY"}}),
      goodbye(*this, 100, bar.counter),
      hand(*this, "hand"),
      screenTime(*this, 100, bar.counter) {
  nursePatience.refusal = {{"normal", "sayno", "SOUND_NNO"}, {"watch", "sayno", "SOUND_NNO"}};
  nursePatience.held = [this] { return frame() != 1 || !object("nurse").visible; };
}

void Clinic_Molvy::nurseAsksFor(const std::string& wish) {
  nextWish = wish;
  turn("nurse", "saying");
}

void Clinic_Molvy::nurseWrites(const std::string& wish) {
  nextWish = wish;
  turn("nurse", "write", "SOUND_WRITE");
}

void Clinic_Molvy::nurseWaits() {
  turn("nurse", "normal");
  nursePatience.restart();
}

void Clinic_Molvy::tellWish() {
  hint.place({560, 194}, Bubble::Facing::mirrored);
  showHint(nextWish);
  for (auto& [wish, hand, label] : instructions()) {
    if (wish != nextWish) continue;
    if (!hand.empty()) point(hand);
    if (!label.empty()) step(label);
  }
  nextWish.clear();
}

void Clinic_Molvy::lookAtScreen(const std::string& sound) {
  screenTime.start([this, sound] {
    silence(sound);
    clip("tv").stopAt("goes up");
  });
}

void Clinic_Molvy::missed() {
  if (object("nurse").visible && shows("nurse:angry")) bar.back();
}

void Clinic_Molvy::sayGoodbye() {
  lock();
  goodbye.begin();
}
