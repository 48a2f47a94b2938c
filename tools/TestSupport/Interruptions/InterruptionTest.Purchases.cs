/*
 * Brings purchases to a chosen stage of their transaction. PrepareShopPurchase and
 * PrepareOtherPurchase open the popups of a purchase and press every button but the decisive one,
 * for which they return a lookup function. WhileBuying hands this function and the stage to Await.
 * DuringPayment uses the same path for gems, but presses the last button itself.
 */
using Engine;
using Server;
using Swingvale;
using SwingvaleGame;

public sealed partial class InterruptionTest
{
    /// <summary>
    /// The types from the shop are listed by name in WhileBuying. A new one must be added there, or
    /// it would be prepared as a level upgrade by the default branch of PrepareOtherPurchase.
    /// </summary>
    public enum PurchaseType { OpenBox, Gold, Gems, Chest, Cards, Balls, Package, MonthlyGems, RescueOffer, NextLevel }

    [SetupStep]
    void WhileBuying(PurchaseType goods, TransactionStage stage)
    {
        StartOnLastEvening();
        Await(goods switch
        {
            PurchaseType.Gold or PurchaseType.Gems or PurchaseType.Chest or PurchaseType.Cards or PurchaseType.Package
                or PurchaseType.MonthlyGems => PrepareShopPurchase(goods),
            _ => PrepareOtherPurchase(goods),
        }, stage);
    }

    /// <summary>Pays for gems and stops while the payment is being checked, when it can no longer be cancelled.</summary>
    [SetupStep]
    void DuringPayment()
    {
        StartOnLastEvening();
        // Await ends with the offer, before payment. The press and the short run below then stop
        // at a moment inside the payment, which the stage alone wouldn't give.
        Await(PrepareShopPurchase(PurchaseType.Gems), TransactionStage.Offered);
        Press(nextButton!);
        Player.Run(0.3f);
    }

    Func<Button?> PrepareShopPurchase(PurchaseType goods)
    {
        // Packages and monthly gems share the last tab and are only told apart when the package is
        // chosen.
        OpenShop(goods switch
        {
            PurchaseType.Gold => ShopItemType.Gold,
            PurchaseType.Gems => ShopItemType.Gem,
            PurchaseType.Chest => ShopItemType.Chest,
            PurchaseType.Cards => ShopItemType.Daily,
            _ => ShopItemType.Package,
        });
        var shop = Shop;
        switch (goods)
        {
            case PurchaseType.Gold:
                PurchasePopupUI.Open(Offer(ProductType.Gold));
                return static () => Popup<PurchasePopupUI>()?.Price.BuyButton;
            case PurchaseType.Gems:
                PurchasePopupUI.Open(Offer(ProductType.Jewel));
                // For gems, the buy button only leads to the payment popup, so it is pressed here
                // and the pay button is returned as the decisive one. For gold, the buy button
                // itself is decisive.
                Press(static () => Popup<PurchasePopupUI>()?.Price.BuyButton);
                return static () => Popup<PaymentPopupUI>()?.PayButton;
            case PurchaseType.Chest:
                RewardBoxInfoPopupUI.Open(Offer(ProductType.Chest));
                return static () => Popup<RewardBoxInfoPopupUI>()?.Purchase.BuyButton;
            case PurchaseType.Cards:
                CardPurchasePopupUI.Open(shop.Cards.Find(static offer => offer.BuyAble() && !offer.IncludesSurplus())!);
                return static () => Popup<CardPurchasePopupUI>()?.Price.BuyButton;
            default:
                // Both sides of the second comparison are booleans that must agree: MonthlyGems
                // accepts only a MonthlyFixed package, and Package accepts only other types.
                PackagePurchasePopupUI.Open(shop.Packages.Find(package => package.BuyAble()
                    && package.Info.PackageType == PackageType.MonthlyFixed == (goods == PurchaseType.MonthlyGems))!);
                Press(static () => Popup<PackagePurchasePopupUI>()?.View.Price.BuyButton);
                return static () => Popup<PaymentPopupUI>()?.PayButton;
        }
    }

    /// <summary>
    /// Throws if the shop has no product of this type.
    /// </summary>
    static ProductData Offer(ProductType type) =>
        Shop.Products.First(product => product.Info.ProductType == type);

    Func<Button?> PrepareOtherPurchase(PurchaseType goods)
    {
        switch (goods)
        {
            case PurchaseType.OpenBox:
                // The box's countdown must be running first, so that the popup's button for
                // opening it at once can be used.
                StartBox();
                return static () => Popup<RewardBoxInfoPopupUI>()?.BtnOpenCash;
            case PurchaseType.Balls:
                GoTo(LobbyPage.Card);
                BallItemBasicPopupUI.Open(User.BallItems.Find(Shop.Balls[^1].BasicId)!);
                // Two popups follow each other: the first purchase option opens a confirmation,
                // whose button is the decisive one.
                Press(static () => Popup<BallItemPurchasePopupUI>()?.Purchases[0].Price.BuyButton);
                return static () => Popup<BallItemPurchaseConfirmPopupUI>()?.Offer.Price.BuyButton;
            case PurchaseType.RescueOffer:
                OpenGoldOffer();
                return static () => Popup<InducePurchasePopupUI>()?.Price.BuyButton;
            default:
                // Gives every card 30 copies, so that the search below finds one that can level
                // up. First would throw if there were none.
                Player.Change(static account => account.Collection.Cards.ForEach(static card => card.Count = 30));
                GoTo(LobbyPage.Card);
                LobbyCardInfoPopupUI.Open(User.EquipmentCards.First(static card => card.CanLevelUp));
                return static () => Popup<LobbyCardInfoPopupUI>()?.SelectedCard.BtnUpgrade;
        }
    }
}
