/*
 * Runs the reward screen in a simulated game against test servers and checks what the player sees
 * from the first item to the return to the lobby. A test brings the player into the lobby or loads
 * the user data, opens RewardRevealScreen with a server answer or a hand-made item list, and then
 * clicks or presses back while game time passes. Screen finds the open popup, and its absence is
 * the sign that the display has ended. Time moves only through calls such as Run and Play, so a
 * test must let frames pass before it looks at animated results. Some tests edit User directly,
 * which holds only until the data is loaded again.
 */
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests how new rewards are shown, for example the contents of boxes.</summary>
public sealed class BoxOpeningTests : IDisposable
{
    /// <summary>Number of excess cards, which are converted into gold.</summary>
    const int Surplus = 3;

    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so a case has its own player,
    /// and Dispose ends it afterwards.
    /// </summary>
    readonly OnlinePlayer player = new();

    /// <summary>
    /// Looked up again on each use, so it turns null as soon as the popup is closed. A reference
    /// kept in a variable would not show that.
    /// </summary>
    static BoxOpenEffectUI? Screen => UIManager.Instance.GetPopupComponent<BoxOpenEffectUI>();

    public void Dispose() => player.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(200)]
    public void BoxOpening_ShowsEachItemOnceAtAnyClickSpeed(int framesBetween)
    {
        player.LogIn();
        // The answer is put into User by hand because the next line reads the welcome box from
        // there.
        User.SetUserData(player.Ask<UserDataLoadRes>(new UserDataLoadReq()));
        var welcome = User.RewardBoxes[0];
        var answer = player.Ask<RewardBoxOpenRes>(new RewardBoxOpenReq { RewardBoxSeq = welcome.Seq });
        // Entries with the same type and ID are expected to share one card. Two entries for the
        // same batter and one for gold therefore count as two.
        var itemCount = answer.Items!.DistinctBy(item => (item.ItemType, item.BesBasicId)).Count();
        var wentOn = 0;

        RewardRevealScreen.Open(answer, BoxOrCardPack.Box(welcome.BasicId), next: () => wentOn++);
        var (frame, seen, sawAll) = (0, 0, false);
        player.Play(() => Screen is null, atMost: 120, () =>
        {
            // Lets only each framesBetween-th frame click: with 6, these are frames 6, 12, 18 and
            // so on, and with 1 there is a click in each frame.
            if (++frame % framesBetween != 0)
                return;
            Screen?.OnTabToOpen();
            // Keeps the highest number, because a click can close the screen and the count would
            // then fall back to 0.
            seen = Math.Max(seen, Screen?.GetCards.Count ?? 0);
            sawAll |= Screen is { RewardSummary.Owner.IsActiveSelf: true };
        });

        Assert.Equal(itemCount, seen);
        Assert.True(sawAll);
        // A counter is used instead of a flag so that a second call of the callback, for example
        // by fast clicks, fails the test.
        Assert.Equal(1, wentOn);
        // Loads the data again to compare the amounts that the game has added up itself with those
        // of the servers. The servers list free and other gold separately, but User.Gold is their
        // sum.
        var data = player.Ask<UserDataLoadRes>(new UserDataLoadReq()).Player!;
        Assert.Equal(data.TotalFreeGold + data.TotalGold, User.Gold);
        Assert.All(data.Batters!, card => Assert.Equal(card.Count, User.BatterCards.Find(card.BesBasicId)!.Count));
    }

    /// <summary>The displayed gold must include the last match's prize, even if the lobby hasn't shown the prize yet.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(12_500)]
    public void DisplayedGold_MatchesPlayersBalanceAfterBoxOpening(int prize)
    {
        const int found = 30;
        player.GoToLobby();
        User.FreeGold += found;
        User.GoldAni.Reset();
        // The prize is added after the reset and the found gold before it, which leaves only the
        // prize as a change that the lobby counter has yet to show. With 12,500, the balance grows
        // by 12,530 although the reward lists just 30.
        User.FreeGold += prize;
        RewardRevealScreen.Open([new() { ItemType = ItemKind.Gold, Count = found }], BoxOrCardPack.CardPack);
        PressBackAndWait();
        Assert.Equal($"{User.Gold:n0}", Screen!.GoldInfo.Total.Text);
    }

    [Fact]
    public void Music_ResumesAfterBoxOpening()
    {
        player.GoToLobby();
        UIManager.Instance.Create(UIPanelName.Popup, ChallengePopupUI.Path);
        // Read while the challenge window is open, so the test demands the return of the music
        // that played with this window, whatever the lobby plays without it.
        var tune = AudioManager.Instance.Track;
        RewardRevealScreen.Open([new() { ItemType = ItemKind.Gold, Count = 30 }], BoxOrCardPack.CardPack);
        // Without this check, the test would also pass if the reward screen left the music alone.
        Assert.NotEqual(tune, AudioManager.Instance.Track);
        player.SkipRewardAnimations(static () => true);
        Assert.Equal(tune, AudioManager.Instance.Track);
    }

    /// <summary>Invitation links and long pauses return the game to the title. The purchase must be shown first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ReturnToTitleScreen_WaitsUntilPurchasedItemsAreShown(bool isMinimised)
    {
        player.GoToLobby();
        PurchaseSuccessMessage.Show("Thank you!", Shop.Products[0], static () =>
            RewardRevealScreen.Open([new() { ItemType = ItemKind.Gold, Count = 30 }], BoxOrCardPack.CardPack));
        // Both branches request the return to the title while the purchase message is still open:
        // one by a pause of six minutes, the other by the flag directly.
        if (isMinimised)
            player.Sleep(TimeSpan.FromMinutes(6));
        else
            Global.Instance.IsOutdated = true;
        player.Run(seconds: 2);
        // Fails with a null reference if the return to the title has already removed the message.
        // Confirming it runs the callback that opens the reward screen.
        player.Click(UIManager.Instance.GetPopupComponent<DefaultPopupUI>()!.OKBtn);
        player.Run(seconds: 2);
        Assert.NotNull(Screen);
        player.SkipRewardAnimations(static () => true);
        // The return is only postponed, so the lobby must still disappear once the rewards have
        // been shown.
        player.Play(static () => LobbyController.Current is null);
    }

    /// <summary>This gold is calculated from the excess cards. Reloaded data would no longer contain these cards.</summary>
    [Fact]
    public void GoldForExcessCards_IsShownEvenIfPlayerContinuesLate()
    {
        player.GoToLobby();
        var (card, gold) = FindSurplus();
        // Marked after FindSurplus has changed the card, so that a reload is due which would
        // overwrite this change.
        Web.MarkDataOutdated();
        RewardRevealScreen.Open(
            [new() { ItemType = ItemKind.Equipment, BesBasicId = card, Count = Surplus }], BoxOrCardPack.CardPack);
        // Leaves plenty of time without input for the pending reload. If it ran now, the gold
        // below would be calculated from the wrong number of cards.
        player.Run(seconds: 40);
        PressBackAndWait();
        Assert.Equal(gold, Screen!.CardInfo.MaxGetGold.Text);
        player.SkipRewardAnimations(static () => true);
        // The reload must be delayed by the screen, not dropped.
        player.Play(static () => !Web.IsDataOutdated, atMost: 60);
    }

    [Fact]
    public void CardReward_ShowsGoldPaidForExcessCopies()
    {
        player.GoToLobby();
        var (card, gold) = FindSurplus();
        var window = UIManager.Instance.Create<CardGetEffectPopupUI>(UIPanelName.Popup, CardGetEffectPopupUI.Path)!;
        window.Setting(card, ItemKind.Equipment, Surplus);
        // The button appears at the end of the window's animation, so the gold is checked only
        // then.
        player.Play(() => window.OkBtn.IsActiveSelf);
        Assert.True(window.SurplusGold.Owner.IsActiveSelf);
        Assert.Equal(gold, window.SurplusGold.PurchaseValue.Text);
    }

    /// <summary>A player can own enough copies of a card for all upgrades before the card has its maximum level.</summary>
    [Theory]
    [InlineData(false, SysMessageType.CardManage_EnoughCards)]
    [InlineData(true, SysMessageType.CardManage_MaxLevel)]
    public void CardReward_MentionsMaxLevelOnlyAtMaxLevel(bool isTop, SysMessageType text)
    {
        player.GoToLobby();
        var card = User.EquipmentCards.First(static card => !card.Lock);
        card.Level = isTop ? card.GetMaxLevel() : 1;
        // The number of copies exceeds the need for all upgrades by three in both cases. Only the
        // level differs, so the text can't depend on the count alone.
        card.Count = card.GetMaxLevelNeedCard() + Surplus;
        var window = UIManager.Instance.Create<CardGetEffectPopupUI>(UIPanelName.Popup, CardGetEffectPopupUI.Path)!;
        window.Setting(card.BasicId, ItemKind.Equipment, Surplus);
        Assert.Equal(TextOf(text), window.MaxLevelLabel.Text);
        window.Owner.Destroy();
        RewardRevealScreen.Open(
            [new() { ItemType = ItemKind.Equipment, BesBasicId = card.BasicId, Count = Surplus }], BoxOrCardPack.CardPack);
        PressBackAndWait();
        Assert.Equal(TextOf(text), Screen!.CardInfo.LevelMaxObject.Text);
    }

    /// <summary>New cards can complete quests. If the game can't update the quests, it must reload all data.</summary>
    [Fact]
    public void FailedQuestUpdateAfterReward_SchedulesPlayerDataReload()
    {
        player.GoToLobby();
        // Refuses just the quest update. Null lets other requests pass, so the reward itself is
        // shown normally.
        player.Servers.FaultToInject = static request =>
            request is QuestUpdateInfoReq ? new InjectedFault.Refused(Result.UnknownError) : null;
        RewardRevealScreen.Open([new() { ItemType = ItemKind.Gold, Count = 30 }], BoxOrCardPack.CardPack);
        player.SkipRewardAnimations(static () => true);
        Assert.True(Web.IsDataOutdated);
    }

    [Fact]
    public void EveryCurrency_CanBeUsedForPaymentAndDisplayed()
    {
        // Cash and AD are exempt because they need no Currency. Any other price type in the shop
        // table must have one.
        Assert.All(Tables.ShopBasicTable.Container.Select(static row => (PriceType)row.PriceType), static price =>
            Assert.True(price is PriceType.Cash or PriceType.AD || Currency.Of(price) is not null, $"{price} isn't supported."));
        player.GoToLobby();
        var kinds = Currency.All.Select(static money => money.Kind).ToList();
        // Compares the order as well as the kinds.
        Assert.Equal(kinds, LobbyController.Current!.TopUI.BalanceAnimator.Balances.Select(static each => each.Money.Kind));
        RewardRevealScreen.Open(
            kinds.ConvertAll(static kind => new ItemData { ItemType = kind, Count = 30 }), BoxOrCardPack.CardPack);
        var plates = new HashSet<RevealedCurrencyPanel>();
        foreach (var kind in kinds)
        {
            PressBackAndWait();
            var plate = Screen!.Owner.GetAllInChildren<RevealedCurrencyPanel>()
                .SingleOrDefault(static plate => plate.Owner.IsActiveInTree);
            // Add returns false for a panel that an earlier currency has used, so two currencies
            // that share a panel fail here. Two active panels at once already fail in
            // SingleOrDefault.
            Assert.True(plate is not null && plates.Add(plate), $"{kind} has no separate display.");
        }
    }

    [Fact]
    public void BackKey_ShowsNextItemOfOpenedBox()
    {
        player.GoToLobby();
        var (gold, gems) = (User.Gold, User.Jewel);
        var wentOn = false;
        // The items are granted before they are shown, so User already holds the new balances
        // while the screen is open.
        RewardRevealScreen.Open(
            User.ApplyGrantedItems(new GoldCashItems
            {
                Gold = 30,
                Cash = 20,
                Items =
                [
                    new() { ItemType = ItemKind.Gold, Count = 30 },
                    new() { ItemType = ItemKind.Cash, Count = 20 },
                ],
            }),
            BoxOrCardPack.CardPack, () => wentOn = true);
        PressBackAndWait();
        Assert.Equal($"{gold + 30:n0}", Screen!.GoldInfo.Total.Text);
        PressBackAndWait();
        // Gold shows the balance including the reward, for example 530 after 500, whereas the gem
        // label keeps the old balance beside the 20 found.
        Assert.Equal(($"{gems:n0}", "20"), (Screen!.CashInfo.BalanceLabel!.Text, Screen.CashInfo.Total.Text));
        Assert.False(wentOn);
        // Two presses show the two items, and only the third one closes the screen and runs the
        // callback.
        PressBackAndWait();
        Assert.True(wentOn);
        Assert.Null(Screen);
    }

    [Fact]
    public void GaugeOfFoundBalls_MovesSmoothly()
    {
        const int found = 3;
        player.GoToLobby();
        // Starts with a ball of which the player has none, so the gauge has to move from zero.
        var ball = User.BallItems.First(static ball => ball.TotalCount == 0 && ball.Id != BallItem.Plain);
        RewardRevealScreen.Open(
            User.OpenRewardBox([new() { ItemType = ItemKind.Ball, BesBasicId = ball.Id, Count = found }]),
            BoxOrCardPack.CardPack);
        player.Run(seconds: 2);
        Screen!.OnTabToOpen();
        var (gauge, values) = (Screen.BallInfo.Count.Progress.Bar, new HashSet<float>());
        player.Play(
            () => gauge.Value >= (float)found / ball.GetData()!.OnePackCount, eachFrame: () => values.Add(gauge.Value));
        // A gauge that jumps from ball to ball has at most four values, for 0, 1, 2 and 3 balls.
        // More than six distinct values prove steps in between.
        Assert.True(values.Count > 2 * found, $"The gauge only had the values {string.Join(", ", values)}.");
    }

    [Fact]
    public void LegendaryCard_IsHiddenUntilItIsTurnedOver()
    {
        player.GoToLobby();
        var legend = User.BatterCards.First(card => card is { Grade: GradeType.Legend, Count: 0 });
        RewardRevealScreen.Open(
            User.OpenRewardBox(
                [new() { ItemType = ItemKind.Batter, BesBasicId = legend.BasicId, Count = 1 }]),
            BoxOrCardPack.CardPack);
        player.Run(seconds: 2);
        Screen!.OnTabToOpen();
        // Until the card is turned over, neither the list of cards nor the effect may give it
        // away, which is checked in each frame.
        player.Play(() => Screen.NewItem.IsActiveSelf, eachFrame: () =>
        {
            Assert.Equal(0, Screen.GetCards.Count);
            Assert.False(Screen.Effects.NewBatterHolder.IsActiveSelf);
        });
        Assert.True(Screen.Effects.NewBatterHolder.IsActiveSelf);
        player.Play(() => Screen.GetCards.Count == 1);
    }

    /// <summary>The summary appears automatically, possibly just before a click that was meant for the last item.</summary>
    [Fact]
    public void ClickWhenItemSummaryAppears_DoesNotCloseIt()
    {
        player.GoToLobby();
        RewardRevealScreen.Open(
            [new() { ItemType = ItemKind.Gold, Count = 30 }, new() { ItemType = ItemKind.Cash, Count = 20 }],
            BoxOrCardPack.CardPack);
        PressBackAndWait();
        Screen!.OnTabToOpen();
        player.Play(static () => Screen.RewardSummary.Owner.IsActiveSelf);
        // Comes right after the summary has appeared and must have no effect. The same click two
        // seconds later has to close the screen.
        Screen.OnTabToOpen();
        player.Run(seconds: 2);
        Assert.NotNull(Screen);
        Screen.OnTabToOpen();
        player.Play(static () => Screen is null);
    }

    [Fact]
    public void EmptyReward_DoesNotOpenRewardScreen()
    {
        var wentOn = false;
        RewardRevealScreen.Open([], BoxOrCardPack.CardPack, () => wentOn = true);
        // No frame runs between, so the callback must be called before Open returns.
        Assert.True(wentOn);
        Assert.Null(Screen);
    }

    /// <summary>Creates a card with excess copies. Returns its ID and the text that shows the gold for these copies.</summary>
    static (int Card, string Gold) FindSurplus()
    {
        var card = User.EquipmentCards.First(static card => !card.Lock);
        (card.Level, card.Count) = (card.GetMaxLevel(), Surplus);
        // At the maximum level, all three copies are excess. If the table pays 100 for a copy of
        // this grade, the text is "+300".
        return (card.BasicId, $"+{Surplus * Tables.CardMaxLevelTable.Get(card.Grade)!.Reward}");
    }

    /// <summary>
    /// Sends the back key to the current popup, so the reward screen must be on top. The second
    /// before it lets the screen get ready, and the four seconds after it let the item's animation
    /// finish.
    /// </summary>
    void PressBackAndWait()
    {
        player.Run(seconds: 1);
        UIManager.Instance.GetCurrentPopup()!.Get<PopupBase>()!.GoBack();
        player.Run(seconds: 4);
    }
}
