using System.Numerics;
using Engine;

/// <summary>
/// Lets the scoreboard's lamps run after a home run: blue rings that spread, which leave the words in front of them easy to read.
/// </summary>
public sealed class BoardShow : Visual
{
    const int Columns = 18, Rows = 8;
    const float Gap = 0.12f; // of a lamp's room
    const float Seconds = 4.5f, Fading = 0.4f;
    const float RingsPerSecond = 0.9f, RingWidth = 5;

    static readonly Color[] tones = [Palette.Night, Palette.RivalShade, Palette.Rival];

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
                var ring = (middle.Length() / RingWidth - passed * RingsPerSecond) % 1;
                var tone = tones[(int)((ring < 0 ? ring + 1 : ring) * tones.Length) % tones.Length];
                Add(view, (middle - new Vector2(0.5f - Gap)) * room, room * (1 - 2 * Gap), tone.Fade(shown));
            }
        }
    }

    void Add(View view, Vector2 corner, Vector2 size, Color color) => view.Quads.Add(
        Owner.ToWorld(new Vector3(corner, 0)), Owner.WorldMatrix.X.AsVector3() * size.X,
        Owner.WorldMatrix.Y.AsVector3() * size.Y, Vector4.Zero, color);
}
