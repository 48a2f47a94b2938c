/*
 * Follows one simulated player from the title screen through its popups to the lobby, to a retry
 * or to the end of the game. A test first sets the condition of the servers through player.Servers
 * or breaks a window with Break, then calls Begin and alternates Await and Press. Calling Begin
 * again in the same test returns the same player to the title, with the account kept. xUnit
 * creates the class anew for each test case, so no case sees the player or the server settings of
 * another, and Dispose ends the player afterwards.
 */
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests the way from the title to the lobby, for example during maintenance or after an error.</summary>
public sealed class TitleScreenTests : IDisposable
{
    readonly OnlinePlayer player = new(new() { LocalPlayers = new LocalProfileList() });

    /// <summary>
    /// The state already changes to Lobby while the screen is still fading, so both conditions are
    /// needed before a test goes on.
    /// </summary>
    static bool IsInLobby => ControllerManager.Instance.CurrentState == GameState.Lobby && ScreenFadeManager.Instance.IsFadeEnd;

    HeadlessPlatform Computer => (HeadlessPlatform)player.App.Platform;

    public void Dispose() => player.Dispose();

    [Fact]
    public void TermsLoginAndNameEntry_AreOnlyShownToNewPlayers()
    {
        Begin();
        var rules = Await<EULAPopupUI>();
        Assert.All(rules.Lines, line => Assert.False(line.Check.IsOn));
        Press(rules.ConfirmButton);
        Press(Await<LoginPopupUI>().BtnGuestLogin);
        var naming = Await<NicknamePopupUI>();
        // The space at the end makes the name invalid, so the input stays open after the click.
        naming.InputField.Text = "Pip ";
        Press(naming.BtnNext);
        Assert.True(naming.InputField.IsActive);
        // Typing and confirming are checked separately: the text alone brings up the warning about
        // letters, and the click replaces it with the one about forbidden names. The label shows
        // one box for each of the four letters.
        naming.InputField.Text = "ليلى";
        Assert.Equal(TextOf(SysMessageType.Login_Letters), naming.WarningLabel.Text);
        Assert.Equal("□□□□", naming.InputField.Label.Text);
        Press(naming.BtnNext);
        Assert.Equal(TextOf(SysMessageType.Login_Nickname_Prohibition), naming.WarningLabel.Text);
        naming.InputField.Text = "Pip";
        Press(naming.BtnNext);
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.Lobby);
        // This has to be checked between the change of state and the end of the fade, which the
        // next line waits for.
        Assert.False(User.GoldAni.Set);
        player.Play(() => IsInLobby);
        Assert.Equal("Pip", User.NickName);
        Assert.False(TutorialManager.IsRunning);
        Assert.NotEmpty(Shop.Products);

