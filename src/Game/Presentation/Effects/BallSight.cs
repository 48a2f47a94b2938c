using System.Numerics;
using Engine;

/// <summary>
/// Keeps a ball in sight: it never looks smaller than a readable dot, however far it flies, and its tail and the mark on
/// the ground below grow with it.
/// </summary>
sealed class BallSight : Component
{
    const float Radius = 0.05f;

    const float TailWidth = 1.5f;

    public required SceneObject Ball { get; init; }

    /// <summary>Smallest height of the ball in the picture, as a share of it.</summary>
    public float LeastShare { get; set; } = 0.028f;
    public GroundMark? Mark { get; init; }
    public Trail? Tail { get; init; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        var distance = Vector3.Distance(camera.Owner.Position, Ball.Position);
        var pictureHeight = 2 * MathF.Tan(camera.SeenAngle * Angles.ToRadians / 2) * distance;
        var radius = MathF.Max(Radius, pictureHeight * LeastShare / 2);
        Ball.LocalScale = new Vector3(radius / Radius);
        if (Mark is not null)
            Mark.Size = radius * 3;
        if (Tail is not null)
            Tail.Width = radius * TailWidth;
    }
}

/// <summary>A pitch fits the hand that throws it, and a trick ball is large enough to be known for what it is.</summary>
sealed class PitchSight : Component
{
    const float Held = 0.017f, Thrown = 0.024f, Trick = 0.04f, Growth = 0.08f;

    public required PitchingBallControl Pitch { get; init; }
    public required BallSight Sight { get; init; }

    protected override void OnFrame()
    {
        var goal = !Pitch.IsFlying ? Held : Pitch.Pitch.Ball.IsSpecial != 0 ? Trick : Thrown;
        Sight.LeastShare = Pitch.IsFlying ? MathF.Min(goal, Sight.LeastShare + (Growth * App.Time.Delta)) : goal;
    }
}

/// <summary>A soft dark disc on the ground, which tells over what a ball flies.</summary>
sealed class GroundMark : Visual
{
    static readonly Color shade = Palette.Ink.Fade(0.9f);

    public float Size { get; set; } = 0.3f;

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite("ground_shadow") is not { } sprite)
            return;
        view.Quads.Add(sprite, Owner.Position, Vector3.UnitX * (Size * 2), Vector3.UnitZ * (Size * 2), shade);
    }
}
