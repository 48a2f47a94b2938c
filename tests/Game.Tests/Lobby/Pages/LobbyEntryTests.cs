using Engine;
using SwingvaleGame;

/// <summary>Tests what happens automatically when a player enters the lobby.</summary>
public sealed class LobbyEntryTests
{
    [Fact]
    public void FromTheTitleTheLobbyAsksForItsNewsOnce()
    {
        using var visitor = new LobbyVisitor();
        visitor.Settle();
        visitor.Run(1);
        Assert.Equal(["LeagueRankGet", "GlobalRankEndCheck", "AccessReward", "Notice", "MailBoxListGet"], visitor.Seen);

        visitor.Seen.Clear();
        visitor.GoTo(LobbyPage.GameModeSelect);
        visitor.GoTo(LobbyPage.Home);
        visitor.Run(1);
        Assert.Equal(["GameModeSelectInfo"], visitor.Seen); // the page's own request
    }

    [Fact]
    public void AfterPlayThePlayersDataComesFirst()
    {
        using var visitor = new LobbyVisitor();
        visitor.Settle();
        visitor.GoTo(LobbyPage.GameModeSelect);
        LobbyVisitor.CardOf(SysMessageType.Stadium_Practice).BtnPlay.Clicked!();
        visitor.Play(() => LobbyVisitor.Get<InGameController>() is { Playing: true }, atMost: 60);
        var batter = new ScriptedBatter(LobbyVisitor.Get<InGameController>());
        visitor.Play(() => LobbyVisitor.Get<InGameController>().State == IngameState.MatchOver, atMost: 400, batter.Act);
        visitor.Game.Run(seconds: 5);

        visitor.Seen.Clear();
        LobbyVisitor.Get<UIPracticeResult>().BtnLeave.Clicked!();
        visitor.Play(() => LobbyController.Current is { CurrentPage: LobbyPage.Home });
        visitor.Settle();
        visitor.Run(1);
        Assert.Equal(
            [
                "UserDataLoad", "LeagueRankGet", "GlobalRankEndCheck", "QuestUpdateInfo", "AccessReward", "Notice",
                "MailBoxListGet",
            ],
            visitor.Seen);
    }

    [Fact]
    public void WhatComesAnewWhileTheLobbyLoadsWaitsForItsScreens()
    {
        using var visitor = new LobbyVisitor();
        visitor.Settle();
        visitor.GoTo(LobbyPage.GameModeSelect);
        LobbyVisitor.CardOf(SysMessageType.Stadium_Practice).BtnPlay.Clicked!();
        visitor.Play(() => LobbyVisitor.Get<InGameController>() is { Playing: true }, atMost: 60);
        Global.Instance.GoLobby(LobbyPage.Home);
        visitor.Play(() => LobbyController.Current is { TopUI: null }, atMost: 60);
        visitor.Game.LookAgain();
        Assert.Null(LobbyVisitor.Lobby.TopUI);
        visitor.Settle();
    }

    [Theory]
    [InlineData(299, "RemainTimeGet QuestUpdateInfo", LobbyPage.Home)]
    [InlineData(301, "", null)]
    public void AShortPauseSetsTheClocksAndALongOneEndsInTheTitle(int seconds, string asked, LobbyPage? page)
    {
        using var visitor = new LobbyVisitor();
        visitor.Settle();
        visitor.Run(1);
        visitor.Seen.Clear();
        visitor.Game.Sleep(TimeSpan.FromSeconds(seconds));
        visitor.Run(0.2f);
        Assert.Equal(asked, string.Join(' ', visitor.Seen));
        if (page is null)
            visitor.Play(() => ControllerManager.Instance.CurrentState == GameState.Title);
        else
            Assert.Equal(page, LobbyVisitor.Lobby.CurrentPage);
    }

    [Fact]
    public void OnTheWayBackToTheTitleNothingIsAskedAnyMore()
    {
        using var visitor = new LobbyVisitor();
        visitor.Settle();
        visitor.Run(1);
        visitor.Seen.Clear();
        Global.Instance.ReturnToTitle();
        Web.Request(new MailBoxListGetReq());
        visitor.Run(0.2f);
        Assert.Empty(visitor.Seen);
    }

    [Theory]
    [InlineData(9, "")]
    [InlineData(11, "RemainTimeGet QuestUpdateInfo")]
    public void AComputerThatSleptCountsAsAPause(int seconds, string asked)
    {
        using var visitor = new LobbyVisitor();
        visitor.Settle();
        visitor.Run(1);
        visitor.Seen.Clear();
        visitor.Game.Clock.Advance(TimeSpan.FromSeconds(seconds));
        visitor.Run(0.2f);
        Assert.Equal(asked, string.Join(' ', visitor.Seen));
    }

    [Theory]
    [InlineData(4, 0, null)]
    [InlineData(7, 0, 1)]
    [InlineData(7, 1, null)]
    [InlineData(12, 1, 2)]
    [InlineData(12, 2, null)]
    public void WinnersAreAskedForAReviewTwiceAtMost(int wins, int asked, int? next) =>
        Assert.Equal(next, EntryPrompts.NextReview(wins, asked));

    [Theory]
    [InlineData(3, 0, 1)]
    [InlineData(3, 1, null)]
    [InlineData(9, 1, 2)]
    [InlineData(15, 2, null)]
    [InlineData(25, 0, 3)]
    [InlineData(25, 3, null)]
    public void GuestsAreAskedToTieTheirAccountThreeTimesAtMost(int games, int asked, int? next) =>
        Assert.Equal(next, EntryPrompts.NextLink(games, asked));

    [Theory]
    [InlineData(ItemKind.Gold, 150_000, CoinBurst.Large, 70)]
    [InlineData(ItemKind.Gold, 2_000, CoinBurst.Large, 10)]
    [InlineData(ItemKind.Gold, 7, CoinBurst.Small, 7)]
    [InlineData(ItemKind.Gold, 50, CoinBurst.Small, 10)]
    [InlineData(ItemKind.Cash, 5_001, CoinBurst.Large, 80)]
    [InlineData(ItemKind.Cash, 80, CoinBurst.Large, 20)]
    [InlineData(ItemKind.Cash, 70, CoinBurst.Large, 10)]
    public void LargeGainsFlyInMorePieces(ItemKind what, int amount, CoinBurst burst, int pieces) =>
        Assert.Equal(pieces, Currency.Of(what)!.PiecesOf(amount, burst));
}
