using System.Numerics;

/// <summary>A change of gold, gems, trophies or stars that the lobby hasn't animated yet.</summary>
public sealed class GetAni
{
    /// <summary>Whether the lobby still has to animate the change.</summary>
    public bool Set { get; set; }

    /// <summary>The amount to animate. It is negative if the player has spent more than they gained.</summary>
    public long Num { get; set; }

    public CoinBurstSize BombType { get; set; }

    /// <summary>The start position of the coins, in world units.</summary>
    public Vector3 StartPos { get; set; }

    public void Add(long change)
    {
        Num += change;
        Set = Num != 0;
    }

    public void SetBurst(CoinBurstSize type, Vector3 from) => (BombType, StartPos) = (type, from);

    public void Reset() => (Set, Num, BombType) = (false, 0, CoinBurstSize.None);
}

/// <summary>
/// Determines how coins fly to the player's balance. <c>Small</c> shows up to ten coins that start at a given position.
/// <c>Large</c> shows more coins for a larger gain. <c>None</c> shows up to ten coins that start at the balance itself.
/// </summary>
public enum CoinBurstSize { None, Small, Large }
