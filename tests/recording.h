#pragma once

#include <cstring>
#include <string>
#include <string_view>

#include "stage/host.h"

// What its Opus file tells of a recording.

inline std::string_view bytesOf(const stage::Recording& recording) {
  return {reinterpret_cast<const char*>(recording.data), recording.size};
}

// The last page counts samples of 1/48000 s.
inline double secondsOf(const stage::Recording& recording) {
  const auto bytes = bytesOf(recording);
  const auto page = bytes.rfind("OggS");
  if (page == bytes.npos) return 0;
  uint32_t samples;
  std::memcpy(&samples, bytes.data() + page + 6, sizeof samples);
  return samples / 48000.0;
}

// Whose voice says these words; nobody's in other sounds.
inline std::string speakerOf(const stage::Recording& recording) {
  constexpr std::string_view tag = "artist=";
  const auto bytes = bytesOf(recording);
  const auto at = bytes.find(tag);
  if (at == bytes.npos) return "";
  uint32_t length;
  std::memcpy(&length, bytes.data() + at - sizeof length, sizeof length);
  return std::string(bytes.substr(at + tag.size(), length - tag.size()));
}
