using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>A card that is on sale for a day, or the daily gift.</summary>
public sealed class ShopCardItemUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopCardItemUI";

    const float SoldFrameHeight = 306, SoldPictureSize = 236;

    ShopCardData? offer;
    DailyFreeGoods? gift;

    public required ShopOfferView View { get; init; }
    public required GradeStars Stars { get; init; }

    public required SparkleEffect Shine { get; init; }

    /// <summary>The progress to the card's next level, as the number of copies owned and needed.</summary>
    public required Gauge Gauge { get; init; }

    public required Button BtnReceive { get; init; }

    /// <summary>A tick on the picture of an item that has been bought or claimed.</summary>
    public required Widget Tick { get; init; }

    public required Label SoldOutLabel { get; init; }

    public void Setting(ShopCardData data)
    {
        offer = data;
        if (data.Card is not { } card)
            return;
        View.Set(card.GetName(), card.GetPicture(), card.Grade, $"×{data.CardCount:n0}");
        Stars.Set((int)card.Grade);
        Shine.Set((int)card.Grade);
        View.Price.Setting(data.PriceBasicValue, data.PriceValue, data.PriceType, data.PreviousNationalRank);
        View.SetClicked(OnClickItem);
        ProgressReset();
        if (data.BuyAble())
            return;
        Gauge.Owner.Hide();
        ShowSold(SysMessageType.Shop_SoldOut);
    }

    public void Setting(DailyFreeGoods data)
    {
        gift = data;
        var (name, picture) = Describe(data);
        View.Set(name, picture, GradeType.Legend, $"×{data.Count:n0}");
        View.NoteLabel.Show(SysMessageType.Shop_OnceADay);
        Stars.Owner.Hide();
        Shine.Set(0);
        Gauge.Owner.Hide();
        View.Price.Owner.Hide();
        if (data.Purchased)
            ShowSold(SysMessageType.Shop_OnceADay);
        BtnReceive.SetActive(!data.Purchased);
        View.Button.Clicked = BtnReceive.Clicked = OnClickReceive;
    }

    public void ProgressReset()
    {
        if (offer is not { Card: { } card })
            return;
        var (need, canBuy) = (card.NextLevelCards, offer.BuyAble());
        Gauge.Owner.SetActive(need > 0 && canBuy);
        Gauge.Set(card.Count, need);
        View.NoteLabel.SetActive(need == 0 && canBuy);
        View.NoteLabel.Show(SysMessageType.CardManage_MaxLevel);
    }

    protected override void OnShown() => ProgressReset();

    /// <summary>Shows that the item has been bought or claimed. The picture is enlarged, because there is no price.</summary>
    void ShowSold(SysMessageType text)
    {
        Tick.Show();
        SoldOutLabel.Show(text);
        SoldOutLabel.Show();
        View.Price.Owner.Hide();
        View.Stamp.Face.Hide();
        View.NoteLabel.Hide();
        var window = View.Window!;
        var growth = (SoldFrameHeight - window.Height) / 2;
        window.Height = SoldFrameHeight;
        window.LocalPosition -= new Vector3(0, growth, 0);
        View.Amount.LocalPosition -= new Vector3(0, growth, 0);
        View.ItemImage.Size = new(SoldPictureSize);
    }

    void OnClickItem()
    {
        if (offer is null || !offer.BuyAble())
            return;
        if (offer.IncludesSurplus())
        {
            UIManager.Instance.ShowMessage(SysMessageType.Shop_CardTopLevel);
            return;
        }
        CardPurchasePopupUI.Open(offer);
    }

    /// <summary>Claims the daily gift. The page sends the request, because this item may be replaced in the meantime.</summary>
    void OnClickReceive()
    {
        if (gift is { Purchased: false } data && LobbyController.Current?.GetPage<LobbyShopUI>(LobbyPage.Shop) is { } page)
            page.Ask(new ShopDailyFreeGoodsBuyReq(), answer => ShopDailyFreeGoodsBuy(page, data, answer));
    }

    void ShopDailyFreeGoodsBuy(LobbyShopUI page, DailyFreeGoods data, ShopDailyFreeGoodsBuyRes answer)
    {
        SingleRewardPresenter.Open(answer, (ItemKind)data.RewardType, data.RewardId, data.Count, BtnReceive);
        page.CardSetting();
    }

    static (string Name, string Picture) Describe(DailyFreeGoods data)
    {
        if (data.RewardType is >= RewardType.NormalCard and <= RewardType.AllStarCard)
        {
            var grade = data.RewardType - RewardType.NormalCard + 1;
            var icon = "Texture/Quest/Q_Icon_" + GradeTextsAndSprites.GetSpriteName(grade);
            return (TextOf(GradeTextsAndSprites.GetText(grade)), icon);
        }
        var type = (ItemKind)data.RewardType;
        var (name, picture) = (Common.GetItemName(type, data.RewardId), Common.GetItemResource(type, data.RewardId));
        return (name.Length > 0 ? name : TextOf(SysMessageType.Shop_DailyGift), picture);
    }
}

static class ShopCardItemLayout
{
    [Template(ShopCardItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopCardItemUI", width: ShopOfferView.Width, height: ShopOfferView.Height);
        var row = item.ShopItemView();
        var (face, window) = (row.Button.Content, row.Window!);
        var tick = face.Sprite("Tick", "mark_used", 102, 130, 62, 62);
        tick.Hide();
        var taken = face.Label("Taken", 0, -182, 252, ShopOfferView.SoldTextStyle);
        taken.Hide();
        var receive = face.Button(
            "Receive", 0, ShopOfferView.PriceY, ButtonLook.Confirm, SysMessageType.Shop_TakeGift, width: 252);
        receive.Hide();
        item.Attach(new ShopCardItemUI
        {
            View = row,
            Shine = SparkleEffect.Build(window, window.Width, window.Height, 44),
            Stars = GradeStars.Build(face, 0, 156, "S", 22),
            Gauge = face.Gauge("Gauge", 0, -82, 236, "L"),
            BtnReceive = receive,
            Tick = tick,
            SoldOutLabel = taken,
        });
        return item;
    }
}
