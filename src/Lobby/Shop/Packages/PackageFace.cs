using System.Numerics;
using Engine;
using Swingvale;

/// <summary>What every picture of a package shows: its name on a ribbon, what it holds, a stamp and the price.</summary>
public sealed class PackageFace : Component
{
    public required PackageBand Band { get; init; }

    /// <summary>The stage in the package's colours, on which its things stand.</summary>
    public required Image ItemImage { get; init; }
    public required GoodsShelf Things { get; init; }

    public required Stamp Stamp { get; init; }
    public required OfferPrice Price { get; init; }

    public void Set(PackageData data)
    {
        var package = data.Info;
        var picture = "Texture/ShopThumnail/" + package.ProductResource;
        Band.Set(package.ProductName ?? "", picture, package.PriceDiscountRatio);
        ShowPraise(package, isOnSale: true);
        ItemImage.SetPicture(picture);
        Things.Fill(package.Amounts);
        Price.Setting(package.PriceBasicValue, package.PriceValue, package.PriceType, package.PreviousNationalRank, data.Iap);
    }

    /// <summary>It belongs to the price. A stamp that tells the value leaves nothing to say for the discount.</summary>
    public void ShowPraise(PackageInfo package, bool isOnSale)
    {
        Stamp.Show(isOnSale ? package.StampType : StampType.None, package.StampValue);
        Band.Tail.SetActive(isOnSale && package.PriceDiscountRatio > 0 && package.StampType != StampType.Value);
    }
}

/// <summary>A package's name on a ribbon, with a pennant that shows the discount.</summary>
public sealed class PackageBand : Component
{
    public required Label Name { get; init; }

    /// <summary>The ends of the ribbon.</summary>
    public required Image[] Ends { get; init; }

    public required Image Tail { get; init; }
    public required Label Discount { get; init; }

    public void Set(string name, string picture, int discount)
    {
        Name.Text = name;
        foreach (var end in Ends)
            end.SetPicture(picture + "_ribbon");
        Tail.SetPicture(picture + "_tail");
        Discount.Text = $"-{discount}%";
    }
}

/// <summary>The two amounts of a package that pays out every day.</summary>
public sealed class MonthlyShares : Component
{
    public required Label AtOnce { get; init; }
    public required Label Daily { get; init; }

    public void Set(PackageInfo package)
    {
        var (atOnce, daily, _) = package.Shares;
        AtOnce.Show(atOnce);
        Daily.Show(daily);
    }
}

public static class KitPackages
{
    /// <summary>How far from the middle the two amounts of a month stand.</summary>
    const float ShareX = 78;

    /// <summary>Names of packages are long in some languages.</summary>
    const float LeastName = 0.45f;

    /// <summary>However short the name is, the band's ends begin behind it.</summary>
    const float BothEnds = 160;

    extension(SceneObject parent)
    {
        /// <summary>It hangs over the edges of what it lies on.</summary>
        /// <param name="tail">Where the pennant hangs, from the middle.</param>
        public PackageBand PackageBand(float y, float width, Vector2 tail, float tailScale)
        {
            var band = parent.Group("Band", 0, y, width, 62);
            var pennant = band.Sprite("Tail", "", tail.X, tail.Y, 86, 104);
            pennant.LocalScale = new(tailScale);
            var left = band.Sprite("Left", "", 44 - width / 2, -6, 92, 46);
            var right = band.Sprite("Right", "", width / 2 - 44, -6, 92, 46);
            right.MirrorX = true;
            var name = band.Framed(
                "Name", 0, 0, width - BothEnds, 62, "ribbon_coral", width - 110, 60,
                Style.Head with { SmallestShare = LeastName });
            return band.Attach(new PackageBand
            {
                Name = name,
                Ends = [left, right],
                Tail = pennant,
                Discount = pennant.Label("Discount", 0, -6, 54, Style.Heavy(18, Color.White) with { SmallestShare = 0.7f }),
            });
        }

        /// <summary>What a month of gems brings: some at once, and some every day.</summary>
        public MonthlyShares MonthlyShares(float y)
        {
            var shares = parent.Group("Shares", 0, y);
            return shares.Attach(new MonthlyShares
            {
                AtOnce = Share(shares, "AtOnce", -ShareX, SysMessageType.Shop_AtOnce),
                Daily = Share(shares, "Daily", ShareX, SysMessageType.Shop_EveryDay),
            });
        }
    }

    static Label Share(Widget shares, string name, float x, SysMessageType words)
    {
        var tile = shares.Tile(name, x, 0, 148, 88);
        tile.Label("Words", 0, 26, 134, Style.Note, words);
        tile.Sprite("Gem", "ico_dia", -44, -12, 38, 38);
        return tile.Label("Count", 24, -12, 86, Style.Heavy(30, Palette.Ink));
    }
}
