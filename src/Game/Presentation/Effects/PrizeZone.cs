using System.Numerics;
using Engine;

/// <summary>The next home run's prize: a sign on a mast behind the announced third, which turns a little in the wind.</summary>
public sealed class PrizeSign : Visual
{
    const float Size = 3, Raised = 3.2f, Line = 3;
    const float Sway = 0.35f, SwaysPerSecond = 0.25f;

    /// <summary>How far behind the wall its mast stands.</summary>
    const float Behind = 1.6f;

    Vector3 place;

    /// <summary>Stands behind the fence of this park, where its object is.</summary>
    public void Stand(BallPark park)
    {
        var at = Owner.Position;
        var top = park.FenceTop(Common.Angle(at.X, at.Z)) with { Y = 0 };
        place = top + (Vector3.Normalize(top) * Behind) + new Vector3(0, at.Y + Raised, 0);
    }

    protected override void DrawInto(View view, Camera camera)
    {
        var turn = MathF.Atan2(place.X, place.Z) + (Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau));
        FieldModels.Draw(view, "Model/Field/PrizeTarget", Matrix4x4.CreateRotationY(turn), Size, place, Line);
    }
}

/// <summary>The part of the fence over which the next home run has to fly is golden, with stars that light up in turn.</summary>
public sealed class FenceLight : Visual
{
    const int Steps = 16;

    /// <summary>The paint lies so far before the wall, which has signs of its own, and fades out over its last steps.</summary>
    const float Before = 0.5f, FadingSteps = 1.5f;

    /// <summary>Height of a star's middle and its size, on every other step.</summary>
    const float StarHeight = 2, StarSize = 2.3f, StarGrowth = 0.3f, StarBefore = 0.06f;
    const float StepsPerSecond = 8;

    static readonly Color low = Color.Hex("F09A14");

    readonly Vector3[] edge = new Vector3[Steps + 1];

    /// <summary>Stands on the fence of this park, over a third of the field.</summary>
    public void Stand(BallPark park, PredictedHomerunArea area)
    {
        var (from, to) = FieldAreas.DirectionsOf(area);
        for (var i = 0; i <= Steps; i++)
        {
            var top = park.FenceTop(float.Lerp(from, to, i / (float)Steps));
            edge[i] = top - (Vector3.Normalize(top with { Y = 0 }) * Before);
        }
    }

    protected override void DrawInto(View view, Camera camera)
    {
        view.Quads.Use(picture: null);
        for (var i = 0; i < Steps; i++)
            Paint(view, i);
        if (App.Assets.FindSprite("star_piece") is not { } star)
            return;
        var lit = (float)(App.Time.Now % 1000) * StepsPerSecond % Steps;
        for (var i = 2; i < Steps - 1; i += 2)
        {
            var size = StarSize * (1 + (StarGrowth * MathF.Max(0, 1 - (MathF.Abs(i - lit) / 2))));
            var along = Vector3.Normalize((edge[i + 1] - edge[i - 1]) with { Y = 0 });
            var place = edge[i] - (Vector3.Normalize(edge[i] with { Y = 0 }) * StarBefore) with { Y = edge[i].Y - StarHeight };
            view.Quads.Add(star, place, along * size, Vector3.UnitY * size, Color.White);
        }
    }

    void Paint(View view, int step)
    {
        var (left, right) = (edge[step], edge[step + 1]);
        var (leftStrength, rightStrength) = (StrengthAt(step), StrengthAt(step + 1));
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left with { Y = 0 }, Color = low.Fade(leftStrength) };
        quad[1] = new() { Position = right with { Y = 0 }, Color = low.Fade(rightStrength) };
        quad[2] = new() { Position = right, Color = Palette.Sun.Fade(rightStrength) };
        quad[3] = new() { Position = left, Color = Palette.Sun.Fade(leftStrength) };
    }

    static float StrengthAt(int point) => MathF.Min(1, MathF.Min(point, Steps - point) / FadingSteps);
}
