#include "framework/level/faces.h"

#include <set>
#include <string>

#include "stage/figure.h"

namespace framework {

namespace {

void collect(const stage::Object& holder, std::vector<stage::Rect>& faces, const std::set<std::string>& but) {
  for (auto& child : holder.children()) {
    if (!child->visible) continue;
    auto* figure = dynamic_cast<const stage::Figure*>(child.get());
    if (figure && but.contains(figure->who())) continue;
    const stage::Object* face = figure ? figure->face() : child->name == "hint" ? child.get() : nullptr;
    if (!face) {
      collect(*child, faces, but);
    } else if (const stage::Rect box = face->boundsOnStage(); !box.empty()) {
      faces.push_back(box);
    }
  }
}

}  // namespace

std::vector<stage::Rect> facesIn(const stage::Object& holder, stage::Object* lifted) {
  std::vector<stage::Figure*> people;
  if (lifted) collectVisible(people, *lifted);
  std::set<std::string> but;
  for (auto* person : people) but.insert(person->who());
  std::vector<stage::Rect> faces;
  collect(holder, faces, but);
  return faces;
}

}  // namespace framework
