using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the end of seasons with real servers.</summary>
public sealed class SeasonEndTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public SeasonEndTests()
    {
        player.EnterLobby();
        player.Play(() => LobbyController.Current is { Home: not null });
    }

    /// <summary>The final rank that the league's window has shown.</summary>
    int place;

    static UIManager Screens => UIManager.Instance;

    static LeagueRankGetRes End => new()
    {
        BeforeLeagueInfo = new() { LeagueDate = new(2026, 1, 5), Grade = LeagueGrade.Pro2, Rank = 9 },
        CurrentLeagueInfo = new() { LeagueDate = new(2026, 1, 12), Grade = LeagueGrade.Pro3, Rank = 60, Ranks = [] },
    };

    public void Dispose() => player.Dispose();

    [Fact]
    public void LeagueAndWorldResults_AppearInTurnAndPayRewardsOnce()
    {
        Global.Instance.ReviewCount = ReviewAndSignInPrompts.ReviewDone;
        for (var i = 0; i < 30; i++)
            player.WinDuel();
        var lines = new LeagueSeasonRules(Tables.LeagueGradeTable.Get(LeagueGrade.Rookie)!, League().Ranks!.Count);
        player.Clock.Advance(player.Ask(new GlobalRankEndCheckReq()).RemainTime + TimeSpan.FromDays(7));

        Assert.Equal(["LeagueEndPopupUI", "BoxOpenEffectUI", "GlobalEndPopupUI", "Attendance"], RestartAndReadWindows().Take(4));
        Assert.Equal(lines.GetNextGrade(place), User.ProfileData.LeagueGrade);
        Assert.Equal(League().Grade, User.ProfileData.LeagueGrade);
        Assert.Equal(player.Ask(new UserDataLoadReq()).Player!.TotalFreeGold, User.FreeGold);
        Assert.Empty(RestartAndReadWindows());
        player.DateError = TimeSpan.FromDays(-5000);
        Assert.Empty(RestartAndReadWindows());
    }

    /// <summary>After the promotion, other players win matches, so the player's rank in the new league falls.</summary>
    [Fact]
    public void Profile_ShowsCurrentLeagueRankAfterPromotion()
    {
        for (var i = 0; i < 30; i++)
            player.WinDuel();
        player.Clock.Advance(player.Ask(new LeagueRankGetReq()).CurrentLeagueRemainTime);
        RestartAndReadWindows();
        player.WinDuel();
        var first = League().Rank;
        player.AdvanceTime(TimeSpan.FromDays(2));
        player.Play(static () => NewPlayerSetup.IsLobbyReady, atMost: 60, () => NewPlayerSetup.ClosePopups(player.App));
        player.Open<LobbyRankingUI>(LobbyPage.Ranking);
        player.Run(seconds: 2);
        ProfilePopupUI.OpenOwn();
        player.Run(seconds: 0.5f);
        var now = League().Rank;
        Assert.True(now > first);
        Assert.EndsWith($" {Common.GetRankingStr(now)}", Screens.GetPopupComponent<ProfilePopupUI>()!.Record.LeagueBest.Text);
    }

    [Fact]
    public void SeasonResult_CannotBeClosedInFirstSecond()
    {
        var rankUp = LobbyController.Current!.BottomUI.RankUp;
        rankUp.Show();
        SeasonPopups.Show(End);
        Assert.False(rankUp.IsActiveSelf);
        player.Play(() => Screens.GetPopupComponent<LeagueEndPopupUI>() is not null);
        var end = Screens.GetPopupComponent<LeagueEndPopupUI>()!;
        player.Run(seconds: 0.5f);
        end.Screen.Ok.Clicked!();
        player.Run(seconds: 0.1f);
        Assert.True(end.Alive());
        player.Run(seconds: 0.5f);
        end.Screen.Ok.Clicked!();
        player.Run(seconds: 0.1f);
        Assert.False(end.Alive());

        SeasonPopups.Show(End);
        player.WaitUntilIdle();
        Assert.Null(Screens.GetPopupComponent<LeagueEndPopupUI>());
    }

    /// <summary>The response reports the end of a league, but contains no result.</summary>
    [Fact]
    public void LeagueEndWithoutResult_OpensNoResultWindow()
    {
        Assert.True(new LeagueData(new()).IsLeagueEnd());
        Assert.False(new LeagueData(new() { CurrentLeagueInfo = End.CurrentLeagueInfo }).IsLeagueEnd());
        SeasonPopups.Show(new());
        player.WaitUntilIdle();
        Assert.Null(Screens.GetPopupComponent<LeagueEndPopupUI>());
    }

    /// <summary>The servers convert the excess cards into gold before the game shows the box.</summary>
    [Fact]
    public void LeagueRewardBox_ShowsGoldForExcessCards()
    {
        const int lying = 500, surplus = 3;
        var card = User.EquipmentCards.First(static card => !card.Lock);
        var worth = surplus * Tables.CardMaxLevelTable.Get(card.Grade)!.Reward;
        player.SetMaxLevel(card);
        var end = End;
        end.RewardBoxType = Swingvale.RewardBoxType.GoldBox;
        end.Rewards = new()
        {
            Gold = lying + worth,
            Items =
            [
                new() { ItemType = ItemKind.Gold, Count = lying },
                new() { ItemType = ItemKind.Equipment, BesBasicId = card.BasicId, Count = surplus },
            ],
        };
        SeasonPopups.Show(end);
        player.Play(() => Screens.GetPopupComponent<LeagueEndPopupUI>() is not null);
        player.Run(seconds: 1);
        Screens.GetPopupComponent<LeagueEndPopupUI>()!.Screen.Ok.Clicked!();
        player.Play(() => Screens.GetPopupComponent<BoxOpenEffectUI>() is not null);

        var box = Screens.GetPopupComponent<BoxOpenEffectUI>()!;
        player.Play(() => box.CardInfo.MaxGoldObject.IsActiveInTree, atMost: 20, () =>
        {
            if (!box.CardInfo.Owner.IsActiveInTree)
                box.OnTabToOpen();
        });
        Assert.Equal($"+{worth:n0}", box.CardInfo.MaxGetGold.Text);
        player.Run(seconds: 2);
        Assert.Equal($"{User.Gold:n0}", box.CardInfo.MaxTotalGold.Text);
    }

    [Theory]
    [InlineData(1, "Reward")]
    [InlineData(31, "Night")]
    public void HighRankInTopLeague_ShowsVictoryPicture(int rank, string picture)
    {
        var top = Tables.LeagueGradeTable.Container.Values.Max(static league => (LeagueGrade)league!.LeagueGradeType);
        SeasonPopups.Show(new()
        {
            BeforeLeagueInfo = new() { LeagueDate = new(2026, 1, 5), Grade = top, Rank = rank },
            CurrentLeagueInfo = new() { LeagueDate = new(2026, 1, 12), Grade = top, Rank = 60, Ranks = [] },
        });
        player.Play(() => Screens.GetPopupComponent<LeagueEndPopupUI>() is not null);
        Assert.EndsWith(picture, Screens.GetPopupComponent<LeagueEndPopupUI>()!.Screen.Background.Picture!.Name);
    }

    /// <summary>The window shows five rows, including the player's own. A dividing line takes up one of these rows.</summary>
    [Theory]
    [InlineData(1, 1, "1 2 3 4 5", 1)]
    [InlineData(8, 1, "6 7 8 9 10", 3)]
    [InlineData(8, 30, "6 7 8 9 10", 4)]
    [InlineData(12, 1, "10 11 12 - 13", 4)]
    [InlineData(14, 1, "12 - 13 14 15", 4)]
    [InlineData(60, 0, "56 57 58 59 60", 4)]
    public void RankingChange_ShowsFiveRowsAroundPlayer(int place, int won, string shown, int start)
    {
        var ranks = Enumerable.Range(1, 60)
            .Select(rank => new LeagueRank { Suid = rank == place ? User.Suid : -rank, Gold = 1000 - rank })
                .ToList();
        var league = new SwingvaleTable.LeagueGrade { PromotionRatio = 0.2f, DemotedRatio = 0.85f };
        var window = LeagueRankingChangePopupUI.GetVisibleRows(RankingEntryFactory.OfLeague(ranks, new(league, ranks.Count)));
        Assert.Equal(shown, string.Join(' ', window.Select(item => item is PlayerRankingEntry one ? $"{one.Rank}" : "-")));
        Assert.Equal(start, LeagueRankingChangePopupUI.GetStartRow(window, window.FindIndex(item => item.IsOwn), won));
    }

    LeagueInfo League() => player.Ask(new LeagueRankGetReq()).CurrentLeagueInfo!;

    /// <summary>Returns to the title, and reads the names of the windows that then open in the lobby, in order.</summary>
    List<string> RestartAndReadWindows()
    {
        var seen = new List<string>();
        ControllerManager.Instance.ChangeState(GameState.Title);
        player.Play(() => LobbyController.Current is null);
        player.Play(
            () => LobbyController.Current is { Entry.IsDataCheck: true } && Screens.GetPopupCount() == 0,
            atMost: 90, () =>
            {
                if (LobbyController.Current is not null && Screens.GetCurrentPopup() is { } popup
                    && seen.LastOrDefault() != popup.Name)
                {
                    seen.Add(popup.Name);
                }

                if (Screens.GetPopupComponent<LeagueEndPopupUI>() is { } end)
                    place = int.TryParse(end.Screen.Tiles[0].Value.Text.AsSpan().TrimEnd("stndrh"), out var rank) ? rank : 0;
                NewPlayerSetup.PressExpectedButton(player.App);
            });
        return seen;
    }
}
