/*
 * Walks through the service test screens scene by scene, presses their buttons and compares the
 * answers they show. Press clicks a button and waits for its answer, Choose picks a player in the
 * window that opens, and OpenNextScene moves on after checking that no button was left out. The
 * player list, the sign-in state and the set of pressed names carry over from step to step, so the
 * order of the steps matters: adding or signing in a player changes later answers.
 */
using Engine;
using Server;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests sign-in, payments and other services by pressing all buttons of their test screens.</summary>
public sealed class SignInAndPaymentTests : IDisposable
{
    readonly LocalProfileList localPlayers = new();
    readonly FakeNotificationScheduler reminders = new();
    /// <summary>
    /// Never cleared between scenes, so a name that appears in several scenes counts as pressed
    /// from the first time on.
    /// </summary>
    readonly HashSet<string> pressed = [];
    readonly OnlinePlayer player;

    public SignInAndPaymentTests()
    {
        localPlayers.Add("Wren");
        player = new(new() { LocalPlayers = localPlayers });
        player.App.SetService<INotificationScheduler>(reminders);
        player.App.Scenes.AddBuilders(typeof(GameServiceTestScreen).Assembly);
    }

    /// <summary>
    /// Looked up at each use, because every scene has its own screen object.
    /// </summary>
    static GameServiceTestScreen Bench => App.Current.Scenes.Get<GameServiceTestScreen>()!;

    public void Dispose() => player.Dispose();

    [Fact]
    public void SignInPaymentsAndFriends_ReturnExpectedResults()
    {
        player.App.Scenes.Load("SceneStart");
        player.Servers.Maintenance = new(DateTime.UnixEpoch, DateTime.UnixEpoch.AddHours(1), "New grass.");
        Assert.Contains("New grass.", Press("Gate"));
        player.Servers.Maintenance = null;
        // Confirming the popup repeats the check, so the answer of the same button changes to an
        // address without another press.
        UIManager.Instance.GetPopupComponent<MaintenancePopupUI>()!.BtnOK.Clicked!();
        player.Play(() => Bench.AnswerOf("Gate").StartsWith("http://", StringComparison.Ordinal));
        Assert.Equal(0, UIManager.Instance.GetPopupCount());
        // Kept so that the second handshake can find the game up to date again.
        var release = player.Servers.Release;
        player.Servers.Release = new([9, 0, 0, 0], [1, 0, 0, 0], "Snow");
        Assert.Equal("UPDATE_IF_YOU_WANT", Press("Handshake"));
        Assert.NotNull(UIManager.Instance.GetPopupComponent<UpdatePopupUI>());
        UIManager.Instance.ClearPopup();
        player.Servers.Release = release;
        Assert.Equal("LATEST", Press("Handshake"));
        Assert.StartsWith("Player ", Press("Login"));
        var hasSeenRules = false;
        Assert.Equal("Accepted", Press("Terms", () =>
        {
            // The action may run several times while Press waits, so the flag is only ever raised
            // and stays set after the window has closed.
            hasSeenRules |= UIManager.Instance.GetPopupComponent<EULAPopupUI>() is not null;
            NewPlayerSetup.PressExpectedButton(player.App);
        }));
        Assert.True(hasSeenRules);
        // No action is passed this time: acceptance is remembered, so no window needs a response.
        Assert.Equal("Accepted", Press("Terms"));
        Assert.Contains("in a minute", Press("Notes"));
        Assert.Equal(TimeSpan.FromMinutes(1), Assert.Single(reminders.All).Value);
        Assert.Equal("0 shown", Press("Promotions"));
        player.Servers.Events.Add(new() { Image = "Texture/Banner/Pack_Balls", Uri = "https://swingvale.example/" });
        Assert.Equal(
            "1 shown", Press("Promotions", () => UIManager.Instance.GetPopupComponent<PromoEventPopupUI>()?.Owner.Destroy()));
        Assert.Matches("^10 files, [1-9][0-9]+ bytes of English", Press("Patch", until: "files"));
        Assert.EndsWith("[7]", Press("Link"));
        OpenNextScene();

        Assert.Equal("SUCCESS", Press("Guest"));
        Assert.Equal("SUCCESS Wren", Press("Game account", () => Choose("Wren")));
        localPlayers.Add("Bram");
        // Bram was added just before, so the list now offers two players. The next press of the
        // same button signs out instead of asking, which is why inviting friends later requires a
        // login.
        Assert.Equal("SUCCESS Bram", Press("Friends account", () => Choose("Bram")));
        Assert.Equal("Signed out", Press("Friends account"));
        Assert.Equal("FAILED FAILED", Press("Other accounts"));
        OpenNextScene();

        Assert.Equal("Wren", Press("UserName"));
        // The list holds Wren and Bram, and Wren is signed in. The player's own name isn't
        // counted, so this gives 1, and 2 once Suki has joined.
        Assert.Equal("1 players", Press("Friends"));
        localPlayers.Add("Suki");
        Assert.Equal("2 players", Press("Friends"));
        Assert.Equal("Succeeded", Press("Achievement"));
        Assert.Equal("5/10", FirstRow);
        UIManager.Instance.ClearPopup();
        Assert.Equal("Succeeded", Press("Leaderboard"));
        Assert.Equal("100", FirstRow);
        UIManager.Instance.ClearPopup();
        Press("All boards");
        Assert.Equal("100", FirstRow);
        OpenNextScene("Invite");

        Assert.Equal("LoginRequired", Press("Friends to invite"));
        // Goes back to sign in as Bram, because the invitation list has just asked for it. Bram
        // then sees the two others, Wren and Suki.
        GameServiceTestScreen.GoTo("SceneLogin");
        player.Play(() => Bench.Names.Contains("Friends account"));
        Assert.Equal("SUCCESS Bram", Press("Friends account", () => Choose("Bram")));
        GameServiceTestScreen.GoTo("SceneFBInvite");
        player.Play(() => Bench.Names.Contains("Friends to invite"));
        Assert.Equal("2 players", Press("Friends to invite"));
        Assert.Equal("Opened", Press("Share"));
        OpenNextScene();
        Assert.Equal("Bram", Press("UserName"));
        OpenNextScene();

        // The purchase below needs money in the account first.
        player.Servers.GiveToyMoney(User.Suid);
        Assert.Contains("¤", Press("Product"));
        // Closing the till cancels the purchase, and paying completes it. Each press waits for a
        // word of its own outcome, so the answer left by the earlier press isn't taken for the new
        // one.
        Assert.StartsWith("Cancelled", Press("Buy", () => Till?.Owner.Destroy(), until: "charged"));
        Assert.StartsWith("Thank you", Press("Buy", () => Till?.PayButton.Clicked!(), until: "Thank"));
        Assert.Contains("English.html?", Press("Help"));
        Assert.Contains("_ToS.html?", Press("Terms"));
        Assert.Contains("_PP.html?", Press("Privacy"));
        // The help page gets a new address each time, so that browsers don't show a cached version.
        Assert.NotEqual(Bench.AnswerOf("Help"), Press("Help"));
        Assert.EndsWith("Community.html", Press("Community"));
        Assert.StartsWith("mailto:", Press("Mail"));
        // The last scene has no next one to open, so the check that OpenNextScene makes is
        // repeated here.
        Assert.Empty(Bench.Names.Except(pressed));
    }