        Begin();
        // Checking in each frame also catches a popup that opens and closes again on the way to
        // the lobby.
        player.Play(() => IsInLobby, eachFrame: () => Assert.Equal(0, UIManager.Instance.GetPopupCount()));
        Assert.Equal("Pip", User.NickName);
    }

    [Fact]
    public void MaintenanceMessage_IsShownUntilServersOpen()
    {
        var start = new DateTime(2026, 5, 1, 1, 0, 0, DateTimeKind.Utc);
        player.Servers.Maintenance = new(start, start.AddHours(2), "New grass.");
        Begin();
        var window = Await<MaintenancePopupUI>();
        Assert.Equal("New grass.", window.Contents.Text);
        // The notice is replaced while the window is open, so the new text proves that OK asks the
        // servers again. Once Maintenance is null, the next click closes the window and the terms
        // follow.
        player.Servers.Maintenance = new(start, start.AddHours(3), "");
        Press(window.BtnOK);
        player.Play(() => window.Contents.Text == TextManager.GetString(StringTag.ServerMaintenance));
        player.Servers.Maintenance = null;
        Press(window.BtnOK);
        Await<EULAPopupUI>();
        Assert.True(window.IsDestroyed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void GameUpdate_CanOnlyBeSkippedIfOptional(bool isNeeded)
    {
        var own = GameConfig.ClientVersion;
        ushort[] next = [(ushort)(own[0] + 1), 0, 0, 0];
        // The second version is the lowest one that may still play. Passing the player's own
        // version makes the update optional, passing the new one makes it necessary.
        player.Servers.Release = new(next, isNeeded ? next : own, "Snow|Three batters");
        Begin();
        var window = Await<UpdatePopupUI>();
        // The notes are split at the bar into one label per line. The first label found isn't one
        // of these lines and is skipped.
        Assert.Equal(
            ["Snow", "Three batters"], window.UpdateContents.Owner.GetAllInChildren<Label>().Skip(1).Select(line => line.Text));
        Assert.Equal(!isNeeded, window.BtnNext.IsActiveSelf);
        Press(window.BtnUpdate);
        Assert.StartsWith("http", Computer.OpenedAddress);
        // Opening the download page leaves the window in place, so that an optional update can
        // still be skipped below.
        Assert.False(window.IsDestroyed);
        if (isNeeded)
            return;
        Press(window.BtnNext);
        Await<EULAPopupUI>();
    }

    [Fact]
    public void ServerWithOlderVersion_DoesNotOfferUpdate()
    {
        player.Servers.Release = new([0, 9, 0, 0], [0, 9, 0, 0], "");
        Begin();
        Await<EULAPopupUI>();
    }

    [Theory]
    [InlineData(3, "3h 00m")]
    [InlineData(0, "For good")]
    public void BlockedPlayer_SeesReasonAndDuration(int hours, string left)
    {
        // The player must have logged in once, because the block is set on the account's Suid.
        player.EnterLobby();
        // The extra minute makes up for the time until the window is read: after ten seconds,
        // 3:01:00 has become 3:00:50 and still shows as "3h 00m", while exactly three hours would
        // already show less. A block without a duration (null) has no end.
        player.Servers.Block(User.Suid, BlockType.Abusing, hours > 0 ? new TimeSpan(hours, 1, 0) : null);
        Begin();
        var window = Await<AbusingPopupUI>();
        Assert.Equal(TextOf(SysMessageType.Operation_Abusing), window.Reason.Text);
        Assert.Equal(left, window.RemainTime.Text);
        Press(window.BtnMail);
        Assert.StartsWith("mailto:", Computer.OpenedAddress);
        Press(window.Btn);
        Assert.True(Computer.IsClosed);
    }

    [Fact]
    public void FailedLoginRequest_CanBeRepeated()
    {
        player.EnterLobby();
        foreach (var fault in new InjectedFault[]
        {
            new InjectedFault.Refused(Result.UnknownError),
            new InjectedFault.RequestLost(),
        })
        {
            // Only the request for achievements fails, so the connection itself works and the
            // error comes up later, during login. Both kinds of fault, a refusal and a lost
            // request, must lead to the same popup.
            player.Servers.FaultToInject = request => request is AchievementsGetReq ? fault : null;
            Begin();
            player.Play(() => UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is not null, atMost: 30);
            // The fault has to be gone before OK is clicked, or the repeated request would fail as
            // well.
            player.Servers.FaultToInject = null;
            player.Run(seconds: 0.3f);
            Press(Await<DefaultPopupUI>().OKBtn);
            player.Play(() => IsInLobby);
        }
    }

    [Fact]
    public void FailedServerConnection_IsRetriedAutomatically()
    {
        foreach (var fault in new InjectedFault[]
        {
            new InjectedFault.Refused(Result.UnknownError),
            new InjectedFault.RequestLost(),
        })
        {
            player.Servers.FaultToInject = request => request is HandshakeReq ? fault : null;
            Begin();
            var title = Await<TitleUI>();
            // A failed handshake is shown as text on the title itself. Five more seconds without a
            // popup show that the game keeps trying by itself, and ending the fault is enough to
            // go on without a click.
            player.Play(() => title.State.Text == TextManager.GetString(StringTag.Network_FailNRetry), atMost: 30);
            player.Run(seconds: 5);
            Assert.Equal(0, UIManager.Instance.GetPopupCount());
            player.Servers.FaultToInject = null;
            Await<EULAPopupUI>();
        }
    }

    [Theory]
    [InlineData(true, SysMessageType.Ranking_OwnInvitation)]
    [InlineData(false, SysMessageType.Ranking_NoInvitation)]
    public void InvalidFriendInvitation_IsReportedWithoutBlockingLogin(bool isOwn, SysMessageType text)
    {
        player.EnterLobby();
        // The player's own link is valid but can't be used by its owner. The other link comes from
        // a real friend and is spoiled by one added letter.
        var link = isOwn ? player.Ask(new FriendInviteReq()).Url! : MakeInvitation() + "x";
        URLScheme.Instance().NativeOpenURL(link);
        var message = Await<DefaultPopupUI>();
        Assert.Equal(TextOf(text), message.Explain.Text);
        Press(message.OKBtn);
        player.Play(() => IsInLobby);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FriendInvitation_IsAcceptedAfterRestartIfRequestFailed(bool isBooked)
    {
        player.EnterLobby();
        // With ResponseLost the server has already booked the friendship and only the answer is
        // missing, whereas RequestLost means that it never heard of it. Repeating the request
        // after the restart must give the same result in both cases.
        player.Servers.FaultToInject = request =>
            request is not FriendAcceptReq ? null : isBooked ? new InjectedFault.ResponseLost() : new InjectedFault.RequestLost();
        URLScheme.Instance().NativeOpenURL(MakeInvitation());
        Await<DefaultPopupUI>();
        player.Servers.FaultToInject = null;
        player.IsAsleep = true;

        // A second player with the same group and preferences stands for the restarted game, while
        // the first one sleeps.
        using var next = new OnlinePlayer(new() { Group = player.Group, Preferences = player.App.Options.Preferences });
        next.OpenTitleScreen();
        next.Play(() => IsInLobby, atMost: 30, () => Assert.Equal(0, UIManager.Instance.GetPopupCount()));
        // The two ranks belong to the player and the one friend, so a repeated acceptance hasn't
        // added the friend twice.
        Assert.Equal(2, next.Ask(new FriendRankGetReq { FacebookIds = [null!] }).Ranks!.Count);
        Assert.False(URLScheme.Instance().CheckUrlScheme());
    }

    /// <summary>Several links can be waiting, because the game doesn't accept them during the tutorial or a match.</summary>
    [Fact]
    public void SeveralFriendInvitations_AreAllAccepted()
    {
        player.EnterLobby();
        // The last link carries no invitation and must still be taken off the queue. The ranking
        // then holds the player and two friends, which makes 3.
        foreach (var link in new[] { MakeInvitation(), MakeInvitation(), BuildSettings.UrlScheme })
            URLScheme.Instance().NativeOpenURL(link);
        player.Play(static () => !URLScheme.Instance().CheckUrlScheme(), atMost: 30);
        player.Play(() => IsInLobby, atMost: 30);
        Assert.Equal(3, player.Ask(new FriendRankGetReq { FacebookIds = [null!] }).Ranks!.Count);
    }

    /// <summary>Without a restart, the player would be stuck at an empty title screen.</summary>
    [Fact]
    public void ErrorOnTitleScreen_RestartsTitleScreen()
    {
        Break(LoginPopupUI.Path, times: 1);
        Begin();
        Press(Await<EULAPopupUI>().ConfirmButton);
        player.Run(seconds: 15);
        Assert.Single(player.Errors);
        player.Errors.Clear();
        // The name entry appears without another click, so the restarted title doesn't ask for
        // terms and login again.
        Await<NicknamePopupUI>();
    }

    [Fact]
    public void RepeatedErrorOnTitleScreen_ClosesGameWithError()
    {
        // This count doesn't run out during the test, so restarting the title doesn't help and the
        // error finally leaves player.Run.
        Break(NicknamePopupUI.Path, times: int.MaxValue);
        Begin();
        Press(Await<EULAPopupUI>().ConfirmButton);
        Press(Await<LoginPopupUI>().BtnGuestLogin);
        var end = Assert.Throws<InvalidOperationException>(() => player.Run(seconds: 30));
        Assert.Contains("A broken window.", end.InnerException?.Message);
        player.Errors.Clear();
    }

    [Fact]
    public void UnreachableServers_ShowMessageWithRetryButton()
    {
        player.Servers.Dispose();
        Begin();
        // The second round shows that OK makes another attempt, which ends in the same message.
        for (var i = 0; i < 2; i++)
        {
            var message = Await<DefaultPopupUI>();
            Assert.Equal(TextManager.GetString(StringTag.MaintenanceNetworkErrorMessage), message.Explain.Text);
            Press(message.OKBtn);
        }
    }

    [Fact]
    public void EscapeKeyOnTitleScreen_AsksBeforeQuitting()
    {
        Begin();
        Escape();
        // The key is pressed before the terms appear. They must wait for the answer to the
        // question, so that only one popup is open after eight seconds.
        player.Run(seconds: 8);
        Assert.Equal(1, UIManager.Instance.GetPopupCount());
        Stay();
        var rules = Await<EULAPopupUI>();
        AskAndStay();
        Press(rules.ConfirmButton);
        var login = Await<LoginPopupUI>();
        AskAndStay();
        Press(login.BtnGuestLogin);
        Await<NicknamePopupUI>();
        // During name entry, Escape goes back to the login instead of asking. Only the next press
        // brings up the question.
        Escape();
        Await<LoginPopupUI>();
        Escape();
        Press(Await<DefaultPopupUI>().OKBtn);
        Assert.True(Computer.IsClosed);
    }

    /// <summary>Returns an invitation link. Doesn't use await, which could continue the test on another thread.</summary>
    string MakeInvitation()
    {
        // Each call logs in another client, so two links come from two different friends.
        using var friend = LobbyClient.Connect(GameFiles.Settings, player.Servers.GateAddress).GetAwaiter().GetResult();
        friend.LogIn().GetAwaiter().GetResult();
        return friend.Ask<FriendInviteRes>(new FriendInviteReq()).GetAwaiter().GetResult().Url!;
    }

    void Begin() => player.OpenTitleScreen();

    void Break(string window, int times)
    {
        var windows = player.App.Scenes.Templates;
        // The old builder must be fetched before the entry is replaced. With times: 1, the first
        // build throws and the second one uses the old builder again.
        var build = windows.Find(window)!.Builder;
        windows.Add(window, () => times-- > 0 ? throw new InvalidOperationException("A broken window.") : build());
    }

    /// <summary>Waits until a window is open and not covered by the splash screen or a fade.</summary>
    T Await<T>() where T : Component
    {
        player.Play(
            () => player.App.Scenes.Get<T>() is { IsDestroyed: false } && player.App.Scenes.Get<TamrikSplash>() is null
                && ScreenFadeManager.Instance.IsFadeEnd,
            atMost: 30);
        // The short wait lets the window settle before a test clicks in it.
        player.Run(seconds: 0.3f);
        return player.App.Scenes.Get<T>()!;
    }

    void Press(Button button) => player.Click(button);

    void Escape()
    {
        player.PressKey(Key.Escape, press: 0.05f);
        player.Run(seconds: 0.3f);
    }

    void AskAndStay()
    {
        Escape();
        Stay();
    }

    void Stay()
    {
        var question = Await<DefaultPopupUI>();
        Assert.Equal(TextManager.GetString(StringTag.QuitConfirm), question.Explain.Text);
        Press(question.CancelBtn);
        // Waiting for the end of this popup keeps a later Await from finding the old question.
        player.Play(() => question.IsDestroyed);
        Assert.False(Computer.IsClosed);
    }
}
