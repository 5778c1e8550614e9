#pragma once

#include <cstdint>

#include "stage/picture.h"

namespace stage {

// Whole pixels, from left and top up to, but without, right and bottom.
struct Block {
  int left = 0, top = 0, right = 0, bottom = 0;

  int width() const { return right - left; }
  int height() const { return bottom - top; }
  bool empty() const { return left >= right || top >= bottom; }
  bool holds(const Block& b) const {
    return b.left >= left && b.right <= right && b.top >= top && b.bottom <= bottom;
  }
  Block grown(int x, int y) const { return {left - x, top - y, right + x, bottom + y}; }
  friend bool operator==(const Block&, const Block&) = default;
};

Block common(const Block& a, const Block& b);
Block united(const Block& a, const Block& b);
Block around(const Rect& rect);   // every pixel it touches
Block nearest(const Rect& rect);  // its edges moved to the nearest pixel edges

// Functions on rows of premultiplied pixels.
void lay(uint32_t* under, const uint32_t* over, int count);
void fade(uint32_t* row, int count, int alpha);                // alpha up to 255
void dye(uint32_t* row, int count, uint32_t colour);           // 0xRRGGBB; keeps the alpha
void cutOut(uint32_t* row, const uint32_t* shape, int count);  // keeps what lies on the shape

Pixels halved(const Pixels& pixels);
// Three boxes of this size, one after the other: close to a Gaussian blur.
void blur(Pixels& pixels, double width, double height);
int blurReach(double size);

// Reads pixels through a matrix, with smooth edges.
class Sampler {
 public:
  // `placed` maps the unit square to the target. The source fills it with `width` by `height` of its pixels:
  // a picture halved from an odd size ends within its last column.
  Sampler(const Pixels& source, double width, double height, const Matrix& placed);

  // Narrows the row from left to right down to what the source can reach, and writes that.
  void row(int y, int& left, int& right, uint32_t* out) const;

 private:
  struct Axis {
    double size, perX, perY, start, soft;  // soft: source pixels per target pixel, across the edge
    double at(int y) const { return start + perY * y; }
    double cover(double place) const;
  };

  uint32_t edge(double u, double v) const;

  const Pixels& source_;
  Axis u_, v_;
};

}  // namespace stage
