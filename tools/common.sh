# Functions for the scripts of this project. They install missing packages, build programs, and provide a screen if there is none.

# Ignore variables of other programs that would change the build, redirect "cd" or disable the game's languages.
unset VERSION PLATFORM CONFIGURATION MSBUILDTERMINALLOGGER CDPATH DOTNET_SYSTEM_GLOBALIZATION_INVARIANT
# An editor that was installed as a snap changes this variable. The game would then store its accounts in that editor's folder.
[[ ${XDG_DATA_HOME:-} != */snap/* ]] || unset XDG_DATA_HOME
# Turn off the SDK's usage data and its certificate, because these scripts hide the message that announces them.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false

top=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
# Reset the dates of built files that are in the future. Otherwise, these files wouldn't be rebuilt until then.
find "$top/artifacts" -newermt "10 minutes" -exec touch -t 200001010000 {} + 2>/dev/null || true

# need REQUIREMENT ...: installs missing requirements, or lists them. Each requirement is a function like window below.
need() {
    find_missing "$@"
    [ ${#missing[@]} = 0 ] && return
    local as_root=
    [ "$(id -u)" = 0 ] || as_root="sudo -n"
    if [ ${#packages[@]} != 0 ] && command -v apt-get >/dev/null && $as_root true 2>/dev/null; then
        echo "Installing ${packages[*]} ..." >&2
        # The lock is for scripts that start at the same time. Packages that can't be installed are listed below.
        $as_root flock /var/lib/apt sh -c 'apt-get update; DEBIAN_FRONTEND=noninteractive apt-get \
            -o DPkg::Lock::Timeout=300 install -y --no-install-recommends "$@"' - "${packages[@]}" >/dev/null 2>&1 || true
        find_missing "$@"
        [ ${#missing[@]} = 0 ] && return
    fi
    printf 'Missing: %s\n' "$(printf '%s, ' "${missing[@]}" | sed 's/, $/./')" >&2
    [ ${#packages[@]} = 0 ] || echo "On Debian and Ubuntu: sudo apt install ${packages[*]}" >&2
    return 1
}

find_missing() {
    missing=() packages=()
    for thing; do "$thing"; done
}

# part NAME "PACKAGES" TEST ...: adds a requirement to the missing ones if the test fails.
part() {
    local what=$1 from=$2
    shift 2
    "$@" >/dev/null 2>&1 || { missing+=("$what") && packages+=($from); }
}

# On Debian, only root has ldconfig in its PATH.
libraries() {
    local all
    all=$(PATH=$PATH:/usr/sbin:/sbin ldconfig -p) && for name; do grep -q "$name" <<< "$all" || return; done
}
commands() { local name; for name; do command -v "$name" || return; done; }
# The built programs look for .NET in DOTNET_ROOT or in the usual folder, but not where the SDK is. So this sets DOTNET_ROOT.
sdk() {
    DOTNET_ROOT=$(dotnet --list-sdks | sed -nE 's/^[1-9][0-9]\.[^[]*\[(.*).sdk\]$/\1/p' | tail -1)
    export DOTNET_ROOT
    [ -n "$DOTNET_ROOT" ]
}
# Mesa has either one library for all drivers, or one for each.
software_drawing() { ls /usr/lib{,64,/*}/{libgallium-*,dri/swrast_dri}.so 2>/dev/null | grep -q .; }

dotnet_sdk() {
    part "the .NET 10 SDK" "" sdk
    [ "$(uname)" != Linux ] || part "the ICU library" libicu-dev libraries libicuuc.so
}

window() {
    [ "$(uname)" = Linux ] || return 0
    part "OpenGL" "libgl1" libraries libGL.so.1
    part "the Mesa software renderer" "libgl1-mesa-dri" software_drawing
    part "the X11 libraries" "libx11-6 libxext6 libxcursor1 libxrandr2 libxi6 libxfixes3" \
        libraries libX11.so.6 libXext.so.6 libXcursor.so.1 libXrandr.so.2 libXi.so.6 libXfixes.so.3
}

virtual_screen() {
    [ -n "${DISPLAY:-}" ] || [ "$(uname)" != Linux ] || part "a virtual screen" "xvfb xauth" commands xvfb-run xauth
}

desktop() {
    [ "$(uname)" != Linux ] || part "the desktop services" "dbus-daemon xdg-utils xvfb" commands dbus-daemon xdg-mime Xvfb
}

screen_mouse() { [ "$(uname)" != Linux ] || part "the XTest library" libxtst6 libraries libXtst.so.6; }

sound_server() { [ "$(uname)" != Linux ] || part "a sound server" "pulseaudio pulseaudio-utils" commands pulseaudio parec; }

zip_files() { part zip zip commands zip; }

# Python packages that create art: python_with "PACKAGES" MODULE ...
python_with() { part "Python packages for art" "python3 $1" /usr/bin/python3 -c "import $(IFS=, && echo "${*:2}")"; }

# build PROJECT [OPTIONS]: builds a project and only prints errors.
build() {
    local said why
    ! on_clock "Building $(basename "$1")" hear in_turn dotnet build "$@" --nologo -v q || return 0
    if grep -q NU1301 <<< "$said"; then # the SDK repeats this error for each package of each project
        why=$(sed -nE '/NU1301:  /{s/.*NU1301: +([^[]*[^[ ]).*/\1/p;q;}' <<< "$said")
        echo "The build needs packages from NuGet, which can't be reached${why:+: $why}." >&2
        echo "Connect to the internet and try again. If you use a proxy, set https_proxy to its address." >&2
        return 1
    fi
    # Print each error once and in order, because later ones are often caused by the first. MSB3073 only names the command that
    # has failed, so it is left out if another error gives the reason.
    { echo "$said" | grep -wE "error|Missing" | grep -v "error MSB3073" || echo "$said" | grep -v "^ *at " | tail -5; } \
        | sed 's/ \[[^]]*proj\]$//' | awk '!told[$0]++' | head -40 >&2
    ! grep -qE "(Permission|is) denied" <<< "$said" \
        || printf 'Some files may belong to root after a start with sudo. To get them back: sudo chown -R $USER %q\n' "$top" >&2
    return 1
}

