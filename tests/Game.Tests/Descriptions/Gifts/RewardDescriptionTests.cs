/*
 * Goes through the game's reward and shop windows with an OnlinePlayer and checks that the account
 * changes by what they show. Typically, a test opens a window, reads its amounts with
 * DisplayedRewardReader and passes them to RewardChecker, together with the action that claims or
 * buys. The checker counts the belongings before and after that action, so help such as extra gold
 * must be given before the check, or it would count as part of the reward. Time passes only
 * through player.Clock, and AdvanceOneDay also reloads the user data and the shop's offers. Faults
 * collect in the checker until AssertNoFaults.
 */
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests that players receive the rewards and purchases that the game's windows show.</summary>
public sealed class RewardDescriptionTests : IDisposable
{
    /// <summary>
    /// Has to cover everything that costs gems in a test: the Buy methods top up toy money or gold
    /// before a purchase, but not gems.
    /// </summary>
    const int Gems = 100_000;

    readonly OnlinePlayer player = new();

    /// <summary>
    /// xUnit creates a new instance for each test, so each test starts with its own player. The
    /// first mail is triggered here, before a check counts any belongings.
    /// </summary>
    public RewardDescriptionTests()
    {
        player.LogIn();
        player.Ask(new AccessRewardReq()); // this request makes the server send the player's first mail
        Fetch();
        player.AddGems(Gems);
    }

    static IReadOnlyList<SwingvaleTable.BaseballStadium> Parks => Tables.BaseballStadiumTable.GetStadiumType(StadiumType.Pvp);

    public void Dispose() => player.Dispose();

    /// <summary>Opens at least one box of each type.</summary>
    [Fact]
    public void RewardBoxes_ContainDisplayedRewards()
    {
        var checker = CreateChecker("Look at Reward.json and RewardBasic.json in content/tables, and at src/Server/Lobby/Boxes.");
        player.SetLeague(LeagueGrade.World3);
        // Spreads the box types over the ballparks in turn: with 5 parks, the box at index 7 goes
        // to the park at index 7 % 5 = 2.
        var kinds = Tables.RewardBasicTable.Container.Keys.Select(static (box, place) =>
            (Box: box, Park: Parks[place % Parks.Count]));
        var won = Parks.SelectMany(static park =>
            new[] { park.RewardBasicId1, park.RewardBasicId2, park.RewardBasicId3, park.RewardBasicId4, park.RewardBasicId5 }
                .Where(static box => box > 0).Select(box => (Box: box, Park: park)));
        foreach (var group in kinds.Concat(won).Distinct().GroupBy(static place => place.Park))
        {
            foreach (var boxes in group.Select(static place => place.Box).Chunk(4))
            {
                player.SetBoxes(group.Key.StadiumId, boxes);
                // Loops over a copy, because opening a box can change User.RewardBoxes.
                foreach (var box in User.RewardBoxes.ToList())
                {
                    RewardBoxInfoPopupUI.Open(box);
                    var window = Window<RewardBoxInfoPopupUI>();
                    // The window is read into a list before the request opens the box. With gems
                    // as the hidden item, a change in gems that the window doesn't mention is no
                    // fault, whether they are gained or spent.
                    checker.CheckReward(
                        $"{window.Frame.Title.Text} ({box.BasicId}) of {TextOf(group.Key.StadiumNameId)}",
                        [.. DisplayedRewardReader.Read(window)],
                        () => player.Ask(new RewardBoxOpenCashReq { RewardBoxSeq = box.Seq }), hiddenItem: "Gems");
                    UIManager.Instance.ClearPopup();
                }
            }
        }
        player.FillQuestBox();
        RewardBoxInfoPopupUI.Open(player.Ask(new QuestBoxRewardInfoReq()).QuestBoxRewardInfo!);
        checker.CheckReward(
            "The quests' box", [.. DisplayedRewardReader.Read(Window<RewardBoxInfoPopupUI>())],
            () => player.Ask(new QuestBoxGetReq()), hiddenItem: "Gems");
        checker.AssertNoFaults();
    }

