#include "framework/level/components.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>
#include <utility>

#include "framework/game.h"
#include "framework/level/level.h"

namespace framework {

const Moods whileWaiting = {
    {"normal", "watch", "SOUND_WATCH"},     {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sobbing", "SOUND_SOB"},      {"sobbing", "tense", "SOUND_TENSED"},
    {"normal#", "tense#", "SOUND_TENSED"},  {"tense#", "sobbing#", "SOUND_SOB"},
    {"sobbing#", "tense#", "SOUND_TENSED"},
};

const Moods afterAMiss = {
    {"normal", "tense", "SOUND_TENSED"},   {"watch", "tense", "SOUND_TENSED"},
    {"tense", "sobbing", "SOUND_SOB"},     {"sobbing", "sobbing", ""},
    {"normal#", "tense#", "SOUND_TENSED"}, {"tense#", "sobbing#", "SOUND_SOB"},
};

Component::Component(Level& level) : level_(level) { level.components_.push_back(this); }

void Wait::work() {
  if (!then_ || ++counter_ < frames_) return;
  counter_ = 0;
  std::exchange(then_, {})();
}

void Clock::start(int seconds) {
  left_ = seconds;
  show();
}

void Clock::show() {
  if (!level_.has("txtTime")) return;
  char text[16];
  std::snprintf(text, sizeof text, "%02d:%02d", left_ / 60, left_ % 60);
  level_.text("txtTime").text = text;
}

void Clock::work() {
  if (left_ <= 0 || ++frames_ < framesPerSecond_) return;
  frames_ = 0;
  if (held && held()) return;
  --left_;
  show();
  if (left_ == 0) level_.timeIsUp();
}

void ScoreBar::success(bool fills) {
  points += 100;
  if (!fills) return;
  sinking_ = 0;
  if (const int first = std::exchange(pace.first, 0)) return put(step() + first);
  running_ = pace.run > 0;
  if (pace.jump) put(step() + pace.jump);
}

void ScoreBar::sink(int every) {
  put(step() - 1);
  sinking_ = every, sunk_ = 0;
}

void ScoreBar::fill() {
  if (!rising_) put(100);
}

void ScoreBar::runOn() {
  rising_ = true;
  if (auto& bar = level_.clip("gameBar"); step() < bar.length()) bar.playFrom(step());
}

int ScoreBar::step() const { return level_.clip("gameBar").frame(); }

void ScoreBar::put(int step) { level_.clip("gameBar").stopAt(step); }

void ScoreBar::work() {
  if (rising_) {
    rising_ = step() < level_.clip("gameBar").length();
    if (!rising_ && full) full();
    return;
  }
  if (sinking_ && ++sunk_ % sinking_ == 0) put(step() - 1);
  if (!running_) return;
  if (++counter == pace.run) {
    counter = 0;
    running_ = false;
  } else if (cadence_ % pace.every == 0) {
    cadence_ = 1;
    put(step() + 1);
  } else {
    ++cadence_;
  }
}

void Bubble::init() {
  clip_ = &level_.clip(name);
  auto pictures = level_.game().settings.art().make(level_.art().name + "_" + name);
  pictures->name = "hint";
  pictures->moveTo({92, -84});  // the middle of the bubble
  clip().add(std::move(pictures));
  clip().acceptInput(false, false);
  hide();
}

void Bubble::show(std::string_view picture) {
  clip().visible = true;
  clip().playFrom(2);
  clip().clip("hint").stopAt(picture);
  clip().clip("hint").visible = false;  // until there is room for it
  opening_ = true;
}

void Bubble::call() {
  called_ = true;
  if (calledFor) calledFor(next_);
}

void Bubble::hide() {
  clip().visible = opening_ = false;
  if (closed) closed();
}

void Bubble::place(stage::Point tip, Facing facing) {
  clip().moveTo(tip);
  clip().scaleX = facing == Facing::mirrored ? -1 : 1;
  clip().clip("hint").scaleX = clip().scaleX;  // pictures are never mirrored
}

void Bubble::placeBeside(const stage::Object& face) {
  const bool right = face.x < 480;
  place({face.x + (right ? 42 : -42), face.y}, right ? Facing::asDrawn : Facing::mirrored);
}

bool Bubble::visible() const { return clip().visible; }

bool Bubble::shows(std::string_view picture) const { return clip().clip("hint").shows(picture); }

std::string Bubble::picture() const { return std::string(clip().clip("hint").label()); }

bool Bubble::ready() const { return clip().frame() == clip().length(); }

void Bubble::work() {
  if (opening_ && ready()) {
    clip().clip("hint").visible = true;
    opening_ = false;
    if (opened) opened();
  }
  if (!called_ || visible() || ++delayed_ < delay_) return;
  delayed_ = 0;
  called_ = false;
  show(next_);
}

std::string Patience::mood() const { return std::string(level_.clip(who).label()); }

void Patience::missed() {
  if (waiting_ && (!minds || minds()) && level_.object(who).visible && mind()) level_.bar.back(price);
  restart();
}

bool Patience::mind() {
  const std::string before = mood();
  if (!refused_ && level_.changeMood(who, refusal)) return refused_ = true;
  if (!level_.changeMood(who, afterAMiss)) return false;
  refused_ = refused_ && mood() == before;
  return true;
}

void Patience::work() {
  const Moods& turns = waiting_ ? moods : glances;
  int& waited = waiting_ ? waited_ : idle_;
  if (turns.empty() || (held && held())) return;
  const bool calm = belongsTo(mood(), turns.front().from);
  if (waited >= (calm ? frames.watch : frames.step)) {
    level_.changeMood(who, turns);
    if (turned) turned();
    if (!calm || !frames.inAll) waited = 0;
  }
  ++waited;
}

Wisher::Wisher(Level& level, const Manner& manner)
    : patience(level, manner.who, manner.patience, manner.whileWaiting, manner.afterAMiss),
      bubble(level, manner.bubble, manner.delay) {
  const auto waits = [this](const std::string& picture) {
    if (!calmWishes.contains(picture)) patience.start();
  };
  if (manner.waits == Manner::Waits::fromTheCall) {
    bubble.calledFor = waits;
    patience.minds = [this] { return bubble.visible(); };
  } else {
    bubble.opened = [this, waits] { waits(bubble.picture()); };
  }
  patience.glances = manner.glances;
  patience.countsOn = manner.waits == Manner::Waits::fromWishToWish;
  bubble.closed = [this] { patience.stop(); };
  patience.stop();
}

void Wisher::wish(const std::string& picture) {
  thinkOf(picture);
  bubble.call();
}

void Wisher::thinkOf(const std::string& picture) {
  patience.stop();
  bubble.prepare(picture);
}

void Beckoning::start(const std::string& thing) {
  stop();
  thing_ = thing;
  frame_ = 0;
}

void Beckoning::stop() {
  if (!thing_.empty()) show(0, false);
  thing_.clear();
}

void Beckoning::work() {
  if (thing_.empty()) return;
  if (level_.carrying && level_.carrying.place() == thing_) return stop();
  if (frame_ == 0) level_.play(manner_.sound);
  const double phase = double(frame_) / manner_.frames;
  if (manner_.how == Manner::glows) {
    show(0, phase < 0.5);
  } else {
    show(8 * std::sin(2 * std::numbers::pi * phase), false);
  }
  frame_ = (frame_ + 1) % manner_.frames;
}

void Beckoning::show(double swing, bool lit) {
  for (auto* thing : level_.family(thing_)) {
    thing->rotation += swing - swing_;
    thing->glow.reset();
  }
  swing_ = swing;
  if (!lit) return;
  for (auto* thing : level_.places(thing_)) thing->glow = stage::Glow{.colour = manner_.colour};
}

void Ending::begin() {
  level_.ending = level_.busy = true;
  level_.carrying.putDown();
  level_.bar.fill();
  start([this] { level_.showLevelUp(); });
}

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

bool GuidingHand::showsGoal(const Rule& rule) const {
  return level_.open(rule) && (all_ || rule.deed.place.empty() || rule.deed.goalShown);
}

bool GuidingHand::showsThing(const Rule& rule) const {
  const Deed& deed = rule.deed;
  const bool liesThere = deed.kind == Deed::Kind::pick || !deed.place.empty();
  const bool asked = !rule.picture.empty() && (deed.kind == Deed::Kind::press || (all_ && liesThere));
  return (asked || deed.thingShown) &&
         (deed.kind == Deed::Kind::carry ? level_.offered(rule) : level_.open(rule));
}

void GuidingHand::work() {
  auto& hand = level_.object(hand_);
  hand.visible = false;
  for (auto& rule : level_.rules()) {
    const Deed& deed = rule.deed;
    if (!(level_.carrying ? showsGoal(rule) : showsThing(rule))) continue;
    const bool showsPlace =
        level_.carrying || deed.kind == Deed::Kind::rub || (deed.kind == Deed::Kind::press && !deed.uses);
    const auto shown = showsPlace ? level_.places(deed.target, deed.done) : level_.family(deed.thing);
    if (shown.empty()) continue;
    const stage::Rect place = shown.front()->boundsOnStage();
    const bool room = place.right() < 690;  // beside it, lest the hand hides a face
    hand.moveTo({room ? place.right() : place.x, place.y + place.height * 0.7});
    hand.rotation = room ? 90 : -90;
    hand.visible = true;
  }
}

void KeptBack::work() {
  const auto let = [this](const std::string& things, bool taken) {
    if (!things.ends_with('#') && !level_.has(things)) return;  // from another scene
    for (auto* thing : level_.family(things)) thing->acceptInput(taken, false);
  };
  for (auto& thing : things_) let(thing, false);
  for (auto& rule : level_.rules())
    if (things_.contains(rule.deed.thing) && level_.offered(rule)) let(rule.deed.thing, true);
}

void PointerHand::work() {
  level_.object("bighand").visible = !level_.carrying;
  if (level_.numbers.hidesPointer) stage::Stage::the().host().showPointer(false);
}

void StrokingHand::work() {
  const bool strokes = std::any_of(level_.rules().begin(), level_.rules().end(), [this](auto& rule) {
    return rule.deed.kind == Deed::Kind::rub && rule.deed.twin.empty() && level_.open(rule);
  });
  level_.clip("bighand").stopAt(strokes ? 2 : 1);
}

bool Carrying::flying() const { return stage::Stage::the().tweening(flight_); }

bool Carrying::justTaken() const {
  const stage::Stage& stage = stage::Stage::the();
  return stage.frames() - takenAt_ <= 12 &&
         std::hypot(stage.pointer().x - takenWhere_.x, stage.pointer().y - takenWhere_.y) <= 10;
}

void Carrying::take(const std::string& twin, const std::string& place) {
  twin_ = twin, place_ = place;
  takenAt_ = stage::Stage::the().frames(), takenWhere_ = stage::Stage::the().pointer();
  auto& carried = level_.object(twin);
  carried.visible = true;
  carried.acceptInput(false, false);
  carried.raise();
  stage::Stage::the().carry(carried);
  level_.object("bighand").visible = false;
  if (place.empty()) return;
  auto& thing = level_.clip(place);
  switch (whatIsLeft(place)) {
    case Leaves::oneLess: return thing.nextFrame();
    case Leaves::nothing: thing.visible = false; break;
    case Leaves::frame2: thing.stopAt(2);
  }
  thing.takesInput = false;
}

Carrying::Leaves Carrying::whatIsLeft(const std::string& place) const {
  const auto found = leaves.find(place);
  return found == leaves.end() ? Leaves::frame2 : found->second;
}

void Carrying::putBack(const std::string& place) {
  auto& thing = level_.clip(place);
  switch (whatIsLeft(place)) {
    case Leaves::oneLess: thing.previousFrame(); break;
    case Leaves::nothing: break;
    case Leaves::frame2: thing.stopAt(1);
  }
  thing.visible = true;
  thing.acceptInput(true, true);
}

void Carrying::release() {
  if (twin_.empty()) return;
  stage::Stage::the().drop();
  stage::Stage::the().stopTween(flight_);
  level_.object(twin_).x = -700;
  twin_.clear(), place_.clear();
}

void Carrying::putDown() {
  const std::string place = place_;
  release();
  if (!place.empty()) level_.putBack(place);
}

void Carrying::flyBack() {
  auto& stage = stage::Stage::the();
  auto& carried = level_.object(twin_);
  const stage::Point from{carried.x, carried.y};
  const stage::Point to = level_.toOwn(level_.object(place_).toStage({0, 0}));
  stage.drop();
  flight_ = stage.tween(carried, {{&stage::Object::x, from.x, to.x}, {&stage::Object::y, from.y, to.y}}, 0.4,
                        stage::Ease::out, [this] {
                          const std::string twin = twin_, place = place_;
                          level_.putBack(place);
                          level_.returned(twin, place);
                          release();
                        });
}

}  // namespace framework
