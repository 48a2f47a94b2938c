/// <summary>What happens to one of several people who play together.</summary>
public enum Fate
{
    PlaysOn,
    LosesTheLine,
    SleepsShortly,
    SleepsLong,
    ClosesTheGame,
    IsKilled,
    LogsInElsewhere,
    SetsTheClock,

    /// <summary>Presses the way out, where there is one.</summary>
    GoesBack,

    ClosesTheServers,
}

/// <summary>How far somebody has come on the way through a match.</summary>
public enum MatchMoment
{
    /// <summary>In the lobby, before the match or after it.</summary>
    AtHome,

    /// <summary>Nobody has been found yet.</summary>
    Waiting,

    /// <summary>All are known, and nobody bats yet.</summary>
    Meeting,

    Batting,

    /// <summary>The last ten seconds, and until the result is on the screen.</summary>
    Ending,

    Result,

    /// <summary>They want another match with the same rival.</summary>
    Rematch,
}
