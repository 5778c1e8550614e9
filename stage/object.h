#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "stage/geometry.h"

namespace stage {

class Clip;
class DrawList;
class Figure;
class Object;
class Text;

enum class Event {
  // Of the pointer: these rise from the object under it to everything that holds it.
  press,
  release,
  move,
  over,
  out,
  click,
  rollOver,
  rollOut,  // into and out of an object as a whole; these do not rise
  // To everybody on the stage who listens, in the order of listening.
  tick,
  activate,
  deactivate,
  backKey,
  orientation
};

struct Happening {
  Event event;
  Object* target = nullptr;  // the innermost object concerned
  Point at = {};             // the pointer, in stage coordinates
  bool refused = false;      // set by a listener to keep the platform from doing its own thing
};

using Handler = std::function<void(Happening&)>;

struct Glow {
  uint32_t colour = 0xffffff00;
  double blurX = 7, blurY = 10, strength = 3;
  friend bool operator==(const Glow&, const Glow&) = default;
};

// Whatever is on the stage. Objects hold their children, last on top. Everything public may be set at any
// time; the painter finds out by itself what changed.
class Object : public std::enable_shared_from_this<Object> {
 public:
  Object();
  virtual ~Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  // What has no name belongs to what holds it: a press on it is a press on its holder.
  std::string name = "instance";
  double x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
  bool visible = true;

  // Who answers a press: the object, its children, both, or (neither) whatever lies behind.
  bool takesInput = true, childrenTakeInput = true;
  bool handPointer = false;

  std::optional<Glow> glow;
  std::optional<Rect> scrollRect;  // shows only this part of itself; not for what is turned
  std::weak_ptr<Object> mask;      // shows only where this other object is drawn

  void moveTo(Point p) { x = p.x, y = p.y; }
  void acceptInput(bool itself, bool children) { takesInput = itself, childrenTakeInput = children; }

  // --- the tree
  Object* parent() const { return parent_; }
  const std::vector<std::shared_ptr<Object>>& children() const { return children_; }
  bool onStage() const;
  bool holds(const Object& other) const;  // itself included

  // Adding what is a child already moves it. Out-of-range places are the nearest end.
  Object& add(std::shared_ptr<Object> child, size_t index = SIZE_MAX);
  template <class T, class... Args>
  T& make(Args&&... args) {
    auto child = std::make_shared<T>(std::forward<Args>(args)...);
    add(child);
    return *child;
  }
  void remove(Object& child);
  void removeSelf();
  void raise();  // above its siblings
  void swapDepth(Object& sibling);
  size_t index() const;

  // Children by name; "stroller.sthit" looks further down.
  Object* find(std::string_view path) const;
  bool has(std::string_view path) const { return find(path) != nullptr; }
  // These never fail: what isn't there is a stand-in, out of sight and out of reach, that forgets what is
  // done to it. The stage remembers the name (Stage::missing).
  Object& object(std::string_view path) const;
  Clip& clip(std::string_view path) const;
  Text& text(std::string_view path) const;

  // The nearest holder of a kind, itself included.
  template <class T>
  T* above() {
    for (Object* o = this; o; o = o->parent_)
      if (auto* found = dynamic_cast<T*>(o)) return found;
    return nullptr;
  }

  // --- places
  Matrix matrix() const;  // from own to the parent's coordinates
  Matrix matrixToStage() const;
  Point toStage(Point own) const { return matrixToStage() * own; }
  Point toOwn(Point onStage) const { return matrixToStage().inverse() * onStage; }
  Rect bounds() const;  // of all it holds, shown or hidden, in own coordinates
  Rect boundsOnStage() const;

  // Hit tests see hidden objects too and ignore who takes input.
  bool touches(const Object& other) const;  // box against box
  bool boxContains(Point onStage) const;    // point in box
  bool underPointer() const;                // the pointer in its box

  // --- events. Listening ends with the object, and pauses while it is off the stage.
  int on(Event event, Handler handler);
  void off(int listening);
  bool listens(Event event) const;

  // The object that a press at this point of the parent's coordinates belongs to.
  Object* targetAt(Point inParent);

  // What the object itself draws and covers, children apart.
  virtual Rect ownBounds() const { return {}; }
  virtual bool covers(Point own) const { return !ownBounds().empty() && ownBounds().contains(own); }
  virtual void draw(DrawList&) const {}
  virtual Clip* asClip() { return nullptr; }
  virtual Figure* asFigure() { return nullptr; }

 protected:
  friend class Clip;
  friend class Stage;
  void attach(std::shared_ptr<Object> child, size_t index);

 private:
  struct Listening {
    int id;
    Event event;
    std::shared_ptr<Handler> handler;
  };

  bool solidAt(Point own) const;
  bool partOfHolder() const;
  void hear(Happening& happening);
  void setGone(bool gone);

  Object* parent_ = nullptr;
  std::vector<std::shared_ptr<Object>> children_;
  std::vector<Listening> listenings_;
  int depth_ = -1;     // the place in the clip's art that put it here; -1: put or moved by code
  bool gone_ = false;  // removed, or inside something removed: hears and runs nothing more
};

}  // namespace stage
