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
public static class Siege
{
    const float LongestMatch = 300;

    /// <summary>Between two matches, since the door is where an attack hurts most.</summary>
    const int Searches = 20;

    static InGameController? Match => Engine.App.Current.Scenes.Get<InGameController>();

    static UIManager Screens => UIManager.Instance;

    /// <exception cref="TimeoutException">A match stood still.</exception>
    /// <exception cref="InvalidDataException">The purse is wrong.</exception>
    public static SiegeReport Bear(TimeSpan time)
    {
        using var player = new OnlinePlayer(
            new() { Accounts = Path.Combine(Directory.CreateTempSubdirectory("siege").FullName, "accounts.db") });
        player.ComeIn();
        var ports =
            new[] { player.Ask(new BattleConnectReq()).BattlePort, player.Ask(new BattleRoyaleConnectReq()).BattleRoyalePort };
        PlayMatch(player, isRoyale: false, []); // in peace
        PlayMatch(player, isRoyale: true, []);
        var (memory, handles) = Use();

        var (searches, refusals, matches, frames) = (0, 0, 0, new List<double>());
        using var attacker = OwnProgram.Start(
            [Attacker.Command, player.Servers.GateAddress, .. ports.Select(port => $"{port}")]);
        try
        {
            for (var watch = Stopwatch.StartNew(); watch.Elapsed < time; matches++)
            {
                for (var search = 0; search < Searches; search++, searches++)
                    refusals += IsLetIn(player) ? 0 : 1;
                PlayMatch(player, isRoyale: matches % 2 == 1, frames);
            }
        }
        finally
        {
            attacker.Kill();
        }
        player.Run(seconds: 60);
        var (lastMemory, lastHandles) = Use();
        frames.Sort();
        return new(
            searches, refusals, matches, frames[frames.Count * 99 / 100], frames[^1], lastMemory - memory, lastHandles - handles);
    }

    /// <summary>Looks for an opponent, and leaves before there is one.</summary>
    static bool IsLetIn(OnlinePlayer player)
    {
        GoHome(player);
        player.Click(Engine.App.Current.Scenes.Get<LobbyHomeUI>()!.Card.BtnStart);
        player.Play(
            static () => Screens.GetPopupComponent<LobbyBattlePopupUI>() is { BtnBack.ActiveInTree: true }
                || Screens.GetPopupComponent<DefaultPopupUI>() is not null,
            atMost: 90);
        if (Screens.GetPopupComponent<DefaultPopupUI>() is not null)
            return false;
        player.Click(Screens.GetPopupComponent<LobbyBattlePopupUI>()!.BtnBack);
        return true;
    }

    static void PlayMatch(OnlinePlayer player, bool isRoyale, List<double> frames)
    {
        GoHome(player);
        if (isRoyale)
            LobbyController.Current!.ChangePage(LobbyPage.BattleRoyaleSelect);
        player.Run(seconds: 2);
        player.Click(isRoyale
            ? Engine.App.Current.Scenes.Get<BattleRoyaleSelectUI>()!.Items[0].BtnPlay
            : Engine.App.Current.Scenes.Get<LobbyHomeUI>()!.Card.BtnStart);
        player.Play(() => Match is { Playing: true }, atMost: 90);
        var batter = new ScriptedBatter(Match!);
        var last = Stopwatch.GetTimestamp();
        player.Play(() => Match is { State: IngameState.GameResult }, LongestMatch, () =>
        {
            frames.Add(Stopwatch.GetElapsedTime(last).TotalMilliseconds);
            // as fast as a person plays
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, (1000 * TestGame.Frame) - frames[^1])));
            last = Stopwatch.GetTimestamp();
            batter.Act();
        });
        GoHome(player);
        var known = UserData.Instance.Gold;
        var booked = player.Ask(new UserDataLoadReq()).Player!;
        if (known != booked.AllGold)
            throw new InvalidDataException($"The game knows {known} gold, the servers {booked.AllGold}.");
    }

    /// <summary>Closes whatever can be closed until only the first page is left, and has told all its news.</summary>
    static void GoHome(OnlinePlayer player) => player.Play(
        () =>
            LobbyController.Current is { CurrentPage: LobbyPage.Home, Entry.IsDataCheck: true } && Screens.GetPopupCount() == 0
                && ScreenFadeManager.Instance.IsFadeEnd && !Screens.WaitSign.IsWaiting,
        atMost: 120, () => Leave(player));

    static void Leave(OnlinePlayer player)
    {
        if (player.App.Time.Frame % 30 != 0)
            return;
        if (Screens.GetCurrentPopup() is not { } popup)
        {
            if (LobbyController.Current is { CurrentPage: not LobbyPage.Home } lobby)
                lobby.ChangePage(LobbyPage.Home);
            return;
        }
        var exit = popup.AllBelow<Engine.Button>().FirstOrDefault(
            button => button is { ActiveInTree: true, Name: "Exit" or "BtnExit" or "Close" or "Ok" });
        if (exit is not null)
            player.Click(exit);
        else
            popup.Get<PopupBase>()!.GoBack();
    }

    static (double MegaBytes, int Handles) Use()
    {
        var handles = Directory.Exists("/proc/self/fd")
            ? Directory.GetFiles("/proc/self/fd").Length
            : Process.GetCurrentProcess().HandleCount;
        return (GC.GetTotalMemory(forceFullCollection: true) / 1e6, handles);
    }
}
