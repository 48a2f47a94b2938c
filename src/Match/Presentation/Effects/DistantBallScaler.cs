using System.Numerics;
using Engine;

/// <summary>Keeps distant balls visible by enlarging them, together with their trail and shadow.</summary>
sealed class DistantBallScaler : Component
{
    const float Radius = 0.05f;

    /// <summary>Minimum factor for the ball's size, used when the ball has disappeared.</summary>
    const float HiddenScale = 0.001f;

    /// <summary>Widths of the ball's normal and glowing trail, in radii of the ball.</summary>
    const float TailWidth = 1.5f, GlowingTailWidth = 2.1f;

    public required SceneObject Ball { get; init; }

    /// <summary>Minimum height of the ball in the picture, as a share of the picture's height.</summary>
    public float MinPictureShare { get; set; } = 0.028f;

    /// <summary>A factor for the ball's size, from 0 to 1. It is animated to make the ball disappear.</summary>
    public float Visibility { get; set; } = 1;

    public float DrawnRadius { get; private set; } = Radius;

    public BallGroundShadow? Shadow { get; init; }
    public MotionTrail? Trail { get; init; }
    public BallGlow? Glow { get; init; }

    protected override void OnLateFrame()
    {
        if (App.Cameras.Main is not { } camera)
            return;
        var radius = RadiusFor(camera);
        // In the small window that shows an opponent, the ball passes close to the window's own camera. The ball is made small
        // enough for this camera, too, so that it doesn't cover the whole window.
        foreach (var other in App.Cameras.All)
        {
            if (other.IsSecondary && other.CanSee(Ball.Layer) && other.ToScreen(Ball.Position).Z + radius > other.Near)
                radius = MathF.Min(radius, RadiusFor(other));
        }
        radius *= MathF.Max(HiddenScale, Visibility);
        DrawnRadius = radius;
        Ball.LocalScale = new Vector3(radius / Radius);
        if (Shadow is not null)
        {
            Shadow.Size = radius * 3;
            // Raises enlarged balls, so that they don't sink into the ground.
            Ball.LocalPosition = new Vector3(0, MathF.Max(0, radius - HeightOver(Shadow.Owner)), 0);
        }
        if (Trail is not null)
            (Trail.Radius, Trail.Width) = (radius, radius * (Glow is null ? TailWidth : GlowingTailWidth));
        if (Glow is not null)
            Glow.Radius = radius;
    }

    /// <summary>Returns the radius at which the ball is large enough to be seen by a camera.</summary>
    float RadiusFor(Camera camera) => MathF.Max(
        Radius, camera.GetMiddleHeightAt(Vector3.Distance(camera.Owner.Position, Ball.Position)) * MinPictureShare / 2);

    /// <summary>Returns the height of the ball's centre above the ground.</summary>
    float HeightOver(SceneObject ground) => Ball.Parent!.Position.Y - ground.Position.Y;
}

/// <summary>
/// Controls the size of a batted ball. In the air, the ball is larger and glows. A home run disappears when it lands or hits
/// something. Other balls disappear after landing, as soon as the camera shows the plate.
/// </summary>
sealed class BattedBallVisuals : Component
{
    const float Flying = 0.046f, Resting = 0.028f, FadeTime = 0.4f, LeavingTime = 0.15f;

    /// <summary>Time in which the glow fades in, in seconds. A glow from the start would cover the flash of the hit.</summary>
    const float GlowTime = 0.2f;

    float emphasis, presence, glow;

    public required HittingBall Ball { get; init; }
    public required DistantBallScaler Visibility { get; init; }
    public required BallGlow Glow { get; init; }
    public required InGameCamera View { get; init; }

    /// <summary>Makes the ball visible from the first frame of the flight.</summary>
    protected override void OnShown()
    {
        (emphasis, presence, glow) = (1, 1, 0);
        Apply();
    }

    protected override void OnFrame()
    {
        var isHomeRun = Ball.Data.IsHomeRun;
        emphasis = Ball.IsInTheAir ? 1 : MathF.Max(0, emphasis - (App.Time.Delta / FadeTime));
        glow = MathF.Min(1, glow + (App.Time.Delta / GlowTime));
        presence = Ball.IsInTheAir || (View.IsAwayFromPlate && !isHomeRun)
            ? 1
            : MathF.Max(0, presence - (App.Time.Delta / LeavingTime));
        Apply();
    }

    void Apply()
    {
        // Hide the ball completely, because even a tiny ball has a visible outline. This uses the parent object, because
        // cutscenes show and hide the ball itself.
        Ball.BallObj.Parent!.SetActive(presence > 0);
        Visibility.Visibility = presence;
        Visibility.MinPictureShare = float.Lerp(Resting, Flying, emphasis);
        Glow.Strength = emphasis * glow;
    }
}

/// <summary>Controls the size of a pitched ball, which fits the pitcher's hand and grows in flight.</summary>
sealed class PitchedBallScaler : Component
{
    const float Held = 0.021f, Thrown = 0.025f, Special = 0.047f, Growth = 0.08f;

    public required PitchingBallControl Pitch { get; init; }
    public required DistantBallScaler Visibility { get; init; }

    protected override void OnFrame()
    {
        var goal = !Pitch.IsFlying ? Held : Pitch.Pitch.Ball.IsSpecial != 0 ? Special : Thrown;
        Visibility.MinPictureShare = Pitch.IsFlying
            ? MathF.Min(goal, Visibility.MinPictureShare + (Growth * App.Time.Delta)) : goal;
    }
}

/// <summary>A warm glow around a batted ball, which makes it easy to find in front of clouds, trees and spectators.</summary>
sealed class BallGlow : Visual
{
    /// <summary>Size of the glow, in radii of the ball.</summary>
    const float Size = 6.5f;

    /// <summary>Width of the glow's bright core, in radii of the ball.</summary>
    const float CoreSize = 3.1f;

    /// <summary>
    /// Width to which the core shrinks when the glow fades, in radii of the ball. The ball then covers the core. The core doesn't
    /// fade, because it would look dirty on grass while it is half-transparent.
    /// </summary>
    const float HiddenCoreSize = 1.9f;

    /// <summary>Distance of the glow behind the ball, in radii of the ball.</summary>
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
            EffectSpriteRenderer.Draw(view, camera, sprite, place, size * Radius, Palette.Sun.Fade(strength));
    }
}

/// <summary>A soft shadow on the ground that shows where a ball is above the field.</summary>
sealed class BallGroundShadow : Visual
{
    const float Strength = 0.9f;

    public float Size { get; set; } = 0.3f;

    protected override void DrawInto(View view, Camera camera) =>
        EffectSpriteRenderer.DrawShadow(view, Owner.Position, Size * 2, Strength);
}
