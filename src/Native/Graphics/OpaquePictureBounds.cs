using System.Numerics;
using Engine;

namespace Native;

/// <summary>The rectangle outside of which a picture is transparent, as fractions from the upper left corner.</summary>
readonly record struct OpaquePictureBounds(Vector2 Low, Vector2 High)
{
    public static readonly OpaquePictureBounds None = new(Vector2.One, Vector2.Zero);
    public static readonly OpaquePictureBounds All = new(Vector2.Zero, Vector2.One);

    /// <summary>Returns this area, enlarged to include the place where a 3D box appears in the picture.</summary>
    /// <param name="rim">Width of the outline around the box, as a fraction of the picture's shorter side.</param>
    public OpaquePictureBounds With(Vector3 low, Vector3 high, in Matrix4x4 toClip, float rim)
    {
        var (least, most) = (Low, High);
        for (var i = 0; i < 8; i++)
        {
            var corner = new Vector3((i & 1) > 0 ? high.X : low.X, (i & 2) > 0 ? high.Y : low.Y, (i & 4) > 0 ? high.Z : low.Z);
            var point = Vector4.Transform(corner, toClip);
            if (point.W <= 0)
                return All;
            var place = new Vector2(point.X, point.Y) / (2 * point.W) + new Vector2(0.5f);
            (least, most) = (Vector2.Min(least, place - new Vector2(rim)), Vector2.Max(most, place + new Vector2(rim)));
        }
        return new(Vector2.Max(least, Vector2.Zero), Vector2.Min(most, Vector2.One));
    }

    /// <summary>Crops a quad that shows the picture, so that its transparent borders aren't drawn.</summary>
    public void Crop(Span<QuadVertex> corners)
    {
        var (first, across, up) = (corners[0], corners[1], corners[3]);
        var (left, right) = Cut(first.Uv.X, across.Uv.X, Low.X, High.X);
        var (low, high) = Cut(first.Uv.Y, up.Uv.Y, Low.Y, High.Y);
        Set(ref corners[0], left, low);
        Set(ref corners[1], right, low);
        Set(ref corners[2], right, high);
        Set(ref corners[3], left, high);

        void Set(ref QuadVertex corner, float x, float y)
        {
            corner.Position = first.Position + (across.Position - first.Position) * x + (up.Position - first.Position) * y;
            corner.Uv = first.Uv + (across.Uv - first.Uv) * x + (up.Uv - first.Uv) * y;
        }
    }

    /// <summary>Returns which part of a line lies between two limits, as fractions of the line.</summary>
    static (float From, float To) Cut(float from, float to, float low, float high)
    {
        if (from == to)
            return (0, 1);
        var (a, b) = ((low - from) / (to - from), (high - from) / (to - from));
        var start = Math.Clamp(MathF.Min(a, b), 0, 1);
        return (start, Math.Clamp(MathF.Max(a, b), start, 1));
    }
}
