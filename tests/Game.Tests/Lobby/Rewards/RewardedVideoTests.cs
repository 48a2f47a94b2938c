/*
 * Plays rewarded videos in the lobby and checks that each promised reward is paid once, whatever
 * interrupts the video or its claim. Enter carries out the usual path: it clicks the offer, notes
 * the promised amount, starts the video and leaves it running, and the test then disturbs what
 * follows. Faults in requests, a full disk, maintenance and a return to the title serve as
 * disturbances. Many tests end with another call of Enter, which succeeds only if the earlier
 * video no longer blocks the next one.
 */
using System.Globalization;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

public sealed class RewardedVideoTests : IDisposable
{
    /// <summary>
    /// The player saves through this disk, so a test can make saving fail in the middle of a video
    /// by setting IsFull.
    /// </summary>
    readonly SimulatedDisk disk = new();
    readonly OnlinePlayer player;

    public RewardedVideoTests()
    {
        player = new(new() { Saving = disk.Save });
        player.GoToLobby();
    }

    static VideoPlayerUI? Cinema => Find<VideoPlayerUI>();

    static DefaultPopupUI? Question => Find<DefaultPopupUI>();

    /// <summary>
    /// Searched anew on each use, because the lobby is left and entered again in the tests that
    /// return to the title.
    /// </summary>
    static AdRewardVideoHome Offer => LobbyController.Current!.Home!.Owner.GetInChildren<AdRewardVideoHome>()!;

    public void Dispose() => player.Dispose();

    [Fact]
    public void RewardVideo_PaysOnlyIfWatchedToEnd()
    {
        var gold = User.Gold;
        Enter();
        player.Click(Cinema!.BtnClose);
        player.Play(() => Question is not null);
        // Confirming the question ends the video early, and the extra second gives a wrongly paid
        // reward time to show up.
        player.Click(Question!.OKBtn);
        player.Play(() => Cinema is null);
        player.Run(seconds: 1);
        Assert.Equal(gold, User.Gold);

        var promised = Enter();
        player.Click(Cinema!.BtnClose);
        // This time the question stays unanswered. The video must run to its end behind it, remove
        // the question and pay.
        player.Play(() => Question is not null);
        player.Play(() => Cinema is null, atMost: 20);
        player.Play(() => User.Gold > gold);
        Assert.Null(Question);
        // The promise is a text with a plus sign and grouped digits, so a gain of 1500 has to read
        // +1,500 where commas separate thousands.
        Assert.Equal($"+{User.Gold - gold:n0}", promised);
        Assert.Equal(player.LoadPlayerInfo().TotalFreeGold, User.Gold);
        Assert.False(Global.Instance.AdShowing);
    }

