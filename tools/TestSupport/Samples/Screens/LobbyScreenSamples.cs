using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

static class LobbyScreenSamples
{
    static UIManager Screens => UIManager.Instance;

    [SampleScreen("Notice/normal")]
    static void Notice() => Announce(
        BannerType.Normal, TimeSpan.FromMinutes(42.7),
        SysMessageType.Ranking_LeagueLastHourTitle, SysMessageType.Ranking_LeagueLastHour);

    [SampleScreen("Notice/urgent")]
    static void Urgent() => Announce(
        BannerType.Urgent, TimeSpan.Zero, SysMessageType.Operation_DiskTrouble, SysMessageType.Operation_SaveFails);

    /// <summary>Shows the notice that is the longest of three in the player's language.</summary>
    [SampleScreen("Notice/longest text")]
    static void Longest()
    {
        (SysMessageType Title, SysMessageType Message, int Minutes)[] notices =
        [
            (SysMessageType.Operation_SaveDamaged, SysMessageType.Operation_SaveMended, 0),
            (SysMessageType.Operation_SaveDamaged, SysMessageType.Operation_SaveLost, 0),
            (SysMessageType.Ranking_WorldLastHourTitle, SysMessageType.Ranking_WorldLastHour, 59),
        ];
        var (title, message, minutes) = notices.MaxBy(static word => TextOf(word.Title).Length + TextOf(word.Message).Length);
        Announce(BannerType.Normal, TimeSpan.FromMinutes(minutes), title, message);
    }

    [SampleScreen("Unlocked/ballpark")]
    static void NewPark() => Open(StadiumType.Pvp);

    [SampleScreen("Unlocked/battle royale")]
    static void NewRoyale() => Open(StadiumType.BattleRoyale);

    [SampleScreen("Unlocked/challenge")]
    static void NewChallenge() => Open(StadiumType.ChallengeMode);

    [SampleScreen("Lobby/home")]
    static void Home()
    {
        FillHome();
        WinSomeTrophies();
        User.Mails = [new(), new(), new()];
        ShopScreenSamples.Fill();
        SampleLobbyPages.Open(LobbyPage.Home);
    }

    /// <summary>Fills everything on the home page that the sample itself hasn't set.</summary>
    internal static void FillHome()
    {
        var user = User;
        if (user.QuestBoxMaxPoint == 0)
            (user.QuestBoxPoint, user.QuestBoxMaxPoint) = (22, 30);
        if (user.FriendInviteRewards.Count == 0)
            (user.FriendInviteCount, user.FriendInviteRewards) = (3, [new() { FriendCount = 10 }]);
        if (user.HomeAdMaxGold == 0 && user.Stadiums.Count > 0)
        {
            (user.HomeAdRewardAbleCount, user.HomeAdRewardedGold, user.HomeAdMaxGold) = (2, 9_000, 15_000);
            user.HomeAdStadiumId = user.Stadiums[^1].StadiumId;
        }
        if (user.AttendanceInfos.Count == 0)
            QuestScreenSamples.FillDays(taken: 3, canCollect: false);
        if (user.RewardBoxes.Count == 0)
            RewardBoxScreenSamples.Fill(stars: 7, boxesLeft: 2);
    }

    /// <summary>Shows the home page with a ballpark in which further victories bring no trophies.</summary>
    [SampleScreen("Lobby/home, all trophies won")]
    static void WonPark()
    {
        User.Stadiums[0].Trophy = Tables.BaseballStadiumTable.Get(User.Stadiums[0].StadiumId)!.MaxTrophy;
        Global.Instance.StadiumIndex_1vs1 = 0;
        RewardBoxScreenSamples.OpenHome();
    }

    [SampleScreen("Lobby/game modes")]
    static void Modes()
    {
        OpenFirst(StadiumType.BattleRoyale); // the first ballpark of this mode is open to all players
        ChallengeScreenSamples.ChooseBatters();
        SampleLobbyPages.Open(LobbyPage.GameModeSelect);
    }

    [SampleScreen("Lobby/game modes, reward available")]
    static void ModesWithReward()
    {
        OpenFirst(StadiumType.ChallengeMode);
        User.IsChallengeReward = true;
        Modes();
    }

    static void OpenFirst(StadiumType type) =>
        User.Stadiums.Add(new() { StadiumId = Tables.BaseballStadiumTable.GetStadiumType(type)[0].StadiumId });

    [SampleScreen("Lobby/game modes, end of the list")]
    static void LastModes()
    {
        Global.Instance.PracticeBest = 14_100;
        Modes();
        ShowLastCard();
    }

    [SampleScreen("Lobby/ballparks")]
    static void Parks()
    {
        foreach (var park in User.Stadiums)
            park.Trophy = 50;
        var third = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[2];
        User.Stadiums.Add(new() { StadiumId = third.StadiumId, Trophy = 1_050 }); // ballpark trophies have at most four digits
        ShowParks(StadiumRewardState.None);
    }

    /// <summary>Gives the player some trophies, but too few for the next ballpark.</summary>
    static void WinSomeTrophies()
    {
        foreach (var park in User.Stadiums)
            park.Trophy = 220;
    }

    [SampleScreen("Lobby/ballparks, all completed")]
    static void LastParks()
    {
        SampleUserData.CreateCompletePlayer();
        ShowParks(StadiumRewardState.Cleared);
    }

    /// <summary>Shows the list of ballparks, scrolled to the last one, which most players haven't opened.</summary>
    [SampleScreen("Lobby/ballparks, last one locked")]
    static void LastParkLocked()
    {
        Parks();
        ShowLastCard();
    }

    static void ShowLastCard() => App.Current.Scenes.ScreenRoot.GetInChildren<CardCarousel>()!.Open(int.MaxValue);

    static void ShowParks(StadiumRewardState state)
    {
        User.StadiumRewards =
        [
            .. Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Select(
                park => new StadiumRewardData(new()
                {
                    StadiumId = park.StadiumId,
                    RewardState = state,
                    RewardItems =
                    [
                        new() { ItemType = ItemKind.Box, ItemId = 504, ItemCount = 1 },
                        new() { ItemType = ItemKind.Cash, ItemCount = 30 },
                    ],
                })),
        ];
        SampleLobbyPages.Open(LobbyPage.StadiumSelect);
    }

    static void Announce(BannerType type, TimeSpan left, SysMessageType title, SysMessageType message)
    {
        Home();
        var notice = Screens.Create<UINotice>(UIPanelName.Effect, UINotice.Path)!;
        notice.SetNotice(new AliveRes
        {
            Seq = 1,
            Type = type,
            Title = TextOf(title),
            Message = TextOf(message, "2026-12-30 20:38"),
            Sub = TextOf(SysMessageType.Ranking_EndsIn),
            RemainedTime = left,
        });
    }

    static void Open(StadiumType type)
    {
        Home();
        Screens.Create<ContentsOpenNoticeUI>(UIPanelName.Default, ContentsOpenNoticeUI.Path)!
            .Setting(Tables.BaseballStadiumTable.GetStadiumType(type)[^1], told: static () => { }, gone: static () => { });
    }
}
