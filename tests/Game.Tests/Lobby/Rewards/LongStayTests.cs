using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that everything with a time limit is renewed while the lobby stays open for days.</summary>
public sealed class LongStayTests : IDisposable
{
    static readonly ADShowType[] placements = [ADShowType.Home, ADShowType.Shop, ADShowType.Box];

    readonly OnlinePlayer player = new();
    readonly List<(DateTimeOffset Time, Type Kind)> asked = [];

    public LongStayTests() => player.GoToLobby();

    static LobbyHomeUI Home => LobbyController.Current!.Home!;

    static QuestPopup? Quests => UIManager.Instance.GetPopupComponent<QuestPopup>();

    static SeasonScreen? SeasonsEnd => UIManager.Instance.GetPopupComponent<SeasonScreen>();

    static AttendancePopup? Board => UIManager.Instance.GetPopupComponent<AttendancePopup>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void GiftsRenewThemselvesOnTheHomePageAndBehindAnOpenWindow()
    {
        TakeFirstGift();
        UIManager.Instance.ClearPopup();
        player.Servers.Mishaps = request =>
        {
            lock (asked)
                asked.Add((player.Clock.GetUtcNow(), request.GetType()));
            return null;
        };

        // After a night on the home page, the attendance board appears, and then new gifts.
        Stay(hours: 25);
        player.Click(Board!.RewardBtn);
        player.SeeItAll(() => Board is null);
        player.Play(
            () =>
                Home.Owner.GetBelow<QuestLobbyBtn>()!.Tile.Notice.ActiveInTree
                    && User.DailyRewards[0].State == DailyRewardState.CanReward);

        // The second night passes with the quest window open.
        TakeFirstGift();
        var swap = Quests!.QuestItems[0].ResetBtn;
        player.Click(swap);
        player.Play(() => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        player.Run(seconds: 0.5f);
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn);
        player.Play(() => swap.IsOff);
        Stay(hours: 25);
        Assert.True(Quests!.QuestDaily.QuestDailyRewards[0].ItemBtn.ActiveInTree);
        Assert.False(swap.IsOff);

        UIManager.Instance.ClearPopup();
        player.LookTwice();
    }

