using System.Numerics;
using Engine;

/// <summary>Comic-style lines from the edges of the picture towards an object, to draw attention to it.</summary>
sealed class ComicFocusLines : Visual
{
    const int Lines = 44;
    const float RedrawsPerSecond = 14;

    /// <summary>Distance of the lines from the camera, in metres. The lines are in front of everything else.</summary>
    const float Depth = 0.3f;

    /// <summary>Distance from the centre of the picture at which all lines start. 1 is the distance of the corners.</summary>
    const float Outside = 1.15f;

    /// <summary>Distances from the picture's centre to the inner ends of the longest and the shortest line.</summary>
    const float Longest = 0.5f, Shortest = 0.88f;

    /// <summary>Half the width of the thinnest and the thickest line, as an angle around the centre in radians.</summary>
    const float Thinnest = 0.006f, Thickest = 0.032f;

    const float GrowTime = 0.12f;

    static readonly Color[] colors = [Color.White.Fade(0.92f), Palette.Sun.Fade(0.9f), Color.White.Fade(0.92f)];

    double shownAt;

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        var eye = camera.Owner;
        var up = eye.Up * (camera.GetHeightAt(Depth) / 2);
        var right = eye.Right * (camera.GetWidthAt(Depth) / 2);
        var seen = camera.ToScreen(Owner.Position);
        var aim = new Vector2(Math.Clamp(seen.X, 0.3f, 0.7f), Math.Clamp(seen.Y, 0.3f, 0.7f)) * 2 - Vector2.One;
        var middle = eye.Position + (eye.Forward * Depth);
        var drawing = (int)(age * RedrawsPerSecond);
        var grown = MathF.Min(1, age / GrowTime);
        view.Quads.Use(picture: null);
        for (var i = 0; i < Lines; i++)
        {
            var angle = (i + RandomShare(i, drawing)) / Lines * MathF.Tau;
            var inner = float.Lerp(Outside, float.Lerp(Longest, Shortest, RandomShare(i + 71, drawing)), grown);
            var width = float.Lerp(Thinnest, Thickest, RandomShare(i + 137, drawing));
            var quad = view.Quads.Add();
            var color = colors[i % colors.Length];
            quad[0] = new() { Position = At(angle - width, Outside), Color = color };
            quad[1] = new() { Position = At(angle + width, Outside), Color = color };
            quad[2] = quad[3] = new() { Position = At(angle, inner), Color = color };
        }

        // Returns a point on an ellipse with the picture's proportions.
        Vector3 At(float angle, float away)
        {
            var (sin, cos) = MathF.SinCos(angle);
            var place = (new Vector2(cos, sin) * (away * MathF.Sqrt(2))) + (aim * MathF.Max(0, 1 - (away * 0.8f)));
            return middle + (right * place.X) + (up * place.Y);
        }
    }

    /// <summary>Returns a number from 0 to 1 that looks random, but is always the same for the same arguments.</summary>
    static float RandomShare(int line, int drawing)
    {
        var mixed = (uint)((line * 73_856_093) ^ (drawing * 19_349_663)) * 2_654_435_761u;
        return (mixed >> 16 & 1023) / 1023f;
    }
}
