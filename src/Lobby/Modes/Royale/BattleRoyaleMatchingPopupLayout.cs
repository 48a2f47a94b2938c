using Engine;

static class BattleRoyaleMatchingPopupLayout
{
    static readonly SysMessageType[] greetings =
    [
        SysMessageType.Match_PartyRematch, SysMessageType.BattleRoyale_GoodLuck, SysMessageType.Ingame_PlayBall,
        SysMessageType.BattleRoyale_BringItOn,
    ];

    [Template(BattleRoyaleMatchingPopupUI.Path)]
    static SceneObject Build()
    {
        var colors = PVPUserInfo.Colors;
        var screen = new Panel("BattleRoyaleMatchingPopupUI", depth: 10);
        screen.CoverWorld();
        var grounds = screen.AddChild(new RoyaleBackground());
        grounds.Attach(new FullWindowPicture());
        for (var index = 0; index < colors.Length; index++)
            screen.Sprite($"Foothold{index}", "foothold_" + colors[index], RoyaleBackground.GetPlayerX(index), -190, 300, 84);
        var figures = Enumerable.Range(0, colors.Length)
            .Select(index => screen.Batter($"Batter{index}", sharpness: 0.58f)).ToArray();
        screen.AddChild(new RoyalePlayerDividers(grounds));

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var users = figures.Select((figure, index) => User(front, grounds, figure, index)).ToArray();
        var head = front.Frame("Head", 0, 394, 680, 88, "night", hasSeam: false);
        var state = front.FramedLabel(
            "State", 0, 314, 240, 50, "chip_night", 640, 60, Style.Bold(26, Color.White), SysMessageType.BattleRoyale_Waiting);
        screen.Attach(new BattleRoyaleMatchingPopupUI
        {
            Users = users,
            TierEmblem = head.Sprite("Mark", "br_title1", -262, 0, 120, 86),
            Title = head.Label(
                "Title", -190, 2, 176, Style.Bold(40, Color.White) with { MinScale = 0.6f }, "", TextAlign.Left),
            Gold = Prize(head),
            State = state,
            BackBtn = front.AtEdge("Corner", -1, 1).RoundButton("Back", 62, -58, "sun", "sign_back", 72),
            EmoticonBtn = front.AtEdge("Left", -1, -1).EmoticonButton(70, 66),
            OwnStats = Strength(front),
            Coins = front.AddChild(new Panel("Coins", depth: 13)).Attach(new FlyingCoins()),
        });
        return screen;
    }

    static Label Prize(Widget head)
    {
        head.Label(
            "Prize", 92, 2, 84, Style.Bold(21, Color.White) with { MinScale = 0.6f }, SysMessageType.SelectChannel_Prize,
            TextAlign.Right);
        var pile = head.Group("Pot", 220, 0);
        pile.Sprite("Coin", "ico_gold", -82, 0, 54, 54);
        return pile.Label("Amount", -48, 2, 132, Style.Bold(38, Palette.Sun) with { MinScale = 0.6f }, "", TextAlign.Left);
    }

    static BattleRoyaleUserUI User(Panel front, RoyaleBackground grounds, BatterModelView figure, int index)
    {
        var user = front.Group($"User{index}", RoyaleBackground.GetPlayerX(index), 0);
        const float width = 278, wordsX = 106 - (width / 2);
        var plate = user.Sprite("Plate", "plate_night", 0, RoyaleBackground.PlateY, width, 92);
        var gold = plate.Group("Fee", wordsX + 20, -21);
        gold.Sprite("Coin", "ico_gold", -6, 0, 34, 34);
        var isRightmost = index == 3;
        return user.Attach(new BattleRoyaleUserUI
        {
            Place = index,
            Background = grounds,
            Batter = figure,
            Plate = plate,
            Photo = plate.Photo(
                "Photo", 46 - (width / 2), 2, 104, index == 0 ? "tangerine" : index == 1 ? "sun" : index == 2 ? "stone" : "rival",
                hasFlag: true),
            NickName = plate.Label(
                "NickName", wordsX, 20, width - 122, Style.Outlined(29).ForNames(0.5f), "", TextAlign.Left),
            Entryfee = gold.Label("Amount", 18, 0, 120, Style.Outlined(25), "", TextAlign.Left),
            Pinwheel = plate.Sprite("Pinwheel", "pinwheel_S", 0, 0, 48, 48),
            Speech = user.Bubble("Speech", 0, 0, out _, greetings[index], width: 220, color: "cream"),
            Emoticon = user.Group("Emoticon", isRightmost ? -24 : 96, 280).Attach(new EmoticonTrans { IsLeft = !isRightmost }),
        });
    }

    /// <summary>Creates the panel with the abilities of the player's batter.</summary>
    static RoyaleStatsPanel Strength(Panel front)
    {
        const float left = -270, step = 186, y = -388, height = 84;
        var bar = front.Frame("Strength", -204, y, 938, height, "night", hasSeam: false);
        var limit = front.Frame("Limit", 409, y, 232, height, "night", hasSeam: false);
        bar.Label(
            "Whose", -446, 2, 138, Style.Bold(23, Palette.Sun) with { MinSingleLineScale = 0.95f, MinScale = 0.7f },
            SysMessageType.BattleRoyale_YourStats, TextAlign.Left, lines: 2);
        return bar.Attach(new RoyaleStatsPanel
        {
            Values = bar.BatterStats(left, step, lastRoom: 140, Color.White),
            ReductionLabels =
            [
                .. Enumerable.Range(0, 3).Select(i => bar.Label(
                    $"Minus{i}", 0, 9, 0, Style.Bold(22, Palette.CoralLight) with { MinScale = 0.7f }, "", TextAlign.Left)),
            ],
            LimitStatus = limit.Label(
                "Words", 0, 2, 200, Style.Bold(23, Palette.Sun) with { MinSingleLineScale = 0.95f, MinScale = 0.7f },
                "", lines: 2),
        });
    }
}
