using System.Numerics;
using Engine;

/// <summary>Darkens widgets while it is shown, each by itself. Translucent ones are opaque in the meantime.</summary>
public abstract class Shade : Component
{
    readonly List<(Widget Widget, Color Color, Color Outline)> shaded = [];

    /// <param name="light">The share of its light that a widget keeps.</param>
    /// <param name="red">The same for red, where it stands out.</param>
    protected void Darken(Widget widget, float light, float red)
    {
        var label = widget as Label;
        var outline = label?.Style.Outline ?? Color.Clear;
        shaded.Add((widget, widget.Color, outline));
        widget.Color = Dark(widget.Color, new(red, light, light, 1));
        SetOutline(label, Dark(outline, new(light, light, light, 1)));
    }

    protected override void OnHidden()
    {
        foreach (var (widget, color, outline) in shaded)
        {
            widget.Color = color;
            SetOutline(widget as Label, outline);
        }
        shaded.Clear();
    }

    /// <summary>What can't be seen stays so.</summary>
    static Color Dark(Color color, Vector4 light) =>
        color.A == 0 ? color : Color.FromUnit(color.ToUnit() * light).WithAlpha(1);

    static void SetOutline(Label? label, Color outline)
    {
        if (label is not null)
            label.Style = label.Style with { Outline = outline };
    }
}

/// <summary>
/// Darkens everything around its owner, so that the owner stands out. What bears the owner's name keeps its colours, wherever it
/// is; parts of the owner with other names don't.
/// </summary>
public sealed class UIShadedForSelect : Shade
{
    const float Light = 0.3f;

    protected override void OnShown()
    {
        var parent = Owner.Parent;
        foreach (var widget in parent?.AllBelow<Widget>() ?? [])
        {
            if (widget != parent && widget.Name != Owner.Name)
                Darken(widget, Light, red: Light);
        }
    }
}

/// <summary>Darkens chosen widgets; as a warning they stay a little red.</summary>
public sealed class UIShadedForTarget : Shade
{
    const float Light = 0.2f, WarningRed = 0.5f;

    public required Widget[] ShadedTarget { get; init; }
    public bool IsWarning { get; set; }

    protected override void OnShown()
    {
        foreach (var target in ShadedTarget)
            Darken(target, Light, red: IsWarning ? WarningRed : Light);
    }
}
