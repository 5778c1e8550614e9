#pragma once

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "stage/host.h"

// Remembers what the machine was asked for.
class ListeningHost : public stage::Host {
 public:
  struct Playback : stage::Channel {
    std::string name;
    int repeats = 0;
    double volume = 0, at = 1;
    bool playing = true;

    double position() const override { return at; }
    void setVolume(double v) override { volume = v; }
    void stop() override { playing = false; }
  };

  std::vector<std::shared_ptr<Playback>> playbacks;
  std::vector<std::string> opened;
  std::string refused;  // a link that the platform won't open
  bool pointer = true;

  std::shared_ptr<stage::Channel> play(const stage::Recording& recording, int repeats,
                                       double volume) override {
    auto playback = std::make_shared<Playback>();
    playback->name = recording.name;
    playback->repeats = repeats;
    playback->volume = volume;
    playbacks.push_back(playback);
    return playback;
  }
  bool openLink(const std::string& address, const std::string&) override {
    if (address == refused) return false;
    opened.push_back(address);
    return true;
  }
  void showPointer(bool shown) override { pointer = shown; }

  bool sounds(const std::string& recording) const {
    return std::any_of(playbacks.begin(), playbacks.end(),
                       [&](auto& playback) { return playback->playing && playback->name == recording; });
  }
  // What sounds now, with its volume in percent: "click:80 cry:40".
  std::string sounding() const {
    std::string all;
    for (auto& playback : playbacks)
      if (playback->playing)
        all += (all.empty() ? "" : " ") + playback->name + ":" +
               std::to_string(int(playback->volume * 100 + 0.5));
    return all;
  }
};
