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

# build PROJECT PLACE...: does nothing while no file in these places (paths and tests for find) is newer than the last build.
build() (
    cd "$root" || exit 1
    local what=$1 stamp
    stamp=$made/$(basename "$1").built
    shift
    exec 9>"$made/lock"
    flock 9
    [ -f "$stamp" ] && [ -z "$(find Directory.* BannedSymbols.txt .editorconfig "$@" -newer "$stamp" -print -quit)" ] && exit
    command -v dotnet >/dev/null ||
        fail "The .NET 10 SDK is missing: get it from https://dot.net/download, or from your system's packages as dotnet-sdk-10.0."
    touch "$stamp.new"
    echo "Building ..." >&2
    if ! DOTNET_TieredPGO=0 dotnet build "$what" -c Release -v quiet >"$made/build.log" 2>&1 9>&-; then
        sed -nE "s|^$root/||; s/ \[[^]]*\]$//; / error /p" "$made/build.log" | sort -u | head -20 >&2
        fail "The build failed; all it said is in artifacts/build.log."
    fi
    mv "$stamp.new" "$stamp"
)
