namespace Swingvale;

/// <summary>
/// The player's money after a change. These are new balances, never differences.
/// Gems are called cash here; what a player has is the bought and the free part together.
/// </summary>
public interface IBalances
{
    /// <summary>Bought gold.</summary>
    long TotalGold { get; set; }

    /// <summary>Bought gems.</summary>
    long TotalCash { get; set; }

    long TotalFreeGold { get; set; }

    long TotalFreeCash { get; set; }
}

/// <summary>Balances after something was granted, with what it was.</summary>
public interface IGrant : IBalances
{
    List<ItemData>? Items { get; set; }
}
