#pragma once

#include "stage/object.h"
#include "stage/picture.h"

namespace stage {

class Library;

// A drawing on the stage.
class Image : public Object {
 public:
  explicit Image(const Picture* picture) : picture(picture) {}
  const Picture* picture;
  std::optional<uint32_t> tint;  // 0xRRGGBB: drawn all in this colour

  Rect ownBounds() const override { return picture ? picture->box : Rect{}; }
  bool covers(Point own) const override { return picture && picture->opaqueAt(own); }
  void draw(DrawList&) const override;
};

// An invisible rectangle that can be pressed and hit.
class Area : public Object {
 public:
  explicit Area(Rect rect) : rect(rect) {}
  Rect rect;
  Rect ownBounds() const override { return rect; }
};

// A line of text in the middle of its field, in the letters that the build baked. It takes presses like any
// named object.
class Text : public Object {
 public:
  Text(const Library& library, Rect field, double size, uint32_t colour = 0x000000)
      : field(field), size(size), colour(colour), library_(library) {}

  std::string text;
  Rect field;
  double size;      // of the letters, in design units
  uint32_t colour;  // 0xRRGGBB

  double width() const;  // of the letters, whatever the field
  Rect ownBounds() const override { return field; }
  void draw(DrawList&) const override;

 private:
  const Library& library_;
};

// Pixels that code draws on: a still of another object, or lines under a finger.
class Bitmap : public Object {
 public:
  Bitmap(double width, double height, uint32_t colour = 0, double pixelsPerUnit = 1);

  void drawObject(const Object& object);  // in the object's own coordinates, over what is there
  void drawLine(Point from, Point to, double width, uint32_t colour);
  void clear(uint32_t colour = 0);
  const Pixels& pixels() const { return pixels_; }

  Rect ownBounds() const override { return {0, 0, pixels_.width / perUnit_, pixels_.height / perUnit_}; }
  void draw(DrawList&) const override;

 private:
  Pixels pixels_;
  double perUnit_;
  int version_ = 0;  // tells the painter that the pixels changed
};

}  // namespace stage
