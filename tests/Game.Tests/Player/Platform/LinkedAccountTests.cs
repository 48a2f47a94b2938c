/*
 * Drives a simulated game client through signing in, linking, choosing and recovering accounts,
 * and checks which account ends up open. StartGame builds a session on the player's own servers
 * and StartOnFriendsServers one on other servers. A reused preferences store stands for restarting
 * on the same computer, while a new store stands for a different computer. SignIn starts a login
 * and picks a name, Answer or a click on LoginSelectUI settles the question that follows, and
 * Outcome waits for the code that OnLoginResult stores. The game's state is reached through
 * statics such as User and UIManager, so ids and popups belong to the session that is active at
 * that moment.
 */
using Engine;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Time.Testing;
using Server;
using Swingvale;
using SwingvaleGame;
using Tamrik;
using Account = Tamrik.Account;
using AuthCode = Tamrik.WebClient.AuthCode;

/// <summary>Tests accounts with and without a sign-in. Each simulated computer has its own settings.</summary>
public sealed class LinkedAccountTests : IDisposable
{
    /// <summary>
    /// The accounts database outlives a single OnlinePlayer, so later sessions of a test find the
    /// accounts that earlier ones made. xUnit creates a new instance of the class per test case, so
    /// cases don't share accounts.
    /// </summary>
    readonly string accounts = Path.GetTempFileName();
    /// <summary>
    /// Names added in one session can be picked from the list in the next, even when the
    /// preferences store is new. ChooseFromList depends on this to decide between clicking a row
    /// and adding a name.
    /// </summary>
    readonly LocalProfileList localPlayers = new();
    /// <summary>
    /// Consecutive sessions share one clock, because a new FakeTimeProvider would start again at
    /// its fixed initial time and time would jump back between them.
    /// </summary>
    readonly FakeTimeProvider clock = new();
    /// <summary>
    /// Null means that the current login hasn't reported yet. It must be set back to null before
    /// another login starts, because OnLoginResult fails on a second report.
    /// </summary>
    AuthCode? outcome;

    /// <summary>
    /// xUnit calls this after the test method has returned, when the players declared with using
    /// are already disposed.
    /// </summary>
    public void Dispose() => File.Delete(accounts);

    /// <summary>The list is stored in two copies. If both are damaged, the game combines their readable lines.</summary>
    [Fact]
    public void DamagedListOfPlayers_KeepsAllReadableNames()
    {
        // Starts empty so that the slice below throws if Add never calls the save callback.
        string[] lines = [];
        new LocalProfileList(save: rows => lines = [.. rows]).Add("Ann");
        // The input is a damaged header, a blank line, whatever follows the first two saved rows,
        // and then all saved rows again. Single fails if repeated rows yield the player twice, or
        // if the damage makes the reader give up.
        Assert.Equal("Ann", new LocalProfileList(["Pl#yers", "", .. lines[2..], .. lines]).Players.Single().Name);
    }

    /// <summary>
    /// Links an account in one session, signs in to it with empty settings in a second, and
    /// restarts the first computer in a third. The same suid must come back each time.
    /// </summary>
    [Theory]
    [InlineData(TamrikAccountType.GooglePlayGameService)]
    [InlineData(TamrikAccountType.Facebook)]
    public void LinkedAccount_CanBeUsedOnOtherComputer(TamrikAccountType kind)
    {
        var settings = new InMemoryPreferences();
        long suid;
        using (var player = StartGame(settings))
        {
            player.EnterLobby();
            // Read before linking, so the comparison below proves that linking kept the guest's
            // account instead of creating another.
            suid = User.Suid;
            Assert.True(Account.IsGuestAccount());
            SignIn(player, kind, "Ann");
            Answer(player, yes: true);
            // Tuple elements are evaluated from left to right, so Outcome has waited for the
            // callback before the client's Suid is read.
            Assert.Equal((AuthCode.SUCCESS, suid), (Outcome(player), WebClient.GetInstance().Client.Suid));
            Assert.False(Account.IsGuestAccount());
        }
        using (var player = StartGame(new InMemoryPreferences()))
        {
            GoToSignIn(player);
            var login = WaitForSignIn(player);
            // At the title the login starts from the popup's own button, so OnLoginResult isn't
            // involved and the test waits for the lobby instead of an Outcome.
            player.Click(kind == TamrikAccountType.Facebook ? login.BtnFacebookLogin : login.BtnGoogleLogin);
            ChooseFromList(player, "Ann");
            player.Play(() => IsInLobby);
            Assert.Equal(suid, User.Suid);
        }
        using (var player = StartGame(settings))
        {
            player.OpenTitleScreen();
            // The check runs in every frame on the way to the lobby, so a popup that opens and
            // closes again would also fail the test.
            player.Play(() => IsInLobby, eachFrame: () => Assert.Equal(0, UIManager.Instance.GetPopupCount()));
            Assert.Equal(suid, User.Suid);
        }
    }

