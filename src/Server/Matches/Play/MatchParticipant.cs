using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>The stages of a match that a player goes through.</summary>
enum MatchParticipantState { Matched, Loaded, Ready, Ended }

/// <summary>A player in a match: a person or a bot.</summary>
sealed class MatchParticipant(Entrant player, MatchBatter batter)
{
    /// <summary>Number of special balls of each kind that the player had at the start of the match or rematch.</summary>
    readonly Dictionary<int, int> owned = player.Balls.ToDictionary();

    int lastScoreId = -1;
    int turnSkill;
    bool isInTurn;

    public UserSlimInfo Profile => player.Profile;

    public MatchBatter Batter => batter;

    public long PlayerId => Profile.PlayerId;

    /// <summary>The account ID, or 0 for a bot.</summary>
    public long Suid => player.Suid;

    public bool IsBot => Suid == 0;

    public float Level => player.Level;

    public PaidEntranceFee EntranceFee { get; set; }

    /// <summary>The player's connection, or null for bots and disconnected players.</summary>
    public ClientConnection? Connection { get; set; }

    /// <summary>
    /// Whether the player was disconnected through no fault of their own, for example because the servers' computer was asleep.
    /// The entrance fee is then usually refunded.
    /// </summary>
    public bool IsExcused { get; set; }

    public DateTimeOffset DisconnectedAt { get; set; }

    /// <summary>Whether the player was disconnected together with all other human players and didn't come back in time.</summary>
    public bool WasLostWithAll { get; set; }

    /// <summary>Whether the player has left the match for good.</summary>
    public bool HasLeft { get; set; }

    public bool IsConnected => !HasLeft && (IsBot || Connection is not null);

    public MatchParticipantState Stage { get; set; }

    public int Score { get; set; }

    /// <summary>The IDs of the skills that have just saved some of the player's points.</summary>
    public List<int> UsedGuardSkills { get; } = [];

    /// <summary>The IDs of opponents' skills that will affect the player's next turns. Each turn uses one of them.</summary>
    public Queue<int> OpponentSkills { get; } = new();

    /// <summary>Whether the result has been or is being saved, or the match was cancelled for the player.</summary>
    public bool IsResultSaved { get; set; }

    /// <summary>The message with the player's result, or null if the result hasn't been saved.</summary>
    public IMessage? Result { get; set; }

    public bool WantsResult { get; set; }

    /// <summary>The timer that removes a disconnected player. It is cancelled when the player comes back.</summary>
    public IDisposable? ReconnectTimer { get; set; }

    /// <summary>Checks the points of the player's balls in the current match or rematch.</summary>
    public ScoreValidator Validator { get; private set; } = null!;

    public EmoticonCooldown EmoticonCooldown { get; } = new();

    public int ThrownBall { get; private set; }

    /// <summary>Number of balls of each kind that were pitched to the player in this match or rematch.</summary>
    public Dictionary<int, int> Balls { get; } = [];

    /// <summary>Returns whether the player has reached a stage. Always true for bots and players who have left.</summary>
    public bool HasReached(MatchParticipantState stage) => IsBot || HasLeft || Stage >= stage;

    public void Send(IMessage message) => Connection?.Send(message);

    /// <summary>Returns the ID of the opponent's skill that affects this turn, or 0. It stays the same until the pitch.</summary>
    public int StartTurn()
    {
        if (!isInTurn)
            (turnSkill, isInTurn) = (OpponentSkills.TryDequeue(out var skill) ? skill : 0, true);
        return turnSkill;
    }

    /// <summary>Returns the requested ball if the player still has one of this kind. Otherwise, returns the plain ball.</summary>
    public int GetAvailableBall(int ball) =>
        owned.GetValueOrDefault(ball) > Balls.GetValueOrDefault(ball) ? ball : BallItem.Plain;

    public void Pitch(int ball)
    {
        isInTurn = false;
        ThrownBall = ball;
        Balls[ball] = Balls.GetValueOrDefault(ball) + 1;
    }

    /// <summary>Returns whether a reported score is new. Games repeat a report if they get no response.</summary>
    public bool TryAcceptScore(int id)
    {
        if (id <= lastScoreId)
            return false;
        lastScoreId = id;
        return true;
    }

    public UserScore ToScore() => new() { PlayerId = PlayerId, Score = Score, PassiveIds = [.. UsedGuardSkills] };

    public void StartGame(MatchServices services, BaseballStadium park)
    {
        Validator = new(services.Tables, batter, services.Fences.Load(park.StadiumResource), player.Balls.Keys);
        Stage = MatchParticipantState.Matched;
        Score = park.GoalScore;
        lastScoreId = -1;
        turnSkill = 0;
        IsResultSaved = WantsResult = isInTurn = false;
        Result = null;
        foreach (var (ball, thrown) in Balls)
            owned[ball] = owned.GetValueOrDefault(ball) - thrown;
        Balls.Clear();
        OpponentSkills.Clear();
    }
}