    [Fact]
    public void RewardBoxDescriptions_MatchActualDropRates()
    {
        var checker = CreateChecker("Look at the texts Ranking_BoxInfo, and at RatioValue in content/tables/Reward.json.");
        foreach (var box in Tables.RewardBasicTable.Container.Values)
        {
            var text = Common.GetTooltip(box).Text;
            // Each part between commas and periods is checked by itself, so "for sure" and "with
            // luck" apply only to the grades named in the same part.
            foreach (var part in text.Split([',', '.']))
            {
                for (var grade = GradeType.Minor; grade <= GradeType.Legend; grade++)
                {
                    if (!part.Contains(TextOf(GradeTextsAndSprites.GetText((int)grade))))
                        continue;
                    // Several rows can give the same grade, and the highest of their chances
                    // counts. Max throws if the text names a grade for which the box has no row.
                    var chance = Tables.RewardTable.Container.Where(row =>
                        row.RewardBoxType == box.RewardBoxType && row.GradeType == (int)grade).Max(static row => row.RatioValue);
                    // "For sure" requires a chance of exactly 1. Any other part that names a grade
                    // must say "with luck" and have a chance above 0, so a part with neither
                    // phrase is a fault.
                    checker.Expect(
                        part.Contains("for sure") ? chance == 1 : part.Contains("with luck") && chance > 0,
                        $"{TextOf(box.BoxNameId)}: \"{text}\" The chance of {grade} is {chance:p0}.");
                }
            }
        }
        checker.AssertNoFaults();
    }

    [Fact]
    public void AttendanceCalendar_GivesDisplayedGifts()
    {
        var checker = CreateChecker("Look at content/tables/AttendanceGift.json and src/Server/Lobby/Gifts/Attendance.cs.");
        for (var day = 0; day < GameFiles.ServerTables.AttendanceGifts.Count; day++)
        {
            UIManager.Instance.Create(UIPanelName.Popup, AttendancePopup.Path);
            var board = Window<AttendancePopup>();
            // The count of days so far is the index of the next gift. The remainder starts the
            // calendar again after its last item: with 28 items, a count of 28 gives index 0.
            var gift = board.AttendanceItems[User.AttendanceCount % board.AttendanceItems.Length];
            checker.CheckReward(
                gift.DayLabel.Text,
                DisplayedRewardReader.Read(gift.Tooltip.Label.Text, DisplayedRewardReader.NumbersIn(gift.CountLb.Text)[0]),
                () => player.Ask(new AttendanceRewardGetReq()));
            UIManager.Instance.ClearPopup();
            AdvanceOneDay();
        }
        checker.AssertNoFaults();
    }

    [Fact]
    public void Shop_DeliversProductsAtDisplayedPrice()
    {
        var checker = CreateChecker("Look at ShopBasic.json and BallPrice.json in content/tables, and at src/Server/Lobby/Shop.");
        var sold = new HashSet<int>();
        for (var day = 0; day < 7; day++, AdvanceOneDay())
        {
            // HashSet.Add returns false for an ID that it already holds, so each product is bought
            // only once during the seven days.
            foreach (var product in Shop.Products.Where(product => sold.Add(product.Info.ProductId)))
                Buy(checker, product);
            foreach (var offer in Shop.Balls.Where(offer => sold.Add(offer.ProductId)))
                Buy(checker, offer);
            // Cards aren't recorded in sold, and the search for missing products leaves them out.
            // ToList fixes the offers before a purchase can change the result of BuyAble.
            foreach (var offer in Shop.Cards.Where(static offer => offer.BuyAble()).ToList())
                Buy(checker, offer);
        }
        var missing = Tables.ShopBasicTable.Container.Where(row =>
            row.Enable && row.ProductType != (int)ProductType.Card && !sold.Contains(row.ProductId));
        checker.Expect(!missing.Any(), $"Never sold: {string.Join(", ", missing.Select(static row => row.ProductNameEn))}");
        checker.AssertNoFaults();
    }

