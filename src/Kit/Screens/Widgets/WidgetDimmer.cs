using System.Numerics;
using Engine;

/// <summary>
/// Base class of components that darken widgets while the component is shown. Translucent widgets are opaque in the meantime,
/// and invisible ones stay invisible.
/// </summary>
public abstract class WidgetDimmer : Component
{
    readonly List<(Widget Widget, Color Color, float Alpha, Color Outline)> shaded = [];

    /// <param name="light">The remaining brightness, from 0 to 1.</param>
    /// <param name="red">The remaining brightness of the red channel, if it differs.</param>
    protected void Darken(Widget widget, float light, float? red = null)
    {
        var outline = (widget as Label)?.Style.Outline ?? Color.Clear;
        shaded.Add((widget, widget.Color, widget.Alpha, outline));
        var color = Dark(widget.Color, new(red ?? light, light, light, 1));
        Paint(widget, color, MathF.Ceiling(widget.Alpha), Dark(outline, new(light, light, light, 1)));
    }

    protected override void OnHidden()
    {
        foreach (var (widget, color, alpha, outline) in shaded)
            Paint(widget, color, alpha, outline);
        shaded.Clear();
    }

    static Color Dark(Color color, Vector4 light) =>
        color.A == 0 ? color : Color.FromUnit(color.ToUnit() * light).WithAlpha(1);

    static void Paint(Widget widget, Color color, float alpha, Color outline)
    {
        widget.Color = color;
        if (alpha > 0)
            widget.Alpha = alpha;
        if (widget is Label label)
            label.Style = label.Style with { Outline = outline };
    }
}

/// <summary>
/// Highlights a selected widget by darkening all other widgets in its parent, including those inside the selected one. Widgets
/// with the same name as the selected one keep their colours.
/// </summary>
public sealed class UIShadedForSelect : WidgetDimmer
{
    const float Light = 0.3f;

    protected override void OnShown()
    {
        var parent = Owner.Parent;
        foreach (var widget in parent?.GetAllInChildren<Widget>() ?? [])
        {
            if (widget != parent && widget.Name != Owner.Name)
                Darken(widget, Light);
        }
    }
}

/// <summary>Darkens a list of widgets, with a red tint if it is a warning.</summary>
public sealed class UIShadedForTarget : WidgetDimmer
{
    const float Light = 0.2f, WarningRed = 0.5f;

    public required Widget[] ShadedTarget { get; init; }
    public bool IsWarning { get; set; }

    protected override void OnShown()
    {
        foreach (var target in ShadedTarget)
            Darken(target, Light, red: IsWarning ? WarningRed : null);
    }
}
