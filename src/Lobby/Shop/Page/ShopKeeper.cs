using Engine;

/// <summary>Fills the room behind the last offers: she stands before the park, with goods that have just come.</summary>
public sealed class ShopKeeper : Component
{
    public const float LeastWidth = 310;

    const float Height = 488, Y = 0; // as high as a package with its ribbon

    /// <summary>In a narrower window the goods would stand over its edges.</summary>
    const float WidthForGoods = 720;

    public required ParkWindow Park { get; init; }
    public required Widget Goods { get; init; }

    /// <summary>What she says.</summary>
    public required Label Speech { get; init; }

    /// <summary>Her words to whoever has nothing left to buy here.</summary>
    public required SysMessageType LastWords { get; init; }

    /// <summary>Leads them to what is never sold out.</summary>
    public required Button More { get; init; }

    /// <summary>The player has nothing left to buy here.</summary>
    public bool IsSoldOut
    {
        set
        {
            Speech.Show(value ? LastWords : SysMessageType.Shop_NewEveryDay);
            More.SetActive(value);
        }
    }

    /// <param name="left">From the middle of the counter.</param>
    public void Place(float left, float width)
    {
        Park.SetWidth(width);
        Goods.SetActive(width >= WidthForGoods);
        Owner.LocalPosition = new(left + (width / 2), Y, 0);
    }

    protected override void OnCreated() => Park.Show(CommonPictures.BackdropOf(CommonPictures.FirstPark));

    /// <param name="words">For whoever has nothing left to buy here.</param>
    /// <param name="goods">What she has for them, and what stands beside her.</param>
    /// <param name="goThere">Leads to it.</param>
    public static ShopKeeper Build(Widget counter, SysMessageType words, KeepersGoods goods, Action goThere)
    {
        const float size = 350;
        var park = counter.ParkWindow("Keeper", 0, 0, LeastWidth, Height, mostAbove: 0.1f);
        var beside = park.Owner.Group("Goods");
        Put(beside, "Left", -235, goods.Left, goods);
        Put(beside, "Right", 235, goods.Right, goods);
        var figure = park.Owner.Sprite("Figure", "", 0, park.Stand(size), size, size);
        figure.Attach(new LatePicture("Texture/OpponentView/P_Wanda"));
        park.Line.MoveToFront();
        park.Owner.Bubble("Speech", 0, 104, out var speech, width: 210, color: "cream").LocalScale = new(1.1f);
        var more = park.Owner.Button("More", 0, 46 - Height / 2, ButtonLook.Main, goods.Name, width: 260);
        more.Clicked = goThere;
        park.Owner.Hide();
        return park.Owner.Attach(new ShopKeeper { Park = park, Goods = beside, Speech = speech, LastWords = words, More = more });
    }

    static void Put(Widget beside, string name, float x, string picture, KeepersGoods goods)
    {
        const float ground = -198;
        beside.Sprite($"{name}Shadow", "ground_shadow", x, ground, goods.Size, goods.Size * 0.23f).Color = Palette.Ink;
        beside.Sprite(name, "", x, ground + goods.Foot, goods.Size, goods.Size).Attach(new LatePicture(picture));
    }
}

/// <summary>Never sold out.</summary>
/// <param name="Left">A picture, as the other one.</param>
/// <param name="Foot">From the ground to the picture's middle.</param>
public sealed record KeepersGoods(SysMessageType Name, string Left, string Right, float Size, float Foot)
{
    public static readonly KeepersGoods Boxes =
        new(SysMessageType.Shop_Boxes, "Texture/Box/Thu_Box_Gold", "Texture/Box/Thu_Box_Rare", Size: 230, Foot: 78);

    public static readonly KeepersGoods Balls = new(
        SysMessageType.Shop_Balls, "Texture/BallThumnail/Thu_Ball_Rubber", "Texture/BallThumnail/Thu_Ball_Star",
        Size: 150, Foot: 68);
}
