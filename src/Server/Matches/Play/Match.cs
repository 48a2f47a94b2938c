using G.Util;
using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>
/// A match of two or four players, who all bat at the same time. This class handles the clock, the scores and the connections.
/// Derived classes define the effect of points, when a player is out, and how results are saved.
/// </summary>
abstract partial class Match
{
    public static readonly TimeSpan GameTime = TimeSpan.FromSeconds(90);

    readonly List<BotPlayer> bots = [];
    readonly SkillObjectSpawner objects;

    protected Match(MatchServices services, MessageFactory messages, BaseballStadium park, IReadOnlyList<MatchParticipant> seats)
    {
        (Id, Services, Messages, Park, Seats) = (services.NextId(), services, messages, park, seats);
        (Pitcher, Difficulty) = park.DrawPitcher(services.Tables, services.Random.NextSingle());
        Pitches = Pitcher.DrawPitches(services.Random);
        BallPower = PitcherExtensions.CalculatePower(
            seats.Select(static seat => seat.Batter.Stats), services.Tables.GameModifier);
        objects = new(this);
        foreach (var seat in seats.Where(seat => seat.IsBot))
            bots.Add(new(this, seat));
    }

    public int Id { get; }

    public string Key { get; init; } = ConvertEx.ToBase62(new XXTea().Key);

    public MatchServices Services { get; }

    public MessageFactory Messages { get; }

    public BaseballStadium Park { get; }

    public IReadOnlyList<MatchParticipant> Seats { get; }

    public PitcherBasic Pitcher { get; }

    public int BallPower { get; }

    /// <summary>Raised when the last human player has left.</summary>
    public event Action? Closed;

    public TimeSpan RemainTime => endsAt > Services.Scheduler.Now ? endsAt - Services.Scheduler.Now : TimeSpan.Zero;

    /// <summary>How many levels better than their own skill the bots played on average. Negative if worse.</summary>
    protected float Effort => bots.Count == 0 ? 0 : bots.Average(static bot => bot.Effort);

    protected int Difficulty { get; }

    protected List<PitchingBallData> Pitches { get; }

    /// <summary>Returns a human player's place in the match, or null if they have left or never had one.</summary>
    public MatchParticipant? SeatOf(long suid) => Seats.FirstOrDefault(seat => seat.Suid == suid && !seat.HasLeft && !seat.IsBot);

    public IEnumerable<MatchParticipant> OthersThan(MatchParticipant seat) => Seats.Where(other => other != seat);

    public bool CanStartTurn(MatchParticipant seat) => IsPlaying && RemainTime > TimeSpan.Zero && !seat.HasLeft && IsInPlay(seat);

    /// <summary>Returns the pitcher's strength against a player, which reduces the speed of the player's hits.</summary>
    public virtual float PowerAgainst(MatchParticipant seat) => BallPower;

    /// <summary>Returns the opponent who is affected when <paramref name="striker"/> hits an object with a skill.</summary>
    public abstract MatchParticipant VictimOf(MatchParticipant striker);

    public virtual void Handle(MatchParticipant seat, IMessage message)
    {
        switch (message)
        {
            case ILoadingEndReport: OnLoadingEnd(seat); break;
            case IGameStartRequest: OnGameStart(seat); break;
            case IGameEndRequest: OnGameEnd(seat); break;
            case IGameResultRequest statistics: OnGameResult(seat, statistics); break;
            case IEmoticonRequest emoticon: OnEmoticon(seat, emoticon.EmoticonId); break;
            case var _ when IsPlaying: HandlePlay(seat, message); break;
        }
    }

    public void ToAll(IMessage message)
    {
        foreach (var seat in Seats)
            seat.Send(message);
    }

    /// <summary>Starts the match and announces it to all players.</summary>
    public void Begin()
    {
        StartGames();
        foreach (var seat in Seats)
            Announce(seat);
    }

    public T CreateMessage<T>(MatchParticipant seat) where T : class, IPlayerMessage
    {
        var message = Messages.Create<T>();
        message.PlayerId = seat.PlayerId;
        return message;
    }

    protected abstract void Announce(MatchParticipant seat);

    /// <summary>Returns whether a player can still win or lose points.</summary>
    protected abstract bool IsInPlay(MatchParticipant seat);

    /// <summary>Gives points to a player and takes them from the other players.</summary>
    protected abstract void TransferPoints(MatchParticipant seat, int points);

    /// <summary>
    /// Returns a function that saves the result of the match to a player's account. The function runs on a worker thread, so it
    /// must not access the state of the match.
    /// </summary>
    /// <param name="statistics">The statistics counted by the player's game, or null if it hasn't sent any.</param>
    protected abstract Func<IMessage> CreateSaveRequest(MatchParticipant seat, IGameResultRequest? statistics);

    /// <summary>Prepares all players for the match or a rematch. They start with the same score.</summary>
    protected void StartGames()
    {
        foreach (var seat in Seats)
            seat.StartGame(Services, Park);
        IsFinished = false;
        announcedAt = Services.Scheduler.Now;
        LimitLoading();
    }
}
