using Swingvale;

/// <summary>Adds up the bought and the free part of a player's gold and gems.</summary>
public static class CurrencyBalancesExtensions
{
    extension(ICurrencyBalances balances)
    {
        public long AllGold => balances.TotalGold + balances.TotalFreeGold;

        public long AllGems => balances.TotalCash + balances.TotalFreeCash;
    }
}
