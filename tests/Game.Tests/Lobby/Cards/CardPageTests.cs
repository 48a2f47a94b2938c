using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests the card page with real servers.</summary>
public sealed class CardPageTests : IDisposable
{
    readonly LobbyTestPlayer player = new(static game =>
    {
        // The cards in the welcome box are needed for upgrades, so the box is opened first.
        var box = game.Ask(new UserDataLoadReq()).Player!.RewardBoxes![0];
        game.Ask(new RewardBoxOpenReq { RewardBoxSeq = box.RewardBoxSeq });
    });

    static LobbyCardUI Page => LobbyTestPlayer.Get<LobbyCardUI>();

    static LobbyCardInfoPopupUI? Details => UIManager.Instance.GetPopupComponent<LobbyCardInfoPopupUI>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void UpgradedCard_CanBeEquipped()
    {
        Enter();
        UserCardData card = User.EquipmentCards.Concat<UserCardData>(User.SkillCards).First(card => card.CanLevelUp);
        var (level, gold) = (card.Level, User.Gold);

        Open(card);
        player.Game.Click(Details!.SelectedCard.BtnUpgrade);
        player.Play(() => UIManager.Instance.GetPopupComponent<UpgradeEffectUI>() is not null);
        Assert.Equal((level + 1, true), (card.Level, User.Gold < gold));
        SkipUpgradeAnimation();

        if (!card.GetUsing(User.GetCurrentBatterCard()))
        {
            Open(card);
            player.Game.Click(Details!.SelectedCard.BtnUsing);
            player.Play(() => card.GetUsing(User.GetCurrentBatterCard()));
        }
        var places = card is UserSkillCard ? Page.EquippedCards.Skills : Page.EquippedCards.Gear;
        Assert.Contains(places, place => place.Data == card && place.Slot.Level.Level.Text == $"{level + 1}");

        var batter = player.Game.Ask(new ProfileInfoGetReq { Suid = User.Suid }).ProfileInfo!.Batter!;
        var worn = card is UserSkillCard ? batter.Skills : batter.Equipments;
        Assert.Contains(worn!, other => other?.BesBasicId == card.BasicId && other.Level == level + 1);
    }

    [Fact]
    public void AutoEquipButton_SendsOneRequestPerChangedSlot()
    {
        Enter();
        var better = User.EquipmentCards.Where(card => !card.Lock).GroupBy(card => card.EquipType)
            .Count(kind => kind.Count() > 1)
                + User.SkillCards.Where(card => !card.Lock).DistinctBy(card => card.SlotIndex).Count();
        player.Events.Clear();
        Page.AutoEquip();
        player.Run(2);
        Assert.Equal(better, player.Events.Count(seen => seen == nameof(ProtocolId.CardEquip)));
        Assert.False(Page.EquipBestButton.IsActiveSelf);
    }

    [Fact]
    public void ClickOnEquippedCard_ScrollsListToThatCard()
    {
        Enter();
        var last = User.SkillCards.Last(static card => card.SlotIndex == 0);
        User.GetCurrentBatterCard()!.ChangeSkill(0, last);
        Page.ResetCardUI();
        player.Game.Click(Page.EquippedCards.Skills[0].Slot.Button);
        player.Run(1);
        var list = Page.Contents[(int)LobbyCardUI.Tab.Skill].List;
        var tile = (Widget)Page.Owner.GetAllInChildren<UserCardItemUI>().Single(item => item.Data == last).Owner;
        var beside = MathF.Abs(tile.ScreenPosition.Y - list.ScreenPosition.Y);
        Assert.True(beside + CardTile.Height / 2 <= list.Height / 2, $"The card is {beside} units from the list's centre.");
    }

