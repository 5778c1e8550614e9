#include "stage/platform/sdl_host.h"

#include <SDL.h>

#include <ctime>
#include <fstream>
#include <iomanip>
#include <utility>

namespace stage {
namespace {

std::string viewFile() {
  char* folder = SDL_GetPrefPath("", "Sorbelle");
  const std::string file = folder ? folder + std::string("views.log") : "";
  SDL_free(folder);
  return file;
}

}  // namespace

void ViewLog::sendView(const std::string& screen) {
  const std::time_t now = std::time(nullptr);
  std::ofstream(file_, std::ios::app)
      << std::put_time(std::gmtime(&now), "%FT%TZ") << '\t' << property_ << '\t' << screen << '\n';
}

bool isWebAddress(const std::string& address) {
  return SDL_strncasecmp(address.c_str(), "http://", 7) == 0 ||
         SDL_strncasecmp(address.c_str(), "https://", 8) == 0;
}

struct SdlHost::Cursors {
  SDL_Cursor* arrow = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_ARROW);
  SDL_Cursor* hand = SDL_CreateSystemCursor(SDL_SYSTEM_CURSOR_HAND);
  ~Cursors() {
    SDL_FreeCursor(arrow);
    SDL_FreeCursor(hand);
  }
};

SdlHost::SdlHost(const std::string& analyticsProperty) {
  if (!analyticsProperty.empty()) views_.emplace(analyticsProperty, viewFile());
}

SdlHost::~SdlHost() = default;

std::shared_ptr<Channel> SdlHost::play(const Recording& recording, int repeats, double volume) {
  return sound_.play(recording, repeats, volume);
}

// Impatient presses, while the browser is on its way, open no second one.
bool SdlHost::openLink(const std::string& address, const std::string&) {
  if (!isWebAddress(address)) return false;
  const auto now = std::chrono::steady_clock::now();
  if (now - linkOpened_ < std::chrono::seconds(1)) return true;
  const bool opened = SDL_OpenURL(address.c_str()) == 0;
  if (opened) linkOpened_ = now;
  return opened;
}

void SdlHost::showPointer(bool shown) { SDL_ShowCursor(shown ? SDL_ENABLE : SDL_DISABLE); }

void SdlHost::showHandPointer(bool hand) {
  if (!cursors_ && !hand) return;
  if (!cursors_) cursors_ = std::make_unique<Cursors>();
  SDL_SetCursor(hand ? cursors_->hand : cursors_->arrow);
}

void SdlHost::keepAwake() { SDL_DisableScreenSaver(); }

std::string SdlHost::processor() const {
#if defined(__arm__) || defined(__aarch64__)
  return "ARM";
#else
  return "x86";
#endif
}

Point SdlHost::resolution() const {
  SDL_DisplayMode mode;
  if (SDL_GetDesktopDisplayMode(0, &mode) != 0) return Host::resolution();
  return {double(mode.w), double(mode.h)};
}

}  // namespace stage
