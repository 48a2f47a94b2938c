using Engine;
using Swingvale;

/// <summary>
/// Reads every page of the lobby with all its tabs, goes to the title and back, and reads them again: whatever the player has
/// changed must have reached every page before.
/// </summary>
public static class PageTour
{
    const float Moment = 1.2f, LongestWay = 60;

    static readonly LobbyPage[] pages = Array.FindAll(Enum.GetValues<LobbyPage>(), static page => page != LobbyPage.None);

    static LobbyController? Lobby => LobbyController.Current;

    /// <returns>What a page says before, and what it says afterwards.</returns>
    public static List<string> Take(OnlinePlayer player)
    {
        ReadAll(player); // what is new loses its mark
        var known = ReadAll(player);
        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Play(static () => Lobby is null, LongestWay);
        player.Play(static () => Lobby is { Entry.IsDataCheck: true } && IsFree, LongestWay, () => Newcomer.Act(player.App));
        var fresh = ReadAll(player);
        var comparison = new Comparison();
        foreach (var (place, words) in known)
        {
            if (fresh.TryGetValue(place, out var now))
                comparison.Compare(place, words, now);
        }
        return comparison.Differences;
    }

    static bool IsFree => ScreenFadeManager.Instance.IsFadeEnd && UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator();

    static Dictionary<string, string> ReadAll(OnlinePlayer player)
    {
        var words = new Dictionary<string, string>();
        foreach (var page in pages)
        {
            GoTo(player, page);
            var bars = player.App.Scenes.ScreenRoot.AllBelow<ChoiceBar>().Where(static bar => bar.Owner.ActiveInTree).ToArray();
            Read(player.App, $"{page}", words);
            foreach (var bar in bars)
            {
                for (var tab = 0; tab < bar.Choices.Length; tab++)
                {
                    bar.Select(tab);
                    player.Run(Moment);
                    Read(player.App, $"{page} {tab}", words);
                }
            }
        }
        GoTo(player, LobbyPage.Home);
        return words;
    }

    static void GoTo(OnlinePlayer player, LobbyPage page)
    {
        if (Lobby!.CurrentPage == page)
            return;
        Lobby.ChangePage(page);
        player.Play(() => Lobby!.CurrentPage == page, LongestWay);
        player.Run(Moment);
        UIManager.Instance.ClearPopup();
        player.Run(TestGame.Frame);
    }

    static void Read(App app, string page, Dictionary<string, string> words)
    {
        foreach (var label in app.Scenes.ScreenRoot.AllBelow<Label>())
        {
            if (label.ActiveInTree)
                words[$"{page}: {SecondLook.PathOf(label)}"] = label.Text;
        }
        foreach (var image in app.Scenes.ScreenRoot.AllBelow<Image>())
        {
            if (image.ActiveInTree)
                words[$"{page}: {SecondLook.PathOf(image)}"] = image.SpriteName;
        }
    }
}