    [Fact]
    public void ShopPackages_ContainAllListedItems()
    {
        var checker = CreateChecker(
            "Look at the tables Package*.json in content/tables, and at src/Server/Lobby/Shop/Packages.cs.");
        var left = GameFiles.ServerTables.Packages.Container.Where(static row => row.Enable).Select(static row => row.ProductId)
            .ToHashSet();
        for (var day = 0; day < 28 && left.Count > 0; day++, AdvanceOneDay())
        {
            // Remove returns true only while the ID is still in left, so a package is bought on
            // the first day it appears and not again.
            foreach (var package in Shop.Packages.Where(package => left.Remove(package.Info.ProductId)).ToList())
            {
                player.Servers.GiveToyMoney(User.Suid);
                PackagePurchasePopupUI.Open(package);
                var window = Window<PackagePurchasePopupUI>();
                var (name, text) = (window.View.Ribbon.Name.Text, window.ItemLabel.Text);
                var price = DisplayedRewardReader.PriceOf(window.View.Price.Prices.CurrencyUI);
                // This check covers the payment alone. The contents are expected by mail and
                // checked below, so an item granted at once would be reported as not mentioned.
                // price.Most is negative, and the request needs a positive price.
                checker.CheckReward(name, [price], () => Buy(package, (int)-price.Most));
                UIManager.Instance.ClearPopup();
                // The text of a monthly package has three numbers, which ReadMonth combines: 100
                // at once and 20 on each of 30 days give 100 + 20 * 30 = 700 gems. One check
                // therefore spans the mail of CoolTimeDay days.
                if (package.Info.PackageType == PackageType.MonthlyFixed)
                    checker.CheckReward(name, [ReadMonth(text)], () => AcceptMail(MailTitle.Package, package.Info.CoolTimeDay));
                else
                    checker.CheckReward(name, DisplayedRewardReader.ReadPackage(text), () => AcceptMail(MailTitle.Package));
            }
        }
        checker.Expect(left.Count == 0, $"Never on sale: {string.Join(", ", left)}");
        checker.AssertNoFaults();
    }

    [Fact]
    public void Mail_DeliversDisplayedRewards()
    {
        var checker = CreateChecker("Look at src/Player/Data/CommonItems.cs, which names things, and at src/Server/Lobby/Mail.");
        player.SendMail([
            (ItemKind.Gold, 0, 1234), (ItemKind.Cash, 0, 56),
            .. Tables.RewardBasicTable.Container.Keys.Select(static box => (ItemKind.Box, box, 1)),
            .. Tables.ConsumableBallBasicTable.Container.Keys.Select(static ball => (ItemKind.Ball, ball, 10)),
            (ItemKind.Batter, SampleUserData.GetBatterId("Rocco"), 3),
        ]);
        UIManager.Instance.Create(UIPanelName.Popup, MailboxPopupUI.Path);
        player.Run(seconds: 0.1f);
        foreach (var letter in
            Window<MailboxPopupUI>().Owner.GetAllInChildren<MailboxItemUI>().Where(static row => row.CanClaim).ToList())
        {
            checker.CheckReward(
                letter.ItemName.Text,
                DisplayedRewardReader.Read(letter.ItemName.Text, DisplayedRewardReader.NumbersIn(letter.ItemCount.Text)[0]),
                () => player.Ask(new MailBoxRewardAcceptReq { Seq = letter.Mail!.Seq }));
        }
        checker.AssertNoFaults();
    }

    /// <summary>The test adds up the boxes of many days, because the lowest bonus rarely adds a card to a single box.</summary>
    [Fact]
    public void LeagueBonusForBoxes_MatchesDisplayedPercentage()
    {
        const int days = 50;
        var checker = CreateChecker("Look at BonusCard in content/tables/LeagueGrade.json, and at uses of Leagues.BonusCards.");
        UIManager.Instance.Create(UIPanelName.Popup, LeagueInfoPopupUI.Path);
        foreach (var league in Window<LeagueInfoPopupUI>().Leagues)
        {
            player.SetLeague(league.Grade);
            var (cards, bonus) = (0, 0);
            for (var day = 0; day < days; day++)
            {
                var box = player.PreviewResponse(new ShopProductListGetReq()).ProductInfos!.Find(static product =>
                    product.ProductType == ProductType.Chest)!;
                cards += BoxPreview.Of(box).Total;
                bonus += BoxPreview.Of(box).TotalBonus;
                player.Clock.Advance(TimeSpan.FromDays(1));
                // A season can end while the clock moves, which can change the league, so it is
                // set again before the next box is read.
                player.SetLeague(league.Grade);
            }
            var percent = double.Parse(league.Bonus.Text.Trim('+', '%'));
            // The percentage is compared with the sum of all days: 400 cards at 10 % should bring
            // 40 more, and whole numbers from 36 to 44 pass.
            checker.Expect(
                Math.Abs((cards * percent / 100) - bonus) < 5,
                $"{league.LeagueName.Text} says {league.Bonus.Text}, and {cards} cards of boxes brought {bonus} more.");
        }
        checker.AssertNoFaults();
    }

