using System.Numerics;
using Engine;

/// <summary>Lets a list fade out at an edge, to show that it goes on there; at its end nothing fades.</summary>
public sealed class EdgeShade(
    string name, float x, float y, float width, float height, Color ground) : Widget(name, x, y, width, height)
{
    const int Strips = 12;

    public required ScrollList List { get; init; }

    /// <summary>At the list's upper edge.</summary>
    public bool IsAbove { get; init; }

    /// <summary>Says how much is cut off at a place of the list; where nothing is, nothing fades.</summary>
    public Func<float, float>? CutAt { get; init; }

    protected override void Paint(in Brush brush)
    {
        var strength = Math.Clamp((IsAbove ? List.Offset : List.MostOffset - List.Offset) / Height, 0, 1);
        if (CutAt is not null)
            strength *= Math.Clamp(CutAt(List.Offset + (IsAbove ? 0 : List.Height)) / Height, 0, 1);
        for (var i = 0; i < Strips && strength > 0; i++)
        {
            var (from, to) = (i / (float)Strips, (i + 1) / (float)Strips);
            var (low, high) = IsAbove ? (1 - to, 1 - from) : (from, to);
            brush.Fill(
                new Vector4(-Width / 2, Height * (low - 0.5f), Width / 2, Height * (high - 0.5f)),
                ground.Fade(strength * (1 - from) * (1 - from)));
        }
    }
}
