#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "stage/clip.h"
#include "stage/stage.h"

namespace framework {

class Level;
struct Rule;

// In a random order.
template <class T>
void shuffle(std::vector<T>& things) {
  for (size_t left = things.size(); left > 1; --left)
    std::swap(things[left - 1], things[size_t(stage::Stage::the().dice(int(left)))]);
}

// What a level is put together from. In every running frame (neither paused nor over) the
// components work one after the other, in the order in which the level declares them.
class Component {
 public:
  explicit Component(Level& level);
  virtual ~Component() = default;
  Component(const Component&) = delete;
  virtual void work() {}
  virtual void missed() {}  // something was dropped where nobody wanted it

 protected:
  Level& level_;
};

// Counts running frames and then does something, once for each start. Two waits may share a counter: then
// each frame counts twice while both run.
class Wait : public Component {
 public:
  Wait(Level& level, int frames, int& counter) : Component(level), frames_(frames), counter_(counter) {}
  Wait(Level& level, int frames) : Wait(level, frames, own_) {}

  void start(std::function<void()> then) { then_ = std::move(then); }
  void stop() { then_ = {}, counter_ = 0; }
  bool running() const { return bool(then_); }
  void work() override;

 private:
  int frames_;
  int own_ = 0;
  int& counter_;
  std::function<void()> then_;
};

// The seconds left, in the text field txtTime.
class Clock : public Component {
 public:
  Clock(Level& level, int framesPerSecond) : Component(level), framesPerSecond_(framesPerSecond) {}

  void start(int seconds);
  int left() const { return left_; }
  std::function<bool()> held;  // while it says so, no second passes
  void work() override;

 private:
  void show();

  int framesPerSecond_;
  int left_ = 0;
  int frames_ = 0;
};

// Points, and the bar that fills a little after every success: for `run` frames, one step every `every`
// frames, or by some steps at once. The first success may jump instead of that.
class ScoreBar : public Component {
 public:
  struct Pace {
    int every, run, jump = 0, first = 0;
  };
  ScoreBar(Level& level, Pace pace) : Component(level), pace(pace) {}

  void success(bool fills = true);
  void back(int steps = 2) { put(step() - steps); }
  void put(int step);
  void fill();   // at once, unless it runs on
  void runOn();  // step by step to its end, whatever happens meanwhile, and says so
  std::function<void()> full;
  void sink(int every);  // while somebody cries: a step at once and every so many frames, until a success
  int step() const;

  Pace pace;
  int points = 0;
  int counter = 0;  // of the run; a level may let other waits count on it too
  void work() override;

 private:
  bool running_ = false, rising_ = false;
  int sinking_ = 0, sunk_ = 0;
  int cadence_ = 0;  // carries over from run to run
};

// The bubble in which somebody wishes something. Its pictures are the labels of its child "hint".
class Bubble : public Component {
 public:
  enum class Facing { asDrawn, mirrored };

  Bubble(Level& level, std::string name = "hint", int delay = 0)
      : Component(level), name(std::move(name)), delay_(delay) {}
  const std::string name;
  std::function<void()> opened, closed;
  std::function<void(const std::string& picture)> calledFor;

  void init();  // takes its pictures from the clip LEVEL_NAME, such as Step1_Molvy_hint
  void show(std::string_view picture);
  // The other way: first the wish, then, when somebody calls for it, the bubble: a delay after it was closed.
  void prepare(const std::string& picture) { next_ = picture; }
  void call();
  void wish(const std::string& picture) { prepare(picture), call(); }
  void callOff() { called_ = false; }
  void hide();
  // The tip of its tail; the bubble stands to the right of it, or mirrored to the left.
  void place(stage::Point tip, Facing facing);
  void placeBeside(const stage::Object& face);  // where there is more room
  bool visible() const;
  bool shows(std::string_view picture) const;
  std::string picture() const;
  bool ready() const;  // it has popped up
  void work() override;

 private:
  stage::Clip& clip() const { return *clip_; }

  stage::Clip* clip_ = nullptr;
  std::string next_;
  bool called_ = false, opening_ = false;
  int delay_, delayed_ = 0;
};

// How a mood turns into the next one. "tense#" stands for "tense1", "tense2" and so on, "tense*" for "tense",
// "tenseTable", "tense_apron" and whatever else begins so. Both lead to the "sobbing..." with the same
// ending.
struct Turn {
  std::string from, to, sound;
};
using Moods = std::vector<Turn>;

// How most patients take it.
extern const Moods whileWaiting, afterAMiss;
bool belongsTo(std::string_view pose, std::string_view family);

// Somebody who is left waiting: from the first of the moods it turns after `watch` frames, from any other
// after `step`. Who waits and is seen also minds a miss: each turn that it leads to, also to the same mood,
// costs two steps of the bar.
class Patience : public Component {
 public:
  struct Frames {
    int watch, step;
    bool inAll = false;  // the frames up to the first turn count for the second one too
  };
  Patience(Level& level, std::string who, Frames frames, Moods moods,
           Moods afterAMiss = framework::afterAMiss)
      : Component(level),
        who(std::move(who)),
        moods(std::move(moods)),
        afterAMiss(std::move(afterAMiss)),
        frames(frames) {}

