/*
 * Runs the stage: turns pointer, key and frame input into happenings, and moves tweens and clips
 * on. Pointer happenings climb from the object hit to the root, while others are broadcast to
 * listeners. Moves wait for the next frame, press or release, and a frame delivers them before
 * tweens, clips, the tick and due scripts, in that order. Handlers may remove objects at any
 * point, so entry points hold a Call, which keeps removed objects alive until the outermost one
 * ends.
 */
#include "stage/stage.h"

#include <random>
#include <utility>

namespace stage {

namespace {

Stage* current = nullptr;

void collectPlaying(Object& object, std::vector<std::shared_ptr<Clip>>& playing) {
  Clip* clip = object.asClip();
  if (clip && clip->playing() && clip->length() > 1)
    playing.push_back(std::static_pointer_cast<Clip>(clip->shared_from_this()));
  for (auto& child : object.children()) collectPlaying(*child, playing);
}

}  // namespace

// A running tween. It holds its object weakly, so it does not keep the object alive.
struct Stage::Moving {
  int id;
  std::weak_ptr<Object> object;
  std::vector<Tween> properties;
  double seconds, passed;
  Ease ease;
  std::function<void()> done;
};

class Stage::Call {
 public:
  explicit Call(Stage& stage) : stage_(stage) { ++stage_.calls_; }
  ~Call() {
    // Calls nest when a handler causes another one; objects may still be in use further out until
    // the count is back to 0.
    if (--stage_.calls_ > 0) return;
    // Letting go of one object may remove others.
    while (!stage_.removed_.empty()) std::exchange(stage_.removed_, {}).clear();
  }

