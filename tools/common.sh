# Sourced by our scripts: installs what is missing where it can, builds quietly, opens windows where there is no screen.

# need TEST PACKAGES WHAT: when the test fails, installs the Debian packages, or says what is missing.
need() {
    if eval "$1" >/dev/null 2>&1; then return 0; fi
    local as_root=
    [ "$(id -u)" = 0 ] || as_root="sudo -n"
    if command -v apt-get >/dev/null && $as_root true 2>/dev/null; then
        echo "Installing $3 ..." >&2
        { $as_root apt-get update && DEBIAN_FRONTEND=noninteractive $as_root apt-get install -y --no-install-recommends $2; } >/dev/null 2>&1 || true
        if eval "$1" >/dev/null 2>&1; then return 0; fi
    fi
    echo "Missing: $3. On Debian and Ubuntu: apt install $2" >&2
    return 1
}

has_library() { ldconfig -p | grep -q "$1"; }

need_dotnet() {
    dotnet --list-sdks 2>/dev/null | grep -q '^1[0-9]\.' && return
    echo "Missing: the .NET 10 SDK. Install it, then start again." >&2
    return 1
}

need_window() {
    [ "$(uname)" = Linux ] || return 0
    need "has_library libGL.so.1 && ls /usr/lib/*/dri/swrast_dri.so /usr/lib64/dri/swrast_dri.so 2>/dev/null | grep -q ." "libgl1 libgl1-mesa-dri" "OpenGL"
    need "has_library libX11.so.6 && has_library libXcursor.so.1 && has_library libXrandr.so.2 && has_library libXi.so.6 && has_library libXinerama.so.1" \
        "libx11-6 libxcursor1 libxrandr2 libxi6 libxinerama1" "the window libraries"
}

need_virtual_screen() {
    [ -n "${DISPLAY:-}" ] || [ "$(uname)" != Linux ] || need "command -v xvfb-run && command -v xauth" "xvfb xauth" "a virtual screen"
}

need_desktop() {
    [ "$(uname)" = Linux ] || return 0
    need "command -v dbus-daemon && command -v xdg-mime" "dbus-daemon xdg-utils" "a desktop's services"
}

# build PROJECT [OPTIONS]: silent unless something is wrong.
build() {
    local said
    said=$(dotnet build "$@" --nologo -v q 2>&1) || { echo "$said" | grep -E "error|Missing" | sort -u | head -40 >&2; return 1; }
}

# build_changed TOP NAME PROJECT [OPTIONS]: builds only when a source is newer than the last build of that name.
build_changed() {
    local top=$1 stamp=$1/artifacts/$2.built project=$3
    shift 3
    if [ -f "$stamp" ] && [ -z "$(cd "$top" && find src content tools Directory.* -newer "$stamp" -print -quit)" ]; then return 0; fi
    mkdir -p "$top/artifacts" && touch "$stamp.new"
    build "$top/$project" "$@" && mv "$stamp.new" "$stamp"
}

# Runs a command that opens a window, on a virtual screen where there is none.
on_display() {
    if [ -n "${DISPLAY:-}" ] || [ "$(uname)" != Linux ]; then
        "$@"
    else
        # A number of our own: runs that start together would take the same free one.
        xvfb-run -n $((100 + $$ % 30000)) -s "-screen 0 1920x1200x24" "$@"
    fi
}
