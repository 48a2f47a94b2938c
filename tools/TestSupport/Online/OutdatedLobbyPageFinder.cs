using Engine;
using Swingvale;

/// <summary>Finds outdated pages in the lobby by reading all of them before and after a return to the title.</summary>
public static class OutdatedLobbyPageFinder
{
    const float Moment = 1.2f, LongestWay = 60;

    /// <summary>Parts of the paths of widgets that may change at any time, such as countdowns and rankings.</summary>
    static readonly string[] changingPaths =
        ["/Banner/", "/Play/Face", "/Back/Details/", "/Back/Aside/", "/Time/", "/Clock/", "/Boxes/", "LobbyRankingUI/"];

    static readonly LobbyPage[] pages = Array.FindAll(Enum.GetValues<LobbyPage>(), static page => page != LobbyPage.None);

    static LobbyController? Lobby => LobbyController.Current;

    /// <summary>Reads all pages before and after a return to the title, and returns the texts that differ.</summary>
    public static List<string> FindDifferences(OnlinePlayer player)
    {
        var next = player.App.Time.UtcNow + GameCountdownList.Read(player.App).Min(static end => end.Left);
        var (known, belongings, matches) = (ReadAll(player), User.CountBelongings(), User.ProfileData.BattleGameCount);
        var letters = User.Mails.ConvertAll(static mail => mail.Seq);
        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Play(static () => Lobby is null, LongestWay);
        AwaitLobby(player);
        var fresh = ReadAll(player);
        if (player.App.Time.UtcNow >= next || User.ProfileData.BattleGameCount != matches)
            return []; // texts may differ because a countdown has ended, or because a match that the player left was recorded
        if (User.CountBelongings().Except(belongings).Any() || User.Mails.Exists(mail => !letters.Contains(mail.Seq)))
            return []; // texts may differ because the player got the gift of a new day, or the prize of last month's season
        return Compare(known, fresh);
    }

    /// <summary>Compares the texts that exist before and after an event, except for those that change by themselves.</summary>
    internal static List<string> Compare(Dictionary<string, string> known, Dictionary<string, string> fresh)
    {
        var comparison = new ObjectDifferenceFinder();
        foreach (var (place, text) in known)
        {
            if (fresh.TryGetValue(place, out var now) && !Array.Exists(changingPaths, place.Contains))
                comparison.Compare(place, text, now);
        }
        return comparison.Differences;
    }

    /// <summary>Opens every page of the lobby with each of its tabs.</summary>
    /// <param name="seen">Called when the animations of a tab have ended.</param>
    public static void Walk(OnlinePlayer player, Action<LobbyPage, int> seen) => Walk(player, pages, seen);

    /// <summary>Reads all pages twice, because markers of new items disappear after the first time.</summary>
    static Dictionary<string, string> ReadAll(OnlinePlayer player)
    {
        var texts = new Dictionary<string, string>();
        Walk(player, [.. pages, .. pages, LobbyPage.Home], (page, tab) =>
        {
            foreach (var (place, shown) in ScreenTextReader.Read<Widget>(player.App))
                texts[$"{page} {tab}, {place}"] = shown;
        });
        return texts;
    }

    static void Walk(OnlinePlayer player, LobbyPage[] pages, Action<LobbyPage, int> seen)
    {
        foreach (var page in pages)
        {
            GoTo(player, page);
            var bar = player.App.Scenes.ScreenRoot.GetAllInChildren<RadioButtonGroup>()
                .FirstOrDefault(static bar => bar.Owner.IsActiveInTree);
            for (var tab = 0; tab < (bar?.Buttons.Length ?? 1); tab++)
            {
                bar?.Select(tab);
                player.Run(Moment);
                seen(page, tab);
            }
        }
    }

    static void AwaitLobby(OnlinePlayer player) =>
        player.Play(static () => NewPlayerSetup.IsLobbyReady, LongestWay, () => NewPlayerSetup.ClosePopups(player.App));

    static void GoTo(OnlinePlayer player, LobbyPage page)
    {
        if (ControllerManager.Instance.CurrentState == GameState.Title)
            AwaitLobby(player); // the game may have returned to the title, for example after a change of the computer's date
        if (Lobby is not { } lobby || lobby.CurrentPage == page)
            return;
        lobby.ChangePage(page);
        player.Play(() => Lobby is null || lobby.CurrentPage == page, LongestWay);
        player.Run(Moment);
        UIManager.Instance.ClearPopup();
    }
}
