using Engine;

/// <summary>
/// The background of the offers, which looks like the counter of a market stall. It ends after the last offer, or extends beyond
/// the screen if the offers don't fit on it.
/// </summary>
public sealed class ShopStallBackground : Component
{
    const float FullWidth = 4000;

    const float AwningOverhang = 12;

    public required Widget Panel { get; init; }
    public required Widget Awning { get; init; }

    /// <summary>Left end of the counter, measured from the left edge of the screen.</summary>
    public required float Left { get; init; }

    /// <summary>Minimum width of the counter.</summary>
    public required float MinWidth { get; init; }

    /// <param name="length">Total width of the offers, or null if they don't fit on the screen.</param>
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
