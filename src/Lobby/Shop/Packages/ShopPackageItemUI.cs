using Engine;

/// <summary>A package on sale: what is in it, how often and how long it can still be bought.</summary>
public sealed class ShopPackageItemUI : PackageItemUI
{
    public const string Path = "UI/Prefabs/LobbyUI/ShopPackageItemUI";

    public required PackageThing[] Things { get; init; }

    /// <summary>They stand on this.</summary>
    public required Widget Content { get; init; }
    public required Label BuyLimitCount { get; init; }
    public required Label RemainTimeLabel { get; init; }

    /// <summary>With a tick and words in the price's place.</summary>
    public required Widget Complete { get; init; }

    /// <summary>What was bought stands in it: it is as large as picture and things together.</summary>
    public required Widget Window { get; init; }

    protected override void ShowContents(PackageData package)
    {
        Things.Fill(package.Info.PackageItemInfos ?? []);
        BuyLimitCount.Show(SysMessageType.Shop_NumberOfPurchases, package.Info.BuyLimit - package.Info.BuyCount);
        RemainTimeLabel.Parent!.SetActive(package.Info.IsLimitTime);
    }

    protected override void ShowState(PackageData package, bool canBuy)
    {
        BuyLimitCount.Parent!.SetActive(canBuy && package.Info.BuyLimit > 0);
        Complete.SetActive(!canBuy);
        Window.SetActive(!canBuy);
        Face.ItemImage.SetActive(canBuy); // it would show the same things once more
        ShopPackageItemLayout.Put(Content, Things.Count(static thing => thing.Owner.ActiveSelf), isBought: !canBuy);
        if (!canBuy)
            RemainTimeLabel.Parent!.Hide();
        else if (package.Info.IsLimitTime)
            RemainTimeLabel.Show(SysMessageType.Shop_SellTime, Common.GetRemindTimeStr(package.RemainTime.Time));
    }
}

static class ShopPackageItemLayout
{
    /// <summary>Three fill the counter.</summary>
    public const float Width = 393, Step = 411;

    /// <summary>The ribbon hangs over the upper edge.</summary>
    public const float Height = 440, Lower = -20, RibbonY = Height / 2, PriceY = -168;

    const float PictureWidth = 357, PictureHeight = 169, PictureY = 119, TickSize = 66, ThingsY = -52, ThingSize = 88;

    /// <summary>The window of what was bought.</summary>
    const float BoughtY = 48, BoughtHeight = 310;

    [Template(ShopPackageItemUI.Path)]
    static SceneObject Build()
    {
        var item = new Widget("ShopPackageItemUI", width: Width, height: ShopRow.Height);
        var button = item.TileButton("Row", 0, Lower, Width, Height, "panel_white");
        var face = button.Content;
        var window = face.Sprite("Window", "offer_window_major", 0, BoughtY, PictureWidth, BoughtHeight);
        var package = item.Attach(Face(face));
        var bought = face.Group("Bought");
        var line = bought.Group("Line", 0, PriceY);
        line.Attach(new LineUp { Gap = 12 });
        line.Sprite("Tick", "mark_used", 0, 0, 52, 52);
        line.Label("Words", 0, 0, 0, ShopRow.TakenWords, SysMessageType.Shop_SoldOut);
        var terms = Terms(face);
        var things = face.Group("Things", 0, ThingsY);
        item.Attach(new ShopPackageItemUI
        {
            Button = button,
            Things = things.PackageThings(0, PictureWidth, ThingSize),
            Content = things,
            RemainTimeLabel = terms.Timer("Time", 0, 0, mostWidth: 230),
            BuyLimitCount = Term(terms, "Limit"),
            Complete = bought,
            Window = window,
            Face = package,
        });
        return item;
    }

    public static PackageFace Face(Widget face)
    {
        var image = face.Sprite("Picture", "", 0, PictureY, PictureWidth, PictureHeight);
        return new()
        {
            ItemImage = image,
            Band = face.PackageBand(RibbonY, Width, tailX: -132),
            Stamp = face.Stamp("Stamp", 108, 164, 190),
            Price = face.OfferPrice("Price", 0, PriceY, PictureWidth),
        };
    }

    /// <summary>On the picture's lower edge, clear of the things below: how long and how often it can be bought.</summary>
    public static Widget Terms(Widget face, float x = 0)
    {
        var terms = face.Group("Terms", x, PictureY - PictureHeight / 2 + 8, PictureWidth, 36);
        terms.Attach(new LineUp { Gap = 12 });
        terms.LocalScale = new(0.9f);
        return terms;
    }

    public static Label Term(Widget terms, string name) =>
        terms.Framed(name, 0, 0, 0, 36, "timer_night", 160, 32, Style.Heavy(19, Color.White));

    /// <summary>What was bought stands large in its window: few things larger than many.</summary>
    public static void Put(Widget things, int count, bool isBought)
    {
        const float room = PictureWidth - 24, step = PictureWidth / 4, largest = 1.7f;
        things.LocalPosition = new(0, isBought ? BoughtY : ThingsY, 0);
        things.LocalScale = new(isBought ? MathF.Min(largest, room / (MathF.Max(1, count) * step)) : 1);
    }

    /// <summary>Ticks what the player has, on the picture's lower corner.</summary>
    public static Widget Bought(Widget face)
    {
        var bought = face.Group("Bought");
        bought.Sprite("Tick", "mark_used", PictureWidth / 2 - 26, PictureY - PictureHeight / 2 + 12, TickSize, TickSize);
        return bought;
    }
}
