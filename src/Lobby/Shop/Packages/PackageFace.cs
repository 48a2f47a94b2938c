using Engine;
using Swingvale;

/// <summary>What every picture of a package shows: its name on a ribbon, the picture, a stamp and the price.</summary>
public sealed class PackageFace : Component
{
    public required PackageBand Band { get; init; }
    public required Image ItemImage { get; init; }

    public required Stamp Stamp { get; init; }
    public required OfferPrice Price { get; init; }

    public void Set(PackageData data)
    {
        var package = data.Info;
        var picture = "Texture/ShopThumnail/" + package.ProductResource;
        Band.Set(package.ProductName ?? "", picture, package.PriceDiscountRatio);
        ItemImage.SetPicture(picture);
        Praise(package, canBuy: true);
        Price.Setting(package.PriceBasicValue, package.PriceValue, package.PriceType, package.PreviousNationalRank, data.Iap);
    }

    /// <summary>Only what can be bought now has a stamp and a discount.</summary>
    public void Praise(PackageInfo package, bool canBuy)
    {
        var hasDiscount = canBuy && package.PriceDiscountRatio > 0;
        Band.Tail.SetActive(hasDiscount);
        // The pennant tells the discount: the same as a value would be one figure too many.
        var isTold = hasDiscount && package.StampType == StampType.Value;
        Stamp.Show(canBuy && !isTold ? package.StampType : StampType.None, package.StampValue);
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

    /// <summary>While the package runs, only the daily amount is still to come.</summary>
    public void ShowRunning(bool isRunning)
    {
        AtOnce.Parent!.SetActive(!isRunning);
        Daily.Parent!.LocalPosition = new(isRunning ? 0 : KitPackages.ShareX, 0, 0);
    }
}

/// <summary>One thing of a package: its picture, and how many there are.</summary>
public sealed class PackageThing : Component
{
    public required Image Picture { get; init; }
    public required Label Count { get; init; }

    public void Set(PackageItemInfo item)
    {
        Picture.SetPicture(Common.GetItemResource(item.ItemType, item.ItemId));
        Count.Text = Common.GetItemCount(item.ItemType, item.ItemCount);
    }
}

public static class KitPackages
{
    const int MostThings = 4;

    /// <summary>How far from the middle the two amounts of a month stand.</summary>
    public const float ShareX = 90;

    /// <summary>Names of packages are long in some languages.</summary>
    const float LeastName = 0.5f;

    /// <summary>However short the name is, the band's ends begin behind it.</summary>
    const float BothEnds = 160;

    extension(SceneObject parent)
    {
        /// <summary>It hangs over the edges of what it lies on.</summary>
        /// <param name="tailX">Where the pennant hangs, from the middle.</param>
        public PackageBand PackageBand(float y, float width, float tailX)
        {
            var band = parent.Group("Band", 0, y, width, 62);
            var tail = band.Sprite("Tail", "", tailX, -58, 68, 114);
            var left = band.Sprite("Left", "", 44 - width / 2, -6, 92, 46);
            var right = band.Sprite("Right", "", width / 2 - 44, -6, 92, 46);
            right.MirrorX = true;
            var name = band.Framed(
                "Name", 0, 0, width - BothEnds, 62, "ribbon_coral", width - 110, 84,
                Style.Head with { SmallestShare = LeastName });
            return band.Attach(new PackageBand
            {
                Name = name,
                Ends = [left, right],
                Tail = tail,
                Discount = tail.Label("Discount", 0, -10, 46, Style.Heavy(20, Color.White) with { SmallestShare = 0.7f }),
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

        /// <summary>The things in a package, side by side.</summary>
        /// <param name="size">Of the pictures.</param>
        public PackageThing[] PackageThings(float y, float width, float size)
        {
            var step = width / MostThings;
            var count = Style.Heavy(size * 0.33f, Palette.Ink) with { SmallestShare = 0.6f };
            return [.. Enumerable.Range(0, MostThings).Select(i =>
            {
                var thing = parent.Group($"Thing{i}", (i - (MostThings - 1) / 2f) * step, y);
                return thing.Attach(new PackageThing
                {
                    Picture = thing.Sprite("Picture", "", 0, size * 0.22f, size, size),
                    Count = thing.Label("Count", 0, -size * 0.56f, 0, count),
                });
            })];
        }
    }

    static Label Share(Widget shares, string name, float x, SysMessageType words)
    {
        var tile = shares.Tile(name, x, 0, 170, 92);
        tile.Label("Words", 0, 26, 156, Style.Note, words);
        tile.Sprite("Gem", "ico_dia", -48, -12, 44, 44);
        return tile.Label("Count", 22, -12, 110, Style.Heavy(34, Palette.Ink));
    }

    /// <summary>Shows the things that are there and centres them. Long numbers take the room that short ones leave.</summary>
    public static void Fill(this PackageThing[] tiles, List<PackageItemInfo> items)
    {
        const float gap = 8;
        var shown = Math.Min(items.Count, tiles.Length);
        var widths = new float[shown];
        var step = tiles[1].Owner.LocalPosition.X - tiles[0].Owner.LocalPosition.X;
        for (var i = 0; i < tiles.Length; i++)
        {
            tiles[i].Owner.SetActive(i < shown);
            if (i >= shown)
                continue;
            tiles[i].Set(items[i]);
            tiles[i].Owner.LocalPosition = tiles[i].Owner.LocalPosition with { X = (i - (shown - 1) / 2f) * step };
            tiles[i].Count.Width = 0;
            widths[i] = MathF.Min(tiles[i].Count.PrintedSize.X, step - gap);
        }
        for (var i = 0; i < shown; i++)
            tiles[i].Count.Width = 2 * MathF.Min(RoomTo(i - 1), RoomTo(i + 1));

        // From a number's middle; behind the last thing the row ends a little later.
        float RoomTo(int other) => other < 0 || other >= shown ? step / 2 + gap : step - gap - widths[other] / 2;
    }
}
