using Engine;
using SwingvaleGame;

/// <summary>Asks whether a pack of balls is to be bought.</summary>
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
        Offer.Price.Buy.Clicked = () => OnClickPurchase(offer);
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

    /// <summary>Closes the ball's own window, too: it shows what the player had before.</summary>
    void Leave()
    {
        Owner.Destroy();
        UIManager.Instance.GetPopupComponent<BallItemBasicPopupUI>()?.Owner.Destroy();
    }

    /// <summary>The window of the ball counts up to what the player has now.</summary>
    void ShopBallBuy(ShopBallData offer, UserBallItem ball, long before)
    {
        Owner.Destroy();
        LobbyController.Current?.GetPage<LobbyCardUI>(LobbyPage.Card)?.ResetBallTab();
        LobbyController.Current?.TopUI.GoldGemAni();
        var screens = UIManager.Instance;
        screens.GetPopupComponent<BallItemPurchasePopupUI>()?.Setting(ball);
        if (screens.GetPopupComponent<BallItemBasicPopupUI>() is not { } shown)
            return;
        Owner.Hide(); // nothing counts up while the ball's own window has stepped back
        shown.Count?.GaugeAni(ball, before, ball.TotalCount, offer.ProductValue * TimeOfBall(offer.ProductValue));
        shown.SetSelectButton();
    }

    static float TimeOfBall(int balls) => balls switch { <= 100 => 0.04f, <= 200 => 0.03f, _ => 0.02f };
}
