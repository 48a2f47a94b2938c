using Engine;

/// <summary>What a card does, a line each. Where two levels are told, each has a column, with its name over it.</summary>
public sealed class CardStatTable : Component
{
    const int MostLines = 8, MostLarge = 3;
    const float HeadHeight = 54, LargeGap = 5, BelowLarge = 14;

    /// <summary>Where the two columns end.</summary>
    const float Right = LobbyCardInfoLayout.InnerWidth / 2 - 16, Middle = Right - 146;

    /// <summary>In the order of the card's table.</summary>
    List<CardStat> stats = [];

    /// <summary>How many of them decide: they come first.</summary>
    int large;

    public required CardInfoStatUI[] Lines { get; init; }

    /// <summary>Over the columns: the level that the player has, and the later one.</summary>
    public required Label LevelNow { get; init; }
    public required Label LevelThen { get; init; }

    /// <summary>From its upper edge to the end of the last line.</summary>
    public float Height { get; private set; }

    /// <param name="own">As the player has the card.</param>
    /// <param name="shown">The same, or the card at a later level.</param>
    public void Setting(UserCardData own, UserCardData shown)
    {
        var isAhead = shown.Level > own.Level;
        stats = CardStats.Of(shown);
        if (shown is UserEquipmentCard)
            stats.RemoveAll(static stat => stat.IsNothing);
        large = stats.Take(MostLarge).TakeWhile(static stat => !stat.IsSkill).Count();
        var other = isAhead ? CardStats.Of(own) : shown.CanRise ? CardStats.Of(shown, shown.Level + 1) : [];
        for (var i = 0; i < Lines.Length; i++)
        {
            Lines[i].Owner.SetActive(i < stats.Count);
            if (i < stats.Count)
                ShowLine(Lines[i], stats[i], Same(stats[i], other), isAhead, isLarge: i < large);
        }
        LevelNow.Show(SysMessageType.Common_Level, own.Level);
        LevelThen.Write($"→ {TextOf(SysMessageType.Common_Level, isAhead ? shown.Level : own.Level + 1)}");
        Arrange(isAhead);
    }

    /// <summary>Tells in which abilities it is better than the card beside it, and in which that one is.</summary>
    public void Compare(CardStatTable beside)
    {
        for (var i = 0; i < large; i++)
        {
            Lines[i].Compare(Same(stats[i], beside.stats) is { } rival
                ? stats[i].Amount.CompareTo(rival.Amount)
                : stats[i].IsSum ? 1 : 0); // gear leaves out what it doesn't help with
        }
    }

    static void ShowLine(CardInfoStatUI line, CardStat stat, CardStat? other, bool isAhead, bool isLarge)
    {
        if (isAhead)
        {
            var isNew = other?.Value != stat.Value;
            line.Setting(stat, isNew && other is { Note: "" } ? other.Value : "", isNew, isAhead, isLarge);
            return;
        }
        var gain = other is null ? "" : stat.RiseTo(other);
        var opens = gain.Length == 0 && other is not null && stat.IsBelow(other);
        line.Setting(stat, gain, opens, isAhead, isLarge);
    }

    static CardStat? Same(CardStat stat, List<CardStat> others) => others.Find(other => other.Title == stat.Title);

    void Arrange(bool isAhead)
    {
        var hasTwo = Lines.Take(stats.Count).Any(static line => line.Aside.Text.Length > 0);
        LevelNow.SetActive(hasTwo);
        LevelThen.SetActive(hasTwo);
        var top = -HeadHeight;
        for (var i = 0; i < stats.Count; i++)
        {
            var isLarge = i < large;
            if (i == large)
                top -= BelowLarge;
            Lines[i].Place(top, isLarge);
            Lines[i].PlaceValues(hasTwo && !isAhead ? Middle : Right, isAhead ? Middle : Right);
            top -= isLarge ? CardInfoStatUI.LargeHeight + LargeGap : CardInfoStatUI.SmallHeight;
        }
        Height = -top;
    }

    public static CardStatTable Build(Widget sheet, float top)
    {
        const float headY = 18 - HeadHeight, headRoom = 100;
        var table = sheet.Group("Table", 0, top);
        var lines = new CardInfoStatUI[MostLines];
        for (var i = lines.Length - 1; i >= 0; i--) // upper ones lie over lower ones, and their explanations with them
            lines[i] = CardInfoStatUI.Build(table, $"Stat{i}");
        return table.Attach(new CardStatTable
        {
            Lines = lines,
            LevelNow = table.Label("Now", Middle, headY, headRoom, Style.Heavy(18, Palette.StoneShade), "", TextAlign.Right),
            LevelThen = table.Label("Then", Right, headY, headRoom, Style.Heavy(18, CardInfoStatUI.Gain), "", TextAlign.Right),
        });
    }
}
