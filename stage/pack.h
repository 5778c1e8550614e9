#pragma once

#include <cstdint>
#include <cstring>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "stage/geometry.h"

namespace stage {

// What the build makes of the art in a folder: "SORB", the number of entries, the head of each entry, and
// then their data one after the other.
struct PackEntry {
  enum class Kind : uint8_t { picture = 1, clips, figure, recording, glyph, advance };
  Kind kind;
  std::string name;
  Rect box;  // of pictures and glyphs, in their own units; an advance is its width
  std::string_view data;
};

inline std::vector<PackEntry> readPack(std::string_view pack) {
  size_t at = 0;
  const auto text = [&](size_t length) {
    if (length > pack.size() - at) throw std::runtime_error("a pack ends too early");
    at += length;
    return pack.substr(at - length, length);
  };
  const auto number = [&](auto value) {
    std::memcpy(&value, text(sizeof value).data(), sizeof value);
    return value;
  };
  if (text(4) != "SORB") throw std::runtime_error("not a pack");

  std::vector<PackEntry> entries;
  for (auto count = number(uint32_t()); count > 0; --count) {
    PackEntry entry;
    entry.kind = number(PackEntry::Kind());
    entry.name = text(number(uint16_t()));
    entry.box = number(Rect());
    const auto offset = number(uint32_t()), size = number(uint32_t());
    if (offset > pack.size() || size > pack.size() - offset)
      throw std::runtime_error(entry.name + " lies outside its pack");
    entry.data = pack.substr(offset, size);
    entries.push_back(std::move(entry));
  }
  return entries;
}

}  // namespace stage
