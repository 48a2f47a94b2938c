using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A cancelled touch was cut short by the system: nobody let go, so nothing was clicked.</summary>
public enum TouchPhase { Began, Moved, Resting, Ended, Cancelled }

/// <summary>A finger on the screen, or the left mouse button while it is down. Places are in units of the screen plane.</summary>
public sealed class Touch(int id)
{
    public int Id { get; } = id;
    public bool IsMouse => Id == InputState.Mouse;
    public TouchPhase Phase { get; internal set; }
    public Vector2 Position { get; internal set; }
    public Vector2 Moved { get; internal set; }
    public Vector2 StartedAt { get; internal set; }

    /// <summary>Real seconds of the last frame that knew nothing of it: it can't have begun earlier.</summary>
    public double BeganAfter { get; internal set; }

    /// <summary>What lay under the pointer when the touch began.</summary>
    public SceneObject? Target { get; internal set; }

    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

/// <summary>
/// A key that went down or, without one, letters that were typed. An input method still works on composed ones: the next letters
/// take their place.
/// </summary>
/// <param name="Chosen">The part of composed letters that the next keys change, or the place where they write.</param>
public readonly record struct Stroke(Key? Key, string Letters = "", bool IsComposed = false, Range Chosen = default);

/// <summary>
/// What the player's hands do this frame. The platform (or a test) reports what happened, in its order; it becomes touches, keys
/// and text at the frame's start. What would overtake something else waits for the next frame: a press has its end there, and
/// another click, or one after a key, meets what those before it have brought.
/// </summary>
public sealed class InputState(App app)
{
    /// <param name="Stroke">What was typed; a finger or the mouse did the others.</param>
    /// <param name="After">Real seconds of the last frame before it happened.</param>
    readonly record struct Event(int Id, TouchPhase Phase, Vector2 Position, double After = 0, Stroke? Stroke = null);

    /// <summary>The number of the mouse's touch; each finger has another one.</summary>
    public const int Mouse = -1;

    /// <summary>Where a held mouse clicks: nobody sees it, so it must not press what it happens to lie over.</summary>
    public static readonly Vector2 Aside = new(-9999);

    readonly List<Touch> touches = [];
    readonly List<Event> events = [];
    readonly HashSet<Key> pressed = [];
    readonly List<Stroke> strokes = [];
    Vector2 way;
    float turns;
    string composed = "";

    /// <summary>Real seconds at which the hands were last asked what they did.</summary>
    double askedAt;

    /// <summary>A span, since many walk through it in every frame and must not allocate.</summary>
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(touches);

    /// <summary>Place of the mouse, even with no button down.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The hand is on a mouse, and not on the screen.</summary>
    public bool HasMouse { get; private set; }

    /// <summary>How far the mouse moved since the last frame, even while it is held.</summary>
    public Vector2 PointerMoved { get; private set; }

    public float Wheel { get; private set; }

    /// <summary>Keys and letters since the last frame, as the hand typed them.</summary>
    public ReadOnlySpan<Stroke> Strokes => CollectionsMarshal.AsSpan(strokes);

    /// <summary>
    /// Where letters appear that are typed now: left, bottom, right, top. Nowhere while nobody types. An input method works only
    /// there, and opens its lists below. Who takes it away keeps what was composed.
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

    /// <summary>Hides and holds the mouse, for batting by movement.</summary>
    public bool HoldsPointer { get; set; }

    /// <summary>Real seconds since mouse, touch or keys were last used, or something called for the player's eyes.</summary>
    public float RestTime { get; private set; }

    public bool BackPressed => WentDown(Key.Escape);
    public bool AnyTouchEnded => touches.Exists(static touch => touch.Phase == TouchPhase.Ended);

    /// <summary>
    /// Where the last finger lies that was down before this frame and still is; the middle while none is. Nothing in the game
    /// needs it yet.
    /// </summary>
    public Vector2 GetMovePosition() =>
        touches.FindLast(static touch => touch.Phase is TouchPhase.Moved or TouchPhase.Resting)?.Position ?? default;

    public bool IsDown(Key key) => pressed.Contains(key);

    /// <summary>A finger, or the mouse's button, is down.</summary>
    public bool IsDown(int touch) => Find(touch) is { IsOver: false };

    public bool WentDown(Key key)
    {
        foreach (var stroke in strokes)
        {
            if (stroke.Key == key)
                return true;
        }
        return false;
    }

    /// <summary>The player watches, though their hands rest: what saves work while nobody is there has to wait.</summary>
    public void StayAwake() => RestTime = 0;

    /// <summary>Reports a finger or the mouse's button; places are in units of the screen plane.</summary>
    public void Report(int id, TouchPhase phase, Vector2 position)
    {
        if (phase == TouchPhase.Began)
            HasMouse = id == Mouse;
        events.Add(new Event(id, phase, position, askedAt));
    }

