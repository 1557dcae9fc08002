# Sourced by play and check: goes to the project's folder, installs the Debian packages that are missing and builds.
set -e
cd "$(dirname "${BASH_SOURCE[0]}")/.."

missing=$(comm -23 <(sort tools/packages.txt) <(dpkg-query -W -f '${db:Status-Abbrev} ${binary:Package}\n' 2>/dev/null |
    sed -n 's/^ii  *\([^:]*\).*/\1/p' | sort -u))
if [ -n "$missing" ]; then
    echo "Installing:" $missing
    sudo=
    [ "$(id -u)" = 0 ] || sudo=sudo
    $sudo apt-get update -qq
    DEBIAN_FRONTEND=noninteractive $sudo apt-get install -y -qq --no-install-recommends $missing >/dev/null
fi

build() {  # PRESET [TARGET...]
    local preset=$1 folder=build
    [ "$preset" = default ] || folder=build-$preset
    shift
    echo "Building ($preset) ..."
    [ -f "$folder/build.ninja" ] || cmake --preset "$preset" >/dev/null
    cmake --build "$folder" ${1:+--target "$@"} -- --quiet
}
