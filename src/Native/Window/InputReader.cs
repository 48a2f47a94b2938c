using System.Numerics;
using System.Text;
using Engine;
using Raylib_cs;

namespace Native;

/// <summary>Reports what mouse and keyboard did since the last frame.</summary>
sealed class InputReader(NativePlatform platform) : IDisposable
{
    const int Mouse = 0;

    static readonly (KeyboardKey Native, Key Key)[] Keys =
    [
        (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.Space, Key.Space), (KeyboardKey.F11, Key.F11),
    ];

    /// <summary>Where a press ends that another window has cut short: nobody let go, so it is no click.</summary>
    static readonly Vector2 nowhere = new(float.MinValue);

    readonly ScreenSpace screen = new(platform);
    readonly StringBuilder typed = new();
    readonly ShortClicks? clicks = ShortClicks.Open();
    Vector2 pointer;
    bool holdsPointer;
    bool hadFocus;

    public void Read(InputState state)
    {
        ReadKeys(state);
        ReadText(state);
        ReadMouse(state);
        if (state.WentDown(Key.F11)) // a frame late, but no short press is lost
            platform.IsFullScreen = !platform.IsFullScreen;
    }

    public void Dispose() => clicks?.Dispose();

    static void ReadKeys(InputState state)
    {
        foreach (var (native, key) in Keys)
        {
            if (Raylib.IsKeyReleased(native))
                state.ReportKey(key, false);
            if (Raylib.IsKeyPressed(native))
                state.ReportKey(key, true);
            if (Raylib.IsKeyPressedRepeat(native))
                state.RepeatKey(key);
        }
        ReadShortPresses(state);
        var hasCommand = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl)
            || Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
        state.ReportKey(Key.Copy, hasCommand && Raylib.IsKeyDown(KeyboardKey.C));
        state.ReportKey(Key.Paste, hasCommand && Raylib.IsKeyDown(KeyboardKey.V));
    }

    /// <summary>Keys that went down and up again since the last frame.</summary>
    static void ReadShortPresses(InputState state)
    {
        for (var pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
        {
            if (Raylib.IsKeyDown((KeyboardKey)pressed))
                continue;
            foreach (var (native, key) in Keys)
            {
                if ((int)native != pressed)
                    continue;
                state.ReportKey(key, true);
                state.ReportKey(key, false);
            }
        }
    }

    void ReadText(InputState state)
    {
        var letter = Raylib.GetCharPressed();
        if (letter == 0)
            return;
        typed.Clear();
        for (; letter != 0; letter = Raylib.GetCharPressed())
        {
            if (Rune.TryCreate(letter, out var rune))
                typed.Append(rune.ToString());
        }

        state.Typed = typed.ToString();
    }

    void ReadMouse(InputState state)
    {
        if (state.HoldsPointer != holdsPointer)
        {
            holdsPointer = state.HoldsPointer;
            if (holdsPointer)
                Raylib.DisableCursor();
            else
                Raylib.EnableCursor();
        }
        // one that nobody sees must not press what it happens to lie over
        var place = holdsPointer ? Vector2.Zero : screen.FromPixels(Raylib.GetMousePosition());
        var moved = Raylib.GetMouseDelta() * (ScreenSpace.Height / screen.Size.Y);
        state.PointerMoved = new Vector2(moved.X, -moved.Y);
        state.Wheel = Raylib.GetMouseWheelMove();
        var isPressed = Raylib.IsMouseButtonPressed(MouseButton.Left);
        var hasFocus = Raylib.IsWindowFocused();
        var isInside = hasFocus && Raylib.IsCursorOnScreen();
        if (isPressed)
            state.Report(Mouse, TouchPhase.Began, place);
        else if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            state.Report(Mouse, TouchPhase.Ended, hadFocus && !hasFocus ? nowhere : place);
        else if (Raylib.IsMouseButtonDown(MouseButton.Left) && place != pointer)
            state.Report(Mouse, TouchPhase.Moved, place);
        if (clicks?.Missed(isPressed, isInside) == true)
        {
            state.Report(Mouse, TouchPhase.Began, place);
            state.Report(Mouse, TouchPhase.Ended, place);
        }
        (pointer, hadFocus) = (place, hasFocus);
        state.ReportPointer(place);
    }
}