    /// <summary>
    /// "Ann" is already linked to the account "Old" when a second player signs in with that name,
    /// so the game has to ask which account to keep. SelectA holds the current account and SelectB
    /// the linked one.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SignInToExistingAccount_LetsPlayerChooseOldOrCurrentAccount(bool takesTheOther)
    {
        var (first, _) = CreateLinkedAccount("Ann", "Old");
        using var player = StartGame(new InMemoryPreferences());
        player.EnterLobby();
        var own = User.Suid;
        SignIn(player, TamrikAccountType.GooglePlayGameService, "Ann");
        player.Play(() => Get<LoginSelectUI>() is not null);
        var choice = Get<LoginSelectUI>()!;
        // "Pip" is the nickname that EnterLobby gives when the test passes none.
        Assert.Equal(("Pip", "Old"), (choice.SelectA.NickName.Text, choice.SelectB.NickName.Text));
        // The OK button stays inactive until a side is picked, so the clicks below must come in
        // this order.
        Assert.False(choice.BtnOK.IsActiveSelf);
        player.Click(takesTheOther ? choice.SelectB.Button : choice.SelectA.Button);
        player.Click(choice.BtnOK);
        // The current account isn't linked yet, and the choice is followed by a yes or no
        // question. The login reports its result after that answer.
        Answer(player, yes: true);
        Assert.Equal(AuthCode.SUCCESS, Outcome(player));
        Assert.Equal(takesTheOther ? first : own, WebClient.GetInstance().Client.Suid);
    }

    [Theory]
    [InlineData(TamrikAccountType.GooglePlayGameService)]
    [InlineData(TamrikAccountType.Facebook)]
    public void CancellingChoiceBetweenTwoAccounts_KeepsBoth(TamrikAccountType kind)
    {
        CreateLinkedAccount("Ann", "Old", kind);
        using var player = StartGame(new InMemoryPreferences());
        player.EnterLobby();
        // The second pass shows that a cancelled choice leaves nothing behind that would keep the
        // same choice from opening again.
        for (var time = 0; time < 2; time++)
        {
            SignIn(player, kind, "Ann");
            player.Play(() => Get<LoginSelectUI>() is not null);
            var choice = Get<LoginSelectUI>()!;
            Assert.Equal(("Pip", "Old"), (choice.SelectA.NickName.Text, choice.SelectB.NickName.Text));
            player.Click(PopupFrame.FindCloseButton(choice.Owner)!);
            // User and the web client each hold an account id. The two must still agree after the
            // sign-in has been cancelled.
            Assert.Equal((AuthCode.Cancel, User.Suid), (Outcome(player), WebClient.GetInstance().Client.Suid));
        }
        // Sends a request after both cancellations, so the test covers the session with the
        // servers as well as the ids held by the client.
        player.Ask(new RemainTimeGetReq());
    }

    /// <summary>
    /// Both accounts are already linked here, so the choice leads straight to a result, without the
    /// yes or no question that an unlinked account brings.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SigningInAsOtherPlayer_KeepsBothAccounts(bool goesThrough)
    {
        var (own, settings) = CreateLinkedAccount("Ann", "Old");
        var (other, _) = CreateLinkedAccount("Bea", "New");
        using var player = StartGame(settings);
        player.EnterLobby();
        // This signs out of the game service alone. The lobby session continues with Ann's
        // account, which is why that account is SelectA in the choice below.
        Account.SignInServices!.Game.SignOut();
        SignIn(player, TamrikAccountType.GooglePlayGameService, "Bea");
        player.Play(() => Get<LoginSelectUI>() is not null);
        player.Click(goesThrough ? Get<LoginSelectUI>()!.SelectB.Button : Get<LoginSelectUI>()!.SelectA.Button);
        player.Click(Get<LoginSelectUI>()!.BtnOK);
        // Keeping SelectA can't succeed, since that account already belongs to Ann while the
        // player is now signed in as Bea. The code is then NEED_TO_LOGOUT_CLEAR and the id stays
        // own.
        Assert.Equal(
            goesThrough ? (AuthCode.SUCCESS, other) : (AuthCode.NEED_TO_LOGOUT_CLEAR, own),
            (Outcome(player), WebClient.GetInstance().Client.Suid));
    }

    [Fact]
    public void QuestionBeforeLinkingAccount_ShowsPlayersNickname()
    {
        // The sign-in name "Ann" and the nickname "Annie" differ on purpose, so the test can tell
        // which of them the question shows.
        using var player = StartGame(CreateLinkedAccount("Ann", "Annie").Settings);
        player.EnterLobby();
        SignIn(player, TamrikAccountType.Facebook, "Bea");
        player.Play(static () => Get<DefaultPopupUI>() is not null);
        var friends = $"{TextOf(SysMessageType.Settings_FriendsAccount)} Bea";
        // The expected text comes from the same messages as the game's, so a change of wording
        // doesn't break the test. What it fixes are the arguments: the nickname "Annie", then the
        // Facebook label followed by "Bea".
        Assert.Equal(TextOf(SysMessageType.UserAccount_NewAccount, "Annie", friends), Get<DefaultPopupUI>()!.Explain.Text);
    }

