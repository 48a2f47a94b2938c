using Engine;
using Swingvale;

/// <summary>The part of the shop page that creates its items from the current offers.</summary>
public sealed partial class LobbyShopUI
{
    /// <summary>The rank of the player's country, which determines a discount, or 0 if there is no discount.</summary>
    int nationRank;

    /// <summary>The index of the first gold offer in the list, which starts with the offers of gems.</summary>
    int firstGold;

    public void Setting()
    {
        shown = Shop;
        LoadingSpinner.Hide();
        Retry.Hide();
        ProductSetting();
        CardSetting();
        BallSetting();
        PackageSetting();
        SetTabStamp();
        SetNationRank();
        ShowNotices();
    }

    public void ProductSetting()
    {
        var chests = OfferLists[(int)ShopTab.Chest];
        chests.Clear();
        foreach (var product in Shop.GetProducts(ProductType.Chest))
            chests.Add<ShopChestItemUI>(ShopChestItemUI.Path).Setting(product);

        var money = OfferLists[(int)ShopTab.GemAndGold];
        money.Clear();
        foreach (var product in Shop.GetProducts(ProductType.Jewel))
            money.Add<ShopGemGoldItemUI>(ShopGemGoldItemUI.Path).Setting(product);
        money.Add(AdRewardVideoShop.Path);
        firstGold = money.Count;
        foreach (var product in Shop.GetProducts(ProductType.Gold))
            money.Add<ShopGemGoldItemUI>(ShopGemGoldItemUI.Path).Setting(product);
    }

    /// <summary>Updates the cards on sale and the daily gift.</summary>
    public void CardSetting()
    {
        var strip = OfferLists[(int)ShopTab.Daily];
        strip.Clear();
        var gift = Shop.DailyFreeGoods;
        if (gift is { Purchased: false })
            AddCard().Setting(gift);
        foreach (var offer in Shop.Cards)
            AddCard().Setting(offer);
        if (gift is { Purchased: true })
            AddCard().Setting(gift);
        strip.Keeper!.IsSoldOut = Shop.Cards.Count == 0; // players who need no more cards get no offers
        foreach (var notice in Notices)
            notice.ShowGift();

        ShopCardItemUI AddCard() => strip.Add<ShopCardItemUI>(ShopCardItemUI.Path);
    }

    /// <summary>Adds one item for each kind of ball on sale. A click on the item shows all packs of this ball.</summary>
    public void BallSetting()
    {
        var strip = OfferLists[(int)ShopTab.Ball];
        strip.Clear();
        foreach (var ball in Shop.Balls.DistinctBy(offer => offer.BasicId))
            strip.Add<ShopBallItemUI>(ShopBallItemUI.Path).Setting(ball);
    }

    public void PackageSetting()
    {
        var strip = OfferLists[(int)ShopTab.Package];
        strip.Clear();
        foreach (var package in Shop.Packages.Where(package => package.ViewAble()))
        {
            var row = package.Info.IsMonthly ? ShopMonthlyPackageItemUI.Path : ShopPackageItemUI.Path;
            strip.Add<ShopPackageTile>(row).Setting(package);
        }
        strip.Keeper!.IsSoldOut = !Shop.Packages.Exists(package => package.BuyAble());
    }

    void ShowNotices()
    {
        foreach (var notice in Notices)
            notice.Setting();
    }

    void SetTabStamp()
    {
        for (var tab = 0; tab < TabStamps.Length; tab++)
            TabStamps[tab].Show(Shop.Tabs.FirstOrDefault(entry => entry.TabType == tab + 1)?.StampType ?? StampType.None);
    }

    void SetNationRank()
    {
        nationRank = Shop.Products.Select(static product => product.Info.PreviousNationalRank)
            .FirstOrDefault(static rank => rank > 0);
        if (nationRank > 0)
            NationRankStamp.SpriteName = Common.GetSpriteNameShopNationRanking(nationRank);
    }
}
