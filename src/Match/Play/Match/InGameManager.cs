using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>
/// The match that is about to be played or is being played: screens fill it before they switch to the ballpark,
/// the servers' messages keep it current, and everything in play reads it.
/// </summary>
public sealed partial class InGameManager : BaseSingleton<InGameManager>
{
    const int RematchLimit = 3;
    const int SinglePitches = 10;

    readonly HashSet<int> visitedParks = [];
    int selectBaseballStadiumId;

    /// <summary>The paths of the pitches, read when a match starts: a patch may have brought others since the last one.</summary>
    public PitchCurves Curves { get; private set; } = null!;

    /// <summary>Everything random in play is drawn here, except for what only decorates.</summary>
    public InGameRandom Random { get; } = new();

    public GameMode GameMode
    {
        get;
        private set
        {
            field = value;
            Rules = ModeRules.Of(value);
        }
    }

    /// <summary>What the current mode is made of.</summary>
    public ModeRules Rules { get; private set; } = ModeRules.Of(default);

    /// <summary>The server of the running match.</summary>
    public ITcpClient? TcpClient { get; set; }

    public BaseballStadium? SelectBaseballStadium { get; set; }

    public int SelectBaseballStadiumId
    {
        get => selectBaseballStadiumId;
        set
        {
            selectBaseballStadiumId = value;
            SelectBaseballStadium = Tables.BaseballStadiumTable.Get(value);
        }
    }

    public Openingmission? SelectOpeningmission { get; set; }

    /// <summary>What the current mission asks for; null in all other modes.</summary>
    public OpeningMissionType? Task => (OpeningMissionType?)SelectOpeningmission?.OpmissionType;

    /// <summary>Successes in the current mission.</summary>
    public int OpeningCount { get; set; }

    public PitcherBasic? SelectPitcher { get; private set; }

    public int PitcherDifficulty { get; private set; }

    /// <summary>The pitcher's strength, which takes speed from hits; 0 for one who is as strong as the batter.</summary>
    public int BallPower { get; private set; }

    /// <summary>Kinds of pitches that the pitcher throws; match servers name them by their place here, from 1.</summary>
    public List<int> PitchingBallIds { get; } = [];

    /// <summary>The pitches that the server wants for this match, if it does.</summary>
    public IReadOnlyList<PitchingBallData>? PitchingBalls { get; private set; }

    /// <summary>Pitches left in single play.</summary>
    public int PitchingCount { get; set; }

    /// <summary>Matches against the current opponent.</summary>
    public int GameCount { get; private set; }

    public bool OpponentExist { get; set; }

    /// <summary>Nobody has won, because the rival couldn't help leaving.</summary>
    public bool IsRivalCutOff { get; set; }

    public bool IsRematch => OpponentExist && GameCount < RematchLimit;

    public bool GamePlay { get; set; }

    /// <summary>
    /// The ball item for the next pitches. It belongs to the match: some are played with the plain ball, whatever is in use.
    /// </summary>
    public int NextBallId { get; set; } = BallItem.Plain;

    /// <summary>Highest ability that the battle royale's room allows.</summary>
    public int LimitStatus { get; set; }

    public BattleRoyaleType RoyaleType { get; set; } = BattleRoyaleType.Light;

    public int StarCount { get; set; }

    /// <returns>Whether the player enters this park for the first time since the game was started.</returns>
    public bool VisitPark() => visitedParks.Add(selectBaseballStadiumId);

    /// <summary>A match is about to begin: nothing of the last one is left. Who plays it is set next.</summary>
    /// <param name="start">What the servers want it to be made of; null where they have no say.</param>
    public void Begin(GameMode mode, IMatchStart? start = null)
    {
        GameMode = mode;
        (GameCount, Win, Draw) = (0, false, false);
        (PlayGold, PlayCash) = (0, 0);
        SelectOpeningmission = null;
        SelectPitcher = null;
        Again = null;
        PitchingBallIds.Clear();
        if (start is not null)
            SetSelectPitcherId(start.PitcherId);
        PitcherDifficulty = start?.PitcherDifficulty ?? 0;
        BallPower = start?.BallPower ?? 0;
        PitchingBalls = start?.PitchingBalls;
        PvpTime = start?.GameTime ?? default;
        NextBallId = Rules.HasBallItems ? User.CurrentBallItemId : BallItem.Plain;
    }

    /// <summary>Begins another one like it from its result; none where that isn't for the player alone to say.</summary>
    public Action? Again { get; set; }

    /// <summary>The player is back in the lobby. What the match has brought can still be read.</summary>
    public void End() => GameMode = GameMode.None;

    /// <summary>One more match of the same players in the same park, or the first.</summary>
    public void CountGame()
    {
        GameCount++;
        GamePlay = true;
    }

    /// <summary>One of the chosen balls is thrown. After the last one the plain ball comes.</summary>
    public void UseUpBall()
    {
        if (User.ConsumeBallItem(NextBallId))
            NextBallId = BallItem.Plain;
    }

    public void SetSelectPitcherId(int id)
    {
        SelectPitcher = Tables.PitcherBasicTable.Item(id);
        if (SelectPitcher is not { } row)
            return;
        PitchingBallIds.Clear();
        PitchingBallIds.AddRange(row.BallIds());
    }

    /// <summary>One of the park's five pitchers, by their chances; the last one takes what the others leave.</summary>
    public void SetSelectPitcherId()
    {
        var park = SelectBaseballStadium ?? throw new InvalidOperationException("Choose a park before its pitcher.");
        var (pitcher, difficulty) = park.DrawPitcher(Tables, App.Current.Random.NextSingle());
        SetSelectPitcherId(pitcher.PitcherBasicId);
        PitcherDifficulty = difficulty;
    }

    /// <summary>The challenge's pitching machine with its thirty balls; places left empty repeat the first.</summary>
    public void SetChallengePitcher()
    {
        SelectPitcher = Tables.PitcherBasicTable.Item(SelectBaseballStadium?.PitcherId1 ?? 0);
        PitchingBallIds.Clear();
        if (SelectPitcher is null || Tables.MachineTable.Item(SelectPitcher.PitcherBasicId) is not { BallId1: > 0 } machine)
            return;
        PitchingBallIds.AddRange(machine.BallIds().Select(ball => ball > 0 ? ball : machine.BallId1));
    }

    /// <summary>Makes everything ready for a match, also for one more in the same park.</summary>
    public void SetStadiumData()
    {
        Curves = new(Tables.PitchingBallTable, App.Current.Assets.FindBytes);
        TotalScore = Rules.HasOpponent ? 2 * (SelectBaseballStadium?.GoalScore ?? 0) : 1_000_000;
        MyInfo.Init();
        foreach (var user in UserInfos)
            user.Init();
        ClearRecords();
        SetUserRank(reset: true);
        OpeningCount = 0;
        PitchingCount = SinglePitches;
    }
}
