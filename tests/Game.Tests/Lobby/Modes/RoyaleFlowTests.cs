/*
 * Runs battle royales between a simulated client and its servers, and checks fees, prizes, the
 * waiting room and lost connections. EnterRoom is the common way in: it picks the first class and
 * returns the gold held before. From there, a test leaves the room, breaks a connection or lets a
 * batting bot play until the result popup shows its exit button. Play, Room and Result look up the
 * current screen at each use and are null while it is closed, so waiting for them also follows the
 * change from one screen to the next.
 */
using Engine;
using Server;
using SwingvaleGame;
using Tamrik;

/// <summary>Tests whole battle royales, from the class selection to the prize.</summary>
public sealed class RoyaleFlowTests : IDisposable
{
    readonly OnlinePlayer player = new();

    static InGameController? Play => Get<InGameController>();

    static BattleRoyaleMatchingPopupUI? Room => UIManager.Instance.GetPopupComponent<BattleRoyaleMatchingPopupUI>();

    static BattleRoyaleResultPopupUI? Result => UIManager.Instance.GetPopupComponent<BattleRoyaleResultPopupUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void BattleRoyalePrize_DependsOnFinalPlace()
    {
        var goldBefore = EnterRoom();
        player.Play(() => Play is { Playing: true }, atMost: 60);
        // The fee is taken by the time the match is played, not only at its end.
        Assert.Equal(goldBefore - Park.EntranceFee, User.Gold);
        // The player and three opponents must have four different indexes.
        Assert.Equal(4, Match.UserInfos.Append(Match.MyInfo).Select(user => user.Index).Distinct().Count());

        var batter = new TouchBattingBot(Play!);
        var scorers = new HashSet<long>();
        // The action runs at each step of the wait: it bats, and then checks the scores as long as
        // the match is in play.
        player.Play(() => Result is { BtnExit.IsActiveSelf: true }, atMost: 240, () =>
        {
            batter.Act();
            if (!Match.GamePlay)
                return;
            // Points only move between the four players, so the sum stays the same: if one gains
            // 60, the others lose 60 together. The set collects those whose score has left the
            // goal score at some time, to show that everybody took part.
            Assert.Equal(4 * Park.GoalScore, Scores.Sum(user => user.Score));
            scorers.UnionWith(Scores.Where(user => user.Score != Park.GoalScore).Select(user => user.PlayerId));
        });
        Assert.Equal(4, scorers.Count);
        Assert.True(batter.Swings > 3, $"The match stopped after {batter.Swings} balls.");
        // The place is one more than the number of players with a higher score: with scores of
        // 130, 110, 90 and 70, the player with 90 has place 3. The list in the popup starts at 0.
        var place = 1 + Scores.Count(user => user.Score > Match.MyInfo.Score);
        Assert.Equal(Match.MyInfo.NickName, Result!.PlayersByRank[place - 1].NameLabel.Text);

        player.Click(Result.BtnExit);
        player.Play(() => Get<LobbyController>() is not null && ScreenFadeManager.Instance.IsFadeEnd, atMost: 30);
        // The fee is subtracted for each place, and the prize is added: the winner gets the win
        // gold, the second gets the fee back and so ends even, and the others lose the fee.
        goldBefore += place switch { 1 => Park.WinGold, 2 => Park.EntranceFee, _ => 0 } - Park.EntranceFee;
        Assert.Equal(goldBefore, User.Gold);
        // The first check covers the gold the client has counted. This one replaces it with the
        // server's data, so both must agree.
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        Assert.Equal(goldBefore, User.Gold);
        // First place earns 3 stars, and fourth place none.
        Assert.Equal(4 - place, player.Ask(new BattleRoyaleInfoGetReq()).BattleRoyaleInfos![0].StarCount);
    }

