using Engine;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests interrupted duels and their effect on the account.</summary>
public sealed class InterruptedDuelTests : IDisposable
{
    readonly CountingPreferences preferences = new();
    readonly string accounts = Path.GetTempFileName(), files = Directory.CreateTempSubdirectory().FullName;
    OnlinePlayer player;

    public InterruptedDuelTests() => player = StartGame();

    static InGameController? Match => App.Current.Scenes.Get<InGameController>();

    static LobbyBattlePopupUI? Result => UIManager.Instance.GetPopupComponent<LobbyBattlePopupUI>();

    static LobbyHomeUI? Lobby => ScreenFadeManager.Instance.IsFadeEnd ? App.Current.Scenes.Get<LobbyHomeUI>() : null;

    static int Fee => InGameManager.Instance.SelectBaseballStadium!.EntranceFee;

    public void Dispose()
    {
        player.Dispose();
        File.Delete(accounts);
        Directory.Delete(files, recursive: true);
    }

    [Fact]
    public void ShortDisconnect_DoesNotAffectMatch()
    {
        var goldBefore = PlaySomeBalls(out var batter);
        CutConnection();
        player.Play(() => Result is { Result.BtnExit.IsActiveSelf: true }, atMost: 240, batter.Act);
        Assert.True(InGameManager.Instance.Win);
        Assert.Equal(goldBefore - Fee + InGameManager.Instance.SelectBaseballStadium!.WinGold, GoldOnTheServers());
    }

    [Fact]
    public void InvitationLink_DoesNotInterruptMatchStart()
    {
        GoToLobby();
        Click(Lobby!.Card.StartButton);
        player.Play(() => Result is { Opp.Plate.Owner.IsActiveInTree: true }, atMost: 60);
        CutConnection();
        URLScheme.Instance().NativeOpenURL("swingvale://invite");
        player.Play(static () => Match is { Playing: true }, atMost: 60);
    }

    [Fact]
    public void LongDisconnect_LosesMatchButAllowsNewMatch()
    {
        var goldBefore = PlaySomeBalls(out _);
        CutConnection();
        AdvanceServerClock(TimeSpan.FromMinutes(2));
        player.Play(() => Message is not null, atMost: 60);
        Assert.Equal(TextOf(SysMessageType.Network_GameEnd), Message!.Explain.Text);
        Click(Message.OKBtn);
        player.Play(() => Lobby is not null, atMost: 30);
        player.Play(static () => User.ProfileData.BattleLoseCount == 1, atMost: 40);
        Assert.Equal(goldBefore - Fee, GoldOnTheServers());
        Assert.Equal(goldBefore - Fee, PlaySomeBalls(out _));
    }

    [Fact]
    public void DisconnectWhileMatchLoads_IsReportedAfterLoading()
    {
        GoToLobby();
        Click(Lobby!.Card.StartButton);
        player.Play(static () => Match is not null, atMost: 60);
        CutConnection();
        AdvanceServerClock(TimeSpan.FromMinutes(2));
        player.Play(static () =>
            Message is not null && ScreenFadeManager.Instance.IsFadeEnd && !LoadingManager.Instance.IsLoading);
        Assert.Equal(IngameState.GameExit, Match!.State);
        Click(Message!.OKBtn);
        player.Play(() => Lobby is not null, atMost: 30);
    }

    /// <summary>The servers wait more than a minute for the player to reconnect.</summary>
    [Fact]
    public void AbandonedMatch_CountsAsLossAfterTimeout()
    {
        PlaySomeBalls(out _);
        CutConnection();
        Global.Instance.NetworkErrGoLobby();
        player.Play(static () => User.ProfileData.BattleLoseCount == 1, atMost: 130);
    }

    /// <summary>Losing the abandoned duel unlocks the daily challenge.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AbandonedDuel_CountsTowardsUnlockingGameModes(bool isClosed)
    {
        GoToLobby();
        var needed = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumOpenPlayCount;
        for (var duel = 1; duel < needed; duel++)
            player.WinDuel();
        PlaySomeBalls(out _);
        if (isClosed)
        {
            player.Dispose();
            player = StartGame();
            GoToLobby();
        }
        else
        {
            CutConnection();
            Global.Instance.NetworkErrGoLobby();
        }
        player.Play(
            static () => App.Current.Scenes.Get<ContentsOpenNoticeUI>() is not null, atMost: 130,
            () => NewPlayerSetup.ClosePopups(player.App));
    }