  std::string who;
  Moods moods, afterAMiss;
  Frames frames;
  Moods glances;  // while nothing is waited for
  int price = 2;
  Moods refusal;  // how the first miss of all is taken; the second one is taken amiss
  std::function<bool()> held;
  std::function<bool()> minds;   // a miss; none: always
  std::function<void()> turned;  // each time the mood may have turned
  bool countsOn = false;         // where it stopped
  void restart() { waited_ = 0; }
  void start() { wait(true), refused_ = false; }
  void stop() { wait(false); }
  bool waiting() const { return waiting_; }
  void work() override;
  void missed() override;

 private:
  void wait(bool waiting) {
    waiting_ = waiting, idle_ = 0;
    if (!countsOn) restart();
  }
  std::string mood() const;
  bool mind();

  bool waiting_ = true;
  bool refused_ = false;
  int waited_ = 0, idle_ = 0;
};

// Somebody who wishes for one thing after the other, and loses patience only while a wish is open.
struct Wisher {
  struct Manner {
    enum class Waits { whileOpen, fromTheCall, fromWishToWish };  // the last one counts on at the next wish
    std::string who, bubble = "hint";
    int delay;  // of the bubble
    Patience::Frames patience;
    Moods whileWaiting, afterAMiss = framework::afterAMiss;
    Moods glances = {};  // while the bubble is closed
    Waits waits = Waits::whileOpen;
  };
  Wisher(Level& level, const Manner& manner);

  void wish(const std::string& picture);     // in a bubble that opens by itself
  void thinkOf(const std::string& picture);  // in one that still has to be called

  Patience patience;  // before the bubble, so that it begins to count a frame after that has opened
  Bubble bubble;
  std::set<std::string> calmWishes;  // for these there is all the time in the world
};

// Draws the eye to something until it is taken: it glows or rocks, again and again, each time with a sound.
class Beckoning : public Component {
 public:
  struct Manner {
    enum { glows, rocks } how;
    int frames;
    std::string sound = "";
    uint32_t colour = stage::Glow{}.colour;
  };
  Beckoning(Level& level, Manner manner) : Component(level), manner_(std::move(manner)) {}

  void start(const std::string& thing);  // "dog.dust#": whatever of it is left to do
  void stop();
  bool beckons() const { return !thing_.empty(); }
  void work() override;

 private:
  void show(double swing, bool lit);

  Manner manner_;
  std::string thing_;
  int frame_ = 0;
  double swing_ = 0;
};

// The closing scene: nobody can lose any more, nothing can be taken, the bar is full, and after some frames
// the score panel comes.
class Ending : public Wait {
 public:
  using Wait::Wait;
  void begin();
};

// A page of advice, which comes by itself, is written on before one's eyes, gets its mark, and goes again.
// Its clip stops on its first and last frames, where it is shut, and in between while it is written.
class Page : public Component {
 public:
  Page(Level& level, std::string name, int frames)
      : Component(level), name_(std::move(name)), frames_(frames) {}

  struct Line {
    std::string text, mark;  // in its scoreBox
    std::string burst;       // of the level, flashes over the mark
  };
  void write(const Line& line, std::function<void()> then);
  bool shut() const { return state_ == State::shut; }
  bool written() const {
    return state_ == State::written || state_ == State::closing;
  }  // and can be looked at
  void work() override;

 private:
  enum class State { shut, opening, writing, written, closing };
  void judge();

  std::string name_;
  int frames_, looked_ = 0;  // at what is written
  State state_ = State::shut;
  Line line_;
  std::function<void()> then_;
};

// One hint hand that follows the table of wishes. It shows what to press, where somebody's belongings go who
// handed them over, and what else a deed wants shown, or simply everything that is to be taken or brought.
class GuidingHand : public Component {
 public:
  enum class Shows { whatIsHard, everything };
  GuidingHand(Level& level, std::string hand, Shows shows = Shows::whatIsHard)
      : Component(level), hand_(std::move(hand)), all_(shows == Shows::everything) {}
  void work() override;

 private:
  bool showsGoal(const Rule& rule) const;  // of what is in hand
  bool showsThing(const Rule& rule) const;

  std::string hand_;
  bool all_;
};

// Things that can be taken only while somebody asks for them.
class KeptBack : public Component {
 public:
  KeptBack(Level& level, std::set<std::string> things) : Component(level), things_(std::move(things)) {}
  void work() override;

 private:
  std::set<std::string> things_;
};

// The big hand that follows the pointer while nothing is carried.
class PointerHand : public Component {
 public:
  using Component::Component;
  void work() override;
};

// That hand strokes, which is its frame 2, while it is asked to.
class StrokingHand : public Component {
 public:
  using Component::Component;
  void work() override;
};

// What is picked by one press and dropped by the next. A miss flies back to its place.
class Carrying : public Component {
 public:
  using Component::Component;

  const std::string& twin() const { return twin_; }  // empty: nothing is carried
  const std::string& place() const { return place_; }
  explicit operator bool() const { return !twin_.empty(); }
  bool flying() const;
  bool justTaken() const;  // the second tap of a double one comes now

  // What is left where something was taken: its frame 2, nothing, or one piece less.
  enum class Leaves { frame2, nothing, oneLess };
  std::map<std::string, Leaves> leaves;

  void take(const std::string& twin, const std::string& place);
  void putBack(const std::string& place);
  void release();
  void putDown();  // back in its place at once
  void flyBack();

 private:
  Leaves whatIsLeft(const std::string& place) const;

  std::string twin_, place_;
  int flight_ = 0;
  long takenAt_ = 0;  // the frame
  stage::Point takenWhere_;
};

}  // namespace framework
