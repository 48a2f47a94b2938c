using Swingvale;
using SwingvaleTable;

namespace Server;

/// <summary>How far a player has come in the current game.</summary>
enum MatchStage { Matched, Loaded, Ready, Ended }

/// <summary>One of the players of a match: a person, or a rival whom the server plays.</summary>
sealed class MatchSeat(Entrant player, MatchBatter batter)
{
    /// <summary>The player's own balls that this game began with, by id.</summary>
    readonly Dictionary<int, int> owned = player.Balls.ToDictionary();

    int lastScoreId = -1;
    int turnSkill;
    bool isInTurn;

    public UserSlimInfo Profile => player.Profile;

    public MatchBatter Batter => batter;

    public long PlayerId => Profile.PlayerId;

    /// <summary>Opens the account; nobody else learns it.</summary>
    public long Suid => player.Suid;

    public bool IsRival => Suid == 0;

    /// <summary>How well they bat, as far as anybody knows.</summary>
    public float Level => player.Level;

    /// <summary>The fee that was paid for the current game.</summary>
    public Entrance Entrance { get; set; }

    /// <summary>Null while the connection is lost.</summary>
    public Visitor? Visitor { get; set; }

    /// <summary>
    /// They are away and can't help it: their line was lost before they can have answered to the news of this game, while the
    /// servers' computer slept, or with all others'. If they stay away, they have neither paid nor lost, and nobody has beaten
    /// them.
    /// </summary>
    public bool IsBlameless { get; set; }

    /// <summary>When their line was lost last.</summary>
    public DateTimeOffset LostAt { get; set; }

    /// <summary>All were lost at once, and this player hasn't come back.</summary>
    public bool WasLostWithAll { get; set; }

    /// <summary>Gone for good.</summary>
    public bool HasLeft { get; set; }

    public bool IsHere => !HasLeft && (IsRival || Visitor is not null);

    public MatchStage Stage { get; set; }

    public int Score { get; set; }

    /// <summary>Skills that have just saved points.</summary>
    public List<int> Guards { get; } = [];

    /// <summary>Skills that opponents have set free: one works in each turn, and none is lost.</summary>
    public Queue<int> Pranks { get; } = new();

    /// <summary>The game is booked on the account, or is being booked.</summary>
    public bool IsBooked { get; set; }

    /// <summary>What the account says to this game, once it was asked.</summary>
    public IMessage? Result { get; set; }

    /// <summary>The player waits for the result.</summary>
    public bool WantsResult { get; set; }

    /// <summary>Calls the loss of the seat off when the player comes back.</summary>
    public IDisposable? Patience { get; set; }

    /// <summary>The player's balls of the current game.</summary>
    public BallWatch Ball { get; private set; } = null!;

    public EmoticonPause EmoticonPause { get; } = new();

    /// <summary>What was thrown last.</summary>
    public int ThrownBall { get; private set; }

    /// <summary>The player's own balls that were thrown in this game, by id.</summary>
    public Dictionary<int, int> Balls { get; } = [];

    /// <summary>Nobody waits for a rival, or for somebody who has left.</summary>
    public bool HasReached(MatchStage stage) => IsRival || HasLeft || Stage >= stage;

    public void Send(IMessage message) => Visitor?.Send(message);

    /// <returns>The skill that works in this turn; the same again for a player who asks twice.</returns>
    public int StartTurn()
    {
        if (!isInTurn)
            (turnSkill, isInTurn) = (Pranks.TryDequeue(out var prank) ? prank : 0, true);
        return turnSkill;
    }

    /// <summary>The ball that may be thrown: one of the player's own, or the plain one.</summary>
    public int Allow(int ball) => owned.GetValueOrDefault(ball) > Balls.GetValueOrDefault(ball) ? ball : BallItem.Plain;

    public void Pitch(int ball)
    {
        isInTurn = false;
        ThrownBall = ball;
        Balls[ball] = Balls.GetValueOrDefault(ball) + 1;
    }

    /// <returns>Whether this report is a new one; a lost answer makes the player send it again.</returns>
    public bool TakeScore(int id)
    {
        if (id <= lastScoreId)
            return false;
        lastScoreId = id;
        return true;
    }

    public UserScore ToScore() => new() { PlayerId = PlayerId, Score = Score, PassiveIds = [.. Guards] };

    public void StartGame(MatchHall hall, BaseballStadium park)
    {
        Ball = new(hall.Tables, batter, hall.Fences.Of(park.StadiumResource), player.Balls.Keys);
        Stage = MatchStage.Matched;
        Score = park.GoalScore;
        lastScoreId = -1;
        turnSkill = 0;
        IsBooked = WantsResult = isInTurn = false;
        Result = null;
        foreach (var (ball, thrown) in Balls)
            owned[ball] = owned.GetValueOrDefault(ball) - thrown;
        Balls.Clear();
        Pranks.Clear();
    }
}
