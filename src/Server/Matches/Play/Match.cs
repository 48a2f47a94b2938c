using G.Util;
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A match of one to four players, from its announcement to the farewell. All bat at the same time, each in turns of their own;
/// here stand the clock, the scores and who is there. A mode says what points do, who is still in, and what is booked.
/// </summary>
abstract partial class Match
{
    public static readonly TimeSpan GameTime = TimeSpan.FromSeconds(90);

    readonly List<Rival> rivals = [];
    readonly FieldObjects objects;

    /// <param name="words">Makes the messages of the players' protocol.</param>
    protected Match(MatchHall hall, Vocabulary words, BaseballStadium park, IReadOnlyList<MatchSeat> seats)
    {
        (Id, Hall, Words, Park, Seats) = (hall.NextId(), hall, words, park, seats);
        (Pitcher, Difficulty) = park.DrawPitcher(hall.Tables, hall.Random.NextSingle());
        Pitches = Pitcher.DrawPitches(hall.Random);
        BallPower = Pitchers.PowerAgainst(seats.Select(static seat => seat.Batter.Stats), hall.Tables.GameModifier);
        objects = new(this);
        foreach (var seat in seats.Where(seat => seat.IsRival))
            rivals.Add(new(this, seat));
    }

    public int Id { get; }

    /// <summary>Proves after a lost connection that a player belongs here.</summary>
    public string Key { get; init; } = ConvertEx.ToBase62(new XXTea().Key);

    public MatchHall Hall { get; }

    public Vocabulary Words { get; }

    public BaseballStadium Park { get; }

    public IReadOnlyList<MatchSeat> Seats { get; }

    public PitcherBasic Pitcher { get; }

    public int BallPower { get; }

    /// <summary>Called when no person is left.</summary>
    public required Action Over { get; init; }

    public TimeSpan RemainTime => endsAt > Hall.Schedule.Now ? endsAt - Hall.Schedule.Now : TimeSpan.Zero;

    /// <summary>How many levels better than their own the rivals have batted in this game; 0 among people.</summary>
    protected float Effort => rivals.Count == 0 ? 0 : rivals.Average(static rival => rival.Effort);

    protected int Difficulty { get; }

    protected List<PitchingBallData> Pitches { get; }

    /// <summary>A person's seat, unless they have left it.</summary>
    public MatchSeat? SeatOf(long suid) => Seats.FirstOrDefault(seat => seat.Suid == suid && !seat.HasLeft && !seat.IsRival);

    public IEnumerable<MatchSeat> OthersThan(MatchSeat seat) => Seats.Where(other => other != seat);

    /// <summary>Whether another turn may begin for this player.</summary>
    public bool GoesOnFor(MatchSeat seat) => IsPlaying && RemainTime > TimeSpan.Zero && !seat.HasLeft && IsIn(seat);

    /// <summary>Who gets the skill of an object that this player strikes.</summary>
    public abstract MatchSeat VictimOf(MatchSeat striker);

    public virtual void Handle(MatchSeat seat, IMessage message)
    {
        switch (message)
        {
            case ILoadingEndQ: OnLoadingEnd(seat); break;
            case IGameStartQ: OnGameStart(seat); break;
            case IGameEndQ: OnGameEnd(seat); break;
            case IGameResultQ statistics: OnGameResult(seat, statistics); break;
            case IEmoticonQ emoticon: OnEmoticon(seat, emoticon.EmoticonId); break;
            case var _ when IsPlaying: HandlePlay(seat, message); break;
        }
    }

    public void ToAll(IMessage message)
    {
        foreach (var seat in Seats)
            seat.Send(message);
    }

    /// <summary>Tells everybody whom they meet.</summary>
    public void Begin()
    {
        StartGames();
        foreach (var seat in Seats)
            Announce(seat);
    }

    /// <summary>Writes a message about a player.</summary>
    public T About<T>(MatchSeat seat) where T : class, IOfPlayer
    {
        var message = Words.New<T>();
        message.PlayerId = seat.PlayerId;
        return message;
    }

    protected abstract void Announce(MatchSeat seat);

    /// <summary>The player may still win or lose something.</summary>
    protected abstract bool IsIn(MatchSeat seat);

    /// <summary>Moves points from the others to the player who has won them.</summary>
    protected abstract void Award(MatchSeat seat, int points);

    /// <summary>The match's end in plain values, to be booked outside of the gate.</summary>
    /// <param name="statistics">The player's own count; null for one who left.</param>
    protected abstract Func<IMessage> Book(MatchSeat seat, IGameResultQ? statistics);

    /// <summary>All begin with the same score.</summary>
    protected void StartGames()
    {
        foreach (var seat in Seats)
            seat.StartGame(Hall, Park);
        IsFinished = false;
        announcedAt = Hall.Schedule.Now;
        LimitLoading();
    }
}
