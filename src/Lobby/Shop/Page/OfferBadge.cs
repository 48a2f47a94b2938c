using Engine;
using Swingvale;

/// <summary>A slanted label that advertises an offer, such as "Sale".</summary>
public sealed class OfferBadge : Component
{
    public required Image Face { get; init; }
    public required Label TextLabel { get; init; }

    /// <param name="value">The percentage, for <see cref="StampType.Value"/>.</param>
    public void Show(StampType type, int value = 0)
    {
        var (word, color) = type switch
        {
            StampType.Great => (SysMessageType.Shop_Great, "mint"),
            StampType.Superb => (SysMessageType.Shop_Superb, "rival"),
            StampType.Awesome => (SysMessageType.Shop_Awesome, "sky"),
            StampType.Event => (SysMessageType.Shop_Event, "coral"),
            StampType.Sale => (SysMessageType.Shop_Sale, "coral"),
            StampType.Bonus => (SysMessageType.Shop_Bonus, "tangerine"),
            StampType.Value => (SysMessageType.Shop_Value, "rival"),
            _ => default,
        };
        Face.SetActive(word != SysMessageType.None);
        if (word != SysMessageType.None)
            Print(color, word, value);
    }

    /// <summary>Shows the text that advertises a product, such as "Sale".</summary>
    public void Show(ProductInfo product)
    {
        if (product is { StampType: StampType.Bonus, ProductBasicValue: > 0, ProductBonusRatio: > 0 })
            ShowPercent(SysMessageType.Shop_BonusRate, product.ProductBonusRatio, "tangerine");
        else
            Show(product.StampType);
    }

    /// <summary>Shows a discount or a bonus in percent, or hides the label if the percentage is 0.</summary>
    public void ShowPercent(SysMessageType text, int percent, string color)
    {
        Face.SetActive(percent > 0);
        Print(color, text, percent);
    }

    public void Show(SysMessageType text, string color)
    {
        Face.Show();
        Print(color, text, 0);
    }

    void Print(string color, SysMessageType text, int value)
    {
        Face.SpriteName = "tag_" + color;
        TextLabel.Show(text, value);
    }
}

public static class OfferBadgeExtensions
{
    extension(SceneObject parent)
    {
        /// <summary>Adds a hidden label that can advertise an offer.</summary>
        /// <param name="edge">X position of the label's fixed end. The other end depends on the length of the text.</param>
        /// <param name="side">1 if the fixed end is on the right, -1 if it is on the left.</param>
        public OfferBadge Stamp(string name, float edge, float y, float scale = 0.8f, float maxWidth = 170, int side = 1)
        {
            var word = parent.Tag(name, edge, y, maxWidth, SysMessageType.Shop_Sale, tilt: -4 * side);
            var face = (Image)word.Parent!;
            face.LocalScale = new(scale);
            face.Get<FitFrameToText>()!.Changed = () => face.LocalPosition = new(edge - side * scale * face.Width / 2, y, 0);
            face.Hide();
            return face.Attach(new OfferBadge { Face = face, TextLabel = word });
        }
    }
}
