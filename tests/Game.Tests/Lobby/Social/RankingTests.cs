using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the ranking page with real servers.</summary>
public sealed class RankingTests : IDisposable
{
    readonly OnlinePlayer player = new();

    public RankingTests()
    {
        player.EnterLobby();
        player.Play(() => LobbyController.Current is { Home: not null });
        player.Ask(new WorldFlagChangeReq { Country = "KR" });
        User.Country = "KR";
        player.WinDuel();
        Screens.ClearPopup();
        LobbyController.Current!.ChangePage(LobbyPage.Ranking);
        player.Play(() => Page is not null);
    }

    static UIManager Screens => UIManager.Instance;

    static LobbyRankingUI? Page => LobbyController.Current!.GetPage<LobbyRankingUI>(LobbyPage.Ranking);

    static RankingList List => Page!.Owner.GetInChildren<RankingList>()!;

    public void Dispose() => player.Dispose();

    [Fact]
    public void EveryRankingTab_ShowsPlayersOwnEntry()
    {
        for (var tab = 0; tab < 4; tab++)
        {
            Page!.SetTab(tab);
            player.Play(() => !List.Wait.IsActiveSelf && Rows().Any(row => row.IsActiveSelf));
            player.Run(seconds: 0.5f);
            Assert.False(List.EmptyMessage.Owner.IsActiveSelf);
            Assert.Contains(
                Rows(),
                row => row.IsActiveSelf && row.GetAllInChildren<Image>().Any(
                    image => image is { IsActiveInTree: true, SpriteName: "c_bar_me" }));
            // The friends tab (index 3) shows no rank, because the player has no friends.
            Assert.Equal(tab == 3, Page.RankingTab[tab].RankLabel.Text.Length == 0);
            // The country tab (index 2) also shows the player's rank within the country.
            Assert.Equal(tab == 2, Page.RankingTab[tab].OwnRank.Text.Length > 0);
        }
    }

    [Fact]
    public void HiddenRankingPage_HasNoClickableButton()
    {
        Page!.SetTab(3);
        player.Run(seconds: 1);
        var actionButton = Page.Owner.GetInChildren<SeasonCountdownPanel>()!.ActionButton;
        LobbyController.Current!.ChangePage(LobbyPage.Home);
        player.Run(seconds: 2);
        Assert.False(actionButton.Touch.IsShown);
    }

    [Fact]
    public void LeagueRanking_ShowsHowManyRanksPlayerNeedsForPromotion()
    {
        player.Play(() => Rows().Any(row => row.IsActiveSelf));
        var league = player.Ask(new LeagueRankGetReq()).CurrentLeagueInfo!;
        var lines = new LeagueSeasonRules(Tables.LeagueGradeTable.Get(league.Grade)!, league.Ranks!.Count);
        var places = Enumerable.Range(0, league.Rank).First(places => lines.GetNextGrade(league.Rank - places) > league.Grade);
        Assert.Equal(
            TextOf(SysMessageType.Ranking_PlacesToRise, places), Page!.Owner.GetInChildren<OwnRankPanel>()!.NoteLabel.Text);
    }

    [Fact]
    public void ClickOnRankingEntry_OpensProfileOfThatPlayer()
    {
        player.Play(() => Rows().Any(row => row.IsActiveSelf));
        player.Run(seconds: 1);
        var row = List.Owner.GetAllInChildren<RankingRow>()
            .First(
                row => row.Owner.IsActiveInTree && row.Back.SpriteName == "c_bar_you" && List.Rows.List.Covers(
                    row.Back.ScreenPosition));
        player.Click((Button)row.Owner.Parent!);
        player.Play(() => Screens.GetPopupComponent<ProfilePopupUI>() is not null);
        Assert.Equal(row.NickName.Text, Screens.GetPopupComponent<ProfilePopupUI>()!.NickName.Text);
    }

