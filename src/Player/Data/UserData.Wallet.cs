using Swingvale;

/// <summary>The player's gold and gems, and the gains that the lobby hasn't animated yet.</summary>
public partial class UserData
{
    readonly CurrencyBalance gold, gems;

    public event Action? WalletChanged;

    public GetAni GoldAni => gold.Gain;

    public GetAni JewelAni => gems.Gain;

    public GetAni TrophyAni { get; } = new();

    public GetAni StarAni { get; } = new();

    public long Gold => gold.Total;

    public long Jewel => gems.Total;

    public long FreeGold
    {
        get => gold.Free;
        set => gold.Set(value, gold.Charge);
    }

    public long ChargeGold
    {
        get => gold.Charge;
        set => gold.Set(gold.Free, value);
    }

    public long FreeJewel
    {
        get => gems.Free;
        set => gems.Set(value, gems.Charge);
    }

    public long ChargeJewel
    {
        get => gems.Charge;
        set => gems.Set(gems.Free, value);
    }

    public void SetGold(long free, long charge) => gold.Set(free, charge);

    public void SetJewel(long free, long charge) => gems.Set(free, charge);

    public void SetBalances(ICurrencyBalanceUpdate balances)
    {
        if (balances is IGoldBalances ofGold)
            gold.Set(ofGold.TotalFreeGold, ofGold.TotalGold);
        if (balances is IGemBalances ofGems)
            gems.Set(ofGems.TotalFreeCash, ofGems.TotalCash);
    }

    /// <summary>Deducts a price from the player's balance.</summary>
    public void Pay(long gold = 0, long gems = 0)
    {
        this.gold.Pay(gold);
        this.gems.Pay(gems);
    }

    /// <summary>Discards the photo and all animations of gains, except for boxes that the home page hasn't shown yet.</summary>
    public void ClearPendingGains()
    {
        foreach (var gain in new[] { GoldAni, JewelAni, TrophyAni, StarAni })
            gain.Reset();
        foreach (var box in RewardBoxes)
            box.GetAni = BoxNotice.IsNew(box.Seq);
        Photo = null;
    }
}
