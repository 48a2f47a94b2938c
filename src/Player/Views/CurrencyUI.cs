using System.Globalization;
using Engine;
using Swingvale;

/// <summary>A price in gold, gems or money. The text changes its colour if the player can't afford the price.</summary>
public sealed class CurrencyUI : Component
{
    long price;
    bool noColor;

    public required Label PurchaseValue { get; init; }
    public required Image PurchaseIcon { get; init; }

    public required TextStyle Style { get; init; }

    /// <summary>The text style for a price that the player can't afford.</summary>
    public required TextStyle UnaffordableStyle { get; init; }

    public PriceType PriceType { get; private set; }

    /// <summary>The amount of gold or gems that the player still needs to afford the price.</summary>
    public long MissingAmount =>
        PriceType == PriceType.Cash ? 0 : Math.Max(0, price - (Currency.Of(PriceType)?.OwnedBy(User) ?? 0));

    public bool CanPay => MissingAmount == 0;

    /// <summary>Called when the price or balance may have changed. True means that the player can pay the price.</summary>
    public Action<bool>? PayableChanged { get; set; }

    /// <summary>Formats an amount of the game's own toy money.</summary>
    public static string ToyMoney(decimal price) => $"¤\u202f{price.ToString("n2", CultureInfo.CurrentCulture)}";

    /// <param name="isInStore">Whether a <c>Cash</c> price is in the game's toy money instead of US dollars.</param>
    public static string GetAmount(decimal price, PriceType priceType, bool isInStore) =>
        priceType != PriceType.Cash ? price.ToString("n0", CultureInfo.CurrentCulture)
        : isInStore ? ToyMoney(price)
        : $"US$ {price.ToString("n2", CultureInfo.CurrentCulture)}";

    /// <param name="inStore">The store's text for a price in money, or null if the store has none.</param>
    /// <param name="noColor">Whether the text never changes its colour. Used for amounts that the player receives.</param>
    public void Setting(decimal price, PriceType priceType, string? inStore = null, bool noColor = false)
    {
        (this.price, PriceType, this.noColor) = ((long)price, priceType, noColor);
        PurchaseIcon.SpriteName = Currency.Of(priceType)?.Icon ?? "";
        PurchaseIcon.SetActive(PurchaseIcon.SpriteName.Length > 0);
        PurchaseValue.Text = priceType == PriceType.Cash && inStore is not null
            ? inStore
            : GetAmount(price, priceType, isInStore: false);
        ShowPayable();
    }

    /// <summary>Updates the colour, because the player's balance may have changed.</summary>
    protected override void OnShown()
    {
        User.WalletChanged += ShowPayable;
        ShowPayable();
    }

    protected override void OnHidden() => User.WalletChanged -= ShowPayable;

    void ShowPayable()
    {
        var canPay = noColor || CanPay;
        PurchaseValue.Style = canPay ? Style : UnaffordableStyle;
        PayableChanged?.Invoke(canPay);
    }
}

/// <summary>A price, with the original price beside it during a sale.</summary>
public sealed class CurrencyDcUI : Component
{
    const int Medals = 5;

    /// <summary>The original price, struck through.</summary>
    public required Label Basic { get; init; }
    public required CurrencyUI CurrencyUI { get; init; }

    /// <summary>A medal with the rank of the player's country. It is shown on discounts that depend on this rank.</summary>
    public Image? NationTeamSymbol { get; init; }

    public void Setting(
        decimal priceBasicValue, decimal priceValue, PriceType priceType, int nationRank = 0, string? inStore = null)
    {
        var isSale = priceBasicValue > priceValue;
        Basic.Parent!.SetActive(isSale);
        Basic.Text = CurrencyUI.GetAmount(priceBasicValue, priceType, isInStore: inStore is not null);
        CurrencyUI.Setting(priceValue, priceType, inStore);
        if (NationTeamSymbol is null)
            return;
        NationTeamSymbol.SetActive(isSale && nationRank is > 0 and <= Medals);
        if (NationTeamSymbol.IsActiveSelf)
            NationTeamSymbol.SpriteName = Common.GetSpriteNameShopNationRanking(nationRank);
    }
}

public static class PriceExtensions
{
    extension(SceneObject parent)
    {
        public CurrencyUI Price(
            string name, float x, float y, float width, TextStyle style, TextStyle? shortStyle = null)
        {
            var line = parent.Group(name, x, y, width, style.Size * 1.6f);
            line.Attach(new HorizontalStack { Gap = style.Size * 0.25f });
            return line.Attach(new CurrencyUI
            {
                PurchaseIcon = line.Sprite("Icon", "ico_gold", 0, 0, style.Size * 1.5f, style.Size * 1.5f),
                PurchaseValue = line.Label("Value", 0, 0, 0, style),
                Style = style,
                UnaffordableStyle = shortStyle ?? style with { Color = Palette.CoralLight },
            });
        }

        /// <summary>Creates a purchase button with a price. It is pale while the player can't afford the price.</summary>
        /// <param name="words">A text before the price, if the screen doesn't say what the button does.</param>
        public Button PriceButton(
            string name, float x, float y, ButtonSize size = ButtonSize.M, float width = 0,
            SysMessageType words = SysMessageType.None)
        {
            const ButtonLook look = ButtonLook.Confirm;
            var button = parent.Button(name, x, y, look, words, size, width);
            button.Touch.IsCostly = true;
            var style = ButtonExtensions.GetTextStyle(look, size);
            var shortStyle = ButtonExtensions.GetTextStyle(ButtonLook.Plain, size) with { Color = Palette.Coral };
            var price = button.Content.Price("Price", 0, 0, button.Width - button.Height * 0.4f, style, shortStyle);
            price.PayableChanged = canPay => button.SetLook(canPay ? look : ButtonLook.Plain);
            if (words == SysMessageType.None)
            {
                button.Caption.Hide();
                return button;
            }
            price.Owner.AddChild(button.Caption);
            button.Caption.MoveToBack(); // places the caption at the start of the row, to the left of the coin
            button.Caption.Lines = 1;
            return button;
        }
    }

    extension(Button button)
    {
        /// <summary>The price on a button that was created by <c>PriceButton</c>.</summary>
        public CurrencyUI PriceView => button.Content.GetInChildren<CurrencyUI>()!;
    }
}
