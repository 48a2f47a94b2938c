using System.Numerics;
using Engine;

/// <summary>
/// A home run comes down over the people: a burst opens like that of the bat, with nothing in it but the ball, and stars shoot
/// out of it to both sides, with tails that point back at it. All measures are shares of the effect's size: the picture's height.
/// </summary>
sealed class LandingBurst : Visual
{
    const float LifeTime = 1.35f, LeavingTime = 0.22f, PopTime = 0.2f;

    /// <summary>
    /// It looks the same size, but is drawn on this share of the way from the eye: no railing, flag or head is before it.
    /// From the plate that is still behind the pitcher.
    /// </summary>
    const float Nearness = 0.3f;

    /// <summary>So much lower than where the ball comes down, there is room for it below the words.</summary>
    const float Below = 0.015f;

    const float BurstWidth = 0.27f, Throb = 0.035f, ThrobsPerSecond = 4;

    const float BallWidth = 0.08f;

    const int StarsPerSide = 3;

    /// <summary>Degrees above the level for the lowest star of a side, and from each to the next.</summary>
    const float FirstStar = 4, StarStep = 20;

    const float StarWidth = 0.066f, StarTime = 0.5f, StarSinking = 0.05f, TailWidth = 0.026f, TailBegins = 0.62f;

    /// <summary>How far stars fly aside and up: they stay below the words for a home run.</summary>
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
        FieldPictures.Draw(view, camera, "hit_home_run", middle, size * BurstWidth * opened * throb, Color.White);
        FieldPictures.Draw(view, camera, "home_run_ball", middle, size * BallWidth * opened, Color.White);
    }

    static void DrawStars(View view, Camera camera, Vector3 middle, float size, float age, float left)
    {
        var flown = Ease.CubicOut(MathF.Min(1, age / StarTime));
        var sunk = camera.Owner.Up * (size * StarSinking * age * age);
        for (var i = 0; i < 2 * StarsPerSide; i++)
        {
            var (sin, cos) = MathF.SinCos((FirstStar + (i / 2 * StarStep)) * Angles.ToRadians);
            var aside = camera.Owner.Right * (i % 2 == 0 ? cos : -cos);
            var way = ((aside * reach.X) + (camera.Owner.Up * (sin * reach.Y))) * (size * flown);
            var (sprite, tone) = tones[i % tones.Length];
            var star = middle + way - sunk;
            FieldPictures.DrawStreak(
                view, camera, middle + (way * TailBegins) - sunk, star, size * TailWidth * left, tone, tone);
            FieldPictures.Draw(view, camera, sprite, star, size * StarWidth * left, Color.White);
        }
    }
}
