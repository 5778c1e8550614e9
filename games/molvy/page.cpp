#include "games/molvy/page.h"

#include <utility>

void Page::write(const Line& line, std::function<void()> then) {
  line_ = line;
  then_ = std::move(then);
  state_ = State::opening;
  level_.clip(name_).playFrom(2);
}

void Page::work() {
  if (shut()) return;
  auto& page = level_.clip(name_);
  auto& text = page.clip("scoreBox." + line_.text);
  if (state_ == State::opening && page.art().stops.contains(page.frame())) {
    state_ = State::writing;
    text.playFrom(2);
    level_.play("SOUND_TEXT");
  } else if (state_ == State::writing && text.frame() == text.length()) {
    judge();
  } else if (state_ == State::written && ++looked_ == frames_) {
    state_ = State::closing;
    page.playFrom(page.frame() + 1);
  } else if (state_ == State::closing && page.frame() == page.length()) {
    state_ = State::shut;
    page.stopAt(1);
    std::exchange(then_, {})();
  }
}

void Page::judge() {
  state_ = State::written;
  looked_ = 0;
  level_.silence("SOUND_TEXT");
  auto& mark = level_.clip(name_ + ".scoreBox." + line_.mark);
  mark.stopAt(2);
  auto& burst = level_.clip(line_.burst);
  burst.moveTo(level_.toOwn(mark.toStage({0, 0})));
  burst.playFrom(2);
}
