#include "stage/library.h"
#include "stage/painter.h"
#include "stage/raster.h"
#include "stage/things.h"

namespace stage {

namespace {

// The letters of a text, each as its UTF-8 bytes.
std::vector<std::string> letters(const std::string& text) {
  std::vector<std::string> result;
  for (const char c : text) {
    const bool continues = (c & 0xc0) == 0x80;
    if (continues && !result.empty())
      result.back() += c;
    else
      result.emplace_back(1, c);
  }
  return result;
}

int lastVersion = 0;

}  // namespace

void Image::draw(DrawList& list) const {
  if (picture) list.picture(*picture, tint);
}

double Text::width() const {
  double width = 0;
  for (auto& letter : letters(text)) width += size * library_.advance("glyph/" + letter);
  return width;
}

void Text::draw(DrawList& list) const {
  constexpr double halfCapital = 0.35;  // of the letters' size
  double x = field.x + (field.width - width()) / 2;
  const double baseline = field.y + field.height / 2 + halfCapital * size;
  for (auto& letter : letters(text)) {
    const std::string glyph = "glyph/" + letter;
    if (const Picture* picture = library_.picture(glyph))
      list.picture(*picture, colour, {size, 0, 0, size, x, baseline});
    x += size * library_.advance(glyph);
  }
}

Bitmap::Bitmap(double width, double height, uint32_t colour, double pixelsPerUnit)
    : pixels_(int(std::ceil(width * pixelsPerUnit)), int(std::ceil(height * pixelsPerUnit)), colour),
      perUnit_(pixelsPerUnit),
      version_(++lastVersion) {}

void Bitmap::clear(uint32_t colour) {
  std::fill(pixels_.colours.begin(), pixels_.colours.end(), colour);
  version_ = ++lastVersion;
}

void Bitmap::drawObject(const Object& object) {
  drawOver(object, pixels_, {perUnit_, 0, 0, perUnit_, 0, 0});
  version_ = ++lastVersion;
}

void Bitmap::drawLine(Point from, Point to, double width, uint32_t colour) {
  const Point start{from.x * perUnit_, from.y * perUnit_},
      way{(to.x - from.x) * perUnit_, (to.y - from.y) * perUnit_};
  const double length = way.x * way.x + way.y * way.y, reach = width * perUnit_ / 2;
  const Rect line{std::min(start.x, start.x + way.x), std::min(start.y, start.y + way.y), std::abs(way.x),
                  std::abs(way.y)};
  const Block area =
      common(around(line).grown(int(reach) + 2, int(reach) + 2), {0, 0, pixels_.width, pixels_.height});
  for (int y = area.top; y < area.bottom; y++)
    for (int x = area.left; x < area.right; x++) {
      const double dx = x + 0.5 - start.x, dy = y + 0.5 - start.y;
      const double along = length > 0 ? std::clamp((dx * way.x + dy * way.y) / length, 0.0, 1.0) : 0;
      const double distance = std::hypot(dx - along * way.x, dy - along * way.y);
      uint32_t ink = colour;
      fade(&ink, 1, int(std::lround(255 * std::clamp(reach - distance + 0.5, 0.0, 1.0))));
      lay(pixels_.row(y) + x, &ink, 1);
    }
  version_ = ++lastVersion;
}

void Bitmap::draw(DrawList& list) const { list.pixels(pixels_, perUnit_, version_); }

}  // namespace stage
