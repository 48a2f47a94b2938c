using Engine;

/// <summary>Shows the gold and gems earned in this match. Gems are hidden until the player earns one.</summary>
public sealed class UIChallengeMoney : Component
{
    const float CountTime = 1;

    /// <summary>Half the distance between the rows for gold and gems.</summary>
    public const float HalfStep = 15;

    long nowDia, nowGold;

    public required Label DiaLb { get; init; }
    public required Label GoldLb { get; init; }

    public void Set(long dia, long gold)
    {
        DiaLb.Show(nowDia = dia);
        GoldLb.Show(nowGold = gold);
        DiaLb.Parent!.SetActive(dia > 0);
        PlaceGold();
    }

    public void ResetMoney(long dia, long gold)
    {
        Count(DiaLb, ref nowDia, dia);
        Count(GoldLb, ref nowGold, gold);
        PlaceGold();
    }

    /// <summary>Centres the gold vertically while no gems are shown.</summary>
    void PlaceGold()
    {
        var row = GoldLb.Parent!;
        row.LocalPosition = row.LocalPosition with { Y = HudTopBarLayout.RowY + (nowDia > 0 ? HalfStep : 0) };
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
