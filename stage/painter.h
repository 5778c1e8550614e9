#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "stage/object.h"
#include "stage/picture.h"

namespace stage {

// Collects what is to be seen, back to front. Objects call this from Object::draw, in their own coordinates.
class DrawList {
 public:
  // `tint` is 0xRRGGBB: drawn all in this colour.
  virtual void picture(const Picture& picture, std::optional<uint32_t> tint = {},
                       const Matrix& placed = {}) = 0;
  // `version` is never the same for different pixels.
  virtual void pixels(const Pixels& pixels, double pixelsPerUnit, int version) = 0;

 protected:
  ~DrawList() = default;
};

// Draws a tree into pixels. It compares what is to be seen with what it drew the last time and touches only
// the areas that differ.
class Painter {
 public:
  Painter();
  ~Painter();

  // Returns the areas of `target` that were drawn anew, in pixels. `toTarget` maps stage units to pixels.
  const std::vector<Rect>& paint(const Object& root, Pixels& target, const Matrix& toTarget);
  void forget();  // the next paint draws everything

 private:
  struct Memory;
  std::unique_ptr<Memory> memory_;
};

// Draws an object once, over what is there. `toTarget` maps the object's own units to pixels.
void drawOver(const Object& object, Pixels& target, const Matrix& toTarget);

}  // namespace stage
