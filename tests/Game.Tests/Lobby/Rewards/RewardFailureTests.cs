/*
 * Drives a simulated player through the lobby while its requests fail, and checks that game and
 * server still agree about each reward. Most theories run every entry of Faults through
 * TakeReward, which installs the fault, clicks until the reward is taken and then compares the
 * balances of both sides. The remaining tests cover double clicks, lost responses to equipment and
 * picture changes, repeated loading, and rewards that arrive after their window is gone. They
 * install their own handlers in FaultToInject, where returning null lets a request through. Each
 * test gets a new player that already stands in the lobby, and the steps within a test build on
 * each other.
 */
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that failed requests don't lose, duplicate or block rewards and other changes to the account.</summary>
public sealed class RewardFailureTests : IDisposable
{
    /// <summary>Number of attempts before a request counts as lost.</summary>
    const int MaxAttempts = 4;

    readonly OnlinePlayer player = new();

    public RewardFailureTests() => player.GoToLobby();

    /// <summary>
    /// Pairs a kind of fault with the number of requests it hits. A single lost response leaves
    /// attempts over, so the request can still succeed by itself, while four use up all attempts
    /// and the game has to recover in another way. After a lost response, the server may already
    /// have given the reward, so these rows can reveal duplicates.
    /// </summary>
    public static TheoryData<string, int> Faults => new()
    {
        { nameof(InjectedFault.Refused), 1 },
        { nameof(InjectedFault.RequestLost), MaxAttempts },
        { nameof(InjectedFault.ResponseLost), 1 },
        { nameof(InjectedFault.ResponseLost), MaxAttempts },
    };

    static LobbyHomeUI Home => LobbyController.Current!.Home!;

    public void Dispose() => player.Dispose();

