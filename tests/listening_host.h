#pragma once

#include <algorithm>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "stage/stage.h"
#include "tests/recording.h"

// Remembers what the machine was asked for.
class ListeningHost : public stage::Host {
 public:
  struct Playback : stage::Channel {
    std::string name, speaker;
    long end = 0;  // of what is said, in frames
    int repeats = 0;
    double volume = 0;
    bool playing = true;

    bool sounding() const override { return playing; }
    void setVolume(double v) override { volume = v; }
    void stop() override {
      if (speaks()) spoilt->insert(name + " is cut off");
      playing = false;
    }
    bool speaks() const { return playing && stage::Stage::the().frames() < end; }
    std::set<std::string>* spoilt = nullptr;
  };

  std::vector<std::shared_ptr<Playback>> playbacks;
  std::set<std::string> spoilt;  // lines that nobody could understand
  std::vector<std::string> opened;
  std::string refused;  // a link that the platform won't open
  bool pointer = true;

  std::shared_ptr<stage::Channel> play(const stage::Recording& recording, int repeats,
                                       double volume) override {
    auto playback = std::make_shared<Playback>();
    playback->name = recording.name;
    playback->repeats = repeats;
    playback->volume = volume;
    playback->speaker = speakerOf(recording);
    playback->spoilt = &spoilt;
    if (!playback->speaker.empty()) {
      for (auto& other : playbacks)
        if (other->speaks() && other->speaker == playback->speaker)
          spoilt.insert(recording.name + " is said while " + other->name + " is");
      constexpr double softEnd = 0.06;  // which nobody misses
      playback->end =
          stage::Stage::the().frames() + long((secondsOf(recording) - softEnd) * stage::framesPerSecond);
    }
    playbacks.push_back(playback);
    return playback;
  }
  bool openLink(const std::string& address, const std::string&) override {
    if (address == refused) return false;
    opened.push_back(address);
    return true;
  }
  void showPointer(bool shown) override { pointer = shown; }

  bool hearsSpeech() const {
    return std::any_of(playbacks.begin(), playbacks.end(), [](auto& playback) { return playback->speaks(); });
  }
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
