#include "framework/level/faces.h"

#include "stage/figure.h"

namespace framework {

namespace {

void collect(const stage::Object& holder, std::vector<stage::Rect>& faces) {
  for (auto& child : holder.children()) {
    if (!child->visible) continue;
    auto* figure = dynamic_cast<const stage::Figure*>(child.get());
    const stage::Object* face = figure ? figure->face() : child->name == "hint" ? child.get() : nullptr;
    if (!face) {
      collect(*child, faces);
    } else if (const stage::Rect box = face->boundsOnStage(); !box.empty()) {
      faces.push_back(box);
    }
  }
}

}  // namespace

std::vector<stage::Rect> facesIn(const stage::Object& holder) {
  std::vector<stage::Rect> faces;
  collect(holder, faces);
  return faces;
}

}  // namespace framework
