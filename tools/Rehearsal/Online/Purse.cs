using Swingvale;

/// <summary>What a player can spend: the bought and the free part of each money together.</summary>
public static class Purse
{
    extension(IBalances told)
    {
        public long AllGold => told.TotalGold + told.TotalFreeGold;

        public long AllGems => told.TotalCash + told.TotalFreeCash;
    }
}
