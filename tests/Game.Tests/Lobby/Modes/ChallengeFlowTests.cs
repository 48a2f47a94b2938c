/*
 * Plays daily challenges through the game's own windows, and compares what they show with the
 * score, gold and rank in the client's data. Most tests call BeginRun or GoToDay, let a batting
 * bot play until a condition holds, and then click on. BeginRun builds on GoToDay, which builds on
 * OpenDay, while WinGold needs a run that has already begun. The static properties search the
 * current scenes at each use, so they follow the game from match to lobby and back. Match, User
 * and Tables are static state that the tests read and in places overwrite.
 */
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the daily challenge, from the run to the reward at midnight.</summary>
public sealed class ChallengeFlowTests : IDisposable
{
    readonly OnlinePlayer player = new();

    /// <summary>
    /// Null outside a match. A new run has a new controller, which is how a test can tell two runs
    /// apart.
    /// </summary>
    static InGameController? Play => App.Current.Scenes.Get<InGameController>();

    /// <summary>
    /// Stays null until the state is GameResult, so waiting for this property means waiting for the
    /// end of the run.
    /// </summary>
    static UIChallengeResult? Result =>
        Play is { State: IngameState.GameResult, UiInGame: UIInGame display } ? display.ChallengeResult : null;

    static ChallengePopupUI? Day => UIManager.Instance.GetPopupComponent<ChallengePopupUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void DailyChallenge_PaysGoldAndDailyReward()
    {
        var goldBefore = BeginRun();
        var batter = new TouchBattingBot(Play!);
        // Starts at the maximum so that the check for less than a second fails if scuffle mode was
        // never seen.
        var left = TimeSpan.MaxValue;
        int? firstCycle = null;
        var places = new HashSet<(string Shown, string Due)>();
        player.Play(() => Result is not null, atMost: 200, () =>
        {
            batter.Act();
            // Keeps the level at the first flying ball only. BeginRun leaves a 7 in the table, so
            // a 1 proves that the new run has reset it.
            if (Play is { Mine.PitchingBall.IsFlying: true })
                firstCycle ??= Tables.ScuffleTimeCycleTable.CurrentLevel;
            if (Play is { OnScuffleMode: true })
                left = Match.RemainTime;
            // Stores the shown rank beside the rank due at the same moment, because the score goes
            // on changing. The set drops repeated pairs.
            if (Play is { IsOver: false } && player.App.Scenes.Get<UIChallengeRankUp>() is { Owner.IsActiveInTree: true } rankUp)
                places.Add((rankUp.UpRankBar.RankLb.Text, $"{CurrentRank()}"));
        });
        // Assert.All passes on an empty set, so this first makes sure that a rise in rank was seen
        // at all.
        Assert.NotEmpty(places);
        Assert.All(places, static place => Assert.Equal(place.Due, place.Shown));
        Assert.True(batter.Swings > 5 && left < TimeSpan.FromSeconds(1), $"Only {batter.Swings} swings, or {left} left.");
        Assert.Equal(1, firstCycle);
        // Copied now, because the checks further down run after the match has been left.
        var (score, gold) = (Match.MyInfo.Score, Match.PlayGold);
        Assert.True(score > 0 && gold > 0);
        var homeruns = Match.QuestCounts[QuestType.AllModeHomerun];
        Assert.Equal(1, App.Current.Time.Scale);
        Assert.False(Play!.Operation.Press.IsActiveInTree);
        // Ends touch 1, so that no press from batting reaches into the clicks that follow.
        player.App.Input.Report(1, TouchPhase.Ended, default);
        player.Run(seconds: 3);
        // Read before the click on LeaveBtn, which closes the result. The lobby's rank is compared
        // with it later.
        var place = Result!.RankLabel.Text;
        player.Click(Result.LeaveBtn);

        player.Play(() => Day is not null && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);
        Assert.Contains(Common.GetRankingStr(User.DailyChallenge.Info!.CurrentMyRank!.Rank), place);
        Assert.Equal(goldBefore + gold, User.Gold);
        Assert.Equal(
            homeruns, User.Achievements.Find(static goal => goal.Id == (int)AchievementType.TotalAllHomerun)!.Count);
        Assert.Equal((score, gold), (User.DailyChallenge.Info.CurrentMyRank.Point, User.DailyChallenge.Info.CurrentGold));
        player.Run(seconds: 5);
        Assert.Equal(goldBefore + gold, long.Parse(Day!.Gold.Text.Replace(",", "")));
        player.Click(Day.BackBtn);
        player.Play(() => Day is null);

        UIManager.Instance.Create<ChallengePopupUI>(UIPanelName.Popup, ChallengePopupUI.Path, withBack: false);
        player.Run(seconds: 1);
        player.Click(Day!.BackBtn);
        player.Play(() => Day is null, atMost: 1);

        // Goes two minutes beyond the end of the day, so that the reward is due and a new day can
        // be played.
        player.AdvanceTime(User.DailyChallenge.Info.RemainTime + TimeSpan.FromMinutes(2));
        player.Play(() => User.IsChallengeReward, atMost: 5);
        OpenDay();
        var card = App.Current.Scenes.Get<LobbyModeSelectUI>()!.Items[LobbyModeSelectUI.Challenge];
        Assert.True(card.HasRewardNote);
        Assert.True(Day!.DailyOver.Owner.IsActiveInTree);
        player.Click(Day.DailyOver.CollectButton);
        // Collecting leads either straight to the new day or to the opening of a box, and both
        // count as success.
        player.Play(
            () =>
                Day is { DailyPlay.Owner.IsActiveInTree: true }
                    || UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>() is not null);
        Assert.Equal(0, User.DailyChallenge.Info!.CurrentMyRank!.Point);
        Assert.False(card.HasRewardNote);
    }

