using System.Numerics;
using Engine;

/// <summary>Shows pictures in turn on the park's scoreboard.</summary>
sealed class BoardPicture : Visual
{
    const int Pictures = 3;
    const float SecondsEach = 0.5f;

    readonly Picture?[] pictures = new Picture?[Pictures];

    public required Vector2 Size { get; init; }

    /// <param name="path">Path of the pictures without their number.</param>
    public void Show(string path)
    {
        for (var i = 0; i < Pictures; i++)
            pictures[i] = App.Assets.FindPicture($"{path}{i + 1}");
    }

    protected override void DrawInto(View view, Camera camera)
    {
        if (pictures[(int)(App.Time.Now / SecondsEach) % Pictures] is not { } picture)
            return;
        view.Quads.Use(picture);
        var quad = view.Quads.Add();
        Set(ref quad[0], -1, -1);
        Set(ref quad[1], 1, -1);
        Set(ref quad[2], 1, 1);
        Set(ref quad[3], -1, 1);
    }

    void Set(ref QuadVertex vertex, int x, int y) => vertex = new QuadVertex
    {
        Position = Owner.ToWorld(new Vector3(new Vector2(x, y) * Size / 2, 0)),
        Uv = new Vector2((x + 1) / 2, (1 - y) / 2),
        Color = Color.White,
    };
}

/// <summary>How pictures come onto the scoreboard, and how they break.</summary>
static class BoardAnimations
{
    const float Time = 0.35f;

    public static AnimatorController Controller { get; } = new("Scoreboard",
        new AnimationState("Empty", 0) { Tracks = static (board, _) => Scale(board, 0) },
        new AnimationState("Appear", Time) { Tracks = static (board, time) => Scale(board, Ease.BackOut(time / Time)) },
        new AnimationState("Break", Time) { Tracks = static (board, time) => Scale(board, 1 - Ease.CubicIn(time / Time)) });

    static void Scale(SceneObject board, float scale) => board.Find("Picture")!.LocalScale = new Vector3(scale);
}
