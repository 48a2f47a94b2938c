using System.Numerics;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// Handles purchases of gold, gems, boxes and packages, up to the thank-you message. The lobby server handles payments in gold
/// and gems. The store handles payments in toy money, which replaces real money, after the server has confirmed that the item is
/// available.
/// </summary>
public static class ShopPurchase
{
    static UIManager Screens => UIManager.Instance;

    /// <summary>Buys gold, gems or a box, and thanks the player. A box is opened afterwards.</summary>
    /// <param name="bought">Called when the popup with the offer can be closed.</param>
    public static void Buy(ProductData product, Action bought)
    {
        var info = product.Info;
        if (info.PriceType == PriceType.Cash)
        {
            BuyForMoney(
                ShopProductType.Product, info.ProductId, product.Iap, Finish, static result => ShowMessage(GetMessage(result)));
        }
        else if (Global.Instance.CanPay(info.PriceType, (decimal)info.PriceValue))
        {
            Web.Request(
                new ShopProductBuyReq { ProductId = info.ProductId, Price = (int)MathF.Round(info.PriceValue) },
                answer => Finish((ShopProductBuyRes)answer),
                failed: bought);
        }

        void Finish(IGrantedItems answer)
        {
            var items = User.GetShownItems(answer.Items);
            Shop.FindProduct(info.ProductId)?.Info.BuyCount += 1;
            ShowGains();
            bought();
            if (LobbyController.Current is null)
                return;
            PurchaseSuccessMessage.Show(TextOf(SysMessageType.Shop_Store_Complete), product, () =>
            {
                if (Screens.GetPopupComponent<InducePurchasePopupUI>() is { } offer)
                    offer.CheckGems();
                else
                    Screens.ClearPopup();
                RewardRevealScreen.Open(items, BoxOrCardPack.Product(info));
            });
        }
    }

    /// <summary>Buys a package and thanks the player. The contents are sent to the mailbox.</summary>
    public static void Buy(PackageData package, Action bought)
    {
        if (!package.BuyAble())
            return;
        var info = package.Info;
        if (info.PriceType == PriceType.Cash)
        {
            BuyForMoney(ShopProductType.Package, info.ProductId, package.Iap, _ => Finish(), Fail);
        }
        else if (Global.Instance.CanPay(info.PriceType, info.PriceValue))
        {
            Web.Request(
                new ShopProductBuyReq { ProductId = info.ProductId, Price = (int)info.PriceValue },
                _ => Finish(),
                failed: bought);
        }

        void Finish()
        {
            Shop.AddPackagePurchase(info.ProductId);
            LobbyController.Current?.GetPage<LobbyShopUI>(LobbyPage.Shop)?.PackageSetting();
            ShowGains();
            bought();
            if (LobbyController.Current is not { } lobby)
                return;
            PurchaseSuccessMessage.Show(
                TextOf(SysMessageType.Shop_ConfirmPurchase), package, lobby.TopUI.Mail.PlayDeliveryAnimation);
            lobby.TopUI.Mail.CheckMails();
        }

        void Fail(IAP.PurchaseResultCode result)
        {
            // If an offer expires during the payment, the store only reports that the payment was cancelled or has failed.
            var hasEnded = !package.BuyAble()
                && result is IAP.PurchaseResultCode.PURCHASE_USER_CANCEL or IAP.PurchaseResultCode.PURCHASE_FAIL;
            if (hasEnded)
                bought();
            ShowMessage(hasEnded ? TextOf(SysMessageType.Shop_OfferOver) : GetMessage(result));
        }
    }

    static void BuyForMoney(
        ShopProductType type, int productId, IAPProduct? inStore, Action<PurchasedData> bought,
        Action<IAP.PurchaseResultCode> failed) =>
        Web.Request(new ShopBuyConfirmReq { ShopProductType = type, ProductId = productId }, answer =>
        {
            if (!answer.Buyable || inStore is null)
            {
                ShowMessage(TextOf(answer.Buyable ? SysMessageType.Shop_Login_Error : SysMessageType.Shop_CanNotBuy));
                return;
            }
            Global.Instance.IsPurchase = true;
            var offers = Shop;
            IAP.PurchaseProduct(inStore, (result, receipt) =>
            {
                Global.Instance.IsPurchase = false;
                if (receipt is null)
                {
                    failed(result);
                    return;
                }
                Global.Instance.RequestKeyCount("FirstPurchase");
                Global.Instance.ReportEvent(
                    "Purchase", $"{type}.{inStore.ProductId}.{inStore.CurrencyCode}.{Common.GetCurrencyNum(inStore.Price)}");
                bought(receipt);
                // Offers that were loaded during the payment may count this purchase twice towards the limit per player. They are
                // marked as outdated, so that the shop loads them again.
                Shop.IsOutdated |= Shop != offers;
            });
        });

    static string GetMessage(IAP.PurchaseResultCode result) => result switch
    {
        IAP.PurchaseResultCode.PURCHASE_USER_CANCEL => TextManager.GetString(StringTag.Cancelled),
        IAP.PurchaseResultCode.PURCHASE_INVALID_RECEIPT => TextManager.GetString(StringTag.VerificationFailed),
        IAP.PurchaseResultCode.PURCHASE_DEFERRED => TextOf(SysMessageType.Shop_PaymentPending),
        _ => TextManager.GetString(StringTag.FailedToPurchase),
    };

    /// <summary>Prepares the animation in which the new gold and gems fly to the top bar.</summary>
    static void ShowGains() => Currency.SetBurstForGains(CoinBurstSize.Large, Vector3.Zero);

    /// <summary>Shows a message, unless the player has left the lobby.</summary>
    static void ShowMessage(string text)
    {
        if (LobbyController.Current is not null)
            Screens.ShowMessage(text);
    }
}
