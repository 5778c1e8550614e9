#pragma once

#include <string>

// What a publisher sets.
namespace shell {

// Whose statistics the changes of screens go to. Empty: nobody's, nothing is recorded.
inline const std::string analyticsProperty = "";

// The platform of this build, and the shop that its games link to.
inline const std::string osType = "android", portal = "GP";

}  // namespace shell
