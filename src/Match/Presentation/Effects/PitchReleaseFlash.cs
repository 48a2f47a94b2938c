using System.Numerics;
using Engine;

/// <summary>A flash behind the ball when it leaves the pitcher's hand.</summary>
sealed class PitchReleaseFlash : Visual
{
    const float Time = 0.24f, Width = 1.4f, Behind = 0.5f;

    /// <summary>Angle of the first ray, and angle between two rays, in degrees.</summary>
    const float FirstRay = 80, RayStep = 34;

    /// <summary>Initial length and width of the rays, and initial distance from the ball to the rays, in metres.</summary>
    const float RayLength = 0.5f, RayWidth = 0.1f, RaysBegin = 0.32f;
    const int Rays = 4;

    bool wasFlying;
    double thrownAt = double.NegativeInfinity;
    Vector3 place;

    public required PitchingBallControl Pitch { get; init; }

    protected override void OnFrame()
    {
        if (Pitch.IsFlying && !wasFlying)
            (thrownAt, place) = (App.Time.Now, Owner.Position);
        wasFlying = Pitch.IsFlying;
    }

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - thrownAt) / Time;
        if (age >= 1)
            return;
        var strength = MathF.Sin(MathF.Sqrt(age) * MathF.PI);
        EffectSpriteRenderer.Draw(
            view, camera, "flare", place + (camera.Owner.Forward * Behind), Width * strength, Palette.Sun);
        for (var i = 0; i < Rays; i++)
        {
            var (sin, cos) = MathF.SinCos((FirstRay + (i * RayStep)) * AngleMath.ToRadians);
            var direction = (camera.Owner.Right * (place.X < 0 ? cos : -cos)) + (camera.Owner.Up * sin);
            var from = place + (direction * (RaysBegin + (RayLength * age)));
            EffectSpriteRenderer.DrawStreak(
                view, camera, from, from + (direction * (RayLength * (1 - age))), RayWidth * (1 - age), Palette.Sun, Palette.Sun);
        }
    }
}
