#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>
#include <vector>

#include "stage/platform/playback.h"

namespace stage {

// The loudspeaker. It is open only while there is something to play, because even silence costs time.
// Recordings are unpacked when they are first played. Both happen behind the game's back.
class Sound {
 public:
  Sound();
  ~Sound();

  // None if there is no loudspeaker, as far as we know.
  std::shared_ptr<Channel> play(const Recording& recording, int repeats, double volume);
  void stopAll();
  void tryAgain();  // to find a loudspeaker: the one in use may have gone

 private:
  struct Unpacked;

  void work();
  void serve(std::unique_lock<std::mutex>& lock);
  std::shared_ptr<Unpacked> nextToUnpack() const;
  std::shared_ptr<const Samples> samplesOf(const Recording& recording);
  void forgetOldest();

  static void mixForMixer(void* self, uint8_t* out, int bytes);
  void mix(std::span<int16_t> out);

  std::thread worker_;
  std::mutex mutex_;  // guards all below
  std::condition_variable change_;
  std::vector<std::shared_ptr<Playback>> playing_;
  std::vector<std::shared_ptr<Unpacked>> unpacked_;  // the one played last at the end
  std::vector<float> sum_;
  Limiter limiter_;
  bool silent_ = false;    // no loudspeaker was found
  bool outdated_ = false;  // the open loudspeaker is to be looked for anew
  bool ending_ = false;
};

}  // namespace stage
