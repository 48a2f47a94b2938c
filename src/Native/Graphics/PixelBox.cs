using System.Numerics;
using Engine;

namespace Native;

/// <summary>A part of the whole picture, in pixels from its lower left. High edges are outside.</summary>
readonly record struct PixelBox(int Left, int Low, int Right, int High)
{
    public bool IsEmpty => Right <= Left || High <= Low;

    public int Area => (Right - Left) * (High - Low);

    public static PixelBox Whole(Vector2 size) => new(0, 0, (int)size.X, (int)size.Y);

    /// <param name="plane">Left, bottom, right, top on the screen plane, whose middle is the picture's.</param>
    public static PixelBox Of(Vector4 plane, Vector2 size)
    {
        var scale = size.Y / ScreenSpace.Height;
        return new(
            (int)MathF.Round(plane.X * scale + size.X / 2), (int)MathF.Round(plane.Y * scale + size.Y / 2),
            (int)MathF.Round(plane.Z * scale + size.X / 2), (int)MathF.Round(plane.W * scale + size.Y / 2));
    }

    public PixelBox Cut(PixelBox other) => new(
        Math.Max(Left, other.Left), Math.Max(Low, other.Low), Math.Min(Right, other.Right), Math.Min(High, other.High));

    public PixelBox Join(PixelBox other) => new(
        Math.Min(Left, other.Left), Math.Min(Low, other.Low), Math.Max(Right, other.Right), Math.Max(High, other.High));

    public bool Touches(PixelBox other) => !Cut(other).IsEmpty;
}
