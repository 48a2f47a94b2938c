using System.Numerics;
using Engine;

/// <summary>The next home run's prize: a sign on a post over the announced third, which turns a little in the wind.</summary>
public sealed class PrizeSign : Visual
{
    const float Size = 5.8f, Raised = 3.2f, PostWidth = 0.35f, PostLength = 9;
    const float Sway = 0.75f, SwaysPerSecond = 0.22f;

    protected override void DrawInto(View view, Camera camera)
    {
        if (App.Assets.FindSprite("prize_target") is not { } sprite)
            return;
        var place = Owner.Position + new Vector3(0, Raised, 0);
        var angle = Sway * MathF.Sin((float)(App.Time.Now % 1000) * SwaysPerSecond * MathF.Tau);
        var right = Vector3.Normalize(camera.Owner.Right with { Y = 0 });
        view.Quads.Use(picture: null);
        view.Quads.Add(
            place - new Vector3(0, PostLength, 0) - (right * PostWidth / 2), right * PostWidth, new(0, PostLength, 0),
            Vector4.Zero, Palette.Ink);
        view.Quads.Add(sprite, place, right * (Size * MathF.Cos(angle)), new(0, Size, 0), Color.White);
    }
}

/// <summary>Golden light stands on the part of the fence over which the next home run has to fly.</summary>
public sealed class FenceLight : Visual
{
    const int Steps = 14;
    const float FadingSteps = 4;
    const float EdgeHeight = 0.7f, LightHeight = 8;
    const float Least = 0.45f, Most = 0.75f, WavesPerSecond = 0.5f, WaveStep = 0.09f;

    readonly Vector3[] edge = new Vector3[Steps + 1];

    /// <summary>Stands on the fence of this park, over a third of the field.</summary>
    public void Stand(BallPark park, PredictedHomerunArea area)
    {
        var (from, to) = FieldAreas.DirectionsOf(area);
        for (var i = 0; i <= Steps; i++)
            edge[i] = park.FenceTop(float.Lerp(from, to, i / (float)Steps));
    }

    protected override void DrawInto(View view, Camera camera)
    {
        view.Quads.Use(picture: null);
        for (var i = 0; i < Steps; i++)
        {
            Add(view, i, 0, EdgeHeight, 1, 1);
            Add(view, i, EdgeHeight, LightHeight, StrengthAt(i), 0);
        }
    }

    /// <summary>The light runs along the fence.</summary>
    float StrengthAt(int step)
    {
        var wave = MathF.Sin((((float)(App.Time.Now % 1000) * WavesPerSecond) - (step * WaveStep)) * MathF.Tau);
        return float.Lerp(Least, Most, (wave + 1) / 2);
    }

    /// <summary>Strengths at the lower and the upper edge; to both sides the light fades away.</summary>
    void Add(View view, int step, float low, float high, float lower, float upper)
    {
        var (left, right) = (edge[step], edge[step + 1]);
        var quad = view.Quads.Add();
        quad[0] = new() { Position = left + new Vector3(0, low, 0), Color = ColorAt(step, lower) };
        quad[1] = new() { Position = right + new Vector3(0, low, 0), Color = ColorAt(step + 1, lower) };
        quad[2] = new() { Position = right + new Vector3(0, high, 0), Color = ColorAt(step + 1, upper) };
        quad[3] = new() { Position = left + new Vector3(0, high, 0), Color = ColorAt(step, upper) };
    }

    static Color ColorAt(int point, float strength) =>
        Palette.Sun.Fade(strength * MathF.Min(1, MathF.Min(point, Steps - point) / FadingSteps));
}
