#pragma once

#include <vector>

#include "stage/object.h"

namespace framework {

// On the stage, of everybody who is seen in it, and the bubbles of what they wish.
std::vector<stage::Rect> facesIn(const stage::Object& holder);

}  // namespace framework