    [Fact]
    public void LeavingWaitingRoom_CostsNoEntryFee()
    {
        var goldBefore = EnterRoom();
        player.Play(() => Room is { BackBtn.IsActiveSelf: true });
        Assert.True(player.App.Input.IdleTime < 1, "The room must be drawn at the full frame rate.");
        player.Click(Room!.BackBtn);
        player.Play(() => Room is null);
        player.Run(seconds: 2);
        Assert.True(player.App.Input.IdleTime > 1, "The frame rate must drop again after the room was closed.");
        // The second visit ends with a broken connection instead of the back button. The gold is
        // still compared with the amount before the first visit, so neither visit may cost
        // anything.
        EnterRoom();
        MatchServerConnections.Instance.BattleRoyaleClient.Connection!.Close();
        player.Play(() => Get<DefaultPopupUI>() is not null);
        player.Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => Room is null);
        User.SetUserData(player.Ask(new UserDataLoadReq()));
        Assert.Equal(goldBefore, User.Gold);
    }

    [Fact]
    public void Emoticon_DisappearsWhenItsSenderLeaves()
    {
        EnterRoom();
        // The second slot has no player ID above 0 until a rival has joined.
        player.Play(() => Room!.Users[1].PlayerId > 0);
        var rival = Room!.Users[1];
        Room.PlayEmoticon(rival.PlayerId, 0);
        var bubble = Assert.Single(rival.Emoticon.Owner.Children);
        Assert.True(bubble.IsActiveInTree);
        rival.Setting(null, fee: 0);
        Assert.False(bubble.IsActiveInTree);
    }

    /// <summary>The match starts before the servers receive the request to leave.</summary>
    [Fact]
    public void LeavingWaitingRoomTooLate_CostsEntryFee()
    {
        var goldBefore = EnterRoom();
        // Only the clock advances here, without running the game, so the client still shows the
        // waiting room when the servers start the match.
        for (var time = 0; time < 15; time++)
            player.Clock.Advance(TimeSpan.FromSeconds(1));
        // Waits in real time, for at most a minute, because the servers work on other threads.
        Assert.True(SpinWait.SpinUntil(() => player.HasServerMatch, 60_000));
        Room!.BackBtn.Clicked!();
        player.Play(() => User.Gold == goldBefore - Park.EntranceFee, atMost: 40);
    }

    /// <summary>The servers' clock is stopped, so the player can't be removed by a timeout.</summary>
    [Fact]
    public void ClosingConnection_RemovesPlayerFromMatchImmediately()
    {
        EnterRoom();
        player.Play(() => Play is { Playing: true }, atMost: 60);
        Assert.True(player.IsInMatch);
        MatchServerConnections.Instance.AllDisconnect();
        Assert.True(SpinWait.SpinUntil(() => !player.IsInMatch, 60_000), "The match goes on for a player who has disconnected.");
    }

    [Fact]
    public void LostLobbyConnection_ClosesMatchWaitingRoom()
    {
        EnterRoom();
        var lobby = WebClient.GetInstance().Client;
        // The request below must fail before the match starts, so it gets a short timeout and no retries.
        (lobby.RetryMax, lobby.TimeOut) = (0, 500);
        player.Servers.FaultToInject = static _ => new InjectedFault.RequestLost();
        Web.Request(new MailBoxListGetReq());
        player.Play(() => Get<DefaultPopupUI>() is not null);
        // Losing the lobby must also end the separate connection to the match server, or the
        // player could still be drawn into a match.
        Assert.True(MatchServerConnections.Instance.BattleRoyaleClient.GetDisconnect());
        player.Click(Get<DefaultPopupUI>()!.OKBtn);
        player.Play(() => Room is null);
    }

    [Fact]
    public void LongAbilityValue_DoesNotOverlapNextValue()
    {
        player.EnterLobby();
        player.Equip(GradeType.Legend);
        EnterRoom();
        const float iconWidth = 49;
        var (value, minus, next) = (Room!.OwnStats.Values[1], Room.OwnStats.ReductionLabels[1], Room.OwnStats.Values[2]);
        // Makes sure that the case is a hard one: the value has at least four characters and the
        // reduction is visible.
        Assert.True(value.Text.Length > 3 && minus.IsActiveSelf);
        Assert.True(value.LocalPosition.X + value.PrintedSize.X < minus.LocalPosition.X);
        // The icon stands to the left of the next value, so its width is subtracted: if that value
        // starts at 200, the reduction must end before 151.
        Assert.True(minus.LocalPosition.X + minus.PrintedSize.X < next.LocalPosition.X - iconWidth);
    }

    [Fact]
    public void ShortDisconnect_DoesNotEndBattleRoyale()
    {
        EnterRoom();
        player.Play(() => Play is { Playing: true }, atMost: 60);
        var batter = new TouchBattingBot(Play!);
        // Waits for some scores first, so the connection breaks in the middle of the match. The
        // same bot then bats on until the result appears.
        player.Play(() => Play!.ScoreCount > 1, atMost: 60, batter.Act);
        MatchServerConnections.Instance.BattleRoyaleClient.Connection!.Close();
        player.Play(() => Result is { BtnExit.IsActiveSelf: true }, atMost: 240, batter.Act);
    }

    /// <summary>
    /// The first entry must be the class that EnterRoom selects, because the fees and prizes are
    /// checked against it.
    /// </summary>
    static SwingvaleTable.BaseballStadium Park =>
        Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale)[0];

    static IEnumerable<PVPUserInfo> Scores => Match.UserInfos.Append(Match.MyInfo);

    static T? Get<T>() where T : Component => App.Current.Scenes.Get<T>();

    /// <summary>Enters a waiting room, and returns the player's gold before entering.</summary>
    long EnterRoom()
    {
        var classes = player.Open<BattleRoyaleSelectUI>(LobbyPage.BattleRoyaleSelect);
        // Must be read before the click, because joining can lead to the fee being charged.
        var goldBefore = User.Gold;
        player.Click(classes.Items[0].PlayButton);
        player.Play(() => Room is not null);
        return goldBefore;
    }
}
