using Engine;

/// <summary>The picture of the shopkeeper that fills the space after the last offer.</summary>
public sealed class ShopkeeperPicture : Component
{
    public const float MinWidth = 310;

    const float Height = 488, Y = 0;

    /// <summary>Minimum free width for showing goods from another tab next to the shopkeeper.</summary>
    const float WidthForGoods = 720;

    public required CroppedPicture Park { get; init; }
    public required Widget Goods { get; init; }

    public required Label Speech { get; init; }

    /// <summary>The text in the speech bubble if this tab has nothing to sell to the player.</summary>
    public required SysMessageType SoldOutText { get; init; }

    /// <summary>The button that opens another tab. Only shown if this tab has nothing to sell to the player.</summary>
    public required Button MoreButton { get; init; }

    /// <summary>Whether the shopkeeper says that this tab has nothing to sell, and offers to open another tab.</summary>
    public bool IsSoldOut
    {
        set
        {
            Speech.Show(value ? SoldOutText : SysMessageType.Shop_NewEveryDay);
            MoreButton.SetActive(value);
        }
    }

    /// <summary>Fits the picture into the free space after the last offer.</summary>
    /// <param name="left">The left end of the free space, relative to the centre of the list of offers.</param>
    public void Place(float left, float width)
    {
        Park.SetWidth(width);
        Goods.SetActive(width >= WidthForGoods);
        Owner.LocalPosition = new(left + (width / 2), Y, 0);
    }

    protected override void OnCreated() => Park.Show(PicturePathExtensions.GetBackdrop(PicturePathExtensions.FirstPark));

    /// <summary>Adds the shopkeeper to a list of offers. The list shows the picture if there is enough space for it.</summary>
    public static ShopkeeperPicture Build(
        Widget counter, SysMessageType soldOutText, ShopTabAdvertisement goods, Action openGoodsTab)
    {
        const float size = 350;
        var park = counter.CroppedPicture("Keeper", 0, 0, MinWidth, Height, maxTopCrop: 0.1f);
        var goodsGroup = park.Owner.Group("Goods");
        AddPicture(goodsGroup, "Left", -235, goods.Left, goods);
        AddPicture(goodsGroup, "Right", 235, goods.Right, goods);
        var figure = park.Owner.Sprite("Figure", "", 0, park.GetFigureY(size), size, size);
        figure.Attach(new LazyLoadedPicture("Texture/OpponentView/P_Wanda"));
        park.Outline.MoveToFront();
        park.Owner.Bubble("Speech", 0, 104, out var speech, width: 210, color: "cream").LocalScale = new(1.1f);
        var more = park.Owner.Button("More", 0, 46 - Height / 2, ButtonLook.Main, goods.Name, width: 260);
        more.Clicked = openGoodsTab;
        park.Owner.Hide();
        return park.Owner.Attach(
            new ShopkeeperPicture
            {
                Park = park,
                Goods = goodsGroup,
                Speech = speech,
                SoldOutText = soldOutText,
                MoreButton = more,
            });
    }

    static void AddPicture(Widget goodsGroup, string name, float x, string picture, ShopTabAdvertisement goods)
    {
        const float ground = -198;
        goodsGroup.Sprite($"{name}Shadow", "ground_shadow", x, ground, goods.Size, goods.Size * 0.23f).Color = Palette.Ink;
        goodsGroup.Sprite(name, "", x, ground + goods.Foot, goods.Size, goods.Size).Attach(new LazyLoadedPicture(picture));
    }
}

/// <summary>Two pictures beside the shopkeeper that advertise the goods in another tab of the shop.</summary>
/// <param name="Left">The path of the picture to the left of the shopkeeper.</param>
/// <param name="Foot">Height of the pictures' centres above the ground.</param>
public sealed record ShopTabAdvertisement(SysMessageType Name, string Left, string Right, float Size, float Foot)
{
    public static readonly ShopTabAdvertisement Boxes =
        new(SysMessageType.Shop_Boxes, "Texture/Box/Thu_Box_Gold", "Texture/Box/Thu_Box_Rare", Size: 230, Foot: 78);

    public static readonly ShopTabAdvertisement Balls = new(
        SysMessageType.Shop_Balls, "Texture/BallThumnail/Thu_Ball_Rubber", "Texture/BallThumnail/Thu_Ball_Star",
        Size: 150, Foot: 68);
}
