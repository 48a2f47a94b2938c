using System.Numerics;
using Engine;
using Swingvale;
using SwingvaleGame;

/// <summary>
/// Offers cheap gold to players who can no longer pay the entrance fee of the ballpark in which they last played. If they try to
/// buy it without enough gems, a list of gem packs opens next to the offer.
/// </summary>
public sealed class InducePurchasePopupUI : Component
{
    public const string Path = "UI/Prefabs/LobbyUI/InducePurchasePopupUI";

    const float SlideTime = 0.25f, ListX = 238, HiddenListX = 1500;

    /// <summary>Position and scale of the gold offer while the list of gem packs is open next to it.</summary>
    const float AsideX = -546, AsideScale = 0.78f;

    InducePurchaseCheckRes offer = null!;
    InducePurchaseGemPopupUI? gems;

    public required Widget Box { get; init; }
    public required CroppedPicture Stadium { get; init; }
    public required Label Explain { get; init; }

    /// <summary>The emblem of a battle royale, hidden for other kinds of matches.</summary>
    public required Image BattleRoyaleChannel { get; init; }

    public required CurrencyUI Gold { get; init; }
    public required OfferBadge Discount { get; init; }
    public required OfferPriceButton Price { get; init; }
    public required Button BtnClose { get; init; }

    public static void Open(InducePurchaseCheckRes answer) =>
        UIManager.Instance.Create<InducePurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(answer);

    public void Setting(InducePurchaseCheckRes answer)
    {
        offer = answer;
        ShowPark(Tables.BaseballStadiumTable.Get(answer.StadiumId));
        Gold.Setting(answer.ProductValue, PriceType.Gold, noColor: true);
        Discount.ShowPercent(SysMessageType.Shop_FreeGold, answer.ProductBonusRate, "coral");
        Price.Setting(answer.OriginPrice, answer.Price, PriceType.Jewel);
    }

    /// <summary>Updates the popup after a purchase of gems.</summary>
    public void CheckGems()
    {
        if (User.Jewel >= offer.Price)
            SetPurchaseGemPopup(false);
        else
            gems?.ShowMissing(offer.Price - User.Jewel);
        LobbyController.Current?.TopUI.GoldGemAni();
    }

    /// <summary>Opens or closes the list of gem packs, and moves the gold offer to make room for the list.</summary>
    public void SetPurchaseGemPopup(bool show)
    {
        if (show)
            (gems ??= CreateList()).ShowMissing(offer.Price - User.Jewel);
        BtnClose.SetActive(!show);
        Price.HasTopUpOffer = !show;
        Box.SlideTo(show ? AsideX : 0, 0, SlideTime);
        Box.ScaleTo(show ? AsideScale : 1, SlideTime).With(Ease.QuadOut);
        if (gems is not { } list)
            return;
        list.Box.LocalScale = Vector3.One;
        list.Owner.Show();
        var slide = list.Box.SlideTo(show ? ListX : HiddenListX, 0, SlideTime);
        if (!show)
            slide.OnDone(list.Owner.Hide);
    }

    protected override void OnCreated()
    {
        Price.BuyButton.Clicked = OnClickPurchase;
        BtnClose.Clicked = OnClickClose;
    }

    protected override void OnStarted() => Owner.Get<PopupBase>()?.SetBackKeyAction(PopupBase.BackKeyAction.None);

    void ShowPark(SwingvaleTable.BaseballStadium? park)
    {
        var isRoyale = park?.StadiumType == (int)StadiumType.BattleRoyale;
        BattleRoyaleChannel.SetActive(isRoyale);
        if (park is null)
            return;
        var name = TextOf(isRoyale ? park.ChannelNameId : park.StadiumNameId);
        Explain.Show(SysMessageType.Shop_Get3x, name);
        Stadium.Show(isRoyale ? PicturePathExtensions.GetPicture("BattleRoyale") : park.Picture);
        var royaleIndex = Tables.BaseballStadiumTable.GetStadiumType(StadiumType.BattleRoyale).IndexOf(park);
        if (royaleIndex is >= 0 and < 3)
            BattleRoyaleChannel.SpriteName = $"br_title{royaleIndex + 1}";
    }

    InducePurchaseGemPopupUI CreateList()
    {
        var list = App.Scenes.GetTemplate(InducePurchaseGemPopupUI.Path).Create(Owner).Get<InducePurchaseGemPopupUI>()!;
        list.Box.LocalPosition = new Vector3(HiddenListX, 0, 0);
        list.BtnClose.Clicked = () => SetPurchaseGemPopup(false);
        UIManager.Instance.SetPanelDepth(UIPanelName.Popup);
        return list;
    }

    void OnClickPurchase()
    {
        if (User.Jewel < offer.Price)
        {
            SetPurchaseGemPopup(true);
            return;
        }
        this.Ask(
            new InducePurchaseBuyReq { StadiumId = offer.StadiumId },
            _ =>
            {
                User.GoldAni.SetBurst(CoinBurstSize.Large, Owner.Position);
                Global.Instance.ReportEvent("SpecialGoldPack", offer.StadiumId);
                // Updates the home page, which suggests a cheaper ballpark while the player has too little gold.
                LobbyController.Current?.Home?.Card.Setting();
                Owner.Destroy();
            },
            failed: Owner.Destroy);
    }

    /// <summary>The number of the current day. Days begin when the shop's offers change.</summary>
    public static int Today => DateOnly.FromDateTime(DailyReset.GetDay(App.Current.Time.UtcNow)).DayNumber;

    void Decline()
    {
        Global.Instance.OfferDeclinedDay = Today;
        Owner.Destroy();
    }

    void OnClickClose()
    {
        UIManager.Instance.CreateDefaultPopup(
            TextOf(SysMessageType.Shop_SpecialGoldPackCinfo), DefaultPopupUI.ButtonType.OK, Decline)
            .Get<DefaultPopupUI>()!.SetOkButtonText(TextOf(SysMessageType.Shop_NoPurchase));
    }
}

static class DiscountedGoldPopupLayout
{
    /// <summary>Height of this popup and of the list of gem packs beside it.</summary>
    public const float Height = 744;

    [Template(InducePurchasePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("InducePurchasePopupUI", 548, Height, SysMessageType.Shop_GetGold);
        var box = frame.Box;
        var park = box.CroppedPicture("Park", 0, 220, 476, 212);
        box.Sprite("Glow", "glow", 0, 116, 330, 330).Color = Palette.Cream;
        var picture = box.Sprite("Barrow", "", 0, 120, 280, 280);
        picture.SetPicture("Texture/ShopThumnail/Thu_Gold4");
        var gold = box.Price("Gold", 0, -42, 480, Style.Celebration with { Size = 58 });
        gold.PurchaseIcon.Size = new(68);
        frame.Root.Attach(new InducePurchasePopupUI
        {
            Box = box,
            Stadium = park,
            BattleRoyaleChannel = box.Sprite("Channel", "br_title1", -150, 274, 140, 48),
            Discount = box.Stamp("Discount", 230, 306, maxWidth: 200),
            Gold = gold,
            Explain = box.Label("Explain", 0, -154, 470, Style.Message with { Size = 24, LineHeight = 1.4f }, lines: 2),
            Price = box.OfferPriceButton("Price", 0, -278, 400, ButtonSize.L),
            BtnClose = frame.Close,
        });
        return frame.Root;
    }
}
