using System.Numerics;
using Engine;

/// <summary>Shows a sequence of pictures on the scoreboard, between arrows made of lamps.</summary>
sealed class ScoreboardPicture : Visual
{
    const int Pictures = 3;
    const float SecondsEach = 0.5f;

    static readonly string[] arrows =
    [
        "..................",
        "c.s............s.c",
        ".c.s..........s.c.",
        "..c.s........s.c..",
        "..c.s........s.c..",
        ".c.s..........s.c.",
        "c.s............s.c",
        "..................",
    ];

    readonly Picture?[] pictures = new Picture?[Pictures];

    public required Vector2 Size { get; init; }

    /// <summary>Half the width and height of the scoreboard.</summary>
    public required Vector2 BoardHalfSize { get; init; }

    /// <param name="path">The path of the pictures, without the number at its end.</param>
    public void Show(string path)
    {
        for (var i = 0; i < Pictures; i++)
            pictures[i] = App.Assets.FindPicture($"{path}{i + 1}");
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (pictures[(int)(App.Time.Now / SecondsEach) % Pictures] is not { } picture)
            return;
        // When the picture appears, its scale exceeds 1 for a moment. The lamps are drawn smaller to compensate for this, because
        // they would otherwise extend beyond the scoreboard.
        var overshoot = MathF.Max(1, Owner.LocalScale.X);
        ScoreboardLampMatrix.Draw(view, Owner, BoardHalfSize / overshoot, arrows, shown: 1);
        view.Quads.Use(picture);
        view.Quads.Add(
            Owner.ToWorld(new Vector3(-Size / 2, 0)), Owner.WorldMatrix.X.AsVector3() * Size.X,
            Owner.WorldMatrix.Y.AsVector3() * Size.Y, new Vector4(0, 0, 1, 1), Color.White);
    }
}

static class ScoreboardAnimations
{
    const float Time = 0.35f;

    public static AnimatorController Controller { get; } = new("Scoreboard",
        new AnimationState("Empty", 0) { Tracks = static (board, _) => Scale(board, 0) },
        new AnimationState("Appear", Time) { Tracks = static (board, time) => Scale(board, Ease.BackOut(time / Time)) },
        new AnimationState("Break", Time) { Tracks = static (board, time) => Scale(board, 1 - Ease.CubicIn(time / Time)) });

    static void Scale(SceneObject board, float scale) => board.Find("Picture")!.LocalScale = new Vector3(scale);
}
