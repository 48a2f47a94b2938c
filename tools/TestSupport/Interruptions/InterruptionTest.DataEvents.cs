using System.Text.RegularExpressions;
using Engine;
using Server;
using Swingvale;

public sealed partial class InterruptionTest
{
    /// <summary>Changes most of the player's data, and compares the updated screen with a newly opened one.</summary>
    /// <returns>Returns false if the screen can't be opened again.</returns>
    [InterruptionStep]
    bool ReloadChangedData()
    {
        if (reopenScreen is null)
            return false;
        var (page, isInWindow) = (Lobby!.CurrentPage, Screens.GetPopupCount() > 0);
        Player.Change(ChangeAll);
        var known = ReadScreen();
        LeaveScreen(page == LobbyPage.Home ? LobbyPage.Card : LobbyPage.Home);
        if (isInWindow)
            GoTo(page);
        reopenScreen();
        var fresh = ReadScreen();
        foreach (var place in known.Keys.Union(fresh.Keys).ToArray())
        {
            known.TryAdd(place, "");
            fresh.TryAdd(place, "");
        }
        foreach (var difference in OutdatedLobbyPageFinder.Compare(known, fresh))
            AddFault(difference);
        return true;
    }

    /// <summary>Reloads unchanged data, which must not change the selected tabs or the positions of lists.</summary>
    [InterruptionStep]
    void ReloadUnchangedData()
    {
        if (reopenScreen is null)
        {
            Web.ReloadPlayerData();
            return;
        }
        foreach (var tabs in FindVisible<RadioButtonGroup>(static tabs => tabs.Owner))
            tabs.Select(tabs.Buttons.Length - 1);
        Player.Run(Moment);
        foreach (var list in Lists())
            list.ScrollTo(list.MaxOffset / 2);
        Player.Run(Moment);
        var seen = ReadScreen();
        var places = Lists().Select(static list => list.Offset).ToArray();
        Web.ReloadPlayerData();
        foreach (var difference in OutdatedLobbyPageFinder.Compare(seen, ReadScreen()))
            AddFault(difference);
        if (!Lists().Select(static list => list.Offset).SequenceEqual(places))
            AddFault($"{Lobby!.CurrentPage} {Screens.GetCurrentPopup()?.Name}: a list has moved under the player's eyes");

        static ScrollList[] Lists() =>
            [.. FindVisible<ScrollList>(static list => list).Where(static list => list.SnapDistance == 0)];
    }

    /// <summary>Returns the visible objects of a type in the topmost popup, or on the page if no popup is open.</summary>
    static T[] FindVisible<T>(Func<T, SceneObject> ownerOf) where T : class =>
        [.. GetCurrentScreen().GetAllInChildren<T>().Where(thing => ownerOf(thing).IsActiveInTree)];

    static SceneObject GetCurrentScreen() => Screens.GetCurrentPopup() ?? Page<LobbyBaseUI>(Lobby!.CurrentPage)!.Owner;

    void LeaveScreen(LobbyPage next)
    {
        for (var window = 0; window < 2; window++) // closing a popup may open another one with a message
        {
            Screens.ClearPopup();
            Player.Run(Moment);
        }
        GoTo(next);
        Player.Play(static () => NewPlayerSetup.IsLobbyReady, Timeout, () => NewPlayerSetup.ClosePopups(Player.App));
    }

    /// <summary>Reads the texts of the topmost popup. If no popup is open, reads the page's texts and background.</summary>
    Dictionary<string, string> ReadScreen()
    {
        Player.Run(5); // gives ranking pages time to load their data
        var words = ScreenTextReader.Read(
            // Leave out markers of new items, which disappear once the player has seen them.
            GetCurrentScreen().GetAllInChildren<Widget>()
                .Where(static widget => !ScreenTextReader.GetPath(widget).Contains("/New")),
            // Leave out the row numbers, because an open list isn't sorted again when its data changes.
            static widget => NumberOfRow().Replace(ScreenTextReader.GetPath(widget), ""));
        if (Screens.GetPopupCount() == 0)
            words["park"] = Lobby!.BackUI.BackImg.Picture?.Name ?? "";
        return words;
    }

    [GeneratedRegex("(?<=/Content)/\\d+")]
    private static partial Regex NumberOfRow();

    /// <summary>Increases most values of an account. The next call decreases most of them again.</summary>
    static void ChangeAll(Account account)
    {
        var isMore = account.Friends.Count == 0;
        var step = isMore ? 1 : -1;
        account.Wallet.Earn(WalletChangeReason.Mail, gold: 1234, cash: 567);
        foreach (var offer in Shop.Cards)
        {
            if (account.Collection.Find(offer.CardType, offer.BesBasicId) is null)
                account.Collection.Cards.Add(new() { Type = offer.CardType, Id = offer.BesBasicId, Level = 1, Count = 2 });
        }
        foreach (var card in account.Collection.Cards)
            (card.Level, card.Count) = (Math.Max(1, card.Level + step), Math.Max(1, card.Count + step));
        foreach (var ball in Tables.ConsumableBallBasicTable.Container.Keys)
            account.Collection.Balls[ball] = Math.Max(0, account.Collection.Balls.GetValueOrDefault(ball) + (7 * step));
        foreach (var park in account.Parks.Trophies.Keys.ToArray())
            account.Parks.Trophies[park] = Math.Max(0, account.Parks.Trophies[park] + (5 * step));
        (account.Profile.Duels, account.Profile.DuelsWon) = (account.Profile.Duels + 1, account.Profile.DuelsWon + 1);
        account.Quests.Points = isMore ? 5 : 0;
        account.Quests.Quests.ForEach(place => place.Value = isMore ? 1000 : 0);
        account.Achievements.ForEach(goal => goal.Count = Math.Max(0, goal.Count + (3 * step)));
        account.Missions[1] = isMore ? OpeningMissionState.Cleared : OpeningMissionState.None;
        account.Friends = isMore ? [101, 102, 103] : [];
        account.Modes.Cups[TournamentType.Ace] = new() { Wins = isMore ? 2 : 0 };
        account.Modes.RoyaleBoxes[Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0].StadiumId] =
            new() { Stars = isMore ? 10 : 0 };
    }
}
