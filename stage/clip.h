#pragma once

#include "stage/library.h"
#include "stage/object.h"

namespace stage {

// A frame by its number (from 1) or by its label.
struct Frame {
  Frame(int number) : number(number) {}
  Frame(const char* label) : label(label) {}
  Frame(const std::string& label) : label(label) {}
  Frame(std::string_view label) : label(label) {}
  int number = 0;
  std::string_view label;
};

// An object with a timeline. Frames count from 1. A clip plays from the start and wraps at its end unless
// something stops it.
class Clip : public Object {
 public:
  Clip();
  explicit Clip(const ClipArt& art);

  const ClipArt& art() const { return *art_; }
  int frame() const { return frame_; }
  int length() const { return art_->length; }
  std::string_view label() const { return art_->labelAt(frame_); }
  bool shows(std::string_view label) const { return this->label() == label; }
  bool playing() const { return playing_; }

  void play() { playing_ = true; }
  void stop() { playing_ = false; }
  // Numbers past either end clamp; an unknown label changes nothing but stopping or playing. The new frame's
  // children are there and its script has run when these return.
  void stopAt(Frame frame);
  void playFrom(Frame frame);
  void nextFrame() { stopAt(frame_ + 1); }
  void previousFrame() { stopAt(frame_ - 1); }

  Clip* asClip() override { return this; }

  int passes = 0;  // counted by a script that repeats a part of it

  virtual void reached(int /*frame*/) {}  // just before the frame's script

 protected:
  void beginAnew(const ClipArt& art) { art_ = &art, frame_ = 1; }  // for arts without placements

 private:
  friend class Stage;
  friend void runDueScripts(Object& top);
  struct Placed {
    std::weak_ptr<Object> object;
    bool present = false;
    Posture last;  // what the timeline set last: code that moved the object keeps it
  };

  void goTo(Frame frame, bool play);
  void advance();  // one frame on, leaving the scripts due
  void enter(int frame);
  void place(size_t placement);
  void moveAlongKeys(size_t placement);
  void runScript();

  const ClipArt* art_;
  int frame_ = 1;
  bool playing_ = true;
  bool scriptDue_ = true;
  std::vector<Placed> placed_;
};

// Runs the scripts of the frames reached but not yet acted on, holder before held.
void runDueScripts(Object& top);

// Stops every clip of a subtree where it is.
void stopAll(Object& content);

}  // namespace stage
