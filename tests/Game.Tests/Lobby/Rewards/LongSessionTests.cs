/*
 * Lets hours, days or whole seasons pass in a simulated game and checks that the lobby keeps up
 * without a restart by the player. The constructor brings the player into the lobby, and a test
 * then moves the clock to just before or after a deadline and plays frames until the expected
 * window or value appears. AdvanceTime is used where the game should live through the time, while
 * a large jump of Clock alone is followed by a return to the title and a new login. FaultToInject
 * observes, delays or loses requests, and stays in place until the test ends or replaces it. The
 * popup properties return null while their window is closed, so tests use them as conditions to
 * wait for.
 */
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests what changes over time while the game is open, such as daily gifts, countdowns and seasons.</summary>
public sealed class LongSessionTests : IDisposable
{
    /// <summary>
    /// Tested together: "doesn't contain true" means that no video is available in these places,
    /// and "doesn't contain false" that all of them are.
    /// </summary>
    static readonly ADShowType[] placements = [ADShowType.Home, ADShowType.Shop, ADShowType.Box];

    readonly OnlinePlayer player = new();
    /// <summary>
    /// Filled by the hook in NewDailyGifts_BecomeAvailableWhileLobbyIsOpen and evaluated in
    /// WaitWithoutInput, which clears it first.
    /// </summary>
    readonly List<(DateTimeOffset Time, Type Kind)> requests = [];

    /// <summary>
    /// Runs before each test case, so the tests can use Home at once.
    /// </summary>
    public LongSessionTests() => player.GoToLobby();

    /// <summary>
    /// Follows the current lobby, so after a new login it returns the new page. It must not be used
    /// while the game is outside the lobby.
    /// </summary>
    static LobbyHomeUI Home => LobbyController.Current!.Home!;

    static QuestPopup? Quests => UIManager.Instance.GetPopupComponent<QuestPopup>();

    static SeasonEndScreen? SeasonsEnd => UIManager.Instance.GetPopupComponent<SeasonEndScreen>();

    static AttendancePopup? Board => UIManager.Instance.GetPopupComponent<AttendancePopup>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void NewDailyGifts_BecomeAvailableWhileLobbyIsOpen()
    {
        TakeFirstGift();
        UIManager.Instance.ClearPopup();
        // Only takes notes: null lets each request pass unchanged. The time comes from the
        // simulated clock, because the pauses are measured in game time.
        player.Servers.FaultToInject = request =>
        {
            lock (requests)
                requests.Add((player.Clock.GetUtcNow(), request.GetType()));
            return null;
        };

        // Leaves the game on the home page until the next day, when the attendance board opens.
        WaitWithoutInput(hours: 25);
        player.Click(Board!.RewardBtn);
        player.SkipRewardAnimations(() => Board is null);
        // Once the board is closed, the quest button must point to the gift that has become
        // available again overnight.
        player.Play(
            () =>
                Home.Owner.GetInChildren<QuestLobbyBtn>()!.Tile.Notice.IsActiveInTree
                    && User.DailyRewards[0].State == DailyRewardState.CanReward);

        // Takes the first daily gift, and leaves the window open until the next day, when a new first gift is available.
        TakeFirstGift();
        // Replaces a quest, which has to be confirmed, to use up the button. After the next
        // midnight it must work again.
        var swap = Quests!.QuestItems[0].ResetBtn;
        player.Click(swap);
        player.Play(() => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        // Gives the dialog a moment to open fully before it is clicked.
        player.Run(seconds: 0.5f);
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn);
        player.Play(() => swap.IsUnavailable);
        WaitWithoutInput(hours: 25);
        Assert.True(Quests!.QuestDaily.QuestDailyRewards[0].ItemBtn.IsActiveInTree);
        Assert.False(swap.IsUnavailable);

        UIManager.Instance.ClearPopup();
        player.CheckReloadedData();
    }

