using System.Numerics;
using Engine;

/// <summary>Stars of lamps twinkle on the scoreboard after a home run.</summary>
public sealed class BoardShow : Visual
{
    const int Columns = 18, Rows = 8;
    const float Gap = 0.12f; // of a lamp's room
    const float Seconds = 4.5f, Fading = 0.4f, SecondsEach = 0.45f;

    /// <summary>Take turns. Each letter is a lamp.</summary>
    static readonly string[][] pictures =
    [
        [
            "........ss........",
            "........ss........",
            ".c...ssssssss...c.",
            "ccc...ssssss...ccc",
            ".c.....ssss.....c.",
            "......ssssss......",
            "......ss..ss......",
            ".....ss....ss.....",
        ],
        [
            "........ww........",
            ".m......ww......m.",
            "mmm..wwwwwwww..mmm",
            ".m....wwwwww....m.",
            ".......wwww.......",
            "......wwwwww......",
            "......ww..ww......",
            ".....ww....ww.....",
        ],
    ];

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
        var picture = pictures[(int)(passed / SecondsEach) % pictures.Length];
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
            {
                if (ToneOf(picture[row][column]) is not { } tone)
                    continue;
                var middle = new Vector2(column + 0.5f - Columns / 2f, Rows / 2f - row - 0.5f);
                Add(view, (middle - new Vector2(0.5f - Gap)) * room, room * (1 - 2 * Gap), tone.Fade(shown));
            }
        }
    }

    static Color? ToneOf(char lamp) => lamp switch
    {
        's' => Palette.Sun,
        'w' => Palette.Cream,
        'c' => Palette.Coral,
        'm' => Palette.MintLight,
        _ => null,
    };

    void Add(View view, Vector2 corner, Vector2 size, Color color) => view.Quads.Add(
        Owner.ToWorld(new Vector3(corner, 0)), Owner.WorldMatrix.X.AsVector3() * size.X,
        Owner.WorldMatrix.Y.AsVector3() * size.Y, Vector4.Zero, color);
}
