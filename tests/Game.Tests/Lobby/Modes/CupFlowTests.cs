/*
 * Plays cups through the game's own windows, and checks the gold, gems and balls the player is
 * left with. A test enters with Enter or through a button from OpenMasters, plays with Win or
 * WinUpTo, and then leaves or is cut off. Win needs a match that is running or about to start, and
 * ends when the cup's popup appears. CheckGold compares the client's balance first and the
 * servers' balance second. The folder and options outlive a single player, so a test can dispose
 * of one player and start another on the same accounts.
 */
using System.Numerics;
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using SwingvaleTournament;
using Tamrik;

/// <summary>Tests whole cups, from the selection to the prize.</summary>
public sealed class CupFlowTests : IDisposable
{
    const int SpecialBall = 300002;

    /// <summary>
    /// Each test has its own folder, because xUnit creates a new instance of the class for each
    /// test case. The accounts therefore start out empty.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly OnlinePlayerOptions options;
    /// <summary>
    /// Not readonly, because some tests replace the player to change the options or to start the
    /// game again.
    /// </summary>
    OnlinePlayer player;
    /// <summary>
    /// Goes on counting across the matches of a test, so no two simulated hits carry the same
    /// number.
    /// </summary>
    int strikes = 1000;

    public CupFlowTests()
    {
        options = new() { AccountsFile = Path.Combine(folder, "accounts.db") };
        player = new(options);
    }

    /// <summary>
    /// Null while the bracket is closed. Tests wait for it to know that one match is over and the
    /// next has not begun.
    /// </summary>
    static TournamentMatch? Bracket => UIManager.Instance.GetPopupComponent<TournamentMatch>();

    static TournamentMatchingPopupUI? CupPopup => UIManager.Instance.GetPopupComponent<TournamentMatchingPopupUI>();

    static TournamentClient Client => MatchServerConnections.Instance.TournamentClient;

