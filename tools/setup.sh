# Read by ./play, ./test, ./questions and .ci/run: installs what is missing and builds what has changed.
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
made=$root/artifacts
mkdir -p "$made"
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

fail() { echo "$*" >&2; exit 1; }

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

# sources PLACE...: a fingerprint of all that a build reads there. It changes with every edited, new or deleted file.
sources() {
    find Directory.* BannedSymbols.txt .editorconfig tools/Checks src/Server/tables "$@" -type f \
        \( -name '*.cs*' -o -name 'Directory.*' -o -path 'src/Server/tables/*' -o ! -path '*/*' \) -printf '%p %T@ %s\n' | sort | cksum
}

# build PROJECT PLACE...: does nothing while the sources in these places are those of the last build.
build() (
    cd "$root" || exit 1
    local what=$1 stamp wanted
    stamp=$made/$(basename "$1").built
    shift
    wanted=$(sources "$@")
    is_built() { [ "$(cat "$stamp" 2>/dev/null)" = "$wanted" ]; }
    is_built && exit
    [ -w "$made" ] || fail "The game has to be built first, but $made cannot be written."
    exec 9>"$made/lock"
    flock 9
    is_built && exit
    command -v dotnet >/dev/null ||
        fail "The .NET 10 SDK is missing: get it from https://dot.net/download, or from your system's packages as dotnet-sdk-10.0."
    echo "Building ..." >&2
    rm -f "$stamp"
    # One node: the projects stand on each other, so further ones cost more to start than they save.
    if ! DOTNET_TieredPGO=0 dotnet build "$what" -c Release -v quiet -m:1 >"$made/build.log" 2>&1 9>&-; then
        sed -nE "s|^$root/||; s/ \[[^]]*\]$//; / error /p" "$made/build.log" | sort -u | head -20 >&2
        fail "The build failed; all it said is in artifacts/build.log."
    fi
    echo "$wanted" >"$stamp"
)
