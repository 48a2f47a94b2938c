using System.Numerics;
using Engine;
using SwingvaleGame;

/// <summary>The popup for buying copies of a card. It stays open after a purchase, so that the player can buy more.</summary>
public sealed class CardPurchasePopupUI : Component, IPlayerDataListener
{
    public const string Path = "UI/Prefabs/LobbyUI/CardPurchasePopupUI";

    /// <summary>Where bought cards start to fly: the distances below and to the left of the progress bar's left end.</summary>
    const float StartBelow = 170, StartLeft = 37;

    ShopCardData data = null!;

    /// <summary>Number of bought copies that are still flying to the progress bar.</summary>
    int flying;

    public required Label Title { get; init; }
    public required LargeCardView Card { get; init; }

    /// <summary>The copies of the card that fly to the progress bar.</summary>
    public required LargeCardView[] Copies { get; init; }

    /// <summary>Stars that appear when the last copy of a purchase has arrived.</summary>
    public required ParticleWidget EndAni { get; init; }

    public required Label GradeName { get; init; }

    public required Label Info { get; init; }
    public required Label RemainingPurchasesLabel { get; init; }
    public required Label Level { get; init; }
    public required Gauge Gauge { get; init; }

    /// <summary>The part of the progress bar that the next purchase would fill.</summary>
    public required ProgressBar NextProgress { get; init; }

    public required Label LevelHintLabel { get; init; }
    public required OfferPriceButton Price { get; init; }
    public required Label SoldOutLabel { get; init; }

    bool CanBuy => data.BuyAble() && !data.IncludesSurplus();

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
        Price.BuyButton.Clicked = OnClickPurchase;
        this.CloseWhenOffersExpire();
        OnPlayerDataChanged();
    }

    public void OnPlayerDataChanged()
    {
        ShowCount();
        ShowRemaining();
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
        // Uses the shop's current offer, in which this purchase is already counted.
        data = Shop.Cards.Find(offer => offer.BesBasicId == answer.BesBasicId) ?? data;
        flying += answer.Count;
        StartCoroutine(FlyIn(answer.Count));
        Web.Request(new QuestUpdateInfoReq());
        LobbyController.Current?.GetPage<LobbyShopUI>(LobbyPage.Shop)?.CardSetting();
        LobbyController.Current?.TopUI.GoldGemAni(); // updates the gold at once and not only after the popup has closed
        ShowRemaining();
    }

    /// <summary>Updates the number of remaining purchases, and hides the price if no more copies can be bought.</summary>
    void ShowRemaining()
    {
        RemainingPurchasesLabel.Show(SysMessageType.Shop_NumberOfPurchases, data.BuyLimit - data.BuyCount);
        Price.Owner.SetActive(CanBuy);
        SoldOutLabel.SetActive(!CanBuy);
        SoldOutLabel.Show(data.BuyAble() ? data.Card!.EnoughCardsMessage : SysMessageType.Shop_SoldOut);
    }

    IEnumerator<Wait> FlyIn(int count)
    {
        // After a large purchase, each flying copy stands for several cards, so that the animation stays short.
        var flights = Math.Min(count, 12);
        for (var flight = 1; flight <= flights; flight++)
        {
            Fly((Widget)Copies[flight % Copies.Length].Owner);
            StartCoroutine(Land(count * flight / flights - count * (flight - 1) / flights));
            yield return Wait.Seconds(NewItemAnimationTiming.Pause);
        }
        yield return Wait.Seconds(NewItemAnimationTiming.Time);
        ((Widget)Card.Owner).Hop(floor: 0, height: 18);
        EndAni.Play();
    }

    void Fly(Widget copy)
    {
        App.Tweens.StopAllOf(copy);
        copy.Show();
        var gauge = (Widget)Gauge.Owner;
        var to = gauge.Parent!.LocalPosition + gauge.LocalPosition - new Vector3(gauge.Width / 2, 0, 0);
        copy.Animate(NewItemAnimationTiming.Time, share =>
        {
            // The flying cards rise between the large card and the price, and curve to the right into the progress bar.
            copy.LocalPosition = to + new Vector3(-StartLeft * (1 - share * share), -StartBelow * (1 - share), 0);
            copy.LocalScale = new Vector3(float.Lerp(0.15f, 0.11f, share));
        }).OnDone(copy.Hide);
    }

    IEnumerator<Wait> Land(int count)
    {
        yield return Wait.Seconds(NewItemAnimationTiming.Time);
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
        LevelHintLabel.SetActive(need > 0);
        if (need == 0)
            return;
        Gauge.Set(landed, need);
        var nextCopies = CanBuy ? data.CardCount : 0;
        NextProgress.Value = MathF.Min(1, (landed + nextCopies) / (float)need);
        var (level, next) = (card.GetLevelWith(-flying), card.GetLevelWith(nextCopies - flying));
        LevelHintLabel.SetActive(next > card.Level);
        if (next > level)
            LevelHintLabel.Show(SysMessageType.Shop_EnoughForLevel, nextCopies, next);
        else
            LevelHintLabel.Show(SysMessageType.Shop_ReadyForLevel, level);
    }
}
