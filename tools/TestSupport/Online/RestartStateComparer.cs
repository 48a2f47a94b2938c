using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Compares the data and home page of a running game with those of a newly started one.</summary>
public static class RestartStateComparer
{
    /// <summary>Requests for the data that the game loads at its start and when it enters the lobby.</summary>
    static IEnumerable<Protocol> Requests =>
    [
        new UserDataLoadReq(), new ProfileInfoGetReq { Suid = User.Suid }, new AchievementsGetReq(),
        new FriendInviteRewardInfoReq(), new QuestUpdateInfoReq(), new MailBoxListGetReq(),
    ];

    /// <summary>Whether the lobby is idle, with current data and without popups. Only then is a comparison possible.</summary>
    public static bool IsPossible => LobbyController.Current is { Entry.IsDataCheck: true }
        && UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator() && !Web.IsDataOutdated && !TutorialManager.IsRunning;

    /// <summary>Returns differences from a newly started game that last for 90 s. Until then, some data may still load.</summary>
    /// <returns>Returns an empty list if there are no differences, or if a comparison is no longer possible.</returns>
    public static List<string> FindDifferences(OnlinePlayer player)
    {
        const float rest = 3, maxDelay = 90;
        var since = new Dictionary<string, float>();
        for (var time = 0f; ; time += rest)
        {
            player.Run(rest); // waits until the numbers have stopped counting up
            var differences = IsPossible ? Compare(player) : [];
            var lasting = differences.FindAll(one => time - since.GetValueOrDefault(PlaceOf(one), time) >= maxDelay);
            if (differences.Count == 0 || lasting.Count > 0)
                return lasting;
            since = differences.Select(PlaceOf).Distinct().ToDictionary(
                static place => place, place => since.GetValueOrDefault(place, time));
        }

        static string PlaceOf(string difference) => difference.Split(':')[0];
    }

    static List<string> Compare(OnlinePlayer player)
    {
        var (known, fresh, tutorialStep) = (User, new UserData { Suid = User.Suid }, TutorialManager.TutorialStepServer);
        foreach (var request in Requests)
            fresh.ApplyResponse(request, player.Servers.PreviewResponse(known.Suid, request));
        fresh.FriendInviteCount = known.FriendInviteCount; // new friends only appear after a restart or on the friends page
        if (known.AttendanceRewardTime.IsOver && LobbyController.Current!.CurrentPage != LobbyPage.Home)
        {
            // Ignore the calendar gift of a new day, because the game only loads it on the home page.
            (fresh.AttendanceReward, fresh.AttendanceCount) = (known.AttendanceReward, known.AttendanceCount);
        }
        fresh.ClearPendingGains();
        fresh.TrimSurplus();
        var comparison = new ObjectDifferenceFinder();
        comparison.Compare("lesson", tutorialStep, TutorialManager.TutorialStepServer);
        comparison.Compare("player", known, fresh);
        CompareShop(comparison, player);
        if (LobbyController.Current!.CurrentPage == LobbyPage.Home)
            ComparePage(comparison, player.App, fresh);
        return comparison.Differences;
    }

    static void CompareShop(ObjectDifferenceFinder comparison, OnlinePlayer player)
    {
        var shop = Shop;
        var request = new ShopProductListGetReq { Language = LanguageSettings.Current };
        var fresh = new ShopData((ShopProductListGetRes)player.Servers.PreviewResponse(User.Suid, request));
        comparison.Compare("shop", shop, fresh);
        comparison.Compare("packages", OnSale(shop), OnSale(fresh));

        static List<PackageData> OnSale(ShopData shop) => shop.Packages.FindAll(static package => package.ViewAble());
    }

    /// <summary>Fills the home page with the data that a new start would load, and compares the texts.</summary>
    static void ComparePage(ObjectDifferenceFinder comparison, App app, UserData fresh)
    {
        var (known, before) = (User, ScreenTextReader.Read<Label>(app));
        fresh.Photo = known.Photo;
        app.SetService(fresh);
        WritePage();
        var after = ScreenTextReader.Read<Label>(app);
        app.SetService(known);
        WritePage();
        foreach (var place in before.Keys.Union(after.Keys))
            comparison.Compare(place, before.GetValueOrDefault(place, ""), after.GetValueOrDefault(place, ""));
    }

    static void WritePage()
    {
        var lobby = LobbyController.Current!;
        lobby.Home!.Setting();
        lobby.TopUI.Init();
        lobby.BottomUI.CheckNotice();
    }
}
