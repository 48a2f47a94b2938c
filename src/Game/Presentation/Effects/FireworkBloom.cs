using System.Numerics;
using Engine;

/// <summary>
/// A rocket bursts: streaks shoot out to all sides, slow down, burn from within, and sink. By day only strong colours and a
/// bright tip before each streak tell it from what is behind.
/// </summary>
sealed class FireworkBloom : Visual
{
    const int Streaks = 54;

    /// <summary>Every third is a shorter one, of the inner colour.</summary>
    const int InnerEvery = 3;

    /// <summary>How far they fly, as a share of the effect's size.</summary>
    const float Reach = 0.23f, InnerReach = 0.6f;

    const float OpenTime = 0.8f, BurnDelay = 0.3f, LifeTime = 1.15f, FadeBegins = 0.5f;

    /// <summary>How far they have sunk after a second.</summary>
    const float Sinking = 0.05f;

    const float StreakWidth = 0.0045f, TipWidth = 0.013f;

    /// <summary>Of the light about all of it, as a share of its reach, and about each tip, in widths of that.</summary>
    const float GlowWidth = 3, TipGlow = 3.2f;

    const float GlowStrength = 0.75f, TipGlowStrength = 0.6f;

    double shownAt;

    public required Color Outer { get; init; }
    public required Color Inner { get; init; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        if (age >= LifeTime || App.Assets.FindSprite("dot") is not { } dot)
            return;
        var size = Owner.Get<VFXObject>()!.Size;
        var left = Math.Clamp((LifeTime - age) / (LifeTime - FadeBegins), 0, 1);
        var (head, tail) = (Opened(age), Opened(age - BurnDelay));
        var (headSunk, tailSunk) = (Sunk(age, size), Sunk(age - BurnDelay, size));
        var (right, up) = (camera.Owner.Right * size, camera.Owner.Up * size);
        var glow = App.Assets.FindSprite("glow") ?? dot;
        var light = size * Reach * GlowWidth * head;
        view.Quads.Add(
            glow, Owner.Position, camera.Owner.Right * light, camera.Owner.Up * light,
            Color.Lerp(Outer, Color.White, 0.6f).Fade(GlowStrength * left));
        for (var i = 0; i < Streaks; i++)
        {
            var isInner = i % InnerEvery == 0;
            var way = Way(i) * (size * Reach * (isInner ? InnerReach : 1));
            var from = Owner.Position + (way * tail) - tailSunk;
            var to = Owner.Position + (way * head) - headSunk;
            var color = isInner ? Inner : Outer;
            var aside = Vector3.Cross(to - from, camera.Owner.Forward);
            if (aside.LengthSquared() > 1e-8f)
                DrawStreak(view, dot, from, to, Vector3.Normalize(aside) * (size * StreakWidth * left), color);
            var (across, high) = (right * (TipWidth * left), up * (TipWidth * left));
            view.Quads.Add(glow, to, across * TipGlow, high * TipGlow, color.Fade(TipGlowStrength));
            view.Quads.Add(dot, to, across, high, Color.White);
        }
    }

    static float Opened(float age) => Ease.CubicOut(Math.Clamp(age / OpenTime, 0, 1));

    static Vector3 Sunk(float age, float size) => Vector3.UnitY * (size * Sinking * MathF.Max(0, age) * MathF.Max(0, age));

    /// <summary>It runs out into nothing at its older end.</summary>
    static void DrawStreak(View view, SpriteImage dot, Vector3 from, Vector3 to, Vector3 aside, Color color)
    {
        var middle = new Vector2(dot.Uv.X + dot.Uv.Z, dot.Uv.Y + dot.Uv.W) / 2; // solid
        view.Quads.Use(dot.Picture);
        var quad = view.Quads.Add();
        quad[0] = new() { Position = from, Uv = middle, Color = color.Fade(0) };
        quad[1] = new() { Position = to - aside, Uv = middle, Color = color };
        quad[2] = new() { Position = to + aside, Uv = middle, Color = color };
        quad[3] = new() { Position = from, Uv = middle, Color = color.Fade(0) };
    }

    /// <summary>Evenly to all sides, so that it is a ball and no ring.</summary>
    static Vector3 Way(int streak)
    {
        const float golden = 2.399963f;
        var height = 1 - (((2 * streak) + 1f) / Streaks);
        var (sin, cos) = MathF.SinCos(streak * golden);
        var around = MathF.Sqrt(1 - (height * height));
        return new(around * cos, height, around * sin);
    }
}
