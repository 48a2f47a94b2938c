using System.Diagnostics;
using System.Globalization;
using Server;

/// <summary>Lets two games in separate processes play the same battle royale. One of them loses its connection.</summary>
static class TwoProcessMatchTest
{
    public const string Command = "guest";

    /// <summary>Time for both games to reach the lobby.</summary>
    static readonly TimeSpan meetingTime = TimeSpan.FromSeconds(25);

    public static int Play()
    {
        var faults = new ServerErrorList();
        using var servers = new LocalServers(new()
        {
            ContentFolder = GameFiles.Folder,
            Settings = GameFiles.Settings,
            SkipsTutorial = true,
            Log = faults,
        });
        var start = DateTime.UtcNow + meetingTime;
        using var guest = Process.Start(
            Environment.ProcessPath!, [Command, servers.GateAddress, start.Ticks.ToString(CultureInfo.InvariantCulture)]);
        Be("Host", servers.GateAddress, start, isCut: false);
        guest.WaitForExit();
        Console.WriteLine($"The second game exited with code {guest.ExitCode}; the servers logged {faults.Count} errors.");
        return guest.ExitCode + faults.Count;
    }

    /// <summary>Plays the second game, in the process that <see cref="Play"/> has started for it.</summary>
    /// <param name="gate">The address of the servers.</param>
    /// <param name="start">The time at which both games start matchmaking, in ticks.</param>
    public static void RunGuest(string gate, string start) =>
        Be("Guest", gate, new DateTime(long.Parse(start, CultureInfo.InvariantCulture), DateTimeKind.Utc), isCut: true);

    static void Be(string name, string gate, DateTime start, bool isCut)
    {
        using var game = new HeadlessGameClient(gate);
        game.ComeIn(name);
        game.Play(() => DateTime.UtcNow >= start, atMost: 60);
        game.EnterRoyale();
        var batter = new TouchBattingBot(game.InGame!);
        Say($"plays against {string.Join(", ", InGameManager.Instance.UserInfos.Select(user => user.NickName))}");
        if (isCut)
        {
            game.Play(() => game.InGame!.ScoreCount > 2, atMost: 90, batter.Act);
            var client = MatchServerConnections.Instance.BattleRoyaleClient;
            client.Connection!.Close();
            game.Play(() => game.InGame!.State == IngameState.Disconnect, atMost: 10);
            Say("has lost the connection");
            game.Play(() => game.InGame!.State == IngameState.HitterView, atMost: 30);
            Say($"is back with {InGameManager.Instance.MyInfo.Score} points");
        }
        game.Play(() => HeadlessGameClient.Result is { BtnExit.IsActiveSelf: true }, atMost: 240, batter.Act);
        Say($"has swung {batter.Swings} times and sees "
            + string.Join(
                ", ",
                InGameManager.Instance.UserInfos.Append(InGameManager.Instance.MyInfo).OrderBy(user => user.Rank)
                    .Select(user => $"{user.NickName} {user.Score}")));

        void Say(string words) => Console.WriteLine($"{name} {words}.");
    }
}
