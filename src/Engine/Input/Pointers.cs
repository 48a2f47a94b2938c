using System.Numerics;

namespace Engine;

/// <summary>Something on the screen plane that a pointer can touch.</summary>
public interface ITouchable
{
    SceneObject Object { get; }

    /// <summary>Higher ones lie in front.</summary>
    int TouchOrder { get; }

    bool IsUnder(Vector2 point);
    void PressChanged(bool pressed);
    void Dragged(Touch touch);
    void Clicked(Touch touch);
}

/// <summary>Finds what lies under a pointer and tells it about presses, drags and clicks.</summary>
public sealed class Pointers
{
    /// <summary>Seconds in which another click in the same place belongs to the last one.</summary>
    internal const float DoubleClickTime = 0.3f;

    /// <summary>A hand that clicks twice doesn't hold quite still, and a finger comes down some millimetres beside.</summary>
    const float SamePlace = 8, SamePlaceOfFinger = 50;

    readonly List<ITouchable> touchables = [];
    readonly Dictionary<int, ITouchable> held = [];
    (ITouchable? What, Vector2 Place, double Time) lastClick = (null, default, double.MinValue);
    long mouseFrame = -1;
    SceneObject? underMouse;

    /// <summary>While set, only objects that it lets through can be touched: waiting marks and lessons use it.</summary>
    public Func<SceneObject, bool>? Filter { get; set; }

    public SceneObject? Under(Vector2 point) => Top(point)?.Object;

    /// <summary>What the mouse points at. All buttons ask for it, so it is searched for once a frame.</summary>
    public SceneObject? UnderMouse(App app)
    {
        if (mouseFrame != app.Time.Frame)
            (mouseFrame, underMouse) = (app.Time.Frame, Under(app.Input.Pointer));
        return underMouse;
    }

    public void Add(ITouchable touchable) => touchables.Add(touchable);

    public void Remove(ITouchable touchable)
    {
        touchables.Remove(touchable);
        foreach (var (id, holder) in held)
        {
            if (holder == touchable)
                held.Remove(id);
        }
    }

    internal void Update(List<Touch> touches, double now, bool hasMouse)
    {
        foreach (var touch in touches)
        {
            switch (touch.Phase)
            {
                case TouchPhase.Began when Top(touch.StartedAt) is { } pressed && !IsMeantForLast(touch, pressed, now, hasMouse):
                    held[touch.Id] = pressed;
                    pressed.PressChanged(true);
                    break;
                case TouchPhase.Moved when held.TryGetValue(touch.Id, out var dragged):
                    dragged.Dragged(touch);
                    break;
                case TouchPhase.Ended when held.Remove(touch.Id, out var released):
                    released.PressChanged(false);
                    if (released.IsUnder(touch.Position))
                    {
                        lastClick = (released, touch.StartedAt, now);
                        released.Clicked(touch);
                    }
                    break;
            }
        }
    }

    /// <summary>
    /// Many click twice by habit. The second click must not press what the first has brought under the mouse: that may cost gems.
    /// </summary>
    bool IsMeantForLast(Touch touch, ITouchable pressed, double now, bool hasMouse) =>
        pressed != lastClick.What && now - lastClick.Time < DoubleClickTime
        && Vector2.Distance(touch.StartedAt, lastClick.Place) < (hasMouse ? SamePlace : SamePlaceOfFinger);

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
