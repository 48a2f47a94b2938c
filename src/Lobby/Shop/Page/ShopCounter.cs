using Engine;

/// <summary>The stall below the offers: it ends behind the last one, or runs out of the window where more follow.</summary>
public sealed class ShopCounter : Component
{
    const float Endless = 4000;

    /// <summary>How far the cloth hangs over both ends.</summary>
    const float Eaves = 12;

    public required Widget Panel { get; init; }
    public required Widget Cloth { get; init; }

    /// <summary>Where both begin, from the left edge of the window.</summary>
    public required float Left { get; init; }

    /// <summary>No tab hangs over its end.</summary>
    public required float Least { get; init; }

    /// <param name="length">Of all that lies on it; none if that doesn't fit into the window.</param>
    public void Fit(float? length)
    {
        var width = MathF.Max(length ?? Endless, Least);
        if (Panel.Width == width)
            return;
        Panel.Width = width;
        Cloth.Width = width + 2 * Eaves;
        foreach (var part in (ReadOnlySpan<Widget>)[Panel, Cloth])
            part.LocalPosition = part.LocalPosition with { X = Left + width / 2 };
    }
}
