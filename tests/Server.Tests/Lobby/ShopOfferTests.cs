using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Tests which purchases the shop refuses, and how its offers change.</summary>
public sealed class ShopOfferTests : IDisposable
{
    readonly LobbyFixture fixture = new();

    public void Dispose() => fixture.Dispose();

    /// <summary>The offered ball must also change between 31 December and 1 January.</summary>
    [Fact]
    public async Task RareBallInTheShop_ChangesDaily()
    {
        fixture.Clock.SetUtcNow(new(2001, 12, 31, 12, 0, 0, TimeSpan.Zero));
        using var player = await fixture.Enter();
        var today = await Sold();
        fixture.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Single((await Sold()).Except(today));

        async Task<List<int>> Sold() => [.. (await player.Ask<ShopProductListGetRes>(new ShopProductListGetReq())).ShopBallInfos!
            .Select(static pack => pack.BasicId).Distinct()];
    }

    [Fact]
    public async Task Purchase_IsRejectedWithWrongPriceOrTooLittleMoney()
    {
        using var player = await fixture.Enter();
        var shop = await WaitForBundle(player);
        var chest = shop.ProductInfos!.Find(product => product.ProductResource == "Thu_Box_Epic")!;
        var bundle = Bundle(shop)!;
        var balls = shop.ShopBallInfos!.MaxBy(pack => pack.PriceValue)!;
        fixture.Servers.Store.Change(player.Suid, static account =>
            account.Wallet.Pay(WalletChangeReason.Start, account.Wallet.AllGold, account.Wallet.AllCash));
        var before = (await player.Load()).Player!;
        await player.Refuse(Result.SuggestedPriceDifferent, new ShopProductBuyReq { ProductId = chest.ProductId, Price = 1 });
        await player.Refuse(Result.SuggestedPriceDifferent, new ShopProductBuyReq { ProductId = bundle.ProductId, Price = 1 });
        await player.Refuse(Result.SuggestedPriceDifferent, new ShopBallBuyReq { ProductId = balls.ProductId, Price = 1 });
        await player.Refuse(
            Result.SuggestedPriceDifferent, new ShopCardBuyReq { BesBasicId = shop.ShopCardInfos![0].BesBasicId, Price = 1 });
        await player.Refuse(
            Result.ShopProductInsufficientPayment,
            new ShopProductBuyReq { ProductId = chest.ProductId, Price = (int)chest.PriceValue });
        await player.Refuse(
            Result.ShopProductInsufficientPayment,
            new ShopProductBuyReq { ProductId = bundle.ProductId, Price = (int)bundle.PriceValue });
        await player.Refuse(
            Result.ShopProductInsufficientPayment, new ShopBallBuyReq { ProductId = balls.ProductId, Price = balls.PriceValue });
        var after = (await player.Load()).Player!;
        Assert.Equal((before.TotalFreeGold, before.TotalFreeCash), (after.TotalFreeGold, after.TotalFreeCash));
        Assert.Empty((await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!);
    }

    [Fact]
    public async Task StarterPackagePaidBeforeItExpires_IsStillDelivered()
    {
        using var player = await fixture.Enter();
        var starter = (await List(player)).PackageInfos!.Find(package => package.PackageType == PackageType.Beginner)!;
        fixture.Servers.GiveToyMoney(player.Suid);
        var paid = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = starter.ProductCodeGoogle });
        fixture.Clock.Advance(starter.RemainTime);

