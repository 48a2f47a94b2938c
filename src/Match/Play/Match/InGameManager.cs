using Engine;
using Swingvale;
using SwingvaleTable;

/// <summary>The current or next match, with its players, settings and records.</summary>
public sealed partial class InGameManager : BaseSingleton<InGameManager>
{
    const int RematchLimit = 3;
    const int SinglePitches = 10;

    readonly HashSet<int> visitedParks = [];
    int selectBaseballStadiumId;

    /// <summary>The flight paths of the pitches. They are loaded for each match, because a patch can change them.</summary>
    public PitchCurves PitchCurves { get; private set; } = null!;

    public InGameRandom Random { get; } = new();

    public GameMode GameMode
    {
        get;
        private set
        {
            field = value;
            Rules = GameModeRules.Of(value);
        }
    }

    public GameModeRules Rules { get; private set; } = GameModeRules.Of(default);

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

    /// <summary>The goal of the current mission, or null in all other modes.</summary>
    public OpeningMissionType? MissionGoal => (OpeningMissionType?)SelectOpeningmission?.OpmissionType;

    /// <summary>Number of successes in the current mission.</summary>
    public int OpeningCount { get; set; }

    public PitcherBasic? SelectPitcher { get; private set; }

    public int PitcherDifficulty { get; private set; }

    /// <summary>The pitcher's strength, which slows down hits. If 0, a strength that suits the batter is used.</summary>
    public int BallPower { get; private set; }

    /// <summary>The IDs of the pitches that the pitcher can throw.</summary>
    public List<int> PitchingBallIds { get; } = [];

    /// <summary>The sequence of pitches chosen by the server, or null.</summary>
    public IReadOnlyList<PitchingBallData>? PitchingBalls { get; private set; }

    /// <summary>Number of pitches left in the practice mode, in which only hit objects earn points.</summary>
    public int PitchingCount { get; set; }

    /// <summary>Number of matches against the current opponent, including this one.</summary>
    public int GameCount { get; private set; }

    public bool OpponentExist { get; set; }

    /// <summary>Whether the match ended in a draw because the opponent lost the connection.</summary>
    public bool IsOpponentDisconnected { get; set; }

    public bool IsRematch => OpponentExist && GameCount < RematchLimit;

    public bool GamePlay { get; set; }

    /// <summary>The ID of the ball for the next pitches. Some modes only use the plain ball.</summary>
    public int NextBallId { get; set; } = BallItem.Plain;

    /// <summary>The limit for the players' ability values in a battle royale.</summary>
    public int LimitStatus { get; set; }

    public BattleRoyaleType RoyaleType { get; set; } = BattleRoyaleType.Light;

    public int StarCount { get; set; }

    /// <summary>Records a visit to the ballpark. Returns whether it is the first one since the game was started.</summary>
    public bool MarkParkAsVisited() => visitedParks.Add(selectBaseballStadiumId);

    /// <summary>Starts a new match and resets the data of the previous one. The players are set afterwards.</summary>
    /// <param name="start">The settings from the server, or null if the mode needs none.</param>
    public void Begin(GameMode mode, IMatchStart? start = null)
    {
        GameMode = mode;
        (GameCount, Win, Draw) = (0, false, false);
        (PlayGold, PlayCash) = (0, 0);
        SelectOpeningmission = null;
        SelectPitcher = null;
        PlayAgain = null;
        PitchingBallIds.Clear();
        if (start is not null)
            SetSelectPitcherId(start.PitcherId);
        PitcherDifficulty = start?.PitcherDifficulty ?? 0;
        BallPower = start?.BallPower ?? 0;
        PitchingBalls = start?.PitchingBalls;
        PvpTime = start?.GameTime ?? default;
        NextBallId = Rules.HasBallItems ? User.CurrentBallItemId : BallItem.Plain;
    }

    /// <summary>A callback that starts another practice match, or null in other modes.</summary>
    public Action? PlayAgain { get; set; }

    /// <summary>Called when the player is back in the lobby. The results of the match can still be read.</summary>
    public void End() => GameMode = GameMode.None;

    /// <summary>Marks the match as running and increases <see cref="GameCount"/>. Also called for rematches.</summary>
    public void CountGame()
    {
        GameCount++;
        GamePlay = true;
    }

    /// <summary>Uses up one of the selected special balls. After the last one, the plain ball is selected.</summary>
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
        PitchingBallIds.AddRange(row.GetBallIds());
    }

    /// <summary>Selects one of the ballpark's pitchers at random.</summary>
    public void SetSelectPitcherId()
    {
        var park = SelectBaseballStadium ?? throw new InvalidOperationException("Select a ballpark before its pitcher.");
        var (pitcher, difficulty) = park.DrawPitcher(Tables, App.Current.Random.NextSingle());
        SetSelectPitcherId(pitcher.PitcherBasicId);
        PitcherDifficulty = difficulty;
    }

    /// <summary>Selects the pitching machine and its balls for the challenge mode.</summary>
    public void SetChallengePitcher()
    {
        SelectPitcher = Tables.PitcherBasicTable.Item(SelectBaseballStadium?.PitcherId1 ?? 0);
        PitchingBallIds.Clear();
        if (SelectPitcher is null || Tables.MachineTable.Item(SelectPitcher.PitcherBasicId) is not { BallId1: > 0 } machine)
            return;
        PitchingBallIds.AddRange(machine.GetBallIds().Select(ball => ball > 0 ? ball : machine.BallId1));
    }

    /// <summary>Prepares a match or a rematch in the selected ballpark.</summary>
    public void SetStadiumData()
    {
        PitchCurves = new(Tables.PitchingBallTable, App.Current.Assets.FindBytes);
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
