using Engine;
using Swingvale;

/// <summary>The part of a ball's popup that offers packs of the ball for sale.</summary>
public sealed class BallItemPurchasePopupUI : Component
{
    public required BallItemPurchase[] Purchases { get; init; }

    /// <summary>The note about a discount for players from the highest-ranked countries.</summary>
    public required Widget NationRankObject { get; init; }
    public required Image NationRank { get; init; }
    public required Label RemainTime { get; init; }

    public void Setting(UserBallItem data)
    {
        // Only includes packs that cost gold or gems, because this popup can't handle other payments.
        var offers = Shop.Balls
            .Where(offer => offer.BasicId == data.Id && Currency.Of(offer.PriceType) is not null).ToList();
        for (var i = 0; i < Purchases.Length; i++)
        {
            Purchases[i].Owner.SetActive(i < offers.Count);
            if (i < offers.Count)
                Purchases[i].Setting(offers[i]);
        }
        StopAllCoroutines();
        StartCoroutine(AwaitNextOffers(data));
        var isSale = !Shop.NationalSaleRemainTime.IsOver;
        NationRankObject.SetActive(isSale);
        if (!isSale)
            return;
        NationRank.SpriteName = Common.GetSpriteNameShopNationRanking(
            offers.Find(offer => offer.PreviousNationalRank > 0)?.PreviousNationalRank ?? 0);
        this.CountDown(
            Shop.NationalSaleRemainTime,
            left => RemainTime.Show(SysMessageType.Shop_NationSale, Common.GetRemindTimeStr(left)));
    }

    /// <summary>Requests new offers when the current ones expire, because the server rejects expired offers.</summary>
    IEnumerator<Wait> AwaitNextOffers(UserBallItem data)
    {
        yield return Wait.Until(static () => Shop.MustReload);
        ShopData.Fetch(() =>
        {
            UIManager.Instance.GetPopupComponent<BallItemPurchaseConfirmPopupUI>()?.Owner.Destroy();
            if (!this.Alive())
                return;
            if (data.BuyAble())
                Setting(data);
            else
                Owner.Destroy(); // closes the popup, because the shop no longer sells this ball
        });
    }
}

/// <summary>An offer for one or more packs of a ball.</summary>
public sealed class BallItemPurchase : Component
{
    public required Image ItemImage { get; init; }
    public required Label TotalBall { get; init; }
    public required Label Pack { get; init; }
    public required OfferBadge Stamp { get; init; }
    public required OfferPriceButton Price { get; init; }

    public void Setting(ShopBallData offer)
    {
        Show(offer);
        Price.BuyButton.Clicked = () =>
        {
            if (Global.Instance.CanPay(offer.PriceType, offer.PriceValue, keepsPopups: true))
                BallItemPurchaseConfirmPopupUI.Open(offer);
        };
    }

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
