/*
 * Builds the widget tree of the box popup and attaches a RewardBoxInfoPopupUI whose required
 * properties point into it. The content hangs from two groups: Upper starts at the top edge of the
 * frame and Lower at the bottom edge, so the popup can change its height by moving just these two.
 * RewardBoxInfoPopupUI later fills in the texts and pictures, decides what is visible, and reads
 * several of the constants for its own arrangement.
 */
using System.Numerics;
using Engine;

static class RewardBoxInfoLayout
{
    /// <summary>
    /// HalfWidth and HalfX belong together: buttons of width 216 at -122 and 122 cover -230 to -14
    /// and 14 to 230, about as much as one full button. CardsX applies beside the gold, CardsAloneX
    /// if there is no gold.
    /// </summary>
    public const float Width = 548, Height = 678, FullWidth = 464, HalfWidth = 216, HalfX = 122, CardsX = 5, CardsAloneX = -108;

    /// <summary>
    /// CardsRoom is 216 - 5 - 62 = 149, so that the number of cards ends at the same x as the
    /// amounts in the grade rows below.
    /// </summary>
    const float AmountsY = -312, BesideIcon = 62, CardsRoom = BoxCardCountRow.AmountEnd - CardsX - BesideIcon;

    [Template(RewardBoxInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("RewardBoxInfoPopupUI", Width, Height);
        var upper = frame.Box.Group("Upper", 0, Height / 2);
        var lower = frame.Box.Group("Lower", 0, -Height / 2);
        var park = upper.AddChild(
            new Image("Park", "", 0, -144, 456, 188) { PictureBox = new Vector4(0, 0.14f, 1, 0.94f), Corner = 14 });
        upper.Sprite("Line", "box_line_white", 0, -144, 464, 196).Color = Palette.Ink;
        upper.RowBackground("Amounts", 0, AmountsY, FullWidth, BoxCardCountRow.Height);
        var main = lower.Button("Main", 0, 87, ButtonLook.Main, size: ButtonSize.L, width: FullWidth);
        main.Caption.Lines = 1;
        main.Caption.Width = FullWidth - 96;
        var cash = lower.Button("OpenCash", -HalfX, 87, ButtonLook.Confirm, SysMessageType.Box_OpenNow, ButtonSize.L, HalfWidth);
        cash.Touch.IsCostly = true;
        cash.Caption.Lines = 1;
        cash.Caption.Width = 0;
        var ad = lower.Button("Ad", HalfX, 87, ButtonLook.Plain, SysMessageType.Box_Watch, ButtonSize.L, HalfWidth);
        ad.Caption.LocalPosition = new Vector3(28, 18, 0);
        ad.Caption.Width = 130;
        ad.Caption.Lines = 1;
        ad.Caption.Style = Style.Bold(20, Palette.OpponentShade);
        ad.Content.Sprite("Film", "sign_film", -62, 0, 46, 46).Color = Palette.OpponentShade;
        // GradeTiles needs as many rows as BoxPreview.BestGrades can return grades, which is two.
        // With fewer, a grade would be missing and the popup would grow instead of shrink.
        frame.Root.Attach(new RewardBoxInfoPopupUI
        {
            Frame = frame,
            Upper = upper,
            Lower = lower,
            ParkPicture = park,
            BoxImage = upper.Sprite("Box", "", 0, -140, 180, 180),
            GetStadium = upper.FramedLabel("Stadium", 0, -240, 0, 42, "ribbon_night", 340, 40, Style.Bold(22, Color.White)),
            RewardGold = Amount(upper, "Gold", -FullWidth / 2, "ico_gold", 168, TextAlign.Left),
            TotalCardCount = Amount(upper, "Cards", CardsX, "ico_cards", CardsRoom, TextAlign.Right),
            TotalBonusCardCount = upper.Label(
                "Bonus", BoxCardCountRow.AmountEnd, AmountsY - 15, 166, Style.Bold(16, Palette.WallGreen), "", TextAlign.Right),
            GradeTiles =
            [
                BoxCardCountRow.Build(upper, "0", AmountsY - BoxCardCountRow.Step),
                BoxCardCountRow.Build(upper, "1", AmountsY - 2 * BoxCardCountRow.Step),
            ],
            Time = lower.Timer("Time", 0, 169, maxWidth: 460),
            MainButton = main,
            BtnOpenCash = cash,
            OpenCash = cash.Content.Price("Price", 0, -17, 0, Style.Outlined(28)),
            BtnAd = ad,
            BtnAdLabel = ad.Content.Label("Minutes", 28, -16, 130, Style.HeadDark with { Size = 27 }),
            Purchase = lower.OfferPriceButton("Purchase", 0, 87, 460, ButtonSize.L),
        });
        return frame.Root;
    }

    /// <summary>
    /// Returns the label inside the group. The popup reaches the group through the label's Parent,
    /// to hide or move the icon and the amount together.
    /// </summary>
    static Label Amount(Widget upper, string name, float x, string icon, float width, TextAlign align)
    {
        var line = upper.Group(name, x, AmountsY);
        line.Sprite("Icon", icon, 32, 0, 42, 42);
        return line.Label(
            "Amount", align == TextAlign.Right ? BesideIcon + width : BesideIcon, 0, width,
            Style.Bold(24, Palette.Ink) with { MinScale = 0.45f }, "", align);
    }
}
