using Engine;
using Swingvale;

/// <summary>Tests that all numbers on the lobby pages match the data of the servers.</summary>
public sealed class LobbyNumberDisplayTests
{
    /// <summary>Maximum time until animated numbers have reached their final value, in seconds.</summary>
    const float MaxAnimationTime = 8;

    /// <summary>The date of the test. It is a Saturday, because some boxes cost less on Saturdays.</summary>
    static readonly DateTimeOffset begin = new(2000, 1, 1, 12, 0, 0, TimeSpan.Zero);

    public enum AccountProgress { Newcomer, Month, Everything }

    [Theory]
    [InlineData(AccountProgress.Newcomer)]
    [InlineData(AccountProgress.Month)]
    [InlineData(AccountProgress.Everything)]
    public void NumbersShownInLobby_MatchServerData(AccountProgress progress)
    {
        using var player = new OnlinePlayer(new() { Clock = new(begin) });
        player.EnterLobby();
        if (progress != AccountProgress.Newcomer)
            ApplyProgress(player, progress);
        player.Play(static () => NewPlayerSetup.IsLobbyReady, atMost: 60, () => NewPlayerSetup.ClosePopups(player.App));
        var faults = new List<string>();
        OutdatedLobbyPageFinder.Walk(player, (page, tab) =>
        {
            CheckNumbers($"{page}, tab {tab + 1}");
            foreach (var list in player.App.Scenes.ScreenRoot.GetAllInChildren<ScrollList>().Where(IsLong).ToList())
                CheckList(list, $"{page}, tab {tab + 1}, further on");
        });
        ProfilePopupUI.OpenOwn();
        CheckNumbers("The profile");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        void CheckList(ScrollList list, string page)
        {
            var window = list.IsHorizontal ? list.Width : list.Height;
            for (var offset = 0f; offset < list.MaxOffset + window; offset += window)
            {
                list.ScrollTo(offset);
                player.Run(seconds: 1);
                CheckNumbers(page);
            }
        }

        void CheckNumbers(string page)
        {
            var found = DisplayedNumberChecker.Check(player);
            for (var waited = 0f; found.Count > 0 && waited < MaxAnimationTime; waited++)
            {
                player.Run(seconds: 1);
                found = DisplayedNumberChecker.Check(player);
            }
            faults.AddRange(found.Select(fault => $"{page}: {fault}"));
        }
    }

    /// <summary>Returns whether the test must scroll a list to load all of its rows. Carousels load all cards at once.</summary>
    static bool IsLong(ScrollList list) => list is { IsActiveInTree: true, MaxOffset: > 0, SnapDistance: 0 };

    static void ApplyProgress(OnlinePlayer player, AccountProgress progress)
    {
        player.EquipAtRandom(new Random(1));
        player.SetCountry("KR");
        player.AddGems(777);
        for (var duel = 0; duel < 4; duel++)
            player.WinDuel();
        player.SendMail((ItemKind.Gold, 0, 1234), (ItemKind.Cash, 0, 5));
        if (progress == AccountProgress.Month)
            return;
        player.WinWorldSeason();
        player.WinAceCups(gifts: 1);
        foreach (var park in Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp))
            player.SetMaxTrophies(park);
    }
}