    /// <summary>
    /// Goes through four failures in one session: a declined question, a closed name list, a
    /// refusal by the servers and servers that are gone. The last must stay at the end, because
    /// nothing can be requested after it.
    /// </summary>
    [Fact]
    public void FailedOrCancelledSignIn_ChangesNoAccount()
    {
        using var player = StartGame(new InMemoryPreferences());
        player.EnterLobby();
        var pass = Account.AccountId;
        SignIn(player, TamrikAccountType.Facebook, "Ann");
        Answer(player, yes: false);
        Assert.Equal((AuthCode.Cancel, pass, false), (Outcome(player), Account.AccountId, Account.IsLoggedInFacebook()));

        outcome = null;
        // Calls LoginAccount directly because SignIn would go on to pick a name, and this case
        // closes the list without picking one. That is also why outcome is reset by hand.
        Account.LoginAccount(TamrikAccountType.Facebook, SwingvaleDialogController.Instance.OpenSelectDialog, OnLoginResult);
        player.Play(() => Get<PlayerSelectionPopupUI>() is not null);
        UIManager.Instance.ClearPopup();
        Assert.Equal(AuthCode.Cancel, Outcome(player));

        outcome = null;
        // The fault ignores its argument, so it refuses whatever request comes next, not just the
        // guest login.
        player.Servers.FaultToInject = static _ => new InjectedFault.Refused(Result.AuthenticationExpired);
        Account.LoginAccountGuest(OnLoginResult);
        Assert.Equal(AuthCode.FAILED, Outcome(player));

        outcome = null;
        player.Servers.Dispose();
        Account.LoginAccountGuest(OnLoginResult);
        // Plays with its own limit of 30, because Outcome offers no way to pass one.
        player.Play(() => outcome is not null, atMost: 30);
        Assert.Equal(AuthCode.FAILED, outcome);
    }

    /// <summary>The servers link the account and start a new session, but the game doesn't receive their response.</summary>
    [Fact]
    public void LostResponseWhenLinkingAccount_DoesNotLogPlayerOut()
    {
        // Responses are lost while the counter is 0 to 3, that is for four requests. A fifth would
        // get through and raise the counter to 5, and the wait for exactly 4 below would fail.
        const int sent = 4;
        using var player = StartGame(new InMemoryPreferences());
        player.EnterLobby();
        // Uses the game's own linking panel, so the result goes to the panel's handling and not to
        // OnLoginResult. The test therefore judges by popups and requests.
        AccountLinkingPanel.Link(TamrikAccountType.Facebook);
        ChooseFromList(player, "Ann");
        player.Play(static () => Get<DefaultPopupUI>() is not null);
        var requestCount = 0;
        // Set once the question is on screen and before it is answered, so that the counter starts
        // with the requests which the answer causes.
        player.Servers.FaultToInject = request =>
            request is AuthFacebookReq && requestCount++ < sent ? new InjectedFault.ResponseLost() : null;
        Answer(player, yes: true);
        // The question answered above is also a DefaultPopupUI. Requiring the full request count
        // keeps it from being mistaken for the message that follows the lost responses.
        player.Play(() => requestCount == sent && Get<DefaultPopupUI>() is not null, atMost: 60);
        player.Click(Get<DefaultPopupUI>()!.OKBtn);
        // The servers may have started a newer session than the one the client knows of, so the
        // test ends with a request that needs a working session.
        player.Ask(new RemainTimeGetReq());
    }

    [Fact]
    public void FriendsOfLinkedAccount_AppearOnFriendsTab()
    {
        CreateLinkedAccount("Ann", "Annie", TamrikAccountType.Facebook);
        using var player = StartGame(new InMemoryPreferences());
        player.EnterLobby("Beatrix");
        // Before linking, the player's own row is the one row on the tab. This makes Annie's later
        // appearance a result of the link.
        AwaitFriends("Beatrix");
        player.Click(Page().GetAllInChildren<Button>().First(static button => button is { Name: "Link", IsActiveInTree: true }));
        ChooseFromList(player, "Bea");
        Answer(player, yes: true);
        // The lobby is still the current state right after the answer. Without waiting for the
        // title first, the next wait could end at once, before the game has restarted.
        player.Play(static () => ControllerManager.Instance.CurrentState == GameState.Title);
        player.Play(static () => IsInLobby);
        player.Run(seconds: 2);
        UIManager.Instance.ClearPopup();
        AwaitFriends("Annie", "Beatrix");
        Assert.DoesNotContain(
            Page().GetAllInChildren<Button>(), static button => button is { Name: "Link", IsActiveInTree: true });

        // Opens the page anew on each call, because a page fetched before the return to the title
        // can't be relied on afterwards.
        SceneObject Page() => player.Open<LobbyRankingUI>(LobbyPage.Ranking).Owner;

        void AwaitFriends(params string[] names)
        {
            var page = Page();
            page.Get<LobbyRankingUI>()!.TabBar.Select(3);
            // The names are sorted before the comparison, so callers must pass them in sorted
            // order, and the order on screen isn't tested. Rows that aren't active in the tree are
            // left out.
            player.Play(() => page.GetAllInChildren<RankingRow>().Where(static row => row.Owner.IsActiveInTree)
                .Select(static row => row.NickName.Text).Order().SequenceEqual(names));
        }
    }

    [Fact]
    public void ClosingGameBeforeConfirmingAccountLink_LinksNothing()
    {
        // Both sessions use this store, so anything the first one saved too early would show up in
        // the second.
        var settings = new InMemoryPreferences();
        using (var player = StartGame(settings))
        {
            player.EnterLobby();
            SignIn(player, TamrikAccountType.Facebook, "Ann");
            player.Play(static () => Get<DefaultPopupUI>() is not null);
        }
        using (var player = StartGame(settings))
        {
            player.OpenTitleScreen();
            player.Play(static () => IsInLobby);
            Assert.False(Account.IsLoggedInFacebook());

            SignIn(player, TamrikAccountType.Facebook, "Ann");
            player.Play(static () => Get<DefaultPopupUI>() is not null);
            // Closes the question without pressing either button. This must count as Cancel, just
            // like an explicit refusal.
            UIManager.Instance.ClearPopup();
            Assert.Equal((AuthCode.Cancel, false), (Outcome(player), Account.IsLoggedInFacebook()));
        }
    }