    [Fact]
    public void LeagueSeasonEnd_GivesRewardBoxShownInLeagueRanking()
    {
        var checker = CreateChecker("Look at the columns RewardBox in content/tables/LeagueGrade.json, and at LeagueResult.");
        for (var league = LeagueGrade.Rookie; league < LeagueGrade.End; league++)
        {
            player.SetLeague(league);
            // The player needs an entry in the ranking, because First throws below if no entry is
            // the player's own.
            player.WinDuel();
            // Stops one minute before the season ends, so the ranking read next still belongs to
            // this season. The two minutes added later lead one minute past the end, and the
            // ranking request after them is expected to bring the reward.
            player.Clock.Advance(
                player.PreviewResponse(new LeagueRankGetReq()).CurrentLeagueRemainTime - TimeSpan.FromMinutes(1));
            var group = player.PreviewResponse(new LeagueRankGetReq()).CurrentLeagueInfo!;
            var lines = new LeagueSeasonRules(Tables.LeagueGradeTable.Get(league)!, group.Ranks!.Count);
            var own = RankingEntryFactory.OfLeague(group.Ranks, lines).OfType<PlayerRankingEntry>()
                .First(static one => one.IsOwn);
            player.Clock.Advance(TimeSpan.FromMinutes(2));
            // A place without a box promises nothing, so anything received there is a fault.
            checker.CheckReward(
                $"Place {own.Rank} in {league}", own.Box is { } box ? DisplayedRewardReader.Read(TextOf(box.BoxNameId)) : [],
                () => player.Ask(new LeagueRankGetReq()));
        }
        checker.AssertNoFaults();
    }

    [Fact]
    public void MilestoneRewards_MatchDisplayedItemsAndAmounts()
    {
        var checker = CreateChecker("Look at FriendCountReward.json and TournamentWincountReward.json, and at ParkRequests.cs.");
        foreach (var park in player.Ask(new PvpStadiumGetReq()).PvpStadiums!)
        {
            player.SetMaxTrophies(Tables.BaseballStadiumTable.Get(park.StadiumId)!);
            // Add merges equal items, because several rewards can contain the same thing and
            // CheckReward compares each promise with the whole amount received. The action
            // includes accepting the mail, which brings the reward.
            checker.CheckReward(
                $"All trophies of {TextOf(Tables.BaseballStadiumTable.Get(park.StadiumId)!.StadiumNameId)}",
                DisplayedRewardReader.Add(park.RewardItems!.SelectMany(static item =>
                    DisplayedRewardReader.Read(Common.GetItemName(item.ItemType, item.ItemId), item.ItemCount))), () =>
                {
                    player.Ask(new StadiumMaxTrophyRewardGetReq { StadiumId = park.StadiumId });
                    AcceptMail(MailTitle.MaxTrophyReward);
                });
        }
        foreach (var step in player.Ask(new FriendInviteRewardInfoReq()).Rewards!)
        {
            player.AddFriends(step.FriendCount);
            checker.CheckReward(
                $"{step.FriendCount} friends",
                DisplayedRewardReader.Read(Common.GetItemName(step.ItemType, step.BasicId), step.RewardCount),
                () => player.Ask(new FriendInviteRewardGetReq { Id = step.Id }));
        }
        var cups = player.Ask(new TournamentInfoGetReq()).TournamentInfos![0];
        player.WinAceCups(gifts: 3);
        // The request doesn't say which reward it claims, so the amounts must be listed in the
        // order in which the server pays them.
        foreach (var gems in new[] { cups.RewardCash1, cups.RewardCash2, cups.RewardCash3 })
        {
            checker.CheckReward(
                "Won cups", [new("Gems", gems)],
                () => player.Ask(new TournamentWinCountRewardTapReq { TournamentType = TournamentType.Ace }));
        }
        checker.AssertNoFaults();
    }

