using System.Numerics;
using Engine;

/// <summary>
/// Rain about a parasol: it splashes off the cloth, and beside it on the ground, and keeps whoever stands below dry. Places are
/// seen from its owner's; with left-handed batters they are on the other side.
/// </summary>
sealed class Shower : Visual
{
    const int Drops = 400;

    /// <summary>Where it rains about the parasol's middle: to the plate, away from it, and far and near.</summary>
    const float TowardsPlate = 3.4f, AwayFromPlate = 1.4f, Far = 2.2f, Near = 0.4f;

    /// <summary>Radius of the cloth, how much higher its middle is than its edge, and how far below its place that is.</summary>
    const float ClothRadius = 0.62f, ClothRise = 0.24f, EdgeBelow = 0.08f;

    const float Above = 0.9f, Speed = 5, SplashTime = 0.2f, Slant = 0.07f;

    const float StreakLength = 0.26f, StreakWidth = 0.012f, RingWidth = 0.2f;

    /// <summary>Droplets jump so far aside and up.</summary>
    const float SpurtAside = 0.07f, SpurtHeight = 0.09f, SpurtWidth = 0.024f;

    static readonly Color[] tones = [Color.Hex("D9F1FF"), Palette.Sky, Color.White, Color.Hex("8FD6F7")];

    double shownAt;

    /// <summary>Where the parasol's cloth is.</summary>
    public required Vector3 Canopy { get; init; }

    protected override void OnShown() => shownAt = App.Time.Now;

    protected override void DrawInto(View view, Camera camera)
    {
        var age = (float)(App.Time.Now - shownAt);
        var side = MathF.Sign(Vector3.Transform(Vector3.UnitX, Owner.LocalRotation).X);
        var middle = Owner.Position + (Canopy with { X = Canopy.X * side });
        for (var i = 0; i < Drops; i++)
            DrawDrop(view, camera, middle, side, i, age);
    }

    static void DrawDrop(View view, Camera camera, Vector3 middle, int side, int drop, float age)
    {
        var aside = new Vector3(
            float.Lerp(-AwayFromPlate, TowardsPlate, Chance(drop, 0.754878f)) * side, 0,
            float.Lerp(-Near, Far, Chance(drop, 0.569840f)));
        var fromMiddle = aside.Length() / ClothRadius;
        var isOnCloth = fromMiddle < 1;
        var end = middle + aside;
        end.Y = isOnCloth ? end.Y - EdgeBelow + (ClothRise * (1 - (fromMiddle * fromMiddle))) : HitterLayout.ShadowHeight;
        var fallTime = (middle.Y + Above - end.Y) / Speed;
        var time = (age + (Chance(drop, 0.324718f) * (fallTime + SplashTime))) % (fallTime + SplashTime);
        var tone = tones[drop % tones.Length];
        if (time < fallTime)
        {
            var way = new Vector3(Slant * side, 1, 0);
            var head = end + (way * ((fallTime - time) * Speed));
            FieldPictures.DrawStreak(view, camera, head + (way * StreakLength), head, StreakWidth, tone, tone);
            return;
        }

        var splash = (time - fallTime) / SplashTime;
        if (!isOnCloth && App.Current.Assets.FindSprite("ring") is { } ring)
        {
            var width = RingWidth * (0.3f + splash);
            view.Quads.Add(ring, end, Vector3.UnitX * width, Vector3.UnitZ * width, Color.White.Fade(1 - splash));
        }

        if (!isOnCloth)
            return;
        for (var spurt = -1; spurt <= 1; spurt += 2)
        {
            var way = (camera.Owner.Right * (spurt * SpurtAside * splash))
                + (camera.Owner.Up * (SpurtHeight * 4 * splash * (1 - splash)));
            FieldPictures.Draw(view, camera, "dot", end + way, SpurtWidth, tone);
        }
    }

    /// <summary>From 0 to 1, evenly spread over the drops, and otherwise for each step.</summary>
    static float Chance(int drop, float step) => drop * step % 1;
}
