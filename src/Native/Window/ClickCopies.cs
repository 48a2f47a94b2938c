using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Native;

/// <summary>
/// X tells of each click twice, first by the device and then by the pointer that it moves, and SDL takes the second press for the
/// same. But where a window manager looks at clicks before their windows do, the second comes after it has let go, and a quick
/// click or a tap on a touchpad would count as two. This leaves out such late copies.
/// </summary>
static unsafe class ClickCopies
{
    const int GenericEvent = 35, ButtonPress = 4, ButtonRelease = 5;

    /// <summary>Milliseconds after which no copy comes any more.</summary>
    const nuint Late = 2000;

    /// <summary>Presses by devices that the pointer hasn't repeated yet.</summary>
    static readonly List<Press> presses = [];

    readonly record struct Press(int Device, int Button, nuint Time, bool IsOver = false);

    /// <summary>The beginning of what X tells of an event, and of a button.</summary>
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

    /// <summary>From the next event on.</summary>
    public static void LeaveOut()
    {
        if (OperatingSystem.IsLinux())
            SDL_SetX11EventHook(&IsWanted, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool IsWanted(nint data, nint next)
    {
        var told = (Event*)next;
        return told->Type != GenericEvent || told->Button == null || told->Kind is not (ButtonPress or ButtonRelease)
            || !IsLateCopy(*told->Button);
    }

    static bool IsLateCopy(in ButtonEvent next)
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
