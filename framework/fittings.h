#pragma once

#include <functional>
#include <string>

#include "stage/library.h"

namespace framework {

// Brings to life what the screens and levels of all games have in common: the toggles for music and effects,
// the makers' sign, the buttons that lead to the portal, and the hand that follows the pointer. These clips
// look after themselves wherever art puts them.
void equipFittings();

// Makes a clip a link wherever art puts it. Unlike a screen's buttons it answers a click, not a press.
void makeLink(stage::Library& art, const std::string& clip, std::function<void()> open);

}  // namespace framework
