/*
 * Builds the widget tree of the card popup: a mint sheet for the equipped card on the left and a
 * coral one for the selected card. Build fixes the place of the left sheet, while
 * LobbyCardInfoPopupUI.Setting later places the other one and decides whether the left one is
 * visible. Sheet creates the widgets for several states of a card at once, some of them in the
 * same spot, and hands them to a CardDetailsView. Positions derive from a few shared constants, so
 * that picture, text, table and buttons stay aligned when a size changes.
 */
using System.Numerics;
using Engine;

static class LobbyCardInfoLayout
{
    /// <summary>Distance of a card's centre from the middle of the screen when two cards are shown side by side.</summary>
    public const float PairOffset = 368;

    /// <summary>Distances of the "use" and "upgrade" buttons from the centre when both are visible.</summary>
    public const float UseButtonX = 176, UpgradeButtonX = 122;

    /// <summary>Upper edge and width of the table with the card's stats.</summary>
    public const float TableTop = HeadTop - CardHeight, InnerWidth = Width - 64;

    /// <summary>
    /// The inner width is 700 - 64 = 636, so the content runs from -318 to 318. Y grows upward, so
    /// the negative HeadTop puts the picture below the origin of the upper group.
    /// </summary>
    const float Width = 700, Left = -InnerWidth / 2, HeadTop = -50;

    /// <summary>
    /// At this scale the picture takes 174 by about 237 units, which puts TextLeft at -318 + 174 +
    /// 28 = -116 and TableTop at about -287.
    /// </summary>
    const float CardScale = 0.58f, CardWidth = 300 * CardScale, CardHeight = 408 * CardScale;

    /// <summary>X position of the text next to the card's picture.</summary>
    public const float TextLeft = Left + CardWidth + 28;

    public const float PreviewButtonWidth = 180;

    /// <summary>
    /// Reaches from TextLeft to the inner right edge: 318 + 116 = 434.
    /// </summary>
    const float TextWidth = InnerWidth / 2 - TextLeft;

