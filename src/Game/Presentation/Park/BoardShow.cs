using System.Numerics;
using Engine;

/// <summary>Fireworks of lamps open on the scoreboard after a home run.</summary>
public sealed class BoardShow : Visual
{
    const int Columns = 18, Rows = 8;
    const float Gap = 0.12f; // of a lamp's room
    const float Seconds = 4.5f, Fading = 0.4f;

    /// <summary>Seconds from one firework to the next, and for which it is seen.</summary>
    const float Pause = 0.35f, Opening = 1.1f;

    /// <summary>How far it opens in its first second, and how long its rays are, in lamps.</summary>
    const float Spread = 5, Length = 3;

    static readonly Color[] tones = [Palette.Sun, Palette.Coral, Palette.MintLight, Palette.Tangerine, Palette.Cream];

    /// <summary>Where they open, in lamps from the middle.</summary>
    static readonly Vector2[] places = [new(-4.5f, 0.5f), new(4.5f, -0.5f), new(-0.5f, 1.5f), new(-6.5f, -1.5f), new(6.5f, 1.5f)];

    double began = double.NegativeInfinity;

    /// <summary>Half width and height of the picture.</summary>
    public required Vector2 Half { get; init; }

    public void Cheer() => began = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var passed = (float)(App.Time.Now - began);
        if (passed > Seconds)
            return;
        var shown = Math.Clamp(MathF.Min(passed, Seconds - passed) / Fading, 0, 1);
        view.Quads.Use(picture: null);
        Add(view, -Half, Half * 2, Palette.Night.Fade(shown));
        var room = Half * 2 / new Vector2(Columns, Rows);
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                var middle = new Vector2(column + 0.5f - Columns / 2f, row + 0.5f - Rows / 2f);
                if (ToneAt(middle, passed) is { } tone)
                    Add(view, (middle - new Vector2(0.5f - Gap)) * room, room * (1 - 2 * Gap), tone.Fade(shown));
            }
        }
    }

    /// <summary>The newest firework lies over the others.</summary>
    static Color? ToneAt(Vector2 lamp, float passed)
    {
        for (var i = (int)(passed / Pause); i >= 0; i--)
        {
            var age = passed - (i * Pause);
            if (age >= Opening)
                return null; // and so are all older ones
            var way = Vector2.Abs(lamp - places[i % places.Length]);
            var away = MathF.Max(way.X, way.Y);
            var isRay = way.X == 0 || way.Y == 0 || way.X == way.Y;
            var edge = MathF.Sqrt(age) * Spread;
            if (isRay && away <= edge && away > edge - Length)
                return tones[i % tones.Length];
        }
        return null;
    }

    void Add(View view, Vector2 corner, Vector2 size, Color color) => view.Quads.Add(
        Owner.ToWorld(new Vector3(corner, 0)), Owner.WorldMatrix.X.AsVector3() * size.X,
        Owner.WorldMatrix.Y.AsVector3() * size.Y, Vector4.Zero, color);
}
