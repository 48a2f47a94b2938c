/*
 * Builds the object trees of the ball popups, each under the path by which its component is
 * opened. The methods with a Template attribute create a frame, add the widgets and attach the
 * components to the root, where BallItemBasicPopupUI.Open looks for them. AddBallPanel, Effects
 * and Offer build the parts that recur. Texts and pictures that depend on the ball stay empty here
 * until the components' Setting methods fill them in.
 */
using Engine;

static class BallPopupLayout
{
    /// <summary>
    /// MaxEffects matches the three effect IDs that BallItemStatusPopupUI.GetEffects reads. An
    /// effect or offer beyond the number of lines built here would not be shown.
    /// </summary>
    const int MaxEffects = 3, MaxOffers = DataTableLimits.BallPacks, MaxStars = 3;

    /// <summary>
    /// Distance between effect lines at scale 1. The lines are 50 high, which leaves a gap of 6.
    /// </summary>
    const float EffectStep = 56;

    /// <summary>
    /// The right column is centred on RightX and reaches from -48 to 512, which leaves 48 to the
    /// edge of the wide frame at 560.
    /// </summary>
    const float SideWidth = 600, WideWidth = 1120, RightX = 232, RightWidth = 560;

    /// <summary>
    /// Without countY, the popup has no count panel, and BallItemBasicPopupUI takes that to mean
    /// that the ball can always be chosen. The label fills the place of the number.
    /// </summary>
    [Template(BallItemBasicPopupUI.DefaultPath)]
    static SceneObject BuildDefault()
    {
        var frame = new PopupFrame("BallItemDefaluePopupUI", SideWidth, 540);
        AddBallPanel(frame, 0, windowY: 60, countY: null, buttonY: -200);
        frame.Box.Label("Endless", 0, -130, 420, Style.Bold(22, Palette.OpponentShade), SysMessageType.ConsumableBall_Endless);
        return frame.Root;
    }

    /// <summary>
    /// The effects are children of the left group, so they move along when SetSelectButton lowers
    /// that group because there is no button to show.
    /// </summary>
    [Template(BallItemBasicPopupUI.KeptPath)]
    static SceneObject BuildKept()
    {
        var frame = new PopupFrame("BallItemPopupUI", SideWidth, 800);
        var left = AddBallPanel(frame, 0, windowY: 182, countY: -8, buttonY: -314);
        frame.Root.Attach(new BallItemStatusPopupUI { Status = Effects(left, 0, -120, 520) });
        return frame.Root;
    }

    /// <summary>
    /// The effects and offers belong to the box instead of the left group, so they stay in place
    /// when SetSelectButton lowers the ball's column.
    /// </summary>
    [Template(BallItemBasicPopupUI.OnSalePath)]
    static SceneObject BuildOnSale()
    {
        var frame = new PopupFrame("BallItemPurchargelPopupUI", WideWidth, 740);
        var box = frame.Box;
        AddBallPanel(frame, -306, windowY: 128, countY: -82, buttonY: -258, windowHeight: 350);
        frame.Root.Attach(new BallItemStatusPopupUI { Status = Effects(box, RightX, 278, RightWidth) });
        // The flag and the remaining time share a group, so that BallItemPurchasePopupUI can hide
        // both at once when there is no national sale.
        var sale = box.Group("NationSale", RightX, 102);
        frame.Root.Attach(new BallItemPurchasePopupUI
        {
            NationRankObject = sale,
            NationRank = sale.Sprite("Rank", "ranking_nation_1st", -254, 0, 44, 52),
            RemainTime = sale.Label("Time", -222, 0, 480, Style.Bold(21, Palette.OpponentShade), "", TextAlign.Left),
            Purchases = [.. Enumerable.Range(0, MaxOffers).Select(i => Offer(box, $"Offer{i}", RightX, 10 - i * 136))],
        });
        return frame.Root;
    }

    [Template(BallItemPurchaseConfirmPopupUI.Path)]
    static SceneObject BuildConfirm()
    {
        var frame = new PopupFrame("BallItemPurchaseConfirmPopupUI", 606, 668) { IsPopupBelowHidden = true };
        var box = frame.Box;
        var window = box.Sprite("Window", "offer_window_minor", 0, 112, 512, 306);
        // Uses the same component as the offer rows, in a larger layout. Here the labels and the
        // price are siblings of the window, not its children, which works because this popup never
        // hides the offer's owner.
        frame.Root.Attach(new BallItemPurchaseConfirmPopupUI
        {
            Title = frame.Title,
            Explain = box.Label("Explain", 0, -146, 520, Style.Message, lines: 2),
            Offer = window.Attach(new BallItemPurchase
            {
                ItemImage = window.Sprite("Ball", "", 0, 30, 192, 192),
                TotalBall = box.Label("Balls", 0, -10, 500, Style.Celebration with { Size = 62 }),
                Pack = box.Label("Packs", 0, -93, 500, Style.Bold(22, Palette.OpponentShade)),
                Stamp = window.Stamp("Stamp", 246, 130, 1),
                Price = box.OfferPriceButton("Price", 0, -236, 330, ButtonSize.L),
            }),
        });
        return frame.Root;
    }