    [Fact]
    public void FurtherChallengeAttempts_CostGoldOrGems()
    {
        const int secondRun = 100;
        // Tracks the balance by hand. With 500 gold after the first run and 80 won in the second,
        // 500 + 80 - 100 = 480 is expected.
        var gold = BeginRun() + WinGold();
        var first = Play;
        player.Click(Result!.AgainBtn);
        // Asks for a different controller, because the finished run's one may still be found just
        // after the click.
        player.Play(() => Play != first && Play is { OnScuffleMode: true }, atMost: 60);
        gold += WinGold() - secondRun;
        Assert.Equal(gold, User.Gold);

        (User.FreeJewel, User.ChargeJewel) = (0, 0);
        // With both gem balances at zero, the third run can't be paid for, and the message must
        // lead to the shop.
        player.Click(Result!.AgainBtn);
        Assert.Equal(TextOf(SysMessageType.Shop_Jewelry_Buy_Store), Box!.Explain.Text);
        player.Click(Box.OKBtn);
        player.Play(static () => LobbyController.Current is { CurrentPage: LobbyPage.Shop }, atMost: 30);
    }

    [Theory]
    [InlineData(IngameState.GameResult)]
    [InlineData(IngameState.TeamPreview)]
    public void ChallengeFee_IsRefundedOnDisconnectBeforeStart(IngameState state)
    {
        var gold = BeginRun() + WinGold();
        player.Click(Result!.AgainBtn);
        // For GameResult, this stops while the old result is still there and the screen is fading,
        // after the click has requested a new run. For TeamPreview, it stops in the new match
        // before play begins.
        player.Play(
            () => Play?.State == state && (state == IngameState.TeamPreview || !ScreenFadeManager.Instance.IsFadeEnd),
            atMost: 60);
        CutConnection();
        GoHome();
        Assert.Equal(gold, User.Gold);
    }

    [Fact]
    public void GoldFromDailyChallengeBox_IsAddedOnlyOnce()
    {
        GoToDay();
        player.SetChallengePoints(points: 1_000_000);
        player.AdvanceTime(User.DailyChallenge.Info!.RemainTime + TimeSpan.FromMinutes(2));
        player.Play(() => Day is { DailyOver.Owner.IsActiveInTree: true });
        player.Run(seconds: 5);
        var goldBefore = User.Gold;
        player.Click(Day!.DailyOver.CollectButton);
        player.Play(static () => UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>() is not null);
        player.SkipRewardAnimations(() => Day is { DailyPlay.Owner.IsActiveInTree: true });
        Assert.True(User.Gold > goldBefore);
        // Gold counted twice would make this label exceed the balance. The lobby's own label gets
        // the same check after the window closes.
        Assert.Equal($"{User.Gold:n0}", Day!.Gold.Text);
        player.Click(Day.BackBtn);
        player.Play(() => Day is null);
        player.Run(seconds: 0.5f);
        Assert.Equal($"{User.Gold:n0}", LobbyController.Current!.TopUI.Gold.Text);
    }

    [Fact]
    public void FourDigitStatistic_DoesNotOverlapTextBesideIt()
    {
        GoToDay();
        var value = Day!.DailyPlay.StatLabels[1];
        value.Text = "1,045";
        // Gives the layout time to measure the new text before its printed width is read.
        player.Run(seconds: 0.1f);
        Assert.True(value.LocalPosition.X + value.PrintedSize.X < value.Parent!.Find("Word1")!.LocalPosition.X);
    }

    [Fact]
    public void LostConnection_EndsChallengeButKeepsEarnedGold()
    {
        var goldBefore = BeginRun();
        var batter = new TouchBattingBot(Play!);
        player.Play(() => Match.PlayGold > 0, atMost: 100, batter.Act);
        var gold = Match.PlayGold;
        CutConnection();
        Assert.Contains($"{gold:n0}", Box!.Explain.Text);
        GoHome();
        Assert.Equal(goldBefore + gold, User.Gold);

        OpenDay();
        // Puts the first run's gold back into Match, so the test fails if a disconnect before the
        // start reports or pays it again.
        Match.PlayGold = gold;
        player.Click(Day!.DailyPlay.PlayBtn);
        player.Play(() => Play is { State: IngameState.TeamPreview }, atMost: 60);
        CutConnection();
        Assert.Equal(TextOf(SysMessageType.Network_FailGameLobby), Box!.Explain.Text);
        GoHome();
        Assert.Equal(goldBefore + gold, User.Gold);
    }

