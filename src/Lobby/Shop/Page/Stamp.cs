using Engine;
using Swingvale;

/// <summary>A slanted word that praises an offer. Its colour goes with the word.</summary>
public sealed class Stamp : Component
{
    public required Image Face { get; init; }
    public required Label Word { get; init; }

    /// <param name="value">Percent, for stamps of kind Value.</param>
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

    /// <summary>A bonus tells how much it adds.</summary>
    public void Show(ProductInfo product)
    {
        if (product is { StampType: StampType.Bonus, ProductBasicValue: > 0, ProductBonusRatio: > 0 })
            ShowPercent(SysMessageType.Shop_BonusRate, product.ProductBonusRatio, "tangerine");
        else
            Show(product.StampType);
    }

    /// <summary>Tells what an offer takes off or adds.</summary>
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
        Word.Show(text, value);
    }
}

public static class KitStamps
{
    extension(SceneObject parent)
    {
        /// <param name="edge">Where it ends, however long the word is: it stands inside of what it is on.</param>
        /// <param name="side">1 for a right edge, -1 for a left one.</param>
        public Stamp Stamp(string name, float edge, float y, float scale = 0.8f, float mostWidth = 170, int side = 1)
        {
            var word = parent.Tag(name, edge, y, mostWidth, SysMessageType.Shop_Sale, tilt: -4 * side);
            var face = (Image)word.Parent!;
            face.LocalScale = new(scale);
            face.Get<Snug>()!.Changed = () => face.LocalPosition = new(edge - side * scale * face.Width / 2, y, 0);
            face.Hide();
            return face.Attach(new Stamp { Face = face, Word = word });
        }
    }
}