    [Fact]
    public void DisconnectForHours_ReturnsToTitleScreen()
    {
        PlaySomeBalls(out _);
        CutConnection();
        AdvanceServerClock(TimeSpan.FromHours(5));
        player.Play(() => Message is not null, atMost: 60);
        Click(Message!.OKBtn);
        player.Play(() => ControllerManager.Instance.CurrentState != GameState.InGame);
        Assert.Equal(GameState.Title, ControllerManager.Instance.CurrentState);
        Assert.DoesNotContain(TextOf(SysMessageType.Match_CutShort), ReadStartupMessages(), StringComparison.Ordinal);
    }

    [Fact]
    public void DuelCancelledBeforeStart_IsNotReportedAsInterrupted()
    {
        GoToLobby();
        Click(Lobby!.Card.StartButton);
        player.Play(() => Result is { Opp.Plate.Owner.IsActiveInTree: true }, atMost: 60);
        Result!.NetworkFailGameLobby();
        player.Play(() => Message is not null, atMost: 60);
        Click(Message!.OKBtn);
        player.Run(seconds: 2);
        player.Dispose();
        player = StartGame();
        player.OpenTitleScreen();
        Assert.Empty(ReadStartupMessages());
    }

    /// <summary>The game returns to the title even if a message about the lost match is open.</summary>
    [Fact]
    public void ComputerSleepAfterLostConnection_ReturnsToTitleScreen()
    {
        PlaySomeBalls(out _);
        CutConnection();
        AdvanceServerClock(TimeSpan.FromMinutes(2));
        player.Play(() => Message is not null, atMost: 60);
        player.Sleep(TimeSpan.FromMinutes(6));
        player.Play(() => ControllerManager.Instance.CurrentState != GameState.InGame);
        Assert.Equal(GameState.Title, ControllerManager.Instance.CurrentState);
    }

    /// <summary>The computer sleeps while the match fades out to its result.</summary>
    [Fact]
    public void ComputerSleepBeforeMatchResult_ReturnsToLobby()
    {
        PlaySomeBalls(out var batter);
        player.Play(() => Match!.State == IngameState.GameResult, atMost: 240, batter.Act);
        player.Run(seconds: 0.3f);
        player.Sleep(TimeSpan.FromMinutes(6));
        player.Play(() => Lobby is not null, atMost: 60);
    }

    /// <summary>A rematch can't be requested without a connection.</summary>
    [Fact]
    public void DisconnectBeforeResult_OffersNewOpponentButNoRematch()
    {
        PlaySomeBalls(out var batter);
        player.Play(() => Match!.State == IngameState.GameResult, atMost: 240, batter.Act);
        CutConnection();
        player.Play(() => Result is { Result.BtnExit.IsActiveSelf: true }, atMost: 30);
        Assert.True(Result!.Result.NextOpponentButton.IsActiveInTree);
        Assert.False(Result.Result.BtnRematch.IsActiveInTree);
    }

    [Fact]
    public void MatchThatEndsWhileMinimized_ShowsResultOnReturn()
    {
        PlaySomeBalls(out _);
        player.App.Pause(true);
        player.Run(seconds: 301);
        player.App.Pause(false);
        player.Run(seconds: 1);
        Click(Result!.Result.BtnExit);
        player.Play(() => Lobby is not null, atMost: 60);
        Assert.Equal(1, User.ProfileData.BattleGameCount);
    }

    /// <summary>The last ball was still in the air when the connection was lost.</summary>
    [Fact]
    public void ReconnectAfterMatchEnd_ShowsResult()
    {
        PlaySomeBalls(out var batter);
        player.Play(() => InGameManager.Instance.RemainTime < TimeSpan.FromSeconds(30), atMost: 90);
        player.Play(() => Match!.BallState == BallState.None, atMost: 30);
        player.Play(() => Match!.BallState == BallState.HittingBall, atMost: 30, batter.Act);
        CutConnection();
        AdvanceServerClock(TimeSpan.FromMinutes(1));
        player.Play(() => Result is { Result.BtnExit.IsActiveSelf: true }, atMost: 30);
        player.Run(seconds: 40);
        Assert.Null(Message);
    }

