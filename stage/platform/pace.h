#pragma once

#include <chrono>

namespace stage {

// Says when the next frame is due. Lateness of less than a frame is made up for, so that the game keeps time;
// what a longer stall cost is lost, so that nothing rushes after it.
class Pace {
 public:
  using Time = std::chrono::steady_clock::time_point;

  Pace(int framesPerSecond, Time now) : framesPerSecond_(framesPerSecond), start_(now) {}

  Time next(Time now) {
    ++frames_;
    if (now > after(frames_ + 1)) start_ = now, frames_ = 0;
    return after(frames_);
  }

 private:
  Time after(long frames) const {
    return start_ + std::chrono::nanoseconds(1'000'000'000 * frames / framesPerSecond_);
  }

  int framesPerSecond_;
  Time start_;
  long frames_ = 0;
};

}  // namespace stage