    [Fact]
    public void BatterModel_ZoomsWithMouseWheelAndPinchGesture()
    {
        Enter();
        var (input, place) = (player.Game.App.Input, ((Widget)Page.Turn.Owner).ScreenPosition);
        input.ReportPointer(place);
        input.ReportWheel(2);
        player.Run(0.1f);
        var near = Page.Batter.Zoom;
        Assert.InRange(near, 1.1f, 1.5f);

        input.Report(1, TouchPhase.Began, place - new System.Numerics.Vector2(40, 0));
        input.Report(2, TouchPhase.Began, place + new System.Numerics.Vector2(40, 0));
        player.Run(0.1f);
        input.Report(2, TouchPhase.Moved, place + new System.Numerics.Vector2(56, 0));
        player.Run(0.1f);
        Assert.Equal(near * 1.2f, Page.Batter.Zoom, 0.01f);
        input.Report(1, TouchPhase.Ended, place);
        input.Report(2, TouchPhase.Ended, place);
        player.GoTo(LobbyPage.Home);
        Assert.Equal(1, Page.Batter.Zoom);
    }

    [Fact]
    public void SkillCard_MovesToSlotChosenByPlayer()
    {
        Enter();
        var skill = User.SkillCards.First(static card => !card.Lock);
        Open(skill);
        player.Game.Click(Details!.SelectedCard.BtnUsing);
        player.Play(() => skill.GetUsing(User.GetCurrentBatterCard()));

        var other = (skill.SlotIndex + 1) % EquippedCardsUI.SkillSlotCount;
        var choice = UIManager.Instance.Create<LobbySkillSelectPopupUI>(UIPanelName.Popup, LobbySkillSelectPopupUI.Path)!;
        choice.Setting(skill);
        player.Run(0.5f);
        player.Game.Click(choice.Slots[other].Button);
        player.Play(() => choice.IsDestroyed);
        Assert.Equal(
            [(skill.SlotIndex, false), (other, true)],
            [(skill.SlotIndex, Page.EquippedCards.Skills[skill.SlotIndex].Data == skill),
                (other, Page.EquippedCards.Skills[other].Data == skill)]);
    }

    [Fact]
    public void BoughtBall_CanBeSelectedInSameWindow()
    {
        Enter();
        var offer = Shop.Balls.First(offer => offer.PriceValue <= User.Gold);
        var (ball, gold) = (User.BallItems.Find(offer.BasicId)!, User.Gold);
        BallItemBasicPopupUI.Open(ball);
        player.Run(0.5f);
        var window = UIManager.Instance.GetPopupComponent<BallItemBasicPopupUI>()!;
        Assert.False(window.BtnSelect.IsActiveSelf);
        BuyBalls();
        player.Play(() => ball.TotalCount == offer.ProductValue);
        Assert.Equal(gold - offer.PriceValue, User.Gold);
        player.Run(offer.ProductValue * 0.04f + 0.1f);
        var pack = ball.GetData()!.OnePackCount;
        Assert.Contains($"{pack}/{pack}", window.Count!.CountLabel.Text);

        player.Game.Click(window.BtnSelect);
        player.Play(() => User.CurrentBallItemId == ball.Id);
        Assert.Equal(ball.Id, player.Game.Ask(new UserDataLoadReq()).Player!.CurrentBall);
    }

    [Fact]
    public void CardUpgradeAndBallPurchase_AreShownDespiteLostResponses()
    {
        Enter();
        player.Game.Servers.FaultToInject = static request =>
            request is CardLevelUpReq or ShopBallBuyReq ? new InjectedFault.ResponseLost() : null;
        UserCardData card = User.EquipmentCards.Concat<UserCardData>(User.SkillCards).First(card => card.CanLevelUp);
        var (level, gold) = (card.Level, User.Gold);
        Open(card);
        player.Game.Click(Details!.SelectedCard.BtnUpgrade);
        player.Play(() => User.Gold < gold, atMost: 60);
        Assert.Equal((level + 1, null), (User.FindCard(card.CardType, card.BasicId)!.Level, Details));

        UIManager.Instance.ClearPopup();
        player.Run(0.5f);
        var offer = Shop.Balls.First(offer => offer.PriceValue <= User.Gold);
        gold = User.Gold;
        BallItemBasicPopupUI.Open(User.BallItems.Find(offer.BasicId)!);
        player.Run(0.5f);
        BuyBalls();
        player.Play(() => User.Gold == gold - offer.PriceValue, atMost: 60);
        Assert.Null(UIManager.Instance.GetPopupComponent<BallItemBasicPopupUI>());
        var tile = Page.Owner.GetAllInChildren<UserBallItemUI>().Single(tile => tile.Data!.Id == offer.BasicId);
        Assert.Equal(offer.ProductValue, tile.Data!.TotalCount);
    }

