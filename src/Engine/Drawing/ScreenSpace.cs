using System.Numerics;

namespace Engine;

/// <summary>The plane of the screens: 900 units high, as wide as the window's shape asks, origin in the middle, y up.</summary>
public sealed class ScreenSpace(IPlatform platform)
{
    public const float Height = 900;
    public const float DesignWidth = 1600;

    /// <summary>World units per unit of the plane: the screen is 2 world units high.</summary>
    public const float WorldScale = 2 / Height;

    public Vector2 Size => platform.WindowSize;
    public float Width => Size.Y <= 0 ? DesignWidth : Height * Size.X / Size.Y;

    /// <summary>How much smaller than usual everything on it is shown, so that a narrower window holds it, too.</summary>
    public float Scale => MathF.Min(1, Width / DesignWidth);

    /// <summary>How much of the left and of the right edge the display's own camera covers.</summary>
    public Vector2 Cutout => platform.Cutout * (Height / MathF.Max(1, Size.Y));

    /// <summary>The point of the screen plane at a place of the widgets' world.</summary>
    public static Vector2 FromWorld(Vector3 world) => new Vector2(world.X, world.Y) / WorldScale;

    /// <summary>From shares of the picture, as <see cref="Camera.ToScreen"/> gives them.</summary>
    public Vector2 FromShares(Vector3 shares) => new((shares.X - 0.5f) * Width, (shares.Y - 0.5f) * Height);
}
