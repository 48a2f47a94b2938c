using System.Numerics;
using Engine;

/// <summary>The picture of an item with its amount below. Cards are shown as a small card in the colour of their grade.</summary>
public sealed class ItemAmountView : Component
{
    /// <summary>Width of a card's border, relative to the card's height.</summary>
    const float Edge = 0.045f;

    public required Image Card { get; init; }
    public required Image Window { get; init; }
    public required Image Picture { get; init; }
    public required Label Amount { get; init; }

    /// <param name="bottom">The position of the item's lower edge.</param>
    /// <param name="width">The available width for the amount.</param>
    public void Show(ItemDisplayData good, Vector2 size, Vector2 bottom, float width)
    {
        Widget.LocalPosition = new(bottom, 0);
        Amount.Text = good.Amount;
        Amount.Width = width;
        Picture.SetPicture(good.Picture);
        Card.SetActive(good.Grade > 0);
        Card.Size = size;
        Card.LocalPosition = new(0, size.Y / 2, 0);
        (Picture.Size, Picture.LocalPosition) = (new(size.X), Card.LocalPosition);
        if (good.Grade == 0)
            return;
        var edge = Edge * size.Y;
        var grade = GradeTextsAndSprites.GetSpriteName(good.Grade);
        (Card.SpriteName, Window.SpriteName) = ("c_card_" + grade, "card_window_" + grade);
        Window.Size = size - new Vector2(2, 2.6f) * edge;
        Window.LocalPosition = new(0, 0.3f * edge, 0);
        Picture.Size = new(Window.Width - edge / 2);
        Picture.LocalPosition = new(0, 2.1f * edge + Picture.Height / 2, 0);
    }

    public static ItemAmountView Build(Widget shelf, string name, float fontSize, float amountY)
    {
        var root = shelf.Group(name);
        var card = root.Sprite("Card", "c_card_normal", 0, 0, 80, 100);
        return root.Attach(new ItemAmountView
        {
            Card = card,
            Window = card.Sprite("Window", "card_window_normal", 0, 0, 70, 90),
            Picture = root.Sprite("Picture", "", 0, 0, 80, 80),
            Amount = root.Label("Amount", 0, amountY, 0, Style.Outlined(fontSize) with { Shadow = 0.12f, MinScale = 0.6f }),
        });
    }
}
