using Swingvale;

/// <summary>The number of copies of a card and the amount of gold that a level-up costs.</summary>
public readonly record struct LevelCost(int Cards, int Gold);

/// <summary>A card's level and number of spare copies. The result of a level-up also contains its price in gold.</summary>
public readonly record struct CardLevel(int Level, int Count, long Gold = 0);

/// <summary>Calculates card levels and the cost of level-ups, for both the game and the server.</summary>
public static class CardLevelCalculator
{
    /// <summary>Returns the cost to raise a card to a level from the one below, or null if there is no such level.</summary>
    public static LevelCost? GetCost(TableManager tables, CardType type, int basicId, int level) => type switch
    {
        CardType.Batter when tables.BatterTable.Get(basicId, level) is { } row =>
            new(row.BatterUpgradeCard, row.BatterUpgradeGold),
        CardType.Equipment when tables.EquipmentTable.Get(basicId, level) is { } row =>
            new(row.EquipUpgradeCard, row.EquipUpgradeGold),
        CardType.Skill when tables.SkillTable.Get(basicId, level) is { } row =>
            new(row.SkillUpgradeCard, row.SkillUpgradeGold),
        _ => null,
    };

    /// <summary>Returns the maximum level of cards of a grade, or 0 if the tables don't contain the grade.</summary>
    public static int GetMaxLevel(TableManager tables, GradeType grade) => tables.CardMaxLevelTable.Get(grade)?.MaxLevel ?? 0;

    /// <summary>Returns the number of copies needed to get from the given level to the maximum.</summary>
    public static int GetCardsToMaxLevel(TableManager tables, CardType type, int basicId, int level)
    {
        var cards = 0;
        for (var next = level + 1; next <= GetMaxLevel(tables, type, basicId); next++)
            cards += GetCost(tables, type, basicId, next)?.Cards ?? 0;
        return cards;
    }

    /// <summary>Returns the highest level that the spare copies are enough for, with the total price in gold.</summary>
    public static CardLevel GetReachableLevel(TableManager tables, CardType type, int basicId, CardLevel now)
    {
        var reached = now with { Gold = 0 };
        for (var next = now.Level + 1; next <= GetMaxLevel(tables, type, basicId); next++)
        {
            if (GetCost(tables, type, basicId, next) is not { } cost)
                continue;
            if (reached.Count < cost.Cards)
                break;
            reached = new(next, reached.Count - cost.Cards, reached.Gold + cost.Gold);
        }
        return reached;
    }

    /// <summary>Raises a card by one level if the player has enough spare copies and gold.</summary>
    /// <param name="result">The card after the level-up, with the price. After a failure, the unchanged card.</param>
    public static Result LevelUp(TableManager tables, CardType type, int basicId, CardLevel now, long gold, out CardLevel result)
    {
        result = now with { Gold = 0 };
        if (now.Level >= GetMaxLevel(tables, type, basicId) || GetCost(tables, type, basicId, now.Level + 1) is not { } cost)
            return Result.CardLevelUpFailed;
        if (now.Count < cost.Cards)
            return Result.CardLevelUpInsufficientCount;
        if (gold < cost.Gold)
            return Result.CardLevelUpInsufficientGold;
        result = new(now.Level + 1, now.Count - cost.Cards, cost.Gold);
        return Result.OK;
    }

    static int GetMaxLevel(TableManager tables, CardType type, int basicId) =>
        GetMaxLevel(tables, CardInfo.Of(tables, type, basicId).Grade);
}
