using System.Numerics;
using Engine;
using SDL;
using static SDL.SDL_EventType;
using static SDL.SDL3;

namespace Native;

/// <summary>Reports the input from mouse, touchscreen and keyboard since the last frame, in order.</summary>
sealed unsafe class InputReader(NativePlatform platform, GameWindow window)
{
    /// <summary>The number that the game uses for each finger. SDL's own numbers may be the same on two touchscreens.</summary>
    readonly Dictionary<(SDL_TouchID Screen, SDL_FingerID Finger), int> fingers = [];

    readonly ImeComposition composition = new();

    /// <summary>
    /// The size of the window at the time of the next event, in logical pixels. The current size may already be different, for
    /// example after a change to full screen.
    /// </summary>
    Vector2 size = window.SizeOnDesktop;

    int nextFinger;
    Vector4? caret;
    bool isMouseCaptured;
    bool hasRegainedFocus;
    bool hasMoved;

    /// <summary>
    /// Whether the mouse button was released while the window was inactive. SDL doesn't notice this, ignores the next press and
    /// only reports its release.
    /// </summary>
    bool missesPress;

    /// <summary>
    /// Factor to convert logical pixels to units of the screen plane. The window is always 900 of these units high.
    /// </summary>
    float Scale => ScreenSpace.Height / size.Y;

    public void Read(InputState state)
    {
        if (isMouseCaptured != state.IsMouseCaptured)
            isMouseCaptured = window.CaptureMouse(state.IsMouseCaptured);
        Vector4? place = state.Caret is { } box ? OnDesktop(box) : null;
        if (caret != place) // the caret's position in logical pixels also changes when the window is resized
        {
            window.SetTextInput(caret = place);
            if (place is null)
                composition.Leave();
        }
        if (!SoundDeviceLock.TryBeginEvents())
            return;
        SDL_Event next;
        while (SDL_PollEvent(&next))
            Handle(next, state);
        SoundDeviceLock.EndEvents();
        if (hasRegainedFocus)
            missesPress = IsPressed(SDL_GetMouseState(null, null)) && !IsPressed(SDL_GetGlobalMouseState(null, null));
        hasRegainedFocus = false;
        size = window.SizeOnDesktop;
        if (hasMoved)
            UpdatePointer(state);
        hasMoved = false;
    }

    void Handle(in SDL_Event next, InputState state)
    {
        switch (next.Type)
        {
            case SDL_EVENT_MOUSE_MOTION when isMouseCaptured:
                state.ReportMouseMovement(new Vector2(next.motion.xrel, -next.motion.yrel) * Scale);
                break;
            case SDL_EVENT_MOUSE_MOTION:
                state.ReportPointer(PlaceOf(next.motion.x, next.motion.y));
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP when next.button.Button == SDLButton.SDL_BUTTON_LEFT:
                if (missesPress && !next.button.down)
                    ReportButton(next.button, isDown: true, state);
                missesPress = false;
                ReportButton(next.button, next.button.down, state);
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                var (x, y) = (next.wheel.x, next.wheel.y);
                state.ReportWheel(MathF.Abs(x) > MathF.Abs(y) ? -x : y);
                break;
            case SDL_EVENT_FINGER_DOWN or SDL_EVENT_FINGER_MOTION or SDL_EVENT_FINGER_UP or SDL_EVENT_FINGER_CANCELED
                when next.tfinger.windowID != 0: // ignores fingers on a touchpad, because SDL reports them as mouse movements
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
                var composed = composition.Read(next.edit.GetText() ?? "");
                state.ReportLetters(composed, isComposed: true, RangeOf(composed, next.edit.start, next.edit.length));
                break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                isMouseCaptured = window.CaptureMouse(false); // releases the mouse until the window has the focus again
                EndTouches(state);
                state.EndComposing();
                composition.Leave();
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED:
                hasRegainedFocus = true;
                break;
            case SDL_EVENT_WINDOW_RESIZED:
                size = new(next.window.data1, next.window.data2);
                hasMoved = true;
                EndFingers(state); // a tablet may have been turned, so the previous positions are no longer valid
                break;
            case SDL_EVENT_WINDOW_MOVED:
                hasMoved = true;
                break;
            case SDL_EVENT_QUIT:
                platform.Close();
                break;
        }
    }

