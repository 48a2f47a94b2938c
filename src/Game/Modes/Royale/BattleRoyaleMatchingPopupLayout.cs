using Engine;

static class BattleRoyaleMatchingPopupLayout
{
    static readonly string[] colors = ["red", "yellow", "green", "blue"];

    static readonly SysMessageType[] greetings =
    [
        SysMessageType.Match_PartyRematch, SysMessageType.BattleRoyale_GoodLuck, SysMessageType.Ingame_PlayBall,
        SysMessageType.BattleRoyale_BringItOn,
    ];

    [Template(BattleRoyaleMatchingPopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("BattleRoyaleMatchingPopupUI", depth: 10);
        screen.CoverWorld();
        var grounds = screen.AddChild(new FourGrounds());
        grounds.Attach(new ScreenFill());
        for (var place = 0; place < colors.Length; place++)
            screen.Sprite($"Foothold{place}", "foothold_" + colors[place], BattleRoyaleUserUI.StandOf(place), -190, 300, 84);
        var figures = Enumerable.Range(0, colors.Length)
            .Select(place => screen.Batter($"Batter{place}", sharpness: 0.58f)).ToArray();
        screen.AddChild(new GroundSeams(grounds));

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var users = figures.Select((figure, place) => User(front, grounds, figure, place)).ToArray();
        var head = front.Frame("Head", 0, 394, 680, 88, "night", hasSeam: false);
        var state = front.Framed(
            "State", 0, 314, 240, 50, "chip_night", 640, 60, Style.Heavy(26, Color.White), SysMessageType.BattleRoyale_Waiting);
        screen.Attach(new BattleRoyaleMatchingPopupUI
        {
            Users = users,
            TitleMark = head.Sprite("Mark", "br_title1", -262, 0, 120, 86),
            Title = head.Label(
                "Title", -190, 2, 176, Style.Heavy(40, Color.White) with { SmallestShare = 0.6f }, "", TextAlign.Left),
            Gold = Prize(head),
            State = state,
            BackBtn = front.AtEdge("Corner", -1, 1).RoundButton("Back", 62, -58, "sun", "sign_back", 72),
            EmoticonBtn = front.AtEdge("Left", -1, -1).EmoticonButton(70, 66),
            Strength = Strength(front),
            Coins = front.AddChild(new Panel("Coins", depth: 13)).Attach(new CoinFlight()),
        });
        return screen;
    }

    static Label Prize(Widget head)
    {
        head.Label(
            "Prize", 92, 2, 84, Style.Heavy(21, Color.White) with { SmallestShare = 0.6f }, SysMessageType.SelectChannel_Prize,
            TextAlign.Right);
        var pile = head.Group("Pot", 220, 0);
        pile.Sprite("Coin", "ico_gold", -82, 0, 54, 54);
        return pile.Label("Amount", -48, 2, 132, Style.Heavy(38, Palette.Sun) with { SmallestShare = 0.6f }, "", TextAlign.Left);
    }

    static BattleRoyaleUserUI User(Panel front, FourGrounds grounds, BatterView figure, int place)
    {
        var user = front.Group($"User{place}", FourGrounds.MiddleOf(place), 0);
        var plate = user.Sprite("Plate", "plate_night", 0, -272, 340, 90);
        var gold = plate.Group("Fee", -36, -20);
        gold.Sprite("Coin", "ico_gold", -6, 0, 34, 34);
        var side = place == 3;
        return user.Attach(new BattleRoyaleUserUI
        {
            Place = place,
            Grounds = grounds,
            Batter = figure,
            Unknown = user.Label("Unknown", -14, 20, 120, Style.Lined(130), "?"),
            Plate = plate,
            Photo = plate.Photo(
                "Photo", -122, 2, 98, place == 0 ? "tangerine" : place == 1 ? "sun" : place == 2 ? "stone" : "rival",
                hasFlag: true),
            NickName = plate.Label("NickName", -56, 18, 210, Style.Lined(28).ForNames(0.55f), "", TextAlign.Left),
            Entryfee = gold.Label("Amount", 18, 0, 120, Style.Lined(22), "", TextAlign.Left),
            Pinwheel = plate.Sprite("Pinwheel", "pinwheel_S", 0, 0, 48, 48),
            Speech = user.Bubble("Speech", 0, 0, out _, greetings[place], width: 220, color: "cream"),
            Emoticon = user.Group("Emoticon", side ? -60 : 60, 280).Attach(new EmoticonTrans { IsLeft = !side }),
        });
    }

    static OwnStrength Strength(Panel front)
    {
        const float left = -474, step = 194;
        var bar = front.Frame("Strength", 0, -388, 1050, 84, "night", hasSeam: false);
        return bar.Attach(new OwnStrength
        {
            Values = bar.BatterStats(left, step, lastRoom: 140, Color.White),
            Minus =
            [
                .. Enumerable.Range(0, 3).Select(i => bar.Label(
                    $"Minus{i}", left + 102 + i * step, 9, 58, Style.Heavy(22, Palette.CoralLight), "", TextAlign.Left)),
            ],
            LimitStatus = bar.Label("Limit", 396, 2, 226, Style.Heavy(24, Palette.Sun) with { SmallestShare = 0.6f }),
        });
    }
}
