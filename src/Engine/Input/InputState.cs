using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The phase of a touch. A cancelled touch was interrupted by the system and doesn't count as a click.</summary>
public enum TouchPhase { Began, Moved, Resting, Ended, Cancelled }

/// <summary>A finger on the screen, or the mouse while its left button is pressed. Positions are on the screen plane.</summary>
public sealed class Touch(int id)
{
    public int Id { get; } = id;
    public bool IsMouse => Id == InputState.Mouse;
    public TouchPhase Phase { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 Moved { get; internal set; }
    public Vector2 StartedAt { get; internal set; }

    /// <summary>The earliest possible start of the touch, in seconds of real time. The exact time isn't known.</summary>
    public double EarliestStart { get; internal set; }

    /// <summary>The object under the pointer when the touch began, or null.</summary>
    public SceneObject? Target { get; internal set; }

    public bool HasEnded => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

/// <summary>A key press, or typed text if the key is null.</summary>
/// <param name="IsComposed">Whether an input method is still composing the text. The next text then replaces it.</param>
/// <param name="Selection">The selected part of the composed text, or an empty range at the caret's position.</param>
public readonly record struct KeyboardEvent(Key? Key, string Letters = "", bool IsComposed = false, Range Selection = default);

/// <summary>
/// The player's input in the current frame. Each frame converts the reported events to touches, keys and text. An event waits
/// for the next frame if an earlier event could change its effect, for example by opening a popup.
/// </summary>
public sealed class InputState(App app)
{
    /// <param name="Keyboard">The typed key or text, or null for an event of the mouse or a finger.</param>
    /// <param name="After">The event happened after this time, in seconds of real time. Only used when a touch begins.</param>
    readonly record struct Event(int Id, TouchPhase Phase, Vector2 Position, double After = 0, KeyboardEvent? Keyboard = null);

    /// <summary>The touch ID of the mouse. Each finger has a different one.</summary>
    public const int Mouse = -1;

    /// <summary>The position of clicks while the mouse is captured, so that the invisible pointer can't press a button.</summary>
    public static readonly Vector2 OffScreen = new(-9999);

    readonly List<Touch> touches = [];
    readonly List<Event> events = [];
    readonly HashSet<Key> pressed = [];
    readonly List<KeyboardEvent> keyboardEvents = [];
    Vector2 pointerMovement;
    float wheelMovement;
    string composed = "";
    double lastReadAt;

    /// <summary>The current touches. This is a span, because it is often used and must not allocate memory.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>Position of the mouse on the screen plane, even if no button is pressed.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Whether the player is using the mouse and not the touchscreen.</summary>
    public bool HasMouse { get; private set; }

    /// <summary>Movement of the mouse since the last frame. Also works while the mouse is captured.</summary>
    public Vector2 PointerMoved { get; private set; }

    public float Wheel { get; private set; }

    /// <summary>Keys and text that the current frame handles, in the order in which they were typed.</summary>
    public ReadOnlySpan<KeyboardEvent> KeyboardEvents => CollectionsMarshal.AsSpan(keyboardEvents);

    /// <summary>
    /// The area in which typed text appears: left, bottom, right and top edge on the screen plane. Null if no text can
    /// be typed. Input methods only work while this is set. Setting null discards text that is still being composed.
    /// </summary>
    public Vector4? Caret
    {
        get;
        set
        {
            field = value;
            if (value is null)
                composed = "";
        }
    }

    /// <summary>Whether to hide and capture the mouse pointer while the window is active, for batting with the mouse.</summary>
    public bool IsMouseCaptured { get; set; }

    /// <summary>Real time in seconds since the last input or the last call of <see cref="ResetIdleTime"/>.</summary>
    public float IdleTime { get; private set; }

    public bool IsBackPressed => WasPressed(Key.Escape);
    public bool HasTouchEnded => touches.Exists(static touch => touch.Phase == TouchPhase.Ended);

    /// <summary>Returns the position of the latest held touch that began before this frame, or (0, 0) without one.</summary>
    public Vector2 GetMovePosition() =>
        touches.FindLast(static touch => touch.Phase is TouchPhase.Moved or TouchPhase.Resting)?.Position ?? default;

    public bool IsHeld(Key key) => pressed.Contains(key);

    public bool IsHeld(int touch) => Find(touch) is { HasEnded: false };

    public bool WasPressed(Key key)
    {
        foreach (var keyboardEvent in keyboardEvents)
        {
            if (keyboardEvent.Key == key)
                return true;
        }
        return false;
    }

    /// <summary>Resets <see cref="IdleTime"/> while the player only waits or watches, to keep the full frame rate.</summary>
    public void ResetIdleTime() => IdleTime = 0;

    /// <summary>Reports an event of a finger or of the left mouse button. The position is on the screen plane.</summary>
    public void Report(int id, TouchPhase phase, Vector2 position)
    {
        if (phase == TouchPhase.Began)
            HasMouse = id == Mouse;
        events.Add(new Event(id, phase, position, lastReadAt));
    }

    public void ReportPointer(Vector2 position)
    {
        ReportMouseMovement(position - Pointer);
        Pointer = position;
        events.Add(new(Mouse, TouchPhase.Moved, position));
    }

    /// <summary>Reports a movement of the mouse. A captured mouse has no position, so only its movements are reported.</summary>
    public void ReportMouseMovement(Vector2 moved)
    {
        HasMouse = true;
        pointerMovement += moved;
    }

    public void ReportWheel(float turned)
    {
        HasMouse = true;
        wheelMovement += turned;
    }

    /// <summary>
    /// Reports that a key was pressed or released. While a key is held down, only Backspace, Delete and the left and right arrow
    /// keys repeat their action.
    /// </summary>
    public void ReportKey(Key key, bool down)
    {
        if (!down)
            pressed.Remove(key);
        else if (!IsHandledByIme(key) && (pressed.Add(key) || key is Key.Backspace or Key.Delete or Key.Left or Key.Right))
            Type(new(key));
    }

    public void ReportLetters(string letters, bool isComposed = false, Range chosen = default)
    {
        composed = isComposed ? letters : "";
        Type(new(null, letters, isComposed, chosen));
    }

    /// <summary>Ends the composition of text by an input method. The text that was composed so far is kept.</summary>
    public void EndComposing()
    {
        if (composed != "")
            ReportLetters(composed);
    }

    internal void Update()
    {
        app.Platform.ReadInput(this);
        lastReadAt = app.Time.RealNow;
        (PointerMoved, pointerMovement) = (pointerMovement, Vector2.Zero);
        (Wheel, wheelMovement) = (wheelMovement, 0);
        var hasInput = PointerMoved != Vector2.Zero || Wheel != 0 || pressed.Count + events.Count + touches.Count > 0;
        IdleTime = hasInput ? 0 : IdleTime + app.Time.RealDelta;
        touches.RemoveAll(static touch => touch.HasEnded);
        foreach (var touch in touches)
        {
            touch.Phase = TouchPhase.Resting;
            touch.Moved = Vector2.Zero;
        }
        keyboardEvents.Clear();
        ProcessEvents();
        app.PointerEvents.Update(touches, app.Time);
    }

    /// <summary>
    /// Returns whether an input method has already handled a key. Some systems also report such keys to the game, where the
    /// Escape key that ended a composition would close a popup.
    /// </summary>
    bool IsHandledByIme(Key key) =>
        composed != "" || (key == Key.Escape && events.Exists(static typed => typed.Keyboard is { IsComposed: true }));

    void Type(KeyboardEvent keyboardEvent) => events.Add(new(0, default, default, Keyboard: keyboardEvent));

    void ProcessEvents()
    {
        var waiting = 0;
        for (var i = 0; i < events.Count; i++)
        {
            var next = events[i];
            if (HasToWait(next, waiting))
                events[waiting++] = next;
            else
                Process(next);
        }
        events.RemoveRange(waiting, events.Count - waiting);
    }

    /// <summary>Returns whether an event must wait for the next frame, as an earlier one may open a popup, for example.</summary>
    /// <param name="waiting">Number of earlier events that wait for the next frame.</param>
    bool HasToWait(in Event next, int waiting)
    {
        if (next is { Keyboard: null, Phase: TouchPhase.Moved })
            return IsWaiting(next.Id, waiting);
        if (waiting > 0)
            return true;
        // Escape and other keys aren't handled in the same frame, because Escape may close the popup that gets the keys.
        if (next.Keyboard is { } keyboardEvent)
            return keyboardEvents.Count > 0 && (keyboardEvent.Key == Key.Escape || IsBackPressed);
        // A touch after a key has to wait, because each frame handles touches before keys.
        return keyboardEvents.Count > 0
            || (Find(next.Id) is { } touch && (touch.HasEnded || touch.Phase == TouchPhase.Began || HasClickedOther(touch)));
    }

    bool IsWaiting(int touch, int waiting)
    {
        for (var i = 0; i < waiting; i++)
        {
            if (events[i].Id == touch && events[i].Keyboard is null)
                return true;
        }
        return false;
    }

    /// <summary>Returns whether another touch has just clicked a different object, which may open a popup.</summary>
    bool HasClickedOther(Touch touch)
    {
        foreach (var other in touches)
        {
            if (other.Phase == TouchPhase.Ended && other.Target != touch.Target)
                return true;
        }
        return false;
    }

    void Process(in Event next)
    {
        if (next.Keyboard is { } keyboardEvent)
        {
            keyboardEvents.Add(keyboardEvent);
            return;
        }
        var touch = Find(next.Id);
        if (touch is null)
        {
            if (next.Phase == TouchPhase.Began)
                Begin(next);
            return;
        }
        if (touch.HasEnded)
            return; // ignores movements after the end of the touch
        if (next.Phase != TouchPhase.Cancelled)
        {
            touch.Moved += next.Position - touch.Position;
            touch.Position = next.Position;
        }
        if (next.Phase is TouchPhase.Ended or TouchPhase.Cancelled)
            touch.Phase = next.Phase;
        else if (touch.Phase == TouchPhase.Resting)
            touch.Phase = TouchPhase.Moved;
    }

    Touch? Find(int id)
    {
        foreach (var touch in touches)
        {
            if (touch.Id == id)
                return touch;
        }

        return null;
    }

    void Begin(in Event next) => touches.Add(new Touch(next.Id)
    {
        Phase = TouchPhase.Began,
        Position = next.Position,
        StartedAt = next.Position,
        EarliestStart = next.After,
        Target = app.PointerEvents.FindUnder(next.Position),
    });
}

public enum Key { Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, Copy, Paste, SelectAll }
