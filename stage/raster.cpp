/*
 * Calculates on rows of premultiplied 32-bit pixels: lays, fades, dyes, cuts, halves and blurs
 * them, and reads pictures through a matrix. Most of it takes two pixels at a time, which unpack()
 * spreads to 16 bits a channel so that a product of two bytes fits, and pack() narrows again.
 * Sampler follows each target pixel back into the source, with a careful path for the edges and a
 * fast one in fixed point for the middle.
 */
#include "stage/raster.h"

#include <array>
#include <cstring>

namespace stage {

namespace {

// Two pixels with room to calculate.
using Two = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(16)));
using Halves = uint64_t __attribute__((vector_size(16)));

inline Two unpack(const uint32_t* pixels) {
  uint64_t both;  // through memory into half a vector would stall
  std::memcpy(&both, pixels, 8);
  const Bytes bytes = Bytes(Halves{both, 0});
  // Zeros between the bytes widen them: 0xff102030 becomes 0x30, 0x20, 0x10, 0xff, so alpha is the
  // fourth of each pixel's values.
  return Two(__builtin_shufflevector(bytes, Bytes{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5, 21, 6, 22, 7, 23));
}

inline void pack(Two colours, uint32_t* pixels) {
  using Packed = uint8_t __attribute__((vector_size(8)));
  // This cuts off the high bytes and does not clamp, so callers must bring each value down to 255
  // or less.
  const Packed packed = __builtin_convertvector(colours, Packed);
  std::memcpy(pixels, &packed, 8);
}

// Divides by 255 with rounding and without a division. The largest product, 255 * 255, still fits
// in 16 bits with what is added. For 200 * 127 = 25400 it gives 100.
inline Two by255(Two product) {
  product += 128;
  return (product + (product >> 8)) >> 8;
}

inline Two alphas(Two colours) { return __builtin_shufflevector(colours, colours, 3, 3, 3, 3, 7, 7, 7, 7); }

inline void layTwo(uint32_t* under, const uint32_t* over) {
  const Two top = unpack(over);
  // The sum stays within a byte because premultiplied colours do not exceed their alpha. A 100 at
  // alpha 128 over an opaque 200 gives 100 + 100 = 200.
  pack(top + by255(unpack(under) * (255 - alphas(top))), under);
}

// Calls `change` for every two pixels; an odd last one gets a companion.
template <class Change>
void inTwos(uint32_t* row, int count, Change change) {
  int i = 0;
  for (; i + 2 <= count; i += 2) pack(change(unpack(row + i), i), row + i);
  if (i == count) return;
  uint32_t last[2] = {row[i], 0};
  pack(change(unpack(last), i), last);
  row[i] = last[0];
}

// Weights of a left and a right pixel, by 256ths of the way between them.
const std::array<Two, 256> shares = [] {
  std::array<Two, 256> table;
  for (int i = 0; i < 256; i++) {
    const auto right = uint16_t(i), left = uint16_t(256 - i);
    table[size_t(i)] = Two{left, left, left, left, right, right, right, right};
  }
  return table;
}();

inline uint32_t between(const uint32_t* top, const uint32_t* bottom, uint32_t right, uint32_t down) {
  const Two upper = unpack(top), lower = unpack(bottom);
  // First down the columns, then across. With 10 above, 20 below and `down` 64, this is (2560 +
  // 640 + 128) >> 8 = 13.
  const Two column = ((upper << 8) + (lower - upper) * uint16_t(down) + 128) >> 8;  // the difference may wrap
  const Two parts = column * shares[right];
  const Two sum = (parts + __builtin_shufflevector(parts, parts, 4, 5, 6, 7, 0, 1, 2, 3) + 128) >> 8;
  uint32_t both[2];
  pack(sum, both);
  return both[0];
}

// Narrows a row to the pixels x with low <= start + step x <= high.
void narrow(double start, double step, double low, double high, int& left, int& right) {
  // The place hardly changes along the row, so the row is inside as a whole or not at all.
  if (std::abs(step) < 1e-9) {
    if (start < low || start > high) right = left;
    return;
  }
  // A negative step swaps the two ends, hence the sorting. With start -3, step 0.5 and limits 0
  // and 4, x runs from 6 to 14, so right becomes 15. The comparisons below come before the
  // conversions to int, which a huge quotient would not survive.
  const auto [from, to] = std::minmax({(low - start) / step, (high - start) / step});
  if (from > left) left = from < right ? int(std::ceil(from)) : right;
  if (to < right - 1) right = to >= left ? int(std::floor(to)) + 1 : left;
}

constexpr double one = 4294967296.0;  // places in a picture have 32 bits behind the point

int64_t fixed(double place) { return int64_t(place * one); }

// Blurs along the rows and turns rows into columns: done twice, it has blurred both ways.
Pixels blurredAndTurned(const Pixels& from, int reach) {
  using Sum = uint32_t __attribute__((vector_size(16)));
  using Packed = uint8_t __attribute__((vector_size(4)));
  const auto at = [](const uint32_t* row, int x) {
    Packed packed;
    std::memcpy(&packed, row + x, 4);
    return __builtin_convertvector(packed, Sum);
  };
  Pixels to(from.height, from.width);
  // Rounded down, so that even a box full of 255 times this share, plus the rounding half, fits in
  // 32 bits.
  const uint32_t share = (1u << 24) / uint32_t(2 * reach + 1);
  for (int y = 0; y < from.height; y++) {
    const uint32_t* row = from.row(y);
    Sum sum = {};
    for (int x = 0; x < std::min(reach, from.width); x++) sum += at(row, x);
    // The sum covers x - reach to x + reach and is carried along, so the cost does not grow with
    // the reach. Pixels beyond the row count as transparent, but the divisor stays the same, so
    // the picture fades out at its borders.
    for (int x = 0; x < from.width; x++) {
      if (x + reach < from.width) sum += at(row, x + reach);
      if (x - reach - 1 >= 0) sum -= at(row, x - reach - 1);
      const Packed mean = __builtin_convertvector((sum * share + (1u << 23)) >> 24, Packed);
      std::memcpy(to.row(x) + y, &mean, 4);
    }
  }
  return to;
}

int pixelEdge(double place) { return int(std::clamp(place, -1e6, 1e6)); }

// Boxes have an odd size, 2 * reach + 1: sizes 4 and 5 both give reach 2, and up to 1 there is no
// blur.
int boxReach(double size) { return std::max(0, int(std::lround((size - 1) / 2))); }

}  // namespace