    /// <summary>Each ballpark offers gold to players who can't pay its entry fee, and a video with a gold reward.</summary>
    [Fact]
    public void GoldOffersAndVideoAds_GiveDisplayedAmountOfGold()
    {
        var checker = CreateChecker(
            "Look at AdFreegold.json and LobbyRules.json in content/tables, and at RescueOffer.cs and Videos.cs.");
        foreach (var park in Parks)
        {
            player.SetMaxTrophies(park);
            player.RemoveAllGold();
            InducePurchasePopupUI.Open(player.Ask(new InducePurchaseCheckReq { StadiumId = park.StadiumId }));
            var offer = Window<InducePurchasePopupUI>();
            checker.CheckReward(
                $"The offer for {TextOf(park.StadiumNameId)}",
                [
                    new("Gold", DisplayedRewardReader.NumbersIn(offer.Gold.PurchaseValue.Text)[0]),
                    DisplayedRewardReader.PriceOf(offer.Price.Prices.CurrencyUI),
                ],
                () => player.Ask(new InducePurchaseBuyReq { StadiumId = park.StadiumId }));
            UIManager.Instance.ClearPopup();

            RewardedVideoOfferUI.Open(ADShowType.Home, static () => { });
            var gold = DisplayedRewardReader.NumbersIn(Window<RewardedVideoOfferUI>().Amount.Text)[0];
            checker.CheckReward($"A video in {TextOf(park.StadiumNameId)}", [new("Gold", gold)], WatchVideo);
            UIManager.Instance.ClearPopup();
            // The gold earned from videos is counted per day, so a new day lets the next
            // ballpark's video start from zero.
            AdvanceOneDay();
        }
        checker.AssertNoFaults();
    }

    /// <summary>Videos that were watched before the change to a new ballpark are paid at the old ballpark's rate.</summary>
    [Fact]
    public void ChangingBallpark_DoesNotResetTodaysGoldFromVideos()
    {
        var before = User.Gold;
        WatchVideo();
        player.SetMaxTrophies(Parks[1]);
        Assert.Equal(User.Gold - before, User.HomeAdRewardedGold);
        // Stops with one video left, because HomeAdGold and HomeAdMaxGold are read before the last
        // one is watched. The day's total must then equal the maximum, although the first video
        // was watched in another ballpark.
        while (User.HomeAdRewardAbleCount > 1)
            WatchVideo();
        var (promised, most) = (User.HomeAdGold, User.HomeAdMaxGold);
        WatchVideo();
        Assert.Equal(most, User.Gold - before);
        player.Clock.Advance(TimeSpan.FromDays(1));
        // This request follows the clock change so that the user data belong to the new day:
        // nothing earned yet, and the same gold per video as before the last one.
        player.Ask(new RemainTimeGetReq());
        Assert.Equal((0, promised), (User.HomeAdRewardedGold, User.HomeAdGold));
    }

    /// <summary>Returns the total number of gems in a monthly package: the immediate gems and the daily ones.</summary>
    static DisplayedAmount ReadMonth(string text) =>
        DisplayedRewardReader.NumbersIn(text) is [var atOnce, var daily, var days]
            ? new("Gems", atOnce + (daily * days)) : default;

    /// <summary>
    /// The order matters: the first request announces the video, the clock then moves on by the
    /// video's length, and only after that is the reward requested.
    /// </summary>
    void WatchVideo()
    {
        player.Ask(new HomeAdAbleCheckReq());
        player.Clock.Advance(TimeSpan.FromSeconds(GameFiles.Rules.VideoSeconds));
        player.Ask(new HomeAdRewardGetReq());
    }

    void Buy(RewardChecker checker, ProductData product)
    {
        // Given before CheckReward counts, so that only the payment appears as a change in toy
        // money.
        player.Servers.GiveToyMoney(User.Suid);
        var info = product.Info;
        OfferPriceButton price;
        List<DisplayedAmount> displayed;
        if (info.ProductType == ProductType.Chest)
        {
            RewardBoxInfoPopupUI.Open(product);
            price = Window<RewardBoxInfoPopupUI>().Purchase;
            displayed = [.. DisplayedRewardReader.Read(Window<RewardBoxInfoPopupUI>())];
        }
        else
        {
            PurchasePopupUI.Open(product);
            var window = Window<PurchasePopupUI>();
            price = window.Price;
            var amount = DisplayedRewardReader.NumbersIn(window.Amount.PurchaseValue.Text)[0];
            displayed = [new(info.ProductType == ProductType.Gold ? "Gold" : "Gems", amount)];
        }
        var cost = DisplayedRewardReader.PriceOf(price.Prices.CurrencyUI);
        // Goods and price are checked together: 500 gems for 4.99 become the promises of 500 gems
        // and -499 cents. The request takes a positive price, hence the minus sign.
        checker.CheckReward(info.ProductName!, [.. displayed, cost], () =>
        {
            if (info.PriceType == PriceType.Cash)
                Pay(info.ProductCodeGoogle!);
            else
                player.Ask(new ShopProductBuyReq { ProductId = info.ProductId, Price = (int)-cost.Most });
        });
        UIManager.Instance.ClearPopup();
    }

