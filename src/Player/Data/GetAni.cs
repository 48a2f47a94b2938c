using System.Numerics;

/// <summary>A change of gold, gems, trophies or stars that the lobby hasn't animated yet.</summary>
public sealed class GetAni
{
    /// <summary>Whether there is a change that the lobby must animate.</summary>
    public bool Set { get; set; }

    /// <summary>The change of the balance. It is negative if the player has lost or spent more than they gained.</summary>
    public long Num { get; set; }

    public CoinBurstSize BombType { get; set; }

    /// <summary>The position on the screen from which the coins or gems fly to the balance.</summary>
    public Vector3 StartPos { get; set; }

    public void Add(long change)
    {
        Num += change;
        Set = Num != 0;
    }

    public void SetBurst(CoinBurstSize type, Vector3 from) => (BombType, StartPos) = (type, from);

    public void Reset() => (Set, Num, BombType) = (false, 0, CoinBurstSize.None);
}

/// <summary>How many coins or gems fly to the player's balance when a gain is animated.</summary>
public enum CoinBurstSize
{
    /// <summary>The default: up to ten coins or gems fly to the balance from the centre of the screen.</summary>
    None,

    /// <summary>Up to ten coins or gems fly to the balance from a given position.</summary>
    Small,

    /// <summary>Ten or more coins or gems, depending on the gain, fly to the balance from a given position.</summary>
    Large,
}
