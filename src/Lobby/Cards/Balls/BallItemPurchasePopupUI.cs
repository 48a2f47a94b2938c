using Engine;
using Swingvale;

/// <summary>The packs in which the shop sells a ball now, and how long a sale for the player's nation still runs.</summary>
public sealed class BallItemPurchasePopupUI : Component
{
    public required BallItemPurchase[] Purchases { get; init; }

    /// <summary>Tells of the sale; hidden without one.</summary>
    public required Widget NationRankObject { get; init; }
    public required Image NationRank { get; init; }
    public required Label RemainTime { get; init; }

    public void Setting(UserBallItem data)
    {
        // What costs real money is sold by the store, not here
        var offers = Global.Instance.ShopData.Balls
            .Where(offer => offer.BasicId == data.Id && Currency.Of(offer.PriceType) is not null).ToList();
        for (var i = 0; i < Purchases.Length; i++)
        {
            Purchases[i].Owner.SetActive(i < offers.Count);
            if (i < offers.Count)
                Purchases[i].Setting(offers[i]);
        }
        StopAllRoutines();
        StartRoutine(AwaitNextOffers(data));
        var isSale = !Global.Instance.ShopData.NationalSaleRemainTime.IsOver;
        NationRankObject.SetActive(isSale);
        if (!isSale)
            return;
        NationRank.SpriteName = Common.GetSpriteNameShopNationRanking(
            offers.Find(offer => offer.PreviousNationalRank > 0)?.PreviousNationalRank ?? 0);
        this.CountDown(
            Global.Instance.ShopData.NationalSaleRemainTime,
            left => RemainTime.Show(SysMessageType.Shop_NationSale, Common.GetRemindTimeStr(left)));
    }

    /// <summary>After a sale, and each day, the servers refuse the old offers: the next ones are fetched at once.</summary>
    IEnumerator<Wait> AwaitNextOffers(UserBallItem data)
    {
        yield return Wait.Until(static () => Global.Instance.ShopData.IsOver);
        ShopData.Fetch(() =>
        {
            UIManager.Instance.GetPopupComponent<BallItemPurchaseConfirmPopupUI>()?.Owner.Destroy();
            if (!this.Alive())
                return;
            if (data.BuyAble())
                Setting(data);
            else
                Owner.Destroy(); // the rare ball of another day
        });
    }
}

/// <summary>One size of pack.</summary>
public sealed class BallItemPurchase : Component
{
    public required Image ItemImage { get; init; }
    public required Label TotalBall { get; init; }
    public required Label Pack { get; init; }
    public required Stamp Stamp { get; init; }
    public required OfferPrice Price { get; init; }

    public void Setting(ShopBallData offer)
    {
        Show(offer);
        Price.Buy.Clicked = () =>
        {
            if (Global.Instance.CanPay(offer.PriceType, offer.PriceValue, keepsWindows: true))
                BallItemPurchaseConfirmPopupUI.Open(offer);
        };
    }

    /// <summary>What is sold, for how much.</summary>
    public void Show(ShopBallData offer)
    {
        var packSize = Tables.ConsumableBallBasicTable.Item(offer.BasicId)?.OnePackCount ?? 1;
        ItemImage.SetPicture(Common.GetItemResource(ItemKind.Ball, offer.BasicId));
        TotalBall.Show(SysMessageType.ConsumableBall_Balls, offer.ProductValue);
        Pack.ShowPacks(offer.ProductValue / packSize);
        Stamp.Show(offer.StampType);
        Price.Setting(offer.PriceBasicValue, offer.PriceValue, offer.PriceType, offer.PreviousNationalRank);
    }
}
