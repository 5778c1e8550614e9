#include "stage/platform/playback.h"

namespace stage {

bool Playback::mixInto(std::span<float> sum) {
  const auto& values = samples_->values;
  bool over = stopped_;
  const float wanted = over ? 0 : volume_.load();
  if (played_ == 0) loudness_ = wanted;
  // Sliding there keeps a change of volume from clicking.
  const float slide = (wanted - loudness_) / float(sum.size());

  int64_t mixed = 0;
  for (float& sample : sum) {
    if (at_ == values.size()) {
      if (!samples_->whole) break;
      over = over || values.empty() || repeats_-- <= 0;
      if (over) break;
      at_ = 0;
    }
    loudness_ += slide;
    sample += limiter_(float(values[at_++]) / 32768 * loudness_);
    ++mixed;
  }
  loudness_ = wanted;
  played_ += mixed;
  if (over) samples_.reset();
  return !over;
}

}  // namespace stage
