/// <summary>Events that can happen to a player in a multiplayer match.</summary>
public enum MatchDisruption
{
    None,
    LosesConnection,
    SleepsBriefly,
    SleepsLong,
    ClosesTheGame,
    IsKilled,
    LogsInElsewhere,
    SetsTheClock,

    /// <summary>Presses the back or exit button, if there is one.</summary>
    GoesBack,

    ClosesTheServers,
}

/// <summary>The phases of a match, from a player's view.</summary>
public enum MatchPhase
{
    /// <summary>In the lobby, before or after the match.</summary>
    InLobby,

    Matchmaking,

    /// <summary>The opponents are known, but the match hasn't started.</summary>
    Starting,

    Batting,

    /// <summary>The last ten seconds of the match, and the time until the result is shown.</summary>
    Ending,

    Result,

    Rematch,
}
