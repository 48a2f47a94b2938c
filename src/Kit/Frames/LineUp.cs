using System.Numerics;
using Engine;

/// <summary>
/// Puts its owner's shown children side by side, each as wide as it prints, and makes them all smaller when they would
/// be wider than the owner: a coin and its amount, a word and a number.
/// </summary>
public sealed class LineUp : Component
{
    float width = float.NaN;

    public float Gap { get; init; } = 10;
    public TextAlign Align { get; init; }

    public void Lay()
    {
        var total = -Gap;
        foreach (var child in Widget.Children)
        {
            if (child.ActiveSelf)
                total += WidthOf(child) + Gap;
        }

        if (total == width)
            return;
        width = total;
        var scale = Widget.Width > 0 ? MathF.Min(1, Widget.Width / MathF.Max(1, total)) : 1;
        var x = Align switch
        {
            TextAlign.Left => -Widget.Width * Widget.Pivot.X,
            TextAlign.Right => Widget.Width * (1 - Widget.Pivot.X) - total * scale,
            _ => Widget.Width * (0.5f - Widget.Pivot.X) - total * scale / 2,
        };
        foreach (var child in Widget.Children)
        {
            if (!child.ActiveSelf || child is not Widget widget)
                continue;
            var room = WidthOf(widget) * scale;
            widget.LocalPosition = widget.LocalPosition with { X = x + room * widget.Pivot.X };
            widget.LocalScale = new Vector3(scale);
            x += room + Gap * scale;
        }
    }

    protected override void OnShown()
    {
        width = float.NaN;
        Lay(); // the first picture is drawn before the first step
    }

    protected override void OnLateFrame() => Lay();

    static float WidthOf(SceneObject child) => child switch
    {
        Label label => label.PrintedSize.X,
        Widget widget => widget.Width,
        _ => 0,
    };
}
