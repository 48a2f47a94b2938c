/// <summary>How somebody plays.</summary>
/// <param name="Visits">A day; boxes open in between.</param>
/// <param name="Matches">In each visit, by the time that a duel takes.</param>
/// <param name="Wins">Of a hundred duels.</param>
public sealed record Habit(string Name, int Visits, int Matches, int Wins)
{
    public static Habit Evening { get; } = new("20 minutes a day", Visits: 2, Matches: 4, Wins: 55);

    public static Habit Often { get; } = new("60 minutes a day", Visits: 4, Matches: 6, Wins: 58);

    /// <summary>Loses whatever he does.</summary>
    public static Habit Unlucky { get; } = new("20 minutes a day, and never a victory", Visits: 2, Matches: 4, Wins: 0);
}

/// <summary>Something worth telling of a day.</summary>
public readonly record struct DiaryLine(int Day, DiaryKind Kind, string Text)
{
    /// <summary>The player has got on.</summary>
    public bool IsProgress => Kind != DiaryKind.News;
}

public enum DiaryKind { News, Card, Goal, Park, League }
