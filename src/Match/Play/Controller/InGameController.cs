using Engine;

/// <summary>
/// Controls a match from the entrance to the result. A turn consists of a wait, a pitch, and possibly a swing and a batted ball
/// with its points. The game mode or the match server decides what happens after each turn.
/// </summary>
public sealed partial class InGameController : ControllerBase
{
    PlayerSceneObjects? mine;

    // The HUD and the stage. Until they have been created, empty implementations are used.
    public IMatchHud UiInGame { get; set; } = new NullMatchHud();
    public IMatchPresentation Stage { get; set; } = new NullMatchPresentation();

    /// <summary>The panel with the aiming cursor and the touch areas.</summary>
    public required Panel Screen { get; init; }

    /// <summary>The parts of <see cref="Screen"/> that players can see, such as the aiming cursor. Cutscenes hide them.</summary>
    public required Widget Marks { get; init; }

    public required StrikeZone StrikeZone { get; init; }
    public required HitCursor HitCursor { get; init; }
    public required InGameOperation Operation { get; init; }
    public required HittingBallManager HittingBallMgr { get; init; }
    public required ZoneManager ZoneMgr { get; init; }
    public required NewBallScore BallScore { get; init; }
    public required Booster Booster { get; init; }
    public required HitRatingDisplay HitFeedback { get; init; }
    public required ChallengeMatch Challenge { get; init; }
    public required MatchEndSequence Ending { get; init; }

    /// <summary>The local player's batter, pitcher and ball. They are set during loading.</summary>
    public PlayerSceneObjects Mine
    {
        get => mine ?? throw new InvalidOperationException("The player's characters must be loaded before the match starts.");
        set => mine = value;
    }

    /// <summary>The opponents' batters, pitchers and balls. Unused places are null.</summary>
    public PlayerSceneObjects?[] Opponents { get; } = new PlayerSceneObjects?[InGameManager.OpponentCount];

    public BallPark BallPark { get; set; } = new(BallPark.StandardFence);

    public IngameState State { get; private set; } = IngameState.Loading;

    public BallState BallState { get; set; }

    /// <summary>The current swing, or the last one.</summary>
    public Swing Swing { get; } = new();

    /// <summary>The objects that the current ball has hit, for the calculation of its points.</summary>
    public List<HittableObjectType> ColliderList { get; } = [];

    /// <summary>Whether play has started. This includes the countdown before the first pitch.</summary>
    public bool HasStarted { get; private set; }

    public bool Playing => HasStarted && !IsOver;

    public bool IsOver => State is IngameState.MatchOver or IngameState.GameResult or IngameState.GameEnd or IngameState.GameExit;

    /// <summary>The speed factor of the cursor. Opponents' skills can reduce it.</summary>
    public float Sensitivity { get; set; } = 1;

    /// <summary>Whether the player has just completed a series of home runs to left, centre and right field.</summary>
    public bool CyclingHR { get; set; }

    /// <summary>Whether the timed phase of the challenge is running.</summary>
    public bool OnScuffleMode => Challenge.IsTimed;

    static GameModifierTable Tuning => Tables.GameModifier;

    public PlayerSceneObjects? FindPlayerObjects(long playerId)
    {
        var index = Array.FindIndex(Match.UserInfos, user => user.PlayerId == playerId);
        return index >= 0 ? Opponents[index] : playerId == Match.MyInfo.PlayerId ? mine : null;
    }

    public override bool IsBatting => State is > IngameState.Loading and < IngameState.MatchOver;

    /// <summary>Does nothing, so that players don't leave a match by accident.</summary>
    public override void OnClickBack()
    {
    }

    protected override void OnCreated()
    {
        App.Scenes.ScreenRoot.AddChild(Screen);
        base.OnCreated();
    }

    protected override void OnDestroyed() => Screen.Destroy();

    protected override void OnFrame()
    {
        base.OnFrame();
        WatchConnection();
    }
}
