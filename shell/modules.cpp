#include "shell/modules.h"

#include <dlfcn.h>
#include <fcntl.h>
#include <unistd.h>

#include <stdexcept>
#include <system_error>

namespace shell {

std::filesystem::path programFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

void loadModule(const std::filesystem::path& file) {
  if (faccessat(AT_FDCWD, file.c_str(), R_OK, AT_EACCESS) != 0 && errno == EACCES)
    throw std::system_error(errno, std::generic_category(), file.string());
  if (!dlopen(file.c_str(), RTLD_NOW | RTLD_NODELETE)) throw std::runtime_error(dlerror());
}

}  // namespace shell
