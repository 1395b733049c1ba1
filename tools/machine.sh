# What ./play, ./test and ./bench share: building, installing what a Linux machine lacks, and a virtual screen.
set -euo pipefail

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# The processes, and the groups with a minus before, that end with the script.
companions=()
trap '[ "${#companions[@]}" = 0 ] || kill -- "${companions[@]}" 2>/dev/null || true' EXIT

say() { echo "$*" >&2; }

fail() {
    say "$*"
    exit 1
}

is_linux() { [ "$(uname)" = Linux ]; }

has_command() { command -v "$1" >/dev/null; }

has_library() { PATH="$PATH:/sbin:/usr/sbin" ldconfig -p | grep -F "$1" >/dev/null; }

# Compiling and baking take seconds even when there is nothing to do. So here lies a file for each thing that was built, as old as
# the beginning of that, and only what has changed since has it built again. That of the content comes from the tool that bakes it.
built="$root/build/built"

# is_built THING PATHS: also false if what was built has been cleared away.
is_built() {
    [ -e "$built/$1" ] && [ -e "$root/build/bin/Bake/release/Bake.dll" ] && [ -e "$root/build/content/ledger.txt" ] &&
        [ -z "$(cd "$root" && find $2 -newer "$built/$1" -print -quit)" ]
}

# alone COMMAND...: two at once would write the same files, so one waits. The lock is the system's, which opens it however the other
# ends. Perl asks for it, since Macs have no command that does. Where nothing can be written, what another user built can still be played.
alone() {
    mkdir -p "$built"
    [ -w "$root/build" ] || { "$@"; return; }
    {
        ! has_command perl || perl -e '
            $SIG{ALRM} = sub { warn "Waiting for another script, which is building in this folder...\n" };
            alarm 3;
            flock(STDIN, 2) || flock(STDIN, 2)' <&9
        "$@" 9>&-
    } 9>>"$root/build/lock"
}

# build PROJECT [PATHS]: says nothing unless it fails, or has much content to bake on the way. The paths are those of its sources
# beside src and tools. With BakeContent=false it only compiles; with BakeWhat=hurried it leaves what the game can begin without.
build() {
    has_command dotnet || fail "The .NET 10 SDK is missing: there is no 'dotnet' command."
    alone build_changes "$@"
}

build_changes() {
    local name=${1##*/} said
    if ! is_built "$name" "src tools .editorconfig Directory.* ${2:-}"; then
        [ -s "$root/build/content/ledger.txt" ] || say "Building the game, its pictures and its sounds for the first time..."
        rm -f "$built/$name"
        touch "$built/begun"
        # So short a run isn't worth making the compiler's own hot code faster: that costs the first build 15 s of processor time. It may do so
        # after 10 s without new code, which .NET wants in hexadecimal milliseconds.
        said=$(DOTNET_TieredPGO=0 DOTNET_TC_CallCountingDelayMs=2710 dotnet build "$root/$1" --configuration Release --verbosity minimal -p:BakeImportance=high 2>&1 | show_progress) || {
            say "$(awk 'NF && !/^ +([^ ]+ -> |Restored )|restore\.+$/ && !seen[$0]++' <<<"$said")"
            return 1
        }
        touch -r "$built/begun" "$built/$name"
    elif [ "${BakeContent:-}" != false ]; then
        said=$(bake_changes) || { say "$said"; return 1; }
    fi
}

# bake_changes: tells on its output what it did, and each mistake.
bake_changes() {
    ! is_built content "content src tools" || return 0
    bake ${BakeWhat:-} 2>&1 | show_progress
}

# bake_aside: bakes what is left, on whatever the machine has to spare, and says only what went wrong.
bake_aside() {
    local status=3
    while [ "$status" = 3 ] && ! is_built content "content src tools"; do
        status=0
        nice -n 19 dotnet "$root/build/bin/Bake/release/Bake.dll" aside 2>&1 >/dev/null | { grep ': error: ' >&2 || true; } || status=$?
    done
}

bake() { dotnet "$root/build/bin/Bake/release/Bake.dll" "$@"; }

# show_progress: shows how much of the content is baked, in a terminal on one line, in a log at each tenth, and whom it waits for. All else
# it passes on.
show_progress() {
    local line percent tenths=0
    while IFS= read -r line; do
        if [[ $line =~ Waiting\ for\ .* ]]; then
            say "${BASH_REMATCH[0]}"
            continue
        elif [[ ! $line =~ Content:\ ([0-9]+)\ %$ ]]; then
            echo "$line"
            continue
        fi
        percent=${BASH_REMATCH[1]}
        if [ -t 2 ]; then
            printf '\rPictures and sounds: %s %%' "$percent" >&2
        elif ((percent / 10 > tenths)); then
            tenths=$((percent / 10))
            say "Pictures and sounds: $percent %"
        fi
    done
    [ ! -t 2 ] || printf '\r\033[K' >&2
}

# install WHAT PACKAGE...: as root it installs the Debian packages, otherwise it tells how.
install() {
    local what=$1 said
    shift
    [ "$(id -u)" = 0 ] && has_command apt-get || fail "This machine lacks $what. On Debian or Ubuntu: sudo apt-get install $*"
    say "This machine lacks $what; installing $*"
    said=$({ apt update || true; apt install --yes --no-install-recommends "$@"; } 2>&1) || fail "$said"
}

# apt ARGUMENT...: apt-get, once no other program is installing anything, as new machines do in their first minutes.
apt() {
    local said tries=120
    until said=$(LC_ALL=C DEBIAN_FRONTEND=noninteractive apt-get "$@" 2>&1); do
        if ! grep -qE 'Could not get lock|Unable to (acquire|lock)' <<<"$said" || ! ((tries--)); then
            echo "$said"
            return 1
        fi
        sleep 5
    done
}

# OpenAL and SDL come with the game's packages; OpenGL and the X libraries are the machine's.
need_graphics() {
    is_linux || return 0
    has_library libGL.so.1 && has_library libGLX_ && has_library libXext.so.6 || install "a graphics library" libgl1 libglx-mesa0 libgl1-mesa-dri libxext6
}

has_display() { ! is_linux || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Whatever the script runs from here on draws on a screen that nobody sees, which ends with the script.
use_virtual_screen() {
    is_linux || return 0
    has_command Xvfb || install "a virtual screen" xvfb
    has_library libGLX_mesa.so.0 && compgen -G '/usr/lib*/*/dri/*swrast*' >/dev/null || compgen -G '/usr/lib*/dri/*swrast*' >/dev/null ||
        install "software rendering" libglx-mesa0 libgl1-mesa-dri

    local number
    # In a session of its own: a closing terminal would end it before the game has saved.
    exec {screen_pipe}< <(exec setsid Xvfb -displayfd 1 -screen 0 3840x2160x24 -nolisten tcp -noreset 2>/dev/null)
    companions+=("$!")
    read -r -t 30 number <&"$screen_pipe" || fail "The virtual screen (Xvfb) didn't start."
    export DISPLAY=":$number"
    unset WAYLAND_DISPLAY
}

# run PROGRAM ARGUMENT...: ending the script, or closing its terminal, ends the program too, which then saves and quits.
run() {
    dotnet "$root/build/bin/$1" "${@:2}" &
    local program=$! status=0
    trap 'kill "$program" 2>/dev/null || true' INT TERM
    trap 'kill -HUP "$program" 2>/dev/null || true' HUP
    wait "$program" || status=$?

    # Each signal has ended a wait, but not yet the program.
    while kill -0 "$program" 2>/dev/null; do
        wait "$program" 2>/dev/null || true
    done
    return "$status"
}