    /// <summary>The mouse is there now.</summary>
    public void ReportPointer(Vector2 position)
    {
        ReportWay(position - Pointer);
        Pointer = position;
        events.Add(new(Mouse, TouchPhase.Moved, position));
    }

    /// <summary>The mouse was moved, though it is held in its place.</summary>
    public void ReportWay(Vector2 moved)
    {
        HasMouse = true;
        way += moved;
    }

    public void ReportWheel(float turned)
    {
        HasMouse = true;
        turns += turned;
    }

    /// <summary>
    /// A key that is reported again is held, and types again. Only those that edit or leaf through something do: a held Escape
    /// would close window after window.
    /// </summary>
    public void ReportKey(Key key, bool down)
    {
        if (!down)
            pressed.Remove(key);
        else if (!IsTaken(key) && (pressed.Add(key) || key is Key.Backspace or Key.Delete or Key.Left or Key.Right))
            Type(new(key));
    }

    public void ReportLetters(string letters, bool isComposed = false, Range chosen = default)
    {
        composed = isComposed ? letters : "";
        Type(new(null, letters, isComposed, chosen));
    }

    /// <summary>An input method is left in the middle of a word: what it has composed so far stays.</summary>
    public void EndComposing()
    {
        if (composed != "")
            ReportLetters(composed);
    }

    internal void Update()
    {
        app.Platform.ReadInput(this);
        askedAt = app.Time.RealNow;
        (PointerMoved, way) = (way, Vector2.Zero);
        (Wheel, turns) = (turns, 0);
        var isAtWork = PointerMoved != Vector2.Zero || Wheel != 0 || pressed.Count + events.Count + touches.Count > 0;
        RestTime = isAtWork ? 0 : RestTime + app.Time.RealDelta;
        touches.RemoveAll(static touch => touch.IsOver);
        foreach (var touch in touches)
        {
            touch.Phase = TouchPhase.Resting;
            touch.Moved = Vector2.Zero;
        }
        strokes.Clear();
        TakeEvents();
        app.Pointers.Update(touches, app.Time);
    }

    /// <summary>
    /// Some systems also report the keys that an input method takes, and some methods hand Escape on when it has ended their
    /// word: the window must stay.
    /// </summary>
    bool IsTaken(Key key) =>
        composed != "" || (key == Key.Escape && events.Exists(static typed => typed.Stroke is { IsComposed: true }));

    void Type(Stroke stroke) => events.Add(new(0, default, default, Stroke: stroke));

    void TakeEvents()
    {
        var waiting = 0;
        for (var i = 0; i < events.Count; i++)
        {
            var next = events[i];
            if (HasToWait(next, waiting))
                events[waiting++] = next;
            else
                Take(next);
        }
        events.RemoveRange(waiting, events.Count - waiting);
    }

    /// <summary>All keep their order. Only a move may overtake what others do.</summary>
    /// <param name="waiting">How many earlier events wait for the next frame.</param>
    bool HasToWait(in Event next, int waiting)
    {
        if (next is { Stroke: null, Phase: TouchPhase.Moved })
            return IsWaiting(next.Id, waiting);
        if (waiting > 0)
            return true;
        if (next.Stroke is { } stroke) // Escape closes the window that the others are meant for
            return strokes.Count > 0 && (stroke.Key == Key.Escape || BackPressed);
        return strokes.Count > 0 // the game acts on touches first
            || (Find(next.Id) is { } touch && (touch.IsOver || touch.Phase == TouchPhase.Began || HasClickedBeside(touch)));
    }

    /// <summary>The touch has something to do before it moves on.</summary>
    bool IsWaiting(int touch, int waiting)
    {
        for (var i = 0; i < waiting; i++)
        {
            if (events[i].Id == touch && events[i].Stroke is null)
                return true;
        }
        return false;
    }

    /// <summary>Another finger has just let go of something else, and that may open a window over this one.</summary>
    bool HasClickedBeside(Touch touch)
    {
        foreach (var other in touches)
        {
            if (other.Phase == TouchPhase.Ended && other.Target != touch.Target)
                return true;
        }
        return false;
    }

    void Take(in Event next)
    {
        if (next.Stroke is { } stroke)
        {
            strokes.Add(stroke);
            return;
        }
        var touch = Find(next.Id);
        if (touch is null)
        {
            if (next.Phase == TouchPhase.Began)
                Begin(next);
            return;
        }
        if (touch.IsOver)
            return; // it goes on behind another window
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
        BeganAfter = next.After,
        Target = app.Pointers.Under(next.Position),
    });
}

public enum Key { Escape, Enter, Backspace, Delete, Tab, Left, Right, Up, Down, Home, End, Space, Copy, Paste, ChooseAll }
