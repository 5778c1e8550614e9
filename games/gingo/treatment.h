#pragma once

#include <functional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "games/gingo/clinic.h"

// A visit in three scenes: the room, a mouth from nearby, and the room again, where a book has tips for home.
class Treatment_Gingo : public Clinic_Gingo {
 public:
  // `mouth` is the clip that shows it from nearby.
  Treatment_Gingo(const stage::ClipArt& art, int barPerSuccess, const std::string& mouth,
                  const std::set<std::string>& tools);

  static const framework::ClipScripts<Treatment_Gingo> shared;

  Doctor doctor;

  void goTo(const std::string& scene, std::function<void()> then);
  void treat(const std::string& pose, const std::string& nextWish);  // which follows when that is done
  void isDoneWith(const std::string& tool);                          // back on the table with it
  void openTips(std::function<void()> then);                         // which follows however the book is shut
  void closeTips();

 protected:
  bool staysInHand() const override { return label() == "screen2" && wanted(); }
  void rubbed(const framework::Rule&, bool touching) override;
  void pressedBesides(const std::string& thing) override;

 private:
  void tipsAreOpen();
  void tipsAreShut();

  const std::string mouth_;
  framework::Beckoning glow_;  // of the tool that is asked for
  framework::KeptBack tools_;
  std::function<void()> afterTheTips_;
  framework::Wait brushRests_{*this, 30};  // before it falls silent
};

// What a page of tips does: each line is heard from its first frame to its last.
template <class L>
std::vector<framework::ScriptedFrame<L>> writes(const std::vector<std::pair<int, int>>& lines,
                                                const framework::ScriptedFrame<L>& then) {
  std::vector<framework::ScriptedFrame<L>> frames = {then};
  for (auto [first, last] : lines) {
    frames.push_back({first, {framework::plays("SOUND_TEXT")}});
    frames.push_back({last, {framework::silences("SOUND_TEXT")}});
  }
  return frames;
}
