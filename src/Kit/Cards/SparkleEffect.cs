using System.Numerics;
using Engine;

/// <summary>Shows flashing sparks, for example on the most valuable cards.</summary>
public sealed class SparkleEffect : Component
{
    const float Period = 3.2f, FlashTime = 0.5f;
    const int AllStarSparks = 2;

    public required Image[] Sparks { get; init; }

    public void Set(int grade)
    {
        var count = (GradeType)grade switch
        {
            GradeType.Legend => Sparks.Length,
            GradeType.Allstar => AllStarSparks,
            _ => 0,
        };
        IsEnabled = count > 0;
        for (var i = 0; i < Sparks.Length; i++)
            Sparks[i].SetActive(i < count);
        Sparkle();
    }

    public static SparkleEffect Build(SceneObject card, float width, float height, float size)
    {
        ReadOnlySpan<Vector2> positions = [new(-0.36f, 0.3f), new(0.38f, -0.12f), new(0.3f, 0.38f), new(-0.4f, -0.2f)];
        var sparks = new Image[positions.Length];
        for (var i = 0; i < sparks.Length; i++)
            sparks[i] = card.Sprite($"Spark{i}", "spark", positions[i].X * width, positions[i].Y * height, size, size);
        return card.Attach(new SparkleEffect { Sparks = sparks });
    }

    protected override void OnFrame() => Sparkle();

    void Sparkle()
    {
        for (var i = 0; i < Sparks.Length && Sparks[i].IsActiveSelf; i++)
        {
            var passed = ((float)(App.Time.RealNow % Period) + i * Period / Sparks.Length) % Period / FlashTime;
            Sparks[i].LocalScale = new Vector3(passed < 1 ? MathF.Sin(passed * MathF.PI) : 0);
        }
    }
}
