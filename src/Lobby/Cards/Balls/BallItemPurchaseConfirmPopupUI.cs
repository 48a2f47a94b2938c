using Engine;
using SwingvaleGame;

public sealed class BallItemPurchaseConfirmPopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/BallItemPurchaseConfirmPopupUI";

    public required Label Title { get; init; }
    public required Label Explain { get; init; }
    public required BallItemPurchase Offer { get; init; }

    public static void Open(ShopBallData offer) =>
        UIManager.Instance.Create<BallItemPurchaseConfirmPopupUI>(UIPanelName.Popup, Path)!.Setting(offer);

    public void Setting(ShopBallData offer)
    {
        var name = Common.GetItemName(ItemKind.Ball, offer.BasicId);
        Title.Text = name;
        Explain.Show(SysMessageType.Shop_Purchase, name);
        Offer.Show(offer);
        Offer.Price.BuyButton.Clicked = () => OnClickPurchase(offer);
    }

    void OnClickPurchase(ShopBallData offer)
    {
        if (!Global.Instance.CanPay(offer.PriceType, offer.PriceValue))
            return;
        if (User.BallItems.Find(offer.BasicId) is not { TotalCount: var before })
            return;
        this.Ask(
            new ShopBallBuyReq { ProductId = offer.ProductId, Price = offer.PriceValue },
            _ => ShopBallBuy(offer, User.BallItems.Find(offer.BasicId)!, before),
            failed: Leave);
    }

    /// <summary>Closes this popup and the ball's popup after a failed purchase, because their data may be outdated.</summary>
    void Leave()
    {
        Owner.Destroy();
        UIManager.Instance.GetPopupComponent<BallItemBasicPopupUI>()?.Owner.Destroy();
    }

    /// <summary>Closes this popup after a purchase, and updates the number of balls in the popup behind it.</summary>
    void ShopBallBuy(ShopBallData offer, UserBallItem ball, long before)
    {
        Owner.Destroy();
        LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ResetBallTab();
        LobbyController.Current?.TopUI.GoldGemAni();
        var screens = UIManager.Instance;
        screens.GetPopupComponent<BallItemPurchasePopupUI>()?.Setting(ball);
        if (screens.GetPopupComponent<BallItemBasicPopupUI>() is not { } shown)
            return;
        // Hiding this popup shows the ball's popup behind it. Hidden popups can't be animated.
        Owner.Hide();
        shown.Count?.GaugeAni(ball, before, ball.TotalCount, offer.ProductValue * GetSecondsPerBall(offer.ProductValue));
        shown.SetSelectButton();
    }

    static float GetSecondsPerBall(int balls) => balls switch { <= 100 => 0.04f, <= 200 => 0.03f, _ => 0.02f };
}
