# Functions that ./play, ./test and the other scripts share: building, installing missing Linux packages, and using a virtual screen.
set -euo pipefail

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# For --help, each script prints the comment at its top, and builds nothing.
case ${1:-} in
    --help | -h)
        sed -n '1d; /^#/!q; s/^# \{0,1\}//p' "$0"
        exit
        ;;
esac

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

# Ids of processes that must end with the script. A minus in front means a whole process group.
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

# Compiling and baking take seconds even if there is nothing to do. So this folder has a file for each thing that was built, dated when that
# build began. A thing is built again only if a source is newer. The baking tool writes the file of the content.
built="$root/build/built"

# is_built THING PATHS: true if no source in these paths is newer than the last build, and the build's results still exist.
is_built() {
    [ -e "$built/$1" ] && [ -e "$root/build/bin/Bake/release/Bake.dll" ] && [ -e "$root/build/content/ledger.txt" ] &&
        [ -z "$(cd "$root" && find $2 -newer "$built/$1" -print -quit)" ]
}

# alone COMMAND...: runs a command while no other script does, because two builds would write the same files. The system frees the lock
# however the other script ends. Perl takes it, because macOS has no command for that. Without the right to write, there is no lock: then the
# game can still be played as another user has built it.
alone() {
    mkdir -p "$built"
    [ -w "$root/build" ] || { "$@"; return; }
    {
        ! has_command perl || perl -e '
            $SIG{ALRM} = sub { warn "Waiting for another script that is building in this folder...\n" };
            alarm 3;
            flock(STDIN, 2) || flock(STDIN, 2)' <&9
        "$@" 9>&-
    } 9>>"$root/build/lock"
}

# build PROJECT [PATHS]: builds a project and bakes content. Prints something only if that fails or takes long. The paths are further sources,
# besides src and tools. BakeContent=false only compiles; BakeWhat=hurried leaves out what the game can start without.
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
        # .NET optimises the compiler's own code while it runs, which costs the first build 15 s of processor time and isn't worth it in so short a
        # run. So it may only begin after 10 s without new code. The number is in milliseconds and hexadecimal.
        said=$(DOTNET_TieredPGO=0 DOTNET_TC_CallCountingDelayMs=2710 dotnet build "$root/$1" --configuration Release --verbosity minimal -p:BakeImportance=high 2>&1 | show_progress) || {
            say "$(awk 'NF && !/^ +([^ ]+ -> |Restored )|restore\.+$/ && !seen[$0]++' <<<"$said")"
            return 1
        }
        touch -r "$built/begun" "$built/$name"
    elif [ "${BakeContent:-}" != false ]; then
        said=$(bake_changes) || { say "$said"; return 1; }
    fi
}

# bake_changes: bakes content that has changed. Prints what it did, and each mistake.
bake_changes() {
    ! is_built content "content src tools" || return 0
    bake ${BakeWhat:-} 2>&1 | show_progress
}

# bake_aside: bakes what hurried baking has left out, with low priority while the game runs. Prints only errors. Exit code 3 of the baking tool means
# that it must be started again. Without the right to write, nothing is baked, and the game goes on without the rest.
bake_aside() {
    local status=3
    [ -w "$root/build" ] || return 0
    while [ "$status" = 3 ] && ! is_built content "content src tools"; do
        status=0
        nice -n 19 dotnet "$root/build/bin/Bake/release/Bake.dll" aside 2>&1 >/dev/null | { grep ': error: ' >&2 || true; } || status=$?
    done
}

bake() { dotnet "$root/build/bin/Bake/release/Bake.dll" "$@"; }

# show_progress: reads the output of a build. Shows how much content is baked (in a terminal on one line, in a log every 10 %) and what the
# build waits for. Passes everything else on.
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

# install WHAT PACKAGE...: installs Debian packages if run as root. Otherwise it explains how, and ends the script.
install() {
    local what=$1 said
    shift
    [ "$(id -u)" = 0 ] && has_command apt-get || fail "This machine lacks $what. On Debian or Ubuntu: sudo apt-get install $*"
    say "This machine lacks $what; installing $*"
    said=$({ apt update || true; apt install --yes --no-install-recommends "$@"; } 2>&1) || fail "$said"
}

# apt ARGUMENT...: runs apt-get, and waits while another program is installing something, as on new machines in their first minutes.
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

# Installs OpenGL and the X libraries if they are missing. OpenAL and SDL come with the game's own packages.
need_graphics() {
    is_linux || return 0
    has_library libGL.so.1 && has_library libGLX_ && has_library libXext.so.6 || install "a graphics library" libgl1 libglx-mesa0 libgl1-mesa-dri libxext6
}

has_display() { ! is_linux || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Starts an invisible screen, on which everything that the script runs after this draws. It ends with the script.
use_virtual_screen() {
    is_linux || return 0
    has_command Xvfb || install "a virtual screen" xvfb
    has_library libGLX_mesa.so.0 && compgen -G '/usr/lib*/*/dri/*swrast*' >/dev/null || compgen -G '/usr/lib*/dri/*swrast*' >/dev/null ||
        install "software rendering" libglx-mesa0 libgl1-mesa-dri

    local number
    # Runs in its own session, because otherwise a closing terminal would end it before the game has saved.
    exec {screen_pipe}< <(exec setsid Xvfb -displayfd 1 -screen 0 3840x2160x24 -nolisten tcp -noreset 2>/dev/null)
    companions+=("$!")
    read -r -t 30 number <&"$screen_pipe" || fail "The virtual screen (Xvfb) didn't start."
    export DISPLAY=":$number"
    unset WAYLAND_DISPLAY
}

# run PROGRAM ARGUMENT...: runs a program. If the script is ended or its terminal closed, the program is asked to save and quit.
run() {
    dotnet "$root/build/bin/$1" "${@:2}" &
    local program=$! status=0
    trap 'kill "$program" 2>/dev/null || true' INT TERM
    trap 'kill -HUP "$program" 2>/dev/null || true' HUP
    wait "$program" || status=$?

    # A signal only ends the wait above, so this waits until the program has really ended.
    while kill -0 "$program" 2>/dev/null; do
        wait "$program" 2>/dev/null || true
    done
    return "$status"
}
