using Engine;

/// <summary>Fills the room behind the last offers: she stands before the park, with boxes that have just come.</summary>
public sealed class ShopKeeper : Component
{
    public const float LeastWidth = 310;

    const float Height = 480, Y = -4; // as high as a package with its ribbon

    /// <summary>In a narrower window the boxes would stand over its edges.</summary>
    const float WidthForBoxes = 720;

    public required ParkWindow Park { get; init; }
    public required Widget Boxes { get; init; }

    /// <summary>Thanks whoever has bought all.</summary>
    public required Widget Thanks { get; init; }

    /// <summary>Leads them to what is never sold out.</summary>
    public required Button More { get; init; }

    /// <param name="left">From the middle of the counter.</param>
    public void Place(float left, float width)
    {
        Park.SetWidth(width);
        Boxes.SetActive(width >= WidthForBoxes);
        Owner.LocalPosition = new(left + (width / 2), Y, 0);
    }

    protected override void OnCreated() => Park.Show(CommonPictures.BackdropOf(CommonPictures.FirstPark));

    public static ShopKeeper Build(Widget counter)
    {
        const float size = 350;
        var park = counter.ParkWindow("Keeper", 0, 0, LeastWidth, Height, mostAbove: 0.1f);
        var boxes = park.Owner.Group("Boxes");
        PutBox(boxes, "Gold", -235);
        PutBox(boxes, "Rare", 235);
        var figure = park.Owner.Sprite("Figure", "", 0, park.Stand(size), size, size);
        figure.Attach(new LatePicture("Texture/OpponentView/P_Wanda"));
        park.Line.MoveToFront();
        var thanks = park.Owner.Bubble("Speech", 0, 104, out _, SysMessageType.Shop_Store_Complete, width: 210, color: "cream");
        thanks.LocalScale = new(1.1f);
        var more = park.Owner.Button("More", 0, 66 - Height / 2, ButtonLook.Main, SysMessageType.Shop_Boxes, width: 260);
        park.Owner.Hide();
        return park.Owner.Attach(new ShopKeeper { Park = park, Boxes = boxes, Thanks = thanks, More = more });
    }

    static void PutBox(Widget boxes, string kind, float x)
    {
        const float size = 230, y = -120, foot = 78;
        boxes.Sprite($"{kind}Shadow", "ground_shadow", x, y - foot, size, 52).Color = Palette.Ink;
        boxes.Sprite(kind, "", x, y, size, size).Attach(new LatePicture("Texture/Box/Thu_Box_" + kind));
    }
}
