using Engine;
using Row = ShopOfferView;

/// <summary>The layout of an item in the shop, with its name, a picture, the amount, a note and the price.</summary>
public sealed class ShopOfferView : Component
{
    public const float Width = 290, Height = 446, Step = 310, PriceY = -158;

    /// <summary>Distance by which the picture moves up to make room for the amount.</summary>
    const float AboveAmount = 14;

    /// <summary>The style of the text that replaces the price of a bought item.</summary>
    public static readonly TextStyle SoldTextStyle = Style.Bold(26, Palette.WallGreen);

    public required Button Button { get; init; }

    public required Label ItemName { get; init; }

    /// <summary>The frame of the picture, in the colour of the item's grade, or null for items without a frame.</summary>
    public Image? Window { get; init; }

    public required Image ItemImage { get; init; }
    public required Label Amount { get; init; }
    public required Label NoteLabel { get; init; }
    public required OfferBadge Stamp { get; init; }
    public required OfferPriceButton Price { get; init; }

    /// <param name="grade">Determines the colour of the picture's frame.</param>
    public void Set(string? name, string picture, GradeType grade, string amount = "")
    {
        ItemName.Text = name ?? "";
        ItemImage.SetPicture(picture);
        Amount.Text = amount;
        if (Window is null)
            return;
        Window.SpriteName = "offer_window_" + GradeTextsAndSprites.GetSpriteName((int)grade);
        ItemImage.LocalPosition = ItemImage.LocalPosition with { Y = amount.Length > 0 ? AboveAmount : 0 };
    }

    public void SetClicked(Action clicked) => Button.Clicked = Price.BuyButton.Clicked = clicked;
}

public static class ShopOfferViewExtensions
{
    extension(SceneObject parent)
    {
        /// <param name="stampY">Y position of the label that advertises the item, for example with the word "Sale".</param>
        /// <param name="stampScale">Scale of the label that advertises the item.</param>
        public ShopOfferView ShopItemView(float stampY = 146, float stampScale = 0.8f)
        {
            var button = parent.TileButton("Row", 0, 0, Row.Width, Row.Height, "panel_white");
            var face = button.Content;
            var window = face.Sprite("Window", "offer_window_normal", 0, 58, 264, 208);
            var note = Style.Bold(20, Palette.OpponentShade) with { MinScale = 0.75f };
            return button.Attach(new ShopOfferView
            {
                Button = button,
                ItemName = face.Label(
                    "Name", 0, 196, Row.Width - 32, Style.Bold(22, Palette.Ink) with { MinScale = 0.66f, LineHeight = 1 },
                    lines: 2),
                Window = window,
                ItemImage = window.Sprite("Picture", "", 0, 0, 176, 176),
                Amount = window.Label("Amount", 119, -70, 230, Style.Outlined(43) with { Shadow = 0.12f }, "", TextAlign.Right),
                NoteLabel = face.Label("Note", 0, -83, Row.Width - 32, note),
                Price = face.OfferPriceButton("Price", 0, Row.PriceY, 252),
                Stamp = face.Stamp("Stamp", 127, stampY, stampScale),
            });
        }
    }
}
