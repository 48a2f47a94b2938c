using System.Numerics;
using Engine;

namespace Native;

/// <summary>A part of the whole picture, in pixels from its upper left. Right and lower edges are outside.</summary>
readonly record struct PixelBox(int Left, int Top, int Right, int Bottom)
{
    public bool IsEmpty => Right <= Left || Bottom <= Top;

    public int Area => (Right - Left) * (Bottom - Top);

    public static PixelBox Whole(Vector2 size) => new(0, 0, (int)size.X, (int)size.Y);

    /// <param name="plane">Left, bottom, right, top on the screen plane, whose middle is the picture's.</param>
    public static PixelBox Of(Vector4 plane, Vector2 size)
    {
        var scale = size.Y / ScreenSpace.Height;
        return new(
            (int)MathF.Round(size.X / 2 + plane.X * scale), (int)MathF.Round(size.Y / 2 - plane.W * scale),
            (int)MathF.Round(size.X / 2 + plane.Z * scale), (int)MathF.Round(size.Y / 2 - plane.Y * scale));
    }

    public PixelBox Cut(PixelBox other) => new(
        Math.Max(Left, other.Left), Math.Max(Top, other.Top), Math.Min(Right, other.Right), Math.Min(Bottom, other.Bottom));

    public PixelBox Join(PixelBox other) => new(
        Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom));

    public bool Touches(PixelBox other) => !Cut(other).IsEmpty;
}
