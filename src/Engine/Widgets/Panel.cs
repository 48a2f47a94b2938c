using System.Numerics;

namespace Engine;

/// <summary>A group of widgets with a common depth. Parts that extend beyond the panel can be cut off.</summary>
public sealed class Panel : Widget
{
    public Panel(string name, float x = 0, float y = 0, float width = 0, float height = 0, int depth = 0)
        : base(name, x, y, width, height) =>
        Depth = depth;

    /// <summary>Added to the depth of this panel and of all panels in it, to put a whole screen in front of others.</summary>
    public int DepthOffset { get; set; }

    public bool Clips { get; set; }

    /// <summary>Returns the left, bottom, right and top edge of the clipping area on the screen plane.</summary>
    internal Vector4 GetClipBox()
    {
        var box = Box;
        var low = ScreenSpace.FromWorld(ToWorld(new Vector3(box.X, box.Y, 0)));
        var high = ScreenSpace.FromWorld(ToWorld(new Vector3(box.Z, box.W, 0)));
        return new Vector4(Vector2.Min(low, high), MathF.Max(low.X, high.X), MathF.Max(low.Y, high.Y));
    }
}
