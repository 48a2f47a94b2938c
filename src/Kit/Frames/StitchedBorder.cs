using System.Numerics;
using Engine;

/// <summary>Draws stitches along the inner edge of its parent.</summary>
public sealed class StitchedBorder(Color color, float inset = 12, float radius = 21) : Widget("Seam")
{
    const float Step = 19, HalfLength = 7, HalfWidth = 2;

    protected override void Paint(in WidgetCanvas brush)
    {
        if (Parent is not Widget frame || App.Current.Assets.FindSprite("seam_stitch") is not { } stitch)
            return;
        brush.Use(stitch.Picture);
        var half = frame.Size / 2 - new Vector2(inset);
        var cornerRadius = MathF.Min(radius, MathF.Min(half.X, half.Y));
        var straight = half - new Vector2(cornerRadius);
        var cornerLength = MathF.PI / 2 * cornerRadius;
        var length = 4 * (straight.X + straight.Y + cornerLength);
        var count = (int)(length / Step);
        for (var i = 0; i < count; i++)
        {
            var (position, direction) = At(i * length / count, straight, cornerRadius, cornerLength);
            brush.Stroke(
                position + frame.Size * (new Vector2(0.5f) - frame.Pivot), direction * HalfLength, HalfWidth, stitch.Uv, color);
        }
    }

    /// <summary>Returns the position and direction of a stitch on a rounded rectangle.</summary>
    /// <param name="along">The distance of the stitch from the start of the border, measured along the border.</param>
    /// <param name="straight">Half the width and height of the rectangle without its corners.</param>
    static (Vector2 Position, Vector2 Direction) At(float along, Vector2 straight, float cornerRadius, float cornerLength)
    {
        var direction = Vector2.UnitX;
        var half = straight;
        while (true)
        {
            var outwards = new Vector2(-direction.Y, direction.X);
            var start = outwards * (half.Y + cornerRadius) - direction * half.X;
            if (along <= half.X * 2)
                return (start + direction * along, direction);
            along -= half.X * 2;
            if (along <= cornerLength)
            {
                var (sin, cos) = MathF.SinCos(along / cornerRadius);
                var middle = direction * half.X + outwards * half.Y;
                return (middle + (outwards * cos + direction * sin) * cornerRadius, direction * cos - outwards * sin);
            }
            along -= cornerLength;
            direction = -outwards;
            half = new Vector2(half.Y, half.X);
        }
    }
}

/// <summary>A horizontal row of stitches, for example between the rows of a list.</summary>
public sealed class StitchedDivider : Widget
{
    const float Step = 19, HalfLength = 6, HalfWidth = 1.6f;

    public StitchedDivider(string name, float x, float y, float width, Color? color = null) : base(name, x, y, width, 4) =>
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
