#include "stage/platform/run.h"

#include <thread>

#include "stage/platform/pace.h"
#include "stage/platform/pointer.h"
#include "stage/platform/sdl_host.h"
#include "stage/platform/window.h"

namespace stage {
namespace {

void chooseBehaviour() {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_ANDROID_TRAP_BACK_BUTTON, "1");
  SDL_SetHint(SDL_HINT_ORIENTATIONS, "LandscapeLeft LandscapeRight");
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");  // the first press counts, also after another program
  SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0");
}

Orientation orientationFrom(int sdl) {
  switch (sdl) {
    case SDL_ORIENTATION_PORTRAIT: return Orientation::standard;
    case SDL_ORIENTATION_PORTRAIT_FLIPPED: return Orientation::upsideDown;
    case SDL_ORIENTATION_LANDSCAPE: return Orientation::rotatedLeft;
    case SDL_ORIENTATION_LANDSCAPE_FLIPPED: return Orientation::rotatedRight;
    default: return Orientation::unknown;
  }
}

// Whatever has to be waited for, such as a sound service that hangs.
void endWithinASecond() {
  std::thread([] {
    std::this_thread::sleep_for(std::chrono::seconds(1));
    std::_Exit(0);
  }).detach();
}

class Running {
 public:
  explicit Running(const Application& application)
      : window_(application.title), host_(application.analyticsProperty), stage_(host_), pointer_(stage_) {
    if (!window_) return;
    SDL_AddEventWatch(hearAtOnce, this);
    application.begin(stage_);
  }
  ~Running() { SDL_DelEventWatch(hearAtOnce, this); }

  bool play() {
    if (!window_) return false;
    Pace pace(framesPerSecond, Pace::Time::clock::now());
    while (!host_.quitting()) {
      for (SDL_Event event; SDL_PollEvent(&event);) hear(event);
      if (host_.quitting()) break;
      stage_.frame();
      stillFrames_ = window_.draw(stage_.root()) ? 0 : stillFrames_ + 1;
      auto next = pace.next(Pace::Time::clock::now());
      if (stillFrames_ > 5 && wakesForEvents_) next = rest(pace, next);
      std::this_thread::sleep_until(next);
    }
    window_.close();
    endWithinASecond();
    return true;
  }

 private:
  // While nothing moves, the machine sleeps through a few frames, which are played when it wakes or somebody
  // touches something.
  Pace::Time rest(Pace& pace, Pace::Time next) {
    constexpr int frames = 3;
    SDL_WaitEventTimeout(nullptr, frames * 1000 / framesPerSecond);
    for (int i = 1; i < frames && next < Pace::Time::clock::now(); ++i) {
      stage_.frame();
      next = pace.next(next);
    }
    return next;
  }

  // A phone may stop the program before it next asks for events.
  static int hearAtOnce(void* self, SDL_Event* event) {
    auto& running = *static_cast<Running*>(self);
    if (event->type == SDL_APP_WILLENTERBACKGROUND) running.setActive(false);
    if (event->type == SDL_APP_DIDENTERFOREGROUND) running.setActive(true);
    return 0;
  }

  void hear(const SDL_Event& event) {
    switch (event.type) {
      case SDL_QUIT: host_.quit(); break;
      case SDL_WINDOWEVENT: hearWindow(event.window.event); break;
      case SDL_DISPLAYEVENT:
        if (event.display.event == SDL_DISPLAYEVENT_ORIENTATION) turn(orientationFrom(event.display.data1));
        break;
      default: hearPlayer(event);
    }
  }

  void hearWindow(int event) {
    switch (event) {
      case SDL_WINDOWEVENT_CLOSE: host_.quit(); break;
      case SDL_WINDOWEVENT_SIZE_CHANGED:
      case SDL_WINDOWEVENT_EXPOSED: window_.showAgain(); break;
      case SDL_WINDOWEVENT_LEAVE: pointer_.lost(); break;
      case SDL_WINDOWEVENT_FOCUS_LOST: setActive(false); break;
      case SDL_WINDOWEVENT_FOCUS_GAINED: setActive(true); break;
    }
  }

  void hearPlayer(const SDL_Event& event) {
    const auto& finger = event.tfinger;
    const auto touched = [&] { return Point{finger.x * designWidth, finger.y * designHeight}; };
    switch (event.type) {
      case SDL_MOUSEMOTION: pointer_.mouseMoves(window_.toStage(event.motion.x, event.motion.y)); break;
      case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
          pointer_.mousePresses(window_.toStage(event.button.x, event.button.y));
        break;
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT)
          pointer_.mouseReleases(window_.toStage(event.button.x, event.button.y));
        break;
      case SDL_FINGERDOWN: pointer_.fingerPresses(finger.fingerId, touched()); break;
      case SDL_FINGERMOTION: pointer_.fingerMoves(finger.fingerId, touched()); break;
      case SDL_FINGERUP: pointer_.fingerReleases(finger.fingerId, touched()); break;
      case SDL_KEYDOWN:
        if (event.key.repeat) break;
        if (event.key.keysym.sym == SDLK_AC_BACK || event.key.keysym.sym == SDLK_ESCAPE)
          if (!stage_.backKeyPressed()) host_.quit();
        break;
    }
  }

  void setActive(bool active) {
    if (active == active_) return;
    active_ = active;
    if (!active) pointer_.lost();
    stage_.happens(active ? Event::activate : Event::deactivate);
  }

  // SDL tells of a turn when it is done; the hint above is what keeps a phone in landscape.
  void turn(Orientation wanted) {
    if (stage_.orientationChanging(orientation_, wanted)) orientation_ = wanted;
  }

  Window window_;
  SdlHost host_;
  Stage stage_;
  Pointer pointer_;
  bool active_ = true;
  int stillFrames_ = 0;
  // Elsewhere SDL only looks again and again.
  const bool wakesForEvents_ = SDL_strcmp(SDL_GetCurrentVideoDriver(), "x11") == 0 ||
                               SDL_strcmp(SDL_GetCurrentVideoDriver(), "wayland") == 0;
  Orientation orientation_ = orientationFrom(SDL_GetDisplayOrientation(0));
};

// Without a display SDL plays to nobody, which is right only if somebody asked for it.
bool openScreen() {
  if (SDL_Init(SDL_INIT_VIDEO) != 0) return false;
  return SDL_GetHint(SDL_HINT_VIDEODRIVER) || SDL_strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0;
}

}  // namespace

int run(const Application& application) {
  chooseBehaviour();
  if (!openScreen()) {
    SDL_Log("%s found no screen to play on. Start it on a desktop, or name the desktop's screen in DISPLAY.",
            application.title.c_str());
    return 1;
  }
  // Drawing is done by the processor; a detour over the graphics card would only copy the whole window.
  if (SDL_strcmp(SDL_GetCurrentVideoDriver(), "x11") == 0)
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  const bool played = Running(application).play();
  SDL_Quit();
  return played ? 0 : 1;
}

}  // namespace stage
