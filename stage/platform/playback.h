#pragma once

#include <atomic>
#include <memory>
#include <span>
#include <vector>

#include "stage/host.h"

namespace stage {

inline constexpr int samplesPerSecond = 48000;

// The sound of a recording, one channel. Playing may begin before the end is there.
struct Samples {
  std::vector<int16_t> values;
  bool whole = false;
};

// Turns the sound down while it would be louder than full, and slowly up again afterwards. What is not too
// loud passes unchanged.
class Limiter {
 public:
  float operator()(float sample) {
    loudness_ = std::max({1.0f, std::abs(sample), loudness_ * 0.9999f});
    return sample / loudness_;
  }

 private:
  float loudness_ = 1;
};

// A recording on its way to the loudspeaker. The game steers it from one thread while another one mixes it.
class Playback : public Channel {
 public:
  Playback(std::shared_ptr<const Samples> samples, int repeats, double volume)
      : samples_(std::move(samples)), repeats_(repeats), volume_(float(volume)) {}

  bool sounding() const override { return !stopped_; }
  void setVolume(double volume) override { volume_ = float(volume); }
  void stop() override { stopped_ = true; }

  // Adds the next stretch to the sum. False: that was the last one, and the samples are let go.
  bool mixInto(std::span<float> sum);

 private:
  std::shared_ptr<const Samples> samples_;
  size_t at_ = 0;
  int repeats_;
  float loudness_ = -1;  // the volume at the end of the last stretch, if there was one
  Limiter limiter_;
  std::atomic<float> volume_;
  std::atomic<bool> stopped_ = false;
};

}  // namespace stage
