using System.Numerics;
using Engine;

/// <summary>Draws stitches along the inner edge of its parent. Their length doesn't depend on the size of the parent.</summary>
public sealed class StitchedBorder(Color color, float inset = 12, float radius = 21) : Widget("Seam")
{
    const float Step = 19, HalfLength = 7, HalfWidth = 2;

    protected override void Paint(in WidgetCanvas brush)
    {
        if (Parent is not Widget frame || App.Current.Assets.FindSprite("seam_stitch") is not { } stitch)
            return;
        brush.Use(stitch.Picture);
        var half = frame.Size / 2 - new Vector2(inset);
        var round = MathF.Min(radius, MathF.Min(half.X, half.Y));
        var straight = half - new Vector2(round);
        var corner = MathF.PI / 2 * round;
        var length = 4 * (straight.X + straight.Y + corner);
        var count = (int)(length / Step);
        for (var i = 0; i < count; i++)
        {
            var (place, way) = At(i * length / count, straight, round, corner);
            brush.Stroke(place + frame.Size * (new Vector2(0.5f) - frame.Pivot), way * HalfLength, HalfWidth, stitch.Uv, color);
        }
    }

    /// <summary>
    /// Returns the position and direction at a distance along the rounded rectangle. The distance is measured clockwise from the
    /// left end of the upper edge.
    /// </summary>
    static (Vector2 Place, Vector2 Way) At(float along, Vector2 straight, float round, float corner)
    {
        var way = Vector2.UnitX;
        var half = straight;
        while (true)
        {
            var outwards = new Vector2(-way.Y, way.X);
            var start = outwards * (half.Y + round) - way * half.X;
            if (along <= half.X * 2)
                return (start + way * along, way);
            along -= half.X * 2;
            if (along <= corner)
            {
                var (sin, cos) = MathF.SinCos(along / round);
                var middle = way * half.X + outwards * half.Y;
                return (middle + (outwards * cos + way * sin) * round, way * cos - outwards * sin);
            }
            along -= corner;
            way = -outwards;
            half = new Vector2(half.Y, half.X);
        }
    }
}

/// <summary>A horizontal row of stitches that separates the rows of a list.</summary>
public sealed class StitchLine : Widget
{
    const float Step = 19, HalfLength = 6, HalfWidth = 1.6f;

    public StitchLine(string name, float x, float y, float width, Color? color = null) : base(name, x, y, width, 4) =>
        Color = color ?? Palette.ClayLight;

    protected override void Paint(in WidgetCanvas brush)
    {
        if (App.Current.Assets.FindSprite("seam_stitch") is not { } stitch)
            return;
        brush.Use(stitch.Picture);
        var count = (int)(Width / Step);
        for (var i = 0; i < count; i++)
        {
            brush.Stroke(
                new Vector2((i + 0.5f) * Width / count - Width / 2, 0), new Vector2(HalfLength, 0), HalfWidth, stitch.Uv, Color);
        }
    }
}
