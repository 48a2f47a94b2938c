using Engine;
using Swingvale;

/// <summary>
/// Shows details about a card that was found in a box. The progress bar for the next level grows with each copy. Copies that no
/// level needs are exchanged for gold.
/// </summary>
public sealed class RevealedCardPanel : Component
{
    const float CountTime = 1, FirstWait = 0.2f, MinSoundInterval = 0.07f;

    float before, after, need, neededForMax;
    long goldBefore, surplusGold;
    double lastSound;

    public required Label CardGrade { get; init; }
    public required Label CardType { get; init; }
    public required Label CardLevel { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>The note that the card has its highest level, or enough copies to reach it.</summary>
    public required Label LevelMaxObject { get; init; }

    /// <summary>The gold that the player gets for copies that aren't needed.</summary>
    public required Widget MaxGoldObject { get; init; }
    public required Label MaxTotalGold { get; init; }
    public required Label MaxGetGold { get; init; }

    /// <summary>
    /// Sets the card to show, and returns the gold that the player gets for copies that aren't needed. The numbers start counting
    /// when the component is shown.
    /// </summary>
    /// <param name="gold">The player's gold before this card.</param>
    public long Setting(ItemData item, UserCardData? card, long gold)
    {
        var appearance = RewardDisplayData.Of(item);
        CardGrade.Show(GradeTextsAndSprites.GetText((int)appearance.Grade));
        CardGrade.Style = CardGrade.Style with { Color = CardGlowColors.Of(appearance.Grade).Inner };
        CardType.Show(appearance.Kind);
        CardLevel.Show(SysMessageType.Common_Level, card?.Level ?? 0);
        after = card?.Count ?? 0;
        before = after - item.Count;
        need = card?.GetLevelUpCardNum() ?? 0;
        if (card is not null)
            LevelMaxObject.Show(card.EnoughCardsMessage);
        neededForMax = card?.GetMaxLevelNeedCard() ?? 0;
        goldBefore = gold;
        surplusGold = card?.SurplusGold ?? 0;
        return surplusGold;
    }

    protected override void OnShown()
    {
        LevelMaxObject.Hide();
        MaxGoldObject.Hide();
        CardLevel.Show();
        StartCoroutine(Fill());
    }

    IEnumerator<Wait> Fill()
    {
        var wasFull = neededForMax <= before;
        Gauge.Owner.SetActive(!wasFull);
        LevelMaxObject.SetActive(wasFull);
        Gauge.Set((long)before, (long)need);
        yield return Wait.Seconds(FirstWait);
        var speed = (after - before) / CountTime;
        for (var value = before; value < after && value < neededForMax;)
        {
            var next = MathF.Min(value + speed * App.Time.Delta, after);
            if ((int)next != (int)value)
                Count((int)next);
            value = next;
            yield return Wait.Frame;
        }
        if (after <= neededForMax && !wasFull)
        {
            Gauge.Set((long)after, (long)need);
            if (after >= need)
                Gauge.Widget.Pop();
            yield break;
        }
        Gauge.Owner.Hide();
        LevelMaxObject.Appear();
        if (surplusGold <= 0)
            yield break;
        yield return Wait.Seconds(1);
        LevelMaxObject.Hide();
        CardLevel.Hide();
        MaxGoldObject.Appear();
        MaxGetGold.Text = $"+{surplusGold:n0}";
        NumberCounter.Begin(MaxTotalGold, goldBefore, goldBefore + surplusGold, CountTime, delay: 0.3f);
        AudioManager.Instance.PlaySFX(MenuSounds.CoinsArrive);
    }

    void Count(int cards)
    {
        Gauge.Set(cards, (long)need);
        if (App.Time.Now - lastSound < MinSoundInterval)
            return;
        lastSound = App.Time.Now;
        AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
        Gauge.Widget.Pop(1.04f, 0.08f);
    }
}
