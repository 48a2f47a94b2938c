using Engine;

/// <summary>The list of a card's stats, with a second column if two levels are compared.</summary>
public sealed class CardStatsPanel : Component
{
    const int MaxLines = 8, MaxMainStats = 3;
    const float HeadHeight = 54, LargeGap = 5, MainStatsGap = 14;

    /// <summary>Right edges of the two columns with values.</summary>
    const float RightColumn = LobbyCardInfoLayout.InnerWidth / 2 - 16, MiddleColumn = RightColumn - 146;

    List<CardStat> stats = [];

    /// <summary>The number of main stats, which are shown in larger lines at the top.</summary>
    int mainCount;

    public required CardInfoStatUI[] Lines { get; init; }

    public required Label CurrentLevelLabel { get; init; }
    public required Label OtherLevelLabel { get; init; }

    public float Height { get; private set; }

    /// <param name="own">The card at its current level.</param>
    /// <param name="shown">The same card at the level to show, which can be higher.</param>
    public void Setting(UserCardData own, UserCardData shown)
    {
        var isFuture = shown.Level > own.Level;
        stats = CardStatFactory.Of(shown);
        if (shown is UserEquipmentCard)
            stats.RemoveAll(static stat => stat.IsEmpty);
        mainCount = stats.Take(MaxMainStats).TakeWhile(static stat => !stat.IsSkill).Count();
        var other = isFuture ? CardStatFactory.Of(own) : shown.CanLevelUp ? CardStatFactory.Of(shown, shown.Level + 1) : [];
        for (var i = 0; i < Lines.Length; i++)
        {
            Lines[i].Owner.SetActive(i < stats.Count);
            if (i < stats.Count)
                ShowLine(Lines[i], stats[i], FindSame(stats[i], other), isFuture, isLarge: i < mainCount);
        }
        CurrentLevelLabel.Show(SysMessageType.Common_Level, own.Level);
        OtherLevelLabel.Write($"→ {TextOf(SysMessageType.Common_Level, isFuture ? shown.Level : own.Level + 1)}");
        Arrange(isFuture);
    }

    /// <summary>Marks the main stats that are better or worse than those of the card shown beside this one.</summary>
    public void Compare(CardStatsPanel neighbour)
    {
        for (var i = 0; i < mainCount; i++)
        {
            Lines[i].Compare(FindSame(stats[i], neighbour.stats) is { } rival
                ? stats[i].Amount.CompareTo(rival.Amount)
                : stats[i].IsAdditive ? 1 : 0);
        }
    }

    static void ShowLine(CardInfoStatUI line, CardStat stat, CardStat? other, bool isFuture, bool isLarge)
    {
        if (isFuture)
        {
            var isNew = other?.Value != stat.Value;
            line.Setting(stat, isNew && other is { Note: "" } ? other.Value : "", isNew, isFuture, isLarge);
            return;
        }
        var gain = other is null ? "" : stat.FormatGain(other);
        var isUnlocked = gain.Length == 0 && other is not null && stat.IsBelow(other);
        line.Setting(stat, gain, isUnlocked, isFuture, isLarge);
    }

    static CardStat? FindSame(CardStat stat, List<CardStat> others) => others.Find(other => other.Title == stat.Title);

    void Arrange(bool isFuture)
    {
        var hasTwo = Lines.Take(stats.Count).Any(static line => line.OtherLevelValueLabel.Text.Length > 0);
        CurrentLevelLabel.SetActive(hasTwo);
        OtherLevelLabel.SetActive(hasTwo);
        var top = -HeadHeight;
        for (var i = 0; i < stats.Count; i++)
        {
            var isLarge = i < mainCount;
            if (i == mainCount)
                top -= MainStatsGap;
            Lines[i].Place(top, isLarge);
            Lines[i].PlaceValues(hasTwo && !isFuture ? MiddleColumn : RightColumn, isFuture ? MiddleColumn : RightColumn);
            top -= isLarge ? CardInfoStatUI.LargeHeight + LargeGap : CardInfoStatUI.SmallHeight;
        }
        Height = -top;
    }

    public static CardStatsPanel Build(Widget sheet, float top)
    {
        const float headY = 18 - HeadHeight, headRoom = 100;
        var table = sheet.Group("Table", 0, top);
        var lines = new CardInfoStatUI[MaxLines];
        for (var i = lines.Length - 1; i >= 0; i--) // from the bottom up, so that upper lines are drawn in front of lower ones
            lines[i] = CardInfoStatUI.Build(table, $"Stat{i}");
        return table.Attach(new CardStatsPanel
        {
            Lines = lines,
            CurrentLevelLabel = table.Label(
                "Now", MiddleColumn, headY, headRoom, Style.Bold(18, Palette.StoneShade), "", TextAlign.Right),
            OtherLevelLabel = table.Label("Then", RightColumn, headY, headRoom, Style.Bold(18, CardInfoStatUI.GainColor), "",
                TextAlign.Right),
        });
    }
}
