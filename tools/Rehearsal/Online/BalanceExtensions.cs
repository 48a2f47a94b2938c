using Swingvale;

/// <summary>Adds up the bought and the free part of a player's gold and gems.</summary>
public static class BalanceExtensions
{
    extension(IBalances told)
    {
        public long AllGold => told.TotalGold + told.TotalFreeGold;

        public long AllGems => told.TotalCash + told.TotalFreeCash;
    }
}
