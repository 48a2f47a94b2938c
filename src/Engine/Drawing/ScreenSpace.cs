using System.Numerics;

namespace Engine;

/// <summary>
/// The screen plane, which contains the UI. It is 900 units high and as wide as the window. The origin is in the centre, and y
/// points up.
/// </summary>
public sealed class ScreenSpace(IPlatform platform)
{
    public const float Height = 900;
    public const float DesignWidth = 1600;

    /// <summary>World units per unit of the screen plane. The screen is 2 world units high.</summary>
    public const float WorldScale = 2 / Height;

    public Vector2 Size => platform.WindowSize;
    public float Width => Size.Y <= 0 ? DesignWidth : Height * Size.X / Size.Y;

    /// <summary>Scale of the UI. It is below 1 in windows narrower than 16:9, so that everything fits.</summary>
    public float Scale => MathF.Min(1, Width / DesignWidth);

    /// <summary>Widths of the camera notches at the left (X) and right (Y) edge, in units of the screen plane.</summary>
    public Vector2 Cutout => platform.Cutout * (Height / MathF.Max(1, Size.Y));

    /// <summary>Converts the world position of a widget to a point on the screen plane.</summary>
    public static Vector2 FromWorld(Vector3 world) => new Vector2(world.X, world.Y) / WorldScale;

    /// <summary>Converts a result of <see cref="Camera.ToScreen"/> to a point on the screen plane.</summary>
    public Vector2 FromViewport(Vector3 shares) => new((shares.X - 0.5f) * Width, (shares.Y - 0.5f) * Height);
}
