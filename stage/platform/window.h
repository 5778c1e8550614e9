#pragma once

#include <SDL.h>

#include <string>

#include "stage/painter.h"
#include "stage/stage.h"

namespace stage {

// Fills the screen with the stage, stretched to whatever size the window has.
class Window {
 public:
  explicit Window(const std::string& title);
  ~Window() { close(); }
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  void close();
  explicit operator bool() const { return window_; }
  bool draw(const Object& root);       // false if nothing has changed
  void showAgain() { stale_ = true; }  // the system has lost what was drawn

  Point toStage(int x, int y) const;

 private:
  void fitPixels(const SDL_Surface& surface);

  SDL_Window* window_;
  SDL_Surface* picture_ = nullptr;  // a view of pixels_
  Pixels pixels_;
  Painter painter_;
  std::vector<SDL_Rect> changed_;
  bool stale_ = true;
};

}  // namespace stage