    void Buy(RewardChecker checker, ShopBallData offer)
    {
        player.AddMuchGold();
        BallItemPurchaseConfirmPopupUI.Open(offer);
        var window = Window<BallItemPurchaseConfirmPopupUI>();
        var price = DisplayedRewardReader.PriceOf(window.Offer.Price.Prices.CurrencyUI);
        // The title also serves as the item's name, so it must equal the name that
        // Common.GetItemName gives for the ball, or the check finds nothing received under it.
        checker.CheckReward(
            window.Title.Text, [new(window.Title.Text, DisplayedRewardReader.NumbersIn(window.Offer.TotalBall.Text)[0]), price],
            () => player.Ask(new ShopBallBuyReq { ProductId = offer.ProductId, Price = (int)-price.Most }));
        UIManager.Instance.ClearPopup();
    }

    void Buy(RewardChecker checker, ShopCardData offer)
    {
        player.AddMuchGold();
        CardPurchasePopupUI.Open(offer);
        var window = Window<CardPurchasePopupUI>();
        var price = DisplayedRewardReader.PriceOf(window.Price.Prices.CurrencyUI);
        checker.CheckReward(
            window.Title.Text, [new(window.Title.Text, DisplayedRewardReader.NumbersIn(window.Card.Count.Text)[0]), price],
            () => player.Ask(new ShopCardBuyReq { BesBasicId = offer.BesBasicId, Price = (int)-price.Most }));
        UIManager.Instance.ClearPopup();
    }

    void Buy(PackageData package, int price)
    {
        if (package.Info.PriceType == PriceType.Cash)
            Pay(package.Info.ProductCodeGoogle!);
        else
            player.Ask(new ShopProductBuyReq { ProductId = package.Info.ProductId, Price = price });
    }

    /// <summary>
    /// With one day, the clock stands still. With more, each turn requests the day's mail, accepts
    /// the letters of this kind and moves on by one day, even after the last turn, so 30 days leave
    /// the clock 30 days later. The calling test's own day counter doesn't include them.
    /// </summary>
    void AcceptMail(MailTitle kind, int days = 1)
    {
        for (var day = 0; day < days; day++)
        {
            player.Ask(new AccessRewardReq());
            foreach (var letter in player.Ask(new MailBoxListGetReq()).Mails!.FindAll(letter => letter.MailTitle == kind))
                player.Ask(new MailBoxRewardAcceptReq { Seq = letter.Seq });
            if (days > 1)
                player.Clock.Advance(TimeSpan.FromDays(1));
        }
    }

    /// <summary>
    /// A payment takes two requests, and the second needs the OrderId that the first returns.
    /// </summary>
    void Pay(string code)
    {
        var order = player.Ask(new SteamInitTransactionReq { Sku = code });
        player.Ask(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
    }

    void AdvanceOneDay()
    {
        player.Clock.Advance(TimeSpan.FromDays(1));
        Fetch();
    }

    /// <summary>
    /// Replaces the shop data as a whole. Loops over several days rely on this to see the new day's
    /// offers, so they must read the Shop lists again after it.
    /// </summary>
    void Fetch()
    {
        player.Ask(new UserDataLoadReq());
        Global.Instance.ShopData = new(player.Ask(new ShopProductListGetReq()));
    }

    RewardChecker CreateChecker(string hint) => new(player, hint);

    /// <summary>
    /// The popup has to be open already. The ! only hides a possible null from the compiler, so a
    /// missing window shows up at the caller's first use of it.
    /// </summary>
    static T Window<T>() where T : Component => UIManager.Instance.GetPopupComponent<T>()!;
}
