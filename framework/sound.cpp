#include "framework/sound.h"

#include <algorithm>

#include "stage/stage.h"

namespace framework {

SoundController::SoundController(const stage::Library& art, const std::vector<Sound>& musics,
                                 const std::vector<Sound>& effects) {
  const auto equip = [&](std::vector<Player>& players, const std::vector<Sound>& sounds) {
    for (auto& sound : sounds) {
      const auto* recording = art.recording(sound.recording);
      if (!recording && !sound.recording.empty()) stage::Stage::the().missing.insert(sound.recording);
      players.push_back({sound, recording, {}});
    }
  };
  equip(musics_, musics);
  equip(effects_, effects);
}

SoundController::Player* SoundController::find(std::vector<Player>& players, std::string_view id) {
  const auto found = std::find_if(players.begin(), players.end(), [&](auto& p) { return p.sound.id == id; });
  if (found != players.end()) return &*found;
  stage::Stage::the().missing.emplace(id);
  return nullptr;
}

void SoundController::Player::play(double volume) {
  if (!recording) return;
  if (sound.plays != Sound::once && channel && channel->sounding()) return;
  stop();
  channel =
      stage::Stage::the().host().play(*recording, sound.plays == Sound::loops ? 9999 : 0, volume * sound.cap);
}

void SoundController::Player::stop() {
  if (channel) channel->stop();
  channel.reset();
}

void SoundController::Player::setVolume(double volume) {
  if (channel) channel->setVolume(volume * sound.cap);
}

void SoundController::playMusic(std::string_view id) {
  Player* music = find(musics_, id);
  if (!music) return;
  if (music != currentMusic_) stopCurrentMusic();
  currentMusic_ = music;
  if (!music->channel) music->play(std::min(musicVolume_, musicLimit_));
}

void SoundController::stopCurrentMusic() {
  if (currentMusic_) currentMusic_->stop();
}

void SoundController::setMusicVolume(double percent) {
  musicVolume_ = std::clamp(percent / 100, 0.0, 1.0);
  if (currentMusic_) currentMusic_->setVolume(std::min(musicVolume_, musicLimit_));
}

void SoundController::limitMusic(double percent) {
  musicLimit_ = percent / 100;
  setMusicVolume(musicVolume_ * 100);
}

bool SoundController::knows(std::string_view id) const {
  return std::any_of(effects_.begin(), effects_.end(), [&](auto& effect) { return effect.sound.id == id; });
}

void SoundController::playSound(std::string_view id) {
  if (Player* effect = find(effects_, id)) effect->play(soundVolume_);
}

void SoundController::stopSound(std::string_view id) {
  if (Player* effect = find(effects_, id)) effect->stop();
}

void SoundController::stopAllSoundEffects() {
  for (auto& effect : effects_) effect.stop();
}

void SoundController::setSoundVolume(double percent) {
  soundVolume_ = std::max(percent / 100, 0.0);
  for (auto& effect : effects_) effect.setVolume(soundVolume_);
}

}  // namespace framework
