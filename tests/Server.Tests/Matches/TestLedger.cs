using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Accounts with gold and nothing else.</summary>
sealed class TestLedger : IDuelAccounts
{
    public const string Pass = "open";

    /// <summary>Everybody has one of these.</summary>
    public const int OwnBall = 300002;

    readonly HashSet<long> open = [];
    long last;

    public Dictionary<long, long> Gold { get; } = [];

    public List<(long Suid, DuelReport Report)> Books { get; } = [];

    public IEnumerable<(long Suid, DuelOutcome)> Outcomes => Books.Select(book => (book.Suid, book.Report.Outcome));

    public Entrant? FindPlayer(string accountPass, long suid) => accountPass != Pass ? null : new(suid, new()
    {
        Nickname = $"Player {suid}",
        PlayerId = suid + 100,
        Trophy = 100,
        Batter = new() { BesBasicId = DuelGround.Tables.BatterBasicTable.Container.Values.First().BatterBasicId, Level = 1 },
    }, new Dictionary<int, int> { [OwnBall] = 1 });

    public Entrance? PayEntrance(long suid, int stadiumId)
    {
        var left = Gold.GetValueOrDefault(suid, 1000) - DuelGround.Park.EntranceFee;
        if (left < 0)
            return null;
        Gold[suid] = left;
        open.Add(++last);
        return new(last, new(0, left));
    }

    public void Refund(long suid, Entrance entrance)
    {
        if (open.Remove(entrance.Id))
            Gold[suid] += DuelGround.Park.EntranceFee;
    }

    public GameResultA Settle(long suid, DuelReport report)
    {
        Books.Add((suid, report));
        return new() { TotalFreeGold = Gold[suid], EarnedTrophy = report.Trophies };
    }
}
