using System.Numerics;
using Engine;

/// <summary>
/// The burst that is shown where a home run lands. The ball is in the middle, and stars with trails fly out to both sides. All
/// lengths are relative to the effect's size.
/// </summary>
sealed class HomeRunLandingEffect : Visual
{
    const float LifeTime = 1.35f, LeavingTime = 0.22f, PopTime = 0.2f;

    /// <summary>
    /// Distance from the camera to the burst, relative to the distance from the camera to the landing point. The burst is drawn
    /// closer than the landing point, so that no railing, flag or head covers it. From the plate, it is still behind the pitcher.
    /// </summary>
    const float Nearness = 0.3f;

    /// <summary>Distance by which the burst is moved down, relative to its size, to leave room for the text above it.</summary>
    const float Below = 0.015f;

    const float BurstWidth = 0.27f, Throb = 0.035f, ThrobsPerSecond = 4;

    const float BallWidth = 0.08f;

    const int StarsPerSide = 3;

    /// <summary>Angle of the lowest star, and angle between stars, on the ellipse to which the stars fly, in degrees.</summary>
    const float FirstStar = 4, StarStep = 20;

    const float StarWidth = 0.066f, StarTime = 0.5f, StarSinking = 0.05f, TailWidth = 0.026f, TailBegins = 0.62f;

    /// <summary>Maximum distances that the stars fly to the side and up.</summary>
    static readonly Vector2 reach = new(0.44f, 0.16f);

    static readonly (string Sprite, Color Tail)[] tones =
        [("star_sun", Palette.Sun), ("star_coral", Palette.Coral), ("star_sky", Palette.Sky), ("star_mint", Palette.Mint)];

    double shownAt;

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        if (age >= LifeTime)
            return;
        var size = Owner.Get<VFXObject>()!.Size * Nearness;
        var middle = Vector3.Lerp(camera.Owner.Position, Owner.Position, Nearness) - (camera.Owner.Up * (Below * size));
        var left = MathF.Min(1, (LifeTime - age) / LeavingTime);
        DrawStars(view, camera, middle, size, age, left);
        var opened = Ease.BackOut(MathF.Min(1, age / PopTime)) * left;
        var throb = 1 + (Throb * MathF.Sin(age * ThrobsPerSecond * MathF.Tau));
        EffectSpriteRenderer.Draw(view, camera, "hit_home_run", middle, size * BurstWidth * opened * throb, Color.White);
        EffectSpriteRenderer.Draw(view, camera, "home_run_ball", middle, size * BallWidth * opened, Color.White);
    }

    static void DrawStars(View view, Camera camera, Vector3 middle, float size, float age, float left)
    {
        var flown = Ease.CubicOut(MathF.Min(1, age / StarTime));
        var sunk = camera.Owner.Up * (size * StarSinking * age * age);
        for (var i = 0; i < 2 * StarsPerSide; i++)
        {
            var (sin, cos) = MathF.SinCos((FirstStar + (i / 2 * StarStep)) * AngleMath.ToRadians);
            var sideways = camera.Owner.Right * (i % 2 == 0 ? cos : -cos);
            var offset = ((sideways * reach.X) + (camera.Owner.Up * (sin * reach.Y))) * (size * flown);
            var (sprite, tone) = tones[i % tones.Length];
            var star = middle + offset - sunk;
            EffectSpriteRenderer.DrawStreak(
                view, camera, middle + (offset * TailBegins) - sunk, star, size * TailWidth * left, tone, tone);
            EffectSpriteRenderer.Draw(view, camera, sprite, star, size * StarWidth * left, Color.White);
        }
    }
}
