using Engine;

/// <summary>
/// The background of the offers, which looks like the counter of a market stall. If the offers don't fit on the screen, the
/// background extends beyond the screen, too.
/// </summary>
public sealed class ShopStallBackground : Component
{
    const float FullWidth = 4000;

    const float AwningOverhang = 12;

    public required Widget Panel { get; init; }
    public required Widget Awning { get; init; }

    /// <summary>Left end of the counter, measured from the left edge of the screen.</summary>
    public required float Left { get; init; }

    public required float MinWidth { get; init; }

    /// <param name="length">Width that the counter must cover, or null to extend the counter beyond the screen.</param>
    public void Fit(float? length)
    {
        var width = MathF.Max(length ?? FullWidth, MinWidth);
        if (Panel.Width == width)
            return;
        Panel.Width = width;
        Awning.Width = width + 2 * AwningOverhang;
        foreach (var part in (ReadOnlySpan<Widget>)[Panel, Awning])
            part.LocalPosition = part.LocalPosition with { X = Left + width / 2 };
    }
}
