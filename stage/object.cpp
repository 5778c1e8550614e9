#include "stage/object.h"

#include <numbers>

#include "stage/clip.h"
#include "stage/library.h"
#include "stage/stage.h"

namespace stage {

namespace {

bool isBroadcast(Event event) { return event >= Event::tick; }

int lastListening = 0;

}  // namespace

Object::Object() = default;

Object::~Object() {
  for (auto& child : children_) child->parent_ = nullptr;
  for (auto& l : listenings_)
    if (isBroadcast(l.event)) Stage::the().stopBroadcast(l.id);
}

bool Object::onStage() const { return !gone_ && Stage::the().root().holds(*this); }

bool Object::holds(const Object& other) const {
  for (const Object* o = &other; o; o = o->parent_)
    if (o == this) return true;
  return false;
}

Object& Object::add(std::shared_ptr<Object> child, size_t index) {
  Object& added = *child;
  if (added.parent_ == this) {
    children_.erase(std::find(children_.begin(), children_.end(), child));
  } else if (added.parent_) {
    added.parent_->remove(added);
  }
  added.depth_ = -1;
  attach(std::move(child), index);
  runDueScripts(added);
  return added;
}

void Object::attach(std::shared_ptr<Object> child, size_t index) {
  child->parent_ = this;
  if (child->gone_ != gone_) child->setGone(gone_);
  children_.insert(children_.begin() + long(std::min(index, children_.size())), std::move(child));
}

void Object::remove(Object& child) {
  if (child.parent_ != this) return;
  const auto found = children_.begin() + long(child.index());
  std::shared_ptr<Object> removed = std::move(*found);
  children_.erase(found);
  removed->parent_ = nullptr;
  removed->setGone(true);
  Stage::the().left(std::move(removed));
}

void Object::removeSelf() {
  if (parent_) parent_->remove(*this);
}

void Object::setGone(bool gone) {
  gone_ = gone;
  for (auto& child : children_) child->setGone(gone);
}

void Object::raise() {
  if (!parent_) return;
  auto& siblings = parent_->children_;
  const auto self = siblings.begin() + long(index());
  std::rotate(self, self + 1, siblings.end());
  depth_ = -1;
}

void Object::swapDepth(Object& sibling) {
  if (!parent_ || sibling.parent_ != parent_) return;
  std::swap(parent_->children_[index()], parent_->children_[sibling.index()]);
  std::swap(depth_, sibling.depth_);
}

size_t Object::index() const {
  const auto& siblings = parent_->children_;
  return size_t(std::find_if(siblings.begin(), siblings.end(), [&](auto& o) { return o.get() == this; }) -
                siblings.begin());
}

Object* Object::find(std::string_view path) const {
  const auto dot = path.find('.');
  const auto first = path.substr(0, dot);
  for (auto& child : children_) {
    if (child->name != first) continue;
    return dot == path.npos ? child.get() : child->find(path.substr(dot + 1));
  }
  return nullptr;
}

Object& Object::object(std::string_view path) const {
  if (Object* found = find(path)) return *found;
  return Stage::the().standIn<Object>(path);
}

Clip& Object::clip(std::string_view path) const {
  if (Object* found = find(path))
    if (Clip* clip = found->asClip()) return *clip;
  return Stage::the().standIn<Clip>(path);
}

Text& Object::text(std::string_view path) const {
  if (auto* found = dynamic_cast<Text*>(find(path))) return *found;
  static const Library letterless;
  return Stage::the().standIn<Text>(path, letterless, Rect{}, 0);
}

Matrix Object::matrix() const {
  if (rotation == 0) return {scaleX, 0, 0, scaleY, x, y};
  const double turn = rotation * std::numbers::pi / 180, cos = std::cos(turn), sin = std::sin(turn);
  return {cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y};
}

Matrix Object::matrixToStage() const {
  Matrix result = matrix();
  for (const Object* o = parent_; o; o = o->parent_) result = o->matrix() * result;
  return result;
}

Rect Object::bounds() const {
  Rect result = ownBounds();
  for (auto& child : children_) result = united(result, child->matrix() * child->bounds());
  return result;
}

Rect Object::boundsOnStage() const { return matrixToStage() * bounds(); }

bool Object::touches(const Object& other) const { return boundsOnStage().overlaps(other.boundsOnStage()); }

bool Object::boxContains(Point onStage) const { return boundsOnStage().contains(onStage); }

bool Object::underPointer() const { return boxContains(Stage::the().pointer()); }

bool Object::solidAt(Point own) const {
  if (covers(own)) return true;
  return std::any_of(children_.begin(), children_.end(), [&](auto& child) {
    return child->visible && child->solidAt(child->matrix().inverse() * own);
  });
}

bool Object::partOfHolder() const {
  return name == "instance" &&
         std::none_of(listenings_.begin(), listenings_.end(), [](auto& l) { return !isBroadcast(l.event); });
}

Object* Object::targetAt(Point inParent) {
  if (!visible) return nullptr;
  const Point own = matrix().inverse() * inParent;
  if (scrollRect && !scrollRect->contains(own)) return nullptr;
  if (!childrenTakeInput) return takesInput && solidAt(own) ? this : nullptr;
  for (auto child = children_.rbegin(); child != children_.rend(); ++child) {
    Object* target = (*child)->targetAt(own);
    if (!target) continue;
    if (target != child->get() || !target->partOfHolder()) return target;
    if (takesInput) return this;
  }
  return takesInput && covers(own) ? this : nullptr;
}

int Object::on(Event event, Handler handler) {
  const int id = ++lastListening;
  listenings_.push_back({id, event, std::make_shared<Handler>(std::move(handler))});
  if (isBroadcast(event)) Stage::the().broadcasts_.push_back({id, event, this});
  return id;
}

void Object::off(int listening) {
  Stage::the().stopBroadcast(listening);
  std::erase_if(listenings_, [&](auto& l) { return l.id == listening; });
}

bool Object::listens(Event event) const {
  return std::any_of(listenings_.begin(), listenings_.end(), [&](auto& l) { return l.event == event; });
}

void Object::hear(Happening& happening) {
  std::vector<Listening> called;
  for (auto& l : listenings_)
    if (l.event == happening.event) called.push_back(l);
  for (auto& l : called) {
    const bool stillListens =
        std::any_of(listenings_.begin(), listenings_.end(), [&](auto& o) { return o.id == l.id; });
    if (stillListens && !gone_) (*l.handler)(happening);
  }
}

}  // namespace stage
