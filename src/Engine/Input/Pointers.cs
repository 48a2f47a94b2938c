using System.Numerics;

namespace Engine;

/// <summary>Something on the screen plane that a pointer can touch.</summary>
public interface ITouchable
{
    SceneObject Object { get; }

    /// <summary>Higher ones lie in front.</summary>
    int TouchOrder { get; }

    /// <summary>The moment at which it was first drawn.</summary>
    double SeenSince { get; set; }

    /// <summary>Pressing it costs something.</summary>
    bool IsCostly { get; }

    bool IsUnder(Vector2 point);
    void PressChanged(bool pressed);
    void Dragged(Touch touch);
    void Clicked(Touch touch);
}

/// <summary>Finds what lies under a pointer and tells it about presses, drags and clicks.</summary>
public sealed class Pointers
{
    /// <summary>Seconds in which another click in the same place belongs to the last one.</summary>
    public const float DoubleClickTime = 0.3f;

    /// <summary>Seconds in which the impatient click three times: nobody pays for anything by the third.</summary>
    const float TripleClickTime = DoubleClickTime * 2;

    /// <summary>Seconds from click to click of a hand that goes on and on, and doesn't look what has come under it.</summary>
    const float RestlessTime = 0.5f;

    /// <summary>A hand that clicks twice doesn't hold quite still, and a finger comes down some millimetres beside.</summary>
    const float SamePlace = 8, SamePlaceOfFinger = 50;

    readonly List<ITouchable> touchables = [];

    /// <summary>Those that no frame has drawn yet.</summary>
    readonly List<ITouchable> unseen = [];
    readonly Dictionary<int, ITouchable> held = [];
    (ITouchable? What, Vector2 Place, double Time) lastClick = (null, new(float.PositiveInfinity), double.MinValue);

    /// <summary>When a click was last kept from what it was not meant for.</summary>
    double lastInVain = double.MinValue;
    long mouseFrame = -1;
    SceneObject? underMouse;

    /// <summary>While set, only objects that it lets through can be touched: waiting marks and lessons use it.</summary>
    public Func<SceneObject, bool>? Filter { get; set; }

    public SceneObject? Under(Vector2 point) => Top(point)?.Object;

    /// <summary>
    /// What the mouse points at; nothing while a finger is at work. All buttons ask for it, so it is searched for once a frame.
    /// </summary>
    public SceneObject? UnderMouse(App app)
    {
        if (mouseFrame != app.Time.Frame)
            (mouseFrame, underMouse) = (app.Time.Frame, app.Input.HasMouse ? Under(app.Input.Pointer) : null);
        return underMouse;
    }

    public void Add(ITouchable touchable)
    {
        touchables.Add(touchable);
        unseen.Add(touchable);
        touchable.SeenSince = double.MaxValue;
    }

    public void Remove(ITouchable touchable)
    {
        touchables.Remove(touchable);
        unseen.Remove(touchable);
        foreach (var (id, holder) in held)
        {
            if (holder == touchable)
                held.Remove(id);
        }
    }

    internal void Update(List<Touch> touches, GameTime time)
    {
        foreach (var touchable in unseen)
            touchable.SeenSince = time.RealNow;
        unseen.Clear();
        foreach (var touch in touches)
        {
            if (touch.Phase == TouchPhase.Began)
                Press(touch, time);
            // Perhaps in the frame in which it goes down or up
            if (touch.Moved != Vector2.Zero && held.TryGetValue(touch.Id, out var dragged))
                Fault.Contain((dragged, touch), static it => it.dragged.Dragged(it.touch));
            if (touch.IsOver && held.Remove(touch.Id, out var released))
                Release(released, touch, time);
        }
    }

    void Press(Touch touch, GameTime time)
    {
        if (Top(touch.StartedAt) is not { } pressed || held.ContainsValue(pressed) || IsUnseen(touch, pressed))
            return;
        if (IsMeantForLast(touch, pressed))
        {
            lastInVain = time.RealNow;
            return;
        }
        held[touch.Id] = pressed;
        lastClick = (pressed, touch.StartedAt, time.RealNow); // what is pressed may be gone before the hand lets go
        Fault.Contain(pressed, static pressed => pressed.PressChanged(true));
    }

    void Release(ITouchable released, Touch touch, GameTime time)
    {
        Fault.Contain(released, static released => released.PressChanged(false));
        if (touch.Phase == TouchPhase.Cancelled)
            return;
        lastClick = (released, touch.Position, time.RealNow); // also after a drag: worn buttons click once more as they let go
        if (released.IsUnder(touch.Position) && !IsCovered(released, touch.Position))
            Fault.Contain((released, touch), static it => it.released.Clicked(it.touch));
    }

    /// <summary>
    /// While the computer stood still the hand went on, and all its clicks come at once. What the first has opened may lie under
    /// the others now, wherever they were: nobody pays for what wasn't there yet.
    /// </summary>
    static bool IsUnseen(Touch touch, ITouchable pressed) => pressed.IsCostly && touch.BeganAfter < pressed.SeenSince;

    /// <summary>
    /// Many click twice by habit. The second click must not press what the first has brought under the hand, be it at once or
    /// after a while: that may cost gems, and nobody has seen it yet.
    /// </summary>
    bool IsMeantForLast(Touch touch, ITouchable pressed) =>
        pressed != lastClick.What
        && touch.BeganAfter < EndOfHaste(pressed)
        && Vector2.Distance(touch.StartedAt, lastClick.Place) < (touch.IsMouse ? SamePlace : SamePlaceOfFinger);

    /// <summary>Whoever clicks after that has seen what has come under the hand.</summary>
    double EndOfHaste(ITouchable pressed)
    {
        var news = Math.Max(lastClick.Time, pressed.SeenSince);
        return pressed.IsCostly ? Math.Max(news + TripleClickTime, lastInVain + RestlessTime) : news + DoubleClickTime;
    }

    /// <summary>Something has come over it since it was pressed, and the player waits to see what.</summary>
    bool IsCovered(ITouchable pressed, Vector2 point) => Top(point)?.Object.IsWithin(pressed.Object) != true;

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
