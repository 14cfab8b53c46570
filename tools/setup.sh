# Sourced by play and test: installs missing packages, then builds. Quick when there is nothing to do.
#     build TARGET...
#     all_tests PROGRAM [its options]    on up to eight cores; each process takes up to 250 MB
set -euo pipefail

packages="g++ cmake ninja-build lld ccache pkg-config
  libgtest-dev libbenchmark-dev
  libbullet-dev librecast-dev libsdl2-dev libepoxy-dev libfreetype-dev libharfbuzz-dev libpng-dev libglm-dev
  libopenal-dev libsndfile1-dev libssl-dev
  libavformat-dev libavcodec-dev libavutil-dev libswscale-dev libswresample-dev
  libgl1-mesa-dri libegl1"

install_packages() {
  local missing=() package
  local installed
  installed=" $(dpkg-query -W -f '${db:Status-Status}:${Package} ' 2>/dev/null | tr '\n' ' ') "
  for package in $packages "$@"; do
    case "$installed" in *" installed:$package "*) ;; *) missing+=("$package") ;; esac
  done
  [ ${#missing[@]} -eq 0 ] && return
  command -v apt-get >/dev/null || { echo "Please install these first: ${missing[*]}" >&2; exit 1; }
  local as_root=()
  if [ "$(id -u)" -ne 0 ]; then
    command -v sudo >/dev/null || { echo "Please install these as root: ${missing[*]}" >&2; exit 1; }
    as_root=(sudo)
  fi
  echo "Installing ${missing[*]}"
  local log
  log=$(mktemp)
  if ! { "${as_root[@]}" apt-get update &&
         "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}"; } >"$log" 2>&1; then
    tail -n 20 "$log" >&2
    echo "These could not be installed: ${missing[*]}" >&2
    exit 1
  fi
  rm -f "$log"
}

build() {
  mkdir -p build
  (
    # Two builds at once would write the same files.
    flock --nonblock 9 || { echo "Waiting for another build" >&2; flock 9; }
    # When the folder was moved, CMake's cached paths are wrong.
    [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' build/CMakeCache.txt 2>/dev/null)" -ef . ] ||
      rm -f build/CMakeCache.txt build/build.ninja
    # Without a home folder, as in many containers, the compiler's cache goes here.
    [ -w ~ ] || export CCACHE_DIR=${CCACHE_DIR:-$PWD/build/ccache}
    [ -f build/build.ninja ] || cmake --preset default >/dev/null
    cmake --build build --target "$@"
  ) 9>build/lock
}

all_tests() {
  local -x GTEST_TOTAL_SHARDS=$(($(nproc) < 8 ? $(nproc) : 8))
  local shard running=() result=0
  for ((shard = 0; shard < GTEST_TOTAL_SHARDS; ++shard)); do
    GTEST_SHARD_INDEX=$shard "$@" --gtest_brief=1 &
    running+=($!)
  done
  for shard in "${running[@]}"; do wait "$shard" || result=1; done
  return $result
}
