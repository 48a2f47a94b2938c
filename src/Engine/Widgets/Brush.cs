using System.Numerics;

namespace Engine;

/// <summary>Draws a widget's quads in its own space, with the colour, fading and clipping of what stands above it.</summary>
public readonly struct Brush(QuadBatch quads, in Matrix4x4 place, Color tint, bool isGrey, Vector4? clip)
{
    /// <summary>Where a widget's own point (0, 0) lies on the screen plane, and where a unit to the right and up leads.</summary>
    readonly Vector3 origin = place.Translation / ScreenSpace.WorldScale;

    readonly Vector3 right = place.X.AsVector3() / ScreenSpace.WorldScale;
    readonly Vector3 up = place.Y.AsVector3() / ScreenSpace.WorldScale;

    /// <summary>Opens the run that the next quads belong to.</summary>
    public void Use(Picture? picture, bool adds = false) =>
        quads.Use(picture, isGrey ? QuadMode.Grey : QuadMode.Plain, adds, clip);

    /// <summary>The next quads are letters of the fonts' atlas.</summary>
    public void UseLetters() => quads.Use(null, QuadMode.Letter, clip: clip);

    /// <param name="box">Left, bottom, right, top in the widget's space.</param>
    /// <param name="uv">Left, top, right, bottom of the picture.</param>
    /// <param name="lean">How far the box leans to the right per unit of height above the base line.</param>
    public void Quad(Vector4 box, Vector4 uv, Color color, float lean = 0)
    {
        var upwards = up + right * lean;
        quads.Add(
            origin + right * box.X + upwards * box.Y, right * (box.Z - box.X), upwards * (box.W - box.Y), uv, color * tint);
    }

    /// <summary>A picture laid along a line, as stitches and strokes are.</summary>
    /// <param name="along">Half the length in its direction.</param>
    public void Stroke(Vector2 middle, Vector2 along, float halfWidth, Vector4 uv, Color color)
    {
        var side = Vector2.Normalize(new Vector2(-along.Y, along.X)) * halfWidth;
        var quad = quads.Add();
        var first = color * tint;
        Set(ref quad[0], middle.X - along.X - side.X, middle.Y - along.Y - side.Y, uv.X, uv.W, first);
        Set(ref quad[1], middle.X + along.X - side.X, middle.Y + along.Y - side.Y, uv.Z, uv.W, first);
        Set(ref quad[2], middle.X + along.X + side.X, middle.Y + along.Y + side.Y, uv.Z, uv.Y, first);
        Set(ref quad[3], middle.X - along.X + side.X, middle.Y - along.Y + side.Y, uv.X, uv.Y, first);
    }

    /// <summary>A round piece of a picture: a fan of quads, two corners of the edge at a time.</summary>
    public void Disc(Vector4 box, Vector4 uv, Color color)
    {
        const int edges = 32;
        var middle = new Vector2(box.X + box.Z, box.Y + box.W) / 2;
        var half = new Vector2(box.Z - box.X, box.W - box.Y) / 2;
        var uvMiddle = new Vector2(uv.X + uv.Z, uv.Y + uv.W) / 2;
        var uvHalf = new Vector2(uv.Z - uv.X, uv.Y - uv.W) / 2;
        var first = color * tint;
        for (var edge = 0; edge < edges; edge += 2)
        {
            var quad = quads.Add();
            Set(ref quad[0], middle.X, middle.Y, uvMiddle.X, uvMiddle.Y, first);
            for (var i = 0; i < 3; i++)
            {
                var (sin, cos) = MathF.SinCos((edge + i) * MathF.Tau / edges);
                var way = new Vector2(cos, sin);
                var (place, at) = (middle + half * way, uvMiddle + uvHalf * way);
                Set(ref quad[i + 1], place.X, place.Y, at.X, at.Y, first);
            }
        }
    }

    /// <summary>A plain coloured triangle, such as a ray.</summary>
    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color)
    {
        var quad = quads.Add();
        var first = color * tint;
        Set(ref quad[0], a.X, a.Y, 0, 0, first);
        Set(ref quad[1], b.X, b.Y, 0, 0, first);
        Set(ref quad[2], c.X, c.Y, 0, 0, first);
        quad[3] = quad[2];
    }

    /// <summary>A plain coloured box.</summary>
    public void Fill(Vector4 box, Color color)
    {
        Use(null);
        Quad(box, Vector4.Zero, color);
    }

    /// <summary>Particles move on the whole screen plane, not in the widget's space.</summary>
    public void Draw(ParticleCloud cloud) => cloud.Draw(quads, Vector3.UnitX, Vector3.UnitY, clip: clip);

    void Set(ref QuadVertex vertex, float x, float y, float u, float v, Color color) => vertex = new QuadVertex
    {
        Position = origin + right * x + up * y,
        Uv = new Vector2(u, v),
        Color = color,
    };
}
