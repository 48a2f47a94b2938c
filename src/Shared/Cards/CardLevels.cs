using Swingvale;

/// <summary>What the step to a level costs.</summary>
public readonly record struct LevelCost(int Cards, int Gold);

/// <summary>A card's level with the spare cards that are left, and the gold that was paid on the way.</summary>
public readonly record struct CardLevel(int Level, int Count, long Gold = 0);

/// <summary>How cards rise. Screens show it, and the server charges by it.</summary>
public static class CardLevels
{
    /// <returns>Null when the card has no such level.</returns>
    public static LevelCost? CostOf(TableManager tables, CardType type, int basicId, int level) => type switch
    {
        CardType.Batter when tables.BatterTable.Get(basicId, level) is { } row =>
            new(row.BatterUpgradeCard, row.BatterUpgradeGold),
        CardType.Equipment when tables.EquipmentTable.Get(basicId, level) is { } row =>
            new(row.EquipUpgradeCard, row.EquipUpgradeGold),
        CardType.Skill when tables.SkillTable.Get(basicId, level) is { } row =>
            new(row.SkillUpgradeCard, row.SkillUpgradeGold),
        _ => null,
    };

    /// <returns>0 for a grade without levels: such cards never rise.</returns>
    public static int MaxLevelOf(TableManager tables, GradeType grade) => tables.CardMaxLevelTable.Get(grade)?.MaxLevel ?? 0;

    /// <summary>The cards that all levels above the current one cost together.</summary>
    public static int CardsToMax(TableManager tables, CardType type, int basicId, int level)
    {
        var cards = 0;
        for (var next = level + 1; next <= MaxLevelOf(tables, type, basicId); next++)
            cards += CostOf(tables, type, basicId, next)?.Cards ?? 0;
        return cards;
    }

    /// <summary>How far the spare cards reach, and the gold that it takes. Levels that the tables lack are passed over.</summary>
    public static CardLevel Reachable(TableManager tables, CardType type, int basicId, CardLevel now)
    {
        var reached = now with { Gold = 0 };
        for (var next = now.Level + 1; next <= MaxLevelOf(tables, type, basicId); next++)
        {
            if (CostOf(tables, type, basicId, next) is not { } cost)
                continue;
            if (reached.Count < cost.Cards)
                break;
            reached = new(next, reached.Count - cost.Cards, reached.Gold + cost.Gold);
        }
        return reached;
    }

    /// <summary>Raises a card by one level, if its spare cards and the player's gold allow it.</summary>
    /// <param name="risen">The card afterwards, with the gold that is to be paid; unchanged and free after a refusal.</param>
    public static Result LevelUp(TableManager tables, CardType type, int basicId, CardLevel now, long gold, out CardLevel risen)
    {
        risen = now with { Gold = 0 };
        if (now.Level >= MaxLevelOf(tables, type, basicId) || CostOf(tables, type, basicId, now.Level + 1) is not { } cost)
            return Result.CardLevelUpFailed;
        if (now.Count < cost.Cards)
            return Result.CardLevelUpInsufficientCount;
        if (gold < cost.Gold)
            return Result.CardLevelUpInsufficientGold;
        risen = new(now.Level + 1, now.Count - cost.Cards, cost.Gold);
        return Result.OK;
    }

    static int MaxLevelOf(TableManager tables, CardType type, int basicId) =>
        MaxLevelOf(tables, CardFace.Of(tables, type, basicId).Grade);
}
