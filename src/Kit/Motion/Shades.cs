using Engine;

/// <summary>While it is shown, everything around its owner is dark, so that the owner stands out: lessons use it.</summary>
public sealed class UIShadedForSelect : Component
{
    static readonly Color shade = Color.Hex("4D4D4D");
    readonly List<(Widget Widget, Color Tint)> shaded = [];

    protected override void OnShown()
    {
        if (Owner.Parent is not { } parent)
            return;
        foreach (var other in parent.Children)
        {
            if (other == Owner || other is not Widget widget)
                continue;
            shaded.Add((widget, widget.TreeTint));
            widget.TreeTint *= shade;
        }
    }

    protected override void OnHidden()
    {
        foreach (var (widget, tint) in shaded)
            widget.TreeTint = tint;
        shaded.Clear();
    }
}

/// <summary>Darkens chosen widgets while it is shown; as a warning they stay a little red.</summary>
public sealed class UIShadedForTarget : Component
{
    static readonly Color shade = Color.Hex("333333");
    static readonly Color warning = Color.Hex("803333");
    readonly List<Color> tints = [];

    public required Widget[] ShadedTarget { get; init; }
    public bool IsWarning { get; set; }

    protected override void OnShown()
    {
        foreach (var target in ShadedTarget)
        {
            tints.Add(target.TreeTint);
            target.TreeTint *= IsWarning ? warning : shade;
        }
    }

    protected override void OnHidden()
    {
        for (var i = 0; i < tints.Count; i++)
            ShadedTarget[i].TreeTint = tints[i];
        tints.Clear();
    }
}
