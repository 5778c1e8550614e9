/*
 * Shows the stage in an SDL window by painting into its own pixels and copying the changed areas
 * to the window's surface. draw() first fits the pixels to the surface, then lets the painter
 * report what changed, and copies just that unless the whole picture is stale.
 */
#include "stage/platform/window.h"

#include <utility>

namespace stage {

namespace {

// As large as the screen from the beginning: without a window manager it would stay as it was made.
SDL_Window* fillScreen(const std::string& title) {
  SDL_Rect screen{0, 0, int(designWidth), int(designHeight)};
  SDL_GetDisplayBounds(0, &screen);
  return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, screen.w, screen.h,
                          SDL_WINDOW_RESIZABLE | SDL_WINDOW_FULLSCREEN_DESKTOP);
}

}  // namespace

Window::Window(const std::string& title) : window_(fillScreen(title)) {}

void Window::close() {
  // The pointers are emptied as they are released, so the destructor can call this again after an
  // explicit close().
  SDL_FreeSurface(std::exchange(picture_, nullptr));
  if (window_) SDL_DestroyWindow(std::exchange(window_, nullptr));
}

Point Window::toStage(int x, int y) const {
  // These stay 1 if SDL cannot tell the size, which keeps the divisions below defined.
  int width = 1, height = 1;
  SDL_GetWindowSize(window_, &width, &height);
  return {x * designWidth / width, y * designHeight / height};
}

bool Window::draw(const Object& root) {
  if (SDL_GetWindowFlags(window_) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED)) return false;
  SDL_Surface* surface = SDL_GetWindowSurface(window_);
  if (!surface) return false;
  if (surface->w != pixels_.width || surface->h != pixels_.height) fitPixels(*surface);

  const Matrix stretched{pixels_.width / designWidth, 0, 0, pixels_.height / designHeight, 0, 0};
  changed_.clear();
  for (const Rect& area : painter_.paint(root, pixels_, stretched))
    changed_.push_back({int(area.x), int(area.y), int(area.width), int(area.height)});
  if (stale_) changed_ = {{0, 0, pixels_.width, pixels_.height}};
  stale_ = false;
  if (changed_.empty()) return false;

  for (SDL_Rect area : changed_) {
    // SDL writes the clipped rectangle back into `place`; a copy keeps changed_ intact for the
    // update below.
    SDL_Rect place = area;
    SDL_BlitSurface(picture_, &area, surface, &place);
  }
  SDL_UpdateWindowSurfaceRects(window_, changed_.data(), int(changed_.size()));
  return true;
}

void Window::fitPixels(const SDL_Surface& surface) {
  pixels_ = Pixels(surface.w, surface.h);
  painter_.forget();
  stale_ = true;
  // The old surface points into the replaced pixels, so it has to be made anew with them.
  SDL_FreeSurface(picture_);
  picture_ = SDL_CreateRGBSurfaceWithFormatFrom(pixels_.colours.data(), surface.w, surface.h, 32,
                                                surface.w * 4, SDL_PIXELFORMAT_RGB888);
}

}  // namespace stage
