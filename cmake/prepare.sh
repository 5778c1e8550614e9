# For ./play and ./test: installs what is missing, and builds.

install_packages() {
  local wanted missing as_root=
  wanted=$(sed 's/#.*//' cmake/packages)
  missing=$(comm -23 <(printf '%s\n' $wanted | sort) \
                     <(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' $wanted 2>/dev/null | sed -n 's/^ii *//p' | sort))
  [ -z "$missing" ] && return
  echo "Installing" $missing
  [ "$(id -u)" = 0 ] || as_root=sudo
  $as_root apt-get update -qq
  $as_root env DEBIAN_FRONTEND=noninteractive apt-get install -qq --no-install-recommends $missing
}

# build FOLDER TARGET [CMAKE OPTION...]
build() {
  local folder=$1 target=$2
  shift 2
  # Everything starts anew where the project was moved to: a build knows its own place.
  [ -f "$folder/build.ninja" ] && grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "$folder/CMakeCache.txt" ||
    cmake --fresh -G Ninja -S . -B "$folder" "$@"
  cmake --build "$folder" --target "$target"
}
