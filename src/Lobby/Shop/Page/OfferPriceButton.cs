using System.Numerics;
using Engine;
using Swingvale;
using Tamrik;

/// <summary>
/// A buy button with the price. During a sale, it also shows the previous price, crossed out. If the player can't pay, a large
/// button says "Get gold" or "Get gems" instead.
/// </summary>
public sealed class OfferPriceButton : Component
{
    /// <summary>Y position and scale of an unaffordable price on a button that says "Get gold" or "Get gems".</summary>
    const float TopUpPriceY = 25, TopUpPriceScale = 0.5f;

    /// <summary>Scale of an unaffordable price above a button that says "Get gold" or "Get gems".</summary>
    const float PriceAboveScale = 0.66f;

    bool hasTopUpOffer;

    public required CurrencyDcUI Prices { get; init; }
    public required Button BuyButton { get; init; }

    /// <summary>The note that the player doesn't pay with real money.</summary>
    public Label? ToyMoneyLabel { get; init; }

    /// <summary>
    /// Y position of the price while the button says "Get gold" or "Get gems", because the player can't pay. If null, the price
    /// stays on the button.
    /// </summary>
    public float? Above { get; init; }

    /// <summary>Whether the button says "Get gold" or "Get gems" if the player can't pay.</summary>
    public bool HasTopUpOffer
    {
        get => hasTopUpOffer;
        set
        {
            hasTopUpOffer = value;
            ShowPayable(BuyButton.PriceView.CanPay);
        }
    }

    public void Setting(ProductData data)
    {
        var product = data.Info;
        Setting(
            (decimal)product.PriceBasicValue, (decimal)product.PriceValue, product.PriceType, product.PreviousNationalRank,
            data.Iap);
    }

    public void Setting(decimal basicValue, decimal value, PriceType type, int nationRank = 0, IAPProduct? inStore = null)
    {
        Prices.Setting(basicValue, value, type, nationRank, inStore?.Price);
        if (ToyMoneyLabel is not null)
            ShowToyMoney(type == PriceType.Cash);
        if (hasTopUpOffer && Currency.Of(type) is { } money)
            BuyButton.Caption.Show(money.GetMoreText);
    }

    protected override void OnCreated() => BuyButton.PriceView.PayableChanged = ShowPayable;

    /// <summary>Marks a price in toy money with a piggy bank and a note, because it could be mistaken for real money.</summary>
    void ShowToyMoney(bool isToyMoney)
    {
        ToyMoneyLabel!.SetActive(isToyMoney);
        if (!isToyMoney)
            return;
        BuyButton.PriceView.PurchaseIcon.Show();
        BuyButton.PriceView.PurchaseIcon.SetPicture("Texture/ShopThumnail/PiggyBank");
    }

    void ShowPayable(bool canPay)
    {
        var offersTopUp = hasTopUpOffer && !canPay;
        BuyButton.SetLook(canPay ? ButtonLook.Confirm : offersTopUp ? ButtonLook.Main : ButtonLook.Plain);
        BuyButton.Caption.SetActive(offersTopUp);
        var price = BuyButton.PriceView;
        price.PurchaseValue.Style = canPay ? price.Style
            : offersTopUp && Above is null ? price.Style with { Color = Palette.CoralLight }
            : price.UnaffordableStyle;
        price.Owner.LocalPosition = new(0, offersTopUp ? Above ?? TopUpPriceY : 0, 0);
        price.Owner.LocalScale = new(!offersTopUp ? 1 : Above is null ? TopUpPriceScale : PriceAboveScale);
    }
}

public static class OfferPriceButtonExtensions
{
    extension(SceneObject parent)
    {
        /// <param name="before">Position of the crossed-out old price, or null to show the old price inside the button.</param>
        /// <param name="hasMedal">Whether a medal marks discounts for players from the best countries.</param>
        public OfferPriceButton OfferPriceButton(
            string name, float x, float y, float width, ButtonSize size = ButtonSize.M, Vector2? before = null,
            bool hasMedal = true, float? above = null)
        {
            var group = parent.Group(name, x, y, width, 96);
            var buy = group.PriceButton("Buy", 0, 0, size, width);
            var (oldPlace, letters) = (before is null ? buy.PriceView.Owner : group, size == ButtonSize.L ? 28 : 20);
            var old = oldPlace.OldPrice("Before", letters);
            if (before is { } place)
                old.Parent!.LocalPosition = new(place, 0);
            buy.Caption.LocalPosition = new(0, above is null ? -16 : 0, 0);
            buy.Caption.Lines = 1;
            buy.Caption.Style = buy.Caption.Style with { Size = 31 };
            return group.Attach(new OfferPriceButton
            {
                BuyButton = buy,
                ToyMoneyLabel = size == ButtonSize.L
                    ? group.Group("Below", 0, -90).Label(
                        "ToyMoney", 0, 0, width, Style.Note with { Size = 26 }, SysMessageType.Shop_ToyMoney)
                    : null,
                Above = above,
                HasTopUpOffer = size == ButtonSize.L,
                Prices = group.Attach(new CurrencyDcUI
                {
                    Basic = old,
                    CurrencyUI = buy.PriceView,
                    NationTeamSymbol = hasMedal
                        ? group.Sprite("Nation", "ranking_nation_1st", width / 2 - 3, buy.Height / 2 - 5, 30, 30)
                        : null,
                }),
            });
        }

        /// <summary>Adds a crossed-out price on a white background, which makes the price readable everywhere.</summary>
        Label OldPrice(string name, float fontSize)
        {
            var label = parent.FramedLabel(
                name, 0, 0, 0, fontSize * 1.6f, "box_small_white", 0, fontSize, Style.Bold(fontSize, Palette.Ink));
            label.AddChild(new StrikethroughLine(label));
            return label;
        }
    }

    sealed class StrikethroughLine(Label text) : Widget("Strike")
    {
        protected override void Paint(in WidgetCanvas brush)
        {
            if (App.Current.Assets.FindSprite("white") is not { } white)
                return;
            brush.Use(white.Picture);
            brush.Stroke(Vector2.Zero, new Vector2(text.PrintedSize.X / 2 + 5, 6), 2, white.Uv, Palette.Coral);
        }
    }
}
