using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Simulates the accounts of players. Stores only their gold and the results of their matches.</summary>
sealed class FakeResultService : IDuelResultService, IRoyaleResultService, ICupResultService
{
    public const string Pass = "open";

    /// <summary>The ID of a special ball that every player has once.</summary>
    public const int OwnBall = 300002;

    readonly HashSet<long> open = [];
    long last;

    public Dictionary<long, long> Gold { get; } = [];

    public List<(long Suid, DuelPlayerResult Report)> DuelReports { get; } = [];

    public List<(long Suid, RoyalePlayerResult Report)> RoyaleReports { get; } = [];

    public List<(long Suid, CupResult Report)> CupReports { get; } = [];

    /// <summary>Number of balls that cups have taken from the players' accounts.</summary>
    public int ThrownBalls { get; private set; }

    public IEnumerable<(long Suid, DuelOutcome)> Outcomes => DuelReports.Select(entry => (entry.Suid, entry.Report.Outcome));

    public int Trophies { get; set; } = 100;

    /// <summary>The numbers of trophies that players can still lose or win in the ballpark.</summary>
    public TrophyChangeLimits TrophyLimits { get; set; } = new(Held: 100, Left: 100);

    /// <summary>The level of every player's batter.</summary>
    public int Level { get; set; } = 1;

    public TimeSpan VideoLength => TimeSpan.FromSeconds(12);

    /// <summary>Called when an account is read or charged. Tests use this to simulate slow disk access.</summary>
    public Action OnAccess { get; set; } = static () => { };

    /// <summary>Whether saving a duel's result fails.</summary>
    public bool IsLocked { get; set; }

    /// <summary>Whether the disk is full, so that entrance fees can be neither paid nor refunded.</summary>
    public bool IsFull { get; set; }

    public Entrant? FindPlayer(string accountPass, long suid)
    {
        OnAccess();
        return accountPass != Pass ? null : new(suid, new()
        {
            Nickname = $"Player {suid}",
            PlayerId = suid + 100,
            Trophy = Trophies,
            Batter = new()
            {
                BesBasicId = GameFiles.Tables.BatterBasicTable.Container.Values.First().BatterBasicId,
                Level = Level,
            },
        }, new Dictionary<int, int> { [OwnBall] = 1 });
    }

    public PaidEntranceFee? PayEntrance(long suid, int stadiumId)
    {
        OnAccess();
        if (IsFull)
            throw new IOException("The disk is full.");
        var left = Gold.GetValueOrDefault(suid, 1000) - DuelFixture.Park.EntranceFee;
        if (left < 0)
            return null;
        Gold[suid] = left;
        open.Add(++last);
        return new(last, new(0, left), TrophyLimits);
    }

    public void Refund(long suid, PaidEntranceFee entrance)
    {
        if (IsFull)
            throw new IOException("The disk is full.");
        if (open.Remove(entrance.Id))
            Gold[suid] += DuelFixture.Park.EntranceFee;
    }

    public Result CheckEntry(long suid, int stadiumId) => Result.OK;

    public SwingvaleBattleRoyale.GameResultA Settle(long suid, RoyalePlayerResult report)
    {
        RoyaleReports.Add((suid, report));
        return new() { TotalFreeGold = Gold[suid] };
    }

    public void ThrowBall(long suid) => ThrownBalls++;

    public SwingvaleTournament.GameResultA Count(long suid, BattingSkillRating verdict, IGameResultRequest? statistics) => new();

    public SwingvaleTournament.TournamentResult Settle(long suid, CupResult report)
    {
        CupReports.Add((suid, report));
        open.Remove(report.EntranceFee.Id);
        var prize = report.IsWon ? 900 : 0;
        Gold[suid] += prize;
        return new() { WinningPrize = prize, TotalFreeGold = Gold[suid] };
    }

    public SwingvaleTournament.DoubleRewardA DoublePrize(long suid, long prize)
    {
        Gold[suid] += prize;
        return new() { Gold = prize, TotalFreeGold = Gold[suid] };
    }

    public GameResultA Settle(long suid, DuelPlayerResult report)
    {
        if (IsLocked)
            throw new IOException("The file is locked.");
        DuelReports.Add((suid, report));
        return new() { TotalFreeGold = Gold[suid], EarnedTrophy = TrophyLimits.Limit(report.Trophies) };
    }
}
