#pragma once

#include "stage/library.h"

namespace shell {

// The launcher's art together with what its clips do by themselves.
const stage::Library& clips();

}  // namespace shell
