#include "stage/clip.h"

#include "stage/stage.h"

namespace stage {

namespace {

const ClipArt blank;

Posture between(const Posture& a, const Posture& b, double t) {
  const auto mix = [t](double from, double to) { return from + (to - from) * t; };
  return {mix(a.x, b.x),
          mix(a.y, b.y),
          mix(a.scaleX, b.scaleX),
          mix(a.scaleY, b.scaleY),
          mix(a.rotation, b.rotation),
          mix(a.alpha, b.alpha)};
}

Posture postureAt(const std::vector<Key>& keys, int frame) {
  const auto next = std::find_if(keys.begin(), keys.end(), [&](auto& key) { return key.frame >= frame; });
  if (next == keys.end()) return keys.back().posture;
  if (next == keys.begin() || next->frame == frame) return next->posture;
  const auto& last = *(next - 1);
  return between(last.posture, next->posture,
                 eased(double(frame - last.frame) / (next->frame - last.frame), next->ease));
}

Posture postureOf(const Object& o) { return {o.x, o.y, o.scaleX, o.scaleY, o.rotation, o.alpha}; }

void setPosture(Object& o, const Posture& p) {
  o.x = p.x, o.y = p.y, o.scaleX = p.scaleX, o.scaleY = p.scaleY, o.rotation = p.rotation, o.alpha = p.alpha;
}

}  // namespace

Clip::Clip() : Clip(blank) {}

Clip::Clip(const ClipArt& art) : art_(&art), placed_(art.placements.size()) {
  for (size_t i = 0; i < placed_.size(); ++i)
    if (art.placements[i].first == 1) place(i);
}

void Clip::stopAt(Frame frame) { goTo(frame, false); }

void Clip::playFrom(Frame frame) { goTo(frame, true); }

void Clip::goTo(Frame frame, bool play) {
  const int wanted = frame.label.empty() ? std::clamp(frame.number, 1, length()) : art_->frameOf(frame.label);
  playing_ = play;
  if (wanted == 0) Stage::the().missing.emplace(art_->name + ":" + std::string(frame.label));
  if (wanted == 0 || wanted == frame_) return;
  enter(wanted);
  stage::runDueScripts(*this);
}

void Clip::advance() {
  if (playing_ && length() > 1) enter(frame_ % length() + 1);
}

void Clip::enter(int frame) {
  frame_ = frame;
  scriptDue_ = true;
  for (size_t i = 0; i < placed_.size(); ++i) {
    const auto& placement = art_->placements[i];
    const bool shown = placement.first <= frame && frame <= placement.last;
    if (shown && !placed_[i].present) {
      place(i);
    } else if (shown) {
      if (!placement.keys.empty()) moveAlongKeys(i);
    } else if (placed_[i].present) {
      placed_[i].present = false;
      if (auto object = placed_[i].object.lock()) remove(*object);
    }
  }
}

void Clip::place(size_t i) {
  const auto& placement = art_->placements[i];
  auto object = placement.make();
  object->name = placement.name;
  const Posture posture = placement.keys.empty() ? placement.posture : postureAt(placement.keys, frame_);
  setPosture(*object, posture);
  object->depth_ = int(i);

  size_t index = children_.size(), above = 0;
  for (size_t c = children_.size(); c-- > 0;) {
    if (children_[c]->depth_ > int(i)) index = c;
    if (!above && children_[c]->depth_ >= 0 && children_[c]->depth_ < int(i)) above = c + 1;
  }
  placed_[i] = {object, true, posture};
  attach(std::move(object), above ? above : index);
}

void Clip::moveAlongKeys(size_t i) {
  const auto object = placed_[i].object.lock();
  if (!object || postureOf(*object) != placed_[i].last) return;
  placed_[i].last = postureAt(art_->placements[i].keys, frame_);
  setPosture(*object, placed_[i].last);
}

void Clip::runScript() {
  if (!scriptDue_ || gone_) return;
  scriptDue_ = false;
  reached(frame_);
  if (art_->stops.contains(frame_)) stop();
  const auto script = art_->scripts.find(frame_);
  if (script != art_->scripts.end()) script->second(*this);
}

void runDueScripts(Object& top) {
  std::vector<std::shared_ptr<Object>> due;
  const auto collect = [&](auto& self, Object& object) -> void {
    if (Clip* clip = object.asClip(); clip && clip->scriptDue_) due.push_back(clip->shared_from_this());
    for (auto& child : object.children()) self(self, *child);
  };
  collect(collect, top);
  for (auto& clip : due) clip->asClip()->runScript();
}

void stopAll(Object& content) {
  if (Clip* clip = content.asClip()) clip->stop();
  for (auto& child : content.children()) stopAll(*child);
}

}  // namespace stage
