using System.Numerics;
using Engine;
using Swingvale;

/// <summary>The parts with which the shop shows a package, such as its name, contents and price.</summary>
public sealed class ShopPackageView : Component
{
    public required PackageRibbon Ribbon { get; init; }

    public required Image ItemImage { get; init; }
    public required ItemGrid Contents { get; init; }

    public required OfferBadge Stamp { get; init; }
    public required OfferPriceButton Price { get; init; }

    public void Set(PackageData data)
    {
        var package = data.Info;
        var picture = "Texture/ShopThumnail/" + package.ProductResource;
        Ribbon.Set(package.ProductName ?? "", picture, package.PriceDiscountRatio);
        ShowStamp(package, isOnSale: true);
        ItemImage.SetPicture(picture);
        Contents.Fill(package.Amounts);
        Price.Setting(package.PriceBasicValue, package.PriceValue, package.PriceType, package.PreviousNationalRank, data.Iap);
    }

    /// <summary>Updates the package's discount and advertising label. Hides both if the package can't be bought.</summary>
    public void ShowStamp(PackageInfo package, bool isOnSale)
    {
        Stamp.Show(isOnSale ? package.StampType : StampType.None, package.StampValue);
        Ribbon.Pennant.SetActive(isOnSale && package.PriceDiscountRatio > 0 && package.StampType != StampType.Value);
    }
}

/// <summary>A ribbon with the name and the discount of a package.</summary>
public sealed class PackageRibbon : Component
{
    public required Label Name { get; init; }

    public required Image[] Ends { get; init; }

    public required Image Pennant { get; init; }
    public required Label Discount { get; init; }

    public void Set(string name, string picture, int discount)
    {
        Name.Text = name;
        foreach (var end in Ends)
            end.SetPicture(picture + "_ribbon");
        Pennant.SetPicture(picture + "_tail");
        Discount.Text = $"-{discount}%";
    }
}

/// <summary>The two amounts of a monthly package: the gems paid immediately, and the gems paid every day.</summary>
public sealed class MonthlyPackageGemLabels : Component
{
    public required Label ImmediateLabel { get; init; }
    public required Label Daily { get; init; }

    public void Set(PackageInfo package)
    {
        var (atOnce, daily, _) = package.Payouts;
        ImmediateLabel.Show(atOnce);
        Daily.Show(daily);
    }
}

public static class ShopPackageExtensions
{
    const float PayoutX = 78;

    const float MinNameScale = 0.45f;

    /// <summary>Total width of the ribbon's left and right ends that stays visible beside a short name.</summary>
    const float VisibleEnds = 160;

    extension(SceneObject parent)
    {
        /// <summary>Adds a ribbon for the name of a package.</summary>
        /// <param name="tail">Position of the pennant that shows the discount, relative to the centre of the ribbon.</param>
        public PackageRibbon PackageRibbon(float y, float width, Vector2 tail, float tailScale)
        {
            var band = parent.Group("Band", 0, y, width, 62);
            var pennant = band.Sprite("Tail", "", tail.X, tail.Y, 86, 104);
            pennant.LocalScale = new(tailScale);
            var left = band.Sprite("Left", "", 44 - width / 2, -6, 92, 46);
            var right = band.Sprite("Right", "", width / 2 - 44, -6, 92, 46);
            right.IsMirrored = true;
            var name = band.FramedLabel(
                "Name", 0, 0, width - VisibleEnds, 62, "ribbon_coral", width - 110, 60,
                Style.Head with { MinScale = MinNameScale });
            return band.Attach(new PackageRibbon
            {
                Name = name,
                Ends = [left, right],
                Pennant = pennant,
                Discount = pennant.Label("Discount", 0, -6, 54, Style.Bold(18, Color.White) with { MinScale = 0.7f }),
            });
        }

        public MonthlyPackageGemLabels MonthlyPackageAmounts(float y)
        {
            var shares = parent.Group("Shares", 0, y);
            return shares.Attach(new MonthlyPackageGemLabels
            {
                ImmediateLabel = AddPayout(shares, "AtOnce", -PayoutX, SysMessageType.Shop_AtOnce),
                Daily = AddPayout(shares, "Daily", PayoutX, SysMessageType.Shop_EveryDay),
            });
        }
    }

    static Label AddPayout(Widget shares, string name, float x, SysMessageType caption)
    {
        var tile = shares.SmallPanel(name, x, 0, 148, 88);
        tile.Label("Words", 0, 26, 134, Style.Note, caption);
        tile.Sprite("Gem", "ico_dia", -44, -12, 38, 38);
        return tile.Label("Count", 24, -12, 86, Style.Bold(30, Palette.Ink));
    }
}
