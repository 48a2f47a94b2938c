using Engine;

/// <summary>The place where a box lands, with a lit circle, a cloud of dust and sparks.</summary>
public sealed class BoxLandingEffect : Component
{
    static readonly ParticleSettings dust = new()
    {
        Sprites = ["smoke1", "smoke2", "smoke3"],
        MaxParticles = 26,
        Burst = 20,
        Duration = 0.05f,
        Life = new(0.5f, 1),
        Speed = new(160, 620),
        Spread = 88,
        SpawnExtent = new(270, 8, 0),
        Size = new(50, 120),
        EndSize = 1.7f,
        Spin = new(-60, 60),
        Drag = 0.9f,
        FadeOutFraction = 0.8f,
    };

    static readonly ParticleSettings sparks = new()
    {
        Sprites = ["spark"],
        MaxParticles = 10,
        SpawnRate = 5,
        Life = new(0.5f, 0.9f),
        Speed = new(0, 12),
        SpawnExtent = new(380, 250, 0),
        Size = new(36, 96),
        EndSize = 0.1f,
        FadeOutFraction = 0.7f,
    };

    public required ParticleWidget Dust { get; init; }
    public required ParticleWidget Sparks { get; init; }

    public void Land()
    {
        Dust.Play();
        Sparks.Play();
    }

    public void Leave() => Widget.FadeOut();

    /// <param name="y">Y position of the lower edge of the box.</param>
    internal static BoxLandingEffect Build(Widget screen, float y)
    {
        var stage = screen.Group("Stage", 0, y);
        stage.Sprite("Glow", "glow", 0, 190, 1200, 1000).Color = Color.Hex("FF7A5A");
        stage.Sprite("Circle", "stage_tangerine", 0, 14, 860, 190);
        return stage.Attach(new BoxLandingEffect
        {
            Dust = stage.AddChild(new ParticleWidget("Dust", dust, 0, 10)),
            Sparks = stage.AddChild(new ParticleWidget("Sparks", sparks, 0, 220)),
        });
    }
}
