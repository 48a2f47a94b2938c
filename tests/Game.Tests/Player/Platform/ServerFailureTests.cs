/*
 * Makes the servers refuse, delay or lose requests, report maintenance or stop altogether, and
 * checks how requests end and what the player is told. OnlinePlayer holds both the game and its
 * servers. A test sets Maintenance or FaultToInject, or disposes the servers, sends requests
 * through Web or ServiceMaintenance, and lets Play run the game until a condition holds or atMost
 * is used up. Messages are mostly read from the popup that Popup finds.
 */
using System.Net;
using Engine;
using Server;
using SwingvaleGame;
using Tamrik;
using WebClient = Tamrik.WebClient;

/// <summary>Tests what players see when the servers fail.</summary>
public sealed class ServerFailureTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void RejectedRequest_ShowsErrorWithoutBlockingOtherRequests()
    {
        player.LogIn();
        var (failed, answered) = (0, 0);
        Web.Request(
            new RewardBoxOpenReq { RewardBoxSeq = 99 }, _ => Assert.Fail("A missing box must not be opened."), () => failed++);
        // Sent after the request that fails, these two show that a rejection doesn't hold up what
        // follows. The busy indicator must be off again once the answers are in.
        Web.Request(new AliveReq(), _ => { });
        Web.Request(new MailBoxListGetReq(), _ => answered++);
        Assert.True(Web.IsIndicator());
        player.Play(() => answered == 1 && failed == 1);
        Assert.False(Web.IsIndicator());
        Assert.Contains("RewardBoxNotExists", Popup().Explain.Text);
    }

    [Fact]
    public void LoginOnOtherComputer_EndsSessionOnFirstComputer()
    {
        player.LogIn();
        player.LogInElsewhere();
        Web.Request(new MailBoxListGetReq());
        player.Play(() => UIManager.Instance.GetPopupCount() > 0);
        // Without a close button the player can't dismiss the message and carry on with the ended
        // session.
        Assert.False(Popup().CloseBtn.IsActiveSelf);
    }

    [Fact]
    public void RequestToUnreachableServer_EndsWithErrorMessage()
    {
        player.LogIn();
        // Stopping the servers only after the login leaves a signed-in player whose requests get
        // no response.
        player.Servers.Dispose();
        var failed = 0;
        Web.Request(new MailBoxListGetReq(), _ => Assert.Fail("A stopped server must not respond."), () => failed++);
        player.Play(() => failed == 1, atMost: 21);
        Assert.Equal(TextManager.GetString(StringTag.Network_Fail), Popup().Explain.Text);
    }

    /// <summary>Retrying doesn't help, because the friend's servers have a different address after each start.</summary>
    [Fact]
    public void LostConnectionToFriendsServer_ShowsExplanation()
    {
        player.LogIn();
        // This service setting marks the game as a friend's, which changes the message for the
        // same failure from the general network text to the one about a silent host.
        player.App.SetService(new PlayerHostedServers { IsFriendsGame = true });
        player.Servers.Dispose();
        Web.Request(new MailBoxListGetReq());
        player.Play(() => UIManager.Instance.GetPopupCount() > 0, atMost: 21);
        Assert.Equal(TextOf(SysMessageType.Operation_HostSilent), Popup().Explain.Text);
    }

    [Fact]
    public void FailedWebPage_CanBeReloaded()
    {
        player.LogIn();
        using var server = new LocalWebServer();
        Help.OpenHelpWebView(Help.HelpItem.None, server.Address, "", "", "");
        var window = Help.ActiveWebView!;
        // The first load fails because the server holds its port but doesn't accept connections
        // yet.
        player.Await(() => window.ErrorMessage.IsActiveSelf);
        var listener = server.Open();
        // This response arrives but names a character set that doesn't exist, so the page fails a
        // second time for another reason. The task isn't awaited, because it can only finish after
        // the click below makes the window ask for the page.
        _ = AnswerOnce(listener, text: "of-the-moon");
        player.Click(window.RetryButton);
        player.Await(() => window.ErrorMessage.IsActiveSelf);
        _ = AnswerOnce(listener, text: "utf-8");
        player.Click(window.RetryButton);
        player.Await(() => window.Frame.Title.Text == "Here again");
        Assert.False(window.ErrorMessage.IsActiveSelf);

        static async Task AnswerOnce(HttpListener listener, string text)
        {
            var context = await listener.GetContextAsync();
            context.Response.ContentType = "text/html; charset=" + text;
            context.Response.Close(
                "<html><head><title>Here again</title></head><body><section><p>Good.</p></section></body></html>"u8.ToArray(),
                willBlock: true);
        }
    }

    [Fact]
    public void PurchaseOnBadConnection_IsChargedOnlyOnce()
    {
        player.LogIn();
        var pack = player.Ask(new ShopProductListGetReq()).ShopBallInfos![0];
        player.Ask(new ShopBallBuyReq { ProductId = pack.ProductId, Price = pack.PriceValue });
        InjectedFault[] faults =
        [
            new InjectedFault.Delayed(TimeSpan.FromSeconds(2)), new InjectedFault.Delayed(TimeSpan.FromSeconds(8)),
            new InjectedFault.RequestLost(), new InjectedFault.ResponseLost(),
        ];
        foreach (var fault in faults)
        {
            var (requestCount, answered, gold) = (0, 0, User.Gold);
            // Only the first purchase request of each round meets the fault, so the resend gets
            // through. Other requests aren't counted, because the type check comes first. Each
            // round starts with a new counter.
            player.Servers.FaultToInject = request => request is ShopBallBuyReq && requestCount++ == 0 ? fault : null;
            Web.Request(
                new ShopBallBuyReq { ProductId = pack.ProductId, Price = pack.PriceValue },
                _ => answered++, () => Assert.Fail($"The request failed after {fault}."));
            player.Play(() => answered > 0, atMost: 12);
            // One answer and one price off the gold: if the resend were charged as well, the gold
            // would be down by twice the price.
            Assert.Equal((1, gold - pack.PriceValue), (answered, User.Gold));
            // No response may still be held back when the next fault's round begins.
            Assert.Equal(0, player.Servers.DelayedResponses);
        }
    }

    [Fact]
    public void SimultaneousRequestFailures_ShowOnlyOneMessage()
    {
        player.LogIn();
        player.Ask<MailBoxListGetRes>(new MailBoxListGetReq());
        player.Servers.Dispose();
        var failed = 0;
        Web.Request(new BattleConnectReq(), _ => { }, () => failed++);
        Web.Request(new MailBoxListGetReq(), _ => { }, () => failed++);
        player.Play(() => failed == 2, atMost: 21);
        Assert.Equal(TextManager.GetString(StringTag.Network_FailGameLobby), Popup().Explain.Text);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void ServerMaintenanceDuringGame_ShowsOnlyOneMessage(int questions)
    {
        player.LogIn();
        player.Servers.Maintenance = new MaintenancePeriod(default, default, "New grass.");
        // With 0 the loop sends nothing, so the game has to find out about the maintenance by
        // itself within 31 seconds. With 2, both requests run into it as well.
        for (; questions > 0; questions--)
            Web.Request(new MailBoxListGetReq());
        player.Play(() => UIManager.Instance.GetPopupCount() > 0, atMost: 31);
        var popup = Popup();
        Assert.Equal(TextOf(SysMessageType.Network_ServerUpdateNotice), popup.Explain.Text);
        // Counts down 2400 checks, which is 40 seconds at 60 a second and just within the limit of
        // 41.
        var left = 40 * 60;
        player.Play(() => left-- == 0, atMost: 41);
        // The very same popup object must still be there, not a new one with the same text.
        Assert.Same(popup, Popup());
    }

    [Fact]
    public void KeepAliveRequests_RestartAfterMaintenance()
    {
        player.EnterLobby();
        var (isClosed, requestCount) = (true, 0);
        // Counts the keep-alive requests throughout, but refuses only the loading of user data,
        // and only while isClosed is true. That stops the return from the title until the test
        // lifts the maintenance.
        player.Servers.FaultToInject = request =>
        {
            requestCount += request is AliveReq ? 1 : 0;
            return isClosed && request is UserDataLoadReq ? new InjectedFault.Refused(Swingvale.Result.MaintenanceNow) : null;
        };
        Global.Instance.ReturnToTitle();
        // The fade has to be over too, so that the click comes on a settled screen.
        player.Play(() => Popup() is not null && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);
        isClosed = false;
        player.Click(Popup().CloseBtn);
        player.Play(() => ControllerManager.Instance.CurrentState == GameState.Lobby, atMost: 30);
        // Starts again from zero in the lobby, so that keep-alives sent before the interruption
        // don't count. Two must follow within 62 seconds.
        requestCount = 0;
        player.Play(() => requestCount == 2, atMost: 62);
    }

    [Fact]
    public void RepeatedServerStatusCheck_CallsOnlyLatestCallback()
    {
        // With the servers gone, both checks can only end in a failure callback, which notes the
        // name of its check.
        player.Servers.Dispose();
        var messages = new List<string>();
        foreach (var check in new[] { "first", "second" })
        {
            ServiceMaintenance.CheckStatus(
                GameConfig.Settings.Addresses.Gate, "Dev", (_, _, _, _) => messages.Add(check), (_, _, _) => { }, (_, _) => { });
        }

        // Waits 11 seconds of game time instead of stopping at the first message, so that a late
        // callback from the replaced check would be caught.
        var left = 11 * 60;
        player.Play(() => left-- == 0, atMost: 12);
        Assert.Equal(["second"], messages);
    }

    [Fact]
    public void RetryDuringServerMaintenance_SucceedsOnceItEnds()
    {
        var start = new DateTime(2026, 5, 1, 1, 0, 0, DateTimeKind.Utc);
        player.Servers.Maintenance = new MaintenancePeriod(start, start.AddHours(2), "New grass.");
        Action? retry = null;
        var (actions, address) = (new List<ServiceMaintenance.Action>(), "");
        // Maintenance comes through the same callback as a failure, but with isError false. The
        // callback also hands over the action that repeats the check, which is kept in retry for
        // the test to call.
        ServiceMaintenance.CheckStatus(
            player.Servers.GateAddress, "Dev",
            (isError, contents, window, again) =>
            {
                Assert.False(isError);
                Assert.Equal("New grass.", contents);
                Assert.Contains(" ~ ", window);
                retry = again;
            },
            (action, _, _) => actions.Add(action),
            (serverUrl, _) => address = serverUrl);
        player.Play(() => retry is not null);

        retry!();
        player.Play(() => actions.Contains(ServiceMaintenance.Action.EnableInput));
        player.Servers.Maintenance = null;
        retry();
        player.Play(() => address.Length > 0);
        var (off, on) = (ServiceMaintenance.Action.DisableInput, ServiceMaintenance.Action.EnableInput);
        // The retry that succeeds leaves input disabled: no second EnableInput follows the last
        // DisableInput.
        Assert.Equal([off, on, off], actions);
    }

    /// <summary>The server that reports maintenance responds again, but the maintenance hasn't ended.</summary>
    [Fact]
    public void RetryAfterTimeout_ShowsOngoingServerMaintenance()
    {
        // The test counts on nothing listening at this port, so that the first check ends as an
        // error.
        const string gate = "http://127.0.0.1:1/";
        player.LogIn();
        player.Servers.Maintenance = new MaintenancePeriod(default, default, "");
        Action? retry = null;
        var dialogs = new List<bool>();
        ServiceMaintenance.CheckStatus(
            gate, "Dev",
            (isError, _, window, again) =>
            {
                Assert.Contains(" ~ ", window);
                dialogs.Add(isError);
                retry = again;
            },
            (_, _, _) => { }, (_, _) => Assert.Fail("The closed servers must not accept the player."));
        player.Play(() => retry is not null, atMost: 12);

        // The web client is looked up by the gate's address, so giving that instance the URL of
        // the running servers lets the same retry reach them.
        WebClient.GetInstance(gate, dontDestroy: false).Client.URL = WebClient.GetInstance().Client.URL;
        retry!();
        player.Play(() => dialogs.Count == 2);
        // The first dialog reports the failed connection, the second the maintenance, which isn't
        // an error.
        Assert.Equal([true, false], dialogs);
    }

    /// <summary>
    /// The result is null when no such popup is open, despite the exclamation mark. The maintenance
    /// test for keep-alives relies on that while it waits.
    /// </summary>
    static DefaultPopupUI Popup() => UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!;
}
