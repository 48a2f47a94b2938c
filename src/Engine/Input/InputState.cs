using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

public enum TouchPhase { Began, Moved, Resting, Ended }

/// <summary>A finger on the screen, or the left mouse button while it is down. Places are in units of the screen plane.</summary>
public sealed class Touch(int id)
{
    public int Id { get; } = id;
    public TouchPhase Phase { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 Moved { get; internal set; }
    public Vector2 StartedAt { get; internal set; }

    /// <summary>What lay under the pointer when the touch began.</summary>
    public SceneObject? Target { get; internal set; }
}

/// <summary>
/// What the player's hands do this frame. The platform (or a test) reports raw events between frames;
/// they become touches, keys and text at the frame's start, one phase per frame, so that no quick click is lost.
/// </summary>
public sealed class InputState(App app)
{
    readonly record struct Event(int Id, TouchPhase Phase, Vector2 Position);

    /// <summary>Farther than a mouse gets within one frame after it has rested.</summary>
    const float Leap = 40;

    readonly List<Touch> touches = [];
    readonly Queue<Event> events = new();
    readonly HashSet<Key> pressed = [];
    readonly HashSet<Key> wentDown = [];
    readonly HashSet<Key> arriving = [];
    Vector2 pointerWay;
    Vector2 lastPlace;
    bool isGliding, wasGliding;

    /// <summary>A span, since many walk through it in every frame and must not allocate.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>Place of the mouse, even with no button down.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>
    /// The hand is on a mouse: it has glided over the screen with no button down, as no finger can. Most systems report a finger
    /// as a mouse, too, but one that leaps to where it presses.
    /// </summary>
    public bool HasMouse { get; private set; }

    /// <summary>How far the mouse moved since the last frame, even at the window's edge.</summary>
    public Vector2 PointerMoved { get; set; }

    public float Wheel { get; set; }

    /// <summary>Letters typed since the last frame, composed ones whole.</summary>
    public string Typed { get; set; } = "";

    /// <summary>Hides and holds the mouse, for batting by movement.</summary>
    public bool HoldsPointer { get; set; }

    /// <summary>Real seconds since mouse, touch or keys were last used, or something called for the player's eyes.</summary>
    public float RestTime { get; private set; }

    public bool BackPressed => wentDown.Contains(Key.Escape);
    public bool AnyTouchEnded => touches.Exists(static touch => touch.Phase == TouchPhase.Ended);

    public bool IsDown(Key key) => pressed.Contains(key);
    public bool WentDown(Key key) => wentDown.Contains(key);

    /// <summary>The player watches, though their hands rest: what saves work while nobody is there has to wait.</summary>
    public void StayAwake() => RestTime = 0;

    /// <summary>Reports a touch event; places are in units of the screen plane.</summary>
    public void Report(int id, TouchPhase phase, Vector2 position) => events.Enqueue(new Event(id, phase, position));

    /// <summary>The mouse is there now. A platform that knows more about its way says so as it reads the input.</summary>
    public void ReportPointer(Vector2 position)
    {
        pointerWay += position - Pointer;
        Pointer = position;
    }

    public void ReportKey(Key key, bool down)
    {
        if (!down)
            pressed.Remove(key);
        else if (pressed.Add(key))
            arriving.Add(key);
    }

    /// <summary>
    /// A key is held, and types again. Only those that edit or leaf through something do: a held Escape would close window after
    /// window.
    /// </summary>
    public void RepeatKey(Key key)
    {
        if (key is Key.Backspace or Key.Delete or Key.Left or Key.Right)
            arriving.Add(key);
    }

    internal void Update()
    {
        lastPlace = Pointer;
        Typed = "";
        Wheel = 0;
        (PointerMoved, pointerWay) = (pointerWay, Vector2.Zero);
        app.Platform.ReadInput(this);
        var isAtWork = Pointer != lastPlace || PointerMoved != Vector2.Zero || Wheel != 0
            || pressed.Count + arriving.Count + events.Count + touches.Count > 0;
        RestTime = isAtWork ? 0 : RestTime + app.Time.RealDelta;
        wasGliding = isGliding;
        isGliding = PointerMoved != Vector2.Zero && touches.Count + events.Count == 0;
        HasMouse |= isGliding && wasGliding; // a single jump may be a finger that comes down, or a window that opens under it
        wentDown.Clear();
        foreach (var key in arriving)
            wentDown.Add(key); // as one call it would allocate each frame
        arriving.Clear();
        touches.RemoveAll(static touch => touch.Phase == TouchPhase.Ended);
        foreach (var touch in touches)
        {
            touch.Phase = TouchPhase.Resting;
            touch.Moved = Vector2.Zero;
        }
        TakeEvents();
        app.Pointers.Update(touches, app.Time, HasMouse);
    }

    void TakeEvents()
    {
        while (events.TryPeek(out var next))
        {
            var touch = FindTouch(next.Id);
            if (touch is null)
            {
                if (next.Phase == TouchPhase.Began)
                    Begin(next);
            }
            else if (touch.Phase == TouchPhase.Ended || (touch.Phase == TouchPhase.Began && next.Phase == TouchPhase.Ended))
            {
                return; // a click within one frame: its end comes with the next, and so does another click
            }
            else
            {
                touch.Moved += next.Position - touch.Position;
                touch.Position = next.Position;
                if (next.Phase == TouchPhase.Ended)
                    touch.Phase = TouchPhase.Ended;
                else if (touch.Phase == TouchPhase.Resting)
                    touch.Phase = TouchPhase.Moved;
            }
            events.Dequeue();
        }
    }

    Touch? FindTouch(int id)
    {
        foreach (var touch in touches)
        {
            if (touch.Id == id)
                return touch;
        }

        return null;
    }

    void Begin(Event next)
    {
        HasMouse &= wasGliding || Vector2.Distance(next.Position, lastPlace) < Leap;
        Pointer = next.Position;
        touches.Add(new Touch(next.Id)
        {
            Phase = TouchPhase.Began,
            Position = next.Position,
            StartedAt = next.Position,
            Target = app.Pointers.Under(next.Position),
        });
    }
}

public enum Key { Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, F11, Copy, Paste }
