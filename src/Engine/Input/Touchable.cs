using System.Numerics;

namespace Engine;

/// <summary>Makes a widget react to pointers: presses, clicks, double clicks, holding and dragging.</summary>
public sealed class Touchable : Component, ITouchable
{
    const float HoldTime = 0.35f;

    double lastClick = double.MinValue;
    double pressedAt;
    bool holdTold;

    public Action? Clicked { get; set; }
    public Action? DoubleClicked { get; set; }

    /// <summary>Called with true when a press has lasted a while, with false when it ends.</summary>
    public Action<bool>? Held { get; set; }

    public Action<Touch>? Dragged { get; set; }

    /// <summary>Pressing it costs something: quick clicks in a row, which many make by habit, count as one.</summary>
    public bool IsCostly { get; set; }

    /// <summary>Also react to touches this far outside, for small pictures.</summary>
    public float Margin { get; set; }

    public bool IsPressed { get; private set; }
    public bool IsHovered => Enabled && App.Pointers.UnderMouse(App) == Owner;

    SceneObject ITouchable.Object => Owner;
    int ITouchable.TouchOrder => Widget.PaintOrder;
    double ITouchable.SeenSince { get; set; }

    public bool IsUnder(Vector2 point) =>
        Enabled && Widget.PaintOrder >= 0 && Widget.Covers(point, Margin) && !IsClippedAt(point);

    void ITouchable.PressChanged(bool pressed)
    {
        IsPressed = pressed;
        if (pressed)
            (pressedAt, holdTold) = (App.Time.RealNow, false);
        if (!pressed && holdTold)
            Held?.Invoke(false);
    }

    void ITouchable.Dragged(Touch touch)
    {
        Dragged?.Invoke(touch);
        ScrollerAbove()?.Drag(touch);
    }

    void ITouchable.Clicked(Touch touch)
    {
        if (ScrollerAbove() is { IsDragging: true })
            return;
        var isDouble = pressedAt - lastClick < Pointers.DoubleClickTime;
        lastClick = App.Time.RealNow;
        if (isDouble && IsCostly)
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

    protected override void OnFrame()
    {
        if (Held is null || !IsPressed || holdTold || App.Time.RealNow - pressedAt < HoldTime)
            return;
        holdTold = true;
        Held(true);
    }

    IScroller? ScrollerAbove()
    {
        for (var above = Owner.Parent; above is not null; above = above.Parent)
        {
            if (above.Get<IScroller>() is { } scroller)
                return scroller;
        }

        return null;
    }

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
    /// <summary>True while a drag is going on: its end is no click.</summary>
    bool IsDragging { get; }

    void Drag(Touch touch);
}
