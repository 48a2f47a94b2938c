using Engine;
using SwingvaleGame;

/// <summary>The ends of seasons as the player sees them, against the real servers.</summary>
public sealed class SeasonTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public SeasonTests()
    {
        player.ComeIn();
        player.Play(() => LobbyController.Current is { Home: not null });
    }

    static UIManager Screens => UIManager.Instance;

    public void Dispose() => player.Dispose();

    [Fact]
    public void BothSeasonsEndInOneNightAndEachIsToldInItsTurnAndPaidOnce()
    {
        for (var i = 0; i < 30; i++)
            player.WinDuel();
        SeasonPopups.Show(player.Ask(new LeagueRankGetReq()));
        var world = player.Ask(new GlobalRankEndCheckReq());
        Screens.ClearPopup();
        player.Clock.Advance(world.RemainTime + TimeSpan.FromDays(7));

        var answer = player.Ask(new LeagueRankGetReq());
        SeasonPopups.Show(answer);
        var end = Screens.GetPopupComponent<LeagueEndPopupUI>()!;
        var lines = new LeagueLines(TableManager.Instance.LeagueGradeTable.Get(answer.BeforeLeagueInfo!.Grade)!, answer.CurrentLeagueInfo!.Ranks!.Count);
        Assert.Equal(lines.NextGrade(answer.BeforeLeagueInfo.Rank), answer.CurrentLeagueInfo.Grade);
        Assert.Equal(answer.CurrentLeagueInfo.Grade, UserData.Instance.ProfileData.LeagueGrade);

        // A click in the first second is the end of another one.
        player.App.Run(seconds: 0.5f);
        end.Screen.Ok.Clicked!();
        Assert.True(end.Alive());
        player.App.Run(seconds: 1);
        end.Screen.Ok.Clicked!();
        player.Play(() => Screens.GetPopupComponent<BoxOpenEffectUI>() is not null);
        player.Play(() => Screens.GetPopupCount() == 0, atMost: 60, () => Screens.GetPopupComponent<BoxOpenEffectUI>()?.OnTabToOpen());
        Assert.Equal(player.Ask(new UserDataLoadReq()).Player!.TotalFreeGold, UserData.Instance.FreeGold);

        SeasonPopups.Show(answer);
        Assert.Null(Screens.GetPopupComponent<LeagueEndPopupUI>());
        GlobalRankEndPopupUI.Show(player.Ask(new GlobalRankEndCheckReq()));
        Assert.NotNull(Screens.GetPopupComponent<GlobalRankEndPopupUI>());
        Assert.False(player.Ask(new GlobalRankEndCheckReq()).IsEnded);
    }

    /// <summary>The player with two above and two below; at the ends of the group those that there are. A line takes a row.</summary>
    [Theory]
    [InlineData(1, "1 2 3 4 5")]
    [InlineData(8, "6 7 8 9 10")]
    [InlineData(12, "10 11 12 - 13")]
    [InlineData(60, "56 57 58 59 60")]
    public void AClimbShowsTheNeighbours(int place, string shown)
    {
        var ranks = Enumerable.Range(1, 60)
            .Select(rank => new Swingvale.LeagueRank { Suid = rank == place ? UserData.Instance.Suid : -rank, Gold = 1000 - rank }).ToList();
        var league = TableManager.Instance.LeagueGradeTable.Get(Swingvale.LeagueGrade.Pro3)!; // the best twelve rise
        var window = LeagueRankingChangePopupUI.Window(RankItems.OfLeague(ranks, new(league, ranks.Count)));
        Assert.Equal(shown, string.Join(' ', window.Select(item => item is RankedPlayer one ? $"{one.Place}" : "-")));
    }
}
