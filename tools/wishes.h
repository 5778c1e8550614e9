#pragma once

#include <algorithm>
#include <cmath>
#include <memory>
#include <string>
#include <vector>

#include "stage/painter.h"
#include "stage/stage.h"

// A picture that some bubble shows.
struct Wish {
  std::string bubble, label;  // Step1_Molvy_hint, wantSpoon
};

inline std::vector<Wish> wishesIn(const stage::Library& library) {
  std::vector<Wish> wishes;
  for (const std::string& name : library.clipNames()) {
    const size_t last = name.rfind('_');
    if (last == name.npos || !library.clipArt(name.substr(0, last))) continue;
    const auto level = library.make(name.substr(0, last));
    auto* bubble = level->find(name.substr(last + 1));
    if (!bubble || !bubble->asClip() || bubble->asClip()->art().name != "Bubble") continue;
    for (auto& [frame, label] : library.clipArt(name)->labels) wishes.push_back({name, label});
  }
  return wishes;
}

inline std::shared_ptr<stage::Clip> pictureOf(const Wish& wish, const stage::Library& library) {
  auto picture = library.make(wish.bubble);
  picture->stopAt(wish.label);
  return picture;
}

// How far something reaches from the middle of its bubble (0) to the rim (1).
inline double reachNow(const stage::Object& picture) {
  constexpr double width = 66, height = 52, corners = 2.8, middle = 200;
  stage::Pixels drawn(int(2 * middle), int(2 * middle));
  stage::drawOver(picture, drawn, {1, 0, 0, 1, middle, middle});
  double farthest = 0;
  for (int y = 0; y < drawn.height; ++y)
    for (int x = 0; x < drawn.width; ++x)
      if (drawn.row(y)[x] >> 24 > 100)  // glows and shadows may touch it
        farthest = std::max(farthest, std::pow(std::abs(x + 0.5 - middle) / width, corners) +
                                          std::pow(std::abs(y + 0.5 - middle) / height, corners));
  return std::pow(farthest, 1 / corners);
}

// The same over the next second.
inline double reach(const std::shared_ptr<stage::Clip>& picture) {
  auto& stage = stage::Stage::the();
  stage.root().add(picture);
  double farthest = 0;
  for (int frame = 0; frame < stage::framesPerSecond; ++frame, stage.frame())
    if (frame % 6 == 0) farthest = std::max(farthest, reachNow(*picture));
  picture->removeSelf();
  return farthest;
}
