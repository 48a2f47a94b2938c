using System.Diagnostics;
using SwingvaleGame;

/// <param name="Searches">How often matchmaking was started to test the connection.</param>
/// <param name="Refusals">How often the game couldn't connect to the match server in these tests.</param>
/// <param name="P99">The 99th percentile of the frame times in milliseconds, including waits for the servers.</param>
/// <param name="Growth">Increase in used memory, in megabytes, after the attack and another minute of game time.</param>
/// <param name="Handles">Increase in open file and network handles after the attack and another minute of game time.</param>
public sealed record ServerAttackReport(
    int Searches, int Refusals, int Matches, double P99, double Worst, double Growth, int Handles)
{
    public override string ToString() =>
        $"{Refusals} of {Searches} searches refused; {Matches} matches to their end; "
            + $"99 % of frames within {P99:0.0} ms, the worst {Worst:0} ms; {Growth:+0.0;-0.0} MB, "
            + $"{Handles:+0;-0} handles";
}

/// <summary>Plays duels and battle royales while another program attacks the servers.</summary>
public sealed class ServerAttackTest(OnlinePlayer player) : GamePlaythrough(player)
{
    /// <summary>How often matchmaking is started before each match to test new connections, which attacks affect most.</summary>
    const int Searches = 20;

    readonly List<double> frames = [];

    /// <summary>Plays matches during an attack for the given time, and measures its effects.</summary>
    /// <exception cref="TimeoutException">Thrown if a match gets stuck.</exception>
    /// <exception cref="InvalidOperationException">Thrown if the game's data differ from those on the servers.</exception>
    public static ServerAttackReport Run(TimeSpan time)
    {
        var folder = Directory.CreateTempSubdirectory("siege").FullName;
        try
        {
            using var player = new OnlinePlayer(new() { AccountsFile = Path.Combine(folder, "accounts.db") });
            return Run(player, time);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static ServerAttackReport Run(OnlinePlayer player, TimeSpan time)
    {
        player.EnterLobby();
        var ports =
            new[] { player.Ask(new BattleConnectReq()).BattlePort, player.Ask(new BattleRoyaleConnectReq()).BattleRoyalePort };
        var test = new ServerAttackTest(player);
        test.PlayMatch(isRoyale: false); // warm-up, because the first matches are slower
        test.PlayMatch(isRoyale: true);
        test.frames.Clear();
        var (memory, handles) = Use();

        var (searches, refusals, matches) = (0, 0, 0);
        using var attacker = ChildProcessStarter.Start(
            [ServerAttacker.Command, player.Servers.GateAddress, .. ports.Select(port => $"{port}")]);
        try
        {
            for (var watch = Stopwatch.StartNew(); watch.Elapsed < time; matches++)
            {
                for (var search = 0; search < Searches; search++, searches++)
                    refusals += test.CanConnect() ? 0 : 1;
                test.PlayMatch(isRoyale: matches % 2 == 1);
            }
        }
        finally
        {
            attacker.Kill();
        }
        player.Run(seconds: 60);
        var (lastMemory, lastHandles) = Use();
        var frames = test.frames.Order().ToList();
        return new(
            searches, refusals, matches, frames[frames.Count * 99 / 100], frames[^1], lastMemory - memory, lastHandles - handles);
    }

    /// <summary>Starts matchmaking and cancels it. Returns whether the match server accepted the connection.</summary>
    bool CanConnect()
    {
        GoHome();
        Player.Click(Lobby!.Home!.Card.StartButton);
        Player.Play(
            static () => Popup<LobbyBattlePopupUI>() is { BtnBack.IsActiveInTree: true } || Popup<DefaultPopupUI>() is not null,
            atMost: 90);
        if (Popup<DefaultPopupUI>() is not null)
            return false;
        Player.Click(Popup<LobbyBattlePopupUI>()!.BtnBack);
        return true;
    }

    void PlayMatch(bool isRoyale)
    {
        GoHome();
        if (isRoyale)
            GoTo(LobbyPage.BattleRoyaleSelect);
        Player.Click(isRoyale ? Get<BattleRoyaleSelectUI>()!.Items[0].PlayButton : Lobby!.Home!.Card.StartButton);
        Player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        var batter = new TouchBattingBot(Get<InGameController>()!);
        var last = Stopwatch.GetTimestamp();
        Player.Play(() => Get<InGameController>() is { State: IngameState.GameResult }, LongestMatch, () =>
        {
            frames.Add(Stopwatch.GetElapsedTime(last).TotalMilliseconds);
            // Wait for the rest of the frame, so that the match runs in real time.
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, (1000 * TestGame.Frame) - frames[^1])));
            last = Stopwatch.GetTimestamp();
            batter.Act();
        });
        Press(() => isRoyale ? Popup<BattleRoyaleResultPopupUI>()?.BtnExit : Popup<LobbyBattlePopupUI>()?.Result.BtnExit);
        GoHome();
    }

    void GoHome()
    {
        ReturnToLobby("Under siege");
        GoTo(LobbyPage.Home);
    }

    static (double MegaBytes, int Handles) Use()
    {
        var handles = Directory.Exists("/proc/self/fd")
            ? Directory.GetFiles("/proc/self/fd").Length
            : Process.GetCurrentProcess().HandleCount;
        return (GC.GetTotalMemory(forceFullCollection: true) / 1e6, handles);
    }
}
