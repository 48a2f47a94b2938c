using System.Numerics;
using Engine;

/// <summary>
/// Sparks that flash on the best cards, one after another. All-star cards have two sparks and legends have all of them.
/// </summary>
public sealed class SparkleEffect : Component
{
    const float Turn = 3.2f, Flash = 0.5f;
    const int OfAllStars = 2;

    public required Image[] Sparks { get; init; }

    public void Set(int grade)
    {
        var count = (GradeType)grade switch
        {
            GradeType.Legend => Sparks.Length,
            GradeType.Allstar => OfAllStars,
            _ => 0,
        };
        Enabled = count > 0;
        for (var i = 0; i < Sparks.Length; i++)
            Sparks[i].SetActive(i < count);
        Sparkle();
    }

    public static SparkleEffect Build(SceneObject card, float width, float height, float size)
    {
        ReadOnlySpan<Vector2> places = [new(-0.36f, 0.3f), new(0.38f, -0.12f), new(0.3f, 0.38f), new(-0.4f, -0.2f)];
        var sparks = new Image[places.Length];
        for (var i = 0; i < sparks.Length; i++)
            sparks[i] = card.Sprite($"Spark{i}", "spark", places[i].X * width, places[i].Y * height, size, size);
        return card.Attach(new SparkleEffect { Sparks = sparks });
    }

    protected override void OnFrame() => Sparkle();

    void Sparkle()
    {
        for (var i = 0; i < Sparks.Length && Sparks[i].ActiveSelf; i++)
        {
            var passed = ((float)(App.Time.RealNow % Turn) + i * Turn / Sparks.Length) % Turn / Flash;
            Sparks[i].LocalScale = new Vector3(passed < 1 ? MathF.Sin(passed * MathF.PI) : 0);
        }
    }
}
