#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "framework/level/level.h"

namespace framework {

// What a clip does when it reaches a frame: `[](auto& level) { ... }`, or `[](auto& level, auto& clip) { ...
// }`. L is the level (or the kind of level) that it looks for around itself. In another surrounding nothing
// happens.
template <class L>
class Act {
 public:
  template <class Does>
  Act(Does does) {
    if constexpr (std::is_empty_v<Does>) {
      act_ = +[](L& level, stage::Clip& clip) { act(Does{}, level, clip); };  // quick to compile
    } else {
      act_ = [does](L& level, stage::Clip& clip) { act(does, level, clip); };
    }
  }
  void operator()(L& level, stage::Clip& clip) const { act_(level, clip); }

 private:
  template <class Does>
  static void act(const Does& does, L& level, stage::Clip& clip) {
    if constexpr (std::is_invocable_v<Does, L&, stage::Clip&>) {
      does(level, clip);
    } else {
      does(level);
    }
  }

  std::function<void(L&, stage::Clip&)> act_;
};

template <class L>
struct ScriptedFrame {
  int frame;
  std::vector<Act<L>> acts;
};

// Somebody's voices fall silent with a change of pose, except those that belong to the new one.
struct Voice {
  std::string pose, sound;  // or a family of poses: "sobbing*"
};
using Voices = std::vector<Voice>;
// Each of her moods is heard as long as the name of her pose tells it. `more` are other sounds of hers.
Voices pemsysVoices(const Voices& more = {});
void install(stage::Library& library, const std::string& clip, const Voices& voices);

template <class L>
struct ScriptedClip {
  std::string clip;
  std::vector<ScriptedFrame<L>> frames;
  Voices voices;  // instead of `frames`: they script every one
};

template <class L>
using ClipScripts = std::vector<ScriptedClip<L>>;

template <class L>
void install(stage::Library& library, const ClipScripts<L>& scripts) {
  for (auto& [clip, frames, voices] : scripts) {
    if (!voices.empty()) install(library, clip, voices);
    for (auto& [frame, acts] : frames)
      library.script(clip, frame, [frame = frame, acts = acts](stage::Clip& clip) {
        L* level = clip.above<L>();
        for (size_t i = 0; level && i < acts.size() && clip.frame() == frame; ++i) acts[i](*level, clip);
      });
  }
}

// --- the usual acts

inline const auto stops = [](Level&, stage::Clip& clip) { clip.stop(); };

inline auto plays(const std::string& sound) {
  return [sound](Level& level, stage::Clip&) { level.play(sound); };
}
inline auto silences(const std::string& sound) {
  return [sound](Level& level, stage::Clip&) { level.silence(sound); };
}
// Somebody looked at what they wish for, or said it: now the bubble opens.
inline auto asksIn(const std::string& bubble) {
  return [bubble](Level& level, stage::Clip&) { level.call(bubble); };
}
inline const auto asks = asksIn("hint");
// Whoever shows this animation takes on another pose.
inline auto turnsTo(const std::string& pose) {
  return [pose](Level&, stage::Clip& clip) {
    if (auto* holder = clip.parent() ? clip.parent()->asClip() : nullptr) holder->stopAt(pose);
  };
}
// The clip goes back and plays on from there until it has been here `passes` times. Then the acts after this
// one follow: `{13, {repeats(4), stops, ...}}` for a whole animation, `{40, {repeats(3, "talks")}}` for its
// middle.
inline auto repeats(int passes, const std::string& from = "") {
  return [=](Level&, stage::Clip& clip) {
    if (++clip.passes < passes) return clip.playFrom(from.empty() ? stage::Frame(1) : stage::Frame(from));
    clip.passes = 0;
  };
}

}  // namespace framework
