#pragma once

namespace stage {

// How something gets from one value to the next: evenly, speeding up, slowing down, both, or past its goal
// and back.
enum class Ease { linear, in, out, both, backOut };

// The part of the way after the part t of the time, both from 0 to 1.
inline double eased(double t, Ease ease) {
  constexpr double overshoot = 1.70158;
  const double rest = t - 1;
  switch (ease) {
    case Ease::in: return t * t;
    case Ease::out: return t * (2 - t);
    case Ease::both: return t * t * (3 - 2 * t);
    case Ease::backOut: return rest * rest * ((overshoot + 1) * rest + overshoot) + 1;
    default: return t;
  }
}

}  // namespace stage
