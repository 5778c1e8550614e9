#pragma once

#include <fstream>
#include <iterator>
#include <stdexcept>
#include <string>

#include "art/cast.h"

// What the build has baked. The cast stands on its own; everything else builds on it.
struct OpenedPack {
  explicit OpenedPack(const std::string& path)
      : bytes(read(path)),
        library(reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size(),
                path.ends_with("cast.pack") ? nullptr : &cast::art()) {}

  const std::string bytes;
  stage::Library library;

 private:
  static std::string read(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    if (!file) throw std::runtime_error("no file " + path);
    return {std::istreambuf_iterator<char>(file), {}};
  }
};
