using System.Numerics;

namespace Engine;

/// <summary>Makes a widget react to pointers: presses, clicks, double clicks and dragging.</summary>
public sealed class Touchable : Component, ITouchable
{
    double lastClick = double.MinValue;
    double pressedAt;

    public Action? Clicked { get; set; }
    public Action? DoubleClicked { get; set; }

    public Action<Touch>? Dragged { get; set; }

    /// <summary>
    /// Pressing it costs something, be it only the sight of a window that has just opened. Hands click more than they mean, and
    /// nobody may pay for that. What their last click has just brought can't be pressed, whatever it is: <see cref="Pointers"/>
    /// sees to it. Of what costs something this keeps also the third click of the impatient, and quick clicks in a row count as
    /// one. Only a screen that puts it in another button's place by itself, while a hand may be on its way there, has more to do:
    /// Button.TakePlaceOfAnother.
    /// </summary>
    public bool IsCostly { get; set; }

    /// <summary>
    /// Quick clicks in a row count as one: many click twice by habit, and worn mice by themselves. For what a second click would
    /// undo.
    /// </summary>
    public bool CountsOnce { get; set; }

    /// <summary>
    /// The real time from which hands reach what lies below. They act before the frame that takes this away, and on a slow
    /// computer that one comes long after its time.
    /// </summary>
    public double EndsAt { get; set; } = double.PositiveInfinity;

    /// <summary>Where hands reach what shows through it: a click there is one on that, with its price.</summary>
    public Func<Vector2, bool>? IsOpenAt { get; set; }

    /// <summary>Also react to touches this far outside, for small pictures.</summary>
    public float Margin { get; set; }

    public bool IsPressed { get; private set; }

    /// <summary>Where the last click ended.</summary>
    public Vector2 ClickedAt { get; private set; }

    public bool IsHovered => Enabled && App.Pointers.UnderMouse(App) == Owner;

    SceneObject ITouchable.Object => Owner;
    int ITouchable.TouchOrder => Widget.PaintOrder;
    double ITouchable.SeenSince { get; set; }

    public bool IsUnder(Vector2 point) =>
        Enabled && App.Time.RealNow < EndsAt && Widget.PaintOrder >= 0 && Widget.Covers(point, Margin) && !IsClippedAt(point)
        && IsOpenAt?.Invoke(point) != true;

    void ITouchable.PressChanged(bool pressed)
    {
        IsPressed = pressed;
        if (pressed)
            pressedAt = App.Time.RealNow;
    }

    void ITouchable.Dragged(Touch touch)
    {
        Dragged?.Invoke(touch);
        ScrollerAbove()?.Drag(touch);
    }

    void ITouchable.Clicked(Touch touch)
    {
        var isDouble = pressedAt - lastClick < Pointers.DoubleClickTime;
        lastClick = App.Time.RealNow; // worn buttons click once more also at a drag's end
        if (ScrollerAbove() is { IsDragging: true })
            return;
        ClickedAt = touch.Position;
        if (isDouble && (IsCostly || CountsOnce))
            return;
        if (isDouble)
            DoubleClicked?.Invoke();
        Clicked?.Invoke();
    }

    protected override void OnShown() => App.Pointers.Add(this);

    protected override void OnHidden()
    {
        App.Pointers.Remove(this);
        IsPressed = false;
    }

    IScroller? ScrollerAbove() => Owner.Parent?.GetAbove<IScroller>();

    bool IsClippedAt(Vector2 point)
    {
        for (var panel = Widget as Panel ?? Widget.PanelAbove; panel is not null; panel = panel.PanelAbove)
        {
            if (!panel.Clips)
                continue;
            var box = panel.ClipBox();
            if (point.X < box.X || point.X > box.Z || point.Y < box.Y || point.Y > box.W)
                return true;
        }
        return false;
    }
}

/// <summary>Scrolls with drags that begin on what it holds.</summary>
public interface IScroller
{
    /// <summary>True while a finger drags it: no touch on it is a click.</summary>
    bool IsDragging { get; }

    void Drag(Touch touch);
}