    [Template(BallItemGetEffectPopupUI.Path)]
    static SceneObject BuildGained()
    {
        const float left = -254, right = 222;
        var frame = new PopupFrame("BallItemGetEffectPopupUI", 1000, 596);
        var box = frame.Box;
        // Receives the touch that skips the animation. It must be attached before the initializer
        // below, which fetches it with Get.
        frame.Back.Attach(new Touchable());
        var window = box.Sprite("Window", "offer_window_major", left, 50, 404, 310);
        window.Sprite("Glow", "glow", 0, 0, 360, 300).Color = Palette.Cream;
        // The model and the flying pictures share this group, so the position (0, 0) at which
        // BallItemGetEffectPopupUI.Fly ends is the middle of the ball.
        var ball = box.Group("Ball", left, 50);
        box.Label("Gained", right, 224, 480, Style.Bold(24, Palette.OpponentShade), SysMessageType.ConsumableBall_Gained);
        frame.Root.Attach(new BallItemGetEffectPopupUI
        {
            BallName = frame.Title,
            Ball = BallModelView.Build(ball, 0, 2, 290),
            Flying = [.. Enumerable.Range(0, 3).Select(i => ball.Sprite($"Copy{i}", "", 0, 0, 120, 120))],
            Count = box.Label("Count", right, 156, 480, Style.Celebration with { Size = 60 }),
            Owned = OwnedBallCountPanel.Build(box, left, -148),
            Effects = frame.Root.Attach(new BallItemStatusPopupUI { Status = Effects(box, right, 66, 500, scale: 1.14f) }),
            BtnOK = box.Button("OK", right, -174, ButtonLook.Confirm, SysMessageType.Common_Confirm, ButtonSize.L),
            Touch = frame.Back.Get<Touchable>()!,
        });
        return frame.Root;
    }

    /// <param name="countY">Vertical position of the number of balls, or <c>null</c> for a ball that never runs out.</param>
    static Widget AddBallPanel(PopupFrame frame, float x, float windowY, float? countY, float buttonY, float windowHeight = 310)
    {
        // The group itself stays at the origin and x goes to its children, because SetSelectButton
        // overwrites the group's Y with 0 or -50. A height set here would be lost.
        var left = frame.Box.Group("Left");
        var window = left.Sprite("Window", "offer_window_major", x, windowY, 420, windowHeight);
        window.Sprite("Glow", "glow", 0, 10, 380, 300).Color = Palette.Cream;
        // Has the same position as the button below, since SetSelectButton shows at most one of
        // the two.
        var used = left.Group("InUse", x, buttonY);
        used.Attach(new HorizontalStack { Gap = 14 });
        used.Sprite("Tick", "mark_used", 0, 0, 52, 52);
        used.Label("Words", 0, 0, 0, Style.Bold(30, Palette.WallGreen), SysMessageType.CardManage_InUse);
        frame.Root.Attach(new BallItemBasicPopupUI
        {
            BallName = frame.Title,
            Ball = BallModelView.Build(window, 0, 2, windowHeight - 10),
            Count = countY is { } y ? OwnedBallCountPanel.Build(left, x, y) : null,
            BtnSelect = left.Button("Use", x, buttonY, ButtonLook.Main, SysMessageType.CardManage_Use, ButtonSize.L),
            SelectedObject = used,
            LeftBasic = left,
        });
        return left;
    }

    static BallItemStatus[] Effects(Widget parent, float x, float y, float width, float scale = 1)
    {
        // Filled by index, so the first element is the top line although it is created last.
        var effects = new BallItemStatus[MaxEffects];
        // Holds nothing but the lines, because BallItemStatusPopupUI.Setting moves the parent of
        // the first line to centre them.
        var rows = parent.Group("Powers");
        // The lines are laid out in unscaled units and then scaled, so the width is divided first:
        // 500 at scale 1.14 gives about 439, which is drawn 500 wide again.
        var room = width / scale;
        var name = Style.Bold(21, Palette.Ink) with { MinScale = 0.76f };
        for (var i = MaxEffects - 1; i >= 0; i--) // from the bottom up, so that upper lines are drawn in front of lower ones
        {
            var row = rows.Group($"Power{i}", x, y - i * EffectStep * scale, room, 50);
            row.LocalScale = new(scale);
            row.RowBackground("Strip", 0, 0, room, 50);
            effects[i] = row.Attach(new BallItemStatus
            {
                StatusImage = row.Sprite("Icon", "", 33 - room / 2, 0, 44, 44),
                StatusName = row.Label("Name", 66 - room / 2, 0, room - 211, name, "", TextAlign.Left),
                StatusEffect = [.. Enumerable.Range(0, MaxStars).Select(star =>
                    row.Sprite($"Star{star}", "star_missing_M", room / 2 - 115 + star * 42, 0, 36, 36))],
                Tooltip = row.Tooltip(0, 18),
            });
        }
        return effects;
    }

    static BallItemPurchase Offer(Widget box, string name, float x, float y)
    {
        // Puts the button 14 from the right end of the row: its centre is (560 - 186) / 2 - 14 =
        // 173, so it ends at 266 of 280.
        const float buyWidth = 186, buyX = (RightWidth - buyWidth) / 2 - 14, textX = -196, upperY = 18, lowerY = -19;
        var row = box.Sprite(name, "panel_white", x, y, RightWidth, 102);
        var ball = row.Sprite("Ball", "", -238, 2, 60, 60);
        // Attached to the row itself, because BallItemPurchasePopupUI hides an unused offer
        // through its owner.
        return row.Attach(new BallItemPurchase
        {
            ItemImage = ball,
            TotalBall = row.Label(
                "Balls", textX, upperY, 148, Style.Bold(26, Palette.Ink) with { MinScale = 0.8f }, "", TextAlign.Left),
            Pack = row.Label("Packs", textX, lowerY, 148, Style.Note with { MinScale = 0.8f }, "", TextAlign.Left),
            Stamp = row.Stamp("Stamp", 54, upperY + 5, 0.72f, maxWidth: 110),
            Price = row.OfferPriceButton("Price", buyX, 3, buyWidth, before: new(-buyWidth / 2 - 66, lowerY - 4)),
        });
    }
}