    [Fact]
    public void Video_PausesWhileWindowIsMinimized()
    {
        var gold = User.Gold;
        Enter();
        player.App.Pause(true);
        // Twenty seconds is also the limit within which the video must finish and pay after the
        // pause. The small share allowed below covers the half second that Enter lets it play.
        player.Run(seconds: 20);
        Assert.InRange(Cinema!.Animation.Share, 0, 0.1f);
        player.App.Pause(false);
        player.Play(() => User.Gold > gold, atMost: 20);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void VideoReward_IsRequestedUntilServerConfirmsIt(bool isBooked)
    {
        var gold = User.Gold;
        var promised = Enter();
        var requests = 0;
        // Only claims are counted, because the type is tested first. The first 24 fail and the
        // 25th gets through. With isBooked, the server handles the claim but its answer is lost,
        // so repeating it must not pay twice.
        player.Servers.FaultToInject = request =>
            request is not HomeAdRewardGetReq || requests++ >= 24 ? null
                : isBooked ? new InjectedFault.ResponseLost() : new InjectedFault.RequestLost();
        // The last argument removes error messages as they appear, so they can't hold up the game
        // during the long wait.
        player.Play(() => User.Gold > gold, atMost: 400, () => Question?.Owner.Destroy());
        Assert.True(requests > 24);
        Assert.Equal($"+{User.Gold - gold:n0}", promised);
        Assert.Equal(player.LoadPlayerInfo().TotalFreeGold, User.Gold);
    }

    [Fact]
    public void VideoReward_IsPaidAfterFullDiskHasSpaceAgain()
    {
        var gold = User.Gold;
        var promised = Enter();
        // The disk fills up only after the video has started, so it is the saving of the earned
        // reward that fails.
        disk.IsFull = true;
        player.Play(() => Question is not null, atMost: 20);
        Assert.Equal(TextOf(SysMessageType.Operation_SaveFails), Question!.Explain.Text);
        Question.Owner.Destroy();
        // The message may appear once. During these 40 seconds the game must neither repeat it nor
        // pay the reward.
        player.Run(seconds: 40);
        Assert.Null(Question);
        Assert.Equal(gold, User.Gold);
        disk.IsFull = false;
        player.Play(() => User.Gold > gold, atMost: 150, () => Assert.Null(Question));
        Assert.Equal($"+{User.Gold - gold:n0}", promised);
    }

    [Fact]
    public void MaintenanceDuringRewardedVideo_OnlyDelaysTheReward()
    {
        var gold = User.Gold;
        var promised = Enter();
        player.Servers.Maintenance = new(DateTime.UtcNow, DateTime.UtcNow, "");
        player.Play(() => Question is not null, atMost: 20);
        Assert.Equal(TextOf(SysMessageType.Network_ServerUpdateNotice), Question!.Explain.Text);
        player.Servers.Maintenance = null;
        // Maintenance ends before the notice is removed, so the next claim can succeed. The notice
        // is destroyed instead of clicked, which leaves out whatever its button does.
        Question.Owner.Destroy();
        player.Play(() => User.Gold > gold, atMost: 60);
        Assert.Equal($"+{User.Gold - gold:n0}", promised);
    }

    /// <summary>The picture looks like a play button, so players click on it.</summary>
    [Fact]
    public void ClickOnVideoPicture_StartsVideo()
    {
        player.Click(Offer.Tile.Button);
        player.Play(() => Find<RewardedVideoOfferUI>() is not null);
        // Waits so that the click on the picture isn't taken as a double click together with the
        // one that opened the offer.
        player.Run(seconds: 0.7f);
        player.Click(Find<RewardedVideoOfferUI>()!.Park.ScreenPosition);
        player.Play(() => Cinema is not null);
    }

    /// <summary>The reward would have shortened the countdown of the box.</summary>
    [Fact]
    public void VideoRewardThatShortensCountdown_ExpiresWhenBoxIsOpened()
    {
        player.WinDuel();
        var box = User.RewardBoxes[^1].Seq;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = box });
        RewardedVideo.Instance.Watch(ADShowType.Box, Offer.Tile.Button, box);
        player.Play(() => Find<RewardedVideoOfferUI>() is not null);
        player.Run(seconds: 0.3f);
        // Every claim for the box is lost until the handler is removed, so the reward is still
        // pending when the box is opened.
        player.Servers.FaultToInject = static request => request is BoxAdRewardGetReq ? new InjectedFault.RequestLost() : null;
        player.Click(Find<RewardedVideoOfferUI>()!.WatchButton);
        player.Play(() => Question is not null, atMost: 60);
        Question!.Owner.Destroy();
        player.Servers.FaultToInject = null;
        // Opening the box for gems directly on the server leaves no countdown that the pending
        // reward could shorten.
        player.Ask(new RewardBoxOpenCashReq { RewardBoxSeq = box });
        player.Play(static () => !Web.IsDataOutdated, atMost: 60);
        // Forty seconds must pass without any message about the expired reward. The limit of 60
        // leaves room for the clock to reach the end time.
        var end = player.App.Time.RealNow + 40;
        player.Play(() => player.App.Time.RealNow > end, atMost: 60, () => Assert.Null(Question));
        Enter();
    }

    [Fact]
    public void BoxWindow_IsHiddenWhileVideoOfferIsOpen()
    {
        player.WinDuel();
        var box = User.RewardBoxes[^1];
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = box.Seq });
        RewardBoxInfoPopupUI.Open(RewardBoxRequests.Find(box.Seq)!);
        player.Run(seconds: 1);
        var videoButton = Find<RewardBoxInfoPopupUI>()!.BtnAd;
        player.Click(videoButton);
        player.Play(() => Find<RewardedVideoOfferUI>() is not null);
        // The button still exists but must be hidden while the offer is open. Closing the offer
        // with Escape has to bring it back.
        Assert.False(videoButton.IsActiveInTree);
        player.Run(seconds: 0.3f);
        player.PressKey(Key.Escape);
        player.Play(() => Find<RewardedVideoOfferUI>() is null);
        Assert.True(videoButton.IsActiveInTree);
    }

    [Fact]
    public void NextBox_StartsCountdownAfterVideoUnlocksPreviousBox()
    {
        player.WinDuel();
        var box = User.RewardBoxes[^1].Seq;
        player.Ask(new RewardBoxUnlockReq { RewardBoxSeq = box });
        // Leaves 20 minutes on the countdown, so that one video is enough to finish it. With three
        // hours remaining, for example, the clock moves forward by 2 hours and 40 minutes.
        player.AdvanceTime(RewardBoxRequests.Find(box)!.RemainTime - TimeSpan.FromMinutes(20));
        player.WinDuel();
        var next = User.RewardBoxes[^1].Seq;
        player.Run(seconds: 1);
        RewardedVideo.Instance.Watch(ADShowType.Box, Offer.Tile.Button, box);
        player.Play(() => Find<RewardedVideoOfferUI>() is not null);
        player.Run(seconds: 0.3f);
        player.Click(Find<RewardedVideoOfferUI>()!.WatchButton);
        player.Play(() => RewardBoxRequests.Find(box)!.IsOpenAble(), atMost: 30);
        // Nobody clicks the second box. Its countdown has to start because the video has finished
        // that of the first.
        player.Play(() => RewardBoxRequests.Find(next) is { IsLock: false });
    }

    /// <summary>The request for a video or for its reward fails just before the game returns to the title.</summary>
    [Theory]
    [InlineData(typeof(HomeAdRewardGetReq))]
    [InlineData(typeof(HomeAdAbleCheckReq))]
    public void ReturnToTitleScreen_KeepsVideoRewardAndAllowsNextVideo(Type request)
    {
        var gold = User.Gold;
        var isClaim = request == typeof(HomeAdRewardGetReq);
        // For a claim, the video is started here and its promise is parsed, so +1,500 becomes
        // 1500. For the availability check, no video has been seen, and the gold must stay the
        // same.
        var promised = isClaim ? int.Parse(Enter().TrimStart('+'), NumberStyles.AllowThousands) : 0;
        var isOnItsWay = false;
        // The assignment inside the condition always yields true. It records that the request was
        // sent, so that the return to the title can begin right after the failure.
        player.Servers.FaultToInject = sent =>
            sent.GetType() == request && (isOnItsWay = true) ? new InjectedFault.RequestLost() : null;
        if (!isClaim)
            player.Click(Offer.Tile.Button);
        player.Play(() => isOnItsWay, atMost: 20);
        Global.Instance.ReturnToTitle();
        player.Servers.FaultToInject = null;
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.Title);
        player.Play(static () => LobbyController.Current is not null, atMost: 60);
        player.Play(() => User.Gold == gold + promised, atMost: 60);
        Enter();
    }

    /// <summary>The player starts the video just before the screen fades out.</summary>
    [Fact]
    public void VideoStartedBeforeReturnToTitleScreen_DoesNotBlockNextVideo()
    {
        Global.Instance.ReturnToTitle();
        // The call has to come after ReturnToTitle, so that the video is requested while the lobby
        // is already being left.
        RewardedVideo.Instance.Watch(ADShowType.Home, (Widget)Offer.Tile.Owner);
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.Title);
        player.Play(static () => LobbyController.Current is not null, atMost: 60);
        Enter();
    }

    /// <summary>After a refused request, the game reloads its data. The return to the title interrupts the reload.</summary>
    [Fact]
    public void RewardErrorDuringReturnToTitleScreen_DoesNotBlockNextVideo()
    {
        // The refusal triggers a reload, and the delay of four seconds keeps it unfinished until
        // the test returns to the title.
        player.Servers.FaultToInject = static request => request switch
        {
            HomeAdRewardGetReq => new InjectedFault.Refused(Result.HomeAdRewardFailed),
            UserDataLoadReq => new InjectedFault.Delayed(TimeSpan.FromSeconds(4)),
            _ => null,
        };
        Enter();
        player.Play(static () => Web.IsReloadingData, atMost: 20);
        Global.Instance.ReturnToTitle();
        player.Servers.FaultToInject = null;
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.Title);
        player.Play(static () => LobbyController.Current is not null, atMost: 60);
        player.WaitUntilIdle();
        player.Run(40);
        Enter();
    }

    [Fact]
    public void NextVideo_IsOfferedOnlyAfterPreviousReward()
    {
        var gold = User.Gold;
        Enter();
        var requests = 0;
        // The first four claims are lost. The fifth raises the counter to 5, which ends the wait
        // below, and its delay keeps the reward unpaid for another four seconds.
        player.Servers.FaultToInject = request => request is not HomeAdRewardGetReq ? null
            : requests++ < 4 ? new InjectedFault.RequestLost() : new InjectedFault.Delayed(TimeSpan.FromSeconds(4));
        player.Play(() => requests > 4, atMost: 100, () => Question?.Owner.Destroy());
        Assert.Equal(gold, User.Gold);
        player.Click(Offer.Tile.Button);
        player.Play(() => Find<RewardedVideoOfferUI>() is not null);
        // The gold must already be there when the offer opens, which shows that the click waited
        // for the pending claim.
        Assert.True(User.Gold > gold);
    }

    [Fact]
    public void VideoRewardRejectedByServer_IsNotRequestedAgain()
    {
        Enter();
        var requests = 0;
        // The comparison is true for every claim and exists only to count them. One refusal must
        // be final, so the count is still 1 after 70 seconds.
        player.Servers.FaultToInject = request =>
            request is HomeAdRewardGetReq && requests++ >= 0 ? new InjectedFault.Refused(Result.HomeAdRewardFailed) : null;
        player.Play(() => Question is not null, atMost: 20);
        Question!.Owner.Destroy();
        player.Run(seconds: 70);
        Assert.Equal(1, requests);
        Enter();
    }

    /// <summary>Starts a video, and returns the reward that was promised for it.</summary>
    string Enter()
    {
        player.WaitUntilIdle();
        player.Click(Offer.Tile.Button);
        player.Play(() => Find<RewardedVideoOfferUI>() is not null);
        player.Run(seconds: 0.3f);
        var promised = Find<RewardedVideoOfferUI>()!.Amount.Text;
        player.Click(Find<RewardedVideoOfferUI>()!.WatchButton);
        player.Play(() => Cinema is not null);
        player.Run(seconds: 0.5f);
        return promised;
    }

    static T? Find<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>();
}
