using Engine;
using SwingvaleGame;

/// <summary>Tests automatic actions in the lobby, for example on entry or after the computer has slept.</summary>
public sealed class LobbyEntryTests
{
    [Fact]
    public void EnteringLobby_SendsEachRequestOnce()
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.Run(1);
        Assert.Equal(["LeagueRankGet", "GlobalRankEndCheck", "AccessReward", "Notice", "MailBoxListGet"], player.Events);

        player.Events.Clear();
        player.GoTo(LobbyPage.GameModeSelect);
        player.GoTo(LobbyPage.Home);
        player.Run(1);
        Assert.Equal(["GameModeSelectInfo"], player.Events);
    }

    [Fact]
    public void EnteringLobbyAfterMatch_LoadsPlayerDataFirst()
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        LobbyTestPlayer.CardOf(SysMessageType.Stadium_Practice).PlayButton.Clicked!();
        player.Play(() => LobbyTestPlayer.Get<InGameController>() is { Playing: true }, atMost: 60);
        var batter = new TouchBattingBot(LobbyTestPlayer.Get<InGameController>());
        player.Play(() => LobbyTestPlayer.Get<InGameController>().State == IngameState.MatchOver, atMost: 400, batter.Act);
        player.Game.Run(seconds: 5);

        player.Events.Clear();
        LobbyTestPlayer.Get<UIPracticeResult>().LeaveButton.Clicked!();
        player.Play(() => LobbyController.Current is { CurrentPage: LobbyPage.Home });
        player.WaitForEntry();
        player.Run(1);
        Assert.Equal(
            [
                "UserDataLoad", "LeagueRankGet", "GlobalRankEndCheck", "QuestUpdateInfo", "AccessReward", "Notice",
                "MailBoxListGet",
            ],
            player.Events);
    }

    [Fact]
    public void ReloadingPlayerDataWhileLobbyLoads_CausesNoError()
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        LobbyTestPlayer.CardOf(SysMessageType.Stadium_Practice).PlayButton.Clicked!();
        player.Play(() => LobbyTestPlayer.Get<InGameController>() is { Playing: true }, atMost: 60);
        Global.Instance.GoLobby(LobbyPage.Home);
        player.Play(() => LobbyController.Current is { TopUI: null }, atMost: 60);
        player.Game.ReloadData();
        Assert.Null(LobbyTestPlayer.Lobby.TopUI);
        player.WaitForEntry();
    }

    [Theory]
    [InlineData(299, "RemainTimeGet QuestUpdateInfo", LobbyPage.Home)]
    [InlineData(301, "", null)]
    public void ComputerSleep_ReturnsToTitleScreenAfterFiveMinutes(int seconds, string requests, LobbyPage? page)
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.Run(1);
        player.Events.Clear();
        player.Game.Sleep(TimeSpan.FromSeconds(seconds));
        player.Run(0.2f);
        Assert.Equal(requests, string.Join(' ', player.Events));
        if (page is null)
            player.Play(() => ControllerManager.Instance.CurrentState == GameState.Title);
        else
            Assert.Equal(page, LobbyTestPlayer.Lobby.CurrentPage);
    }

    [Fact]
    public void ReturnToTitleScreen_StopsFurtherServerRequests()
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.Run(1);
        player.Events.Clear();
        Global.Instance.ReturnToTitle();
        Web.Request(new MailBoxListGetReq());
        player.Run(0.2f);
        Assert.Empty(player.Events);
    }

    [Theory]
    [InlineData(9, "")]
    [InlineData(11, "RemainTimeGet QuestUpdateInfo")]
    public void ComputerSleepOverTenSeconds_UpdatesCountdowns(int seconds, string requests)
    {
        using var player = new LobbyTestPlayer();
        player.WaitForEntry();
        player.Run(1);
        player.Events.Clear();
        player.Game.Clock.Advance(TimeSpan.FromSeconds(seconds));
        player.Run(0.2f);
        Assert.Equal(requests, string.Join(' ', player.Events));
    }

    [Theory]
    [InlineData(4, 0, null)]
    [InlineData(7, 0, 1)]
    [InlineData(7, 1, null)]
    [InlineData(12, 1, 2)]
    [InlineData(12, 2, null)]
    public void ReviewPrompt_AppearsAtMostTwice(int wins, int promptCount, int? next) =>
        Assert.Equal(next, ReviewAndSignInPrompts.GetNextReview(wins, promptCount));

    [Theory]
    [InlineData(3, 0, 1)]
    [InlineData(3, 1, null)]
    [InlineData(9, 1, 2)]
    [InlineData(15, 2, null)]
    [InlineData(25, 0, 3)]
    [InlineData(25, 3, null)]
    public void AccountLinkPrompt_AppearsAtMostThreeTimes(int games, int promptCount, int? next) =>
        Assert.Equal(next, ReviewAndSignInPrompts.GetNextLink(games, promptCount));

    [Theory]
    [InlineData(ItemKind.Gold, 150_000, CoinBurstSize.Large, 70)]
    [InlineData(ItemKind.Gold, 2_000, CoinBurstSize.Large, 10)]
    [InlineData(ItemKind.Gold, 7, CoinBurstSize.Small, 7)]
    [InlineData(ItemKind.Gold, 50, CoinBurstSize.Small, 10)]
    [InlineData(ItemKind.Cash, 5_001, CoinBurstSize.Large, 80)]
    [InlineData(ItemKind.Cash, 80, CoinBurstSize.Large, 20)]
    [InlineData(ItemKind.Cash, 70, CoinBurstSize.Large, 10)]
    public void LargerReward_ShowsMoreFlyingCoins(ItemKind kind, int amount, CoinBurstSize burst, int pieces) =>
        Assert.Equal(pieces, Currency.Of(kind)!.GetParticleCount(amount, burst));
}
