using System.Numerics;
using Engine;

static class LobbyCardInfoLayout
{
    /// <summary>How far from the middle each of two sheets side by side stands.</summary>
    public const float Aside = 358;

    /// <summary>How far from the middle the two buttons stand when both are there.</summary>
    public const float UseAside = 176, UpgradeAside = 122;

    const float Width = 700, Left = 232 - Width / 2, RowWidth = CardInfoStatUI.Width;
    const float Smallest = 0.7f, FirstRow = -324;
    const int MostRows = 8;

    [Template(LobbyCardInfoPopupUI.Path)]
    static SceneObject Build()
    {
        var root = new Panel("LobbyCardInfoPopupUI", depth: 10);
        var box = root.Group("Box", 0, -10);
        root.Attach(new PopupEntrance { Box = box });
        var present = Sheet(box, "Present", "mint");
        present.Title.Show(SysMessageType.CardManage_InUse);
        (present.Back.SpriteName, present.Back.Color) = ("panel_white", Color.Hex("D6E6FF"));
        present.Owner.LocalPosition = new Vector3(-Aside, 0, 0);
        var chosen = Sheet(box, "Chosen", "coral");
        chosen.Upper.RoundButton("Close", Width / 2 - 14, -12, "coral", "sign_close", 62).Clicked = root.Destroy;
        root.Attach(new LobbyCardInfoPopupUI { Chosen = chosen, Present = present });
        return root;
    }

    static CardSheet Sheet(Widget box, string name, string color)
    {
        var sheet = box.Group(name);
        var back = sheet.Frame("Back", 0, 0, Width, 752);
        back.Attach(new Touchable()); // the room between two sheets closes them, they themselves don't
        var upper = sheet.Group("Upper");
        var lower = sheet.Group("Lower");
        var rows = new CardInfoStatUI[MostRows];
        for (var i = rows.Length - 1; i >= 0; i--) // upper rows lie over lower ones, and their explanations with them
            rows[i] = Row(upper, $"Stat{i}", FirstRow - i * CardSheet.RowHeight);

        var see = upper.Button("Preview", Left + 98, -248, ButtonLook.Plain, size: ButtonSize.S, width: 196);
        var sign = see.Content.Sprite("Sign", "sign_search", -70, 2, 26, 26);
        sign.Color = Palette.Ink;
        see.Caption.LocalPosition = new Vector3(16, 0, 0);
        see.Caption.Width = 136;
        see.Caption.Lines = 1;
        var info = upper.Label(
            "Info", Left, -160, 392, Style.Text with { Size = 23, LineHeight = 1.35f }, "", TextAlign.Left, lines: 4);
        info.Pivot = new Vector2(0, 0.5f); // at one height in both sheets, though only one of them has a button below
        var card = upper.CardTile("Card", 122 - Width / 2, -168);
        card.Button.IsEnabled = false;
        var up = lower.Button("Upgrade", UpgradeAside, 76, ButtonLook.Confirm, SysMessageType.CardManage_LevelUp, width: 328);
        var found = lower.Group("FoundIn", 0, 76);
        found.Sprite("Box", "ico_box", -150, 2, 76, 76);
        found.Label("Where", -98, 24, 340, Style.Note, SysMessageType.CardManage_FoundIn, TextAlign.Left);
        var foot = lower.Group("Preview", 0, 80, RowWidth, 58);
        var strip = foot.Sprite("Strip", "box_small_white", 0, 0, RowWidth, 58);
        var mark = foot.Sprite("Icon", "mark_up", 32 - RowWidth / 2, 1, 38, 38);
        var levels = foot.Group("Levels", 66 - RowWidth / 2, 0, 300, 50);
        levels.Pivot = new Vector2(0, 0.5f);
        levels.Attach(new LineUp { Gap = 12, Align = TextAlign.Left });
        var level = Style.Heavy(26, Palette.Ink);
        var levelNow = levels.Label("Now", 0, 0, 0, level);
        var arrow = levels.Sprite("Arrow", "sign_next", 0, 0, 20, 20);
        arrow.Color = CardInfoStatUI.Gain;
        var levelThen = levels.Label("Then", 0, 0, 0, level with { Color = CardInfoStatUI.Gain });
        var cost = foot.Group("Cost", RowWidth / 2 - 14, 0, 250, 50);
        cost.Pivot = new Vector2(1, 0.5f);
        cost.Attach(new LineUp { Gap = 8, Align = TextAlign.Right });
        return sheet.Attach(new CardSheet
        {
            Back = back,
            Upper = upper,
            Lower = lower,
            Title = upper.Ribbon("Title", 0, 0, 400, color: color),
            Card = card,
            Grade = upper.GradeTag(Left, -82),
            Kind = upper.Label(
                "Kind", Width / 2 - 40, -82, 160, Style.Note, SysMessageType.CardManage_BatterCard, TextAlign.Right),
            Info = info,
            BtnPreview = see,
            PreviewSign = sign,
            Stats = rows,
            FoundIn = found,
            ParkName = found.Label(
                "Park", -98, -12, 400, Style.Heavy(28, Palette.Ink) with { SmallestShare = 0.8f }, "", TextAlign.Left),
            BtnUsing = lower.Button("Use", -UseAside, 76, ButtonLook.Main, SysMessageType.CardManage_Use, width: 220),
            BtnUpgrade = up,
            UpgradeGold = up.AddPrice("ico_gold"),
            UpgradeMissing = up.Content.Label("Missing", 0, -17, 290, Style.Lined(17)),
            Preview = foot,
            PreviewStrip = strip,
            PreviewMark = mark,
            LevelNow = levelNow,
            Arrow = arrow,
            LevelThen = levelThen,
            PreviewNeedGold = cost.Attach(new CurrencyUI
            {
                PurchaseIcon = cost.Sprite("Coin", "ico_gold", 0, 0, 40, 40),
                PurchaseValue = cost.Label("Gold", 0, 0, 0, level),
                Style = level,
                ShortStyle = level with { Color = Palette.Coral },
            }),
            PreviewMissing = foot.Label(
                "Missing", RowWidth / 2 - 14, 0, 300, Style.Heavy(20, Palette.RivalShade), "", TextAlign.Right),
        });
    }