Block common(const Block& a, const Block& b) {
  // For blocks that do not meet, the edges come out crossed, which empty() recognises.
  return {std::max(a.left, b.left), std::max(a.top, b.top), std::min(a.right, b.right),
          std::min(a.bottom, b.bottom)};
}

Block united(const Block& a, const Block& b) {
  if (a.empty()) return b;
  if (b.empty()) return a;
  return {std::min(a.left, b.left), std::min(a.top, b.top), std::max(a.right, b.right),
          std::max(a.bottom, b.bottom)};
}

Block around(const Rect& r) {
  // Forgives rounding errors: a right edge at 10.00003 ends at 10 and does not touch another
  // column.
  constexpr double nothing = 1e-4;
  return {pixelEdge(std::floor(r.x + nothing)), pixelEdge(std::floor(r.y + nothing)),
          pixelEdge(std::ceil(r.right() - nothing)), pixelEdge(std::ceil(r.bottom() - nothing))};
}

Block nearest(const Rect& r) {
  return {pixelEdge(std::round(r.x)), pixelEdge(std::round(r.y)), pixelEdge(std::round(r.right())),
          pixelEdge(std::round(r.bottom()))};
}

void lay(uint32_t* under, const uint32_t* over, int count) {
  int i = 0;
  for (; i + 4 <= count; i += 4) {
    uint32_t four[4];
    std::memcpy(four, over + i, 16);
    if (!(four[0] | four[1] | four[2] | four[3])) continue;
    // The alphas, being the top bytes, survive the AND as 0xff only if all four pixels are opaque;
    // then nothing below shows through.
    if ((four[0] & four[1] & four[2] & four[3]) >= 0xff000000) {
      std::memcpy(under + i, four, 16);
      continue;
    }
    layTwo(under + i, four);
    layTwo(under + i + 2, four + 2);
  }
  for (; i < count; i++) {
    const uint32_t top[2] = {over[i], 0};
    uint32_t bottom[2] = {under[i], 0};
    layTwo(bottom, top);
    under[i] = bottom[0];
  }
}

void fade(uint32_t* row, int count, int alpha) {
  if (alpha < 255) inTwos(row, count, [&](Two two, int) { return by255(two * uint16_t(alpha)); });
}

void dye(uint32_t* row, int count, uint32_t colour) {
  // Full alpha in the colour makes the alpha channel come out as it was, while the colours are
  // premultiplied by it.
  const uint32_t twice[2] = {colour | 0xff000000, colour | 0xff000000};
  const Two full = unpack(twice);
  inTwos(row, count, [&](Two two, int) { return by255(alphas(two) * full); });
}

void cutOut(uint32_t* row, const uint32_t* shape, int count) {
  inTwos(row, count, [&](Two two, int i) {
    const uint32_t shapes[2] = {shape[i], i + 1 < count ? shape[i + 1] : 0};
    return by255(two * alphas(unpack(shapes)));
  });
}

