using Engine;

/// <summary>Gems and gold that the current challenge has brought. They only ever grow.</summary>
public sealed class UIChallengeMoney : Component
{
    const float CountTime = 1;
    long nowDia, nowGold;

    public required Label DiaLb { get; init; }
    public required Label GoldLb { get; init; }

    public void Set(long dia, long gold)
    {
        DiaLb.Show(nowDia = dia);
        GoldLb.Show(nowGold = gold);
    }

    public void ResetMoney(long dia, long gold)
    {
        Count(DiaLb, ref nowDia, dia);
        Count(GoldLb, ref nowGold, gold);
    }

    static void Count(Label label, ref long now, long next)
    {
        if (next <= now)
            return;
        NumberCounter.Begin(label, now, next, CountTime);
        ((Widget)label.Parent!).Pop(1.15f, 0.25f);
        now = next;
    }
}
