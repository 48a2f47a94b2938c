using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>
/// Sells cards of one kind, again and again until they are bought out. The new ones fly into the gauge, one by one.
/// </summary>
public sealed class CardPurchasePopupUI : Component, IShowsPlayer
{
    public const string Path = "UI/Prefabs/LobbyUI/CardPurchasePopupUI";

    /// <summary>How far below the gauge's beginning a card's flight begins, and how far left of it.</summary>
    const float Rise = 170, Gap = 37;

    ShopCardData data = null!;

    /// <summary>Cards on their way into the gauge, which doesn't count them yet. The player has them already.</summary>
    int flying;

    public required Label Title { get; init; }
    public required BigCard Card { get; init; }

    /// <summary>Copies of the card that fly in turn.</summary>
    public required BigCard[] Copies { get; init; }

    /// <summary>Flies up when the last card is counted.</summary>
    public required ParticleWidget EndAni { get; init; }

    public required Label GradeName { get; init; }

    /// <summary>What the card is good for.</summary>
    public required Label Info { get; init; }
    public required Label Left { get; init; }
    public required Label Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>What this purchase would add to the gauge.</summary>
    public required ProgressBar Coming { get; init; }

    public required Label Promise { get; init; }
    public required OfferPrice Price { get; init; }
    public required Label Complete { get; init; }

    bool CanBuy => data.BuyAble() && !data.IsTooMuch();

    public static void Open(ShopCardData offer) =>
        UIManager.Instance.Create<CardPurchasePopupUI>(UIPanelName.Popup, Path)!.Setting(offer);

    public void Setting(ShopCardData offer)
    {
        data = offer;
        if (offer.Card is not { } card)
            return;
        Title.Text = card.GetName();
        var isBatter = offer.CardType == Swingvale.CardType.Batter;
        Card.Set(card.GetPicture(), (int)card.Grade, $"×{offer.CardCount:n0}", isBatter);
        foreach (var copy in Copies)
        {
            copy.Set(card.GetPicture(), (int)card.Grade, isPortrait: isBatter);
            copy.Owner.Hide();
        }
        GradeName.ShowGrade((int)card.Grade);
        Info.Text = card.GetInfo();
        Price.Setting(offer.PriceBasicValue, offer.PriceValue, offer.PriceType, offer.PreviousNationalRank);
        Price.Buy.Clicked = OnClickPurchase;
        this.LeaveWithOffers();
        ShowAnew();
    }

    public void ShowAnew()
    {
        ShowCount();
        ShowRest();
    }

    protected override void OnDestroyed()
    {
        var bar = LobbyController.Current?.BottomUI;
        bar?.CheckCardNotice();
        bar?.CheckHomeNotice();
    }

    void OnClickPurchase()
    {
        if (!data.BuyAble() || !Global.Instance.CanPay(data.PriceType, data.PriceValue))
            return;
        this.Ask(
            new ShopCardBuyReq { BesBasicId = data.BesBasicId, Price = data.PriceValue }, ShopCardBuy, failed: Owner.Destroy);
    }

    void ShopCardBuy(ShopCardBuyRes answer)
    {
        // The page below may have fetched its offers anew: those have counted the purchase
        data = Global.Instance.ShopData.Cards.Find(offer => offer.BesBasicId == answer.BesBasicId) ?? data;
        flying += answer.Count;
        StartRoutine(FlyIn(answer.Count));
        Web.Request(new QuestUpdateInfoReq());
        LobbyController.Current?.GetPage<LobbyShopUI>(LobbyPage.Shop)?.CardSetting();
        LobbyController.Current?.TopUI.GoldGemAni(); // the window stays open for the next purchase
        ShowRest();
    }

    /// <summary>What the player can still buy, and whether another purchase would be of use.</summary>
    void ShowRest()
    {
        Left.Show(SysMessageType.Shop_NumberOfPurchases, data.BuyLimit - data.BuyCount);
        Price.Owner.SetActive(CanBuy);
        Complete.SetActive(!CanBuy);
        Complete.Show(data.BuyAble() ? data.Card!.WhyFull : SysMessageType.Shop_SoldOut);
    }

    IEnumerator<Wait> FlyIn(int count)
    {
        // A large purchase takes no longer: several cards then count with each one that flies.
        var flights = Math.Min(count, 12);
        for (var flight = 1; flight <= flights; flight++)
        {
            Fly((Widget)Copies[flight % Copies.Length].Owner);
            StartRoutine(Land(count * flight / flights - count * (flight - 1) / flights));
            yield return Wait.Seconds(GainFlight.Pause);
        }
        yield return Wait.Seconds(GainFlight.Time);
        ((Widget)Card.Owner).Hop(floor: 0, height: 18);
        EndAni.Play();
    }

    void Fly(Widget copy)
    {
        App.Tweens.StopAllOf(copy);
        copy.Show();
        var gauge = (Widget)Gauge.Owner;
        var to = gauge.Parent!.LocalPosition + gauge.LocalPosition - new Vector3(gauge.Width / 2, 0, 0);
        copy.Animate(GainFlight.Time, share =>
        {
            // up the gap between card and price, where it hides nothing, and round the corner into the gauge
            copy.LocalPosition = to + new Vector3(-Gap * (1 - share * share), -Rise * (1 - share), 0);
            copy.LocalScale = new Vector3(float.Lerp(0.15f, 0.11f, share));
        }).OnDone(copy.Hide);
    }

    IEnumerator<Wait> Land(int count)
    {
        yield return Wait.Seconds(GainFlight.Time);
        flying -= count;
        ShowCount();
        ((Widget)Gauge.Owner).Pop(1.06f);
        AudioManager.Instance.PlaySFX(MenuSounds.GaugeFills);
    }

    void ShowCount()
    {
        var card = data.Card!;
        var landed = card.Count - flying;
        if (card.Lock)
            Level.Show(SysMessageType.Common_New);
        else
            Level.Show(SysMessageType.Common_Level, card.Level);
        var need = card.NextLevelCards;
        Gauge.Owner.SetActive(need > 0);
        Promise.SetActive(need > 0);
        if (need == 0)
            return;
        Gauge.Set(landed, need);
        var more = CanBuy ? data.CardCount : 0;
        Coming.Value = MathF.Min(1, (landed + more) / (float)need);
        var (level, next) = (card.LevelWith(-flying), card.LevelWith(more - flying));
        Promise.SetActive(next > card.Level);
        if (next > level)
            Promise.Show(SysMessageType.Shop_EnoughForLevel, more, next);
        else
            Promise.Show(SysMessageType.Shop_ReadyForLevel, level);
    }
}