    /// <summary>The two other batters are chosen by the game, and must differ from the player's.</summary>
    [Fact]
    public void FriendsPage_ShowsPlayersBatterAndTwoOtherBatters()
    {
        // This gives the player all batters, so that another one can be chosen below.
        player.EquipAtRandom(new Random(1));
        var styles = Look();
        var other = User.BatterCards.First(card => card.GetBasic()!.Style == styles[^1]);
        player.Ask(new CardEquipReq { CardType = CardType.Batter, BatterBasicId = other.BasicId, BesBasicId = other.BasicId });
        Look();

        string[] Look()
        {
            foreach (var page in new[] { LobbyPage.Home, LobbyPage.Ranking })
            {
                LobbyController.Current!.ChangePage(page);
                player.Run(seconds: 1);
            }
            Page!.SetTab(3);
            player.Run(seconds: 2);
            string[] present = [.. Page.Owner.GetAllInChildren<BatterModelView>().Select(static batter => batter.Style)];
            Assert.Equal(3, present.Distinct().Count());
            Assert.Equal(User.GetCurrentBatterCard()!.GetBasic()!.Style, present[0]);
            return present;
        }
    }

    [Fact]
    public void OwnRankingEntry_ShowsNewProfilePicture()
    {
        player.Play(() => OwnRow() is not null);
        ProfilePopupUI.OpenOwn();
        PhotoChangePopupUI.Open(Screens.GetPopupComponent<ProfilePopupUI>());
        var choice = Screens.GetPopupComponent<PhotoChangePopupUI>()!;
        choice.Items[0].Button.Clicked!();
        choice.BtnConfirm.Clicked!();
        player.Play(() => Screens.GetPopupCount() == 1);
        Assert.Contains("char_default", OwnRow()!.Photo.Photo.Picture!.Name);
    }

    [Fact]
    public void DisplayedRanking_UpdatesWhenTrophiesChange()
    {
        Page!.SetTab(1);
        player.Play(() => OwnRow() is not null);
        player.SetMaxTrophies(Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[^1]);
        player.Play(() => OwnRow()?.Value.Text == $"{User.Trophy:n0}");
    }

    [Theory]
    [InlineData(LobbyPage.Ranking)]
    [InlineData(LobbyPage.Home)]
    public void RankOnLeagueTab_DisappearsWhenSeasonEnds(LobbyPage page)
    {
        var league = Page!.RankingTab[0];
        player.Play(() => league.RankLabel.Text.Length > 0);
        Page.SetTab(1);
        player.Play(() => Page.RankingTab[1].RankLabel.Text.Length > 0);
        LobbyController.Current!.ChangePage(page);
        player.AdvanceTime(Global.Instance.LeagueRemainTime.Time);
        player.Play(
            static () => Screens.GetPopupComponent<LeagueEndPopupUI>() is not null, atMost: 30,
            static () => Screens.GetPopupComponent<AttendancePopup>()?.Owner.Destroy());
        Assert.Equal("", league.RankLabel.Text);
    }

    [Fact]
    public void FailedRankingRequest_CanBeRepeated()
    {
        player.Servers.FaultToInject = request =>
            request is GlobalRankGetReq ? new InjectedFault.Refused(Result.UnknownError) : null;
        Page!.SetTab(1);
        player.Play(() => List.Retry.IsActiveSelf);
        player.Servers.FaultToInject = null;
        Screens.ClearPopup();
        player.Run(seconds: 0.2f);
        player.Click(List.Retry);
        player.Play(() => Rows().Any(row => row.IsActiveSelf));
    }

    /// <summary>Players in both lists appear once. A divider shows how many ranks are missing between the lists.</summary>
    [Theory]
    [InlineData(100, 98, 104, "98 99 100 101 102 103 104")]
    [InlineData(100, 498, 500, "98 99 100 (397) 498 499 500")]
    [InlineData(0, 5, 6, "(4) 5 6")]
    public void TopAndNearbyRanks_AreMergedIntoOneList(int top, int from, int to, string end)
    {
        var items = RankingEntryFactory.Join(
            Ranks(1, top), Ranks(from, to), rank => rank.Rank, static (rank, _) => RankingEntryFactory.Of(rank));
        var texts = items.Select(item => item switch
        {
            PlayerRankingEntry one => $"{one.Rank}",
            RankingDivider gap => $"({gap.Gap})",
            _ => "?",
        }).ToList();
        Assert.Equal(end, string.Join(' ', texts.Skip(Math.Max(0, top - 3))));

        static List<GlobalRank> Ranks(int from, int to) =>
            [.. Enumerable.Range(from, to - from + 1).Select(place => new GlobalRank { Rank = place, Suid = -place })];
    }

    static RankingRow? OwnRow() => List.Owner.GetAllInChildren<RankingRow>().FirstOrDefault(
        static row => row is { Owner.IsActiveInTree: true, Back.SpriteName: "c_bar_me" });

    static IEnumerable<SceneObject> Rows() => List.Rows.List.Content.Children;
}
