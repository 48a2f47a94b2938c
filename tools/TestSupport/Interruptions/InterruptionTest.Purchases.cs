using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

/// <summary>Situations in which players buy something.</summary>
public sealed partial class InterruptionTest
{
    public enum Goods { OpenBox, Gold, Gems, Chest, Cards, Balls, Package, MonthlyGems, RescueOffer, NextLevel }

    [Station]
    void WhileBuying(Goods goods, GainStage stage)
    {
        StartOnLastEvening();
        Await(goods switch
        {
            Goods.Gold or Goods.Gems or Goods.Chest or Goods.Cards or Goods.Package or Goods.MonthlyGems => PrepareShopPurchase(goods),
            _ => PrepareOtherPurchase(goods),
        }, stage);
    }

    /// <summary>Stops while the payment is being checked, when it can no longer be cancelled.</summary>
    [Station]
    void DuringPayment()
    {
        StartOnLastEvening();
        Await(PrepareShopPurchase(Goods.Gems), GainStage.Offered);
        Press(nextButton!);
        Player.Run(0.3f);
    }

    Func<Button?> PrepareShopPurchase(Goods goods)
    {
        OpenShop(goods switch
        {
            Goods.Gold => ShopItemType.Gold,
            Goods.Gems => ShopItemType.Gem,
            Goods.Chest => ShopItemType.Chest,
            Goods.Cards => ShopItemType.Daily,
            _ => ShopItemType.Package,
        });
        var shop = Shop;
        switch (goods)
        {
            case Goods.Gold:
                PurchasePopupUI.Open(Offer(ProductType.Gold));
                return static () => Popup<PurchasePopupUI>()?.Price.Buy;
            case Goods.Gems:
                PurchasePopupUI.Open(Offer(ProductType.Jewel));
                Press(static () => Popup<PurchasePopupUI>()?.Price.Buy);
                return static () => Popup<PaymentPopupUI>()?.Pay;
            case Goods.Chest:
                RewardBoxInfoPopupUI.Open(Offer(ProductType.Chest));
                return static () => Popup<RewardBoxInfoPopupUI>()?.Purchase.Buy;
            case Goods.Cards:
                CardPurchasePopupUI.Open(shop.Cards.Find(static offer => offer.BuyAble() && !offer.IsTooMuch())!);
                return static () => Popup<CardPurchasePopupUI>()?.Price.Buy;
            default:
                PackagePurchasePopupUI.Open(shop.Packages.Find(package => package.BuyAble()
                    && package.Info.PackageType == PackageType.MonthlyFixed == (goods == Goods.MonthlyGems))!);
                Press(static () => Popup<PackagePurchasePopupUI>()?.Face.Price.Buy);
                return static () => Popup<PaymentPopupUI>()?.Pay;
        }
    }

    static ProductData Offer(ProductType type) =>
        Shop.Products.First(product => product.Info.ProductType == type);

    Func<Button?> PrepareOtherPurchase(Goods goods)
    {
        switch (goods)
        {
            case Goods.OpenBox:
                StartBox();
                return static () => Popup<RewardBoxInfoPopupUI>()?.BtnOpenCash;
            case Goods.Balls:
                GoTo(LobbyPage.Card);
                BallItemBasicPopupUI.Open(User.BallItems.Find(Shop.Balls[^1].BasicId)!);
                Press(static () => Popup<BallItemPurchasePopupUI>()?.Purchases[0].Price.Buy);
                return static () => Popup<BallItemPurchaseConfirmPopupUI>()?.Offer.Price.Buy;
            case Goods.RescueOffer:
                OpenGoldOffer();
                return static () => Popup<InducePurchasePopupUI>()?.Price.Buy;
            default:
                Player.Change(static account => account.Collection.Cards.ForEach(static card => card.Count = 30));
                GoTo(LobbyPage.Card);
                LobbyCardInfoPopupUI.Open(User.EquipmentCards.First(static card => card.CanLevelUp));
                return static () => Popup<LobbyCardInfoPopupUI>()?.Chosen.BtnUpgrade;
        }
    }
}
