#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "stage/geometry.h"

namespace stage {

// Colours are premultiplied 0xAARRGGBB.
struct Pixels {
  int width = 0, height = 0;
  std::vector<uint32_t> colours;

  Pixels() = default;
  Pixels(int width, int height, uint32_t colour = 0)
      : width(width), height(height), colours(size_t(width) * size_t(height), colour) {}
  uint32_t* row(int y) { return colours.data() + size_t(y) * size_t(width); }
  const uint32_t* row(int y) const { return colours.data() + size_t(y) * size_t(width); }
};

// One baked drawing. `box` is where it lies around its origin, in design units. The pixels are unpacked when
// somebody first looks at them, so that a level pays only for what it shows.
class Picture {
 public:
  Picture(std::string name, Rect box, const uint8_t* packed, size_t size);
  ~Picture() { forget(); }
  Picture(const Picture&) = delete;
  Picture& operator=(const Picture&) = delete;

  const std::string name;
  const Rect box;
  const int id;               // never used again, unlike an address
  int width = 0, height = 0;  // in pixels
  bool opaque = false;

  // Halved as often as asked. What was not looked at for long is forgotten, so don't keep the reference.
  const Pixels& pixels(int halvings = 0) const;
  bool opaqueAt(Point p) const;
  // Gives the memory back until the picture is next looked at.
  void forget() const;

 private:
  Pixels unpacked() const;

  const uint8_t* packed_;
  size_t size_;
};

}  // namespace stage
