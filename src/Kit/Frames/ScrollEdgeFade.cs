using System.Numerics;
using Engine;

/// <summary>Fades out the upper or lower edge of a scrolling list while more rows follow beyond it.</summary>
public sealed class ScrollEdgeFade(
    string name, float x, float y, float width, float height, Color ground) : Widget(name, x, y, width, height)
{
    const int Strips = 12;

    public required ScrollList List { get; init; }

    /// <summary>Whether the upper edge of the list is faded, and not the lower edge.</summary>
    public bool IsTopEdge { get; init; }

    /// <summary>
    /// Returns the distance from a position in the list to the nearest gap between two rows. Close to a gap, the fade is weaker,
    /// because the edge of the list cuts off less of a row.
    /// </summary>
    public Func<float, float>? GetCutHeight { get; init; }

    protected override void Paint(in WidgetCanvas brush)
    {
        var strength = Math.Clamp((IsTopEdge ? List.Offset : List.MaxOffset - List.Offset) / Height, 0, 1);
        if (GetCutHeight is not null)
            strength *= Math.Clamp(GetCutHeight(List.Offset + (IsTopEdge ? 0 : List.Height)) / Height, 0, 1);
        for (var i = 0; i < Strips && strength > 0; i++)
        {
            var (from, to) = (i / (float)Strips, (i + 1) / (float)Strips);
            var (low, high) = IsTopEdge ? (1 - to, 1 - from) : (from, to);
            brush.Fill(
                new Vector4(-Width / 2, Height * (low - 0.5f), Width / 2, Height * (high - 0.5f)),
                ground.Fade(strength * (1 - from) * (1 - from)));
        }
    }
}
