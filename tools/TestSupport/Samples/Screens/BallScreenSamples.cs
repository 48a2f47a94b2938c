using Swingvale;

static class BallScreenSamples
{
    const int Rocket = 8;

    static UserBallItem Ball => User.BallItems[Rocket];

    [SampleScreen("Ball/standard ball")]
    static void Plain() => BallItemBasicPopupUI.Open(User.BallItems[0]);

    [SampleScreen("Ball/special ball")]
    static void Kept()
    {
        Global.Instance.ShopData = new(new());
        BallItemBasicPopupUI.Open(Ball);
    }

    [SampleScreen("Ball/shop offers")]
    static void OnSale()
    {
        Global.Instance.ShopData = new(new()
        {
            ShopBallInfos = [Offer(1, 20), Offer(5, 28), Offer(10, 36)],
            NationalSaleRemainTime = TimeSpan.FromHours(28),
        });
        Ball.TotalCount = 1_234; // a large number, to test long texts
        BallItemBasicPopupUI.Open(Ball);
    }

    [SampleScreen("Ball/purchase confirmation")]
    static void Buy()
    {
        OnSale();
        UIManager.Instance.GetPopupComponent<BallItemPurchasePopupUI>()!.Purchases[1].Price.BuyButton.Clicked!();
    }

    [SampleScreen("Ball/received", Duration = 6)]
    static void Given() =>
        UIManager.Instance.Create<BallItemGetEffectPopupUI>(
            UIPanelName.Popup, BallItemGetEffectPopupUI.Path)!.Setting(Ball.Id, 25);

    /// <param name="off">The discount in percent. Larger packs have a higher one.</param>
    static ShopBallInfo Offer(int packs, int off) => new()
    {
        ProductId = packs,
        BasicId = Ball.Id,
        ProductValue = packs * 10,
        PriceType = PriceType.Gold,
        PriceValue = 9 * packs * (100 - off),
        PriceBasicValue = 900 * packs,
        PreviousNationalRank = 2,
        StampType = packs == 10 ? StampType.Great : StampType.None,
        RemainTime = TimeSpan.FromHours(4),
    };
}