    [Fact]
    public void ANewDayBringsNewFilms()
    {
        var films = User.HomeAdRewardAbleCount;
        player.SeeAllFilms();
        Assert.DoesNotContain(true, placements.Select(RewardedVideo.IsOpen));
        var tile = Home.Owner.GetBelow<AdRewardVideoHome>()!;
        player.Play(() => tile.Time.ActiveInTree && User.HomeAdRewardedGold > 0);

        player.Pass(User.HomeAdRemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(() => Board is not null); // the attendance board opens first
        player.Rest();
        Assert.DoesNotContain(false, placements.Select(RewardedVideo.IsOpen));
        player.Play(() => !tile.Time.ActiveInTree && User.HomeAdRewardedGold == 0);
        player.Click(tile.Tile.Button);
        player.Play(() => UIManager.Instance.GetPopupComponent<VideoOfferUI>() is not null);
        Assert.Equal(films, User.HomeAdRewardAbleCount);
        UIManager.Instance.ClearPopup();
        player.LookTwice();
    }

    /// <summary>The home page's countdown doesn't run on other pages, and the first requests of the new day are lost.</summary>
    [Fact]
    public void AMidnightOnAnotherPageBringsTheNextGiftToo()
    {
        player.Open<LobbyCardUI>(LobbyPage.Card);
        Assert.False(User.AttendanceReward);
        player.Pass(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        var (asked, lost) = (0, 4);
        player.Servers.Mishaps = request => request is AttendanceRefreshReq && asked++ < lost ? new Mishap.Lost() : null;
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        Assert.True(Home.Owner.GetBelow<AttendanceBtn>()!.Tile.Owner.ActiveInTree);
        player.Play(
            () => Board is { RewardBtn.ActiveInTree: true }, atMost: 90,
            () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Owner.Destroy());
        Assert.True(asked > lost);
    }

    /// <summary>The next day starts before the response arrives. Its board must only open after today's gift was shown.</summary>
    [Fact]
    public void AGiftThatIsTakenAtMidnightIsSeenToItsEnd()
    {
        player.Pass(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        player.Play(static () => Board is { RewardBtn.ActiveInTree: true }, atMost: 30);
        var (board, today) = (Board!, User.AttendanceCount);
        player.Servers.Mishaps = static request =>
            request is AttendanceRewardGetReq ? new Mishap.Late(TimeSpan.FromSeconds(2)) : null;
        player.Click(board.RewardBtn);
        User.AttendanceRewardTime.Time = TimeSpan.Zero;
        player.SeeItAll(() => board.AttendanceItems[today].StampObj.ActiveInTree);
        player.Play(() => board.IsDestroyed);
    }

    [Fact]
    public void TheLastGiftOfABoardLeadsToTheNextBoard()
    {
        player.ReachLastGift();
        player.Pass(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        player.Play(static () => Board is { RewardBtn.ActiveInTree: true }, atMost: 30);
        var board = Board!;
        Assert.False(board.RefreshTimeLb.ActiveInTree);
        player.Click(board.RewardBtn);
        player.SeeItAll(() => board.AttendanceItems[^1].StampObj.ActiveInTree);
        Assert.True(board.RefreshTimeLb.ActiveInTree);
        Assert.Equal(Common.GetRemindTimeStr(User.AttendanceRewardTime.Time), board.RefreshTimeLb.Text);
        player.Play(() => board.IsDestroyed);
        player.LookTwice();
    }

    [Fact]
    public void ALetterThatRunsOutIsNotCountedAnyMore()
    {
        player.Rest();
        player.GetLetters(TimeSpan.FromHours(1), (Swingvale.ItemType.Gold, 0, 5));
        player.Ask(new MailBoxListGetReq());
        var letters = User.Mails.Count;
        player.Pass(TimeSpan.FromHours(1.1));
        Assert.Equal(letters - 1, User.Mails.Count);
    }

    /// <summary>A player in the shop loads the new offers first.</summary>
    [Fact]
    public void WhatComesByMailEachDayComesThoughTheShopHasNewOffersAlready()
    {
        player.Rest();
        player.Servers.GiveToyMoney(User.Suid);
        var order = player.Ask(new SteamInitTransactionReq { Sku = "swingvale.monthly" });
        player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        player.Ask(new MailBoxListGetReq());
        var letters = User.Mails.Count;
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.Pass(Global.Instance.ShopData.RemainTime.Time);
        ShopData.Fetch(static () => { });
        player.Play(() => User.Mails.Count == letters + 1);
    }

    /// <summary>The match continued past midnight.</summary>
    [Fact]
    public void WhoeverComesBackLateGetsTheNextDaysLettersInTime()
    {
        player.Rest();
        player.Servers.GiveToyMoney(User.Suid);
        var order = player.Ask(new SteamInitTransactionReq { Sku = "swingvale.monthly" });
        player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        var newDay = Global.Instance.ShopData.RemainTime.Time;
        Global.Instance.ShopData.RemainTime.Time = TimeSpan.Zero;
        ControllerManager.Instance.Restart();
        player.Play(static () => LobbyController.Current is { Entry.IsDataCheck: false });
        player.Play(static () => LobbyController.Current is { Entry.IsDataCheck: true }, atMost: 30);
        player.Run(seconds: 3);
        var letters = User.Mails.Count;
        player.Pass(newDay);
        player.Play(() => User.Mails.Count == letters + 1, atMost: 30, static () => Board?.Owner.Destroy());
    }

    [Fact]
    public void ALeaguesEndIsToldToWhoeverStaysAtHome()
    {
        player.WinDuel();
        player.Pass(Global.Instance.LeagueRemainTime.Time);
        player.Play(
            static () => UIManager.Instance.GetPopupComponent<LeagueEndPopupUI>() is not null, atMost: 30,
            static () => Board?.Owner.Destroy());

        // The countdown keeps running while the window is open.
        var left = UIManager.Instance.GetPopupComponent<LeagueEndPopupUI>()!.RemainTime;
        var atMidnight = left.Text;
        player.Pass(TimeSpan.FromHours(8));
        Assert.NotEqual(atMidnight, left.Text);
    }

    /// <summary>The window stays open past the end of the season.</summary>
    [Fact]
    public void AClimbInALeagueThatIsOverHasNoClock()
    {
        player.WinDuel();
        LeagueRankingChangePopupUI.Open(new(player.Foretell(new LeagueRankGetReq())), beforeRanking: 99);
        var clock = UIManager.Instance.GetPopupComponent<LeagueRankingChangePopupUI>()!.RemainTime;
        Assert.True(clock.ActiveInTree);
        player.Pass(Global.Instance.LeagueRemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(() => !clock.ActiveInTree);
    }

    [Fact]
    public void NoFilmIsOfferedForABoxThatIsReadyByNow()
    {
        player.WinDuel();
        var box = User.RewardBoxes[^1].Seq;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = box });
        RewardedVideo.Instance.Watch(ADShowType.Box, Home.Owner.GetBelow<AdRewardVideoHome>()!.Tile.Button, box);
        player.Play(static () => UIManager.Instance.GetPopupComponent<VideoOfferUI>() is not null);
        player.Pass(OwnBoxes.Find(box)!.RemainTime - TimeSpan.FromMinutes(1));
        Assert.NotNull(UIManager.Instance.GetPopupComponent<VideoOfferUI>());
        player.Pass(TimeSpan.FromMinutes(2));
        player.Play(static () => UIManager.Instance.GetPopupComponent<VideoOfferUI>() is null);
    }

    [Fact]
    public void TheNextBoxGoesOnWhicheverPageIsOpen()
    {
        player.WinDuel();
        player.WinDuel();
        var (first, next) = (User.RewardBoxes[^2], User.RewardBoxes[^1]);
        var wait = next.RemainTime;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = first.Seq });
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.Pass(first.RemainTime + (wait / 2));
        var late = TimeSpan.FromMinutes(1); // tolerance, because the game only asks the servers at intervals
        Assert.InRange(OwnBoxes.Find(next.Seq)!.RemainTime, wait / 3, (wait / 2) + late);
        player.LookTwice();
    }

    /// <summary>The first box is opened before the game has asked for the next countdown.</summary>
    [Fact]
    public void TheNextBoxGoesOnForWhoeverOpensTheFirstAtOnce()
    {
        player.WinDuel();
        player.WinDuel();
        var (first, next) = (User.RewardBoxes[^2], User.RewardBoxes[^1]);
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = first.Seq });
        player.Pass(first.RemainTime - TimeSpan.FromSeconds(9.5));
        player.Clock.Advance(first.RemainTime);
        player.Ask(new RewardBoxOpenReq { RewardBoxSeq = first.Seq });
        player.Play(() => OwnBoxes.Find(next.Seq) is { IsLock: false });
        player.LookTwice();
    }

    [Theory]
    [InlineData(LobbyPage.Home, 0)]
    [InlineData(LobbyPage.Ranking, 1)]
    [InlineData(LobbyPage.Ranking, 2)]
    public void AWorldSeasonsEndIsToldAtOnce(LobbyPage page, int tab)
    {
        player.WinDuel();
        ComeInTheLastMinute(player.Foretell(new GlobalRankEndCheckReq()).RemainTime);
        LobbyController.Current!.ChangePage(page);
        player.Run(seconds: 1);
        LobbyController.Current.GetPage<LobbyRankingUI>(LobbyPage.Ranking)?.SetTab(tab);
        player.Pass(TimeSpan.FromMinutes(1));
        player.Play(static () => UIManager.Instance.GetPopupComponent<GlobalRankEndPopupUI>() is not null);
        UIManager.Instance.ClearPopup();
        player.LookTwice();
    }

    /// <summary>The result arrives after the end. During matchmaking, it waits until the player is in the lobby.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void ASeasonsEndIsNotToldOnTheWayIntoAMatch(bool isLeague, bool givesUp)
    {
        player.WinDuel();
        ComeInTheLastMinute(isLeague
            ? player.Foretell(new LeagueRankGetReq()).CurrentLeagueRemainTime
            : player.Foretell(new GlobalRankEndCheckReq()).RemainTime);
        player.Pass(TimeSpan.FromSeconds(50));
        player.Play(static () => Web.IsLookingAgain, atMost: 30);
        player.Enter(GameMode.PVP);
        player.Play(static () => !Web.IsLookingAgain);
        Assert.Null(SeasonsEnd);
        if (givesUp)
            UIManager.Instance.ClearPopup();
        else
            player.Play(static () => LobbyController.Current is null, atMost: 60);
        player.Run(seconds: 1);
        Assert.Equal(givesUp, SeasonsEnd is not null);
    }

    /// <summary>Another window delays the result and is closed on the way to the title.</summary>
    [Fact]
    public void ASeasonsEndIsNotToldOnTheWayToTheTitle()
    {
        player.WinDuel();
        ComeInTheLastMinute(player.Foretell(new LeagueRankGetReq()).CurrentLeagueRemainTime);
        player.Pass(TimeSpan.FromSeconds(50));
        player.Play(static () => Web.IsLookingAgain, atMost: 30);
        UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
        player.Play(static () => !Web.IsLookingAgain);
        player.Run(seconds: 1);
        Global.Instance.ReturnToTitle();
        player.Play(static () => LobbyController.Current is null, atMost: 5, static () => Assert.Null(SeasonsEnd));
    }

    /// <summary>After the pause, the countdown already belongs to the new season.</summary>
    [Fact]
    public void ALeaguesSeasonCanEndWhileTheWindowIsMinimised()
    {
        player.WinDuel();
        ComeInTheLastMinute(player.Foretell(new LeagueRankGetReq()).CurrentLeagueRemainTime);
        player.Sleep(TimeSpan.FromMinutes(2));
        player.Play(static () => SeasonsEnd is not null, atMost: 30);
    }

    /// <summary>The servers reject the old prices, although the next daily update is hours away.</summary>
    [Fact]
    public void PricesChangeOnEveryPageWithTheSaleOfTheNations()
    {
        player.Clock.Advance(TimeSpan.FromDays(GameFiles.Rules.NationSaleDays) - TimeSpan.FromHours(2));
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.WinWorldSeason();
        player.Play(static () => !Global.Instance.ShopData.NationalSaleRemainTime.IsOver);
        player.LookTwice();

        player.Pass(Global.Instance.ShopData.NationalSaleRemainTime.Time + TimeSpan.FromMinutes(1));
        player.LookTwice();
    }

    /// <summary>The season ended during the match, and its discount already applies.</summary>
    /// <param name="hasLooked">Whether the player has opened the new season's ranking.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PricesChangeAlsoForWhoeverComesBackToAnotherPageThanHome(bool hasLooked)
    {
        player.Clock.Advance(player.Clock.GetUtcNow().AddMonths(1) - player.Clock.GetUtcNow() - TimeSpan.FromMinutes(1));
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
        player.Ask(new WorldFlagChangeReq { Country = "US" });
        player.Open<LobbyStadiumUI>(LobbyPage.StadiumSelect);
        player.Pass(TimeSpan.FromMinutes(2));
        if (hasLooked)
        {
            player.Open<LobbyRankingUI>(LobbyPage.Ranking).SetTab(1);
            player.Run(seconds: 5);
            UIManager.Instance.ClearPopup();
            player.Open<LobbyStadiumUI>(LobbyPage.StadiumSelect);
        }
        Match.Begin(GameMode.PVP);
        player.WinDuel();
        Assert.NotEqual(TimeSpan.Zero, player.Ask(new ShopProductListGetReq()).NationalSaleRemainTime);
        var before = LobbyController.Current;
        ControllerManager.Instance.Restart();
        player.Play(() => LobbyController.Current != before);
        player.Run(seconds: 2);
        player.Open<LobbyShopUI>(LobbyPage.Shop);
        player.Play(static () => !Global.Instance.ShopData.NationalSaleRemainTime.IsOver);
    }

    [Fact]
    public void ANewDaysBallsAreSoldOnAPageThatStaysOpen()
    {
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.Pass(Global.Instance.ShopData.RemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(static () => User.BallItems.Any(static ball => ball.BuyAble()));
    }

    [Fact]
    public void AMidnightOnThePageOfModesBringsTheChallengesReward()
    {
        player.OpenChallenge();
        player.RunInChallenge(points: 60_000);
        var challenge = player.Open<LobbyModeSelectUI>(LobbyPage.GameModeSelect).Items[LobbyModeSelectUI.Challenge];
        Assert.False(challenge.TellsOfReward);
        player.Pass(TimeSpan.FromDays(1) - player.Clock.GetUtcNow().TimeOfDay);
        player.Play(() => challenge.TellsOfReward);
    }

    /// <summary>The countdowns were already loaded and would stay wrong.</summary>
    [Fact]
    public void ADateThatIsSetRightWhileTheTitleLoadsMakesItBeginAnew()
    {
        var (wait, hasClocks) = (User.HomeAdRemainTime.Time, false);
        player.Servers.Mishaps = request =>
        {
            hasClocks |= request is ProfileInfoGetReq;
            return null;
        };
        Global.Instance.ReturnToTitle();
        player.Play(() => hasClocks);
        player.DateError = TimeSpan.FromHours(-3);
        player.Play(() => LobbyController.Current is not null && User.HomeAdRemainTime.Time <= wait, atMost: 60);
    }

    /// <summary>The servers' date never goes back, so their day ends five hours before the computer's.</summary>
    [Fact]
    public void ADateThatWasSetBackDelaysNoReward()
    {
        player.OpenChallenge();
        player.DateError = TimeSpan.FromHours(5);
        player.Run(seconds: 1);
        player.DateError = TimeSpan.Zero;
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
        player.RunInChallenge(points: 60_000);

        player.Pass(TimeSpan.FromHours(19.1) - player.Clock.GetUtcNow().TimeOfDay);
        player.Play(static () => User.IsChallengeReward);
    }

    /// <param name="left">Time until the end of a season.</param>
    void ComeInTheLastMinute(TimeSpan left)
    {
        player.Clock.Advance(left - TimeSpan.FromMinutes(1));
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
    }

    void TakeFirstGift()
    {
        player.Rest();
        player.Click(Home.Owner.GetBelow<QuestLobbyBtn>()!.Tile.Button);
        player.Play(() => Quests is { QuestDaily.QuestDailyRewards: [{ ItemBtn.ActiveInTree: true }, ..] });
        player.Click(Quests!.QuestDaily.QuestDailyRewards[0].ItemBtn);
        player.SeeItAll(() => User.DailyRewards[0].State == DailyRewardState.AlreadyRewarded);
    }

    /// <summary>Waits without input, and checks that there are few windows, few requests and no payments.</summary>
    void Stay(int hours)
    {
        asked.Clear();
        var purse = (User.Gold, User.Jewel);
        for (var hour = 0; hour < hours; hour++)
        {
            player.Pass(TimeSpan.FromHours(1));
            Assert.InRange(UIManager.Instance.GetPopupCount(), 0, 1);
        }
        Assert.All(asked.GroupBy(question => question.Kind), kind => Assert.All(
            kind.Zip(kind.Skip(1), (earlier, later) => later.Time - earlier.Time), pause =>
                Assert.True(pause > TimeSpan.FromMinutes(1), $"{kind.Key}: {pause}")));
        Assert.Equal(purse, (User.Gold, User.Jewel));
    }
}
