# Installs what the build needs; sourced by ./run, ./test with the project's root as working folder.
# When nothing changed since the last success, it does not ask apt.

fail() { echo "$(basename "$0"): $*" >&2; exit 1; }

missing_packages() {
    grep -v '^ *#' tools/packages.txt | while read -r package; do
        # A tool may also have come from elsewhere, cmake for example.
        [ -z "$package" ] || command -v "$package" >/dev/null || dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null | grep -qx installed || echo "$package"
    done
}

# Puts the command that makes somebody root into as_root, or ends with what an administrator has to type.
become_root() {
    as_root=()
    [ "$(id -u)" != 0 ] || return 0
    as_root=(sudo)
    if command -v sudo >/dev/null; then
        sudo -n true 2>/dev/null && return 0
        [ -t 0 ] && sudo -v && return 0
    fi
    fail "Installing packages needs an administrator, who has to type this once:

    apt-get update && apt-get install --no-install-recommends $*
"
}

# Shows how far apt is: on one line of a terminal, elsewhere a line for every tenth.
show_progress() {
    local kind package percent rest last=-1
    while IFS=: read -r kind package percent rest; do
        percent=${percent%%.*}
        case $kind in
            dlstatus) kind=Fetching ;;
            pmstatus) kind=Installing ;;
            *) continue ;;
        esac
        if [ -t 1 ]; then printf '\r%s: %3d %% \033[K' "$kind" "$percent"
        elif [ "$kind$((percent / 10))" != "$last" ]; then echo "$kind: $percent %"
        fi
        last=$kind$((percent / 10))
    done
    [ ! -t 1 ] || printf '\r\033[K'
}

install_packages() {
    command -v dpkg-query >/dev/null || fail "This system has no Debian packages: install by hand what tools/packages.txt lists."
    local missing log=build/install.log
    mapfile -t missing < <(missing_packages)
    [ ${#missing[@]} != 0 ] || return 0
    become_root "${missing[@]}"
    echo "Installing ${missing[*]}"
    mkdir -p build
    "${as_root[@]}" apt-get update -qq || fail "apt-get update failed (is there a network?)."
    local install=("${as_root[@]}" env DEBIAN_FRONTEND=noninteractive LC_ALL=C apt-get install -y --no-install-recommends)
    "${install[@]}" --print-uris "${missing[@]}" 2>/dev/null | grep -E '^(Need to get|After this)' || true
    "${install[@]}" -q -o APT::Status-Fd=1 "${missing[@]}" 2>&1 | tee "$log" | show_progress || {
        grep '^E:' "$log" >&2 || tail -5 "$log" >&2
        fail "These packages could not be installed: ${missing[*]}"
    }
}

setup() {
    local wanted
    wanted=$(cat tools/packages.txt tools/setup.sh | cksum)
    [ "$(cat build/installed 2>/dev/null)" = "$wanted" ] && command -v clang++-19 >/dev/null && return 0
    install_packages
    command -v clang++-19 >/dev/null || fail "The compiler clang++-19 is missing; older ones build wrong programs."
    mkdir -p build
    echo "$wanted" >build/installed
}

# Is the folder still where it was when the build was prepared, and are the presets still the same?
is_prepared() {
    [ -f "build/$1/build.ninja" ] && grep -qxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "build/$1/CMakeCache.txt" &&
        grep -qxF "THATCHWOOD_PRESETS:INTERNAL=$(presets)" "build/$1/CMakeCache.txt"
}
presets() { cksum <CMakePresets.json; }

# build PRESET [TARGET...]: quiet unless something happens.
build() {
    local preset=$1; shift
    is_prepared "$preset" ||
        cmake --preset "$preset" --fresh -D "THATCHWOOD_PRESETS:INTERNAL=$(presets)" >build/configure.log 2>&1 ||
        { cat build/configure.log; fail "cmake could not prepare the build."; }
    cmake --build --preset "$preset" ${1:+--target "$@"} || fail "The build failed."
}
