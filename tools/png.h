#pragma once

#include <cairo.h>

#include <stdexcept>
#include <string>

#include "stage/picture.h"

inline void writePng(stage::Pixels& pixels, const std::string& path) {
  cairo_surface_t* surface =
      cairo_image_surface_create_for_data(reinterpret_cast<uint8_t*>(pixels.colours.data()),
                                          CAIRO_FORMAT_ARGB32, pixels.width, pixels.height, pixels.width * 4);
  const auto status = cairo_surface_write_to_png(surface, path.c_str());
  cairo_surface_destroy(surface);
  if (status != CAIRO_STATUS_SUCCESS) throw std::runtime_error("can't write " + path);
}
