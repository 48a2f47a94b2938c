using System.Numerics;

namespace Engine;

/// <summary>Makes a widget react to presses, clicks, double clicks and dragging.</summary>
public sealed class Touchable : Component, ITouchable
{
    double lastClick = double.MinValue;
    double pressedAt;

    public Action? Clicked { get; set; }
    public Action? DoubleClicked { get; set; }

    public Action<Touch>? Dragged { get; set; }

    /// <summary>
    /// Whether accidental clicks must be ignored, for example because a click costs gems. Several quick clicks then count as one,
    /// and clicks that were meant for a previous widget in the same place are ignored. If a button can appear on its own while
    /// the player is clicking, also call <c>Button.PreventAccidentalClick</c>.
    /// </summary>
    public bool IsCostly { get; set; }

    /// <summary>
    /// Whether several quick clicks count as one, because a second would undo the first. Many players double-click by habit, and
    /// worn mice do it on their own.
    /// </summary>
    public bool IsDoubleClickIgnored { get; set; }

    /// <summary>
    /// Time from which touches go through this widget to the one behind it, in seconds of real time. Set this if the widget will
    /// be removed at a known time, because a slow computer may remove it too late.
    /// </summary>
    public double PassesTouchesFrom { get; set; } = double.PositiveInfinity;

    /// <summary>Returns whether a touch at a position goes through this widget to the one behind it.</summary>
    public Func<Vector2, bool>? PassesTouchAt { get; set; }

    /// <summary>Distance outside the widget at which touches still count, in the widget's own units.</summary>
    public float Margin { get; set; }

    public bool IsPressed { get; private set; }

    /// <summary>The position at which the last click ended, on the screen plane.</summary>
    public Vector2 ClickedAt { get; private set; }

    public bool IsHovered => IsEnabled && App.PointerEvents.FindUnderMouse(App) == Owner;

    SceneObject ITouchable.Object => Owner;
    int ITouchable.TouchOrder => Widget.PaintOrder;
    double ITouchable.FirstDrawnAt { get; set; }

    public bool IsUnder(Vector2 point) =>
        IsEnabled && App.Time.RealNow < PassesTouchesFrom && Widget.PaintOrder >= 0
        && Widget.Covers(point, Margin) && !IsClippedAt(point) && PassesTouchAt?.Invoke(point) != true;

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
        var isDouble = pressedAt - lastClick < PointerEventDispatcher.DoubleClickTime;
        // Also remember the end of a drag. A worn mouse button can send another click when it is released, which then
        // counts as a double click.
        lastClick = App.Time.RealNow;
        if (ScrollerAbove() is { IsDragging: true })
            return;
        ClickedAt = touch.Position;
        if (isDouble && (IsCostly || IsDoubleClickIgnored))
            return;
        if (isDouble)
            DoubleClicked?.Invoke();
        Clicked?.Invoke();
    }

    protected override void OnShown() => App.PointerEvents.Add(this);

    protected override void OnHidden()
    {
        App.PointerEvents.Remove(this);
        IsPressed = false;
    }

    IScrollHandler? ScrollerAbove() => Owner.Parent?.GetInParents<IScrollHandler>();

    bool IsClippedAt(Vector2 point)
    {
        for (var panel = Widget as Panel ?? Widget.PanelAbove; panel is not null; panel = panel.PanelAbove)
        {
            if (!panel.Clips)
                continue;
            var box = panel.GetClipBox();
            if (point.X < box.X || point.X > box.Z || point.Y < box.Y || point.Y > box.W)
                return true;
        }
        return false;
    }
}

/// <summary>Scrolls when a widget inside it is dragged.</summary>
public interface IScrollHandler
{
    /// <summary>Whether a touch is currently dragging the contents. Such a touch doesn't count as a click.</summary>
    bool IsDragging { get; }

    void Drag(Touch touch);
}
