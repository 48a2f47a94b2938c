using Swingvale;
using SwingvaleBattle;

namespace Server;

/// <summary>How far a player has come in the present game.</summary>
enum DuelStage { Matched, Loaded, Ready, Ended }

/// <summary>One of the two players of a duel: a person, or a rival whom the server plays.</summary>
sealed class DuelSeat(UserSlimInfo profile, MatchBatter batter)
{
    int lastScoreId = -1;

    public UserSlimInfo Profile => profile;

    public MatchBatter Batter => batter;

    public long PlayerId => profile.PlayerId;

    /// <summary>Opens the account; nobody else learns it. 0 for a rival.</summary>
    public long Suid { get; init; }

    public bool IsRival => Suid == 0;

    /// <summary>What the entrance fee has left.</summary>
    public Purse Purse { get; init; }

    /// <summary>Null while the connection is lost.</summary>
    public DuelVisitor? Visitor { get; set; }

    /// <summary>Gone for good.</summary>
    public bool HasLeft { get; set; }

    public DuelStage Stage { get; set; }

    public int Score { get; set; }

    /// <summary>Skills that have just saved points.</summary>
    public List<int> Guards { get; } = [];

    /// <summary>A skill that the opponent set free, for the next turn.</summary>
    public int InstantSkill { get; set; }

    public bool WantsRematch { get; set; }

    /// <summary>What the account says to this game, once it was asked.</summary>
    public GameResultA? Result { get; set; }

    /// <summary>Calls the loss of the seat off when the player comes back.</summary>
    public IDisposable? Patience { get; set; }

    /// <summary>Nobody waits for a rival, or for somebody who has left.</summary>
    public bool HasReached(DuelStage stage) => IsRival || HasLeft || Stage >= stage;

    public void Send(Protocol message) => Visitor?.Send(message);

    /// <returns>Whether this report is a new one; a lost answer makes the player send it again.</returns>
    public bool TakeScore(int id)
    {
        if (id <= lastScoreId)
            return false;
        lastScoreId = id;
        return true;
    }

    /// <summary>The player's own balls that were thrown in this game, by id.</summary>
    public Dictionary<int, int> Balls { get; } = [];

    public void ThrowBall(int id) => Balls[id] = Balls.GetValueOrDefault(id) + 1;

    public UserScore ToScore() => new() { PlayerId = PlayerId, Score = Score, PassiveIds = [.. Guards] };

    public void StartGame(int score)
    {
        Stage = DuelStage.Matched;
        Score = score;
        lastScoreId = -1;
        InstantSkill = 0;
        WantsRematch = false;
        Result = null;
        Balls.Clear();
    }
}
