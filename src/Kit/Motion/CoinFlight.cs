using System.Numerics;
using Engine;

/// <summary>Animates coins or gems that jump up and then fly to a target.</summary>
public sealed class CoinFlight : Component
{
    const float JumpTime = 0.22f, Pull = 4200, SpreadTime = 0.4f, ThrowTime = 0.7f;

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

    static readonly ParticleSettings thrown = Coins with
    {
        SpawnRate = 6,
        Duration = 0.9f,
        Life = new(ThrowTime),
        Spread = 0,
        Gravity = 700,
        Size = new(46),
        FadeShare = 0.1f,
    };

    public static readonly ParticleSettings Gems = Coins with { Sprites = ["gem_piece"], Burst = 2, SpawnRate = 16 };

    /// <param name="arrived">Called when the first coin arrives.</param>
    public void Fly(Widget from, Widget to, Action? arrived = null) => Fly(Coins, from.Position, to, arrived);

    /// <summary>Throws coins to a target, one after another in an arc.</summary>
    public void FlyInTurn(Widget from, Widget to)
    {
        var way = (to.ScreenPosition - from.ScreenPosition) / App.Screen.Scale;
        var speed = way / ThrowTime + new Vector2(0, thrown.Gravity * ThrowTime / 2);
        Play(thrown with { Direction = new(speed, 0), Speed = new(speed.Length()) }, from.Position);
    }

    /// <summary>Sends a number of pieces to a target. They start at a position in the widgets' world space.</summary>
    public void Fly(ParticleSettings kind, Vector3 from, Widget to, int pieces) =>
        Fly(
            kind with { MaxParticles = pieces, Burst = pieces / 2, SpawnRate = pieces / SpreadTime / 2 },
            from, to, arrived: null);

    void Fly(ParticleSettings kind, Vector3 from, Widget to, Action? arrived)
    {
        var pull = new Magnet { Target = new(to.ScreenPosition, 0), Delay = JumpTime, Strength = Pull, FirstArrived = arrived };
        Play(kind, from, pull);
    }

    void Play(ParticleSettings kind, Vector3 from, Magnet? pull = null)
    {
        var flight = Owner.AddChild(new ParticleWidget("Flight", kind));
        flight.Position = from;
        flight.Cloud.Magnet = pull;
        flight.Ended = flight.Destroy;
        flight.Play();
    }
}
