using System.Diagnostics;
using Server;
using Swingvale;
using SwingvaleGame;

/// <param name="Errors">Number of failed requests, and of responses with another player's data.</param>
/// <param name="Median">The median response time, in milliseconds.</param>
/// <param name="P99">The 99th percentile of the response times, in milliseconds.</param>
public sealed record LobbyLoadTestReport(int Answers, int Errors, double Median, double P99)
{
    public override string ToString() =>
        $"{Answers} answers, {Errors} errors; half within {Median:0.00} ms, 99 % within {P99:0.00} ms";
}

/// <summary>Simulates many players, each with their own account, who send a request once a second.</summary>
public static class LobbyLoadTest
{
    static readonly TimeSpan pause = TimeSpan.FromSeconds(1);

    static readonly Func<Protocol>[] requests =
    [
        () => new UserDataLoadReq(),
        () => new AliveReq { Language = "English" },
        () => new QuestInfoReq(),
        () => new ShopProductListGetReq { Language = Language.English },
        () => new LeagueRankGetReq(),
        () => new MailBoxListGetReq(),
        () => new ConsumableEquipReq { BasicId = BallItem.Plain, ItemType = ItemKind.Ball },
        () => new GraphicsSettingReq { Level = Random.Shared.Next(3) },
        () => new BattleConnectReq(),
    ];

    /// <param name="isLargeDatabase">Whether the database has 10,000 accounts, with many transactions for each client.</param>
    public static async Task<LobbyLoadTestReport> Run(int clients, TimeSpan time, bool isLargeDatabase = false)
    {
        var folder = Directory.CreateTempSubdirectory("storm").FullName;
        try
        {
            var accounts = Path.Combine(folder, "accounts.db");
            if (isLargeDatabase)
                await LargeAccountDatabase.Build(accounts, veterans: clients);
            return await Run(clients, time, accounts, isLargeDatabase ? LargeAccountDatabase.PassOf : static _ => null);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <param name="passOf">Returns the password of each player's account, or null to create a new account.</param>
    static async Task<LobbyLoadTestReport> Run(int clients, TimeSpan time, string accounts, Func<int, string?> passOf)
    {
        using var servers = new LocalServers(new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            AccountsFile = accounts,
            NewAccounts = clients,
        });
        var players = await Task.WhenAll(Enumerable.Range(0, clients).Select(async number =>
        {
            var player = await LobbyClient.Connect(GameFiles.Settings, servers.GateAddress);
            await player.LogIn(passOf(number));
            return player;
        }));
        foreach (var request in requests)
            await players[0].Ask<ProtocolRes>(request()); // warm-up, because the first request of each kind is slower

        var results = await Task.WhenAll(
            players.Select((player, place) => Task.Run(() => Visit(player, place * pause / clients, time))));
        foreach (var player in players)
            player.Dispose();
        var times = results.SelectMany(result => result.Times).Order().ToArray();
        return new(times.Length, results.Sum(result => result.Errors), times[times.Length / 2], times[times.Length * 99 / 100]);
    }

    static async Task<(List<double> Times, int Errors)> Visit(LobbyClient player, TimeSpan delay, TimeSpan time)
    {
        var times = new List<double>();
        var errors = 0;
        await Task.Delay(delay);
        for (var watch = Stopwatch.StartNew(); watch.Elapsed < time;)
        {
            var next = watch.Elapsed + pause;
            var start = Stopwatch.GetTimestamp();
            var response = await player.Send(new ProtocolReq(player.Suid, requests[Random.Shared.Next(requests.Length)]()));
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (response is not { Result: Result.OK }
                || (response is UserDataLoadRes data && data.Player!.PlayerId != player.Suid))
            {
                errors++;
            }

            if (next > watch.Elapsed)
                await Task.Delay(next - watch.Elapsed);
        }
        return (times, errors);
    }
}
