/*
 * Cheer stores the start time, and DrawInto derives everything else from the time passed, so
 * another call simply restarts the show.
 */
using System.Numerics;
using Engine;

/// <summary>Stars made of lamps that flash on the scoreboard for a home run.</summary>
public sealed class HomeRunScoreboardEffect : Visual
{
    const float Seconds = 4.5f, Fading = 0.4f, SecondsEach = 0.45f;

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

    /// <summary>
    /// Infinitely long ago, so nothing is drawn before the first Cheer.
    /// </summary>
    double began = double.NegativeInfinity;

    /// <summary>Half the width and height of the picture.</summary>
    public required Vector2 HalfSize { get; init; }

    public void Cheer() => began = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var passed = (float)(App.Time.Now - began);
        if (passed > Seconds)
            return;
        // Fades in and out over Fading seconds: 0.2 seconds after the start or before the end,
        // this is 0.5.
        var shown = Math.Clamp(MathF.Min(passed, Seconds - passed) / Fading, 0, 1);
        // The pictures alternate every SecondsEach: after 0.5 seconds the index is 1, after 1
        // second 2 % 2 = 0.
        ScoreboardLampMatrix.Draw(view, Owner, HalfSize, pictures[(int)(passed / SecondsEach) % pictures.Length], shown);
    }
}
