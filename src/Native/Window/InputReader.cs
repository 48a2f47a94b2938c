using System.Numerics;
using Engine;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Native;

/// <summary>Reports what mouse, fingers and keys did since the last frame, each where it was and one after another.</summary>
sealed unsafe class InputReader(NativePlatform platform, GameWindow window)
{
    /// <summary>Where a press ends that another window has cut short: nobody let go, so it is no click.</summary>
    static readonly Vector2 nowhere = new(float.MinValue);

    readonly ScreenSpace screen = new(platform);
    Vector4? caret;
    bool holdsPointer;

    public void Read(InputState state)
    {
        if (holdsPointer != state.HoldsPointer)
            window.HoldPointer(holdsPointer = state.HoldsPointer);
        Vector4? place = state.Caret is { } box ? PixelsOf(box) : null;
        if (caret != place) // also when the window has another size now
            window.TakeText(caret = place);
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Take(next, state);
    }

    void Take(in SDL_Event next, InputState state)
    {
        switch (next.Type)
        {
            case SDL_EVENT_MOUSE_MOTION when holdsPointer:
                var way = new Vector2(next.motion.xrel, -next.motion.yrel) * window.Density;
                state.ReportWay(way * (ScreenSpace.Height / screen.Size.Y));
                break;
            case SDL_EVENT_MOUSE_MOTION:
                var place = PlaceOf(next.motion.x, next.motion.y);
                state.ReportPointer(place);
                if ((next.motion.state & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0)
                    state.Report(InputState.Mouse, TouchPhase.Moved, place);
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                var phase = next.button.down ? TouchPhase.Began : TouchPhase.Ended;
                state.Report(InputState.Mouse, phase, PlaceOf(next.button.x, next.button.y));
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                var (x, y) = (next.wheel.x, next.wheel.y);
                state.ReportWheel(MathF.Abs(x) > MathF.Abs(y) ? -x : y);
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED
                when next.tfinger.windowID != 0: // those on a touchpad belong to no window: they move the mouse
                ReportFinger(next.tfinger, state);
                break;
            case SDL_EVENT_KEY_DOWN when next.key.key == SDL_Keycode.SDLK_F11:
                if (!next.key.repeat)
                    platform.IsFullScreen = !platform.IsFullScreen;
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP when KeyOf(next.key) is { } key:
                state.ReportKey(key, next.key.down);
                break;
            case SDL_EVENT_TEXT_INPUT:
                state.ReportLetters(next.text.GetText() ?? "");
                break;
            case SDL_EVENT_TEXT_EDITING:
                var composed = next.edit.GetText() ?? "";
                state.ReportLetters(composed, isComposed: true, RangeOf(composed, next.edit.start, next.edit.length));
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                state.Report(InputState.Mouse, TouchPhase.Ended, nowhere);
                state.EndComposing();
                break;
            case SDL_EVENT_QUIT:
                platform.Close();
                break;
        }
    }

    void ReportFinger(in SDL_TouchFingerEvent finger, InputState state)
    {
        var place = screen.FromShares(new(finger.x, 1 - finger.y, 0));
        var (phase, where) = finger.type switch
        {
            SDL_EVENT_FINGER_DOWN => (TouchPhase.Began, place),
            SDL_EVENT_FINGER_MOTION => (TouchPhase.Moved, place),
            SDL_EVENT_FINGER_UP => (TouchPhase.Ended, place),
            _ => (TouchPhase.Ended, nowhere),
        };
        state.Report((int)finger.fingerID, phase, where);
    }

    /// <summary>One that nobody sees must not press what it happens to lie over.</summary>
    Vector2 PlaceOf(float x, float y) => holdsPointer ? Vector2.Zero : screen.FromPixels(new Vector2(x, y) * window.Density);

    /// <summary>Left, top, right, bottom.</summary>
    Vector4 PixelsOf(Vector4 box)
    {
        var (lower, upper) = (screen.ToPixels(new(box.X, box.Y)), screen.ToPixels(new(box.Z, box.W)));
        return new(lower.X, upper.Y, upper.X, lower.Y);
    }

    /// <param name="start">Counted in letters, as the length; below 0 where the method doesn't tell.</param>
    static Range RangeOf(string text, int start, int length)
    {
        var from = start < 0 ? text.Length : UnitsOf(text, start);
        return from..(from + UnitsOf(text[from..], Math.Max(0, length)));
    }

    static int UnitsOf(string text, int letters)
    {
        var units = 0;
        foreach (var letter in text.EnumerateRunes())
        {
            if (letters-- <= 0)
                break;
            units += letter.Utf16SequenceLength;
        }
        return units;
    }

    static Key? KeyOf(in SDL_KeyboardEvent stroke)
    {
        var isCommand = !stroke.down || (stroke.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        return (uint)stroke.key switch
        {
            SDLK_ESCAPE => Key.Escape,
            SDLK_RETURN or SDLK_KP_ENTER => Key.Enter,
            SDLK_BACKSPACE => Key.Backspace,
            SDLK_DELETE => Key.Delete,
            SDLK_TAB => Key.Tab,
            SDLK_LEFT => Key.Left,
            SDLK_RIGHT => Key.Right,
            SDLK_UP => Key.Up,
            SDLK_DOWN => Key.Down,
            SDLK_HOME => Key.Home,
            SDLK_END => Key.End,
            SDLK_SPACE => Key.Space,
            SDLK_C when isCommand => Key.Copy,
            SDLK_V when isCommand => Key.Paste,
            _ => null,
        };
    }
}