        Assert.DoesNotContain((await List(player)).PackageInfos!, package => package.ProductId == starter.ProductId);
        var late = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = starter.ProductCodeGoogle });
        Assert.False(late.IsSucceeded);
        var confirm = new ShopBuyConfirmReq { ProductId = starter.ProductId, ShopProductType = ShopProductType.Package };
        Assert.False((await player.Ask<ShopBuyConfirmRes>(confirm)).Buyable);
        for (var i = 0; i < 2; i++)
        {
            Assert.True(
                (await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = paid.OrderId }))
                    .IsSucceeded);
        }

        Assert.Equal(
            starter.PackageItemInfos!.Count, (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.Count);
        Assert.False(
            (await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = 99 })).IsSucceeded);
    }

    [Fact]
    public async Task RepeatedSale_ResetsThePlayersPurchaseLimit()
    {
        using var player = await fixture.Enter();
        await BuyGems(player, times: 5);
        var bundle = Bundle(await WaitForBundle(player))!;
        var buy = new ShopProductBuyReq { ProductId = bundle.ProductId, Price = (int)bundle.PriceValue };
        for (var i = 0; i < bundle.BuyLimit; i++)
            await player.Ask<ShopPackageBuyRes>(buy);
        await player.Refuse(Result.PackageSoldOut, buy);

        fixture.Clock.Advance(bundle.RemainTime);
        await player.Refuse(Result.PackageNotSalesTerm, buy);
        Assert.Equal(0, Bundle(await WaitForBundle(player))!.BuyCount);
        await player.Ask<ShopPackageBuyRes>(buy);
    }

    [Fact]
    public async Task PlayersFromTopRankedCountries_GetATemporaryDiscount()
    {
        using var player = await fixture.Enter();
        var full = await List(player);
        fixture.Servers.Store.Change(player.Suid, account =>
            (account.World.LastNationRank, account.World.Date) = (5, fixture.Clock.GetUtcNow().UtcDateTime.Date));
        var sale = await List(player);
        var (before, now) = (Gold(full), Gold(sale));
        var percent = GameFiles.Rules.NationSalePercent[4];
        Assert.Equal(
            (Math.Max(before.PriceValue, before.PriceBasicValue), 5), (now.PriceBasicValue, now.PreviousNationalRank));
        Assert.True(now.PriceDiscountRatio >= percent);
        Assert.All(
            full.ProductInfos!.Zip(sale.ProductInfos!).Where(static both => both.First.PriceType == PriceType.Jewel),
            both => Assert.True(both.Second.PriceValue * 100 <= both.First.PriceValue * (100 - percent)));
        await player.Refuse(
            Result.SuggestedPriceDifferent, new ShopProductBuyReq { ProductId = now.ProductId, Price = (int)before.PriceValue });
        await player.Ask<ShopProductBuyRes>(new ShopProductBuyReq { ProductId = now.ProductId, Price = (int)now.PriceValue });

        fixture.Clock.Advance(sale.NationalSaleRemainTime);
        Assert.Equal(before.PriceValue, Gold(await List(player)).PriceValue);

        static ProductInfo Gold(ShopProductListGetRes shop) =>
            shop.ProductInfos!.Find(product => product.ProductType == ProductType.Gold)!;
    }

    [Fact]
    public async Task LargerBallPacks_CostLessPerBall()
    {
        using var player = await fixture.Enter();
        foreach (var packs in (await List(player)).ShopBallInfos!.GroupBy(static pack => pack.BasicId))
        {
            var prices = packs.OrderBy(static pack => pack.ProductValue)
                .Select(static pack => (double)pack.PriceValue / pack.ProductValue).ToList();
            Assert.Equal(prices.Distinct().OrderDescending(), prices);
        }
    }

    [Fact]
    public async Task ShopBoxReceivedByMail_CanBeOpened()
    {
        using var player = await fixture.Enter();
        var chest = (await List(player)).ProductInfos!.Find(product => product.ProductType == ProductType.Chest)!;
        fixture.Servers.Store.Change(player.Suid, account =>
        {
            account.Mails.Add(new()
            {
                Seq = ++account.LastMail,
                Kind = MailTitle.Event,
                Item = ItemKind.ShopBox,
                ItemId = chest.ProductId,
                Count = 1,
            });
        });
        var mail = (await player.Ask<MailBoxListGetRes>(new MailBoxListGetReq())).Mails!.Single();
        var items = (await player.Ask<MailBoxRewardAcceptRes>(new MailBoxRewardAcceptReq { Seq = mail.Seq })).Items!;
        Assert.InRange(
            items.Single(item => item.ItemType == ItemKind.Gold).Count,
            chest.AcquisitionGoldMin, chest.AcquisitionGoldMax);
        Assert.Equal(
            chest.AcquisitionNormal + chest.AcquisitionMinor + chest.AcquisitionMajor + chest.AcquisitionAllStar
                + chest.AcquisitionLegend,
            items.Where(item => item.ItemType != ItemKind.Gold && !item.IsBonus).Sum(item => item.Count));
    }

    /// <summary>The offer states how much more gold players get for the same price than in the shop.</summary>
    [Fact]
    public async Task GoldOffer_ContainsAsMuchExtraGoldAsItStates()
    {
        using var player = await fixture.Enter();
        var packs = (await List(player)).ProductInfos!.FindAll(static pack => pack.ProductType == ProductType.Gold);
        foreach (var park in MatchStarter.ParksOf(GameMode.PVP))
        {
            fixture.Servers.Store.Change(player.Suid, account =>
            {
                account.Wallet.Pay(WalletChangeReason.Start, account.Wallet.AllGold);
                return account.Parks.Trophies[park.StadiumId] = 0;
            });
            var offer = await player.Ask<InducePurchaseCheckRes>(new InducePurchaseCheckReq { StadiumId = park.StadiumId });
            var inShop = packs.Where(pack => offer.OriginPrice % pack.PriceValue == 0)
                .Max(pack => offer.OriginPrice / pack.PriceValue * pack.ProductValue) / offer.OriginPrice;
            Assert.Equal(100 + offer.ProductBonusRate, 100f * offer.ProductValue / offer.Price / inShop, tolerance: 1f);
        }
    }

    static PackageInfo? Bundle(ShopProductListGetRes shop) =>
        shop.PackageInfos!.Find(package => package.PriceType == PriceType.Jewel);

    static Task<ShopProductListGetRes> List(LobbyClient player) => player.Ask<ShopProductListGetRes>(new ShopProductListGetReq());

    /// <summary>Advances the clock until the shop sells the package for gems.</summary>
    async Task<ShopProductListGetRes> WaitForBundle(LobbyClient player)
    {
        while (true)
        {
            var shop = await List(player);
            if (Bundle(shop) is not null)
                return shop;
            fixture.Clock.Advance(shop.RefreshRemainTime);
        }
    }

    async Task BuyGems(LobbyClient player, int times)
    {
        fixture.Servers.GiveToyMoney(player.Suid);
        for (var i = 0; i < times; i++)
        {
            var order = await player.Ask<SteamInitTransactionRes>(new SteamInitTransactionReq { Sku = "swingvale.gems1" });
            await player.Ask<SteamFinalizeTransactionRes>(new SteamFinalizeTransactionReq { OrderId = order.OrderId });
        }
    }
}
