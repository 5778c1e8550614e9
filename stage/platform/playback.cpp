#include "stage/platform/playback.h"

#include <algorithm>

namespace stage {
namespace {

constexpr size_t softEnd = samplesPerSecond / 100;

}  // namespace

bool Playback::mixInto(std::span<float> sum) {
  const auto& values = samples_->values;
  bool over = stopped_;
  const float wanted = over ? 0 : volume_.load();
  if (loudness_ < 0) loudness_ = wanted;
  // Sliding there keeps a change of volume from clicking.
  const float slide = (wanted - loudness_) / float(sum.size());

  for (float& sample : sum) {
    if (at_ == values.size()) {
      if (!samples_->whole) break;
      over = over || values.empty() || repeats_-- <= 0;
      if (over) break;
      at_ = 0;
    }
    loudness_ += slide;
    // A loop that isn't repeated would end with a click.
    const size_t left = samples_->whole && repeats_ <= 0 ? values.size() - at_ : softEnd;
    const float fade = std::min(1.0f, float(left) / softEnd);
    sample += limiter_(float(values[at_++]) / 32768 * loudness_ * fade);
  }
  loudness_ = wanted;
  if (over) {
    samples_.reset();
    stopped_ = true;
  }
  return !over;
}

}  // namespace stage