    [Fact]
    public void SigningInWithKnownName_SelectsExistingPlayer()
    {
        var (suid, _) = CreateLinkedAccount("Ann", "Annie");
        using var player = StartGame(new InMemoryPreferences());
        GoToSignIn(player);
        player.Click(WaitForSignIn(player).BtnGoogleLogin);
        player.Play(static () => Get<PlayerSelectionPopupUI>() is not null);
        player.Run(seconds: 0.3f);
        var window = Get<PlayerSelectionPopupUI>()!;
        Assert.True(window.NewName.IsActive);
        // The game's fonts don't contain Arabic letters.
        window.NewName.Text = "ليلى";
        // The note appears as soon as the text is set, before the button is pressed.
        Assert.Equal(TextOf(SysMessageType.Login_Letters), window.NoteLabel.Text);
        // This click must neither add a player nor close the window, since the next steps go on
        // using the same window.
        player.Click(window.AddButton);
        // Differs from the stored "Ann" in case and by a trailing space. Arriving at Ann's suid
        // shows that the game ignores both when it looks for a known name.
        window.NewName.Text = "ann ";
        player.Click(window.AddButton);
        player.Play(static () => IsInLobby);
        Assert.Equal(suid, User.Suid);
    }

    /// <summary>The player may have mistyped the name, or may want to sign in to another account.</summary>
    [Theory]
    [InlineData(TamrikAccountType.GooglePlayGameService)]
    [InlineData(TamrikAccountType.Facebook)]
    public void GoingBackToSignIn_AsksForPlayerNameAgain(TamrikAccountType kind)
    {
        long first;
        using (var player = StartGame(new InMemoryPreferences()))
        {
            GoToSignIn(player);
            SignInAtTitle(player, kind, "Amn");
            // Goes back to the sign-in popup, which the next SignInAtTitle waits for.
            player.Click(Get<NicknamePopupUI>()!.BtnPrevious);
            SignInAtTitle(player, kind, "Ann");
            // SignInAtTitle stops at the nickname window, so the account already has an id here
            // although it has no nickname yet.
            first = User.Suid;
        }
        foreach (var name in new[] { "Ann", "Amn" })
        {
            using var player = StartGame(new InMemoryPreferences());
            GoToSignIn(player);
            SignInAtTitle(player, kind, name);
            // "Ann" must give the first id again, and "Amn" must give a different one. Going back
            // must not have tied both names to one account.
            Assert.Equal(name == "Ann", User.Suid == first);
        }
    }

    /// <summary>A player cancels the sign-in and plays as a guest. A later sign-in must not open the guest's account.</summary>
    [Fact]
    public void SigningInAfterPlayingAsGuest_DoesNotOpenGuestAccount()
    {
        long guest;
        using (var player = StartGame(new InMemoryPreferences()))
        {
            GoToSignIn(player);
            SignInAtTitle(player, TamrikAccountType.GooglePlayGameService, "Ann");
            player.Click(Get<NicknamePopupUI>()!.BtnPrevious);
            // Continues from the sign-in popup as a guest, after the sign-in as Ann was abandoned
            // at the nickname window.
            NewPlayerSetup.EnterLobby(player, "Guest", atMost: 30);
            guest = User.Suid;
        }
        using (var player = StartGame(new InMemoryPreferences()))
        {
            player.App.SetService(new PlayerHostedServers());
            GoToSignIn(player);
            SignInAtTitle(player, TamrikAccountType.GooglePlayGameService, "Ann");
            // Reaching the nickname window inside SignInAtTitle is a check too, since the guest's
            // account already has a nickname.
            Assert.NotEqual(guest, User.Suid);
        }
    }

    [Fact]
    public void SavingNewPlayerOnFullDisk_ShowsErrorMessage()
    {
        // The save callback captures this variable, so changing it later lets the same list save
        // successfully on the second attempt.
        var isFull = true;
        var full = new LocalProfileList(save: _ =>
        {
            if (isFull)
                throw new IOException("No space left");
        });
        using var player = new OnlinePlayer();
        player.EnterLobby();
        LocalPlayerProfile? ann = null;
        // Inside the lambda, player is the chosen profile and hides the OnlinePlayer of the same
        // name.
        PlayerSelectionPopupUI.Open(full, SysMessageType.Settings_GameAccount, player => ann = player);
        player.Run(seconds: 0.3f);
        Get<PlayerSelectionPopupUI>()!.NewName.Text = "Ann";
        player.Click(Get<PlayerSelectionPopupUI>()!.AddButton);
        Assert.Equal(TextOf(SysMessageType.Operation_SaveFails), Get<DefaultPopupUI>()!.Explain.Text);
        // A name that couldn't be saved must not remain in memory either, or the list would show a
        // player that is lost at the next start.
        Assert.Empty(full.Players);

        isFull = false;
        Answer(player, yes: true);
        player.Run(seconds: 0.3f);
        // The name isn't typed again, so this also checks that the window keeps it after a failed
        // save.
        player.Click(Get<PlayerSelectionPopupUI>()!.AddButton);
        Assert.Equal("Ann", ann?.Name);
    }

