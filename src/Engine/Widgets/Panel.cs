using System.Numerics;

namespace Engine;

/// <summary>A group of widgets that is drawn as one, at a depth among all panels; it can cut off what leaves its box.</summary>
public sealed class Panel : Widget
{
    public Panel(string name, float x = 0, float y = 0, float width = 0, float height = 0, int depth = 0)
        : base(name, x, y, width, height) =>
        Depth = depth;

    /// <summary>Added to its own depth and to those of all panels below it: a whole screen's place among the others.</summary>
    public int Raised { get; set; }

    public bool Clips { get; set; }

    /// <summary>Left, bottom, right, top on the screen plane.</summary>
    internal Vector4 ClipBox()
    {
        var box = Box;
        var low = ScreenSpace.FromWorld(ToWorld(new Vector3(box.X, box.Y, 0)));
        var high = ScreenSpace.FromWorld(ToWorld(new Vector3(box.Z, box.W, 0)));
        return new Vector4(Vector2.Min(low, high), MathF.Max(low.X, high.X), MathF.Max(low.Y, high.Y));
    }
}
