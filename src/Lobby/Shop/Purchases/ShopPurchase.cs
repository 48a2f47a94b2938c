using System.Numerics;
using Swingvale;
using SwingvaleGame;
using Tamrik;

/// <summary>
/// Buying, from the button to the thanks. Gold and gems are paid to the lobby at the price that the player saw; money goes
/// through the store, after the lobby has said that the thing can be bought.
/// </summary>
public static class ShopPurchase
{
    static UIManager Screens => UIManager.Instance;

    static ShopData Shop => Global.Instance.ShopData;

    /// <summary>Buys gold, gems or a box, thanks for it, and then opens the box or lets the rest fly to the purse.</summary>
    /// <param name="bought">The window that sold it may go.</param>
    public static void Buy(ProductData product, Action bought)
    {
        var info = product.Info;
        if (info.PriceType == PriceType.Cash)
        {
            BuyForMoney(
                ShopProductType.Product, info.ProductId, product.Iap, Finish, static result => Tell(WordsFor(result)));
        }
        else if (Global.Instance.CanPay(info.PriceType, (decimal)info.PriceValue))
        {
            Web.Request(
                new ShopProductBuyReq { ProductId = info.ProductId, Price = (int)MathF.Round(info.PriceValue) },
                answer => Finish((ShopProductBuyRes)answer),
                failed: bought);
        }

        void Finish(IGrant answer)
        {
            var items = User.ToShow(answer.Items);
            Shop.FindProduct(info.ProductId)?.Info.BuyCount += 1;
            ShowGains();
            bought();
            if (LobbyController.Current is null)
                return; // they see it in their purse when they come back
            Thanks.Say(TextOf(SysMessageType.Shop_Store_Complete), product, () =>
            {
                if (Screens.GetPopupComponent<InducePurchasePopupUI>() is { } offer)
                    offer.CheckGems();
                else
                    Screens.ClearPopup();
                RewardShow.Open(items, RewardWrap.Product(info));
            });
        }
    }

    /// <summary>Buys a package. What it holds comes by mail: after the thanks its parcel flies there.</summary>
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
            Shop.CountPackage(info.ProductId);
            LobbyController.Current?.GetPage<LobbyShopUI>(LobbyPage.Shop)?.PackageSetting();
            ShowGains();
            bought();
            if (LobbyController.Current is not { } lobby)
                return;
            Thanks.Say(TextOf(SysMessageType.Shop_ConfirmPurchase), package, lobby.TopUI.Mail.Deliver);
            lobby.TopUI.Mail.Look();
        }

        void Fail(IAP.PurchaseResultCode result)
        {
            // an offer that ends at the till closes it, which was no wish of the player's
            var hasEnded = !package.BuyAble()
                && result is IAP.PurchaseResultCode.PURCHASE_USER_CANCEL or IAP.PurchaseResultCode.PURCHASE_FAIL;
            if (hasEnded)
                bought();
            Tell(hasEnded ? TextOf(SysMessageType.Shop_OfferOver) : WordsFor(result));
        }
    }

    static void BuyForMoney(
        ShopProductType type, int productId, IAPProduct? inStore, Action<PurchasedData> bought,
        Action<IAP.PurchaseResultCode> failed) =>
        Web.Request(new ShopBuyConfirmReq { ShopProductType = type, ProductId = productId }, answer =>
        {
            if (!answer.Buyable || inStore is null)
            {
                Tell(TextOf(answer.Buyable ? SysMessageType.Shop_Login_Error : SysMessageType.Shop_CanNotBuy));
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
                Shop.IsInDoubt |= Shop != offers; // those that came meanwhile may have counted it already
            });
        });

    static string WordsFor(IAP.PurchaseResultCode result) => result switch
    {
        IAP.PurchaseResultCode.PURCHASE_USER_CANCEL => TextManager.GetString(StringTag.Cancelled),
        IAP.PurchaseResultCode.PURCHASE_INVALID_RECEIPT => TextManager.GetString(StringTag.VerificationFailed),
        IAP.PurchaseResultCode.PURCHASE_DEFERRED => TextOf(SysMessageType.Shop_PaymentPending),
        _ => TextManager.GetString(StringTag.FailedToPurchase),
    };

    /// <summary>What has come flies from the middle of the screen into the purse, once no window lies over it.</summary>
    static void ShowGains() => Currency.Burst(CoinBurst.Large, Vector3.Zero);

    /// <summary>A player who has left the lobby in the meantime sees it in their purse when they come back.</summary>
    static void Tell(string text)
    {
        if (LobbyController.Current is not null)
            Screens.Tell(text);
    }
}
