#include "games/gingo/treatment.h"

#include <utility>

using namespace framework;

const ClipScripts<Treatment_Gingo> Treatment_Gingo::shared = {
    {"SOFTBRUSHcopy2_745",
     {{11,
       {stops,
        [](auto& level) {
          level.giveBack("toothpaste", "brush");
          level.doctor.wish("d_Dbrush");
        }}}}},
    {"Bookpadcopy1_569",
     {{6, {[](auto& level) { level.tipsAreOpen(); }}}, {11, {[](auto& level) { level.tipsAreShut(); }}}}},
    {"Bookpadcopy_756",
     {{7, {[](auto& level) { level.tipsAreOpen(); }}}, {13, {[](auto& level) { level.tipsAreShut(); }}}}},
};

Treatment_Gingo::Treatment_Gingo(const stage::ClipArt& art, int barPerSuccess, const std::string& mouth,
                                 const std::set<std::string>& tools)
    : Clinic_Gingo(art, barPerSuccess),
      doctor(*this, "doc"),
      mouth_(mouth),
      glow_(
          *this,
          {.how = Beckoning::Manner::glows, .frames = 16, .sound = "SOUND_HIGHLIGHT", .colour = 0xff00ff00}),
      tools_(*this, tools) {
  carrying.leaves["brush"] = Carrying::Leaves::nothing;
  doctor.bubble.opened = [this, opened = doctor.bubble.opened] {
    opened();
    if (label() != "screen2") return;
    for (auto& rule : rules())
      if (!rule.deed.place.empty() && offered(rule)) return glow_.start(rule.deed.place);
  };
}

void Treatment_Gingo::goTo(const std::string& scene, std::function<void()> then) {
  busy = true;
  after(2, [this, scene, then = std::move(then)] {
    busy = false;
    stopAt(scene);
    play("SOUND_SWISH");
    then();
  });
}

void Treatment_Gingo::treat(const std::string& pose, const std::string& nextWish) {
  turn(mouth_, pose);
  doctor.thinkOf(nextWish);
}

void Treatment_Gingo::isDoneWith(const std::string& tool) {
  giveBack(tool, "hitMouth");
  doctor.bubble.call();
}

void Treatment_Gingo::rubbed(const Rule&, bool touching) {
  if (touching && doctor.patience.waiting()) {
    doctor.patience.stop();
    turn("doc", "normal");
  }
  if (carrying.twin() != "Dbrush") return;
  if (!touching) return silence("SOUND_BRUSH");
  if (!shows(mouth_ + ":brush")) {
    turn(mouth_, "brush");
    object(mouth_ + ".foam").alpha = 0;
  }
  turn("Dbrush", "brush1", "SOUND_BRUSH");
  object(mouth_ + ".foam").alpha += .05;
  brushRests_.stop();
  brushRests_.start([this] { silence("SOUND_BRUSH"); });
}

void Treatment_Gingo::openTips(std::function<void()> then) {
  afterTheTips_ = std::move(then);
  clip("popUp").playFrom("play1");
  play("SOUND_SWISH");
}

void Treatment_Gingo::tipsAreOpen() {
  busy = false;
  clip("popUp.t1").playFrom(2);
}

void Treatment_Gingo::closeTips() {
  busy = true;
  clip("popUp").playFrom("play2");
  play("SOUND_SWISH");
}

void Treatment_Gingo::tipsAreShut() {
  busy = false;
  std::exchange(afterTheTips_, {})();
}

// Who has seen enough tips may shut the book, and is praised for it.
void Treatment_Gingo::pressedBesides(const std::string& thing) {
  if (thing != "btnExit") return;
  busy = true;
  bar.success();
  silence("SOUND_TEXT");
  for (auto* page : family("popUp.t#")) page->asClip()->stopAt(page->asClip()->length());
  after(5, [this] { closeTips(); });
}
