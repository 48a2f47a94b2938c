/*
 * Adds a particle widget of falling paper pieces to a scene object and returns it, without calling
 * Play or setting Ended here. Calls share one settings record, and each copies it with its own
 * spawn width.
 */
using Engine;

public static class ConfettiExtensions
{
    /// <summary>
    /// Burst plus rate gives 24 + 44 × 2.6, about 138 pieces, which stays below the cap of 160.
    /// </summary>
    static readonly ParticleSettings paper = new()
    {
        Sprites =
        [
            "confetti_coral", "confetti_sun", "confetti_mint", "confetti_sky", "confetti_cream", "confetti_violet",
            "confetti_curl",
        ],
        MaxParticles = 160,
        Burst = 24,
        SpawnRate = 44,
        Duration = 2.6f,
        Life = new(3, 4.4f),
        Speed = new(90, 260),
        Direction = new(0, -1, 0),
        Spread = 35,
        Flutter = 0.7f,
        Gravity = 70,
        Size = new(24, 42),
        Spin = new(-240, 240),
        FadeOutFraction = 0.2f,
    };

    extension(SceneObject screen)
    {
        /// <summary>Adds falling confetti. x and y are the centre of the area in which it appears.</summary>
        public ParticleWidget Confetti(string name, float x, float y, float width = 760) =>
            screen.AddChild(new ParticleWidget(name, paper with { SpawnExtent = new(width, 40, 0) }, x, y));
    }
}
