/*
 * Plays the opening missions through a simulated online player, and compares what the mission page
 * shows with what the server has saved. The tests begin with GoToMissions, which opens the page
 * and loads the match tables. Start then enters a mission, Bat lets bots play until a condition
 * holds, and AwaitPage waits for the lobby to settle again. Win joins these three steps, and
 * OpenLeaveQuestion stops at the dialog for leaving. The helpers share the one player, and look up
 * pages and matches again at each use, because the scenes change between them.
 */
using Engine;
using Swingvale;
using SwingvaleGame;
using MissionState = LobbyOpeningMissionUI.MissionState;

/// <summary>Tests the opening missions, from the lobby to the final box.</summary>
public sealed class OpeningMissionTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so tests don't share progress,
    /// money or injected faults.
    /// </summary>
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void CompletingMissions_UnlocksNextMissionsAndRewardBox()
    {
        GoToMissions();
        // The list has six entries: the first mission is open, the next four are locked, and the
        // last entry, which holds the box, is in progress from the start.
        Assert.Equal([MissionState.Ing, .. Enumerable.Repeat(MissionState.Locked, 4), MissionState.Ing], States());
        // Winning only clears a mission, and the click on its button then turns Cleared into
        // Rewarded. The next entry must be unlocked by that time. When i is 4, the next entry is
        // the box at index 5, so the index stays in range.
        for (var i = 0; i < 5; i++)
        {
            Win(Page.MissionUI[i]);
            Assert.Equal(MissionState.Cleared, Page.MissionUI[i].State);
            player.Click(Page.MissionUI[i].ClearBtn);
            player.Play(() => Page.MissionUI[i].State == MissionState.Rewarded);
            Assert.NotEqual(MissionState.Locked, Page.MissionUI[i + 1].State);
        }
        player.Run(seconds: 1);
        player.Click(Page.MissionUI[5].Picture.ScreenPosition);
        player.Play(() => player.App.Scenes.Get<BoxOpenEffectUI>() is not null);
        // The last argument runs while the player waits, so the box is tapped repeatedly until its
        // contents have been shown and no popup is left.
        player.Play(
            () => UIManager.Instance.GetPopupCount() == 0, atMost: 60,
            () => player.App.Scenes.Get<BoxOpenEffectUI>()?.OnTabToOpen());
        Assert.All(States(), state => Assert.Equal(MissionState.Rewarded, state));
        // The account is loaded from the server again, to prove that the rewards shown by the
        // client were also booked there with the same amounts.
        var account = player.Ask<UserDataLoadRes>(new UserDataLoadReq()).Player!;
        Assert.Equal((User.Gold, User.Jewel), (account.TotalFreeGold, account.TotalFreeCash));
    }

    [Fact]
    public void PausedMission_AllowsReturnToLobby()
    {
        GoToMissions();
        OpenLeaveQuestion();
        Global.Instance.GoLobby(LobbyPage.Home);
        player.Play(static () => LobbyController.Current is not null && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);
    }

    [Fact]
    public void MaintenanceNotice_DoesNotCloseLeaveMissionDialog()
    {
        GoToMissions();
        var question = OpenLeaveQuestion();
        // The notice opens as a second popup above the question. After it is closed, the question
        // must still react to its cancel button, and the flying ball shows that the mission goes
        // on.
        player.Servers.Maintenance = new(default, default, "New grass.");
        player.Play(static () => UIManager.Instance.GetPopupCount() > 1, atMost: 31);
        player.Click(UIManager.Instance.GetCurrentPopup()!.Get<DefaultPopupUI>()!.CloseBtn);
        player.Run(seconds: 1);
        player.Click(question.CancelBtn);
        player.Play(() => player.App.Scenes.Get<InGameController>()!.Mine.PitchingBall.IsFlying);
    }

    [Fact]
    public void AbandonedMission_CanBeRetried()
    {
        GoToMissions();
        // Simulates an opponent who remains in memory after an earlier match.
        InGameManager.Instance.OpponentInfo.UserSlimData = new(User);
        var question = OpenLeaveQuestion();
        // The opponent's data set above must not bring batters into a mission, so the slots for
        // them have to stay empty.
        Assert.All(CharacterManager.Instance.UserHitters, Assert.Null);
        question.ClickOK();
        AwaitPage();
        // The time scale must be 1 again, or the lobby and the next mission would run at the wrong
        // speed.
        Assert.Equal((MissionState.Ing, 1f), (Page.MissionUI[0].State, player.App.Time.Scale));
    }

    [Fact]
    public void CompletedMission_IsSavedBeforeSuccessMessageAppears()
    {
        GoToMissions();
        Start(Page.MissionUI[0]);
        // Batting stops as soon as the success text is visible. The data loaded next therefore
        // shows what was saved by that moment, and not what a later request adds.
        Bat(static () => App.Current.Scenes.Get<MatchBanners>()?.TextLabel is { IsActiveInTree: true } word
            && word.Text == TextOf(SysMessageType.OpeningMission_Clear));
        Assert.Equal(
            [OpeningMissionState.Cleared], player.LoadFreshData().OpeningMissions.Select(static mission => mission.State));
    }

    [Fact]
    public void MissionResult_CanBeSentAgainAfterServerError()
    {
        GoToMissions();
        // Only the request that reports the cleared mission is refused. For other requests the
        // function returns null, so they are answered as usual.
        player.Servers.FaultToInject = static request =>
            request is OpeningMissionClearReq ? new Server.InjectedFault.Refused(Result.UnknownError) : null;
        Start(Page.MissionUI[0]);
        Bat(() => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { BtnType: DefaultPopupUI.ButtonType.YesNo });
        // The fault must be removed before OK is clicked, because the click sends the result again
        // and this time it has to succeed.
        player.Servers.FaultToInject = null;
        UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.ClickOK();
        AwaitPage();
        Assert.Equal(MissionState.Cleared, Page.MissionUI[0].State);
    }

    /// <summary>
    /// Read again at each use, because the lobby is closed during a match and a stored page would
    /// belong to the old lobby. It may only be used while the lobby is open.
    /// </summary>
    static LobbyOpeningMissionUI Page => LobbyController.Current!.GetPage<LobbyOpeningMissionUI>(LobbyPage.OpeningMission)!;

    static IEnumerable<MissionState> States() => Page.MissionUI.Select(item => item.State);

    void GoToMissions()
    {
        player.EnterLobby();
        LobbyController.Current!.ChangePage(LobbyPage.OpeningMission);
        AwaitPage();
        player.App.SetService(GameFiles.MatchTables);
    }

    /// <summary>Waits until the mission page is open, without a popup or a running request.</summary>
    void AwaitPage()
    {
        player.Play(
            () => LobbyController.Current is { CurrentPage: LobbyPage.OpeningMission }
                && ScreenFadeManager.Instance.IsFadeEnd && UIManager.Instance.GetPopupCount() == 0
                    && !Web.IsIndicator(),
            atMost: 30);
        player.Run(seconds: 1);
    }

    void Win(LobbyOpeningMissionItemUI mission)
    {
        Start(mission);
        Bat(() => LobbyController.Current is not null);
        AwaitPage();
    }

    /// <summary>Starts the first mission and opens the dialog that asks whether to leave it.</summary>
    DefaultPopupUI OpenLeaveQuestion()
    {
        Start(Page.MissionUI[0]);
        var gauge = player.App.Scenes.Get<TopGaugeOpening>()!;
        player.Play(() => gauge.Back.IsActiveInTree);
        player.Click(gauge.Back);
        player.Play(static () => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null);
        return UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!;
    }

    void Start(LobbyOpeningMissionItemUI mission)
    {
        player.Click(mission.StartBtn);
        UIOpeningMission? task = null;
        // The condition also stores the screen it finds, so the task is set when the wait ends. A
        // visible button isn't enough: its handler must be attached too, because it is called
        // directly below.
        player.Play(
            () => (task = player.App.Scenes.Get<UIOpeningMission>()) is { OkBtn: { IsActiveInTree: true, Clicked: not null } },
            atMost: 60);
        task!.OkBtn.Touch.Clicked!();
    }

    static InGameController? Match => App.Current.Scenes.Get<InGameController>();

    /// <summary>
    /// Needs a running match, so Start must come first: the bots are created from the match before
    /// the first step.
    /// </summary>
    void Bat(Func<bool> until)
    {
        // Alternates between early and late swings, because some missions need hits to different sides.
        var batters = new[] { 2f, 3.3f, 1f }.Select(depth => new TouchBattingBot(Match!, swingAtZ: depth)).ToArray();
        player.Play(until, atMost: 2400, () =>
        {
            // The total number of swings selects the bot, so one bot keeps its turn until it has
            // swung. With 0, 1, 2 and 3 swings, the depths are 2, 3.3, 1 and 2 again. The match
            // can vanish before the condition holds, and then no bot acts.
            if (Match is not null)
                batters[batters.Sum(batter => batter.Swings) % batters.Length].Act();
        });
        // Lifts the finger, since the wait can end while a bot still holds it down.
        player.App.Input.Report(1, TouchPhase.Ended, default);
    }
}
