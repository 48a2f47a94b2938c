namespace Swingvale;

/// <summary>
/// The player's gems after a change. These are new balances, never differences.
/// Gems are called cash here; what a player has is the bought and the free part together.
/// </summary>
public interface IGemBalances
{
    /// <summary>Bought gems.</summary>
    long TotalCash { get; set; }

    long TotalFreeCash { get; set; }
}

/// <summary>All of the player's money after a change.</summary>
public interface IBalances : IGemBalances
{
    /// <summary>Bought gold.</summary>
    long TotalGold { get; set; }

    long TotalFreeGold { get; set; }
}

/// <summary>Balances after something was granted, with what it was.</summary>
public interface IGrant : IBalances
{
    List<ItemData>? Items { get; set; }
}
