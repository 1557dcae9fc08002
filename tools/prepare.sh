# Sourced by play and check: goes to the project's folder, and knows how to install and to build.
set -e
cd "$(dirname "${BASH_SOURCE[0]}")/.."

lacking=  # packages that could not be installed
tell_root() { [ -z "$lacking" ] || echo "Some packages are missing. To install them, type as root: apt-get install" $lacking; }
trap '[ $? = 0 ] || tell_root' EXIT

take_turn() {  # to install and to build: two at once would break each other's work
    exec 9<.
    if command -v flock >/dev/null && ! flock -n 9; then
        echo "Another play or check is building here. Waiting for it."
        flock 9
    fi
    # A folder that was moved or copied would still build in its first place: it begins anew.
    local cache
    for cache in build*/CMakeCache.txt; do
        [ "$(sed -n 's/^CMAKE_CACHEFILE_DIR:INTERNAL=//p' "$cache" 2>/dev/null)" -ef "${cache%/*}" ] ||
            rm -rf "$cache" "${cache%/*}"/{build.ninja,CMakeFiles}
    done
}
end_turn() { exec 9<&-; }

missing_of() {  # PACKAGES, sorted
    comm -23 - <<<"$1" <(dpkg-query -W -f '${db:Status-Abbrev} ${binary:Package}\n' 2>/dev/null |
        sed -n 's/^ii  *\([^:]*\).*/\1/p' | sort -u)
}

need() {  # LIST...: installs the Debian packages of these files that are missing, as far as it can
    local wanted sudo=
    wanted=$(sort -u "$@")
    if ! command -v dpkg-query >/dev/null || ! command -v apt-get >/dev/null; then
        [ ! -x build/tavrelo ] || return 0
        echo "This system has no Debian package tools. The build needs what these Debian packages hold:"
        echo $wanted | fold -s -w 100 | sed 's/^/    /'
        command -v cmake >/dev/null && command -v ninja >/dev/null || exit 1
        return
    fi
    lacking=$(missing_of "$wanted")
    [ -n "$lacking" ] || return 0
    [ "$(id -u)" = 0 ] || sudo=sudo
    # What the game was built without is not tried again.
    if [ "$lacking" != "$(cat build/built-without 2>/dev/null)" ] && command -v ${sudo:-true} >/dev/null; then
        echo "Installing:" $lacking
        $sudo sh -c '
            install() { DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@" >/dev/null; }
            apt-get update -qq
            install "$@" || for each; do install "$each" 2>/dev/null; done' sh $lacking 9<&- || true
        lacking=$(missing_of "$wanted")
    fi
    tell_root
}

make_in() {  # FOLDER [TARGET...]; on a terminal one line counts the steps
    local quiet=--quiet
    [ -t 1 ] && quiet=
    NINJA_STATUS='[%f of %t, %p] ' ninja -C "$1" $quiet "${@:2}"
}
