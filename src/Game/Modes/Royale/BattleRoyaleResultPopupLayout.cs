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
        var stars = front.ResultStars(BattleRoyaleBox.StarSprite);
        var panel = front.Frame("Panel", 0, -36, 610, 262, hasSeam: false);
        var open = panel.Button("Open", 0, -131, ButtonLook.Main, SysMessageType.Common_Open, ButtonSize.L, 550);
        var coins = front.AddChild(new Panel("Coins", depth: 13)).Attach(new CoinFlight());
        screen.Attach(new BattleRoyaleResultPopupUI
        {
            Ground = ground,
            MyBatter = figure,
            MyChar = Own(front),
            Pot = Pot(front),
            Places =
                [.. Enumerable.Range(0, 4).Select(i => Player(front, $"Place{i}", 602 - (13 * i), 202 - (166 * i)))],
            Confetti = confetti,
            Stars = stars,
            Title = front.Label("Title", 0, 212, 640, Style.Cheer),
            Goalless = front.Label("Goalless", 0, 134, 600, Style.LabelLined, SysMessageType.Tournament_info_DefeatToGoalless),
            Panel = panel,
            Gain = panel.PrizeTile("Gain", -191, 0),
            RoyaleBox = panel.RoyaleBox("Box", 95, 0, 362, 212, open),
            BtnExit = front.Button("Exit", 0, -308, ButtonLook.Plain, SysMessageType.Match_Exit, width: 250),
            Coins = coins,
        });
        return screen;
    }

    /// <summary>Only who it is: place and points stand in the list.</summary>
    static UIUserInfo Own(Widget front)
    {
        const float width = 430, left = 62 - (width / 2);
        var plate = front.Sprite("Me", "plate_night", -530, -376, width, 78);
        return plate.Attach(new UIUserInfo
        {
            PhotoUI = plate.Photo("Photo", left, 2, 104),
            NameLabel = plate.Label(
                "NickName", left + 64, 1, 280, Style.Heavy(30, Color.White).ForNames(0.55f), "", TextAlign.Left),
        });
    }

    /// <summary>What they have played for, above those who have.</summary>
    static Label Pot(Widget front)
    {
        var pot = front.Group("Pot", 612, 344, 330, 64);
        pot.Attach(new LineUp { Gap = 12 });
        pot.Label("Word", 0, 0, 0, Style.Lined(24), SysMessageType.SelectChannel_Prize);
        pot.Sprite("Coin", "ico_gold", 0, 0, 52, 52);
        return pot.Label("Gold", 0, 0, 0, Style.Lined(40) with { LowerColor = Palette.Sun });
    }

    static BattleRoyaleResultUserUI Player(Widget front, string name, float x, float y)
    {
        const float width = 332, photo = 112, left = (photo * 0.36f) - (width / 2), nameX = left + (photo * 0.58f);
        var plate = front.Sprite(name, "plate_night", x, y, width, 100);
        var room = (width / 2) - nameX - 84;
        return plate.Attach(new BattleRoyaleResultUserUI
        {
            PhotoUI = plate.Photo("Photo", left, 2, photo, hasFlag: true),
            NameLabel = plate.Label(
                "NickName", nameX, 20, room, Style.Heavy(28, Color.White).ForNames(0.55f), "", TextAlign.Left),
            Points = plate.Label("Points", nameX, -21, room, Style.Heavy(22, Palette.Sun), "", TextAlign.Left),
            Rank = plate.Sprite("Rank", "br_ranking_nums1", (width / 2) - 46, 0, 66, 70),
        });
    }
}
