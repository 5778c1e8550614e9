#pragma once

namespace framework {

// Brings to life what the screens and levels of all games have in common: the toggles for music and effects,
// the makers' sign and the hand that follows the pointer. These clips look after themselves wherever art puts
// them.
void equipFittings();

}  // namespace framework
