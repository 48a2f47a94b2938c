using Server;
using Swingvale;
using SwingvaleBattle;

/// <summary>Accounts with gold and nothing else.</summary>
sealed class TestLedger : IMatchLedger
{
    public const string Pass = "open";

    public Dictionary<long, long> Gold { get; } = [];

    public List<(long Suid, DuelReport Report)> Books { get; } = [];

    public IEnumerable<(long Suid, DuelOutcome)> Outcomes => Books.Select(book => (book.Suid, book.Report.Outcome));

    public UserSlimInfo? FindPlayer(string accountPass, long suid) => accountPass != Pass ? null : new()
    {
        Nickname = $"Player {suid}",
        PlayerId = suid + 100,
        Trophy = 100,
        Batter = new() { BesBasicId = DuelGround.Tables.BatterBasicTable.Container.Values.First().BatterBasicId, Level = 1 },
    };

    public Purse? PayEntrance(long suid, int stadiumId)
    {
        var left = Gold.GetValueOrDefault(suid, 1000) - DuelGround.Park.EntranceFee;
        if (left < 0)
            return null;
        Gold[suid] = left;
        return new(0, left);
    }

    public void Refund(long suid, int stadiumId) => Gold[suid] += DuelGround.Park.EntranceFee;

    public GameResultA Settle(long suid, DuelReport report)
    {
        Books.Add((suid, report));
        return new() { TotalFreeGold = Gold[suid], EarnedTrophy = report.Trophies };
    }
}
