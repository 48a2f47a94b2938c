using System.Diagnostics;
using SwingvaleGame;

/// <param name="Searches">How often the player looked for an opponent.</param>
/// <param name="Refusals">How often the match server didn't let them in.</param>
/// <param name="Matches">Duels and royales that were played to their end.</param>
/// <param name="P99">Milliseconds that 99 of 100 frames took at most, servers included.</param>
/// <param name="Worst">The longest frame.</param>
/// <param name="Growth">Megabytes that are left of the attack, a minute after its end.</param>
/// <param name="Handles">Files and lines that are left of it.</param>
public sealed record SiegeReport(
    int Searches, int Refusals, int Matches, double P99, double Worst, double Growth, int Handles)
{
    public override string ToString() =>
        $"{Refusals} of {Searches} searches refused; {Matches} matches to their end; "
            + $"99 % of frames within {P99:0.0} ms, the worst {Worst:0} ms; {Growth:+0.0;-0.0} MB, "
            + $"{Handles:+0;-0} handles";
}

/// <summary>Somebody plays duels and royales while another program attacks the servers as hard as it can.</summary>
public sealed class Siege(OnlinePlayer player) : Visitor(player)
{
    /// <summary>Between two matches, since the door is where an attack hurts most.</summary>
    const int Searches = 20;

    readonly List<double> frames = [];

    /// <exception cref="TimeoutException">A match stood still.</exception>
    /// <exception cref="InvalidOperationException">The purse is wrong.</exception>
    public static SiegeReport Bear(TimeSpan time)
    {
        var folder = Directory.CreateTempSubdirectory("siege").FullName;
        try
        {
            using var player = new OnlinePlayer(new() { Accounts = Path.Combine(folder, "accounts.db") });
            return Bear(player, time);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static SiegeReport Bear(OnlinePlayer player, TimeSpan time)
    {
        player.ComeIn();
        var ports =
            new[] { player.Ask(new BattleConnectReq()).BattlePort, player.Ask(new BattleRoyaleConnectReq()).BattleRoyalePort };
        var siege = new Siege(player);
        siege.PlayMatch(isRoyale: false); // in peace
        siege.PlayMatch(isRoyale: true);
        siege.frames.Clear();
        var (memory, handles) = Use();

        var (searches, refusals, matches) = (0, 0, 0);
        using var attacker = OwnProgram.Start(
            [Attacker.Command, player.Servers.GateAddress, .. ports.Select(port => $"{port}")]);
        try
        {
            for (var watch = Stopwatch.StartNew(); watch.Elapsed < time; matches++)
            {
                for (var search = 0; search < Searches; search++, searches++)
                    refusals += siege.IsLetIn() ? 0 : 1;
                siege.PlayMatch(isRoyale: matches % 2 == 1);
            }
        }
        finally
        {
            attacker.Kill();
        }
        player.Run(seconds: 60);
        var (lastMemory, lastHandles) = Use();
        var frames = siege.frames.Order().ToList();
        return new(
            searches, refusals, matches, frames[frames.Count * 99 / 100], frames[^1], lastMemory - memory, lastHandles - handles);
    }

    /// <summary>Looks for an opponent, and leaves before there is one.</summary>
    bool IsLetIn()
    {
        GoHome();
        Player.Click(Lobby!.Home!.Card.BtnStart);
        Player.Play(
            static () => Popup<LobbyBattlePopupUI>() is { BtnBack.ActiveInTree: true } || Popup<DefaultPopupUI>() is not null,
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
        Player.Click(isRoyale ? Get<BattleRoyaleSelectUI>()!.Items[0].BtnPlay : Lobby!.Home!.Card.BtnStart);
        Player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        var batter = new ScriptedBatter(Get<InGameController>()!);
        var last = Stopwatch.GetTimestamp();
        Player.Play(() => Get<InGameController>() is { State: IngameState.GameResult }, LongestMatch, () =>
        {
            frames.Add(Stopwatch.GetElapsedTime(last).TotalMilliseconds);
            // as fast as a person plays
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, (1000 * TestGame.Frame) - frames[^1])));
            last = Stopwatch.GetTimestamp();
            batter.Act();
        });
        Press(() => isRoyale ? Popup<BattleRoyaleResultPopupUI>()?.BtnExit : Popup<LobbyBattlePopupUI>()?.Result.BtnExit);
        GoHome();
    }

    void GoHome()
    {
        ComeHome("Under siege");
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
