using System.Collections.Concurrent;
using Engine;
using Microsoft.Extensions.Time.Testing;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Leaves each page and window open over the end of a day, of a league's week and of the world's month: it must show the new time
/// on its own, and no press there may lead to an error or home.
/// </summary>
public static class Nights
{
    /// <summary>Seconds from a player's first step to midnight; by then they are where they want to be.</summary>
    const int Before = 240;

    const int MostPresses = 14;

    static readonly (string Name, DateTimeOffset End)[] ends =
    [
        ("day", new(2030, 5, 2, 0, 0, 0, TimeSpan.Zero)),
        ("week", new(2030, 5, 6, 0, 0, 0, TimeSpan.Zero)),
        ("month", new(2030, 6, 1, 0, 0, 0, TimeSpan.Zero)),
    ];

    static readonly (string Name, Action<OnlinePlayer> Open)[] places =
    [
        .. new[]
        {
            LobbyPage.Home, LobbyPage.Card, LobbyPage.Shop, LobbyPage.Achievement, LobbyPage.Ranking, LobbyPage.GameModeSelect,
            LobbyPage.StadiumSelect, LobbyPage.TournamentSelect, LobbyPage.BattleRoyaleSelect, LobbyPage.OpeningMission,
        }.Select(static page => ($"{page}", (Action<OnlinePlayer>)(player => Go(player, page)))),
        .. new[] { 1, 2, 3 }.Select(static tab => ($"Ranking {tab}", (Action<OnlinePlayer>)(player =>
        {
            Go(player, LobbyPage.Ranking);
            LobbyController.Current!.GetPage<LobbyRankingUI>(LobbyPage.Ranking)!.TabBar.Select(tab);
        }))),
        ("Quests", static player => Press(player, LobbyController.Current!.Home!.Owner.GetBelow<QuestLobbyBtn>()!.Tile.Button)),
        ("Calendar", static player => Press(player, LobbyController.Current!.Home!.Owner.GetBelow<AttendanceBtn>()!.Tile.Button)),
        ("Mailbox", static player => Press(player, LobbyController.Current!.TopUI.Mail.Button)),
        ("News", static player => Press(player, LobbyController.Current!.TopUI.News.Button)),
        ("Options", static _ => UIManager.Instance.Create(UIPanelName.Popup, OptionPopupUI.Path)),
        ("Flags", static _ => UIManager.Instance.Create(UIPanelName.Popup, FlagChangePopupUI.Path)),
        ("Profile", static _ => ProfilePopupUI.Open(User.Suid)),
        ("Challenge", static player =>
        {
            Go(player, LobbyPage.GameModeSelect);
            ModeKind.All[LobbyModeSelectUI.Challenge].Enter();
        }),
        ("Card on sale", static player =>
        {
            Go(player, LobbyPage.Shop);
            CardPurchasePopupUI.Open(Global.Instance.ShopData.Cards[0]);
        }),
        ("Offer of gold", static player =>
        {
            player.Change(static account => account.Wallet.Pay(Server.Reason.Start, gold: account.Wallet.AllGold));
            var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1].StadiumId;
            InducePurchasePopupUI.Open(player.Ask(new InducePurchaseCheckReq { StadiumId = park }));
        }),
    ];

    /// <param name="told">Gets a line for each stay.</param>
    /// <returns>How many things went wrong.</returns>
    public static int Stay(Action<string> told, int atOnce)
    {
        var trials = new ConcurrentQueue<(string Place, Action<OnlinePlayer> Open, string End, DateTimeOffset Time)>(
            places.SelectMany(static place => ends.Select(end => (place.Name, place.Open, end.Name, end.End))));
        var number = trials.Count;
        var faults = new ConcurrentBag<string>();
        var threads = Enumerable.Range(0, atOnce).Select(_ => new Thread(() =>
        {
            while (trials.TryDequeue(out var trial))
            {
                var found = StayAt(trial.Open, trial.Time);
                told($"{trial.Place}, end of the {trial.End}: {(found.Count == 0 ? "all is new" : string.Join("; ", found))}");
                found.ForEach(faults.Add);
            }
        })).ToList();
        threads.ForEach(static thread => thread.Start());
        threads.ForEach(static thread => thread.Join());
        told($"{number} stays, {faults.Count} faults");
        return faults.Count;
    }

    static List<string> StayAt(Action<OnlinePlayer> open, DateTimeOffset midnight)
    {
        var faults = new List<string>();
        OnlinePlayer? player = null;
        try
        {
            player = new(new() { Clock = new FakeTimeProvider(midnight.AddSeconds(-Before)) });
            player.ComeIn();
            player.FindGems(10_000);
            for (var duel = 0; duel < 12; duel++)
                player.WinDuel();
            player.Change(static account => account.Wallet.Earn(Server.Reason.Start, gold: 100_000));
            player.Run(seconds: 2);
            UIManager.Instance.ClearPopup();
            open(player);
            player.Run(seconds: 2);
            var place = Place();
            player.Play(() => player.Clock.GetUtcNow() > midnight.AddSeconds(90), atMost: Before + 120);
            if (UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { } word)
                faults.Add($"says \"{word.Explain.Text}\"");
            var old = Common.GetRemindTimeStr(TimeSpan.Zero);
            faults.AddRange(player.App.Scenes.ScreenRoot.AllBelow<Label>()
                .Where(label => label.ActiveInTree && label.Text.EndsWith(old, StringComparison.Ordinal))
                .Select(label => $"{label.Parent?.Name}/{label.Name} stands at \"{label.Text}\""));
            PressAll(player, place, faults);
            faults.AddRange(player.Errors.Select(static error => error.Split('\n')[0]));
            player.Errors.Clear();
        }
        catch (Exception error)
        {
            faults.Add(error.Message.Split('\n')[0]);
            player?.Errors.Clear();
        }
        player?.Dispose();
        return faults;
    }

    /// <summary>Everything that can be pressed there, one after the other, as long as the place is there.</summary>
    static void PressAll(OnlinePlayer player, string place, List<string> faults)
    {
        for (var i = 0; i < MostPresses && Place() == place; i++)
        {
            var top = UIManager.Instance.GetCurrentPopup() ?? LobbyController.Current!.GetPage<LobbyBaseUI>(
                LobbyController.Current.CurrentPage)!.Owner;
            var buttons = top.AllBelow<Button>().Where(static button => button.ActiveInTree && button.IsEnabled).ToArray();
            if (i >= buttons.Length)
                return;
            Press(player, buttons[i]);
            player.Run(seconds: 2);
            if (UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Explain.Text is { } words && words.Contains('{'))
                faults.Add($"{buttons[i].Name} leads to \"{words}\"");
            while (Place() != place && UIManager.Instance.GetPopupCount() > 0 && LobbyController.Current is not null)
            {
                UIManager.Instance.GetCurrentPopup()!.Destroy(); // what it has opened
                player.Run(TestGame.Frame * 2);
            }
        }
    }

    static string Place() => $"{LobbyController.Current?.CurrentPage} {UIManager.Instance.GetCurrentPopup()?.Name}";

    static void Go(OnlinePlayer player, LobbyPage page)
    {
        if (LobbyController.Current!.CurrentPage == page)
            return;
        LobbyController.Current.ChangePage(page);
        player.Play(() => LobbyController.Current.CurrentPage == page);
        player.Run(seconds: 1);
    }

    static void Press(OnlinePlayer player, Button button)
    {
        button.Touch.Clicked?.Invoke();
        player.Run(seconds: 1);
    }
}
