using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// Filters out duplicate clicks on X11. X reports each press of a button twice: for the mouse itself, and for the pointer on the
/// screen. SDL normally ignores the second report. If the button has already been released, however, SDL takes it for another
/// click. This happens with quick clicks if a window manager handles them before the window does.
/// </summary>
static unsafe class DuplicateClickFilter
{
    const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5;

    /// <summary>Time in milliseconds after which no duplicate is expected.</summary>
    const nuint Late = 2000;

    /// <summary>Presses that X has reported once. The second report of the same press may still follow.</summary>
    static readonly List<Press> presses = [];

    readonly record struct Press(int Device, int Button, nuint Time, bool IsOver = false);

    /// <summary>The first fields of an X event, with a pointer to the data of a mouse button.</summary>
    [StructLayout(LayoutKind.Sequential)]
    struct Event
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public ButtonEvent* Button;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct ButtonEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    public static void Install()
    {
        if (OperatingSystem.IsLinux())
            SDL_SetX11EventHook(&IsWanted, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool IsWanted(nint data, nint next)
    {
        var xEvent = (Event*)next;
        return xEvent->Type != GenericEvent || xEvent->Button == null || xEvent->Kind is not (ButtonPress or ButtonRelease)
            || !IsDuplicate(*xEvent->Button);
    }

    static bool IsDuplicate(in ButtonEvent next)
    {
        if (next.Device == next.Source)
        {
            Remember(next);
            return false;
        }
        for (var i = 0; i < presses.Count; i++)
        {
            var press = presses[i];
            if (next.Kind != ButtonPress || (press.Device, press.Button, press.Time) != (next.Source, next.Button, next.Time))
                continue;
            presses.RemoveAt(i);
            return press.IsOver;
        }
        return false;
    }

    static void Remember(in ButtonEvent next)
    {
        if (next.Kind == ButtonPress)
        {
            var now = next.Time;
            presses.RemoveAll(press => now - press.Time > Late);
            presses.Add(new(next.Source, next.Button, now));
            return;
        }
        for (var i = 0; i < presses.Count; i++)
        {
            if ((presses[i].Device, presses[i].Button) == (next.Source, next.Button))
                presses[i] = presses[i] with { IsOver = true };
        }
    }
}