 private:
  Stage& stage_;
};

Stage::Stage(Host& host) : host_(host) {
  current = this;
  root_ = std::make_shared<Object>();
  root_->name = "stage";
  chance = [random = std::mt19937(std::random_device{}())]() mutable {
    return std::uniform_real_distribution<>(0, 1)(random);
  };
}

Stage::~Stage() {
  root_.reset();
  removed_.clear();
}

Stage& Stage::the() { return *current; }

void Stage::frame() {
  Call call(*this);
  ++frames_;
  deliverMove();
  runTweens();

  // Collected before the first advance(), so the walk through the tree is over if clips come or
  // go; those gone by their turn are skipped.
  std::vector<std::shared_ptr<Clip>> playing;
  collectPlaying(*root_, playing);
  for (auto& clip : playing)
    if (!clip->gone_) clip->advance();
  Happening tick{Event::tick};
  broadcast(tick);
  runDueScripts(*root_);
  if (handPointer_) showHandPointerOver(root_->targetAt(pointer_));  // the button may have gone
}

// Just remembers the place, so several moves between two frames are delivered as one.
void Stage::pointerMoves(Point p) { awaitedPointer_ = p; }

void Stage::pointerPresses(Point p) {
  Call call(*this);
  awaitedPointer_ = p;
  pointerUsed_ = frames_;
  aside_ = {};
  putCarriedUnderPointer();
  // A finger lands without moving there first, so the objects hear of the move before the press.
  deliverMove();
  Object* target = root_->targetAt(pointer_);
  if (!target) target = root_.get();
  pressed_ = target->weak_from_this();
  pass({Event::press, target, pointer_});
}

void Stage::pointerReleases() {
  Call call(*this);
  deliverMove();
  Object* target = root_->targetAt(pointer_);
  if (!target) target = root_.get();
  const auto pressed = std::exchange(pressed_, {}).lock();
  pass({Event::release, target, pointer_});
  // A click needs press and release on the same object, which the release must not have removed.
  if (pressed.get() == target && !target->gone_) pass({Event::click, target, pointer_});
}

void Stage::pointerIsLost() {
  // With nothing pressed, the release below cannot become a click.
  pressed_.reset();
  pointerReleases();
}

void Stage::newScreen() {
  screenSince_ = frames_;
  pressed_.reset();
}

void Stage::happens(Event event) {
  Call call(*this);
  Happening happening{event};
  broadcast(happening);
}

bool Stage::backKeyPressed() {
  Call call(*this);
  Happening happening{Event::backKey};
  broadcast(happening);
  return happening.refused;
}

bool Stage::orientationChanging(Orientation now, Orientation wanted) {
  Call call(*this);
  // Set before the broadcast, so that handlers can read it.
  turn = {now, wanted};
  Happening happening{Event::orientation};
  broadcast(happening);
  return !happening.refused;
}

void Stage::deliverMove() {
  if (awaitedPointer_ != pointer_) movePointer(awaitedPointer_);
}

void Stage::movePointer(Point p) {
  pointer_ = p;
  pointerUsed_ = frames_;
  putCarriedUnderPointer();
  Object* target = root_->targetAt(p);
  if (!target) target = root_.get();
  const auto before = hovered_.lock();
  hovered_ = target->weak_from_this();
  const auto entered = target->shared_from_this();
  if (before != entered) {
    // Tells only those the pointer has truly left or entered. Between two buttons of one menu, the
    // menu holds both and hears neither rollOut nor rollOver, though out and over still climb
    // through it.
    const auto tell = [&](Event event, const std::shared_ptr<Object>& left,
                          const std::shared_ptr<Object>& to) {
      for (auto& object : lineage(left.get())) {
        Happening happening{event, object.get(), p};
        if (!to || !object->holds(*to)) object->hear(happening);
      }
    };
    if (before && !before->gone_) {
      pass({Event::out, before.get(), p});
      tell(Event::rollOut, before, entered);
    }
    pass({Event::over, target, p});
    tell(Event::rollOver, entered, before && !before->gone_ ? before : nullptr);
    showHandPointerOver(target);
  }
  pass({Event::move, target, p});
}

void Stage::showHandPointerOver(Object* target) {
  const auto under = lineage(target);
  handPointer_ = std::any_of(under.begin(), under.end(), [](auto& o) { return o->handPointer; });
  host_.showHandPointer(handPointer_);
}

// The object comes first and the root last. The list owns its objects, so handlers can rearrange
// the tree while a happening climbs.
std::vector<std::shared_ptr<Object>> Stage::lineage(Object* object) const {
  std::vector<std::shared_ptr<Object>> result;
  for (; object; object = object->parent()) result.push_back(object->shared_from_this());
  return result;
}

void Stage::pass(Happening happening) {
  for (auto& object : lineage(happening.target)) object->hear(happening);
}

void Stage::broadcast(Happening& happening) {
  // Listeners added by a handler are not told this time. Entries are reached by index and copied,
  // as the vector may grow and move meanwhile.
  const size_t count = broadcasts_.size();
  for (size_t i = 0; i < count; ++i) {
    const auto [id, event, listener] = broadcasts_[i];
    if (!listener || event != happening.event || !listener->onStage()) continue;
    const auto kept = listener->shared_from_this();
    const auto& all = listener->listenings_;
    // The result is used unchecked: whoever drops a listening must call stopBroadcast() for it
    // too.
    const auto handler = std::find_if(all.begin(), all.end(), [&](auto& l) { return l.id == id; })->handler;
    (*handler)(happening);
  }
  // Erasing shifts the entries, which would upset the loop of a broadcast further out, so
  // stopBroadcast() just marks them and the outermost call tidies up.
  if (calls_ == 1) std::erase_if(broadcasts_, [](auto& b) { return !b.listener; });
}

void Stage::stopBroadcast(int listening) {
  for (auto& broadcast : broadcasts_)
    if (broadcast.id == listening) broadcast.listener = nullptr;
}

void Stage::left(std::shared_ptr<Object> object) {
  // Tweens of the object and of what it holds end here, without calling `done`.
  std::erase_if(tweens_, [&](auto& tween) {
    const auto moved = tween->object.lock();
    return !moved || object->holds(*moved);
  });
  if (const auto carried = carried_.lock(); carried && object->holds(*carried)) carried_.reset();
  removed_.push_back(std::move(object));
}

void Stage::carry(Object& object, Point aside) {
  carried_ = object.weak_from_this();
  takenAt_ = pointer_, aside_ = aside;
  putCarriedUnderPointer();
}

void Stage::drop() { carried_.reset(); }

void Stage::putCarriedUnderPointer() {
  const auto object = carried_.lock();
  if (!object || !object->parent()) return;
  const double moved = std::hypot(pointer_.x - takenAt_.x, pointer_.y - takenAt_.y);
  // Up to 20 units from where it was taken the object keeps its full distance, at 50 half of it,
  // and from 80 on it lies right under the pointer.
  const double aside = std::clamp((80 - moved) / 60, 0., 1.);  // a finger is never quite still
  object->moveTo(object->parent()->toOwn({pointer_.x + aside * aside_.x, pointer_.y + aside * aside_.y}));
}

int Stage::tween(Object& object, std::vector<Tween> properties, double seconds, Ease ease,
                 std::function<void()> done) {
  // The starting values apply at once, not from the next frame.
  for (auto& tween : properties) object.*tween.property = tween.from;
  tweens_.push_back(std::make_shared<Moving>(Moving{
      ++lastTween_, object.weak_from_this(), std::move(properties), seconds, 0, ease, std::move(done)}));
  return lastTween_;
}

bool Stage::tweening(int id) const {
  return std::any_of(tweens_.begin(), tweens_.end(), [&](auto& tween) { return tween->id == id; });
}

void Stage::stopTween(int id) {
  std::erase_if(tweens_, [&](auto& tween) { return tween->id == id; });
}

void Stage::runTweens() {
  // A copy, because `done` may start or stop tweens: new ones wait for the next frame, and stopped
  // ones are caught by the check below.
  const auto running = tweens_;
  for (auto& tween : running) {
    const auto object = tween->object.lock();
    if (!object || !tweening(tween->id)) continue;
    tween->passed += 1.0 / framesPerSecond;
    // The small allowance keeps rounding in the summed time from costing an extra frame. A
    // duration of 0 ends at once and so never reaches the division.
    const bool ended = tween->passed >= tween->seconds - 1e-9;
    const double t = ended ? 1 : eased(tween->passed / tween->seconds, tween->ease);
    for (auto& [property, from, to] : tween->properties) *object.*property = from + (to - from) * t;
    if (!ended) continue;
    // Stopped before `done` runs, so that tweening() already says false there.
    stopTween(tween->id);
    if (tween->done) tween->done();
  }
}

}  // namespace stage