    [Template(LobbyCardInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var root = new Panel("LobbyCardInfoPopupUI", depth: 10);
        var box = root.Group("Box", 0, -10);
        root.Attach(new PopupOpenAnimation { Box = box });
        var present = Sheet(box, "Present", "mint", Color.Hex("D6E6FF"));
        // One switch on the selected sheet changes the preview for both sheets, so the equipped
        // sheet doesn't offer its own.
        present.BtnPreview.Hide();
        present.BtnReturn.Hide();
        present.Owner.LocalPosition = new Vector3(-PairOffset, 0, 0);
        var chosen = Sheet(box, "Chosen", "coral", Palette.Cream);
        // Destroys the root and not just this sheet, so that the equipped card disappears too.
        chosen.TopGroup.RoundButton("Close", Width / 2 - 14, -12, "coral", "sign_close", 62).Clicked = root.Destroy;
        root.Attach(new LobbyCardInfoPopupUI { SelectedCard = chosen, EquippedCard = present });
        return root;
    }

    /// <summary>
    /// Upper content is placed downward from its group's origin and lower content upward, so the
    /// two groups can be moved apart or together without touching the positions inside them.
    /// </summary>
    static CardDetailsView Sheet(Widget box, string name, string color, Color backColor)
    {
        var sheet = box.Group(name);
        // 752 is only the starting height: when two cards are shown, the popup gives both sheets
        // the height of the taller one.
        var back = sheet.Frame("Back", 0, 0, Width, 752, "white");
        back.Attach(new Touchable()); // keeps a click on the card's background from closing the popup
        var upper = sheet.Group("Upper");
        var lower = sheet.Group("Lower");
        var table = CardStatsPanel.Build(upper, TableTop);
        var card = upper.LargeCard("Card", Left + CardWidth / 2, HeadTop - CardHeight / 2);
        // Must be the same factor that CardWidth and CardHeight use, or the picture no longer fits
        // the space left for it beside the text and above the table.
        card.Owner.LocalScale = new(CardScale);
        var inUse = CardTag("InUse", "mint", SysMessageType.CardManage_InUse, 21);
        // The tag has a strong colour, so that players don't mistake the preview for the card's current level.
        var previewTag = CardTag("Ahead", "tangerine", SysMessageType.CardManage_Preview, 25);

        var kinds = upper.Group("Kinds", TextLeft, HeadTop - 24, TextWidth, 36);
        // With the pivot at the left edge, the row starts at TextLeft however wide the grade and
        // kind turn out to be.
        kinds.Pivot = new Vector2(0, 0.5f);
        kinds.Attach(new HorizontalStack { Gap = 14, Align = TextAlign.Left });
        // The level badge and the gauge share this height, 38 above the lower edge of the picture.
        // The badge's centre is half a disc right of TextLeft, so its left edge lines up with the
        // text.
        const float progress = HeadTop - CardHeight + 38, disc = 48;
        var info = upper.Label(
            "Info", TextLeft, HeadTop - 106, TextWidth, Style.Text with { Size = 24, LineHeight = 1.3f }, "", TextAlign.Left,
            lines: 4);
        // Next to the "use" button, this one covers -42 to 286 and the other -286 to -66. The pair
        // is therefore centred with a gap of 24, and a change of either width also needs new
        // values for UseButtonX and UpgradeButtonX.
        var upgrade = lower.Button(
            "Upgrade", UpgradeButtonX, 76, ButtonLook.Confirm, SysMessageType.CardManage_LevelUp, width: 328);
        // Lies at the same height as the buttons and the preview row and overlaps them, so these
        // must not be visible together.
        var found = lower.Group("FoundIn", 0, 76);
        found.Attach(new HorizontalStack { Gap = 14 });
        found.Sprite("Box", "ico_box", 0, 2, 76, 76);
        var places = found.Group("Words");
        places.Pivot = new Vector2(0, 0.5f);
        var preview = lower.RowBackground("Preview", 0, 76, 440, 64);
        var previewRow = preview.Group("Words", 0, 0, 400, 64);
        previewRow.Attach(new HorizontalStack { Gap = 12 });
        var level = Style.Bold(24, Palette.Ink);
        return sheet.Attach(new CardDetailsView
        {
            Background = back,
            BackgroundColor = backColor,
            TopGroup = upper,
            BottomGroup = lower,
            Title = upper.Ribbon("Title", 0, 0, 540, color: color),
            Card = card,
            InUse = inUse,
            PreviewTag = previewTag,
            Padlock = upper.LockMark("Padlock", Left + CardWidth / 2, HeadTop - CardHeight + 16, 64),
            Grade = kinds.GradeTag(),
            Kind = kinds.Label("Kind", 0, 0, 0, Style.Note, SysMessageType.CardManage_BatterCard),
            Info = info,
            Level = upper.LevelBadge(TextLeft + disc / 2, progress, disc),
            Gauge = upper.Gauge("Gauge", 0, progress, TextWidth, "L"),
            MaxLevelLabel = upper.Label(
                "Top", TextLeft + disc + 20, progress, 200, Style.Label, SysMessageType.CardManage_MaxLevel, TextAlign.Left),
            BtnPreview = BesideGauge("Preview", "sign_search"),
            BtnReturn = BesideGauge("Return", "sign_back", SysMessageType.Common_Back),
            Table = table,
            FoundIn = found,
            FoundInLabel = places.Label("Where", 0, 24, 400, Style.Note, SysMessageType.CardManage_FoundIn, TextAlign.Left),
            ParkNameLabel = places.Label(
                "Park", 0, -12, 400, Style.Bold(28, Palette.Ink) with { MinScale = 0.8f }, "", TextAlign.Left),
            BtnUsing = lower.Button("Use", -UseButtonX, 76, ButtonLook.Main, SysMessageType.CardManage_Use, width: 220),
            BtnUpgrade = upgrade,
            UpgradeGold = upgrade.AddPrice("ico_gold"),
            MissingCostLabel = upgrade.Content.Label("Missing", 0, -17, 290, Style.Bold(18, Palette.Ink)),
            Preview = preview,
            PreviewLabel = previewRow.Label("Words", 0, 0, 0, level),
            PreviewNeedGold = previewRow.Price("Gold", 0, 0, 120, level, level with { Color = Palette.Coral }),
        });

        Button BesideGauge(string button, string sign, SysMessageType caption = SysMessageType.None)
        {
            // The centre is at (636 - 180) / 2 = 228, so the button ends at 318, flush with the
            // inner right edge. Preview and return share this spot because they are two sides of
            // one switch.
            const float x = (InnerWidth - PreviewButtonWidth) / 2;
            var look = upper.Button(button, x, progress, ButtonLook.Plain, caption, ButtonSize.S, PreviewButtonWidth);
            var row = look.Content.Group("Row", 0, 0, PreviewButtonWidth - 28);
            row.Attach(new HorizontalStack { Gap = 8 });
            row.Sprite("Sign", sign, 0, 0, 26, 26).Color = Palette.Ink;
            // Puts the button's own caption into the row after the sign, so that the stack
            // arranges both as one group.
            row.AddChild(look.Caption).Lines = 1;
            return look;
        }

        Widget CardTag(string tag, string tagColor, SysMessageType word, float size)
        {
            const float x = Left + CardWidth / 2, y = HeadTop - CardHeight + 16;
            var style = Style.Outlined(size) with { MinScale = 0.6f };
            var label = upper.FramedLabel(tag, x, y, 0, size + 19, "tag_" + tagColor, CardWidth - 65 + size, 32, style, word);
            // Returns the frame around the label, because hiding just the label would leave an
            // empty tag on the picture.
            return (Widget)label.Parent!;
        }
    }
}