    [Theory]
    [MemberData(nameof(Faults))]
    public void BoxAndDailyGiftRewards_AreGivenOnceDespiteErrors(string fault, int times)
    {
        Try<RewardBoxOpenReq>(
            () => Part<RewardBoxUI>().Tile.Button, () => User.RewardBoxes.Count == 0);
        // The find callback runs again for every click, so it opens the window only if an earlier
        // attempt hasn't left it open. The list pattern waits until the first gift has received
        // its data.
        Try<DailyRewardGetReq>(
            () =>
            {
                if (Get<QuestPopup>() is null)
                    player.Click(Part<QuestLobbyBtn>().Tile.Button);
                player.Play(() => Get<QuestPopup>() is { QuestDaily.QuestDailyRewards: [{ Data: not null }, ..] });
                return Get<QuestPopup>()!.QuestDaily.QuestDailyRewards[0].ItemBtn;
            },
            () => User.DailyRewards[0].State == DailyRewardState.AlreadyRewarded);
        // The wins supply the stars for the win box and the reward box that is unlocked last.
        // Without them, WinBoxStarCount could be zero from the start, and TakeReward would finish
        // without a click.
        for (var i = 0; i < 4; i++)
            player.WinDuel();
        Home.CheckGetBoxAni();
        player.Run(seconds: 4);
        Try<WinBoxOpenReq>(() => Part<WinBoxUI>().Btn, () => User.WinBoxStarCount == 0);
        // This must come after the duels, because the first step left no reward box. It takes no
        // reward, but starts a countdown, so success is read from IsOneOpening.
        Try<RewardBoxUnlockReq>(
            () =>
            {
                if (Get<RewardBoxInfoPopupUI>() is null)
                    player.Click(Part<RewardBoxUI>().Tile.Button);
                player.Play(() => Get<RewardBoxInfoPopupUI>() is { MainButton.IsActiveInTree: true });
                return Get<RewardBoxInfoPopupUI>()!.MainButton;
            },
            () => RewardBoxRequests.IsOneOpening);

        // Passes a screen check that is always true, so these steps test the account data and the
        // end of the box animation, but not what the buttons look like afterwards.
        void Try<T>(Func<Button> find, Func<bool> isTaken) where T : Protocol =>
            TakeReward<T>(fault, times, find, isTaken, static () => true);
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void MailQuestAndAchievementRewards_AreGivenOnceDespiteErrors(string fault, int times)
    {
        // The expected balance is calculated from the server's figure before the mail is taken.
        // Single also makes the test fail unless there is exactly one mail, so the later check for
        // an empty list covers this gift alone.
        var gems = player.LoadPlayerInfo().TotalFreeCash + User.Mails.Single().ItemCount;
        TakeReward<MailBoxRewardAcceptReq>(
            fault, times,
            OpenMail,
            () => User.Mails.Count == 0,
            () => Get<MailboxPopupUI>() is null or { NoItemLabel.IsActiveInTree: true });
        // Comparing with the amount expected beforehand catches a gift that was booked twice. The
        // check in TakeReward can't, because game and server might agree on the wrong sum.
        Assert.Equal(gems, player.LoadPlayerInfo().TotalFreeCash);

        player.AllowNextAttendanceGift();
        TakeReward<AttendanceRewardGetReq>(
            fault, times,
            OpenCalendar,
            () => !User.AttendanceReward,
            () => Get<AttendancePopup>() is null or { CloseBtn.IsActiveInTree: true });

        player.FinishQuests();
        // QuestBoxPoint must be zero before this step, or the reward would count as taken before
        // the first click. If the window is closed, the last condition compares null with true and
        // therefore passes.
        TakeReward<QuestRewardGetReq>(
            fault, times,
            () => OpenQuests(quests => quests.QuestItems[0].RewardBtn),
            () => User.QuestBoxPoint > 0,
            () => Get<QuestPopup>()?.QuestItems.Exists(item => item.IsReward) != true);
        player.FillQuestBox();
        TakeReward<QuestBoxGetReq>(
            fault, times,
            () => OpenQuests(quests => quests.QuestReward.RewardBtn),
            () => !QuestReward.IsFull,
            () => Get<QuestPopup>() is null or { QuestReward.RewardBtn.IsActiveInTree: false });

        player.ReachGoal();
        // The goal and its value are read before the claim, while the entry still has the level
        // that is to be rewarded. The balance is loaded afresh because the steps above may have
        // changed it.
        var goal = User.Achievements.Single(goal => goal.IsClaimable);
        gems = player.LoadPlayerInfo().TotalFreeCash + Tables.AchievementTable.Get(goal.Id, goal.Level)!.RewardValue;
        TakeReward<AchievementRewardReq>(
            fault, times,
            () =>
            {
                // Every attempt goes through the menu again, so the button is looked up on the
                // page as it is after a failure.
                player.Click(LobbyController.Current!.BottomUI.GetMenuButton(LobbyPage.Achievement)!);
                player.Run(seconds: 1);
                return FirstGoal().BtnReward;
            },
            () => !User.Achievements.Exists(goal => goal.IsClaimable),
            () => !FirstGoal().BtnReward.IsActiveInTree);
        Assert.Equal(gems, player.LoadPlayerInfo().TotalFreeCash);
    }

    [Theory]
    [MemberData(nameof(Faults))]
    public void CupMissionAndBallparkRewards_AreGivenOnceDespiteErrors(string fault, int times)
    {
        player.WinAceCups(gifts: 1);
        TakeReward<TournamentWinCountRewardTapReq>(
            fault, times,
            () => Gift().RewardBtn,
            () => User.TournamentInfos is [{ RewardStep: 1 }, ..],
            () => Gift().CollectedMark.IsActiveSelf);

        player.WinMission(1);
        TakeReward<OpeningMissionRewardReq>(
            fault, times,
            () => Mission().ClearBtn,
            () => User.OpeningMissions.Exists(static mission => mission.State == OpeningMissionState.Rewarded),
            () => Mission().ClearMark.IsActiveSelf);

        player.SetMaxTrophies(Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0]);
        TakeReward<StadiumMaxTrophyRewardGetReq>(
            fault, times,
            () => Trophies().RewardReceive,
            () => !User.IsMaxTrophyReward,
            () => Trophies().RewardComplete.IsActiveSelf);
        // The trophy gifts arrive as mails, which the balance check in TakeReward doesn't see. An
        // exact count shows a missing mail as well as a duplicate.
        Assert.Equal(2, User.Mails.Count(static mail => mail.MailTitle == MailTitle.MaxTrophyReward));

        // These helpers open the page and search it on each call. A reference kept from before a
        // failure could point to a control that a reload has replaced.
        CupWinReward Gift() => player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect).Items[0].Progress.Rewards[0];
        LobbyOpeningMissionItemUI Mission() => player.Open<LobbyOpeningMissionUI>(LobbyPage.OpeningMission).MissionUI[0];
        StadiumRewardUI Trophies() =>
            player.Open<LobbyStadiumUI>(LobbyPage.StadiumSelect).Owner.GetInChildren<StadiumItemUI>()!.RewardUI;
    }

    [Fact]
    public void DoubleClickOnCompletedQuest_GivesRewardOnce()
    {
        player.FinishQuests();
        var requestCount = 0;
        player.Servers.FaultToInject = request =>
        {
            // The handler injects nothing and only counts, so the total includes a second claim
            // even if the server would refuse it.
            requestCount += request is QuestRewardGetReq ? 1 : 0;
            return null;
        };
        var collect = OpenQuests(quests => quests.QuestItems[0].RewardBtn);
        player.Click(collect);
        player.Play(static () => User.QuestBoxPoint > 0);
        // The second click reuses the button found earlier and comes after the reward has been
        // booked. It must neither send a request nor bring up an error message.
        player.Click(collect);
        player.Run(seconds: 1);
        Assert.Equal(1, requestCount);
        Assert.Null(Get<DefaultPopupUI>());
    }

    [Fact]
    public void ProfilePictureChange_IsShownDespiteLostResponse()
    {
        player.WaitUntilIdle();
        var photo = LobbyController.Current!.TopUI.Photo;
        Assert.DoesNotContain("char_default", photo.Photo.Picture!.Name);
        // The callback passed along with the request does nothing, so the new picture can only
        // come from the data that the game reloads after the four lost responses.
        SendWithLostResponses(new PhotoChangeReq { PicId = 0 });
        Assert.Contains("char_default", photo.Photo.Picture!.Name);
    }

    [Fact]
    public void NewlyEquippedBat_IsShownDespiteLostServerResponse()
    {
        player.WaitUntilIdle();
        // The fixed seed makes the random equipment the same in each run.
        player.EquipAtRandom(new Random(1));
        var figure = player.Open<LobbyCardUI>(LobbyPage.Card).Batter;
        // Picks an unlocked batter who isn't in use, since equipping the current one would change
        // nothing and prove nothing.
        var batter = User.BatterCards.First(static card => !card.Lock && card.BasicId != User.CurrentBatterCardId);
        SendWithLostResponses(
            new CardEquipReq { CardType = CardType.Batter, BatterBasicId = batter.BasicId, BesBasicId = batter.BasicId });
        Assert.Equal(batter.GetBasic()!.Style, figure.Style);

        // This search must follow the first request, because it looks for a bat that the newly
        // equipped batter isn't using yet.
        var bat = User.EquipmentCards.First(
            static card => card is { Lock: false, EquipType: EquipType.Bat } && !card.GetUsing(User.GetCurrentBatterCard()));
        SendWithLostResponses(new CardEquipReq
        {
            CardType = CardType.Equipment,
            BatterBasicId = batter.BasicId,
            BesBasicId = bat.BasicId,
            Position = (int)EquipType.Bat,
        });
        Assert.Contains(bat.GetBasic()!.EquipResource, figure.View.Stage.GetInChildren<Hitter>()!.Bat!.Template!.Name);
    }

    /// <summary>Reloading the player's data takes several requests. If one fails, the game must repeat it.</summary>
    [Fact]
    public void FailedPlayerDataRequest_IsRepeated()
    {
        var requestCount = 0;
        // The counter rises only for profile requests, as the type is tested first. The first one
        // sees 0 and is refused, and the second sees 1 and gets through.
        player.Servers.FaultToInject = request =>
            request is ProfileInfoGetReq && requestCount++ == 0 ? new InjectedFault.Refused(Result.UnknownError) : null;
        Web.ReloadPlayerData();
        player.Play(static () => !Web.IsReloadingData);
        // The first reload ends with an error, so the end of loading isn't enough. A second
        // profile request has to follow, and only then may the data count as up to date.
        player.Play(() => requestCount > 1, atMost: 60);
        player.Play(static () => !Web.IsDataOutdated);
    }

    [Fact]
    public void BackgroundRequest_IsRepeatedAfterReconnect()
    {
        player.WaitUntilIdle();
        // Emptying the local list makes the final check meaningful: the one mail can only come
        // back through a list request that succeeded.
        User.Mails.Clear();
        var requestCount = 0;
        // Loses the first four list requests, which is every attempt of one call. The fifth can
        // only come from the game repeating the call by itself.
        player.Servers.FaultToInject = request =>
            request is MailBoxListGetReq && requestCount++ < MaxAttempts ? new InjectedFault.RequestLost() : null;
        LobbyController.Current!.TopUI.Mail.CheckMails();
        player.Play(static () => User.Mails.Count == 1, atMost: 90);
    }

    [Fact]
    public void RewardTakenOnOtherComputer_IsNoLongerOffered()
    {
        player.WaitUntilIdle();
        var letter = OpenMail();
        // Takes the mail directly from the server while the window still shows its button, so the
        // click that follows asks for something that is already gone.
        player.Ask(new MailBoxRewardAcceptReq { Seq = User.Mails[0].Seq });
        player.Click(letter);
        player.Play(() => Get<MailboxPopupUI>() is { NoItemLabel.IsActiveInTree: true });
        UIManager.Instance.ClearPopup();

        player.AllowNextAttendanceGift();
        player.WaitUntilIdle();
        var gift = OpenCalendar();
        player.Ask(new AttendanceRewardGetReq());
        player.Click(gift);
        player.Play(
            () =>
                !User.AttendanceReward
                    && Get<AttendancePopup>() is { CloseBtn.IsActiveInTree: true, RewardBtn.IsActiveInTree: false });
    }

    [Fact]
    public void Reward_IsReceivedEvenIfWindowIsClosed()
    {
        player.WaitUntilIdle();
        // The expected amount has to be noted before the click, because the mail disappears from
        // the list once its reward is booked.
        var gems = User.Jewel + User.Mails[0].ItemCount;
        player.Click(OpenMail());
        // The window is closed right after the click, before the test lets any more time pass, so
        // the response finds no window.
        UIManager.Instance.ClearPopup();
        player.Play(static () => User.Mails.Count == 0);
        Assert.Equal(gems, User.Jewel);
        Assert.False(Web.IsIndicator());

        player.WaitUntilIdle();
        player.FinishQuests();
        player.Click(OpenQuests(quests => quests.QuestItems[0].RewardBtn));
        UIManager.Instance.ClearPopup();
        player.Play(static () => User.QuestBoxPoint > 0);
        Assert.True(User.CheckNextQuest);

        UIManager.Instance.ClearPopup();
        // The same check for a purchase, with the cheapest card offer. BuyCount must reach 1
        // although the purchase window is gone.
        var offer = Shop.Cards.MinBy(static offer => offer.PriceValue)!;
        CardPurchasePopupUI.Open(offer);
        player.Run(seconds: 0.5f);
        player.Click(Get<CardPurchasePopupUI>()!.Price.BuyButton);
        UIManager.Instance.ClearPopup();
        player.Play(() => offer.BuyCount == 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void DelayedReward_IsNotShownDuringOpponentSearch(bool givesUp)
    {
        player.WaitUntilIdle();
        var requestCount = 0;
        // The four lost responses leave the reward in doubt and make the game reload its data. The
        // delay of three seconds keeps this reload running while the player enters the opponent
        // search. The counter rises only for mail requests, because the type is matched before the
        // condition.
        player.Servers.FaultToInject = request => request switch
        {
            MailBoxRewardAcceptReq when requestCount++ < MaxAttempts => new InjectedFault.ResponseLost(),
            UserDataLoadReq => new InjectedFault.Delayed(TimeSpan.FromSeconds(3)),
            _ => null,
        };
        player.Click(OpenMail());
        player.Play(static () => Web.IsReloadingData, atMost: 60);
        UIManager.Instance.ClearPopup();
        player.Enter(GameMode.PVP);
        player.Play(static () => !Web.IsReloadingData);
        // The reload has ended by now, but the message about the reward must wait as long as the
        // search is on.
        Assert.Null(Get<DefaultPopupUI>());
        // Both ways lead back to the lobby: closing the search, or leaving the lobby for the match
        // and returning after a network error. The message must appear in either case.
        if (givesUp)
        {
            UIManager.Instance.ClearPopup();
        }
        else
        {
            player.Play(static () => LobbyController.Current is null, atMost: 60);
            player.Run(seconds: 1);
            Global.Instance.NetworkErrGoLobby();
        }
        player.Play(
            static () => Get<DefaultPopupUI>()?.Explain.Text == TextOf(SysMessageType.Operation_RewardSafe), atMost: 60);
    }

    /// <summary>The title loads all data again, possibly for another account.</summary>
    [Fact]
    public void DelayedRewardMessage_IsDiscardedOnReturnToTitleScreen()
    {
        player.WaitUntilIdle();
        OpenMail();
        LobbyPopupQueue.Instance.LateRewards.Add(new() { ItemType = ItemKind.Gold, Count = 10 });
        Global.Instance.ReturnToTitle();
        // The assertion sits inside the condition, so it is repeated whenever Play evaluates it
        // and also catches a message that shows only briefly on the way to the title.
        player.Play(static () =>
        {
            Assert.Null(Get<DefaultPopupUI>());
            return ControllerManager.Instance.CurrentState == GameState.Title;
        });
        Assert.Empty(LobbyPopupQueue.Instance.LateRewards);
    }

    /// <summary>Sends a request whose responses are lost, and waits until the game has reloaded its data.</summary>
    void SendWithLostResponses<T>(IRequest<T> request) where T : ProtocolRes
    {
        var requestCount = 0;
        // Compares runtime types, so other requests, such as those of the reload, get through and
        // aren't counted.
        player.Servers.FaultToInject = other =>
            other.GetType() == request.GetType() && requestCount++ < MaxAttempts ? new InjectedFault.ResponseLost() : null;
        Web.Request(request, static _ => { });
        // The count is part of the condition because the data isn't outdated yet when the request
        // is sent. Without it, the wait could end before the first response is lost.
        player.Play(() => requestCount == MaxAttempts && !Web.IsDataOutdated && !Web.IsIndicator(), atMost: 60);
    }

    /// <summary>Clicks until the reward is taken, while its first requests fail.</summary>
    /// <param name="isShown">Whether the screen shows that the player has taken the reward.</param>
    void TakeReward<T>(string fault, int times, Func<Button> find, Func<bool> isTaken, Func<bool> isShown) where T : Protocol
    {
        // The reward must still be available here. If isTaken is true from the start, the loop is
        // skipped and nothing is tested.
        player.WaitUntilIdle();
        var requestCount = 0;
        // Only requests of type T count. With times = 1, the first sees 0 and fails, and the
        // second sees 1 and succeeds. With times = 4, the fifth is the first to get through.
        player.Servers.FaultToInject = request => request is T && requestCount++ < times ? CreateFault(fault) : null;
        for (var clicks = 0; clicks < 3 && !isTaken(); clicks++)
        {
            player.Click(find());
            // Stops when the reward is taken, or when all planned faults have occurred and the
            // game no longer waits for a response. In the second case, the loop clicks again, up
            // to three times in total.
            player.Play(() => isTaken() || requestCount >= times && !Web.IsIndicator(), atMost: 60);
            player.Run(seconds: 0.3f);
            // An error message has to be confirmed before the next click can reach the reward
            // button.
            if (Get<DefaultPopupUI>() is { } message)
                player.Click(message.OKBtn);
        }
        Assert.True(isTaken(), $"The response to {typeof(T).Name} wasn't fully handled.");
        player.Servers.FaultToInject = null;
        player.SkipRewardAnimations(() => Get<BoxOpenEffectUI>() is null && isShown());
        UIManager.Instance.ClearPopup();
        player.WaitUntilIdle();
        var balances = player.LoadPlayerInfo();
        // Compares the server's balances with those in the game, so a reward that only one side
        // has booked makes the test fail.
        Assert.Equal((balances.TotalFreeGold, balances.TotalFreeCash), (User.FreeGold, User.FreeJewel));
    }

    Button OpenMail() =>
        Open(
            LobbyController.Current!.TopUI.Mail.Button, (MailboxPopupUI box) => box.Owner.GetInChildren<MailboxItemUI>()?.BtnGet);

    Button OpenCalendar() => Open(Part<AttendanceBtn>().Tile.Button, (AttendancePopup board) => board.RewardBtn);

    Button OpenQuests(Func<QuestPopup, Button> find) => Open(Part<QuestLobbyBtn>().Tile.Button, find);

    /// <summary>Opens a window if necessary, and waits for a button in it.</summary>
    Button Open<T>(Button opener, Func<T, Button?> find) where T : Component
    {
        // A window left open by an earlier attempt is reused.
        if (Get<T>() is null)
            player.Click(opener);
        player.Play(() => Get<T>() is { } window && find(window) is { IsActiveInTree: true });
        player.Run(seconds: 0.3f);
        // Searches again after the pause, so that a button replaced in the meantime isn't
        // returned.
        return find(Get<T>()!)!;
    }

    /// <summary>
    /// Works only once the achievement page has been opened, because a missing page isn't handled
    /// here.
    /// </summary>
    static AchievementItemUI FirstGoal() =>
        LobbyController.Current!.GetPage<LobbyAchievementUI>(LobbyPage.Achievement)!.Owner.GetInChildren<AchievementItemUI>()!;

    /// <summary>
    /// Any name other than the first two yields a lost response, so a new kind of fault in Faults
    /// also needs a case here.
    /// </summary>
    static InjectedFault CreateFault(string fault) => fault switch
    {
        nameof(InjectedFault.Refused) => new InjectedFault.Refused(Result.UnknownError),
        nameof(InjectedFault.RequestLost) => new InjectedFault.RequestLost(),
        _ => new InjectedFault.ResponseLost(),
    };

    static T? Get<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>();

    static T Part<T>() where T : Component => Home.Owner.GetInChildren<T>()!;
}
