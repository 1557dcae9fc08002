# Sourced by play and check: goes to the project's folder, and knows how to install and to build.
set -e
cd "$(dirname "${BASH_SOURCE[0]}")/.."

need() {  # LIST...: installs the Debian packages of these files that are missing
    local wanted missing sudo=
    wanted=$(sort -u "$@")
    if ! command -v dpkg-query >/dev/null || ! command -v apt-get >/dev/null; then
        echo "This system has no Debian package tools. The build needs what these Debian packages hold:"
        echo $wanted | fold -s -w 100 | sed 's/^/    /'
        command -v cmake >/dev/null && command -v ninja >/dev/null || exit 1
        return
    fi
    missing=$(comm -23 - <<<"$wanted" <(dpkg-query -W -f '${db:Status-Abbrev} ${binary:Package}\n' 2>/dev/null |
        sed -n 's/^ii  *\([^:]*\).*/\1/p' | sort -u))
    [ -n "$missing" ] || return 0
    echo "Installing:" $missing
    [ "$(id -u)" = 0 ] || sudo=sudo
    $sudo apt-get update -qq
    $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null
}

make_in() {  # FOLDER [TARGET...]; on a terminal one line counts the steps
    local quiet=--quiet
    [ -t 1 ] && quiet=
    NINJA_STATUS='[%f of %t, %p] ' ninja -C "$1" $quiet "${@:2}"
}