    /// <summary>While the computer sleeps, the servers receive no messages, but must not treat this as a disconnect.</summary>
    [Fact]
    public void ComputerSleep_DoesNotEndChallenge()
    {
        BeginRun();
        // Makes a frame last 25 seconds, so the game stands still once before the real sleep is
        // tried.
        player.FrameTiming = new("standstill", static _ => 25);
        player.Run(seconds: 25);
        player.FrameTiming = FrameTiming.All[0];
        player.Run(seconds: 5);
        player.Sleep(TimeSpan.FromMinutes(3));
        // Only a connection that survived the sleep lets the bot still score.
        player.Play(static () => Match.MyInfo.Score > 0, atMost: 40, new TouchBattingBot(Play!).Act);
        Assert.Null(Box);
        Assert.True(Play is { OnScuffleMode: true });
    }

    /// <summary>
    /// Rows with an equal score count as ahead. With rows of 80, 50 and 30 points, a score of 50
    /// gives 1 + 2 = 3.
    /// </summary>
    static int CurrentRank() => 1 + User.DailyChallenge.Info!.CurrentRank!.Count(static row => row.Point >= Match.MyInfo.Score);

    void CutConnection()
    {
        var connection = MatchServerConnections.Instance.ChallengeClient.Connection!;
        connection.Close();
        // Waits up to 60 seconds of real time until the servers have no message left in transit,
        // so that none can change the outcome later.
        Assert.True(SpinWait.SpinUntil(() => player.Servers.HasNoMessagesInTransit(connection), 60_000));
        player.Play(() => Box is not null);
    }

    void GoHome()
    {
        // Waits until the button is what the pointer would hit, since anything drawn above it
        // would take the click.
        player.Play(() => player.App.PointerEvents.FindUnder(Box!.OKBtn.ScreenPosition) == Box.OKBtn);
        player.Click(Box!.OKBtn);
        player.Play(() => LobbyController.Current?.Home is not null && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);
        // Replaces the client's data with the servers' answer, so gold checks after this call test
        // what the servers have stored.
        User.SetUserData(player.Ask(new UserDataLoadReq()));
    }

    [Fact]
    public void ClosingChallengeWindow_CancelsChallengeStart()
    {
        GoToDay();
        player.Click(Day!.DailyPlay.PlayBtn);
        player.Play(static () => Global.Instance.IsInMatch);
        // Removes the window between the click and the match. IsInMatch is already set by then and
        // has to be cleared again.
        Day!.Owner.DestroyImmediate();
        player.Run(seconds: 1);
        Assert.False(Global.Instance.IsInMatch);
    }

    static DefaultPopupUI? Box => UIManager.Instance.GetPopupComponent<DefaultPopupUI>();

    /// <summary>Starts a run of the daily challenge, and returns the player's gold before the run.</summary>
    long BeginRun()
    {
        GoToDay();
        var goldBefore = User.Gold;
        // Simulates a level that remains from an earlier run.
        Tables.ScuffleTimeCycleTable.CurrentLevel = 7;
        // Starts from the worst rank an int can hold, so that any real rank is an improvement.
        User.DailyChallenge.Info!.CurrentMyRank!.Rank = int.MaxValue;
        player.Click(Day!.DailyPlay.PlayBtn);
        player.Play(() => Play is { OnScuffleMode: true }, atMost: 60);
        return goldBefore;
    }

    /// <summary>
    /// Needs a running match, as the bot takes the current controller. Returns the gold of this run
    /// alone, not the balance.
    /// </summary>
    long WinGold()
    {
        player.Play(static () => Result is not null, atMost: 200, new TouchBattingBot(Play!).Act);
        player.Run(seconds: 3);
        return Match.PlayGold;
    }

    void GoToDay()
    {
        player.EnterLobby();
        player.Play(() => LobbyController.Current is not null && ScreenFadeManager.Instance.IsFadeEnd);
        player.OpenChallenge();
        // Players can't start a challenge in the first minute of a day.
        player.Clock.Advance(TimeSpan.FromMinutes(2));
        OpenDay();
    }

    /// <summary>
    /// Needs the lobby to be loaded. It enters through the mode's option instead of clicking the
    /// card, then gives the window a second to settle.
    /// </summary>
    void OpenDay()
    {
        LobbyController.Current!.OpenModes();
        player.Play(() => App.Current.Scenes.Get<LobbyModeSelectUI>() is { Owner.IsActiveInTree: true });
        GameModeOption.All[LobbyModeSelectUI.Challenge].Enter();
        player.Play(() => Day is not null);
        player.Run(seconds: 1);
    }
}
