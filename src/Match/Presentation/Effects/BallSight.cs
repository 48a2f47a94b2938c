using System.Numerics;
using Engine;

/// <summary>
/// Keeps a ball in sight: it never looks smaller than a readable dot, however far it flies, and its tail and the mark on
/// the ground below grow with it.
/// </summary>
sealed class BallSight : Component
{
    const float Radius = 0.05f;

    /// <summary>Too small to be seen.</summary>
    const float Gone = 0.001f;

    /// <summary>In radii of the ball.</summary>
    const float TailWidth = 1.5f, GlowingTailWidth = 2.1f;

    public required SceneObject Ball { get; init; }

    /// <summary>Smallest height of the ball in the picture, as a share of it.</summary>
    public float LeastShare { get; set; } = 0.028f;

    /// <summary>Below 1 it shrinks away.</summary>
    public float Presence { get; set; } = 1;

    /// <summary>The radius in which it is shown.</summary>
    public float Seen { get; private set; } = Radius;

    public GroundMark? Mark { get; init; }
    public Trail? Tail { get; init; }
    public BallGlow? Glow { get; init; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        var radius = RadiusFor(camera);
        foreach (var other in App.Cameras.All)
        {
            if (other.IsAside && other.Sees(Ball.Layer) && other.ToScreen(Ball.Position).Z + radius > other.Near)
                radius = MathF.Min(radius, RadiusFor(other));
        }
        radius *= MathF.Max(Gone, Presence);
        Seen = radius;
        Ball.LocalScale = new Vector3(radius / Radius);
        if (Mark is not null)
        {
            Mark.Size = radius * 3;
            Ball.LocalPosition = new Vector3(0, MathF.Max(0, radius - HeightOver(Mark.Owner)), 0);
        }
        if (Tail is not null)
            (Tail.Radius, Tail.Width) = (radius, radius * (Glow is null ? TailWidth : GlowingTailWidth));
        if (Glow is not null)
            Glow.Radius = radius;
    }

    /// <summary>
    /// A rival's ball passes close before the camera of their small window: as large as a player in the outfield sees it, it
    /// would cover the whole window.
    /// </summary>
    float RadiusFor(Camera camera) => MathF.Max(
        Radius, camera.MiddleHeightAt(Vector3.Distance(camera.Owner.Position, Ball.Position)) * LeastShare / 2);

    /// <summary>However large it is shown, it lies on the ground and not in it.</summary>
    float HeightOver(SceneObject ground) => Ball.Parent!.Position.Y - ground.Position.Y;
}

/// <summary>
/// A batted ball is what everybody looks for: it is larger and shines until it comes down. When the view is back at the plate, it
/// is gone, since the next one comes. A home run ends with the first thing it meets: it never lies on the grass, having bounced
/// back from the scoreboard.
/// </summary>
sealed class BattedSight : Component
{
    const float Flying = 0.046f, Resting = 0.028f, FadeTime = 0.4f, LeavingTime = 0.15f;

    /// <summary>Its light grows as it leaves the flash of the hit, and doesn't cover it.</summary>
    const float GlowTime = 0.2f;

    float shine, presence, glow;

    public required HittingBall Ball { get; init; }
    public required BallSight Sight { get; init; }
    public required BallGlow Glow { get; init; }
    public required InGameCamera View { get; init; }

    /// <summary>It is there from the very frame in which it leaves the bat.</summary>
    protected override void OnShown()
    {
        (shine, presence, glow) = (1, 1, 0);
        Apply();
    }

    protected override void OnFrame()
    {
        var isHomeRun = Ball.Data.IsHomeRun;
        shine = Ball.IsInTheAir ? 1 : MathF.Max(0, shine - (App.Time.Delta / FadeTime));
        glow = MathF.Min(1, glow + (App.Time.Delta / GlowTime));
        presence = Ball.IsInTheAir || (View.IsAfield && !isHomeRun) ? 1 : MathF.Max(0, presence - (App.Time.Delta / LeavingTime));
        Apply();
    }

    void Apply()
    {
        // The outline of the smallest ball would still be a speck on the grass. Films hide and show the ball below this.
        Ball.BallObj.Parent!.SetActive(presence > 0);
        Sight.Presence = presence;
        Sight.LeastShare = float.Lerp(Resting, Flying, shine);
        Glow.Strength = shine * glow;
    }
}

/// <summary>A pitch fits the hand that throws it, and a trick ball is large enough to be known for what it is.</summary>
sealed class PitchSight : Component
{
    const float Held = 0.021f, Thrown = 0.025f, Trick = 0.047f, Growth = 0.08f;

    public required PitchingBallControl Pitch { get; init; }
    public required BallSight Sight { get; init; }

    protected override void OnFrame()
    {
        var goal = !Pitch.IsFlying ? Held : Pitch.Pitch.Ball.IsSpecial != 0 ? Trick : Thrown;
        Sight.LeastShare = Pitch.IsFlying ? MathF.Min(goal, Sight.LeastShare + (Growth * App.Time.Delta)) : goal;
    }
}

/// <summary>A warm light about a batted ball: it is found at once before clouds, trees and people.</summary>
sealed class BallGlow : Visual
{
    /// <summary>
    /// Sizes of the light, and of its bright middle when it shines and when it has gone out, in radii of the ball. The middle
    /// hides behind the ball: half clear, it would look dirty on grass.
    /// </summary>
    const float Size = 6.5f, CoreSize = 3.1f, HiddenCoreSize = 1.9f;

    /// <summary>It lies behind the ball by so many radii.</summary>
    const float Behind = 1.2f;

    const float Softness = 0.85f;

    public float Radius { get; set; }
    public float Strength { get; set; } = 1;

    protected override void DrawInto(View view, Camera camera)
    {
        if (Strength <= 0)
            return;
        var place = Owner.Position + (Vector3.Normalize(Owner.Position - camera.Owner.Position) * (Radius * Behind));
        Add("glow", Size, Strength * Softness);
        Add("dot", float.Lerp(HiddenCoreSize, CoreSize, Strength), 1);

        void Add(string sprite, float size, float strength) =>
            FieldPictures.Draw(view, camera, sprite, place, size * Radius, Palette.Sun.Fade(strength));
    }
}

/// <summary>A soft dark disc on the ground, which tells over what a ball flies.</summary>
sealed class GroundMark : Visual
{
    const float Strength = 0.9f;

    public float Size { get; set; } = 0.3f;

    protected override void DrawInto(View view, Camera camera) =>
        FieldPictures.DrawShadow(view, Owner.Position, Size * 2, Strength);
}
