/*
 * Plays recordings through SDL_mixer from a worker thread that starts with the first play(). Calls
 * from the game change lists and flags under one mutex and wake the worker, which opens the
 * loudspeaker, unpacks recordings piece by piece and closes the loudspeaker after a silence. The
 * mixer calls mix() on its own audio thread, which takes the same mutex, so a playback can be
 * mixed while the rest of its recording is still being unpacked.
 */
#include "stage/platform/sound.h"

#include <SDL.h>
#include <SDL_mixer.h>
#include <opusfile.h>

#include <algorithm>

namespace stage {
namespace {

constexpr float lift = 1.6f;                   // 4 dB, to be as loud as what else a tablet plays
constexpr size_t rememberedSamples = 8 << 20;  // 16 MB
constexpr int stretch = 1024;                  // samples mixed at a time
constexpr std::chrono::seconds patience{5};    // with silence, before the loudspeaker is closed

void closeLoudspeaker() {
  Mix_CloseAudio();
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

bool openLoudspeaker() {
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return false;
  // No changes to the format are allowed, so SDL converts for the device, and mix() can count on
  // 16-bit mono.
  if (Mix_OpenAudioDevice(samplesPerSecond, AUDIO_S16SYS, 1, stretch, nullptr, 0) == 0) return true;
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  return false;
}

}  // namespace

// SDL_mixer could unpack recordings too, but it silences everything else while it does.
struct Sound::Unpacked {
  explicit Unpacked(const Recording& recording)
      : recording(recording), rest(op_open_memory(recording.data, recording.size, nullptr), op_free) {
    // The room is taken at once: forgetOldest() counts capacity, and adding pieces under the mutex
    // need not move the samples. An unknown length is negative and reserves nothing.
    if (rest) samples->values.reserve(size_t(std::max<ogg_int64_t>(0, op_pcm_total(rest.get(), -1))));
    samples->whole = !rest;
  }

  // Fills the piece with the next tenth of a second or so; nothing is left at the end.
  void unpackInto(std::vector<int16_t>& piece) {
    piece.resize(2 * 5760);
    const int count = std::max(0, op_read_stereo(rest.get(), piece.data(), int(piece.size())));
    // This averages in place from the front: i is never beyond 2 * i, so no value is overwritten
    // before it is read.
    for (size_t i = 0; i < size_t(count); ++i) piece[i] = int16_t((piece[2 * i] + piece[2 * i + 1]) / 2);
    piece.resize(size_t(count));
    if (piece.empty()) rest.reset();
  }

  const Recording recording;
  std::unique_ptr<OggOpusFile, decltype(&op_free)> rest;
  const std::shared_ptr<Samples> samples = std::make_shared<Samples>();
};

Sound::Sound() = default;

Sound::~Sound() {
  {
    // Without the mutex the worker could check ending_, miss the notification and then wait for
    // good. It is let go again before the join, as the worker needs it to finish.
    std::lock_guard lock(mutex_);
    ending_ = true;
  }
  change_.notify_one();
  if (worker_.joinable()) worker_.join();
}

std::shared_ptr<Channel> Sound::play(const Recording& recording, int repeats, double volume) {
  std::lock_guard lock(mutex_);
  if (silent_) return {};
  if (!worker_.joinable()) worker_ = std::thread([this] { work(); });
  playing_.push_back(std::make_shared<Playback>(samplesOf(recording), repeats, volume));
  change_.notify_one();
  return playing_.back();
}

void Sound::stopAll() {
  std::lock_guard lock(mutex_);
  for (auto& playback : playing_) playback->stop();
}

void Sound::tryAgain() {
  std::lock_guard lock(mutex_);
  silent_ = false;
  outdated_ = true;
  change_.notify_one();
}

void Sound::work() {
  std::unique_lock lock(mutex_);
  while (true) {
    change_.wait(lock, [this] { return ending_ || !playing_.empty(); });
    if (ending_) return;
    // Cleared before opening, so that a tryAgain() during the opening still makes serve() return
    // at once.
    outdated_ = false;
    lock.unlock();
    const bool open = openLoudspeaker();
    if (open) Mix_HookMusic(mixForMixer, this);
    lock.lock();
    if (!open) {
      SDL_Log("Playing without sound: %s", SDL_GetError());
      silent_ = true;
      // If these stayed, the wait above would end at once and the loudspeaker would be tried over
      // and over.
      playing_.clear();
      continue;
    }
    serve(lock);
    // Closing waits for the audio thread, which may itself be waiting for the mutex in mix().
    lock.unlock();
    closeLoudspeaker();
    lock.lock();
  }
}

void Sound::serve(std::unique_lock<std::mutex>& lock) {
  bool quiet = false;
  std::vector<int16_t> piece;
  while (!ending_ && !outdated_ && !(quiet && playing_.empty())) {
    const auto next = nextToUnpack();
    if (!next) {
      // A timeout counts only if nothing plays by then. A tune that still has 7 seconds to go
      // survives the first timeout, and the loudspeaker closes at the second, after 10.
      quiet = change_.wait_for(lock, patience) == std::cv_status::timeout;
      continue;
    }
    // Unpacking is slow, so mix() and play() get the mutex meanwhile; `next` keeps the recording
    // alive even if it is forgotten.
    lock.unlock();
    next->unpackInto(piece);
    lock.lock();
    next->samples->values.insert(next->samples->values.end(), piece.begin(), piece.end());
    next->samples->whole = piece.empty();
  }
}

// Those that just began come first: a click must not wait for a tune.
std::shared_ptr<Sound::Unpacked> Sound::nextToUnpack() const {
  std::shared_ptr<Unpacked> next;
  for (const auto& unpacked : unpacked_)
    if (!unpacked->samples->whole &&
        (!next || unpacked->samples->values.size() < next->samples->values.size()))
      next = unpacked;
  return next;
}

std::shared_ptr<const Samples> Sound::samplesOf(const Recording& recording) {
  // Recordings are told apart by the address of their data, not by its content.
  const auto known = std::ranges::find(unpacked_, recording.data, [](auto& u) { return u->recording.data; });
  if (known != unpacked_.end()) {
    std::rotate(known, known + 1, unpacked_.end());
  } else {
    forgetOldest();
    unpacked_.push_back(std::make_shared<Unpacked>(recording));
  }
  return unpacked_.back()->samples;
}

void Sound::forgetOldest() {
  size_t size = 0;
  for (const auto& unpacked : unpacked_) size += unpacked->samples->values.capacity();
  // The front goes first, being played longest ago. With 5, 4 and 3 million samples, dropping the
  // first leaves 7 million, below the limit, and the others stay. Samples held by a playback are
  // kept, as forgetting them would free nothing.
  std::erase_if(unpacked_, [&](const auto& unpacked) {
    const bool playing = unpacked->samples.use_count() > 1;
    if (size <= rememberedSamples || playing) return false;
    size -= unpacked->samples->values.capacity();
    return true;
  });
}

void Sound::mixForMixer(void* self, uint8_t* out, int bytes) {
  static_cast<Sound*>(self)->mix({reinterpret_cast<int16_t*>(out), size_t(bytes) / sizeof(int16_t)});
}

void Sound::mix(std::span<int16_t> out) {
  std::lock_guard lock(mutex_);
  if (playing_.empty()) return;
  sum_.assign(out.size(), 0);
  std::erase_if(playing_, [this](const auto& playback) { return !playback->mixInto(sum_); });
  std::ranges::transform(sum_, out.begin(),
                         [this](float sample) { return int16_t(limiter_(sample * lift) * 32767); });
}

}  // namespace stage