    static CardInfoStatUI Row(Widget upper, string name, float y)
    {
        var row = upper.Group(name, 0, y, RowWidth, 44);
        var strip = row.Sprite("Strip", "box_small_white", 0, 0, RowWidth, 40);
        var plus = Style.Heavy(21, CardInfoStatUI.Gain) with { SmallestShare = Smallest };
        var arrow = row.Sprite("Arrow", "sign_next", 0, 0, 19, 19);
        arrow.Color = CardInfoStatUI.Gain;
        return row.Attach(new CardInfoStatUI
        {
            Strip = strip,
            Icon = row.Sprite("Icon", "", 30 - RowWidth / 2, 0, 38, 38),
            Zones = HotZones.Build(row, 30 - RowWidth / 2, 0, 40),
            Title = row.Label(
                "Title", 60 - RowWidth / 2, 0, 250, Style.Heavy(19, Palette.Ink) with { SmallestShare = Smallest }, "",
                TextAlign.Left),
            Level = row.Label("Level", 284 - RowWidth / 2, 0, 58, Style.Heavy(16, Palette.RivalShade), "", TextAlign.Left),
            Stat = row.Label("Stat", 0, 0, 126, Style.Heavy(23, Palette.Ink), "", TextAlign.Right),
            StatPlus = row.Label("Plus", RowWidth / 2 - 14, 0, 104, plus, "", TextAlign.Right),
            Arrow = arrow,
            Tooltip = row.Tooltip(-60, 16),
        });
    }
}
