public enum IngameState
{
    Loading = -1,
    TeamPreview = 0,

    /// <summary>Turns are played.</summary>
    HitterView = 1,

    MatchOver = 2,
    GameResult = 3,
    GameEnd = 4,
    Disconnect = 5,
    ReadyWait = 6,

    /// <summary>The match was given up. Nothing follows.</summary>
    GameExit = 7,

    None = 8,
}

/// <summary>Which ball counts now.</summary>
public enum BallState { None, PitchingBall, HittingBall, TestStop }