    [Fact]
    public void PlayerWhoseAccountIsMissing_IsOfferedToSignIn()
    {
        var settings = new InMemoryPreferences();
        using (var player = StartGame(settings))
            player.EnterLobby();
        // No AccountsFile is passed, so these servers don't know the account whose id the settings
        // hold.
        using (var player = new OnlinePlayer(new() { Preferences = settings, LocalPlayers = localPlayers, Clock = clock }))
        {
            player.OpenTitleScreen();
            // The popup can exist while the splash scene is still loaded, so the wait requires
            // both conditions before anything is clicked.
            player.Play(() => Get<DefaultPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null);
            Answer(player, yes: false);
            AcceptRules(player);
            player.Play(static () => Get<LoginPopupUI>() is not null);
        }
    }

    /// <summary>The settings can belong to another account if files were copied from another computer.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void PlayersAccount_IsFoundIfSavedIdIsMissingOrWrong(bool hasSettings)
    {
        var settings = new InMemoryPreferences();
        if (hasSettings)
        {
            // Without AccountsFile, "New" is created on servers that the later sessions don't use.
            // Its id stays in the settings and is the wrong one for the accounts file.
            using var player = new OnlinePlayer(new() { Preferences = settings, LocalPlayers = localPlayers, Clock = clock });
            player.EnterLobby("New");
        }
        // The returned settings are ignored on purpose. Otherwise the computer would know Ann's id
        // and there would be nothing to find.
        CreateAccountAtHome(isTied: false);
        // The second start checks that the account still opens once the first start has found it.
        for (var start = 0; start < 2; start++)
        {
            using var player = StartGame(settings);
            player.OpenTitleScreen();
            // A popup ends the wait as well, so an unexpected question fails at the nickname check
            // below instead of running into the time limit.
            player.Play(static () => IsInLobby || UIManager.Instance.GetPopupCount() > 0);
            Assert.Equal("Ann", User.NickName);
        }
    }

    /// <summary>Another process locks the accounts file. For the game, this looks like a full disk.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AccountRecovery_SucceedsOnceLockedFileIsReleased(bool hasSettings)
    {
        var settings = new InMemoryPreferences();
        if (hasSettings)
        {
            using var newcomer = new OnlinePlayer(new() { Preferences = settings, LocalPlayers = localPlayers, Clock = clock });
            newcomer.EnterLobby("New");
        }
        CreateAccountAtHome(isTied: false);
        using var player = StartGame(settings);
        // With pooling on, disposing the connection would keep the file open in the pool. Turning
        // it off makes the end of this block release the file.
        using (var other = new SqliteConnection($"Data Source={accounts};Pooling=False"))
        {
            other.Open();
            // BeginTransaction takes SQLite's write lock at once, without any statement being run.
            // The lock is released when the block ends, as disposing an uncommitted transaction
            // rolls it back.
            using var held = other.BeginTransaction();
            player.OpenTitleScreen();
            player.Play(() => Get<DefaultPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null);
            // Compares the beginning alone, because the popup may add further text to the message.
            Assert.StartsWith(TextOf(SysMessageType.Operation_SaveFails), Get<DefaultPopupUI>()!.Explain.Text);
        }
        // The lock is gone by now, so OK makes the game try again and this time it can save.
        Answer(player, yes: true);
        player.Play(static () => IsInLobby || UIManager.Instance.GetPopupCount() > 0);
        Assert.Equal("Ann", User.NickName);
    }

    /// <summary>The saved ID is wrong, so the game looks for the right account. It must not open a friend's.</summary>
    [Fact]
    public void WrongSavedAccountId_DoesNotOpenAFriendsAccount()
    {
        var settings = new InMemoryPreferences();
        // Leaves an id in the settings that belongs to other servers, as in the recovery tests
        // above.
        using (var player = new OnlinePlayer(new() { Preferences = settings, LocalPlayers = localPlayers, Clock = clock }))
            player.EnterLobby("New");
        CreateAccountAtHome(isTied: true);
        // The friend joins this player's servers, so the accounts file now holds Ann's linked
        // account and an unlinked one called "Friend". Neither may be opened by guessing.
        using (var friend = StartOnFriendsServers(new InMemoryPreferences(), accounts))
            friend.EnterLobby("Friend");
        using (var player = StartGame(settings))
        {
            player.OpenTitleScreen();
            player.Play(static () => IsInLobby || Get<DefaultPopupUI>() is not null);
            // If the game wrongly reaches the lobby, no popup exists and the null text makes the
            // comparison fail.
            Assert.Equal(TextOf(SysMessageType.Login_AccountGone), Get<DefaultPopupUI>()?.Explain.Text);
        }
    }

    /// <summary>In a friend's game, players get a second account. Their own game must still open the first one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OwnAccount_IsRestoredAfterPlayingOnFriendsServer(bool isTied)
    {
        CheckVisitToFriend(CreateAccountAtHome(isTied), nameAtHome: "Ann");
    }

