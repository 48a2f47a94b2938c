using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Tells where a game that has been open for a while differs from one that starts now: in what it knows of the player and of
/// the shop, and in what its home page says. Who returns must find what they would find after a new start.
/// </summary>
public static class SecondLook
{
    /// <summary>Those of a start, and the one for letters, which the lobby's entry asks.</summary>
    static IEnumerable<Protocol> Questions =>
    [
        new UserDataLoadReq(), new ProfileInfoGetReq { Suid = User.Suid }, new AchievementsGetReq(),
        new FriendInviteRewardInfoReq(), new QuestUpdateInfoReq(), new MailBoxListGetReq(),
    ];

    /// <summary>In the lobby, with nothing open there and nothing on its way.</summary>
    public static bool IsPossible => LobbyController.Current is { Entry.IsDataCheck: true }
        && UIManager.Instance.GetPopupCount() == 0 && !Web.IsIndicator() && !Web.IsInDoubt && !TutorialManager.IsRunning;

    /// <summary>
    /// Looks until all is well. The game gets a while for each difference, since it asks for what the clock has changed in its
    /// own time.
    /// </summary>
    /// <returns>Each difference that stays, with both sides of it. None when something opens and the look has to end.</returns>
    public static List<string> Take(OnlinePlayer player)
    {
        const float rest = 3, patience = 90;
        var since = new Dictionary<string, float>();
        for (var time = 0f; ; time += rest)
        {
            player.Run(rest); // what was won flies in, and numbers count up
            var differences = IsPossible ? Compare(player) : [];
            var lasting = differences.FindAll(one => time - since.GetValueOrDefault(PlaceOf(one), time) >= patience);
            if (differences.Count == 0 || lasting.Count > 0)
                return lasting;
            since = differences.Select(PlaceOf).Distinct().ToDictionary(
                static place => place, place => since.GetValueOrDefault(place, time));
        }

        static string PlaceOf(string difference) => difference.Split(':')[0];
    }

    static List<string> Compare(OnlinePlayer player)
    {
        var (known, fresh, lesson) = (User, new UserData { Suid = User.Suid }, TutorialManager.TutorialStepServer);
        foreach (var question in Questions)
            fresh.TakeAnswer(question, player.Servers.Foretell(known.Suid, question));
        fresh.FriendInviteCount = known.FriendInviteCount; // new friends are news for the next start, or for their own page
        if (known.AttendanceRewardTime.IsOver && LobbyController.Current!.CurrentPage != LobbyPage.Home)
        {
            // The home page asks for the new day, which may begin another board, and shows its gift.
            (fresh.AttendanceReward, fresh.AttendanceCount) = (known.AttendanceReward, known.AttendanceCount);
        }
        fresh.ForgetGains();
        fresh.TrimSurplus();
        var comparison = new Comparison();
        comparison.Compare("lesson", lesson, TutorialManager.TutorialStepServer);
        comparison.Compare("player", known, fresh);
        CompareShop(comparison, player);
        if (LobbyController.Current!.CurrentPage == LobbyPage.Home)
            ComparePage(comparison, player.App, fresh);
        return comparison.Differences;
    }

    static void CompareShop(Comparison comparison, OnlinePlayer player)
    {
        var shop = Global.Instance.ShopData;
        var question = new ShopProductListGetReq { Language = LanguageSettings.Current };
        var fresh = new ShopData((ShopProductListGetRes)player.Servers.Foretell(User.Suid, question));
        comparison.Compare("shop", shop, fresh);
        comparison.Compare("packages", OnSale(shop), OnSale(fresh));

        static List<PackageData> OnSale(ShopData shop) => shop.Packages.FindAll(static package => package.ViewAble());
    }

    /// <summary>Writes the page once more, for the player whom a new start would bring.</summary>
    static void ComparePage(Comparison comparison, App app, UserData fresh)
    {
        var (known, before) = (User, ScreenText.Read<Label>(app));
        fresh.Photo = known.Photo;
        app.SetService(fresh);
        WritePage();
        var after = ScreenText.Read<Label>(app);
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
