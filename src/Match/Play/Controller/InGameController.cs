using Engine;

/// <summary>
/// Runs a match: from the entrance over turn after turn to the result. A turn is a wait, a pitch, perhaps a swing and
/// a batted ball with its points; how it goes on is a matter of the game mode, or of the server that the match runs on.
/// </summary>
public sealed partial class InGameController : ControllerBase
{
    const int Opponents = 3;

    PlayerSide? mine;

    // Where play is shown. The stage and the display put themselves here.
    public IInGameDisplay UiInGame { get; set; } = new NoDisplay();
    public IInGameStage Stage { get; set; } = new EmptyStage();

    /// <summary>What play draws on the screen and touches there: it hangs with the other screens.</summary>
    public required Panel Screen { get; init; }

    /// <summary>All of it that is seen. Where a film hides them, a finger may rest until the next ball.</summary>
    public required Widget Marks { get; init; }

    public required StrikeZone StrikeZone { get; init; }
    public required HitCursor HitCursor { get; init; }
    public required InGameOperation Operation { get; init; }
    public required HittingBallManager HittingBallMgr { get; init; }
    public required ZoneManager ZoneMgr { get; init; }
    public required NewBallScore BallScore { get; init; }
    public required Booster Booster { get; init; }
    public required ScuffleClock ScuffleClock { get; init; }

    /// <summary>The player's own figures, set when they are loaded.</summary>
    public PlayerSide Mine
    {
        get => mine ?? throw new InvalidOperationException("Load the own figures before the match starts.");
        set => mine = value;
    }

    /// <summary>Seats without a player are empty.</summary>
    public PlayerSide?[] Others { get; } = new PlayerSide?[Opponents];

    public BallPark BallPark { get; set; } = new(BallPark.StandardFence);

    public IngameState State { get; private set; } = IngameState.Loading;

    public BallState BallState { get; set; }

    /// <summary>The current swing, or the last one.</summary>
    public Swing Swing { get; } = new();

    /// <summary>Everything that the current ball has struck, for its points.</summary>
    public List<HittingColliderType> ColliderList { get; } = [];

    /// <summary>The first pitch is on its way, or was.</summary>
    public bool HasStarted { get; private set; }

    public bool Playing => HasStarted && !IsOver;

    /// <summary>Speed of the cursor: skills of the opponent slow it down.</summary>
    public float Sensitivity { get; set; } = 1;

    /// <summary>The last turn completed the round of the three fields.</summary>
    public bool CyclingHR { get; set; }

    /// <summary>The challenge's last minute.</summary>
    public bool OnScuffleMode { get; private set; }

    static GameModifierTable Tuning => Tables.GameModifier;

    bool IsOver => State is IngameState.MatchOver or IngameState.GameResult or IngameState.GameEnd or IngameState.GameExit;

    public PlayerSide? SideOf(long playerId)
    {
        var index = Array.FindIndex(Match.UserInfos, user => user.PlayerId == playerId);
        return index >= 0 ? Others[index] : playerId == Match.MyInfo.PlayerId ? mine : null;
    }

    public override bool IsBatting => State is > IngameState.Loading and < IngameState.MatchOver;

    /// <summary>Nobody leaves a match by accident.</summary>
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
