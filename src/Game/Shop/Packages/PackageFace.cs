using Engine;
using Swingvale;
using ItemKind = Swingvale.ItemType;

/// <summary>What every picture of a package shows: its name on a ribbon, the picture, a stamp and the price.</summary>
public sealed class PackageFace : Component
{
    public required Label ItemName { get; init; }
    public required Image ItemImage { get; init; }

    /// <summary>The ends of the band behind the name.</summary>
    public required Image[] Ribbons { get; init; }

    public required Stamp Stamp { get; init; }
    public required OfferPrice Price { get; init; }

    public void Set(PackageData data)
    {
        var package = data.Info;
        var picture = "Texture/ShopThumnail/" + package.ProductResource;
        ItemName.Text = package.ProductName ?? "";
        ItemImage.SetPicture(picture);
        foreach (var ribbon in Ribbons)
            ribbon.SetPicture(picture + "_ribbon");
        Stamp.Show(package.StampType, package.StampValue);
        Price.Setting(package.PriceBasicValue, package.PriceValue, package.PriceType, package.PreviousNationalRank, data.Iap);
    }
}

/// <summary>One thing of a package: its picture, and how many.</summary>
public sealed class PackageThing : Component
{
    public required Image Picture { get; init; }
    public required Label Count { get; init; }

    public void Set(PackageItemInfo item)
    {
        Picture.SetPicture(Common.GetItemResource(item.ItemType, item.ItemId));
        Count.Text = item.ItemType is ItemKind.Gold or ItemKind.Cash ? $"{item.ItemCount:n0}" : $"×{item.ItemCount:n0}";
    }
}

public static class KitPackages
{
    const int MostThings = 4;

    /// <summary>Names of packages are long in some languages.</summary>
    const float LeastName = 0.55f;

    extension(SceneObject parent)
    {
        /// <summary>The band with a package's name. It hangs over the edges of what it lies on.</summary>
        public (Label Name, Image[] Ribbons) PackageBand(float y, float width)
        {
            var left = parent.Sprite("RibbonLeft", "", 30 - width / 2, y - 6, 92, 46);
            var right = parent.Sprite("RibbonRight", "", width / 2 - 30, y - 6, 92, 46);
            right.MirrorX = true;
            var name = parent.Ribbon("Name", 0, y, width - 70);
            name.Style = name.Style with { SmallestShare = LeastName };
            return (name, [left, right]);
        }

        /// <summary>Tiles for the things in a package, side by side.</summary>
        public PackageThing[] PackageThings(float y, float width, float size)
        {
            var step = width / MostThings;
            return [.. Enumerable.Range(0, MostThings).Select(i =>
            {
                var tile = parent.Tile($"Thing{i}", (i - (MostThings - 1) / 2f) * step, y, size, size + 8);
                return tile.Attach(new PackageThing
                {
                    Picture = tile.Sprite("Picture", "", 0, size * 0.1f, size * 0.74f, size * 0.74f),
                    Count = tile.Label("Count", 0, -size * 0.3f, size - 8, Style.Lined(size * 0.27f) with { SmallestShare = 0.6f }),
                });
            })];
        }
    }

    /// <summary>Shows the things that are there and centres them.</summary>
    public static void Fill(this PackageThing[] tiles, List<PackageItemInfo> items)
    {
        var shown = Math.Min(items.Count, tiles.Length);
        var step = tiles[1].Owner.LocalPosition.X - tiles[0].Owner.LocalPosition.X;
        for (var i = 0; i < tiles.Length; i++)
        {
            tiles[i].Owner.SetActive(i < shown);
            if (i >= shown)
                continue;
            tiles[i].Set(items[i]);
            tiles[i].Owner.LocalPosition = tiles[i].Owner.LocalPosition with { X = (i - (shown - 1) / 2f) * step };
        }
    }
}
