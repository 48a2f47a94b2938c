/*
 * Sends particles from one place to another in two ways. The Fly overloads let them burst out and
 * then give them an attractor at the target, while ThrowCoins uses no attractor and computes a
 * launch velocity that gravity bends onto the target. Both end in Play, which adds a new child for
 * each flight, so flights can overlap.
 */
using System.Numerics;
using Engine;

/// <summary>Animates coins or gems that jump up and then fly to a target.</summary>
public sealed class FlyingCoins : Component
{
    /// <summary>
    /// SpreadTime is also the divisor for the rate when Fly gets a number of pieces: 10 pieces give
    /// a burst of 5 and 12.5 per second, so 5 more in 0.4 s. This relies on settings whose Duration
    /// is SpreadTime.
    /// </summary>
    const float JumpTime = 0.22f, PullStrength = 4200, SpreadTime = 0.4f, ThrowTime = 0.7f;

    public static readonly ParticleSettings Coins = new()
    {
        Sprites = [.. Enumerable.Range(0, 8).Select(picture => $"coin_spin{picture}")],
        MaxParticles = 16,
        Burst = 1,
        SpawnRate = 34,
        Duration = SpreadTime,
        Life = new(2, 2),
        Speed = new(240, 420),
        Spread = 50,
        Size = new(40, 58),
        Spin = new(-90, 90),
    };

    /// <summary>
    /// Life must equal ThrowTime and Spread must stay 0, because ThrowCoins computes a single
    /// velocity that reaches the target at exactly that time.
    /// </summary>
    static readonly ParticleSettings thrownCoins = Coins with
    {
        SpawnRate = 6,
        Duration = 0.9f,
        Life = new(ThrowTime),
        Spread = 0,
        Gravity = 700,
        Size = new(46),
        FadeOutFraction = 0.1f,
    };

    public static readonly ParticleSettings Gems = Coins with { Sprites = ["gem_piece"], Burst = 2, SpawnRate = 16 };

    /// <param name="arrived">Called when the first coin arrives.</param>
    public void Fly(Widget from, Widget to, Action? arrived = null) => Fly(Coins, from.Position, to, arrived);

    /// <summary>Throws coins to a target, one after another in an arc.</summary>
    public void ThrowCoins(Widget from, Widget to)
    {
        var distance = (to.ScreenPosition - from.ScreenPosition) / App.Screen.Scale;
        // Gravity pulls a coin down by g × t² / 2, so g × t / 2 is added upwards: 700 × 0.7 / 2 =
        // 245.
        var speed = distance / ThrowTime + new Vector2(0, thrownCoins.Gravity * ThrowTime / 2);
        Play(thrownCoins with { Direction = new(speed, 0), Speed = new(speed.Length()) }, from.Position);
    }

    /// <summary>Lets particles fly from a position to a widget.</summary>
    public void Fly(ParticleSettings particles, Vector3 from, Widget to, int pieces) =>
        Fly(
            particles with { MaxParticles = pieces, Burst = pieces / 2, SpawnRate = pieces / SpreadTime / 2 },
            from, to, arrived: null);

    void Fly(ParticleSettings particles, Vector3 from, Widget to, Action? arrived)
    {
        // The target's position is read once, so a flight doesn't follow a widget that moves
        // later.
        var magnet = new ParticleAttractor
        {
            Target = new(to.ScreenPosition, 0),
            Delay = JumpTime,
            Strength = PullStrength,
            FirstArrived = arrived,
        };
        Play(particles, from, magnet);
    }

    void Play(ParticleSettings particles, Vector3 from, ParticleAttractor? magnet = null)
    {
        var flight = Owner.AddChild(new ParticleWidget("Flight", particles));
        flight.Position = from;
        flight.Particles.Attractor = magnet;
        flight.Ended = flight.Destroy;
        flight.Play();
    }
}
