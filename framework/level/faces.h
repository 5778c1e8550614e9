#pragma once

#include <vector>

#include "stage/object.h"

namespace framework {

// On the stage, of everybody who is seen in it, and the bubbles of what they wish. But for who was just
// lifted out of it, and is still seen there for a moment.
std::vector<stage::Rect> facesIn(const stage::Object& holder, stage::Object* lifted = nullptr);

// The picture that is seen there behind hint hands and what is in hand.
stage::Object* drawnAt(stage::Object& thing, stage::Point inParent, const stage::Object& inHand);

}  // namespace framework
