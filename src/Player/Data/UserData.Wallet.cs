using Swingvale;

/// <summary>The player's gold and gems, each split into a free and a purchased part, and the stars for the win box.</summary>
public partial class UserData
{
    long freeGold;
    long chargeGold;
    long freeJewel;
    long chargeJewel;
    int winBoxStarCount;

    /// <summary>Raised when the amount of gold or gems has changed.</summary>
    public event Action? WalletChanged;

    // Changes that the lobby hasn't animated yet.
    public GetAni GoldAni { get; } = new();
    public GetAni JewelAni { get; } = new();
    public GetAni TrophyAni { get; } = new();
    public GetAni StarAni { get; } = new();

    public long Gold => freeGold + chargeGold;

    public long Jewel => freeJewel + chargeJewel;

    public long FreeGold
    {
        get => freeGold;
        set => SetGold(free: value, charge: chargeGold);
    }

    public long ChargeGold
    {
        get => chargeGold;
        set => SetGold(free: freeGold, charge: value);
    }

    public long FreeJewel
    {
        get => freeJewel;
        set => SetJewel(free: value, charge: chargeJewel);
    }

    public long ChargeJewel
    {
        get => chargeJewel;
        set => SetJewel(free: freeJewel, charge: value);
    }

    public int WinBoxStarCount
    {
        get => winBoxStarCount;
        set
        {
            StarAni.Add(value - winBoxStarCount);
            StarAni.Set = StarAni.Num > 0; // no animation if the stars were used to open a box
            winBoxStarCount = value;
        }
    }

    public void SetBalances(IBalanceUpdate balances)
    {
        if (balances is IGoldBalances gold)
            SetGold(gold.TotalFreeGold, gold.TotalGold);
        if (balances is IGemBalances gems)
            SetJewel(gems.TotalFreeCash, gems.TotalCash);
    }

    /// <summary>Deducts a price for which the server sends no new balance. The free part is used first.</summary>
    public void Pay(long gold = 0, long gems = 0)
    {
        var (earnedGold, earnedGems) = (Math.Min(freeGold, gold), Math.Min(freeJewel, gems));
        SetGold(freeGold - earnedGold, chargeGold - (gold - earnedGold));
        SetJewel(freeJewel - earnedGems, chargeJewel - (gems - earnedGems));
    }

    public void SetGold(long free, long charge)
    {
        GoldAni.Add(free + charge - Gold);
        (freeGold, chargeGold) = (free, charge);
        WalletChanged?.Invoke();
    }

    public void SetJewel(long free, long charge)
    {
        JewelAni.Add(free + charge - Jewel);
        (freeJewel, chargeJewel) = (free, charge);
        WalletChanged?.Invoke();
    }
}
