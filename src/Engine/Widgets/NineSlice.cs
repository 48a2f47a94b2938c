using System.Numerics;

namespace Engine;

/// <summary>Draws a nine-slice sprite: the middle is stretched, and the corners keep their size.</summary>
static class NineSlice
{
    public static void Paint(in WidgetCanvas canvas, Vector4 box, SpriteImage sprite, Color color)
    {
        var shrink = MathF.Min(1, MathF.Min(
            (box.Z - box.X) / MathF.Max(1, sprite.Borders.X + sprite.Borders.Z),
            (box.W - box.Y) / MathF.Max(1, sprite.Borders.Y + sprite.Borders.W)));
        var border = sprite.Borders * shrink;
        var toUv = new Vector2(sprite.Uv.Z - sprite.Uv.X, sprite.Uv.W - sprite.Uv.Y) / sprite.FullSize;
        ReadOnlySpan<float> x = [box.X, box.X + border.X, box.Z - border.Z, box.Z];
        ReadOnlySpan<float> y = [box.Y, box.Y + border.Y, box.W - border.W, box.W];
        ReadOnlySpan<float> u =
            [sprite.Uv.X, sprite.Uv.X + sprite.Borders.X * toUv.X, sprite.Uv.Z - sprite.Borders.Z * toUv.X, sprite.Uv.Z];
        ReadOnlySpan<float> v =
            [sprite.Uv.W, sprite.Uv.W - sprite.Borders.Y * toUv.Y, sprite.Uv.Y + sprite.Borders.W * toUv.Y, sprite.Uv.Y];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                {
                    canvas.Quad(
                        new Vector4(x[column], y[row], x[column + 1], y[row + 1]),
                        new Vector4(u[column], v[row + 1], u[column + 1], v[row]), color);
                }
            }
        }
    }
}
