using Engine;

/// <summary>Shows fireworks behind the batter at regular intervals, unless a popup or a video covers the home page.</summary>
public sealed class Fireworks : Component
{
    const float Period = 15, BetweenShots = 1;
    const string Sound = "Sound/FX/Effect_Firework_";

    static readonly ParticleSettings burst = new()
    {
        Sprites = ["star_sun", "star_coral", "star_mint", "star_sky"],
        MaxParticles = 44,
        SpawnRate = 440, // if all stars appeared at once, their outlines would form a dark ball
        Duration = 0.1f,
        Life = new(0.9f, 1.5f),
        Speed = new(120, 420),
        Drag = 0.8f,
        Gravity = 130,
        Size = new(14, 32),
        Spin = new(-180, 180),
        EndSize = 0.3f,
    };

    public required ParticleWidget[] Shots { get; init; }

    static bool IsSeen => UIManager.Instance.GetPopupCount() == 0 && !Global.Instance.AdShowing;

    protected override void OnShown() => StartCoroutine(EffectLoop());

    IEnumerator<Wait> EffectLoop()
    {
        while (true)
        {
            for (var shot = 0; shot < Shots.Length && IsSeen; shot++)
            {
                Shots[shot].Play();
                AudioManager.Instance.PlaySFX($"{Sound}{shot + 1}", 0.3f);
                yield return Wait.Seconds(BetweenShots);
            }
            yield return Wait.Seconds(Period - Shots.Length * BetweenShots);
        }
    }

    public static Fireworks Build(Widget sky) => sky.Attach(new Fireworks
    {
        Shots =
        [
            sky.AddChild(new ParticleWidget("First", burst, 210, 250)),
            sky.AddChild(new ParticleWidget("Second", burst, 660, 190)),
        ],
    });
}
