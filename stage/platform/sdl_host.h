#pragma once

#include <chrono>
#include <optional>

#include "stage/platform/sound.h"

namespace stage {

// Keeps the views in a file on the device, for the publisher to collect. Nothing is sent anywhere.
class ViewLog : public Analytics {
 public:
  ViewLog(std::string property, std::string file) : property_(std::move(property)), file_(std::move(file)) {}
  void sendView(const std::string& screen) override;

 private:
  std::string property_, file_;
};

bool isWebAddress(const std::string& address);

// The machine as SDL shows it. SDL's video must be running for as long as this lives.
class SdlHost : public Host {
 public:
  // Without an analytics property there are no analytics.
  explicit SdlHost(const std::string& analyticsProperty);
  ~SdlHost() override;

  std::shared_ptr<Channel> play(const Recording& recording, int repeats, double volume) override;
  void stopAllSounds() override { sound_.stopAll(); }
  void lookForLoudspeaker() override { sound_.tryAgain(); }

  bool openLink(const std::string& address, const std::string& window) override;
  Analytics* analytics() override { return views_ ? &*views_ : nullptr; }

  void showPointer(bool shown) override;
  void showHandPointer(bool hand) override;
  void keepAwake() override;
  void quit() override { quitting_ = true; }
  std::string processor() const override;
  Point resolution() const override;

  bool quitting() const { return quitting_; }

 private:
  struct Cursors;

  Sound sound_;
  std::optional<ViewLog> views_;
  std::chrono::steady_clock::time_point linkOpened_{};
  std::unique_ptr<Cursors> cursors_;
  bool quitting_ = false;
};

}  // namespace stage
