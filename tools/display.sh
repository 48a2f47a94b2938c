# Sourced by our scripts: runs a command that opens a window, on a virtual screen where there is none.

on_display() {
    if [ -n "${DISPLAY:-}" ] || [ "$(uname)" != Linux ]; then
        "$@"
    elif command -v xvfb-run >/dev/null; then
        # A number of our own: runs that start together would take the same free one.
        xvfb-run -n $((100 + $$ % 30000)) -s "-screen 0 1920x1200x24" "$@"
    else
        echo "There is no display and no virtual one. On Debian and Ubuntu: apt install xvfb" >&2
        return 1
    fi
}
