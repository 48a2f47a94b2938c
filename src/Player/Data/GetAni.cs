using System.Numerics;

/// <summary>A gain that the lobby has still to show, by counting up and with flying coins.</summary>
public sealed class GetAni
{
    /// <summary>Something waits to be shown.</summary>
    public bool Set { get; set; }

    /// <summary>Gained since the last showing; below zero when more was spent.</summary>
    public long Num { get; set; }

    public CoinBurst BombType { get; set; }

    /// <summary>Where the coins start, in world units.</summary>
    public Vector3 StartPos { get; set; }

    public void Add(long change)
    {
        Num += change;
        Set = Num != 0;
    }

    public void Burst(CoinBurst type, Vector3 from) => (BombType, StartPos) = (type, from);

    public void Reset() => (Set, Num, BombType) = (false, 0, CoinBurst.None);
}

/// <summary>
/// Coins that fly into the purse: at most ten from a place of their own, as many as the gain is worth, or a few from the purse
/// itself.
/// </summary>
public enum CoinBurst { None, Small, Large }
