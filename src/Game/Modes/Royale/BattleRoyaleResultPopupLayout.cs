using Engine;

static class BattleRoyaleResultPopupLayout
{
    [Template(BattleRoyaleResultPopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("BattleRoyaleResultPopupUI", depth: 10);
        screen.CoverWorld();
        var ground = screen.AddChild(new SplitGround { Seam = SeamPlace.Won });
        ground.Attach(new ScreenFill());
        var figure = screen.Batter("Batter", 0, 0, 900, 1000);
        screen.AddChild(new LeatherSeam(ground));

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var confetti = front.Confetti("Confetti", 0, 480);
        var stars = front.ResultStars();
        var panel = front.Frame("Panel", 0, -36, 610, 262, hasSeam: false);
        var open = panel.Button("Open", 0, -131, ButtonLook.Main, SysMessageType.Common_Open, ButtonSize.L, 550);
        var coins = front.AddChild(new Panel("Coins", depth: 13)).Attach(new CoinFlight());
        screen.Attach(new BattleRoyaleResultPopupUI
        {
            Ground = ground,
            MyBatter = figure,
            MyChar = Player(front, "Me", -526, -370, 464, 104, 124),
            Places =
                [.. Enumerable.Range(0, 4).Select(i => Player(front, $"Place{i}", 606 - 12 * i, 240 - 160 * i, 324, 96, 108))],
            Confetti = confetti,
            Stars = stars,
            Title = front.Label("Title", 0, 212, 640, Style.Cheer),
            Goalless = front.Label("Goalless", 0, 134, 600, Style.LabelLined, SysMessageType.Tournament_info_DefeatToGoalless),
            Panel = panel,
            Gain = panel.PrizeTile("Gain", -191, 0),
            RoyaleBox = panel.RoyaleBox("Box", 95, 0, 362, 212, open),
            BtnExit = front.Button("Exit", 0, -356, ButtonLook.Plain, SysMessageType.Match_Exit, width: 250),
            Coins = coins,
        });
        return screen;
    }

    static BattleRoyaleResultUserUI Player(Widget front, string name, float x, float y, float width, float height, float photo)
    {
        var plate = front.Sprite(name, "plate_night", x, y, width, height);
        var left = -width / 2 + photo * 0.36f;
        var nameX = left + photo * 0.58f;
        var room = width / 2 - nameX - (width > 400 ? 156 : 84); // laurels need more of it
        return plate.Attach(new BattleRoyaleResultUserUI
        {
            PhotoUI = plate.Photo("Photo", left, 2, photo, hasFlag: true),
            NameLabel = plate.Label(
                "NickName", nameX, 20, room, Style.Heavy(28, Color.White).ForNames(0.55f), "", TextAlign.Left),
            Points = plate.Label("Points", nameX, -21, room, Style.Heavy(22, Palette.Sun), "", TextAlign.Left),
            Rank = plate.Sprite("Rank", "br_ranking_nums1"),
            IsLarge = width > 400,
        });
    }
}