    /// <summary>The game can reload the player's data while a window is open, for example after a lost response.</summary>
    [Fact]
    public void CardAndBallWindows_StillWorkAfterPlayerDataReload()
    {
        Enter();
        UserCardData card = User.EquipmentCards.Concat<UserCardData>(User.SkillCards).First(card => card.CanLevelUp);
        Open(card);
        player.Game.ReloadData();
        player.Game.Click(Details!.SelectedCard.BtnUpgrade);
        player.Play(() => UIManager.Instance.GetPopupComponent<UpgradeEffectUI>() is not null);
        player.Run(1);
        Assert.Equal(
            TextOf(SysMessageType.Common_Level, card.Level + 1),
            UIManager.Instance.GetPopupComponent<UpgradeEffectUI>()!.CardLevel.Text);
        SkipUpgradeAnimation();

        var offer = Shop.Balls.First(offer => offer.PriceValue <= User.Gold);
        BallItemBasicPopupUI.Open(User.BallItems.Find(offer.BasicId)!);
        player.Run(0.5f);
        player.Game.ReloadData();
        BuyBalls();
        player.Play(() => User.BallItems.Find(offer.BasicId)!.TotalCount > 0);
        player.Run(0.5f);
        Assert.True(UIManager.Instance.GetPopupComponent<BallItemBasicPopupUI>()!.BtnSelect.IsActiveSelf);
    }

    [Fact]
    public void CardPage_OffersNewBallsAfterMidnight()
    {
        Enter();
        player.GoTo(LobbyPage.Home);
        var ball = User.BallItems.Find(Shop.Balls[0].BasicId)!;
        player.Game.Clock.Advance(Shop.RemainTime.Time);
        Assert.False(ball.BuyAble());
        player.GoTo(LobbyPage.Card);
        player.Play(() => User.BallItems.Any(static ball => ball.BuyAble()));
    }

    [Fact]
    public void NewCards_AreNoLongerNewAfterLeavingCardPage()
    {
        Enter();
        Assert.True(User.EquipmentCardNotice.GetNewItemCount() > 0);
        Page.Tabs.Select((int)LobbyCardUI.Tab.Equipment);
        player.Run(0.5f);
        Assert.True(User.EquipmentCardNotice.GetNewItemCount() > 0);
        player.GoTo(LobbyPage.Home);
        Assert.Equal(0, User.EquipmentCardNotice.GetNewItemCount());
    }

    /// <summary>The servers convert superfluous copies of a card into gold, so the display must not include them.</summary>
    [Fact]
    public void DisplayedCardCount_IsLimitedToCopiesNeededForMaxLevel()
    {
        Enter();
        var tile = Page.BatterItems.First(static item => !item.Data!.Lock).Tile;
        var card = User.GetCurrentBatterCard()!;
        player.Game.SendMail((ItemKind.Batter, card.BasicId, 9_000));
        player.Game.Click(LobbyTestPlayer.Lobby.TopUI.Mail.Button);
        player.Run(1);
        UIManager.Instance.GetPopupComponent<MailboxPopupUI>()!.Owner.GetAllInChildren<MailboxItemUI>()
            .Single(row => row.Mail?.ItemId == card.BasicId).Accept();
        player.Play(static () => UIManager.Instance.GetPopupComponent<CardGetEffectPopupUI>() is not null);
        UIManager.Instance.ClearPopup();
        player.Run(1);
        Assert.Equal($"{card.GetMaxLevelNeedCard():n0}/{card.NextLevelCards:n0}", tile.Gauge.AmountLabel!.Text);
    }

