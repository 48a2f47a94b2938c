using System.Numerics;
using Engine;
using Swingvale;
using Tamrik;

/// <summary>
/// The button that buys. When there is a sale, the old price stands on it, too, struck through. A large one tells players who
/// can't pay what to do next: they get more.
/// </summary>
public sealed class OfferPrice : Component
{
    /// <summary>The price steps back behind the words, and stands above them.</summary>
    const float AsideY = 25, AsideScale = 0.5f, AboveScale = 0.66f;

    bool leadsOn;

    public required CurrencyDcUI Prices { get; init; }
    public required Button Buy { get; init; }

    /// <summary>Below a large button that asks for dollars.</summary>
    public Label? ToyMoney { get; init; }

    /// <summary>Where it stands instead, from the button's middle, in a window with room for it above the button.</summary>
    public float? Above { get; init; }

    /// <summary>Whoever can't pay is led to more gold or gems.</summary>
    public bool LeadsOn
    {
        get => leadsOn;
        set
        {
            leadsOn = value;
            ShowPayable(Buy.Asked.CanPay);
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
        if (ToyMoney is not null)
            ShowToyMoney(type == PriceType.Cash);
        if (leadsOn && Currency.Of(type) is { } money)
            Buy.Caption.Show(money.GetMore);
    }

    protected override void OnCreated() => Buy.Asked.PayableChanged = ShowPayable;

    /// <summary>The piggy bank stands before the dollars: nobody is to take them for real ones.</summary>
    void ShowToyMoney(bool isAsked)
    {
        ToyMoney!.SetActive(isAsked);
        if (!isAsked)
            return;
        Buy.Asked.PurchaseIcon.Show();
        Buy.Asked.PurchaseIcon.SetPicture("Texture/ShopThumnail/PiggyBank");
    }

    void ShowPayable(bool canPay)
    {
        var isLeading = leadsOn && !canPay;
        Buy.SetLook(canPay ? ButtonLook.Confirm : isLeading ? ButtonLook.Main : ButtonLook.Plain);
        Buy.Caption.SetActive(isLeading);
        var price = Buy.Asked;
        price.PurchaseValue.Style = canPay ? price.Style
            : isLeading && Above is null ? price.Style with { Color = Palette.CoralLight } // it stands on tangerine
            : price.ShortStyle;
        price.Owner.LocalPosition = new(0, isLeading ? Above ?? AsideY : 0, 0);
        price.Owner.LocalScale = new(!isLeading ? 1 : Above is null ? AsideScale : AboveScale);
    }
}

public static class KitOffers
{
    extension(SceneObject parent)
    {
        /// <param name="before">Where the old price stands, seen from the button; without it on the button itself.</param>
        /// <param name="above">Where the price stands while the button leads to more; without it on the button itself.</param>
        /// <param name="hasMedal">Shows the place of the player's country when they pay less for it.</param>
        public OfferPrice OfferPrice(
            string name, float x, float y, float width, ButtonSize size = ButtonSize.M, Vector2? before = null,
            bool hasMedal = true, float? above = null)
        {
            var group = parent.Group(name, x, y, width, 96);
            var buy = group.PriceButton("Buy", 0, 0, size, width);
            var (oldPlace, letters) = (before is null ? buy.Asked.Owner : group, size == ButtonSize.L ? 28 : 20);
            var old = oldPlace.OldPrice("Before", letters);
            if (before is { } place)
                old.Parent!.LocalPosition = new(place, 0);
            buy.Caption.LocalPosition = new(0, above is null ? -16 : 0, 0);
            buy.Caption.Lines = 1;
            buy.Caption.Style = buy.Caption.Style with { Size = 31 };
            return group.Attach(new OfferPrice
            {
                Buy = buy,
                ToyMoney = size == ButtonSize.L
                    ? group.Group("Below", 0, -90).Label(
                        "ToyMoney", 0, 0, width, Style.Note with { Size = 26 }, SysMessageType.Shop_ToyMoney)
                    : null,
                Above = above,
                LeadsOn = size == ButtonSize.L,
                Prices = group.Attach(new CurrencyDcUI
                {
                    Basic = old,
                    CurrencyUI = buy.Asked,
                    NationTeamSymbol = hasMedal
                        ? group.Sprite("Nation", "ranking_nation_1st", width / 2 - 3, buy.Height / 2 - 5, 30, 30)
                        : null,
                }),
            });
        }

        /// <summary>Ink on white, whatever it stands on, with a line through it.</summary>
        Label OldPrice(string name, float letters)
        {
            var label = parent.Framed(
                name, 0, 0, 0, letters * 1.6f, "box_small_white", 0, letters, Style.Heavy(letters, Palette.Ink));
            label.AddChild(new StrikeLine(label));
            return label;
        }

        /// <summary>The red and white cloth over a stall.</summary>
        public Widget Awning(string name, float x, float y, float width) => parent.AddChild(new Cloth(name, x, y, width));
    }

    /// <summary>Strikes out a text, a little slanted.</summary>
    sealed class StrikeLine(Label text) : Widget("Strike")
    {
        protected override void Paint(in Brush brush)
        {
            if (App.Current.Assets.FindSprite("white") is not { } white)
                return;
            brush.Use(white.Picture);
            brush.Stroke(Vector2.Zero, new Vector2(text.PrintedSize.X / 2 + 5, 6), 2, white.Uv, Palette.Coral);
        }
    }

    sealed class Cloth(string name, float x, float y, float width) : Widget(name, x, y, width, 38)
    {
        protected override void Paint(in Brush brush)
        {
            if (App.Current.Assets.FindSprite("awning") is not { } cloth)
                return;
            const float line = 4, hem = 24;
            var half = cloth.Size / 2;
            var pieces = (int)MathF.Round(Width / cloth.Size.X);
            var step = Width / pieces;
            brush.Fill(new Vector4(-Width / 2 - line, half.Y - hem, Width / 2 + line, half.Y + line), Palette.Ink);
            brush.Use(cloth.Picture);
            for (var i = 0; i < pieces; i++)
                brush.Quad(new Vector4(i * step - Width / 2, -half.Y, (i + 1) * step - Width / 2, half.Y), cloth.Uv, Color);
        }
    }
}