    [Fact]
    public void ClosingGameDuringMatch_IsReportedAndCountsAsOneLoss()
    {
        var goldBefore = PlaySomeBalls(out _);
        var fee = Fee;
        for (var start = 0; start < 2; start++)
        {
            player.Dispose();
            player = StartGame();
            player.OpenTitleScreen();
            Assert.Equal(
                start == 0, ReadStartupMessages().Contains(TextOf(SysMessageType.Match_CutShort), StringComparison.Ordinal));
            Assert.Equal(goldBefore - fee, User.Gold);
            var profile = player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!;
            Assert.Equal(1, profile.BattleLoseCount);
        }
    }

    [Fact]
    public void DuelStart_DoesNotWriteSettingsToDisk()
    {
        GoToLobby();
        var before = preferences.FlushCount;
        PlaySomeBalls(out _);
        Assert.Equal(before, preferences.FlushCount);
    }

    [Fact]
    public void OpponentLeavingBeforeMatch_LosesDuel()
    {
        GoToLobby();
        var goldBefore = User.Gold;
        using (var friend = NewFriend())
        {
            var rival = WaitForOpponent(friend);
            Click(Lobby!.Card.StartButton);
            player.Play(() => rival.Phase == MatchPhase.Starting, atMost: 60);
        }
        player.Run(seconds: 1);
        player.Play(() => Match is { Playing: true }, atMost: 60);
        player.Play(() => Result is { Result.BtnExit.IsActiveSelf: true }, atMost: 60, new TouchBattingBot(Match!).Act);
        Assert.True(InGameManager.Instance.Win);
        Assert.Equal(goldBefore - Fee + InGameManager.Instance.SelectBaseballStadium!.WinGold, User.Gold);
    }

