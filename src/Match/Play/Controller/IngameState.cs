public enum IngameState
{
    Loading = -1,
    TeamPreview = 0,

    /// <summary>The player is batting.</summary>
    HitterView = 1,

    MatchOver = 2,
    GameResult = 3,
    GameEnd = 4,
    Disconnect = 5,
    ReadyWait = 6,

    /// <summary>The match was abandoned. No other state follows.</summary>
    GameExit = 7,

    None = 8,
}

/// <summary>Whether the pitched ball, the batted ball or no ball is in play.</summary>
public enum BallState { None, PitchingBall, HittingBall, TestStop }
