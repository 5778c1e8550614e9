#include "framework/level/scripts.h"

namespace framework {

void install(stage::Library& library, const std::string& name, const Voices& voices) {
  const stage::ClipArt* art = library.clipArt(name);
  for (int frame = 1; art && frame <= art->length; ++frame) {
    std::vector<std::string> silenced = voices.all;
    for (auto& [pose, sound] : voices.kept)
      if (belongsTo(art->labelAt(frame), pose)) std::erase(silenced, sound);
    library.script(name, frame, [silenced](stage::Clip& clip) {
      if (auto* level = clip.above<Level>())
        for (auto& sound : silenced) level->silence(sound);
    });
  }
}

}  // namespace framework
