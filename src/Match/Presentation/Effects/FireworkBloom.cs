using System.Numerics;
using Engine;

/// <summary>
/// A rocket bursts: glowing streaks shoot out to all sides, slow down, burn from within, and sink.
/// </summary>
sealed class FireworkBloom : Visual
{
    /// <summary>How far streaks fly, as a share of the effect's size, and the inner ones, as a share of that.</summary>
    const float Reach = 0.23f, InnerReach = 0.6f;

    const float OpenTime = 0.8f, BurnDelay = 0.3f, LifeTime = 1.15f, FadeBegins = 0.5f;

    /// <summary>How far they have sunk after a second.</summary>
    const float Sinking = 0.05f;

    /// <summary>Glowing streaks go evenly to all sides of a ball; every third is a shorter one, of the inner colour.</summary>
    const int Streaks = 54, InnerEvery = 3;

    const float StreakWidth = 0.009f, TipWidth = 0.013f;

    /// <summary>How wide the light about all of it is, beside its reach, and that about each tip, beside the tip.</summary>
    const float GlowWidth = 3, TipGlow = 3.2f;

    const float GlowStrength = 0.75f, TipGlowStrength = 0.6f;

    /// <summary>Brighter skies outshine any light; from 0 to 255.</summary>
    const int DarkSky = 140;

    double shownAt;

    public required Color Outer { get; init; }
    public required Color Inner { get; init; }

    /// <summary>By day, light is nothing.</summary>
    public static bool ShowsBefore(Camera camera) =>
        camera.Backdrop is not { Middle: { } sky } || Math.Max(sky.R, sky.G) <= DarkSky;

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        if (age >= LifeTime)
            return;
        var size = Owner.Get<VFXObject>()!.Size;
        var left = Math.Clamp((LifeTime - age) / (LifeTime - FadeBegins), 0, 1);
        FieldPictures.Draw(
            view, camera, "glow", Owner.Position, size * Reach * GlowWidth * Opened(age),
            Color.Lerp(Outer, Color.White, 0.6f).Fade(GlowStrength * left));
        for (var i = 0; i < Streaks; i++)
        {
            var isInner = i % InnerEvery == 0;
            var (from, to) = Streak(WayInBall(i) * (isInner ? InnerReach : 1), age, size);
            var color = isInner ? Inner : Outer;
            FieldPictures.DrawStreak(view, camera, from, to, size * StreakWidth * left, color, color.Fade(0));
            var tip = size * TipWidth * left;
            FieldPictures.Draw(view, camera, "glow", to, tip * TipGlow, color.Fade(TipGlowStrength));
            FieldPictures.Draw(view, camera, "dot", to, tip, Color.White);
        }
    }

    (Vector3 From, Vector3 To) Streak(Vector3 way, float age, float size)
    {
        return (At(age - BurnDelay), At(age));

        Vector3 At(float time)
        {
            time = MathF.Max(0, time);
            return Owner.Position + (way * (size * Reach * Opened(time))) - (Vector3.UnitY * (size * Sinking * time * time));
        }
    }

    static float Opened(float age) => Ease.CubicOut(Math.Clamp(age / OpenTime, 0, 1));

    /// <summary>Evenly to all sides, so that it is a ball and no ring.</summary>
    static Vector3 WayInBall(int streak)
    {
        const float golden = 2.399963f;
        var height = 1 - (((2 * streak) + 1f) / Streaks);
        var (sin, cos) = MathF.SinCos(streak * golden);
        var around = MathF.Sqrt(1 - (height * height));
        return new(around * cos, height, around * sin);
    }
}