    /// <summary>The player has replaced the computer's old account with another one. The old account must not return.</summary>
    [Fact]
    public void AccountSelectedAtSignIn_IsKeptAfterPlayingOnFriendsServer()
    {
        CreateLinkedAccount("Ann", "Chosen", TamrikAccountType.Facebook);
        var settings = new InMemoryPreferences();
        using (var player = StartGame(settings))
        {
            // This account's id is the first one saved on the computer. Choosing SelectB below has
            // to replace it, or "GivenUp" would come back after the visit.
            player.EnterLobby("GivenUp");
            SignIn(player, TamrikAccountType.Facebook, "Ann");
            player.Play(() => Get<LoginSelectUI>() is not null);
            player.Click(Get<LoginSelectUI>()!.SelectB.Button);
            player.Click(Get<LoginSelectUI>()!.BtnOK);
            Answer(player, yes: true);
            Assert.Equal(AuthCode.SUCCESS, Outcome(player));
            // Signs out so that the later starts aren't helped by an active Facebook sign-in.
            Account.LogoutFacebook();
        }
        CheckVisitToFriend(settings, nameAtHome: "Chosen");
    }

    /// <summary>The friend leaves while the player is asked whether to start a new account on the friend's server.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FailedConnectionToFriendsServer_KeepsOwnAccount(bool isTied)
    {
        var settings = CreateAccountAtHome(isTied);
        // SQLite keeps a ":memory:" database without a file, which is enough for one session and
        // leaves nothing to delete.
        using (var player = StartOnFriendsServers(settings, friendFile: ":memory:"))
        {
            player.OpenTitleScreen();
            player.Play(() => Get<DefaultPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null);
            // The servers must stop after the question is shown and before it is answered, so that
            // the failure hits the request for the new account.
            player.Servers.Dispose();
            Answer(player, yes: false);
            // Waits for the question to close first. Otherwise the next wait would accept it as
            // the error message.
            player.Play(static () => Get<DefaultPopupUI>() is null);
            player.Play(static () => Get<DefaultPopupUI>() is not null, atMost: 60);
        }
        using (var player = StartGame(settings))
        {
            player.OpenTitleScreen();
            player.Play(static () => IsInLobby || UIManager.Instance.GetPopupCount() > 0);
            Assert.Equal("Ann", User.NickName);
        }
    }

    /// <summary>Players don't sign in to join a friend's game, so the computer must store each player's account there.</summary>
    /// <param name="isAtTitle">Whether the game is closed while it asks which account to use. The next start asks again.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PlayersSharingAComputer_HaveOwnAccountsOnFriendsServer(bool isAtTitle)
    {
        var kind = isAtTitle ? TamrikAccountType.GooglePlayGameService : TamrikAccountType.Facebook;
        CreateLinkedAccount("Ben", "Ben", kind);
        // The shared computer uses the settings from Ann's account. Ben's were dropped above, so
        // he has to sign in there to reach his account.
        var (settings, friendFile) = (CreateLinkedAccount("Ann", "Ann", kind).Settings, Path.GetTempFileName());
        // On the first round both names are new to the friend's servers and get "AnnAway" and
        // "BenAway". On the second round the same accounts must open without a question.
        foreach (var (name, isNew) in new[] { ("Ann", true), ("Ben", true), ("Ann", false), ("Ben", false) })
        {
            using (var player = StartGame(settings))
            {
                player.OpenTitleScreen();
                NewPlayerSetup.EnterLobby(player, name, atMost: 30);
                // The computer opens the account used last. In the first round that is already
                // Ann's, and from then on the other player has to take over.
                if (User.NickName != name)
                    ChangePlaces(player, name);
            }
            if (isAtTitle)
            {
                using var player = StartGame(settings);
                player.OpenTitleScreen();
                // After the game was closed during the choice, the next start must show it again.
                // If no change of player was needed, as in the first round, the game goes straight
                // to the lobby.
                player.Play(
                    () => IsInLobby || (Get<LoginSelectUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null));
                if (!IsInLobby)
                    ChooseOtherAccount(player);
                player.Play(static () => IsInLobby);
                Assert.Equal(name, User.NickName);
            }
            using (var player = StartOnFriendsServers(settings, friendFile))
            {
                player.OpenTitleScreen();
                player.Play(
                    () => IsInLobby || (Get<DefaultPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null));
                // A question must appear on a player's first visit and must not appear on the
                // second.
                Assert.Equal(isNew, !IsInLobby);
                if (isNew)
                    Answer(player, yes: false);
                NewPlayerSetup.EnterLobby(player, name + "Away", atMost: 30);
                Assert.Equal(name + "Away", User.NickName);
            }
        }
        File.Delete(friendFile);

        void ChangePlaces(OnlinePlayer player, string name)
        {
            // Signs out of both services because the kind under test differs between the two
            // cases.
            Account.LogoutFacebook();
            Account.SignInServices!.Game.SignOut();
            SignIn(player, kind, name);
            player.Play(() => Get<LoginSelectUI>() is not null);
            // Leaves the choice open. The caller's using block then closes the game in this state.
            if (isAtTitle)
                return;
            ChooseOtherAccount(player);
            Assert.Equal(AuthCode.SUCCESS, Outcome(player));
        }

        static void ChooseOtherAccount(OnlinePlayer player)
        {
            // SelectB is the account of the name just signed in, and SelectA would keep the
            // previous player's.
            player.Click(Get<LoginSelectUI>()!.SelectB.Button);
            player.Click(Get<LoginSelectUI>()!.BtnOK);
        }
    }

