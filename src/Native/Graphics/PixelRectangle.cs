using System.Numerics;
using Engine;

namespace Native;

/// <summary>A rectangle in a picture, in pixels from the upper left corner. Its right and lower edges aren't included.</summary>
readonly record struct PixelRectangle(int Left, int Top, int Right, int Bottom)
{
    public bool IsEmpty => Right <= Left || Bottom <= Top;

    public int Area => (Right - Left) * (Bottom - Top);

    public static PixelRectangle Whole(Vector2 size) => new(0, 0, (int)size.X, (int)size.Y);

    /// <summary>Converts a rectangle on the screen plane to pixels.</summary>
    /// <param name="plane">The left, bottom, right and top edge. The origin of the plane is the centre of the picture.</param>
    /// <param name="size">The size of the picture in pixels.</param>
    public static PixelRectangle Of(Vector4 plane, Vector2 size)
    {
        var scale = size.Y / ScreenSpace.Height;
        return new(
            (int)MathF.Round(size.X / 2 + plane.X * scale), (int)MathF.Round(size.Y / 2 - plane.W * scale),
            (int)MathF.Round(size.X / 2 + plane.Z * scale), (int)MathF.Round(size.Y / 2 - plane.Y * scale));
    }

    public PixelRectangle Cut(PixelRectangle other) => new(
        Math.Max(Left, other.Left), Math.Max(Top, other.Top), Math.Min(Right, other.Right), Math.Min(Bottom, other.Bottom));

    public PixelRectangle Join(PixelRectangle other) => new(
        Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    public bool Touches(PixelRectangle other) => !Cut(other).IsEmpty;
}
