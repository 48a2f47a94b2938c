using Engine;

static class LobbyOpeningMissionLayout
{
    const int Missions = 5;
    const float MiddleY = -28, ArrowY = 72;

    [Template(LobbyOpeningMissionUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("LobbyOpeningMissionUI");
        var row = screen.Group("Row");
        LobbyOpeningMissionItemUI[] items = [.. Enumerable.Range(0, Missions + 1).Select(i => Item(row, i))];
        screen.Attach(new LobbyOpeningMissionUI
        {
            MissionUI = items,
            Arrows = [.. Enumerable.Range(0, Missions).Select(i => Arrow(row, i))],
        });
        return screen;
    }

    static Image Arrow(Widget row, int number)
    {
        var arrow = row.Sprite($"Arrow{number}", "round_stone", 0, ArrowY, 50, 50);
        arrow.Sprite("Sign", "sign_next", 0, 0, 24, 24);
        return arrow;
    }

    static LobbyOpeningMissionItemUI Item(Widget row, int index)
    {
        var isBox = index == Missions;
        var item = row.Group(isBox ? "Box" : $"Mission{index + 1}", 0, MiddleY);
        var back = item.Sprite("Back", "tile_cream", 0, 0, 204, 420);
        var seam = back.AddChild(new StitchedBorder(isBox ? Palette.Opponent : Palette.Tangerine));
        var number = item.Sprite("Number", "round_coral", 0, 0, 84, 84);
        number.Label("Digit", 0, 0, 60, Style.Outlined(40), $"{index + 1}");
        if (isBox)
            number.Hide();
        var glow = item.AddChild(new Image("Glow", "glow", 0, 0, 560, 480) { Color = Palette.SunLight, Alpha = 0.8f });
        var reward = item.Group("Reward", 0, 0, 180, 50);
        reward.Attach(new HorizontalStack { Gap = 8 });
        var mark = item.Sprite("ClearMark", "round_mint", 0, 0, 78, 78);
        mark.Sprite("Tick", "sign_tick", 0, 0, 42, 42);
        return item.Attach(new LobbyOpeningMissionItemUI
        {
            Back = back,
            Seam = seam,
            Number = number,
            Glow = glow,
            Picture = isBox ? BoxPicture(item) : item.Sprite("Picture", MissionIcons.GetIcon(index + 1), 0, 0, 100, 100),
            TitleLbl = isBox
                ? item.Label("Title", 0, 0, 180, Style.Outlined(26), "", lines: 3)
                : item.Label("Title", 0, 0, 186, Style.Bold(20, Palette.Ink) with { MinScale = 0.88f }, "", lines: 2),
            Info = item.Label("Info", 0, 0, 220, isBox ? Style.TextLight : Style.Text, "", lines: 5),
            Reward = reward,
            RewardType = reward.Sprite("Type", "ico_gold", 0, 0, 46, 46),
            RewardCount = reward.Label("Count", 0, 0, 0, Style.Outlined(28)),
            StartBtn = item.Button("Start", 0, 0, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 182),
            ClearBtn = item.Button("Collect", 0, 0, ButtonLook.Confirm, SysMessageType.Common_Collect, width: 192),
            ClearMark = mark,
            Padlock = item.LockMark("Padlock", 0, 0, 62),
            GaugeItems = isBox
                ? [.. Enumerable.Range(0, Missions).Select(i => item.Sprite($"Ball{i}", "knob_ball", (i - 2) * 50, -160, 44, 44))]
                : [],
            GaugeCount = item.Label("Gauge", 0, -214, 120, Style.Bold(28, Palette.Sun)),
        });
    }

    static Image BoxPicture(Widget item)
    {
        var row = Tables.OpeningmissionTable.Get(0);
        var picture = item.Sprite("Picture", "", 0, 0, 240, 240);
        picture.SetPicture(Common.GetItemResource(ItemKind.Box, row?.BoxId ?? 0));
        return picture;
    }
}
