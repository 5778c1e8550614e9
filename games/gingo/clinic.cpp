#include "games/gingo/clinic.h"

#include <utility>

using namespace framework;

const ClipScripts<Clinic_Gingo> Clinic_Gingo::shared = {
    {"tvmain_553", {{20, {stops, [](auto& level) { level.screenIsDown(); }}}}},
    {"tvmainreversr_568", {{18, {stops, [](auto& level) { level.screenIsUp(); }}}}},
    {"NURSEwriting_481", {{22, {stops, silences("SOUND_WRITED"), turnsTo("normal"), asksIn("hintD")}}}},
};

void Clinic_Gingo::showOnScreen(const std::string& picture, std::function<void()> then) {
  busy = true;
  picture_ = picture;
  then_ = std::move(then);
  turn("tv", "go_down");
}

void Clinic_Gingo::screenIsDown() {
  turn("tv", picture_);
  after(45, [this] { turn("tv", "go_up", "SOUND_SWISH"); });
}

void Clinic_Gingo::screenIsUp() {
  turn("tv", "blank");
  busy = false;
  std::exchange(then_, {})();
}

void Clinic_Gingo::isNow(Person& person, const std::string& who, const std::string& pose) {
  person.is(who);
  object(who).visible = true;
  turn(who, pose);
}