    /// <summary>The opponent has left first, so the player gets the full prize, not only the entry fee.</summary>
    [Fact]
    public void ClosingGameAfterOpponentLeft_CountsAsWin()
    {
        GoToLobby();
        using (var friend = NewFriend())
        {
            WaitForOpponent(friend);
            PlaySomeBalls(out _);
        }
        // The clock must not advance, because the match ends with the player's current turn.
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                NetworkIdleWaiter.Settle(player.App, player.Servers);
                return !InGameManager.Instance.OpponentExist;
            },
            60_000));
        player.Dispose();
        player = StartGame();
        player.OpenTitleScreen();
        Assert.Contains(TextOf(SysMessageType.Match_CutShortWon), ReadStartupMessages(), StringComparison.Ordinal);
        Assert.Equal(1, player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!.BattleWinCount);
    }

    /// <summary>Different servers can assign the same player ID.</summary>
    [Fact]
    public void MatchInterruptedOnOneServer_IsNotReportedOnAnother()
    {
        PlaySomeBalls(out _);
        var number = User.Suid;
        player.Dispose();
        player = new(new() { Preferences = preferences, FilesFolder = files });
        player.OpenTitleScreen();
        player.Play(static () => Message is not null && App.Current.Scenes.Get<TamrikSplash>() is null);
        player.Run(seconds: 0.3f);
        // These servers don't know the player's account, so the game offers to create a new one with the cancel button.
        Click(Message!.CancelBtn);
        player.Play(static () => LobbyController.Current is { Entry.IsDataCheck: true }, atMost: 60, () =>
        {
            Assert.False(LobbyController.Current is not null && Message is not null, Message?.Explain.Text);
            NewPlayerSetup.PressExpectedButton(player.App);
        });
        Assert.Equal(number, User.Suid);
    }

    /// <summary>The game is closed after the player has won, but before the result screen appears.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ClosingGameAfterWin_KeepsPrizeAndHomeRunTotal(bool isPowerGone)
    {
        var goldBefore = PlaySomeBalls(out var batter);
        var (fee, prize) = (Fee, InGameManager.Instance.SelectBaseballStadium!.WinGold);
        player.Play(() => Match!.State is IngameState.MatchOver, atMost: 240, batter.Act);
        Assert.True(InGameManager.Instance.Win);
        var homeruns = InGameManager.Instance.AchievCounts[AchievementType.TotalAllHomerun];
        var left = accounts;
        if (isPowerGone)
        {
            player.Run(seconds: 0.5f);
            left = Path.Combine(files, "left");
            foreach (var file in Directory.GetFiles(Path.GetDirectoryName(accounts)!, Path.GetFileName(accounts) + "*"))
                File.Copy(file, left + file[accounts.Length..]);
        }
        player.Dispose();
        player = StartGame(left);
        GoToLobby();
        Assert.Equal(goldBefore - fee + prize, User.Gold);
        Assert.Equal(1, player.Ask<ProfileInfoGetRes>(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!.BattleWinCount);
        var goals = player.Ask<AchievementsGetRes>(new AchievementsGetReq()).Achievements!;
        Assert.Contains(goals, goal => goal.Id == (int)AchievementType.TotalAllHomerun && goal.Count == homeruns);
    }

    /// <summary>The servers' clock is stopped, so the match can't end by a timeout.</summary>
    [Fact]
    public async Task ClosingGameWindow_EndsMatchImmediately()
    {
        PlaySomeBalls(out _);
        var question = new ProfileInfoGetReq { Suid = User.Suid };
        using var other = await LobbyClient.Connect(GameFiles.Settings, player.Servers.GateAddress);
        await other.LogIn();
        player.App.Dispose();
        for (var left = 3000; (await other.Ask<ProfileInfoGetRes>(question)).ProfileInfo!.BattleLoseCount == 0; left--)
        {
            Assert.True(left > 0, "The abandoned match was never counted as lost.");
            await Task.Delay(20);
        }
    }

    OnlinePlayer StartGame(string? accounts = null) =>
        new(new() { Preferences = preferences, AccountsFile = accounts ?? this.accounts, FilesFolder = files });

    OnlinePlayer NewFriend() => new(new() { Group = player.Group, Seed = 2 });

    /// <summary>Makes a friend search for an opponent, so that the servers match the player with this friend.</summary>
    AutomaticMatchPlayer WaitForOpponent(OnlinePlayer friend)
    {
        friend.App.Scenes.Load("Title");
        var rival = new AutomaticMatchPlayer(friend, "Friend", GameMode.PVP) { Park = MatchStarter.ParksOf(GameMode.PVP)[0] };
        player.Play(() => rival.Phase == MatchPhase.Matchmaking, atMost: 120);
        return rival;
    }

    static DefaultPopupUI? Message => App.Current.Scenes.Get<DefaultPopupUI>();

    /// <summary>Plays the first balls of a duel, and returns the player's gold before the duel.</summary>
    long PlaySomeBalls(out TouchBattingBot batter)
    {
        if (Lobby is null)
            GoToLobby();
        var goldBefore = User.Gold;
        Click(Lobby!.Card.StartButton);
        player.Play(() => Match is { Playing: true }, atMost: 60);
        batter = new TouchBattingBot(Match!);
        player.Play(() => Match!.ScoreCount > 1, atMost: 60, batter.Act);
        return goldBefore;
    }

    string ReadStartupMessages()
    {
        var messages = "";
        player.Play(static () => LobbyController.Current is { Entry.IsDataCheck: true }, atMost: 60, () =>
        {
            messages += Message?.Explain.Text;
            NewPlayerSetup.PressExpectedButton(player.App);
        });
        return messages;
    }

    void GoToLobby()
    {
        player.EnterLobby();
        player.Play(() => Lobby is not null);
    }

    void CutConnection()
    {
        var connection = MatchServerConnections.Instance.BattleClient.Connection!;
        connection.Close();
        Assert.True(SpinWait.SpinUntil(() => player.Servers.HasNoMessagesInTransit(connection), 60_000));
    }

    /// <summary>Advances the servers' clock in small steps, because a large step would count as computer sleep.</summary>
    void AdvanceServerClock(TimeSpan time)
    {
        for (var second = 0; second < time.TotalSeconds; second++)
            player.Clock.Advance(TimeSpan.FromSeconds(1));
    }

    long GoldOnTheServers()
    {
        User.SetUserData(player.Ask<UserDataLoadRes>(new UserDataLoadReq()));
        return User.Gold;
    }

    void Click(Button button) => player.Click(button);

    sealed class CountingPreferences : InMemoryPreferences
    {
        public int FlushCount { get; private set; }

        public override void Flush() => FlushCount++;
    }
}
