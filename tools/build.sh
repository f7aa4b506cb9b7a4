# Read by setup.sh: builds what has changed.
# MSBuild takes many seconds to find that nothing is to do. So it runs only when the projects themselves have changed, and notes how it
# called the compiler for each (Directory.Build.targets). After an edit of C# files that call is repeated here.
# Both write the same files, so `dotnet build` and an editor's build can be mixed with this.

# build PROJECT_FOLDER...
build() (
    cd "$root" || exit 1
    local project seen is_fresh=1
    seen=$(sources)
    for project; do
        [ "$(cat "$made/bin/${project##*/}/sources" 2>/dev/null)" = "$seen" ] || is_fresh=
    done
    [ "$is_fresh" ] && exit
    [ -w "$made" ] || fail "The game has to be built first, but $made cannot be written."
    command -v dotnet >/dev/null ||
        fail "The .NET 10 SDK is missing: get it from https://dot.net/download, or from your system's packages as dotnet-sdk-10.0."
    exec 9>"$made/lock"
    flock 9
    export DOTNET_TieredPGO=0
    local wanted
    wanted=$(plan)
    run_msbuild "$@"
    local -A library_of
    for project; do
        compile "${project##*/}"
        deliver "${project##*/}"
        echo "$seen" >"$made/bin/${project##*/}/sources"
    done
    # What these stand on was built with them.
    for project in "${!library_of[@]}"; do echo "$wanted" >"$made/bin/$project/plan"; done
)

# A fingerprint that changes with every edited, new or deleted file that any build reads.
sources() {
    find Directory.* BannedSymbols.txt .editorconfig tools/Checks src tests -type f \
        \( -name '*.cs*' -o -name 'Directory.*' -o -path 'src/Server/tables/*' -o -path 'tools/Checks/*' -o ! -path '*/*' \) -printf '%p %T@ %s\n' | sort | cksum
}

# A fingerprint of all that a build reads besides C# files: projects, settings, our analyser, embedded tables, the SDK.
plan() {
    {
        find Directory.* BannedSymbols.txt .editorconfig tools/Checks src/Server/tables -type f -exec cksum {} +
        find src tests \( -name '*.csproj' -o -name 'Directory.*' -o -name .editorconfig \) -exec cksum {} +
        ls "$(dirname "$(readlink -f "$(command -v dotnet)")")/sdk"
        echo "$root"
    } 2>&1 | sort | cksum
}

# run_msbuild PROJECT_FOLDER...: for those that have not been built by the $wanted plan.
run_msbuild() {
    local project due=() solution=$made/due.slnx
    for project; do
        [ "$(cat "$made/bin/${project##*/}/plan" 2>/dev/null)" = "$wanted" ] || due+=("${project##*/}:$project")
    done
    [ ${#due[@]} -gt 0 ] || return 0
    echo "Building ..." >&2
    {
        echo "<Solution>"
        for project in "${due[@]}"; do echo "<Project Path=\"../${project#*:}/${project%:*}.csproj\" />"; done
        echo "</Solution>"
    } >"$solution"
    # One node: the projects stand on each other, so further ones cost more to start than they save.
    dotnet build "$solution" -c Release -v quiet -m:1 -p:ShouldUnsetParentConfigurationAndPlatform=false >"$made/build.log" 2>&1 9>&- ||
        fail_build
    for project in "${due[@]}"; do echo "$wanted" >"$made/bin/${project%:*}/plan"; done
}

# compile NAME: first the projects it uses, then itself, if its files or the public face of those have changed.
compile() {
    [ -z "${library_of[$1]}" ] || return 0
    local obj=$made/obj/$1/release folder compiler library face faces
    local call=$obj/compiler.call
    { read -r folder && read -r compiler; } <"$call" || fail "Delete the folder artifacts and try again."
    library=$(sed -n 's|^/out:||p' "$call" | tr -d '"')
    library_of[$1]=$library

    local is_due= is_edited= used
    mapfile -t faces < <(faces_used_by "$1")
    for face in "${faces[@]}"; do
        used=${face#"$made/obj/"}
        compile "${used%%/*}"
        [ "$face" -nt "$library" ] && is_due=1
    done

    # In the call, options and generated files begin with a slash; the other lines are the project's own files.
    local files
    files=$(find "$folder" -name '*.cs' ! -name '.*' ! -path "$folder/obj/*" ! -path "$folder/bin/*" -printf '%P\n' | sort)
    if [ "$files" != "$(grep -vE '^"?/' "$call" | tr -d '"' | sort)" ]; then
        { grep -E '^"?/' "$call"; sed 's/.*/"&"/' <<<"$files"; } >"$call.new"
        # MSBuild's own list of the files is out of date too.
        rm -f "$library" "$obj"/*.CoreCompileInputs.cache
        mv "$call.new" "$call"
    fi
    [ -f "$library" ] && [ -z "$(find "$folder" -name '*.cs' -newer "$library" -print -quit)" ] || is_edited=1
    [ "$is_due$is_edited" ] || return 0

    echo "Compiling $1 ..." >&2
    # Files that have not changed have passed the analysers of style already.
    local needless='^/noconfig'
    [ "$is_edited" ] || needless+='|^/analyzer:.*(CodeStyle|NetAnalyzers|xunit)'
    # MSBuild quotes the options that need it, but not the generated files.
    tail -n +3 "$call" | grep -vE "$needless" | sed 's|^/[^:]*\.cs$|"&"|' >"$obj/compiler.rsp"
    if ! (cd "$folder" && dotnet "$compiler" -shared -noconfig -nologo "@$obj/compiler.rsp") >"$made/build.log" 2>&1 9>&-; then
        rm -f "$library"
        fail_build
    fi
    # Dated by the compiler's start, so that an edit made meanwhile is not missed.
    touch -r "$obj/compiler.rsp" "$library"
    face=${library##*/}
    cmp -s "$obj/refint/$face" "$obj/ref/$face" || cp "$obj/refint/$face" "$obj/ref/$face"
}

# faces_used_by NAME: the reference assemblies of all projects below it. One changes only when a project's public face does.
faces_used_by() { tr -d '"' <"$made/obj/$1/release/compiler.call" | sed -n "s|^/reference:\($made/obj/\)|\1|p"; }

# deliver NAME: copies the libraries beside the program. They are replaced, not overwritten: a running game keeps its own.
deliver() {
    local bin=$made/bin/$1/release library
    for library in "${library_of[@]}"; do
        if [ -f "$bin/${library##*/}" ] && [ "$library" -nt "$bin/${library##*/}" ]; then
            cp -p --remove-destination "${library%.dll}.pdb" "$library" "$bin/" || exit
        fi
    done
}

fail_build() {
    sed -nE "s|^$root/||; s/ \[[^]]*\]$//; /(^| )error /p" "$made/build.log" | sort -u | head -20 >&2
    fail "The build failed; all it said is in artifacts/build.log."
}
