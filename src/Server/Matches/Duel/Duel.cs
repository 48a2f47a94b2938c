using G.Util;
using Swingvale;
using SwingvaleBattle;
using SwingvaleTable;

namespace Server;

/// <summary>
/// One duel from the match to the rematch or farewell. Both players bat at the same time, each in turns of his own; here
/// stand the clock and both scores.
/// </summary>
sealed partial class Duel
{
    const int PitchCount = 20;
    const int Cells = 9;
    const int MostGames = 3;
    const long NoWinner = -1;

    static readonly TimeSpan gameTime = TimeSpan.FromSeconds(90);

    /// <summary>How long a running turn may go on after the clock has run out.</summary>
    static readonly TimeSpan lastTurn = TimeSpan.FromSeconds(25);

    /// <summary>How long one person waits for another to load.</summary>
    static readonly TimeSpan longestLoading = TimeSpan.FromSeconds(60);

    /// <summary>How long a player who has lost the connection keeps the seat.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(70);

    readonly DuelHall hall;
    readonly BaseballStadium park;
    readonly DuelSeat[] seats;
    readonly Rival? rival;
    readonly FieldObjects objects;
    readonly PitcherBasic pitcher;
    readonly List<PitchingBallData> pitches = [];
    readonly int difficulty;
    readonly int ballPower;

    IDisposable? deadline;
    DateTimeOffset endsAt;
    int games;
    bool isPlaying;
    bool isFinished;
    long winner = NoWinner;

    public Duel(int id, DuelHall hall, BaseballStadium park, DuelSeat first, DuelSeat second)
    {
        (Id, this.hall, this.park) = (id, hall, park);
        seats = [first, second];
        Key = ConvertEx.ToBase62(new XXTea().Key);
        (pitcher, difficulty) = DrawPitcher();
        var kinds = BallKinds(pitcher);
        for (var i = 0; i < PitchCount; i++)
            pitches.Add(new() { StrikeZoneId = hall.Random.Next(Cells) + 1, BallType = hall.Random.Next(kinds.Count) + 1 });

        ballPower = (int)seats.Average(seat => seat.Batter.Stats.Power);
        objects = new(hall, park, ToAll);
        if (second.IsRival)
            rival = new Rival(hall, this, second, pitcher, ballPower);
    }

    public int Id { get; }

    /// <summary>Proves after a lost connection that a player belongs here.</summary>
    public string Key { get; }

    /// <summary>Called when nobody is left.</summary>
    public required Action Over { get; init; }

    public int GoalScore => park.GoalScore;

    public TimeSpan RemainTime => endsAt > hall.Schedule.Now ? endsAt - hall.Schedule.Now : TimeSpan.Zero;

    /// <summary>Another turn may begin.</summary>
    public bool GoesOn => isPlaying && !isFinished && RemainTime > TimeSpan.Zero
        && seats.All(seat => seat.Score > 0 && !seat.HasLeft);

    public bool Has(DuelSeat seat) => seats.Contains(seat);

    /// <summary>A person's seat, unless he has left it.</summary>
    public DuelSeat? SeatOf(long suid) => Array.Find(seats, seat => seat.Suid == suid && !seat.HasLeft && !seat.IsRival);

    public DuelSeat OpponentOf(DuelSeat seat) => seat == seats[0] ? seats[1] : seats[0];

    public void Handle(DuelSeat seat, Protocol message)
    {
        switch (message)
        {
            case LoadingEndQ: OnLoadingEnd(seat); break;
            case GameStartQ: OnGameStart(seat); break;
            case TurnStartQ turn when isPlaying: StartTurn(seat, turn.ConsumableBallBasicId); break;
            case TurnEndQ when isPlaying: EndTurn(seat); break;
            case ScoreResultQ score when isPlaying: OnScore(seat, score); break;
            case SkillObjectCrashQ crash when isPlaying: objects.Crash(seat, OpponentOf(seat), crash.ObjectId); break;
            case EmoticonQ emoticon: OnEmoticon(seat, emoticon.EmoticonId); break;
            case GameEndQ: OnGameEnd(seat); break;
            case GameResultQ statistics: OnGameResult(seat, statistics); break;
            case GameRetryQ: AskForRematch(seat); break;
            case GameOutQ: Leave(seat); break;
            default:
                if (isPlaying && Relay.Of(message) is { } relayed)
                    OpponentOf(seat).Send(relayed);
                if (isPlaying && message is PitchingStartQ pitch)
                    seat.ThrowBall(pitch.ConsumableBallBasicId);
                break;
        }
    }

    public void ToAll(Protocol message)
    {
        foreach (var seat in seats)
            seat.Send(message);
    }

    /// <summary>Tells both players whom they meet.</summary>
    public void Begin()
    {
        foreach (var seat in seats)
        {
            seat.StartGame(GoalScore);
            seat.Send(Announcement(seat.Purse));
        }
        LimitLoading();
    }

    BattleMatch Announcement(Purse purse) => new()
    {
        BattleId = Id,
        BattleKey = Key,
        UserInfo1 = seats[0].Profile,
        UserInfo2 = seats[1].Profile,
        PitcherId = pitcher.PitcherBasicId,
        BallPower = ballPower,
        PitcherDifficulty = difficulty,
        PitchingBalls = pitches,
        TotalGold = purse.Gold,
        TotalFreeGold = purse.FreeGold,
        GameTime = gameTime,
    };

    /// <summary>One of the ballpark's five pitchers, by their shares.</summary>
    (PitcherBasic, int Difficulty) DrawPitcher()
    {
        ReadOnlySpan<(int Id, int Difficulty, float Share)> choice =
        [
            (park.PitcherId1, park.Pitcher1Difficulty, park.PitcherId1Ratio),
            (park.PitcherId2, park.Pitcher2Difficulty, park.PitcherId2Ratio),
            (park.PitcherId3, park.Pitcher3Difficulty, park.PitcherId3Ratio),
            (park.PitcherId4, park.Pitcher4Difficulty, park.PitcherId4Ratio),
            (park.PitcherId5, park.Pitcher5Difficulty, 1),
        ];
        var draw = hall.Random.NextSingle();
        foreach (var (id, level, share) in choice)
        {
            draw -= share;
            if (draw < 0 && hall.Tables.PitcherBasicTable.Item(id) is { } row)
                return (row, level);
        }
        throw new InvalidDataException($"Ballpark {park.StadiumId} has no fifth pitcher: give it one in its table.");
    }

    /// <summary>Players' games number a pitcher's balls in this order, from 1.</summary>
    public static List<int> BallKinds(PitcherBasic pitcher) =>
    [
        .. new[]
        {
            pitcher.PitchingBallId1, pitcher.PitchingBallId2, pitcher.PitchingBallId3,
            pitcher.PitchingBallId4, pitcher.PitchingBallId5, pitcher.PitchingBallId6,
        }.Where(id => id > 0),
    ];
}