    /// <summary>
    /// Updates the pointer after the window has been moved or resized, because the mouse sends no event. Without this, the next
    /// click could hit the wrong button.
    /// </summary>
    void UpdatePointer(InputState state)
    {
        if (state.HasMouse && !isMouseCaptured && window.Mouse is { } mouse && PlaceOf(mouse.X, mouse.Y) is var place
            && place != state.Pointer)
        {
            state.ReportPointer(place);
        }
    }

    void ReportButton(in SDL_MouseButtonEvent button, bool isDown, InputState state)
    {
        var place = !isMouseCaptured ? PlaceOf(button.x, button.y)
            : isDown ? InputState.OffScreen
            : state.Pointer; // a click that began before the mouse was locked ends at the last known position
        state.Report(InputState.Mouse, isDown ? TouchPhase.Began : TouchPhase.Ended, place);
    }

    void ReportFinger(in SDL_TouchFingerEvent finger, InputState state)
    {
        var phase = finger.type switch
        {
            SDL_EVENT_FINGER_DOWN => TouchPhase.Began,
            SDL_EVENT_FINGER_MOTION => TouchPhase.Moved,
            SDL_EVENT_FINGER_UP => TouchPhase.Ended,
            _ => TouchPhase.Cancelled,
        };
        var key = (finger.touchID, finger.fingerID);
        if (phase == TouchPhase.Began)
            fingers[key] = nextFinger++;
        if (!fingers.TryGetValue(key, out var number))
            return;
        state.Report(number, phase, PlaceOf(finger.x * size.X, finger.y * size.Y));
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            fingers.Remove(key);
    }

    /// <summary>Cancels all touches and clicks when another window becomes active, because their end may be missed.</summary>
    void EndTouches(InputState state)
    {
        state.Report(InputState.Mouse, TouchPhase.Cancelled, default);
        EndFingers(state);
    }

    void EndFingers(InputState state)
    {
        foreach (var finger in fingers.Values)
            state.Report(finger, TouchPhase.Cancelled, default);
        fingers.Clear();
    }

    Vector2 PlaceOf(float x, float y) => new Vector2(x - (size.X / 2), (size.Y / 2) - y) * Scale;

    static bool IsPressed(SDL_MouseButtonFlags buttons) => (buttons & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) != 0;

    /// <summary>Converts a box on the screen plane to logical pixels: left, top, right and bottom edge.</summary>
    Vector4 OnDesktop(Vector4 box) =>
        (new Vector4(size, size.X, size.Y) / 2) + (new Vector4(box.X, -box.W, box.Z, -box.Y) / Scale);

    /// <summary>Converts a range of characters to a range of the text's UTF-16 units.</summary>
    /// <param name="start">The index of the first character, or a negative number if the input method doesn't report it.</param>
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

    static Key? KeyOf(in SDL_KeyboardEvent keyEvent)
    {
        // Ignore Enter while Alt is pressed, because Alt+Enter switches to full screen in many programs. Ignore shortcuts with
        // letters, too, because Windows reports AltGr, which is used to type letters, as Ctrl and Alt.
        var hasAlt = keyEvent.down && (keyEvent.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        var isCommand = !hasAlt
            && (!keyEvent.down || (keyEvent.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0);
        return (uint)keyEvent.key switch
        {
            SDLK_ESCAPE => Key.Escape,
            SDLK_RETURN or SDLK_KP_ENTER when !hasAlt => Key.Enter,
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
            SDLK_A when isCommand => Key.SelectAll,
            SDLK_C when isCommand => Key.Copy,
            SDLK_V when isCommand => Key.Paste,
            _ => null,
        };
    }
}
