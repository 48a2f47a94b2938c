using System.Numerics;

namespace Engine;

/// <summary>An object on the screen plane that reacts to the mouse and to touches.</summary>
public interface ITouchable
{
    SceneObject Object { get; }

    /// <summary>The object's place in the drawing order. If objects overlap, the one with the highest value is touched.</summary>
    int TouchOrder { get; }

    /// <summary>Real time in seconds at which the object last appeared.</summary>
    double FirstDrawnAt { get; set; }

    /// <summary>Whether accidental clicks must be ignored, for example because a click costs gems.</summary>
    bool IsCostly { get; }

    bool IsUnder(Vector2 point);
    void PressChanged(bool pressed);
    void Dragged(Touch touch);
    void Clicked(Touch touch);
}

/// <summary>Finds the object under the mouse or a finger, and notifies it of presses, drags and clicks.</summary>
public sealed class PointerEventDispatcher
{
    /// <summary>Maximum time between the two clicks of a double click, in seconds.</summary>
    public const float DoubleClickTime = 0.3f;

    /// <summary>
    /// Maximum duration of a triple click, in seconds. A button that costs something ignores clicks for this long if it appears
    /// where the player has just clicked.
    /// </summary>
    const float TripleClickTime = DoubleClickTime * 2;

    /// <summary>Time in seconds after an accidental click in which more clicks in the same place can't buy anything.</summary>
    const float RestlessTime = 0.5f;

    /// <summary>
    /// Maximum distance between clicks in the same place, in units of the screen plane. Fingers are less precise than the mouse.
    /// </summary>
    const float SamePlace = 8, SamePlaceOfFinger = 50;

    readonly List<ITouchable> touchables = [];
    readonly List<ITouchable> notDrawn = [];
    readonly Dictionary<int, ITouchable> pressedObjects = [];
    (ITouchable? Target, Vector2 Position, double Time) lastClick = (null, new(float.PositiveInfinity), double.MinValue);
    double lastIgnoredClick = double.MinValue;
    long mouseFrame = -1;
    SceneObject? underMouse;

    /// <summary>If set, limits which objects can be touched. Used by tutorials.</summary>
    public Func<SceneObject, bool>? Filter { get; set; }

    public SceneObject? FindUnder(Vector2 point) => Top(point)?.Object;

    /// <summary>Returns the object under the mouse, or null on a touchscreen. Cached per frame.</summary>
    public SceneObject? FindUnderMouse(App app)
    {
        if (mouseFrame != app.Time.Frame)
            (mouseFrame, underMouse) = (app.Time.Frame, app.Input.HasMouse ? FindUnder(app.Input.Pointer) : null);
        return underMouse;
    }

    public void Add(ITouchable touchable)
    {
        touchables.Add(touchable);
        notDrawn.Add(touchable);
        touchable.FirstDrawnAt = double.MaxValue;
    }

    public void Remove(ITouchable touchable)
    {
        touchables.Remove(touchable);
        notDrawn.Remove(touchable);
        foreach (var (id, holder) in pressedObjects)
        {
            if (holder == touchable)
                pressedObjects.Remove(id);
        }
    }

    internal void Update(List<Touch> touches, GameTime time)
    {
        foreach (var touchable in notDrawn)
            touchable.FirstDrawnAt = time.RealNow;
        notDrawn.Clear();
        foreach (var touch in touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Press(touch, time);
            // Check this in every phase, because a touch can also move in the frame in which it begins or ends.
            if (touch.Moved != Vector2.Zero && pressedObjects.TryGetValue(touch.Id, out var dragged))
                ExceptionGuard.TryRun((dragged, touch), static it => it.dragged.Dragged(it.touch));
            if (touch.HasEnded && pressedObjects.Remove(touch.Id, out var released))
                Release(released, touch, time);
        }
    }

    void Press(Touch touch, GameTime time)
    {
        if (Top(touch.StartedAt) is not { } pressed || pressedObjects.ContainsValue(pressed) || IsUnseen(touch, pressed))
            return;
        if (IsAccidentalDoubleClick(touch, pressed))
        {
            lastIgnoredClick = time.RealNow;
            return;
        }
        pressedObjects[touch.Id] = pressed;
        lastClick = (pressed, touch.StartedAt, time.RealNow); // set now, because the object may disappear before the touch ends
        ExceptionGuard.TryRun(pressed, static pressed => pressed.PressChanged(true));
    }

    void Release(ITouchable released, Touch touch, GameTime time)
    {
        ExceptionGuard.TryRun(released, static released => released.PressChanged(false));
        if (touch.Phase == TouchPhase.Cancelled)
            return;
        // Also remember the end of a drag. A worn mouse button can send another click when it is released, which must not
        // press a different object.
        lastClick = (released, touch.Position, time.RealNow);
        if (released.IsUnder(touch.Position) && !IsCovered(released, touch.Position))
            ExceptionGuard.TryRun((released, touch), static it => it.released.Clicked(it.touch));
    }

    /// <summary>
    /// Returns whether a touch on a costly object may have begun before the object appeared. If the game stops for a moment, all
    /// clicks of that time arrive at once. They must not buy anything that wasn't visible yet.
    /// </summary>
    static bool IsUnseen(Touch touch, ITouchable pressed) => pressed.IsCostly && touch.EarliestStart < pressed.FirstDrawnAt;

    /// <summary>
    /// Returns whether a click was probably meant for the object that was clicked before. Many players double-click by habit, and
    /// the second click could press a new button in the same place.
    /// </summary>
    bool IsAccidentalDoubleClick(Touch touch, ITouchable pressed) =>
        pressed != lastClick.Target
        && touch.EarliestStart < AcceptsClicksFrom(pressed)
        && Vector2.Distance(touch.StartedAt, lastClick.Position) < (touch.IsMouse ? SamePlace : SamePlaceOfFinger);

    /// <summary>Returns the real time in seconds from which a click on an object is no longer considered accidental.</summary>
    double AcceptsClicksFrom(ITouchable pressed)
    {
        var start = Math.Max(lastClick.Time, pressed.FirstDrawnAt);
        return pressed.IsCostly ? Math.Max(start + TripleClickTime, lastIgnoredClick + RestlessTime) : start + DoubleClickTime;
    }

    /// <summary>Returns whether something has appeared in front of a pressed object. The click then doesn't count.</summary>
    bool IsCovered(ITouchable pressed, Vector2 point) => Top(point)?.Object.IsInside(pressed.Object) != true;

    ITouchable? Top(Vector2 point)
    {
        ITouchable? top = null;
        foreach (var touchable in touchables)
        {
            if (top is not null && touchable.TouchOrder < top.TouchOrder)
                continue;
            if (touchable.IsUnder(point) && (Filter is null || Filter(touchable.Object)))
                top = touchable;
        }
        return top;
    }
}
