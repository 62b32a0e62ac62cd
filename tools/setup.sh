# Installs what the build needs; sourced by ./run, ./test with the project's root as working folder.
# When nothing changed since the last success, it asks neither apt nor npm.

fail() { echo "$(basename "$0"): $*" >&2; exit 1; }

as_root() {
    if [ "$(id -u)" = 0 ]; then "$@"
    elif command -v sudo >/dev/null && { [ -t 0 ] || sudo -n true 2>/dev/null; }; then sudo "$@"
    else return 77
    fi
}

missing_packages() {
    grep -v '^ *#' tools/packages.txt | while read -r package; do
        # A tool may also have come from elsewhere, npm with another nodejs for example.
        [ -z "$package" ] || command -v "$package" >/dev/null || dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null | grep -qx installed || echo "$package"
    done
}

install_packages() {
    command -v dpkg-query >/dev/null || fail "This system has no Debian packages: install by hand what tools/packages.txt lists."
    local missing code=0
    missing=$(missing_packages | tr '\n' ' ')
    [ -n "$missing" ] || return 0
    echo "Installing $missing"
    as_root apt-get update -qq || code=$?
    [ $code != 77 ] || fail "These packages are missing, and installing them needs root: $missing"
    # shellcheck disable=SC2086  # one word per package
    as_root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null ||
        fail "These packages could not be installed (is there a network?): $missing"
}

install_pictures() {
    [ -f package-lock.json ] || return 0
    npm ci --ignore-scripts --no-audit --no-fund --loglevel=error ||
        fail "npm could not fetch the pictures that package-lock.json names (is there a network?)."
}

setup() {
    local wanted
    wanted=$(cat tools/packages.txt package-lock.json tools/setup.sh 2>/dev/null | cksum)
    [ "$(cat build/installed 2>/dev/null)" = "$wanted" ] && { [ ! -f package-lock.json ] || [ -d node_modules ]; } &&
        command -v clang++-19 >/dev/null && return 0
    install_packages
    command -v clang++-19 >/dev/null || fail "The compiler clang++-19 is missing; older ones build wrong programs."
    install_pictures
    mkdir -p build
    echo "$wanted" >build/installed
}

# build PRESET [TARGET...]: quiet unless something happens.
build() {
    local preset=$1; shift
    [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" >build/configure.log ||
        { cat build/configure.log; fail "cmake could not prepare the build."; }
    cmake --build --preset "$preset" ${1:+--target "$@"} || fail "The build failed."
}
