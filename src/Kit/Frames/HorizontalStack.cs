using System.Numerics;
using Engine;

/// <summary>
/// Places the visible children of its widget side by side, for example a coin and an amount. Labels take up the width of their
/// text. If the row is wider than the widget, all children are scaled down, unless the widget's width is 0.
/// </summary>
public sealed class HorizontalStack : Component
{
    int? layoutHash;

    public float Gap { get; init; } = 10;
    public TextAlign Align { get; init; }

    public void Arrange()
    {
        var total = -Gap;
        var hash = new HashCode();
        foreach (var child in Widget.Children)
        {
            if (!child.IsActiveSelf)
                continue;
            var width = WidthOf(child);
            total += width + Gap;
            hash.Add((child, width));
        }

        if (hash.ToHashCode() == layoutHash)
            return;
        layoutHash = hash.ToHashCode();
        var scale = Widget.Width > 0 ? MathF.Min(1, Widget.Width / MathF.Max(1, total)) : 1;
        var x = Align switch
        {
            TextAlign.Left => -Widget.Width * Widget.Pivot.X,
            TextAlign.Right => Widget.Width * (1 - Widget.Pivot.X) - total * scale,
            _ => Widget.Width * (0.5f - Widget.Pivot.X) - total * scale / 2,
        };
        foreach (var child in Widget.Children)
        {
            if (!child.IsActiveSelf || child is not Widget widget)
                continue;
            var childWidth = WidthOf(widget) * scale;
            widget.LocalPosition = widget.LocalPosition with { X = x + childWidth * widget.Pivot.X };
            widget.LocalScale = new Vector3(scale);
            x += childWidth + Gap * scale;
        }
    }

    protected override void OnShown()
    {
        layoutHash = null;
        Arrange(); // arranges the children at once, because the widget may be drawn before the next OnLateFrame
    }

    protected override void OnLateFrame() => Arrange();

    static float WidthOf(SceneObject child) => child switch
    {
        Label label => label.PrintedSize.X,
        Widget widget => widget.Width,
        _ => 0,
    };
}
