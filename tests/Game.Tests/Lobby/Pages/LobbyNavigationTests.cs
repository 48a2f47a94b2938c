using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

public sealed class LobbyNavigationTests : IDisposable
{
    readonly LobbyTestPlayer player = new();

    static CardCarousel Row => LobbyTestPlayer.Get<LobbyStadiumUI>().Carousel;

    public void Dispose() => player.Dispose();

    [Fact]
    public void BackKey_ReturnsToHomePageAndThenAsksToQuit()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.StadiumSelect);
        Assert.Equal(["GameModeSelect", "Home"], [PressBack(), PressBack()]);
        Assert.NotEmpty(User.DailyChallenge.BatterIds);
        player.Events.Clear();
        PressBack();
        Assert.Equal(["DefaultPopup"], player.Events);
    }

    [Theory]
    [InlineData(true, LobbyPage.StadiumSelect)]
    [InlineData(false, LobbyPage.Home)]
    public void UnrankedPlayer_CanOpenBallparkPageFromSeasonResult(bool likes, LobbyPage page)
    {
        player.WaitForEntry();
        GlobalRankEndPopupUI.Show(new() { IsEnded = true, RemainTime = TimeSpan.FromDays(29) });
        player.Play(static () => UIManager.Instance.GetPopupComponent<SeasonEndScreen>() is not null);
        player.Run(1.5f);
        var season = UIManager.Instance.GetPopupComponent<SeasonEndScreen>()!;
        player.Game.Click(likes ? season.Ok : season.Close);
        player.Run(2);
        Assert.Equal((0, page), (UIManager.Instance.GetPopupCount(), LobbyTestPlayer.Lobby.CurrentPage));
    }

    /// <summary>Players who haven't chosen a picture are shown with their batter's face.</summary>
    [Fact]
    public void HomeAndGameModePages_ShowSelectedBatter()
    {
        const int tobi = 31002;
        player.Game.SendMail((ItemKind.Batter, tobi, 1));
        player.Game.Ask(new MailBoxListGetReq());
        player.Game.Ask(new MailBoxRewardAcceptReq { Seq = User.Mails.Find(static mail => mail.ItemId == tobi)!.Seq });
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        GoToFriends();
        player.GoTo(LobbyPage.Card);
        player.Game.Ask(new CardEquipReq { CardType = CardType.Batter, BatterBasicId = tobi, BesBasicId = tobi });
        player.GoTo(LobbyPage.Home);
        Assert.EndsWith("Tobi", LobbyTestPlayer.Lobby.TopUI.Photo.Photo.Picture!.Name);

        player.GoTo(LobbyPage.GameModeSelect);
        var duel = LobbyTestPlayer.Get<LobbyModeSelectUI>().Items.Single(item => item.Kind.Name == SysMessageType.Mode_Duel);
        Assert.Contains(duel.ParkPicture.Owner.GetAllInChildren<Image>(), image => image.Picture?.Name.Contains("Tobi") == true);

        GoToFriends();
        Assert.DoesNotContain("Tobi", LobbyTestPlayer.Get<LobbyFriendRankUI>().Companions.Select(static friend => friend.Style));

        void GoToFriends()
        {
            player.GoTo(LobbyPage.Ranking);
            LobbyTestPlayer.Get<LobbyRankingUI>().SetTab(3);
            player.Run(1);
        }
    }

    [Fact]
    public void PageChange_BlocksClicksAndReusesLoadedPages()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        var modes = LobbyTestPlayer.Get<LobbyModeSelectUI>();
        LobbyTestPlayer.Lobby.ChangePage(LobbyPage.Home);
        player.Run(0.1f);
        Assert.Equal(
            "TouchCover",
            player.Game.App.PointerEvents.FindUnder(default)?.Parent?.Name
                ?? player.Game.App.PointerEvents.FindUnder(default)?.Name);
        player.Run(0.5f);
        player.GoTo(LobbyPage.GameModeSelect);
        Assert.Same(modes, LobbyTestPlayer.Get<LobbyModeSelectUI>());
    }

    [Fact]
    public void Button_ReactsToClickWhilePageFadesIn()
    {
        player.WaitForEntry();
        LobbyTestPlayer.Lobby.ChangePage(LobbyPage.GameModeSelect);
        player.Play(static () => LobbyTestPlayer.Lobby.CurrentPage == LobbyPage.GameModeSelect);
        var (app, page) = (player.Game.App, LobbyTestPlayer.Get<LobbyModeSelectUI>());
        app.Step(LobbyBaseUI.FadeTime / 2);
        var (play, clicks) = (page.Items[page.Carousel.Current].PlayButton, 0);
        play.Clicked = () => clicks++;
        app.Input.Report(InputState.Mouse, TouchPhase.Began, play.ScreenPosition);
        app.Input.Report(InputState.Mouse, TouchPhase.Ended, play.ScreenPosition);
        app.Step(1);
        app.Step(1);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void RewardBadgesAndGold_UpdateWhilePageIsOpen()
    {
        player.WaitForEntry();
        player.Run(2);
        var (user, bar, top) = (User, LobbyTestPlayer.Lobby.BottomUI, LobbyTestPlayer.Lobby.TopUI);
        var waiting = int.TryParse(bar.Tabs[0].Notice.Text, out var count) ? count : 0;
        user.WinBoxStarCount = Global.WinboxStarMax;
        user.IsMaxTrophyReward = true;
        user.SetGold(user.Gold + 700, 0);
        player.Run(3);
        Assert.Equal($"{waiting + 1}", bar.Tabs[0].Notice.Text);
        Assert.True(LobbyTestPlayer.Lobby.Home!.Card.IsRewardObject.IsActiveSelf);
        Assert.Equal($"{user.Gold:n0}", top.Gold.Text);
    }

    [Theory]
    [InlineData("drag", 1)]
    [InlineData("fling", 4)]
    [InlineData("wheel", 1)]
    [InlineData("key", 1)]
    [InlineData("arrow", 1)]
    [InlineData("side card", 1)]
    public void BallparkCarousel_AlwaysStopsWithOneCardCentred(string by, int expected)
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.StadiumSelect);
        Assert.Equal(0, Row.Current);
        Move(by);
        player.Run(2.5f);
        Assert.Equal(expected, Row.Current);
        Assert.Equal(expected * Row.List.SnapDistance, Row.List.Offset, 0.5f);
    }

    [Fact]
    public void OneClickOnPlayButton_OpensUnselectedGameMode()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        var modes = LobbyTestPlayer.Get<LobbyModeSelectUI>();
        var royale = LobbyTestPlayer.CardOf(SysMessageType.Mode_BattleRoyale);
        Assert.NotSame(royale, modes.Items[modes.Carousel.Current]);
        var place = royale.PlayButton.ScreenPosition;
        Touch(TouchPhase.Began, place);
        Touch(TouchPhase.Ended, place);
        player.Play(() => LobbyTestPlayer.Lobby.CurrentPage == LobbyPage.BattleRoyaleSelect);
    }

    [Fact]
    public void OneClickOnReward_ClaimsRewardOfUnselectedBallpark()
    {
        player.WaitForEntry();
        foreach (var park in Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Take(2))
            player.Game.SetMaxTrophies(park);
        player.GoTo(LobbyPage.StadiumSelect);
        Assert.Equal(1, Row.Current);
        var place = LobbyTestPlayer.Get<LobbyStadiumUI>().Owner.GetInChildren<StadiumRewardUI>()!.CornerButton.ScreenPosition;
        Touch(TouchPhase.Began, place);
        Touch(TouchPhase.Ended, place);
        player.Play(() => player.Events.Contains("StadiumMaxTrophyRewardGet"));
    }

    /// <summary>The first click, beside a card's button, moves the card until the button is under the cursor.</summary>
    [Fact]
    public void SecondClick_DoesNotPressButtonThatMovedUnderCursor()
    {
        player.WaitForEntry();
        foreach (var park in Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp).Take(2))
            player.Game.SetMaxTrophies(park);
        player.Game.AddGold(10_000);
        player.GoTo(LobbyPage.StadiumSelect);
        Row.Open(0);
        player.Run(1);
        var play = Row.List.GetAllInChildren<StadiumItemUI>().ElementAt(1).PlayButton;
        var beside = play.ScreenPosition - new Vector2(play.Width * 0.4f, 0);
        Assert.True(play.IsActiveInTree && !play.Covers(beside));
        player.Game.Click(beside, rest: 0.4f);
        Assert.True(play.Covers(beside));
        player.Game.Click(beside);
        player.Run(1);
        Assert.Equal(1, Row.Current);
        Assert.DoesNotContain("LobbyBattlePopupUI", player.Events);
    }

    /// <summary>A worn mouse can send an additional click at the end of a drag. It must not press the play button.</summary>
    [Theory]
    [InlineData(SysMessageType.Mode_Duel)]
    [InlineData(SysMessageType.Mode_BattleRoyale)]
    public void DraggingGameModeCardByPlayButton_DoesNotOpenGameMode(SysMessageType mode)
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        var from = LobbyTestPlayer.CardOf(mode).PlayButton.ScreenPosition;
        var to = from + new Vector2(80, 0);
        Touch(TouchPhase.Began, from);
        foreach (var phase in new[] { TouchPhase.Moved, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Ended })
            Touch(phase, to);
        player.Run(2);
        Assert.Equal(LobbyPage.GameModeSelect, LobbyTestPlayer.Lobby.CurrentPage);
    }

    [Fact]
    public void BallparkReward_ShowsGemsBeforeBox()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.StadiumSelect);
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[0];
        User.StadiumRewards =
        [
            new(new()
            {
                StadiumId = park.StadiumId,
                RewardItems =
                [
                    new() { ItemType = ItemKind.Box, ItemId = 504, ItemCount = 1 },
                    new() { ItemType = ItemKind.Cash, ItemCount = 30 },
                ],
            }),
        ];
        var reward = LobbyTestPlayer.Get<LobbyStadiumUI>().Owner.GetInChildren<StadiumRewardUI>()!;
        reward.Setting(park, isLast: false);
        Assert.Equal(["30", "1"], reward.ItemCount.Select(static count => count.Text));
    }

    /// <summary>Announcements are repeated until they were visible long enough to be read.</summary>
    [Fact]
    public void UnreadBallparkAnnouncement_IsShownAgain()
    {
        player.WaitForEntry();
        User.StadiumNotice.AddOpenStadiums([Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[1].StadiumId]);
        LobbyTestPlayer.Lobby.UnlockAnnouncements.Check();
        player.Run(1);
        var window = UIManager.Instance.ShowMessage("Something else to read");
        player.Run(10);
        window.GoBack();
        player.Run(1);
        Assert.NotNull(News);
        player.GoTo(LobbyPage.Shop);
        Assert.Null(News);
        player.GoTo(LobbyPage.Home);
        Assert.NotNull(News);
        Global.Instance.ReturnToTitle();
        player.Play(static () => News is null);
        player.Play(static () => News is not null, atMost: 60);
        player.Run(1);
        player.Game.App.Input.ReportPointer(News.Banner.Back.ScreenPosition);
        player.Run(10);
        Assert.NotNull(News);
        player.Game.App.Input.ReportPointer(default);
        player.Run(5);
        Assert.Null(News);
    }

    [Fact]
    public void NewBallparkMessage_IsSkippedIfPlayerHasPlayedThere()
    {
        player.WaitForEntry();
        var park = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp)[1].StadiumId;
        User.Stadiums.Add(new() { StadiumId = park, Trophy = 26 });
        User.StadiumNotice.AddOpenStadiums([park]);
        LobbyTestPlayer.Lobby.UnlockAnnouncements.Check();
        player.Run(1);
        Assert.Null(News);
        Assert.Empty(User.StadiumNotice.GetOpenStadium());
    }

    [Fact]
    public void ClickOnGameModeAnnouncement_ShowsThatGameMode()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        Assert.NotEqual(LobbyModeSelectUI.Challenge, LobbyTestPlayer.Get<LobbyModeSelectUI>().Carousel.Current);
        player.GoTo(LobbyPage.Home);
        var parks = Tables.BaseballStadiumTable;
        var next = parks.GetStadiumType(StadiumType.Pvp)[1];
        User.StadiumNotice.AddOpenStadiums([parks.GetStadiumType(StadiumType.ChallengeMode)[0].StadiumId, next.StadiumId]);
        LobbyTestPlayer.Lobby.UnlockAnnouncements.Check();
        player.Run(1);
        var followed = News!;
        player.Game.Click(followed.GoButton);
        player.Play(
            () => LobbyTestPlayer.Lobby.CurrentPage == LobbyPage.GameModeSelect,
            eachFrame: () => Assert.True(News is null || News == followed, "The next news appeared too early to be read."));
        Assert.Equal(LobbyModeSelectUI.Challenge, LobbyTestPlayer.Get<LobbyModeSelectUI>().Carousel.Current);
        player.GoTo(LobbyPage.Home);
        Assert.Contains(TextOf(next.StadiumNameId), News!.Banner.Title.Text);
    }

    /// <summary>An amount that stayed visible would cover the player's balance and the button beside the balance.</summary>
    [Fact]
    public void AnimatedGoldAmount_DisappearsWhenWindowCloses()
    {
        player.WaitForEntry();
        var window = UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path)!;
        player.Run(1);
        User.GoldAni.Add(500);
        LobbyTestPlayer.Get<BalanceAnimator>().Play(Currency.Gold);
        player.Run(0.5f);
        var copy = UIManager.Instance.EffectTopPanel.GetAllInChildren<Widget>().Single(static widget => widget.Name == "Figure");
        Assert.NotEqual(LobbyTestPlayer.Get<BasicTopUI>().Gold.Parent!.Position.X, copy.Position.X, 0.001f);
        Assert.Equal(1, copy.Alpha);
        window.Destroy();
        player.Run(0.1f);
        Assert.Equal(0, copy.Alpha);
    }

    [Fact]
    public void AnimatedGemAmount_DoesNotCoverCloseButton()
    {
        player.WaitForEntry();
        var window = UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path)!;
        player.Run(1);
        User.JewelAni.Add(30);
        LobbyTestPlayer.Get<BalanceAnimator>().Play(Currency.Gems);
        player.Run(0.5f);
        var figure = UIManager.Instance.EffectTopPanel.GetAllInChildren<Widget>()
            .Single(static widget => widget.Name == "Figure");
        Assert.False(figure.Covers(PopupFrame.FindCloseButton(window)!.ScreenPosition));
    }

    [Fact]
    public void GemAnimation_DoesNotCoverTitleOfGemPurchasePopup()
    {
        player.WaitForEntry();
        var offer = UIManager.Instance.Create<InducePurchasePopupUI>(UIPanelName.Popup, InducePurchasePopupUI.Path)!;
        offer.Setting(new() { Price = 440 });
        offer.SetPurchaseGemPopup(true);
        player.Run(1);
        User.JewelAni.Add(30);
        LobbyTestPlayer.Get<BalanceAnimator>().Play(Currency.Gems);
        player.Run(0.5f);
        var figure = UIManager.Instance.EffectTopPanel.GetAllInChildren<Widget>()
            .Single(static widget => widget.Name == "Figure");
        var title = LobbyTestPlayer.Get<InducePurchaseGemPopupUI>().Title;
        const float coin = 24;
        Assert.False(figure.Covers(title.ScreenPosition + new Vector2(title.PrintedSize.X / 2, 0), coin));
    }

    static ContentsOpenNoticeUI? News => App.Current.Scenes.Get<ContentsOpenNoticeUI>();

    [Fact]
    public void LockedBallpark_ShowsHowManyTrophiesAreMissing()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.StadiumSelect);
        var parks = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        var next = parks.Where(park => park.StadiumOpenTrophy > User.Trophy).Min(park => park.StadiumOpenTrophy);
        var hints = player.Game.App.Scenes.ScreenRoot.GetAllInChildren<StadiumItemUI>().Where(card => card.IsLock)
            .Select(card => card.LockInfo.Text);
        Assert.Contains(hints, text => text.Contains($"{next - User.Trophy:n0}", StringComparison.Ordinal));
        player.Events.Clear();
        player.Game.Click(LobbyTestPlayer.Get<StadiumItemUI>().PlayButton);
        player.Run(0.5f);
        Assert.Contains("LobbyBattlePopupUI", player.Events);
    }

    /// <summary>At the end of the carousel, the last card lies under the arrow. A click on this card can start a match.</summary>
    [Fact]
    public void RepeatedClicksOnScrollArrow_DoNotOpenLastCard()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.GameModeSelect);
        var page = LobbyTestPlayer.Get<LobbyModeSelectUI>();
        var (row, last, chosen) = (page.Carousel, page.Items.Count - 1, 0);
        row.CurrentClicked = _ => chosen++;
        row.Open(last - 1);
        player.Run(1);
        var arrow = row.BtnNext.ScreenPosition;
        for (var click = 0; click < 4; click++)
            player.Game.Click(arrow, rest: 0.4f);
        Assert.Equal((last, 0), (row.Current, chosen));
        player.Run(1);
        player.Game.Click(arrow);
        Assert.Equal(0, chosen);
        // Waits until the next click no longer counts as a double click.
        player.Run(1);
        player.Game.Click(arrow + new Vector2(100, 0));
        player.Run(4);
        player.Game.Click(arrow);
        Assert.Equal(2, chosen);
    }

    /// <summary>New and last chosen ballparks are suggested to players with gold for one duel, most others for three.</summary>
    [Fact]
    public void SuggestedBallpark_DependsOnPlayersGold()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.Home);
        var card = LobbyTestPlayer.Get<DuelStartPanel>();
        var parks = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);
        User.Stadiums.Clear();
        User.Stadiums.AddRange(parks.Select(static park => new StadiumData { StadiumId = park.StadiumId }));
        User.Stadiums.SkipLast(1).ToList().ForEach(static stadium => stadium.Trophy = 10);
        const int none = -1, third = 2;
        foreach (var (choice, gold, park) in new[]
        {
            (third, parks[2].EntranceFee, 2), (third, parks[2].EntranceFee - 1, 0), (third, 0, 0),
            (none, parks[4].EntranceFee, 4), (none, parks[4].EntranceFee - 1, 2), (none, parks[3].EntranceFee, 1),
        })
        {
            Global.Instance.StadiumIndex_1vs1 = choice;
            Expect(gold, park);
        }

        Global.Instance.FarthestDuelIndex = 4;
        Expect(parks[4].EntranceFee, 2);

        void Expect(int gold, int park)
        {
            User.SetGold(gold, charge: 0);
            card.Setting();
            Assert.Equal(TextOf(parks[park].StadiumNameId), card.ParkNameLabel.Text);
        }
    }

    [Fact]
    public void BallparkCarousel_ReopensAtLastViewedBallpark()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.StadiumSelect);
        Move("fling");
        player.Run(2.5f);
        var left = Row.Current;
        Assert.NotEqual(0, left);
        player.GoTo(LobbyPage.GameModeSelect);
        player.GoTo(LobbyPage.StadiumSelect);
        Assert.Equal(left, Row.Current);

        Global.Instance.StadiumIndex_1vs1 = 1;
        player.GoTo(LobbyPage.Home);
        player.GoTo(LobbyPage.StadiumSelect);
        Assert.Equal(1, Row.Current);
    }

    [Fact]
    public void CupMode_UnlocksWhenCountdownEnds()
    {
        player.WaitForEntry();
        User.TourRemainTime.Time = TimeSpan.Zero;
        player.GoTo(LobbyPage.GameModeSelect);
        var cups = LobbyTestPlayer.CardOf(SysMessageType.Tournament_Title);
        player.Play(() => !cups.IsLock);
        Assert.True(cups.PlayButton.IsActiveSelf);
    }

    string PressBack()
    {
        player.Game.PressKey(Key.Escape, press: 0.1f);
        player.Run(0.6f);
        return $"{LobbyTestPlayer.Lobby.CurrentPage}";
    }

    void Move(string by)
    {
        var input = player.Game.App.Input;
        switch (by)
        {
            case "wheel":
                input.ReportPointer(default);
                input.ReportWheel(-1);
                player.Run(0.01f);
                break;
            case "key":
                input.ReportKey(Key.Right, down: true);
                break;
            case "arrow":
                player.Game.Click(Row.BtnNext);
                break;
            case "side card":
                Touch(TouchPhase.Began, 60);
                Touch(TouchPhase.Ended, 60);
                break;
            case "drag":
                Drag(steps: 40, length: 380);
                break;
            case "fling":
                Drag(steps: 4, length: 500);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(by), by, "This movement isn't supported.");
        }
    }

    void Drag(int steps, float length)
    {
        Touch(TouchPhase.Began, 250);
        for (var i = 1; i <= steps; i++)
            Touch(TouchPhase.Moved, 250 - length * i / steps);
        Touch(TouchPhase.Ended, 250 - length);
    }

    void Touch(TouchPhase phase, float x) => Touch(phase, new Vector2(x, -100));

    void Touch(TouchPhase phase, Vector2 place)
    {
        player.Game.App.Input.Report(1, phase, place);
        player.Run(0.01f);
    }
}