    [Fact]
    public void NumberOnTab_EqualsNumberOfItemsMarkedAsNew()
    {
        Enter();
        Compare();
        Page.AutoEquip();
        player.Run(2);
        User.EquipBallItem(Shop.Balls[0].BasicId);
        Page.ResetBallTab();
        Compare();
        Assert.False(User.BallItemNotice.CheckNewItem(User.BallItems.Find(BallItem.Plain)!));

        static void Compare()
        {
            var starters = Tables.DefaultEquipmentTable.Container.Select(static gear => gear.EquipId);
            Assert.DoesNotContain(starters, static id => User.CheckNewItem(User.EquipmentCards.Find(id)!));
            foreach (var (tab, number) in Page.Contents.Zip(Page.BadgeLabels))
            {
                var marks = tab.Owner.GetAllInChildren<UserCardItemUI>().Count(static item => item.Tile.NewMark.IsActiveSelf)
                    + tab.Owner.GetAllInChildren<UserBallItemUI>()
                        .Count(static item => item.Owner.IsActiveSelf && item.Tile.NewMark.IsActiveSelf);
                var displayed = number.IsActiveInTree ? int.Parse(number.Text) : 0;
                Assert.Equal((tab.Owner.Name, marks), (tab.Owner.Name, displayed));
            }
        }
    }

    [Fact]
    public void BallsMarkedAsNew_LoseMarkWhenTabIsReopened()
    {
        User.BallItems.Find(Shop.Balls[0].BasicId)!.TotalCount = 1;
        Enter();
        var balls = Page.Contents[(int)LobbyCardUI.Tab.BallItem].Owner;
        Page.Tabs.Select((int)LobbyCardUI.Tab.BallItem);
        Assert.Contains(balls.GetAllInChildren<UserBallItemUI>(), static ball => ball.Tile.NewMark.IsActiveInTree);
        Page.Tabs.Select((int)LobbyCardUI.Tab.Batter);
        Page.Tabs.Select((int)LobbyCardUI.Tab.BallItem);
        Assert.DoesNotContain(balls.GetAllInChildren<UserBallItemUI>(), static ball => ball.Tile.NewMark.IsActiveInTree);
    }

    [Fact]
    public void BallButtonOnHomePage_OpensBallTabDirectly()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.Home);
        var count = User.BatterCardNotice.GetNewItemCount();
        for (var visit = 0; visit < 2; visit++)
        {
            player.Game.Click(LobbyTestPlayer.Lobby.Home!.Ball.Button);
            player.Play(static () => LobbyTestPlayer.Lobby.CurrentPage == LobbyPage.Card);
            player.Run(0.5f);
            Assert.Equal((int)LobbyCardUI.Tab.BallItem, Page.Tabs.Selected);
            Assert.True(Page.Contents[(int)LobbyCardUI.Tab.BallItem].Owner.IsActiveInTree);
            player.GoTo(LobbyPage.Home);
        }
        Assert.Equal(count, User.BatterCardNotice.GetNewItemCount());
    }

    void Enter()
    {
        player.WaitForEntry();
        player.GoTo(LobbyPage.Card);
        player.Play(() => Page.IsLoaded);
    }

    void Open(UserCardData card)
    {
        LobbyCardInfoPopupUI.Open(card);
        player.Run(0.5f);
    }

    void BuyBalls()
    {
        player.Game.Click(UIManager.Instance.GetPopupComponent<BallItemPurchasePopupUI>()!.Purchases[0].Price.BuyButton);
        player.Run(0.5f);
        player.Game.Click(UIManager.Instance.GetPopupComponent<BallItemPurchaseConfirmPopupUI>()!.Offer.Price.BuyButton);
    }

    /// <summary>Skips the level-up animation with fast clicks, and checks that two of the new values were still shown.</summary>
    void SkipUpgradeAnimation()
    {
        var popup = UIManager.Instance.GetPopupComponent<UpgradeEffectUI>()!;
        var isDown = false;
        player.Play(() => popup.IsDestroyed, eachFrame: () =>
            player.Game.App.Input.Report(1, (isDown = !isDown) ? TouchPhase.Began : TouchPhase.Ended, default));
        Assert.All(popup.Abilities.Take(2), row => Assert.NotEmpty(row.Ability.Text));
    }
}
