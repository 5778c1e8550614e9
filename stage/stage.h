#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "stage/clip.h"
#include "stage/ease.h"
#include "stage/host.h"
#include "stage/things.h"

namespace stage {

inline constexpr double designWidth = 800, designHeight = 480;
inline constexpr int framesPerSecond = 30;

struct Tween {
  double Object::*property;
  double from, to;
};

// The one place where everything happens: it owns the tree, the pointer and the time. There is one at a time;
// objects and rules reach it through the().
class Stage {
 public:
  explicit Stage(Host& host);
  ~Stage();
  static Stage& the();

  Object& root() { return *root_; }
  Host& host() { return host_; }

  // One frame of the game: pointer, tweens, playing clips, tick listeners, scripts of the frames just
  // reached.
  void frame();
  long frames() const { return frames_; }

  // --- what the machine reports, in stage coordinates. Moves wait for the next frame or press.
  void pointerMoves(Point p);
  void pointerPresses(Point p);
  void pointerReleases();     // a click, if it is still on what was pressed
  void pointerIsLost();       // a release that never clicks
  void happens(Event event);  // activate, deactivate
  bool backKeyPressed();      // true if somebody refused the platform's own reaction
  bool orientationChanging(Orientation now, Orientation wanted);  // false if refused

  Point pointer() const { return pointer_; }
  bool pressing() const { return !pressed_.expired(); }         // the finger stays down
  long pointerRests() const { return frames_ - pointerUsed_; }  // frames since its last move or press
  struct Turn {
    Orientation now, wanted;
  } turn;  // what an orientation listener is asked about

  // Whoever shows another screen says so: nothing that was meant for the last one may reach it.
  void newScreen();
  long screenSince() const { return screenSince_; }  // the frame

  // --- carrying: the object follows the pointer with its origin on it, until dropped or removed. It may
  // begin aside, and comes to the pointer as that moves on, or with the next press.
  void carry(Object& object, Point aside = {});
  void drop();
  Object* carried() const { return carried_.lock().get(); }

  // --- tweens run in seconds and die with their object. Returns its number; 0 is none.
  int tween(Object& object, std::vector<Tween> properties, double seconds, Ease ease,
            std::function<void()> done = {});
  bool tweening(int tween) const;
  void stopTween(int tween);

  std::function<double()> chance;                        // at least 0, below 1
  int dice(int sides) { return int(chance() * sides); }  // 0 to sides - 1

  // Names that code asked for and the art lacks.
  std::set<std::string> missing;

 private:
  friend class Object;
  struct Moving;
  struct Broadcast {
    int id;
    Event event;
    Object* listener;  // none once it stopped listening
  };
  // What is removed while something runs lives until the outermost call returns, and so do stand-ins.
  class Call;

  template <class T, class... Args>
  T& standIn(std::string_view missingName, Args&&... args) {
    missing.emplace(missingName);
    auto fresh = std::make_shared<T>(std::forward<Args>(args)...);
    removed_.push_back(fresh);
    return *fresh;
  }

  void left(std::shared_ptr<Object> object);
  void deliverMove();
  void movePointer(Point p);
  void showHandPointerOver(Object* target);
  void pass(Happening happening);  // from the target up
  void broadcast(Happening& happening);
  void stopBroadcast(int listening);
  void runTweens();
  void putCarriedUnderPointer();
  std::vector<std::shared_ptr<Object>> lineage(Object* object) const;

  Host& host_;
  std::shared_ptr<Object> root_;
  long frames_ = 0, pointerUsed_ = 0, screenSince_ = -framesPerSecond;
  bool handPointer_ = false;
  Point pointer_{-1000, -1000}, awaitedPointer_{-1000, -1000};
  Point takenAt_, aside_;  // of what is carried
  std::weak_ptr<Object> carried_, pressed_, hovered_;
  std::vector<std::shared_ptr<Moving>> tweens_;
  int lastTween_ = 0;
  std::vector<Broadcast> broadcasts_;
  std::vector<std::shared_ptr<Object>> removed_;
  int calls_ = 0;
};

}  // namespace stage