# hear COMMAND ...: stores the command's output in $said.
hear() { said=$("$@" 2>&1); }

# on_clock TEXT COMMAND ...: runs a command and shows how long it has been running.
on_clock() {
    local clock= ended=0
    if [ -t 2 ]; then count_time "$1 ..." >&2 & clock=$!; fi
    "${@:2}" || ended=$?
    if [ -n "$clock" ]; then
        kill "$clock" && wait "$clock" 2>/dev/null || true
        echo >&2
    fi
    return $ended
}

# count_time TEXT: shows the elapsed time after the text, in a single line. It stops when the script ends or is killed.
count_time() {
    local begun=$SECONDS
    while kill -0 $$ 2>/dev/null; do
        printf '\r%s %d:%02d' "$1" $(((SECONDS - begun) / 60)) $(((SECONDS - begun) % 60))
        sleep 1
    done
}

# Waits until no other build is running, and runs a command. Two builds at once would write the same files.
in_turn() { if command -v flock >/dev/null; then flock --close "$top/tools/common.sh" "$@"; else "$@"; fi; }

# build_changed PROGRAM PROJECT [OPTIONS]: builds a program if it is missing, or if a source has changed since its last build.
build_changed() {
    local program=$1 mark=$1.built began
    shift
    if [ ! -f "$program" ] || [ ! -f "$mark" ]; then
        echo "Building the game for the first time. This takes a minute or two ..." >&2
    elif [ -z "$(cd "$top" && find src content tools Directory.* -cnewer "$mark" -print -quit)" ]; then
        return
    fi
    began=$(date -u +%FT%TZ)
    build "$@" && touch -d "$began" "$mark"
}

# Runs a command that opens a window, on a virtual screen if there is no real one.
on_display() {
    if [ -n "${DISPLAY:-}" ] || [ "$(uname)" != Linux ]; then
        "$@"
    else
        # Scripts that start at the same time would choose the same free display number, so take it from the process ID.
        # Without -noreset, the server restarts whenever the last window closes, and the next window can't be opened.
        xvfb-run -n $((100 + $$ % 30000)) -s "-screen 0 1920x1200x24 -noreset" "$@"
    fi
}
