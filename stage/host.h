#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "stage/geometry.h"

namespace stage {

// A recording as the build made it: Opus bytes that live as long as the module they came with.
struct Recording {
  std::string name;
  const uint8_t* data = nullptr;
  size_t size = 0;
};

// One playback. Letting go of it does not stop it.
class Channel {
 public:
  virtual ~Channel() = default;
  virtual bool sounding() const = 0;          // neither over nor stopped
  virtual void setVolume(double volume) = 0;  // 1 is full; more is limited, never wrapped
  virtual void stop() = 0;
};

class Analytics {
 public:
  virtual ~Analytics() = default;
  virtual void sendView(const std::string& screen) = 0;
};

enum class Orientation { unknown, standard, rotatedLeft, rotatedRight, upsideDown };

// The machine the stage runs on. This one has neither screen nor loudspeaker nor a way out; the real one is
// in platform/, and tests listen in by overriding.
class Host {
 public:
  virtual ~Host() = default;

  // None if it can't be started. `repeats` counts the times after the first.
  virtual std::shared_ptr<Channel> play(const Recording&, int /*repeats*/, double /*volume*/) { return {}; }
  virtual void stopAllSounds() {}
  virtual void lookForLoudspeaker() {}  // there may be one now, if there was none

  // False if the platform refuses.
  virtual bool openLink(const std::string& /*address*/, const std::string& /*window*/ = "") { return true; }
  virtual Analytics* analytics() { return nullptr; }

  virtual void showPointer(bool) {}
  virtual void showHandPointer(bool) {}
  virtual void keepAwake() {}
  virtual void quit() {}
  virtual std::string processor() const { return "x86"; }
  virtual Point resolution() const { return {800, 480}; }
};

}  // namespace stage