    /// <summary>
    /// Supplies the fee and prize of the first cup from the game's table, so the expected amounts
    /// follow when the table changes.
    /// </summary>
    static SwingvaleTable.BaseballStadium Park =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Tournament)[0];

    public void Dispose()
    {
        // The player goes first, because its accounts file lies in the folder that is deleted
        // next.
        player.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void WatchingVideoAfterCupWin_DoublesPrize()
    {
        var goldBefore = Enter();
        var line = Client.Connection;
        for (var step = TournamentStep.Quarter; step <= TournamentStep.Final; step++)
        {
            player.Play(() => Bracket is not null, atMost: 30);
            Assert.Equal(step, Client.TournamentStep);
            Win();
            // The balance already includes the prize so far, so that is subtracted. With 1,000
            // gold, a fee of 100 and a prize of 50, the balance is 950, and 950 - 50 equals 1,000
            // - 100.
            Assert.Equal(goldBefore - Park.EntranceFee, User.Gold - Client.MyWinPrize);
        }
        // One connection has to last for the whole cup, not just for a match.
        Assert.Same(line, Client.Connection);
        player.Play(() => CupPopup is { Result.BtnCF.IsActiveSelf: true }, atMost: 30);
        Assert.Equal(Park.WinGold, Client.MyWinPrize);
        player.Click(CupPopup!.Result.BtnCF);
        player.Play(() => Get<VideoPlayerUI>() is not null);
        // Closing the video early must not double the prize, but the button has to come back for
        // another try.
        player.Click(Get<VideoPlayerUI>()!.BtnClose);
        player.Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => CupPopup.Result.BtnCF.IsActiveSelf);
        Assert.Equal(Park.WinGold, Client.MyWinPrize);
        player.App.Pause(true);
        // Outside of a cup, the game returns to the title after 300 seconds in the background.
        player.Run(seconds: 301);
        player.App.Pause(false);
        player.Run(seconds: 1);
        player.Click(CupPopup.Result.BtnCF);
        // This time the video is left alone until the larger prize arrives.
        player.Play(() => Client.MyWinPrize > Park.WinGold, atMost: 60);
        Assert.Equal($"{2 * Park.WinGold:n0}", CupPopup.Result.Gold.Text);
        GoHome();
        CheckGold(goldBefore - Park.EntranceFee + (2 * Park.WinGold));
        // Doubling the prize must not count as a second win.
        Assert.Equal(1, player.Ask(new TournamentInfoGetReq()).TournamentInfos![0].WinCount);
    }

    [Fact]
    public void DoubledCupPrize_IsPaidAfterFullDiskHasSpaceAgain()
    {
        // The first player must release the accounts file before a second one opens it.
        player.Dispose();
        var disk = new SimulatedDisk();
        player = new(options with { Saving = disk.Save });
        var goldBefore = Enter();
        WinUpTo(TournamentStep.Final);
        Win();
        player.Play(() => CupPopup is { Result.BtnCF.IsActiveSelf: true }, atMost: 30);
        player.Click(CupPopup!.Result.BtnCF);
        player.Play(() => Get<VideoPlayerUI>() is not null);
        // The disk fills up only now, so the cup win itself is already saved and just the doubling
        // fails.
        disk.IsFull = true;
        player.Play(() => Get<VideoPlayerUI>() is null, atMost: 30);
        player.Run(seconds: 5);
        // The client must not show a doubled prize that the servers could not save.
        Assert.Equal(Park.WinGold, Client.MyWinPrize);
        disk.IsFull = false;
        GoHome();
        // The doubled prize has to arrive although the player never asked for it again.
        CheckGold(goldBefore - Park.EntranceFee + (2 * Park.WinGold));
    }

    [Fact]
    public void DoublePrizeForVideo_IsPaidDespiteDisconnect()
    {
        Enter();
        WinUpTo(TournamentStep.Final);
        Win();
        player.Play(() => CupPopup is { Result.BtnCF.IsActiveSelf: true }, atMost: 30);
        player.Click(CupPopup!.Result.BtnCF);
        player.Play(() => Get<VideoPlayerUI>() is not null);
        // Cuts the line while the video is playing. The prize must still double, without an error
        // message.
        Client.Connection!.Close();
        player.Play(() => Client.MyWinPrize == 2 * Park.WinGold, atMost: 60);
        Assert.Null(Get<DefaultPopupUI>());
        GoHome();
    }

    [Fact]
    public void VideoForDoublePrize_DoesNotStartWithoutConnection()
    {
        Enter();
        WinUpTo(TournamentStep.Final);
        Win();
        player.Play(() => CupPopup is { Result.BtnCF.IsActiveSelf: true }, atMost: 30);
        Client.Connection!.Close();
        // Waits until the client has noticed the loss, since an earlier click could still start
        // the video.
        player.Play(Client.GetDisconnect);
        player.Click(CupPopup!.Result.BtnCF);
        Assert.Null(Get<VideoPlayerUI>());
        player.Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(static () => LobbyController.Current is not null, atMost: 30);
    }

    /// <summary>If the other semifinal ends in a draw, the player has no opponent in the final.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CupFinalWithoutOpponent_IsWonAutomatically(bool isOnTheWay)
    {
        Enter();
        Win();
        player.Play(() => Bracket is not null, atMost: 30);
        Win();
        // Covers two moments for the result to arrive: while the bracket is still open, and after
        // it has closed on the way to the final.
        if (isOnTheWay)
            player.Play(() => CupPopup is null, atMost: 30);
        (Client.TournamentResult, Client.MyWinPrize) = (true, Park.WinGold);
        // The result was written straight into the client, without a match. The game has to open
        // the result window from that alone.
        player.Play(() => CupPopup is { Result.BtnCF.IsActiveSelf: true }, atMost: 30);
        Assert.Equal(TournamentStep.Final, Client.TournamentStep);
        Assert.False(CupPopup!.Opp.Plate.Owner.IsActiveInTree);
        Assert.Null(Get<DefaultPopupUI>());
        player.Click(CupPopup.Result.BtnExit);
        player.Play(() => CupPopup is null && LobbyController.Current is not null, atMost: 30);
    }

    [Fact]
    public void CupEntryFee_IsRefundedOnDisconnectBeforeFirstMatch()
    {
        var goldBefore = Enter();
        Client.Connection!.Close();
        player.Play(() => Get<DefaultPopupUI>() is not null);
        player.Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => Bracket is null && LobbyController.Current!.CurrentPage == LobbyPage.Home);
        // The full amount has to be back, on the client and on the servers.
        CheckGold(goldBefore);
    }

    [Fact]
    public void LostCup_CostsEntryFeeAndUsedBalls()
    {
        const int balls = 99;
        player.EnterLobby();
        // The balls are given before entering, so that they are there when the match offers its
        // choice.
        player.SetBallCount(SpecialBall, balls);
        var goldBefore = Enter();
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        var ballItem = Get<UIBallItem>()!;
        player.Click(ballItem.ItemBtn);
        player.Run(seconds: 0.5f);
        var lobby = WebClient.GetInstance().Client;
        (lobby.RetryMax, lobby.TimeOut) = (0, 500);
        // Loses only the requests that equip a ball. The choice must then reach the servers in
        // some other way, which the check of CurrentBallItemId confirms.
        player.Servers.FaultToInject = static request => request is ConsumableEquipReq ? new InjectedFault.RequestLost() : null;
        player.Click(ballItem.Slots.First(static slot => slot.Item?.Id == SpecialBall).Button);
        player.Run(seconds: 1);
        player.Servers.FaultToInject = null;
        // Nobody bats here, so the match is lost by waiting.
        player.Play(() => CupPopup is { Result.BtnExit.IsActiveSelf: true }, atMost: 240);
        Assert.False(CupPopup!.Result.BtnCF.IsActiveSelf);
        player.Click(CupPopup.Result.BtnExit);
        GoHome();
        var left = User.BallItems.Find(SpecialBall)!.TotalCount;
        // At least one ball was used and at least one is left, so the range is 1 to 98.
        Assert.InRange(left, 1, balls - 1);
        CheckGold(goldBefore - Park.EntranceFee);
        // CheckGold has loaded the servers' data since the last count, so this compares both
        // sides. The servers may have one ball more: if the client had 90, then 90 or 91 passes.
        Assert.InRange(User.BallItems.Find(SpecialBall)!.TotalCount, left, left + 1);
        Assert.Equal(SpecialBall, User.CurrentBallItemId);
        Assert.True(Client.GetDisconnect());
    }

    [Fact]
    public void ChangingSelectedBallQuickly_KeepsLastChoice()
    {
        player.EnterLobby();
        player.SetBallCount(SpecialBall, 9);
        Enter();
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        // An answer takes 0.6 seconds, but the second choice follows 0.4 seconds after the first.
        // The choices therefore overlap, and a late first answer could overwrite the second.
        player.Servers.FaultToInject = static request =>
            request is ConsumableEquipReq ? new InjectedFault.Delayed(TimeSpan.FromSeconds(0.6)) : null;
        foreach (var ball in (ReadOnlySpan<int>)[SpecialBall, BallItem.Plain])
        {
            player.Click(Get<UIBallItem>()!.ItemBtn);
            player.Run(seconds: 0.2f);
            player.Click(Get<UIBallItem>()!.Slots.First(slot => slot.Item?.Id == ball).Button);
            player.Run(seconds: 0.2f);
        }
        player.Run(seconds: 1);
        // Checks the ball of the running match and the one that the servers have stored.
        Assert.Equal((BallItem.Plain, BallItem.Plain), (Match.NextBallId, player.LoadFreshData().CurrentBallItemId));
    }

    [Fact]
    public void ShortDisconnectInMatch_DoesNotEndCup()
    {
        Enter();
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        Client.Connection!.Close();
        // Without this wait, the next condition could hold at once, before the client has noticed
        // the loss.
        player.Play(Client.GetDisconnect);
        player.Play(
            () => !Client.GetDisconnect() && Get<InGameController>() is { State: not IngameState.Disconnect }, atMost: 40);
        Win();
        player.Play(() => Bracket is not null, atMost: 30);
        Assert.Equal(TournamentStep.Semi, Client.TournamentStep);
    }

    [Theory]
    [InlineData(GameState.InGame, false)]
    [InlineData(GameState.Lobby, false)]
    [InlineData(GameState.Lobby, true)]
    public void DisconnectBetweenMatches_DoesNotEndCup(GameState place, bool isInBracket)
    {
        Enter();
        Win();
        // The pattern binds tighter than ==, so the last part means (Bracket is not null) ==
        // isInBracket. The cases are the way out of the match, the lobby before the bracket opens,
        // and the open bracket.
        player.Play(() => ControllerManager.Instance.ReserveState == place && Bracket is not null == isInBracket, atMost: 30);
        Client.Connection!.Close();
        player.Play(Client.GetDisconnect);
        player.Play(() => Bracket is not null, atMost: 30);
        Assert.Equal(TournamentStep.Semi, Client.TournamentStep);
        // Another win shows that the restored connection can carry a match, not only the bracket.
        Win();
        player.Play(() => Bracket is not null, atMost: 30);
        Assert.Equal(TournamentStep.Final, Client.TournamentStep);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ComputerSleep_DoesNotEndCup(bool isInMatch)
    {
        Enter();
        Win();
        // In a match, the popup of the previous match must have closed too, so that the sleep
        // falls into the second match.
        player.Play(() => isInMatch ? CupPopup is null && Get<InGameController>() is { Playing: true } : Bracket is not null, 90);
        player.Sleep(TimeSpan.FromHours(8));
        player.Run(seconds: 1);
        Assert.NotEqual(GameState.Title, ControllerManager.Instance.ReserveState);
        Win();
        player.Play(() => Bracket is not null, atMost: 30);
        Assert.Equal(TournamentStep.Final, Client.TournamentStep);
    }

    /// <summary>Invitation links and date changes return the game to the title, but only after the cup has ended.</summary>
    [Fact]
    public void InvitationLinkAndDateChange_DoNotInterruptCup()
    {
        Enter();
        // The date is wrong in both directions during the cup: first three hours behind, then two
        // days ahead.
        player.DateError = TimeSpan.FromHours(-3);
        Win();
        player.Play(() => Bracket is not null, atMost: 30);
        URLScheme.Instance().NativeOpenURL("swingvale://invite");
        player.DateError = TimeSpan.FromDays(2);
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        Assert.Equal(TournamentStep.Semi, Client.TournamentStep);
        player.DateError = TimeSpan.Zero;
        player.Run(seconds: 3);
        // Even with the correct date back, the match must still be running on an open connection.
        Assert.True(Get<InGameController>() is { Playing: true } && !Client.GetDisconnect());

        Global.Instance.GoLobby(LobbyPage.Home);
        // Leaving the cup lets the delayed return to the title happen. CloseAll clears popups
        // during the wait, so that none holds it up.
        player.Play(() => ControllerManager.Instance.CurrentState == GameState.Title, atMost: 60, CloseAll);
        player.Play(() => LobbyController.Current is { Entry.IsDataCheck: true }, atMost: 60, CloseAll);
        player.Run(seconds: 3);
        Assert.NotNull(LobbyController.Current);

        static void CloseAll() => UIManager.Instance.ClearPopup();
    }

    /// <summary>If the player closes the game, the match counts as lost. If the servers crash, the fee is refunded.</summary>
    [Theory]
    [InlineData(TournamentStep.Semi, false, "counts as lost")]
    [InlineData(TournamentStep.Semi, true, "back in your purse")]
    [InlineData(TournamentStep.Final, false, "Second out of eight")]
    public void InterruptedCup_IsExplainedAtNextGameStart(TournamentStep step, bool isCrash, string text)
    {
        var goldBefore = Enter();
        WinUpTo(step);
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        // A crash is simulated with a copy of the accounts, taken while the cup is running.
        // Without a crash, the next player opens the original file.
        var now = isCrash ? Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "later")).FullName, "accounts.db") : null;
        if (now is not null)
        {
            // Also copies files whose names only begin with accounts.db. For accounts.db-wal, the
            // part after the first 11 characters is -wal, which is added to the new path.
            foreach (var file in Directory.GetFiles(folder, "accounts.db*"))
                File.Copy(file, now + Path.GetFileName(file)["accounts.db".Length..]);
        }
        // Comes after the copying, because disposing counts as closing the game and may change the
        // original accounts.
        player.Dispose();

        player = new(options with { AccountsFile = now ?? options.AccountsFile });
        player.OpenTitleScreen();
        player.Play(() => Get<DefaultPopupUI>() is not null && LobbyController.Current is not null, atMost: 30);
        var explanation = Get<DefaultPopupUI>()!.Explain.Text;
        Assert.Contains("Ace Cup", explanation);
        Assert.Contains(text, explanation);
        // The balance is whole again after a crash, which refunds the fee, and in the final, where
        // the prize for second place equals the fee. Only a semifinal loses the fee.
        CheckGold(isCrash || step == TournamentStep.Final ? goldBefore : goldBefore - Park.EntranceFee);
    }

    /// <summary>The servers pay the prize after they have waited for the player to reconnect.</summary>
    [Fact]
    public void LeavingCupBeforeFinal_PaysRunnerUpPrize()
    {
        var goldBefore = Enter();
        WinUpTo(TournamentStep.Final);
        player.Run(seconds: 1);
        player.Click(Bracket!.BackBtn);
        Get<DefaultPopupUI>()!.ClickOK();
        // Right after leaving, the fee is still missing. The runner-up prize, which equals the
        // fee, arrives only later.
        Assert.Equal(goldBefore - Park.EntranceFee, User.Gold);
        player.Play(() => User.Gold == goldBefore, atMost: 150);
    }

    [Fact]
    public void LeavingMastersCupBeforeFirstMatch_CostsNoGems()
    {
        var cups = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect);
        // Gives the player the price of one direct entry to the last round, so a charge made too
        // early would show.
        player.AddGems(GameFiles.Rules.MastersSkipGems);
        var gems = User.Jewel;
        var last = cups.Items[2].Rounds[1];
        player.Click(cups.Items[2].SideCardButton!);
        player.Play(() => cups.Carousel.Current == 2);
        player.Run(1);
        Assert.Null(Bracket);
        // The side card has moved to the middle, and its button has given way to the one that
        // takes gems.
        Assert.True(last.GemsButton!.IsActiveInTree && !cups.Items[2].SideCardButton!.IsActiveInTree);
        player.Click(last.GemsButton);
        player.Play(() => Bracket is { BackBtn.IsActiveSelf: true }, atMost: 30);
        // Opening the bracket must not charge anything yet, as the player can still go back.
        Assert.Equal(gems, User.Jewel);
        player.Click(Bracket!.BackBtn);
        player.Play(() => Bracket is null);
        player.Run(1);

        player.Click(last.GemsButton!);
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        // The gems are due once the first match is being played. The servers' data is then loaded
        // to confirm the same balance.
        Assert.Equal(gems - GameFiles.Rules.MastersSkipGems, User.Jewel);
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        Assert.Equal(gems - GameFiles.Rules.MastersSkipGems, User.Jewel);
    }

    /// <summary>The first click moves the Masters Cup's card. The second one would then hit a button that buys entry.</summary>
    [Theory]
    [InlineData(-100)]
    [InlineData(100)]
    public void DoubleClickOnMastersCup_DoesNotBuyEntry(float offset)
    {
        var cups = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect);
        player.AddGold(10_000);
        player.AddGems(100);
        // Aims 100 to the left or right of the button's centre, to cover both sides of the card
        // that moves in.
        var place = cups.Items[2].SideCardButton!.ScreenPosition + new Vector2(offset, 0);
        player.Click(place);
        player.Run(0.4f);
        player.Click(place);
        player.Run(1);
        // The first click must still have worked, so ignoring both clicks would not pass.
        Assert.Equal(2, cups.Carousel.Current);
        Assert.Null(Bracket);
    }

    [Fact]
    public void WinningFirstMastersCupRound_PaysPrizeAndUnlocksLastRound()
    {
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        player.AddGold(10_000);
        player.Click(OpenMasters()[0].PlayBtn);
        WinUpTo(TournamentStep.Final);
        Win();
        player.Play(() => CupPopup is { Result.BtnExit.IsActiveSelf: true }, atMost: 30);
        player.Click(CupPopup!.Result.BtnExit);
        player.Play(static () => LobbyController.Current is { Home: not null }, atMost: 40);
        // The cup was entered from the selection page, but the game must return to the home page.
        Assert.Equal(LobbyPage.Home, LobbyController.Current!.CurrentPage);
        Assert.True(Client.MyWinPrize > 0);
        // Opens the selection again, so the buttons reflect the win that was just recorded.
        Assert.True(OpenMasters()[1].PlayBtn.IsActiveInTree);
    }

    /// <summary>The second and last round of the Masters Cup has its own ballpark.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MastersCupPicture_ShowsBallparkOfNextRound(bool hasWonFirst)
    {
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        player.AddGold(10_000);
        if (hasWonFirst)
            player.WinMastersFirstRound();
        player.Click(OpenMasters()[hasWonFirst ? 1 : 0].PlayBtn);
        player.Play(() => Bracket is not null);
        var shown = Get<TournamentSelectUI>()!.Items[2].ParkPicture.Picture.Picture;
        // Compares with the picture of the ballpark that the match has selected, so it holds for
        // either round.
        Assert.Same(player.App.Assets.FindPicture(Match.SelectBaseballStadium!.Picture), shown);
    }

    /// <summary>A ticket pays for one attempt at the last round. Further attempts cost gems.</summary>
    [Fact]
    public void LeavingLastMastersCupRound_UsesUpEntryTicket()
    {
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        player.WinMastersFirstRound();
        player.Click(OpenMasters()[1].PlayBtn);
        // One win brings the player into the round, so that the ticket is used before leaving.
        Win();
        player.Play(() => Bracket is { BackBtn.IsActiveSelf: true }, atMost: 30);
        player.Run(1);
        player.Click(Bracket!.BackBtn);
        Get<DefaultPopupUI>()!.ClickOK();
        player.Play(() => Bracket is null);
        var last = OpenMasters()[1];
        // The button for gems must have replaced the free one.
        Assert.True(last.GemsButton!.IsActiveInTree && !last.PlayBtn.IsActiveInTree);
    }

    [Fact]
    public void ClaimingCupReward_AlsoClaimsEarlierRewards()
    {
        player.Open<LobbyHomeUI>(LobbyPage.Home);
        player.WinAceCups(gifts: 3);
        var gems = User.Jewel;
        var gifts = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect).Items[0].Progress.Rewards;
        // Claims the second of three waiting rewards. The first must be paid along with it, and
        // the third must stay open to be claimed.
        player.Click(gifts[1].RewardBtn);
        player.Play(() => gifts[1].CollectedMark.IsActiveSelf);
        Assert.Equal(gems + User.TournamentInfos[0].RewardCash1 + User.TournamentInfos[0].RewardCash2, User.Jewel);
        Assert.True(gifts[0].CollectedMark.IsActiveSelf && gifts[2].RewardBtn.IsActiveSelf);
    }

    static T? Get<T>() where T : Component => App.Current.Scenes.Get<T>();

    /// <summary>Enters the first cup, and returns the player's gold before entering.</summary>
    long Enter()
    {
        var cups = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect);
        // Read before the click, because entering charges the fee.
        var goldBefore = User.Gold;
        player.Click(cups.Items[0].Rounds[0].PlayBtn);
        player.Play(() => Bracket is not null);
        return goldBefore;
    }

    /// <summary>
    /// Index 2 is the Masters Cup. In the returned array, index 0 is the first round and index 1
    /// the last. The second of waiting lets the carousel come to rest.
    /// </summary>
    CupRoundButton[] OpenMasters()
    {
        var cups = player.Open<TournamentSelectUI>(LobbyPage.TournamentSelect);
        cups.Carousel.Open(2);
        player.Run(1);
        return cups.Items[2].Rounds;
    }

    void WinUpTo(TournamentStep step)
    {
        // Wins at least one match, whatever the step. From the quarterfinal up to the final it
        // plays two, and it returns with the bracket open before the match of the wanted step.
        do
        {
            Win();
            player.Play(() => Bracket is not null, atMost: 30);
        }
        while (Client.TournamentStep < step);
    }

    void Win()
    {
        player.Play(() => Get<InGameController>() is { Playing: true }, atMost: 90);
        // Bats until the popup announces the end of the match. The popup of the previous match
        // must be gone by now, or the loop would end without a hit.
        while (CupPopup is null)
        {
            player.Run(SimulatedHomeRun.Pause);
            SimulatedHomeRun.Bat(Client, strikes++);
        }
        Assert.True(Match.Win);
    }

    /// <summary>
    /// Clicks nothing, so the game must already be leaving the cup or do so by itself.
    /// </summary>
    void GoHome() => player.Play(() => LobbyController.Current is not null && ScreenFadeManager.Instance.IsFadeEnd, atMost: 40);

    void CheckGold(long gold)
    {
        // Checks the client's own balance before the loop overwrites it with the servers' data.
        Assert.Equal(gold, User.Gold);
        // Allows 3,000 tries with pauses of 20 milliseconds, so at least 60 seconds of real time.
        for (var tries = 0; tries < 3000; tries++)
        {
            User.SetUserData(player.Ask(new UserDataLoadReq()));
            if (User.Gold == gold)
                return;
            // The servers need a moment to detect that the player has disconnected.
            Thread.Sleep(20);
        }
        // Reached only when the servers never had the right balance. It fails with both amounts in
        // the message.
        Assert.Equal(gold, User.Gold);
    }
}
