#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "stage/host.h"
#include "stage/library.h"

namespace framework {

// A row of a game's sound table. Without a recording the id is known, but silent.
struct Sound {
  std::string id, recording = "";
  double cap = 1;                               // what every volume is multiplied with
  enum { once, steadily, loops } plays = once;  // what plays once starts anew when it is asked for again
};

// A game's music and effects, by the ids of its sound table. One music plays at a time, effects over it.
// Volumes are in percent.
class SoundController {
 public:
  SoundController(const stage::Library& art, const std::vector<Sound>& musics,
                  const std::vector<Sound>& effects);

  void playMusic(std::string_view id);  // goes on if it is playing already
  void stopCurrentMusic();
  void setMusicVolume(double percent);
  void limitMusic(double percent = 100);  // while something else is listened to, whatever volume is set

  bool knows(std::string_view id) const;  // an effect
  void playSound(std::string_view id);
  void stopSound(std::string_view id);
  void stopAllSoundEffects();
  void setSoundVolume(double percent);

 private:
  struct Player {
    Sound sound;
    const stage::Recording* recording;
    std::shared_ptr<stage::Channel> channel;

    void play(double volume);
    void stop();
    void setVolume(double volume);
  };
  static Player* find(std::vector<Player>& players, std::string_view id);

  std::vector<Player> musics_, effects_;
  Player* currentMusic_ = nullptr;
  double musicVolume_ = 0.6, musicLimit_ = 1, soundVolume_ = 0.6;
};

}  // namespace framework
