# The steps that ./play and ./check share. Each says what it does, and is quick when nothing changed.

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }

install_packages() {
    local wanted
    wanted=$(grep -v '^#' packages.txt)
    # npm may come from elsewhere; then Debian's would be in its way.
    command -v npm >/dev/null || wanted="$wanted nodejs npm"
    # shellcheck disable=SC2086
    install_missing $wanted
}

# install_missing PACKAGE …
install_missing() {
    local missing
    missing=$(comm -23 <(printf '%s\n' "$@" | sort -u) \
                       <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p' | sort -u))
    [ -n "$missing" ] || return 0
    say "Installing: $(tr '\n' ' ' <<<"$missing")"
    local root="" said
    [ "$(id -u)" = 0 ] || root=sudo
    # Another apt may be at work, as after the machine's start. For the lock on its lists, apt can't wait by itself.
    until said=$($root env LC_ALL=C apt-get update -qq 2>&1); do
        [[ $said == *"Could not get lock"* ]] || break
        sleep 1
    done
    [ -z "$said" ] || echo "$said" >&2
    # shellcheck disable=SC2086
    $root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends \
        -o DPkg::Lock::Timeout=600 $missing >/dev/null
}

# build PRESET [TARGET …]
build() {
    local preset=$1
    shift
    if [ ! -f "build/$preset/build.ninja" ]; then
        say "Preparing build/$preset"
        cmake --preset "$preset" >/dev/null
    fi
    # Quiet unless something has to be done; what fails is shown whole.
    say "Building ($preset)"
    ninja -C "build/$preset" --quiet "$@"
}

check_format() {
    find engine src tests tools -name node_modules -prune -o \( -name '*.h' -o -name '*.cpp' \) -print0 |
        xargs -0 -n 100 -P "$(nproc)" clang-format-19 --dry-run -Werror && return
    say "Not formatted. This mends a file: clang-format-19 -i FILE"
    return 1
}
