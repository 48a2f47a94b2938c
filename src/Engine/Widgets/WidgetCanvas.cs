using System.Numerics;

namespace Engine;

/// <summary>Draws the quads of a widget, relative to its position and with the colour and clipping of its parents.</summary>
public readonly struct WidgetCanvas(QuadBatch quads, in Matrix4x4 place, Color tint, bool isGrey, Vector4? clip)
{
    /// <summary>The widget's position on the screen plane.</summary>
    readonly Vector3 origin = place.Translation / ScreenSpace.WorldScale;

    readonly Vector3 right = place.X.AsVector3() / ScreenSpace.WorldScale;
    readonly Vector3 up = place.Y.AsVector3() / ScreenSpace.WorldScale;

    /// <summary>Scale at which the widget appears on the screen plane.</summary>
    public float Scale => right.Length();

    public void Use(Picture? picture) =>
        quads.Use(picture, isGrey ? QuadShadingMode.Grey : QuadShadingMode.Plain, clip: clip);

    public void UseLetters() => quads.Use(null, QuadShadingMode.Letter, clip: clip);

    /// <param name="box">Left, bottom, right and top edge, relative to the widget.</param>
    /// <param name="uv">Left, top, right and bottom edge in the picture, from 0 to 1.</param>
    /// <param name="lean">How far the quad is slanted to the right, per unit of height above the baseline.</param>
    public void Quad(Vector4 box, Vector4 uv, Color color, float lean = 0)
    {
        var upwards = up + right * lean;
        quads.Add(
            origin + right * box.X + upwards * box.Y, right * (box.Z - box.X), upwards * (box.W - box.Y), uv, color * tint);
    }

    /// <summary>Draws a picture along a line, for example for the stitches on a border.</summary>
    /// <param name="along">The vector from the middle of the line to its end.</param>
    public void Stroke(Vector2 middle, Vector2 along, float halfWidth, Vector4 uv, Color color)
    {
        var side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * halfWidth;
        quads.Add(origin + ToScreen(middle - along - side), ToScreen(along) * 2, ToScreen(side) * 2, uv, color * tint);
    }

    /// <summary>Draws a picture with rounded corners, or as a disc if the corners meet.</summary>
    public void Rounded(Vector4 box, Vector4 uv, float corner, Color color)
    {
        const int steps = 8, edges = 4 * steps;
        var middle = new Vector2(box.X + box.Z, box.Y + box.W) / 2;
        var half = new Vector2(box.Z - box.X, box.W - box.Y) / 2;
        var uvMiddle = new Vector2(uv.X + uv.Z, uv.Y + uv.W) / 2;
        var uvHalf = new Vector2(uv.Z - uv.X, uv.Y - uv.W) / 2;
        var first = color * tint;
        for (var edge = 0; edge < edges; edge += 2)
        {
            var quad = quads.Add();
            Set(ref quad[0], middle, uvMiddle, first);
            for (var i = 0; i < 3; i++)
            {
                var (quarter, step) = Math.DivRem((edge + i) % edges, steps);
                var (sin, cos) = MathF.SinCos((quarter + step / (steps - 1f)) * MathF.Tau / 4);
                var arc = new Vector2(quarter is 0 or 3 ? 1 : -1, quarter < 2 ? 1 : -1);
                var offset = arc + (new Vector2(cos, sin) - arc) * corner / half;
                Set(ref quad[i + 1], middle + half * offset, uvMiddle + uvHalf * offset, first);
            }
        }
    }

    /// <summary>Draws a triangle in a single colour, such as a ray of light.</summary>
    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color)
    {
        var quad = quads.Add();
        var first = color * tint;
        Set(ref quad[0], a, Vector2.Zero, first);
        Set(ref quad[1], b, Vector2.Zero, first);
        Set(ref quad[2], c, Vector2.Zero, first);
        quad[3] = quad[2];
    }

    public void Fill(Vector4 box, Color color)
    {
        Use(null);
        Quad(box, Vector4.Zero, color);
    }

    /// <summary>Draws particles. Their positions are on the screen plane and not relative to the widget.</summary>
    public void Draw(ParticleSystem cloud) => cloud.Draw(quads, Vector3.UnitX, Vector3.UnitY, clip: clip);

    Vector3 ToScreen(Vector2 vector) => right * vector.X + up * vector.Y;

    void Set(ref QuadVertex vertex, Vector2 place, Vector2 uv, Color color) => vertex = new QuadVertex
    {
        Position = origin + ToScreen(place),
        Uv = uv,
        Color = color,
    };
}