    [Fact]
    public void NicknamePopupOnFriendsServer_IgnoresEscapeKey()
    {
        var settings = CreateLinkedAccount("Ann", "Ann").Settings;
        using (var player = StartOnFriendsServers(settings, friendFile: ":memory:"))
        {
            player.OpenTitleScreen();
            player.Play(() => Get<DefaultPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null);
            Answer(player, yes: false);
            AcceptRules(player);
            player.Play(static () => Get<NicknamePopupUI>() is not null);
            // Keeps the game running for 0.3 seconds after the key, so a popup that closes on
            // Escape would have had time to disappear.
            player.PressKey(Key.Escape, 0.3f);
            Assert.NotNull(Get<NicknamePopupUI>());
        }
        using var home = StartGame(settings);
        home.EnterLobby();
        // Abandoning the visit halfway must not cost the player the sign-in on their own computer.
        Assert.Equal(TamrikAccountType.GooglePlayGameService, Account.GameServiceAccountType);
    }

    /// <summary>The player has never started a game on their own servers.</summary>
    [Fact]
    public void AccountOnFriendsServer_IsNotUsedOnPlayersOwnServer()
    {
        var (settings, friendFile) = (new InMemoryPreferences(), Path.GetTempFileName());
        using (var player = StartOnFriendsServers(settings, friendFile))
            player.EnterLobby("Guest");
        using (var player = StartGame(settings))
        {
            player.OpenTitleScreen();
            player.Play(static () => Get<EULAPopupUI>() is not null || Get<DefaultPopupUI>() is not null);
            // The settings hold the guest's id from the friend's servers. At home the player must
            // be treated as new and see the rules, not a message about a missing account.
            Assert.Null(Get<DefaultPopupUI>());
            NewPlayerSetup.EnterLobby(player, "Ann", atMost: 30);
        }
        AlternateServers(settings, friendFile, nameAtHome: "Ann");
        File.Delete(friendFile);
    }

    /// <summary>The computer's settings are lost, and the player visits a friend before returning to their own servers.</summary>
    [Fact]
    public void OwnAccountWithoutSavedId_IsFoundAfterFriendsServerVisit()
    {
        CreateAccountAtHome(isTied: false);
        var (settings, friendFile) = (new InMemoryPreferences(), Path.GetTempFileName());
        using (var player = StartOnFriendsServers(settings, friendFile))
            player.EnterLobby("Guest");
        // The first start at home has to find Ann although the settings know nothing but the guest
        // account from the visit.
        AlternateServers(settings, friendFile, nameAtHome: "Ann");
        File.Delete(friendFile);
    }

    /// <summary>The guest's files are a copy of the host's. A login with the same account would end the host's session.</summary>
    [Fact]
    public void CopiedHostSettings_DoNotLogGuestIntoHostsAccount()
    {
        var settings = new InMemoryPreferences();
        using var host = StartGame(settings);
        host.EnterLobby("Ann");
        // Joins the host's servers through Group and shares the host's settings, so the host's
        // saved id is available to the guest.
        using var guest = new OnlinePlayer(new() { Preferences = settings, Group = host.Group });
        guest.App.SetService(new PlayerHostedServers { IsFriendsGame = true });
        // Expects the question about a new account, which proves that the guest wasn't logged in
        // with the host's id.
        StartNewAccount(guest);
        // Both games run at once, so the host must be made active again before the statics below
        // refer to it.
        host.App.Activate();
        host.Ask(new RemainTimeGetReq());
        Assert.Equal("Ann", User.NickName);
    }

    /// <summary>Creates an account called "Ann" on the player's own servers. It can be linked to a sign-in.</summary>
    IPreferenceStore CreateAccountAtHome(bool isTied)
    {
        // Both ways return the settings that hold the account's id. Callers may ignore them to
        // imitate a computer that has lost its settings.
        if (isTied)
            return CreateLinkedAccount("Ann", "Ann").Settings;
        var settings = new InMemoryPreferences();
        using var player = StartGame(settings);
        player.EnterLobby("Ann");
        return settings;
    }

    /// <summary>Plays on a friend's servers, then on the player's own servers, and then on the friend's servers again.</summary>
    void CheckVisitToFriend(IPreferenceStore settings, string nameAtHome)
    {
        // A real file is needed because the friend's accounts must survive several sessions.
        var friendFile = Path.GetTempFileName();
        using (var player = StartOnFriendsServers(settings, friendFile))
            StartNewAccount(player);
        AlternateServers(settings, friendFile, nameAtHome);
        File.Delete(friendFile);
    }

    /// <summary>Starts with a new account on a friend's servers.</summary>
    static void StartNewAccount(OnlinePlayer player)
    {
        player.OpenTitleScreen();
        player.Play(() => Get<DefaultPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null);
        Assert.Equal(TextOf(SysMessageType.Login_NewHere), Get<DefaultPopupUI>()!.Explain.Text);
        // Answering no to this question is what starts a new account here. The nickname "Guest"
        // below is the one that AlternateServers expects.
        Answer(player, yes: false);
        NewPlayerSetup.EnterLobby(player, "Guest", atMost: 30);
    }

    /// <summary>
    /// Goes home, to the friend and home again. The friend's file must already hold a "Guest"
    /// account made with these settings. The last start shows that the second visit didn't displace
    /// the account at home.
    /// </summary>
    void AlternateServers(IPreferenceStore settings, string friendFile, string nameAtHome)
    {
        foreach (var isAtHome in new[] { true, false, true })
        {
            using var player = isAtHome ? StartGame(settings) : StartOnFriendsServers(settings, friendFile);
            player.OpenTitleScreen();
            player.Play(static () => IsInLobby || Get<DefaultPopupUI>() is not null);
            Assert.Equal(isAtHome ? nameAtHome : "Guest", User.NickName);
        }
    }

