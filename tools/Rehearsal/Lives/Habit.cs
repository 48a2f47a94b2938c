/// <summary>How somebody plays.</summary>
/// <param name="Visits">A day; boxes open in between.</param>
/// <param name="Matches">In each visit, by the time that a duel takes.</param>
/// <param name="Hand">How well they bat.</param>
public sealed record Habit(string Name, int Visits, int Matches, BattingHand Hand)
{
    /// <summary>Comes on every day, or on each second, third, ...</summary>
    public int Every { get; init; } = 1;

    /// <summary>What they pay for with toy money, by its name at the till: they save for the first that is on sale.</summary>
    public string[] Wishes { get; init; } = [];

    /// <summary>The same habit with other luck leads another life.</summary>
    public int Luck { get; init; } = 1;

    public static BattingHand Good { get; } = new(0.030f, 0.036f);

    public static BattingHand Middling { get; } = new(0.060f, 0.090f);

    public static BattingHand Beginner { get; } = new(0.090f, 0.130f);

    /// <summary>By their names, for tables that compare them.</summary>
    public static IReadOnlyList<(string Name, BattingHand Hand)> Hands { get; } =
        [("good", Good), ("middling", Middling), ("beginner", Beginner)];

    public static Habit Evening { get; } = new("20 minutes a day", Visits: 2, Matches: 4, Middling);

    public static Habit Often { get; } = new("60 minutes a day", Visits: 4, Matches: 6, Middling);

    public static Habit Rarely { get; } = new("an hour every third day", Visits: 1, Matches: 24, Middling) { Every = 3 };

    /// <summary>Loses whatever they do.</summary>
    public static Habit Unlucky { get; } = new("20 minutes a day", Visits: 2, Matches: 4, new(0.3f, 0.5f));
}

/// <summary>Something worth telling of a day.</summary>
public readonly record struct DiaryLine(int Day, DiaryKind Kind, string Text)
{
    /// <summary>The player has got on.</summary>
    public bool IsProgress => Kind != DiaryKind.News;
}

public enum DiaryKind { News, Card, Goal, Park, League }

/// <summary>A match of somebody's life.</summary>
/// <param name="Mode">Such as "duels".</param>
/// <param name="IsClose">Fifteen seconds before its end one home run could still have turned it.</param>
/// <param name="HasLed">The player was ahead at that time.</param>
public readonly record struct PlayedMatch(int Day, string Mode, int StadiumId, bool IsWon, bool IsClose, bool HasLed);