    static PaymentPopupUI? Till => UIManager.Instance.GetPopupComponent<PaymentPopupUI>();

    static string FirstRow =>
        UIManager.Instance.GetPopupComponent<SocialPlatformListPopupUI>()!
            .Owner.GetInChildren<SocialPlatformListRow>()!.Value.Text;

    /// <param name="act">The player's actions in the windows that open.</param>
    string Press(string name, Action? act = null, string until = "")
    {
        pressed.Add(name);
        Bench.ButtonOf(name).Clicked!();
        player.Await(() => Bench.AnswerOf(name) is { Length: > 0 } answer && answer.Contains(until), act);
        return Bench.AnswerOf(name);
    }

    static void Choose(string name)
    {
        // A list is answered by clicking the row that bears the name. A plain question is
        // confirmed whatever the name, and with neither window open nothing happens, so this can
        // be called while still waiting.
        if (UIManager.Instance.GetPopupComponent<PlayerSelectionPopupUI>() is { } popup)
            popup.List.Content.Children.OfType<Button>().First(row => IsOf(row, name)).Clicked!();
        else if (UIManager.Instance.GetPopupComponent<DefaultPopupUI>() is { } question)
            question.ClickOK();

        static bool IsOf(Button row, string name) => row.GetAllInChildren<Label>().Any(label => label.Text == name);
    }

    /// <summary>Opens the next scene, and checks that all buttons of the current one were pressed.</summary>
    void OpenNextScene(string name = "Next")
    {
        UIManager.Instance.ClearPopup();
        // The old screen is kept to check its buttons and to tell when a different one has taken
        // its place.
        var before = Bench;
        before.ButtonOf(name).Clicked!();
        pressed.Add(name);
        Assert.Empty(before.Names.Except(pressed));
        player.Play(() => App.Current.Scenes.Get<GameServiceTestScreen>() is { } next && next != before);
    }
}
