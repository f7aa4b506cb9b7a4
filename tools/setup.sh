# Read by ./play, ./test and .ci/run: installs what is missing and builds what has changed.
cd "$(dirname "${BASH_SOURCE[0]}")/.." || exit 1
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

fail() { echo "$*" >&2; exit 1; }

# Debian's and Ubuntu's packages; elsewhere whoever is missing something is told by the program itself.
need_packages() {
    command -v dpkg-query >/dev/null || return 0
    local present missing=() package
    present=$(dpkg-query -W -f '${db:Status-Status}:${Package}\n' "$@" 2>/dev/null)
    for package; do
        grep -qx "installed:$package" <<<"$present" || missing+=("$package")
    done
    [ ${#missing[@]} = 0 ] && return 0
    local install=(env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}")
    local update=(apt-get update)
    if [ "$(id -u)" != 0 ]; then
        install=(sudo "${install[@]}")
        update=(sudo "${update[@]}")
    fi
    echo "Installing ${missing[*]} ..."
    mkdir -p artifacts
    { "${install[@]}" || { "${update[@]}" && "${install[@]}"; }; } >artifacts/install.log 2>&1 ||
        echo "These packages could not be installed; ask someone who may: sudo apt-get install ${missing[*]}" >&2
}

# build PROJECT_OR_SOLUTION FOLDER...: nothing to do while no file in the folders is newer than the last build.
build() {
    local what=$1 stamp=artifacts/$(basename "$1").built
    shift
    [ -f "$stamp" ] && [ -z "$(find "$@" Directory.* BannedSymbols.txt .editorconfig -newer "$stamp" -print -quit)" ] && return
    command -v dotnet >/dev/null || fail "The .NET 10 SDK is missing: get it from https://dot.net/download, or from your system's packages as dotnet-sdk-10.0."
    mkdir -p artifacts
    touch "$stamp.new"
    echo "Building ..."
    if ! dotnet build "$what" -c Release -v quiet >artifacts/build.log 2>&1; then
        sed -nE "s|^$PWD/||; s/ \[[^]]*\]$//; / error /p" artifacts/build.log | sort -u | head -20 >&2
        fail "The build failed; all it said is in artifacts/build.log."
    fi
    mv "$stamp.new" "$stamp"
}