    [Fact]
    public void RewardVideos_BecomeAvailableAgainNextDay()
    {
        // Read before the videos are used up, as the number that must be available again on the
        // next day.
        var videoCount = User.HomeAdRewardAbleCount;
        player.UseUpVideos();
        Assert.DoesNotContain(true, placements.Select(RewardedVideo.IsOpen));
        var tile = Home.Owner.GetInChildren<AdRewardVideoHome>()!;
        player.Play(() => tile.Time.IsActiveInTree && User.HomeAdRewardedGold > 0);

        // One minute past the countdown, so that small delays can't leave the game just before the
        // deadline.
        player.AdvanceTime(User.HomeAdRemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(() => Board is not null);
        player.WaitUntilIdle();
        Assert.DoesNotContain(false, placements.Select(RewardedVideo.IsOpen));
        // The tile must drop its countdown and also forget the gold that was earned on the
        // previous day.
        player.Play(() => !tile.Time.IsActiveInTree && User.HomeAdRewardedGold == 0);
        player.Click(tile.Tile.Button);
        player.Play(() => UIManager.Instance.GetPopupComponent<RewardedVideoOfferUI>() is not null);
        Assert.Equal(videoCount, User.HomeAdRewardAbleCount);
        UIManager.Instance.ClearPopup();
        player.CheckReloadedData();
    }

    /// <summary>The home page's countdown doesn't run on other pages, and the first requests after midnight are lost.</summary>
    [Fact]
    public void DailyGift_IsOfferedOnReturnToHomePageAfterMidnight()
    {
        player.Open<LobbyCardUI>(LobbyPage.Card);
        // Makes sure that the gift isn't available yet, as the test would otherwise prove nothing
        // about midnight.
        Assert.False(User.AttendanceReward);
        player.AdvanceTime(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        var (requestCount, lost) = (0, 4);
        // Counts only attendance requests. The first four, numbered 0 to 3, are lost and the fifth
        // gets through, so a count above 4 at the end proves that the game kept trying.
        player.Servers.FaultToInject = request =>
            request is AttendanceRefreshReq && requestCount++ < lost ? new InjectedFault.RequestLost() : null;
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        // The button must appear from the game's own countdown, before any answer has arrived.
        Assert.True(Home.Owner.GetInChildren<AttendanceBtn>()!.Tile.Owner.IsActiveInTree);
        // Removes error dialogs in each frame, since nobody is there to confirm them while
        // requests are being lost.
        player.Play(
            () => Board is { RewardBtn.IsActiveInTree: true }, atMost: 90,
            () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>()?.Owner.Destroy());
        Assert.True(requestCount > lost);
    }

    /// <summary>The next day starts before the response arrives. The board must still mark the claimed gift first.</summary>
    [Fact]
    public void GiftClaimedAtMidnight_IsShownBeforeNextDaysGift()
    {
        player.AdvanceTime(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        player.Play(static () => Board is { RewardBtn.IsActiveInTree: true }, atMost: 30);
        // Both are read before the claim. The number of gifts taken so far is also the zero-based
        // index of today's gift: after four gifts, index 4 is the fifth.
        var (board, today) = (Board!, User.AttendanceCount);
        player.Servers.FaultToInject = static request =>
            request is AttendanceRewardGetReq ? new InjectedFault.Delayed(TimeSpan.FromSeconds(2)) : null;
        player.Click(board.RewardBtn);
        // Ends the countdown while the answer is still two seconds away, which is the same as
        // midnight passing in between.
        User.AttendanceRewardTime.Time = TimeSpan.Zero;
        // Waits for the stamp on the claimed gift of this board. If the next day replaced the
        // content first, the stamp would not appear here.
        player.SkipRewardAnimations(() => board.AttendanceItems[today].StampObj.IsActiveInTree);
        player.Play(() => board.IsDestroyed);
    }

    [Fact]
    public void LastGiftInCalendar_ShowsTimeUntilNextCalendar()
    {
        player.ReachLastGift();
        player.AdvanceTime(User.AttendanceRewardTime.Time + TimeSpan.FromMinutes(1));
        player.Play(static () => Board is { RewardBtn.IsActiveInTree: true }, atMost: 30);
        var board = Board!;
        // The countdown is hidden as long as the gift can be taken, and takes over when it has
        // been claimed.
        Assert.False(board.RefreshTimeLb.IsActiveInTree);
        player.Click(board.RewardBtn);
        player.SkipRewardAnimations(() => board.AttendanceItems[^1].StampObj.IsActiveInTree);
        Assert.True(board.RefreshTimeLb.IsActiveInTree);
        Assert.Equal(Common.GetRemindTimeStr(User.AttendanceRewardTime.Time), board.RefreshTimeLb.Text);
        player.Play(() => board.IsDestroyed);
        player.CheckReloadedData();
    }

    [Fact]
    public void MailCount_ExcludesExpiredMail()
    {
        player.WaitUntilIdle();
        player.SendMail(TimeSpan.FromHours(1), (Swingvale.ItemType.Gold, 0, 5));
        player.Ask(new MailBoxListGetReq());
        var mailCount = User.Mails.Count;
        // 1.1 hours are 66 minutes, six more than the mail's lifetime. The test doesn't request
        // the list again, so the game itself has to leave the mail out.
        player.AdvanceTime(TimeSpan.FromHours(1.1));
        Assert.Equal(mailCount - 1, User.Mails.Count);
    }

    /// <summary>The game can load the shop's new offers before the daily mail. It must still load the mail.</summary>
    [Fact]
    public void DailyMail_IsLoadedEvenIfShopOffersWereUpdatedFirst()
    {
        player.WaitUntilIdle();
        player.Servers.GiveToyMoney(User.Suid);
        // A purchase takes two steps: the first returns the order ID that the second needs. The
        // mail list is loaded afterwards, so that mail from the purchase is already part of the
        // count.
        var order = player.Ask(new SteamInitTransactionReq { Sku = "swingvale.monthly" });
        player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        player.Ask(new MailBoxListGetReq());
        var mailCount = User.Mails.Count;
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.AdvanceTime(Shop.RemainTime.Time);
        // Updates the offers directly after the deadline, before the game gets to it. The fresh
        // shop countdown must not hide that the mail is still due.
        ShopData.Fetch(static () => { });
        player.Play(() => User.Mails.Count == mailCount + 1);
    }

    [Fact]
    public void DailyMail_ArrivesOnTimeAfterMatchThatEndsPastMidnight()
    {
        player.WaitUntilIdle();
        player.Servers.GiveToyMoney(User.Suid);
        var order = player.Ask(new SteamInitTransactionReq { Sku = "swingvale.monthly" });
        player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        // Saved before the next line overwrites it, because the test needs the real time until
        // midnight later.
        var newDay = Shop.RemainTime.Time;
        Shop.RemainTime.Time = TimeSpan.Zero;
        ControllerManager.Instance.Restart();
        // Waits for false first and then for true. A wait for true alone could be satisfied by the
        // old lobby, before the restart has begun.
        player.Play(static () => LobbyController.Current is { Entry.IsDataCheck: false });
        player.Play(static () => LobbyController.Current is { Entry.IsDataCheck: true }, atMost: 30);
        player.Run(seconds: 3);
        var mailCount = User.Mails.Count;
        // The saved time is older than the lobby's restart, so this jump ends slightly after
        // midnight. The mail must then arrive by the corrected countdown, not by the zero set
        // above.
        player.AdvanceTime(newDay);
        player.Play(() => User.Mails.Count == mailCount + 1, atMost: 30, static () => Board?.Owner.Destroy());
    }

    [Fact]
    public void LeagueResult_AppearsOnHomePageWhenSeasonEnds()
    {
        player.WinDuel();
        player.AdvanceTime(Global.Instance.LeagueRemainTime.Time);
        // The attendance board also opens at the new day, so it is removed in each frame to make
        // room for the league's result.
        player.Play(
            static () => UIManager.Instance.GetPopupComponent<LeagueEndPopupUI>() is not null, atMost: 30,
            static () => Board?.Owner.Destroy());

        var left = UIManager.Instance.GetPopupComponent<LeagueEndPopupUI>()!.RemainTime;
        // Keeps the text itself, as the label changes. After eight hours it must differ, which
        // shows that the countdown runs on inside the window.
        var atMidnight = left.Text;
        player.AdvanceTime(TimeSpan.FromHours(8));
        Assert.NotEqual(atMidnight, left.Text);
    }

    [Fact]
    public void RankingWindow_HidesCountdownWhenLeagueSeasonEnds()
    {
        player.WinDuel();
        LeagueRankingChangePopupUI.Open(new(player.PreviewResponse(new LeagueRankGetReq())), beforeRanking: 99);
        var clock = UIManager.Instance.GetPopupComponent<LeagueRankingChangePopupUI>()!.RemainTime;
        // Without this check, a countdown that is never visible would pass the test.
        Assert.True(clock.IsActiveInTree);
        player.AdvanceTime(Global.Instance.LeagueRemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(() => !clock.IsActiveInTree);
    }

    [Fact]
    public void VideoOfferToOpenBoxSooner_ClosesWhenBoxIsReady()
    {
        player.WinDuel();
        var box = User.RewardBoxes[^1].Seq;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = box });
        RewardedVideo.Instance.Watch(ADShowType.Box, Home.Owner.GetInChildren<AdRewardVideoHome>()!.Tile.Button, box);
        player.Play(static () => UIManager.Instance.GetPopupComponent<RewardedVideoOfferUI>() is not null);
        // Stops one minute before the box is ready, when the offer is still useful and must stay
        // open. The two minutes below then pass the deadline by one minute.
        player.AdvanceTime(RewardBoxRequests.Find(box)!.RemainTime - TimeSpan.FromMinutes(1));
        Assert.NotNull(UIManager.Instance.GetPopupComponent<RewardedVideoOfferUI>());
        player.AdvanceTime(TimeSpan.FromMinutes(2));
        player.Play(static () => UIManager.Instance.GetPopupComponent<RewardedVideoOfferUI>() is null);
    }

    [Fact]
    public void NextBox_StartsCountdownWhenPreviousBoxIsReady()
    {
        player.WinDuel();
        player.WinDuel();
        // The two wins add their boxes at the end of the list, so the last but one is the older
        // box.
        var (first, next) = (User.RewardBoxes[^2], User.RewardBoxes[^1]);
        var wait = next.RemainTime;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = first.Seq });
        player.Open<LobbyCardUI>(LobbyPage.Card);
        // Passes the first countdown and half of the second one, while the player is away from the
        // home page.
        player.AdvanceTime(first.RemainTime + (wait / 2));
        // Tolerance for the time until the game requests new data from the servers.
        var late = TimeSpan.FromMinutes(1);
        // With a wait of 3 hours, about 1.5 hours should be left, and 1 hour to 1 hour 31 minutes
        // is accepted. If the second box hadn't started, the full 3 hours would remain and fail.
        Assert.InRange(RewardBoxRequests.Find(next.Seq)!.RemainTime, wait / 3, (wait / 2) + late);
        player.CheckReloadedData();
    }

