# Read by all commands: installs what is missing and builds what has changed.
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
made=$root/artifacts
mkdir -p "$made"
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

fail() { echo "$*" >&2; exit 1; }

# The comment at the top of the command that was called is its help.
usage() { sed -n '2,/^[^#]/s/^# //p' "$0"; }

# need_packages NAME...: Debian's and Ubuntu's packages. Elsewhere the program itself says what it lacks.
need_packages() {
    command -v dpkg-query >/dev/null || return 0
    local present missing=() package
    present=$(dpkg-query -W -f '${db:Status-Status}:${Package}\n' "$@" 2>/dev/null)
    for package; do
        grep -qx "installed:$package" <<<"$present" || missing+=("$package")
    done
    [ ${#missing[@]} = 0 ] && return 0
    local as_root=()
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    local install=("${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}")
    echo "Installing ${missing[*]} ..."
    { "${install[@]}" || { "${as_root[@]}" apt-get update && "${install[@]}"; }; } >"$made/install.log" 2>&1 ||
        echo "Could not install what the game needs; ask someone who may: sudo apt-get install ${missing[*]}" >&2
}

# list_games: a line for each game: its qtype, then its folder.
list_games() {
    grep -m 1 -oH '"qtype": *"[^"]*"' "$root"/src/Games/*/*/questions.json | sed -E 's|(.*)/questions.json:.*"([^"]*)"$|\2 \1|'
}

# folder_of QTYPE
folder_of() {
    list_games | sed -n "s|^$1 ||p" | grep . || fail "No game has the qtype $1: no src/Games/*/*/questions.json names it. (./questions make $1 writes that of a new game.)"
}

. "$root/tools/build.sh"
