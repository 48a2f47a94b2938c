using System.Numerics;
using Engine;

/// <summary>The explosion of a firework, with glowing streaks in all directions.</summary>
sealed class FireworkExplosion : Visual
{
    /// <summary>How far outer streaks fly relative to the effect's size, and inner streaks relative to outer streaks.</summary>
    const float Reach = 0.23f, InnerReach = 0.6f;

    const float OpenTime = 0.8f, BurnDelay = 0.3f, LifeTime = 1.15f, FadeBegins = 0.5f;

    /// <summary>Distance that the streaks sink in the first second, relative to the effect's size.</summary>
    const float Sinking = 0.05f;

    /// <summary>Number of streaks. Every third streak is shorter and has the inner colour.</summary>
    const int Streaks = 54, InnerEvery = 3;

    const float StreakWidth = 0.009f, TipWidth = 0.013f;

    /// <summary>Width of the glow around the whole firework, relative to the distance that the outer streaks fly.</summary>
    const float GlowWidth = 3;

    /// <summary>Width of the glow around the tip of a streak, relative to the width of the tip.</summary>
    const float TipGlow = 3.2f;

    const float GlowStrength = 0.75f, TipGlowStrength = 0.6f;

    /// <summary>The brightness of the sky, from 0 to 255, above which fireworks aren't visible.</summary>
    const int DarkSky = 140;

    double shownAt;

    public required Color Outer { get; init; }
    public required Color Inner { get; init; }

    /// <summary>Returns whether the sky in the camera's view is dark enough for fireworks.</summary>
    public static bool IsVisibleTo(Camera camera) =>
        camera.SkyGradient is not { Middle: { } sky } || Math.Max(sky.R, sky.G) <= DarkSky;

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        if (age >= LifeTime)
            return;
        var size = Owner.Get<VFXObject>()!.Size;
        var left = Math.Clamp((LifeTime - age) / (LifeTime - FadeBegins), 0, 1);
        EffectSpriteRenderer.Draw(
            view, camera, "glow", Owner.Position, size * Reach * GlowWidth * SizeAt(age),
            Color.Lerp(Outer, Color.White, 0.6f).Fade(GlowStrength * left));
        for (var i = 0; i < Streaks; i++)
        {
            var isInner = i % InnerEvery == 0;
            var (from, to) = Streak(DirectionOnSphere(i) * (isInner ? InnerReach : 1), age, size);
            var color = isInner ? Inner : Outer;
            EffectSpriteRenderer.DrawStreak(view, camera, from, to, size * StreakWidth * left, color, color.Fade(0));
            var tip = size * TipWidth * left;
            EffectSpriteRenderer.Draw(view, camera, "glow", to, tip * TipGlow, color.Fade(TipGlowStrength));
            EffectSpriteRenderer.Draw(view, camera, "dot", to, tip, Color.White);
        }
    }

    (Vector3 From, Vector3 To) Streak(Vector3 heading, float age, float size)
    {
        return (At(age - BurnDelay), At(age));

        Vector3 At(float time)
        {
            time = MathF.Max(0, time);
            return Owner.Position + (heading * (size * Reach * SizeAt(time))) - (Vector3.UnitY * (size * Sinking * time * time));
        }
    }

    static float SizeAt(float age) => Ease.CubicOut(Math.Clamp(age / OpenTime, 0, 1));

    /// <summary>Returns the direction of a streak. All directions are distributed evenly over a sphere.</summary>
    static Vector3 DirectionOnSphere(int streak)
    {
        const float golden = 2.399963f;
        var height = 1 - (((2 * streak) + 1f) / Streaks);
        var (sin, cos) = MathF.SinCos(streak * golden);
        var around = MathF.Sqrt(1 - (height * height));
        return new(around * cos, height, around * sin);
    }
}
