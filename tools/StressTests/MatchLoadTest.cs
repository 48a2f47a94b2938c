/*
 * Runs a duel server and a royale server in this process and loads both with a MatchLoadClient for
 * each player. Run first adds the ballparks to the tables, then creates the servers from these
 * tables, starts the players and merges their response times into a MatchLoadReport. Both servers
 * share one fault list and one UnlimitedAccounts, which replaces stored accounts with made-up
 * players.
 */
using Server;
using Swingvale;
using SwingvaleTable;
using Duels = SwingvaleBattle;
using RoyaleMessages = SwingvaleBattleRoyale;

/// <param name="Matches">Number of matches at the same time.</param>
/// <param name="Answers">Number of measured responses. Responses that have to wait for other players aren't measured.</param>
/// <param name="P99">The 99th percentile of the response times, in milliseconds.</param>
/// <param name="Faults">Warnings and errors from the servers' log.</param>
public sealed record MatchLoadReport(int Matches, int Answers, double Median, double P99, IReadOnlyList<string> Faults)
{
    public override string ToString() =>
        $"{Matches} matches, {Answers} answers: half within {Median:0.00} ms, 99 % within {P99:0.00} ms; {Faults.Count} faults"
        + string.Concat(Faults.Take(5).Select(fault => $"\n  {fault}"));
}

/// <summary>Plays duels and battle royales at the same time, at the speed of real players.</summary>
public static class MatchLoadTest
{
    const int MaxRoyales = 25, Seats = 4;

    public static async Task<MatchLoadReport> Run(int matches, TimeSpan time)
    {
        var faults = new ServerErrorList();
        var tables = GameFiles.LoadTables();
        // Royales are filled first and duels get the rest. With 100 matches there are 25 royales
        // with 100 players and 75 duels with one player each; with 10 matches there are no duels.
        var royaleCount = Math.Min(matches, MaxRoyales);
        var parks = OwnParks(tables, matches - royaleCount);
        var accounts = new UnlimitedAccounts(tables);
        using var duels = new DuelServer(Content(), accounts);
        using var royales = new RoyaleServer(Content(), accounts);
        var players = new List<Task<List<double>>>();
        foreach (var (place, park) in parks.Index())
        {
            // Duels count their IDs from 1 and royales from 10,000, so the two ranges stay apart
            // as long as there are fewer than 10,000 duels.
            var suid = place + 1;
            players.Add(Play(new MatchLoadClient<Duels.Protocol>(duels.IssueLogin(suid)),
                new Duels.AuthQ { AccountPass = "", Suid = suid, StadiumId = park }, static message =>
                    message is Duels.BattleMatch));
        }
        for (var suid = 10_000; suid < 10_000 + royaleCount * Seats; suid++)
        {
            players.Add(Play(new MatchLoadClient<RoyaleMessages.Protocol>(royales.IssueLogin(suid)),
                new RoyaleMessages.AuthQ { AccountPass = "", Suid = suid, Type = BattleRoyaleType.Light },
                static message => message is RoyaleMessages.BattleRoyaleStart));
        }
        // A single failed player makes WhenAll throw, so there is a report only if all of them
        // finish. The times must be in order for the indexes below: of 200 times, the median is at
        // index 100 and the 99th percentile at 198.
        var times = (await Task.WhenAll(players)).SelectMany(static player => player).Order().ToArray();
        return new(matches, times.Length, times[times.Length / 2], times[times.Length * 99 / 100], faults.Take());

        MatchServerOptions Content() => GameFiles.CreateMatchContent(tables, TimeProvider.System, seed: 1, faults) with
        {
            NetworkSettings = new() { MaxConnections = matches + (royaleCount * Seats) },
        };

        // Task.Run lets the loops above go on starting players without waiting for the synchronous
        // beginning of each client.
        Task<List<double>> Play<TProtocol>(MatchLoadClient<TProtocol> player, TProtocol login, Predicate<TProtocol> isFound)
            where TProtocol : class, IMessage => Task.Run(() => player.Play(login, isFound, time));
    }

    /// <summary>Creates a ballpark for each duel with a bot. In a shared ballpark, the players would meet each other.</summary>
    static List<int> OwnParks(TableManager tables, int count)
    {
        var model = tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];
        var ids = Enumerable.Range(900_000, count).ToList();
        foreach (var id in ids)
        {
            var park = new BaseballStadium();
            // Copies each writable property of the first PvP ballpark, so the new ones follow the
            // same rules. Objects behind these properties are shared with the model and not
            // cloned.
            foreach (var property in typeof(BaseballStadium).GetProperties().Where(static property => property.CanWrite))
                property.SetValue(park, property.GetValue(model));
            // Has to follow the copying, which also sets the model's ID. Three duels get the IDs
            // 900,000 to 900,002.
            park.StadiumId = id;
            tables.BaseballStadiumTable.Container.Add(park);
        }
        return ids;
    }

    /// <summary>Accounts that admit every player and store nothing.</summary>
    sealed class UnlimitedAccounts(TableManager tables) : IDuelResultService, IRoyaleResultService
    {
        /// <summary>
        /// Ignores the password and builds the same kind of player for any ID, so a login needs no
        /// preparation. The batter is the first in the table, which therefore can't be empty.
        /// </summary>
        public Entrant? FindPlayer(string accountPass, long suid) => new(suid, new()
        {
            Nickname = $"Player {suid}",
            PlayerId = suid,
            Trophy = 100,
            Batter = new() { BesBasicId = tables.BatterBasicTable.Container.Keys.First(), Level = 1 },
        }, new Dictionary<int, int>());

        /// <summary>
        /// Returns a fee with a default amount and never null. As nothing is taken, Refund has
        /// nothing to give back.
        /// </summary>
        public PaidEntranceFee? PayEntrance(long suid, int stadiumId) => new PaidEntranceFee(suid, default);

        public void Refund(long suid, PaidEntranceFee entrance)
        {
        }

        public Result CheckEntry(long suid, int stadiumId) => Result.OK;

        public Duels.GameResultA Settle(long suid, DuelPlayerResult report) => new();

        public RoyaleMessages.GameResultA Settle(long suid, RoyalePlayerResult report) => new();
    }
}