    OnlinePlayer StartOnFriendsServers(IPreferenceStore settings, string friendFile)
    {
        // No LocalPlayers are passed, so names from the player's own list aren't available in this
        // session.
        var player = new OnlinePlayer(new() { Preferences = settings, AccountsFile = friendFile, Clock = clock });
        // Must be set before the title screen opens, since the login there depends on whose
        // servers these are.
        player.App.SetService(new PlayerHostedServers { IsFriendsGame = true });
        return player;
    }

    /// <summary>
    /// The state can already be Lobby while the screen is still fading, so both are required before
    /// a test clicks anything.
    /// </summary>
    static bool IsInLobby => ControllerManager.Instance.CurrentState == GameState.Lobby && ScreenFadeManager.Instance.IsFadeEnd;

    /// <summary>
    /// Gives null while no such popup is open, which lets the waits poll it in every frame.
    /// </summary>
    static T? Get<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>();

    OnlinePlayer StartGame(IPreferenceStore settings) =>
        new(new() { Preferences = settings, AccountsFile = accounts, LocalPlayers = localPlayers, Clock = clock });

    /// <summary>Creates an account that is linked to a sign-in, and returns it with the computer's settings.</summary>
    (long Suid, IPreferenceStore Settings) CreateLinkedAccount(
        string linkedName, string nickname, TamrikAccountType kind = TamrikAccountType.GooglePlayGameService)
    {
        var settings = new InMemoryPreferences();
        using var player = StartGame(settings);
        player.EnterLobby(nickname);
        SignIn(player, kind, linkedName);
        // Expects the yes or no question, so linkedName must not be linked to an account yet.
        // Otherwise the choice between two accounts would open and this wait would fail.
        Answer(player, yes: true);
        Assert.Equal(AuthCode.SUCCESS, Outcome(player));
        // The id is read before the player is disposed, while this session is still the active
        // one.
        return (User.Suid, settings);
    }

    /// <summary>
    /// Returns once the name is picked, with the login still unfinished. The caller has to deal
    /// with the question or choice that follows before it calls Outcome.
    /// </summary>
    void SignIn(OnlinePlayer player, TamrikAccountType kind, string name)
    {
        outcome = null;
        Account.LoginAccount(kind, SwingvaleDialogController.Instance.OpenSelectDialog, OnLoginResult);
        ChooseFromList(player, name);
    }

    void ChooseFromList(OnlinePlayer player, string name)
    {
        player.Play(() => Get<PlayerSelectionPopupUI>() is not null);
        player.Run(seconds: 0.3f);
        var window = Get<PlayerSelectionPopupUI>()!;
        // The first use of "Ann" in a test finds no entry and adds one, and the next use clicks
        // the row named after the entry's Id. The comparison is exact and looks in localPlayers,
        // so it fits windows that show that list.
        if (Array.Find(localPlayers.Players, entry => entry.Name == name) is { } booked)
        {
            player.Click((Button)window.List.Content.Find($"{booked.Id}")!);
            return;
        }
        window.NewName.Text = name;
        player.Click(window.AddButton);
    }

    static void Answer(OnlinePlayer player, bool yes)
    {
        // Accepts whichever DefaultPopupUI is open. If an earlier one may still be showing, the
        // caller must wait for it to close first.
        player.Play(() => Get<DefaultPopupUI>() is not null);
        player.Run(seconds: 0.3f);
        var box = Get<DefaultPopupUI>()!;
        player.Click(yes ? box.OKBtn : box.CancelBtn);
    }

    /// <summary>
    /// Suits a computer without a saved account, where the rules come before the sign-in popup.
    /// </summary>
    static void GoToSignIn(OnlinePlayer player)
    {
        player.OpenTitleScreen();
        AcceptRules(player);
    }

    static LoginPopupUI WaitForSignIn(OnlinePlayer player)
    {
        player.Play(() => Get<LoginPopupUI>() is not null && player.App.Scenes.Get<TamrikSplash>() is null);
        return Get<LoginPopupUI>()!;
    }

    /// <summary>Signs in and waits for the window that asks for a nickname.</summary>
    void SignInAtTitle(OnlinePlayer player, TamrikAccountType kind, string name)
    {
        var login = WaitForSignIn(player);
        player.Click(kind == TamrikAccountType.Facebook ? login.BtnFacebookLogin : login.BtnGoogleLogin);
        ChooseFromList(player, name);
        // An account that already has a nickname would go on to the lobby, so this helper fits new
        // accounts and those left before a nickname was chosen.
        player.Play(static () => Get<NicknamePopupUI>() is not null);
        player.Run(seconds: 0.3f);
    }

    static void AcceptRules(OnlinePlayer player)
    {
        player.Play(() => Get<EULAPopupUI>() is not null);
        NewPlayerSetup.PressExpectedButton(player.App);
    }

    void OnLoginResult(bool result, AuthCode code, TimeSpan time, long suid)
    {
        // A login must report once. A second report fails here instead of silently replacing the
        // first code.
        Assert.Null(outcome);
        outcome = code;
    }

    AuthCode Outcome(OnlinePlayer player)
    {
        // Lets the game run until the callback arrives. The code stays stored afterwards, so
        // reading it doesn't prepare the test for another login.
        player.Play(() => outcome is not null);
        return outcome!.Value;
    }
}
