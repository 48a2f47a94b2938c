using Swingvale;

/// <summary>The player's gold and gems, each of a free and a bought part, and the stars for the win box.</summary>
public partial class UserData
{
    long freeGold;
    long chargeGold;
    long freeJewel;
    long chargeJewel;
    int winBoxStarCount;

    /// <summary>Gold or gems have changed: prices may show in another colour.</summary>
    public event Action? WalletChanged;

    // What the lobby has still to show of changes.
    public GetAni GoldAni { get; } = new();
    public GetAni JewelAni { get; } = new();
    public GetAni TrophyAni { get; } = new();
    public GetAni StarAni { get; } = new();

    public long Gold => freeGold + chargeGold;

    /// <summary>Gems.</summary>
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

    /// <summary>Stars for the win box.</summary>
    public int WinBoxStarCount
    {
        get => winBoxStarCount;
        set
        {
            StarAni.Add(value - winBoxStarCount);
            StarAni.Set = StarAni.Num > 0; // stars that went into an open box don't fly
            winBoxStarCount = value;
        }
    }

    /// <summary>Takes over the balances that a message carries.</summary>
    public void SetBalances(ISomeBalances balances)
    {
        if (balances is IGoldBalances gold)
            SetGold(gold.TotalFreeGold, gold.TotalGold);
        if (balances is IGemBalances gems)
            SetJewel(gems.TotalFreeCash, gems.TotalCash);
    }

    /// <summary>Servers have taken a price without telling what is left: what was earned goes first.</summary>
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
