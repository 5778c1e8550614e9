#pragma once

#include <filesystem>

namespace shell {

std::filesystem::path programFolder();

// Loads a game's module for good. Throws if that fails: a std::system_error if the system keeps the file from
// us.
void loadModule(const std::filesystem::path& file);

}  // namespace shell
