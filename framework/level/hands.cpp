#include "framework/level/hands.h"

#include <algorithm>
#include <cmath>

#include "framework/level/level.h"

namespace framework {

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
