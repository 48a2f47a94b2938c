using Engine;

/// <summary>Gold and gems that the current challenge has brought. They only grow; gems are seen from the first one on.</summary>
public sealed class UIChallengeMoney : Component
{
    const float CountTime = 1;

    /// <summary>Half the way from row to row.</summary>
    const float HalfStep = 15;

    long nowDia, nowGold;

    public required Label DiaLb { get; init; }
    public required Label GoldLb { get; init; }

    public void Set(long dia, long gold)
    {
        DiaLb.Show(nowDia = dia);
        GoldLb.Show(nowGold = gold);
        DiaLb.Parent!.SetActive(dia > 0);
        Place();
    }

    public void ResetMoney(long dia, long gold)
    {
        Count(DiaLb, ref nowDia, dia);
        Count(GoldLb, ref nowGold, gold);
        Place();
    }

    void Place()
    {
        var aside = nowDia > 0 ? HalfStep : 0; // gold alone has the middle
        GoldLb.Parent!.LocalPosition = GoldLb.Parent.LocalPosition with { Y = TopGaugeLayouts.RowY + aside };
        DiaLb.Parent!.LocalPosition = DiaLb.Parent.LocalPosition with { Y = TopGaugeLayouts.RowY - HalfStep };
    }

    static void Count(Label label, ref long now, long next)
    {
        if (next <= now)
            return;
        NumberCounter.Begin(label, now, next, CountTime);
        label.Parent!.Show();
        ((Widget)label.Parent).Pop(1.15f, 0.25f);
        now = next;
    }
}
