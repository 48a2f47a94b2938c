/// <summary>A simulated player's accuracy and playing times.</summary>
/// <param name="SessionsPerDay">Number of sessions on each day on which the player plays.</param>
/// <param name="DuelsPerSession">Length of a session, as a number of duels.</param>
public sealed record SimulatedPlayerProfile(
    string Name, int SessionsPerDay, int DuelsPerSession, BattingAccuracy BattingSkill)
{
    /// <summary>The player plays on one out of this many days.</summary>
    public int DayInterval { get; init; } = 1;

    /// <summary>Products to buy with toy money, in order. The player saves money if the next one is too expensive.</summary>
    public string[] ProductsToBuy { get; init; } = [];

    /// <summary>The random seed. Players with the same habits but different seeds progress differently.</summary>
    public int Seed { get; init; } = 1;

    public static BattingAccuracy Good { get; } = new(0.030f, 0.036f);

    public static BattingAccuracy Average { get; } = new(0.060f, 0.090f);

    public static BattingAccuracy Beginner { get; } = new(0.090f, 0.130f);

    /// <summary>All levels of accuracy with their names, for comparisons.</summary>
    public static IReadOnlyList<(string Name, BattingAccuracy Hand)> BattingSkills { get; } =
        [("good", Good), ("middling", Average), ("beginner", Beginner)];

    public static SimulatedPlayerProfile TwentyMinutesDaily { get; } = new(
        "20 minutes a day", SessionsPerDay: 2, DuelsPerSession: 4, Average);

    public static SimulatedPlayerProfile HourDaily { get; } = new(
        "60 minutes a day", SessionsPerDay: 4, DuelsPerSession: 6, Average);

    public static SimulatedPlayerProfile EveryThirdDay { get; } =
        new("an hour every third day", SessionsPerDay: 1, DuelsPerSession: 24, Average) { DayInterval = 3 };

    public static SimulatedPlayerProfile AlwaysLosing { get; } = new(
        "20 minutes a day", SessionsPerDay: 2, DuelsPerSession: 4, new(0.3f, 0.5f));
}

public readonly record struct SimulationLogEntry(int Day, SimulationLogEntryKind Kind, string Text)
{
    public bool IsProgress => Kind != SimulationLogEntryKind.News;
}

public enum SimulationLogEntryKind { News, Card, Goal, Park, League }

/// <summary>A match that a simulated player has played.</summary>
/// <param name="Mode">The mode's name in reports, such as "duels".</param>
/// <param name="IsClose">Whether one home run could have changed the result 15 seconds before the end.</param>
/// <param name="HasLed">Whether the player was ahead 15 seconds before the end.</param>
public readonly record struct PlayedMatch(int Day, string Mode, int StadiumId, bool IsWon, bool IsClose, bool HasLed);