Pixels halved(const Pixels& from) {
  Pixels to((from.width + 1) / 2, (from.height + 1) / 2);
  for (int y = 0; y < to.height; y++) {
    const uint32_t* top = from.row(2 * y);
    const uint32_t* bottom = from.row(std::min(2 * y + 1, from.height - 1));
    uint32_t* out = to.row(y);
    for (int x = 0; x < from.width / 2; x++) out[x] = between(top + 2 * x, bottom + 2 * x, 128, 128);
    // The odd last column has no right neighbour, so it is averaged downwards only. A width of 5
    // gives 3 columns, the last made from column 4 alone.
    if (from.width % 2) {
      const uint32_t upper[2] = {top[from.width - 1], 0}, lower[2] = {bottom[from.width - 1], 0};
      out[to.width - 1] = between(upper, lower, 0, 128);
    }
  }
  return to;
}

void blur(Pixels& pixels, double width, double height) {
  for (int pass = 0; pass < 3; pass++)
    pixels = blurredAndTurned(blurredAndTurned(pixels, boxReach(width)), boxReach(height));
}

// Each of the three boxes spreads by its reach, so size 5 spreads by 6 pixels on each side.
int blurReach(double size) { return 3 * boxReach(size); }

// Keeps a reference to the source, which must outlive the sampler. The inverse leads from the
// target to the unit square, and each axis scales that to source pixels. Half a step is added to
// look from pixel centres: 100 pixels stretched to 200 give a step of 0.5 and a start of 0.25.
Sampler::Sampler(const Pixels& source, double width, double height, const Matrix& placed) : source_(source) {
  const Matrix back = placed.inverse();
  const auto axis = [](double size, double perX, double perY, double start) {
    perX *= size, perY *= size, start *= size;
    return Axis{size, perX, perY, start + (perX + perY) / 2, std::hypot(perX, perY)};
  };
  u_ = axis(width, back.a, back.c, back.tx);
  v_ = axis(height, back.b, back.d, back.ty);
}

// How much of a target pixel lies between the two edges.
double Sampler::Axis::cover(double place) const {
  // Counting both edges also suits strips thinner than a pixel: with size 0.25 and soft 1, the
  // middle gets 0.625 + 0.625 - 1 = 0.25.
  const double first = std::min(1.0, place / soft + 0.5), last = std::min(1.0, (size - place) / soft + 0.5);
  return std::clamp(first + last - 1, 0.0, 1.0);
}

uint32_t Sampler::edge(double u, double v) const {
  const auto taps = [](double place, int size, int& first, int& second) {
    // Pixel centres lie at halves, and 1 << 23 rounds to the nearest 256th. Place 2.75 becomes
    // 2.25: pixels 2 and 3, with weight 64 for the second.
    const int64_t at = fixed(std::clamp(place - 0.5, 0.0, double(size - 1))) + (1 << 23);
    first = int(at >> 32), second = std::min(first + 1, size - 1);
    return uint32_t(at >> 24 & 255);
  };
  int left, right, top, bottom;
  const uint32_t across = taps(u, source_.width, left, right), down = taps(v, source_.height, top, bottom);
  const uint32_t upper[2] = {source_.row(top)[left], source_.row(top)[right]};
  const uint32_t lower[2] = {source_.row(bottom)[left], source_.row(bottom)[right]};
  uint32_t colour = between(upper, lower, across, down);
  fade(&colour, 1, int(std::lround(255 * u_.cover(u) * v_.cover(v))));
  return colour;
}

void Sampler::row(int y, int& left, int& right, uint32_t* out) const {
  const double u = u_.at(y), v = v_.at(y);
  narrow(u, u_.perX, -u_.soft / 2, u_.size + u_.soft / 2, left, right);
  narrow(v, v_.perX, -v_.soft / 2, v_.size + v_.soft / 2, left, right);

  // Within this margin a pixel is covered whole, and all four of its neighbours exist.
  int first = left, last = right;
  const auto withinEdges = [&](const Axis& axis, double start) {
    // The extra 0.01 absorbs the error of the fixed-point steps below, which could otherwise read
    // outside the source.
    const double margin = std::max(0.5, axis.soft / 2) + 0.01;
    if (axis.size < 2 * margin)
      last = first;
    else
      narrow(start, axis.perX, margin, axis.size - margin, first, last);
  };
  withinEdges(u_, u), withinEdges(v_, v);
  // Without a middle, the first loop does the whole row.
  if (first >= last) first = last = right;

  int x = left;
  for (; x < first; x++) *out++ = edge(u + u_.perX * x, v + v_.perX * x);
  const int64_t stepU = fixed(u_.perX), stepV = fixed(v_.perX);
  int64_t atU = fixed(u - 0.5) + (1 << 23) + stepU * x, atV = fixed(v - 0.5) + (1 << 23) + stepV * x;
  for (; x < last; x++, atU += stepU, atV += stepV) {
    const uint32_t* top = source_.row(int(atV >> 32)) + (atU >> 32);
    *out++ = between(top, top + source_.width, uint32_t(atU >> 24 & 255), uint32_t(atV >> 24 & 255));
  }
  for (; x < right; x++) *out++ = edge(u + u_.perX * x, v + v_.perX * x);
}

}  // namespace stage