    /// <summary>The player opens the first box before the game has requested the countdown of the next box.</summary>
    [Fact]
    public void OpeningFinishedBoxImmediately_StartsNextBoxCountdown()
    {
        player.WinDuel();
        player.WinDuel();
        var (first, next) = (User.RewardBoxes[^2], User.RewardBoxes[^1]);
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = first.Seq });
        player.AdvanceTime(first.RemainTime - TimeSpan.FromSeconds(9.5));
        // Moves only the clock over the last seconds and opens the box in the next step, so there
        // is no Play or Run in which the game could ask for the next countdown.
        player.Clock.Advance(first.RemainTime);
        player.Ask(new RewardBoxOpenReq { RewardBoxSeq = first.Seq });
        player.Play(() => RewardBoxRequests.Find(next.Seq) is { IsLock: false });
        player.CheckReloadedData();
    }

    [Theory]
    [InlineData(LobbyPage.Home, 0)]
    [InlineData(LobbyPage.Ranking, 1)]
    [InlineData(LobbyPage.Ranking, 2)]
    public void WorldRankingResult_AppearsAsSoonAsSeasonEnds(LobbyPage page, int tab)
    {
        player.WinDuel();
        StartBeforeSeasonEnd(player.PreviewResponse(new GlobalRankEndCheckReq()).RemainTime);
        LobbyController.Current!.ChangePage(page);
        player.Run(seconds: 1);
        // The home page case may have no ranking page yet, and the tab is then left alone.
        LobbyController.Current.GetPage<LobbyRankingUI>(LobbyPage.Ranking)?.SetTab(tab);
        player.AdvanceTime(TimeSpan.FromMinutes(1));
        player.Play(static () => UIManager.Instance.GetPopupComponent<GlobalRankEndPopupUI>() is not null);
        UIManager.Instance.ClearPopup();
        player.CheckReloadedData();
    }

    /// <summary>The result of a season that ends during matchmaking is shown when the player is back in the lobby.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void SeasonResult_IsNotShownDuringOpponentSearch(bool isLeague, bool givesUp)
    {
        player.WinDuel();
        // League and world ranking have their own seasons, so the time left is taken from the
        // response that belongs to the tested one.
        StartBeforeSeasonEnd(isLeague
            ? player.PreviewResponse(new LeagueRankGetReq()).CurrentLeagueRemainTime
            : player.PreviewResponse(new GlobalRankEndCheckReq()).RemainTime);
        player.AdvanceTime(TimeSpan.FromSeconds(50));
        // About ten seconds of the season are left here. The reload starts when it ends, and the
        // player enters matchmaking while it is still running.
        player.Play(static () => Web.IsReloadingData, atMost: 30);
        player.Enter(GameMode.PVP);
        player.Play(static () => !Web.IsReloadingData);
        // The reload has finished and the result is known, but it must wait while an opponent is
        // being sought.
        Assert.Null(SeasonsEnd);
        // Closing the windows ends the search and leaves the player in the lobby. Otherwise the
        // test waits until an opponent is found and the match replaces the lobby.
        if (givesUp)
            UIManager.Instance.ClearPopup();
        else
            player.Play(static () => LobbyController.Current is null, atMost: 60);
        player.Run(seconds: 1);
        // After giving up, the result must have appeared within the second. In a match it must
        // stay hidden.
        Assert.Equal(givesUp, SeasonsEnd is not null);
    }

    /// <summary>The season's result appears when the mailbox is closed, but not if the return to the title closes it.</summary>
    [Fact]
    public void SeasonResult_IsNotShownDuringReturnToTitleScreen()
    {
        player.WinDuel();
        StartBeforeSeasonEnd(player.PreviewResponse(new LeagueRankGetReq()).CurrentLeagueRemainTime);
        player.AdvanceTime(TimeSpan.FromSeconds(50));
        player.Play(static () => Web.IsReloadingData, atMost: 30);
        // Opened during the reload, so that a window is already in the way when the result arrives
        // and the result has to wait.
        UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
        player.Play(static () => !Web.IsReloadingData);
        player.Run(seconds: 1);
        Global.Instance.ReturnToTitle();
        // Checked in each frame, since a result that flashes up briefly while the windows are
        // being closed would be missed by a check at the end.
        player.Play(static () => LobbyController.Current is null, atMost: 5, static () => Assert.Null(SeasonsEnd));
    }

    /// <summary>When the player returns, the league's countdown already belongs to the next season.</summary>
    [Fact]
    public void LeagueResult_IsShownAfterGameWasMinimized()
    {
        player.WinDuel();
        StartBeforeSeasonEnd(player.PreviewResponse(new LeagueRankGetReq()).CurrentLeagueRemainTime);
        // The season ends after one of these two minutes, so the game sees the deadline only when
        // it is already over.
        player.Sleep(TimeSpan.FromMinutes(2));
        player.Play(static () => SeasonsEnd is not null, atMost: 30);
    }

    /// <summary>The servers reject the old prices when the discount ends, hours before the shop's next daily update.</summary>
    [Fact]
    public void CountryDiscount_UpdatesPricesWhileShopIsClosed()
    {
        player.Clock.Advance(TimeSpan.FromDays(GameFiles.Rules.NationSaleDays) - TimeSpan.FromHours(2));
        // After such a jump of the clock, the game leaves the lobby by itself. The test waits for
        // that before it logs in again, as it would otherwise go on with the old lobby.
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
        player.Open<LobbyCardUI>(LobbyPage.Card);
        player.WinWorldSeason();
        player.Play(static () => !Shop.NationalSaleRemainTime.IsOver);
        player.CheckReloadedData();

        // Ends the discount by its own countdown, while the player is still on the card page. The
        // prices must be updated without opening the shop.
        player.AdvanceTime(Shop.NationalSaleRemainTime.Time + TimeSpan.FromMinutes(1));
        player.CheckReloadedData();
    }

    /// <summary>A season has just ended, and its best countries get a discount. The shop must show it after the match.</summary>
    /// <param name="hasLooked">Whether the player has opened the new season's ranking before the match.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DiscountForPlayersCountry_UpdatesPricesAfterMatch(bool hasLooked)
    {
        // The subtraction gives the length of this month as a time span, for example 31 days from
        // 15 January. One minute is left out, so that the season ends during the two minutes
        // below.
        player.Clock.Advance(player.Clock.GetUtcNow().AddMonths(1) - player.Clock.GetUtcNow() - TimeSpan.FromMinutes(1));
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
        player.Ask(new WorldFlagChangeReq { Country = "US" });
        player.Open<LobbyStadiumUI>(LobbyPage.StadiumSelect);
        player.AdvanceTime(TimeSpan.FromMinutes(2));
        if (hasLooked)
        {
            player.Open<LobbyRankingUI>(LobbyPage.Ranking).SetTab(1);
            player.Run(seconds: 5);
            // Closes what the ranking may have opened, such as the season's result, before the
            // player moves on.
            UIManager.Instance.ClearPopup();
            player.Open<LobbyStadiumUI>(LobbyPage.StadiumSelect);
        }
        Match.Begin(GameMode.PVP);
        player.WinDuel();
        // Confirms that the servers do grant the discount. If they didn't, the wait at the end
        // would fail for a reason that has nothing to do with the shop.
        Assert.NotEqual(TimeSpan.Zero, player.Ask(new ShopProductListGetReq()).NationalSaleRemainTime);
        var before = LobbyController.Current;
        ControllerManager.Instance.Restart();
        // Compares with the old lobby instead of null, because the old one can still be current
        // right after the restart.
        player.Play(() => LobbyController.Current != before);
        player.Run(seconds: 2);
        player.Open<LobbyShopUI>(LobbyPage.Shop);
        player.Play(static () => !Shop.NationalSaleRemainTime.IsOver);
    }

    [Fact]
    public void NewBallsForSale_AppearWithoutReopeningCardPage()
    {
        player.Open<LobbyCardUI>(LobbyPage.Card);
        // The card page stays open during the shop's daily change, so the balls on sale must be
        // updated without a page change.
        player.AdvanceTime(Shop.RemainTime.Time + TimeSpan.FromMinutes(1));
        player.Play(static () => User.BallItems.Any(static ball => ball.BuyAble()));
    }

    [Fact]
    public void DailyChallengeReward_IsIndicatedAtMidnight()
    {
        player.OpenChallenge();
        player.SetChallengePoints(points: 60_000);
        var challenge = player.Open<LobbyModeSelectUI>(LobbyPage.GameModeSelect).Items[LobbyModeSelectUI.Challenge];
        Assert.False(challenge.HasRewardNote);
        // The rest of the day until midnight UTC: at 21:30, this is 2 hours 30 minutes.
        player.AdvanceTime(TimeSpan.FromDays(1) - player.Clock.GetUtcNow().TimeOfDay);
        player.Play(() => challenge.HasRewardNote);
    }

    /// <summary>Countdowns that were loaded before the clock change would stay wrong.</summary>
    [Fact]
    public void ChangingComputerClockDuringLogin_ReloadsCountdowns()
    {
        var (wait, hasClocks) = (User.HomeAdRemainTime.Time, false);
        player.Servers.FaultToInject = request =>
        {
            // Becomes true when the profile is requested and stays true. The clock is changed at
            // this point, in the middle of the login.
            hasClocks |= request is ProfileInfoGetReq;
            return null;
        };
        Global.Instance.ReturnToTitle();
        player.Play(() => hasClocks);
        player.DateError = TimeSpan.FromHours(-3);
        // A countdown that still counts on the old time would be longer than before the clock was
        // set back three hours. The comparison with the earlier value detects this.
        player.Play(() => LobbyController.Current is not null && User.HomeAdRemainTime.Time <= wait, atMost: 60);
    }

    /// <summary>The servers' clock never goes back. Here, it stays five hours fast, so its day ends at 19:00 UTC.</summary>
    [Fact]
    public void SettingClockBack_DoesNotDelayChallengeReward()
    {
        player.OpenChallenge();
        player.DateError = TimeSpan.FromHours(5);
        // The servers must notice the fast clock before it is set back, so the game runs for a
        // second in between.
        player.Run(seconds: 1);
        player.DateError = TimeSpan.Zero;
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
        player.SetChallengePoints(points: 60_000);

        // Goes to 19:06 UTC, six minutes after the servers' day has ended: from 10:00, this is 9
        // hours 6 minutes. The clock must be earlier than 19:06 for the jump to go forward.
        player.AdvanceTime(TimeSpan.FromHours(19.1) - player.Clock.GetUtcNow().TimeOfDay);
        player.Play(static () => User.IsChallengeReward);
    }

    /// <summary>Enters the lobby one minute before a season ends.</summary>
    /// <param name="left">The current time until the end of the season.</param>
    void StartBeforeSeasonEnd(TimeSpan left)
    {
        // The jump of the clock makes the game leave the lobby. Waiting for this before the new
        // login makes sure that the lobby starts with countdowns that match the new time.
        player.Clock.Advance(left - TimeSpan.FromMinutes(1));
        player.Play(static () => LobbyController.Current is null);
        player.GoToLobby();
    }

    void TakeFirstGift()
    {
        player.WaitUntilIdle();
        player.Click(Home.Owner.GetInChildren<QuestLobbyBtn>()!.Tile.Button);
        // The pattern also covers a closed window and an empty list, so the wait simply goes on
        // until a first gift exists and its button is visible.
        player.Play(() => Quests is { QuestDaily.QuestDailyRewards: [{ ItemBtn.IsActiveInTree: true }, ..] });
        player.Click(Quests!.QuestDaily.QuestDailyRewards[0].ItemBtn);
        // Waits for the claimed state in User and not just for the end of the animation, so that
        // callers start with a gift that is really taken.
        player.SkipRewardAnimations(() => User.DailyRewards[0].State == DailyRewardState.AlreadyRewarded);
    }

    /// <summary>Waits without input, and checks that there are few windows, few requests and no payments.</summary>
    void WaitWithoutInput(int hours)
    {
        // Drops requests from the player's own actions, which may follow each other quickly and
        // don't count as repeated polling.
        requests.Clear();
        var balanceBefore = (User.Gold, User.Jewel);
        for (var hour = 0; hour < hours; hour++)
        {
            // Goes forward in steps of one hour, so that piled-up windows are noticed in the hour
            // in which they appear. One window is allowed, such as the attendance board.
            player.AdvanceTime(TimeSpan.FromHours(1));
            Assert.InRange(UIManager.Instance.GetPopupCount(), 0, 1);
        }
        // Pairs each request with the next one of its type. Requests at 0:00, 0:05 and 0:30 give
        // pauses of 5 and 25 minutes, which pass, while a pause of one minute or less fails. A
        // type that was requested once has no pause to check.
        Assert.All(requests.GroupBy(question => question.Kind), kind => Assert.All(
            kind.Zip(kind.Skip(1), (earlier, later) => later.Time - earlier.Time), pause =>
                Assert.True(pause > TimeSpan.FromMinutes(1), $"{kind.Key} was repeated after only {pause}")));
        Assert.Equal(balanceBefore, (User.Gold, User.Jewel));
    }
}
