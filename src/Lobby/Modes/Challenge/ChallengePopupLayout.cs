using Engine;

/// <summary>The layout of the challenge screen: the batter on the left, the ranking and the play button on the right.</summary>
static class ChallengePopupLayout
{
    /// <summary>Horizontal centres of the content on the left and on the right.</summary>
    public const float Left = -416, Right = 367;

    public const float PanelWidth = 810;

    const float ListTop = 282, ListHeight = 456, ListAndGoldHeight = 552;

    const float PrizeY = -311, PrizeHeight = 210;

    [Template(ChallengePopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("HomerunChallengePopupUI", depth: 10);
        screen.CoverWorld();
        var ground = screen.Sprite("Ground", "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
        ground.Attach(new FullWindowPicture());
        var confetti = screen.Confetti("Confetti", Left, 480);
        var stage = screen.Sprite("Stage", "foothold_red");
        var batter = screen.Batter("Batter");

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var corner = front.AtEdge("Corner", -1, 1);
        var title = corner.Label(
            "Title", 124, -62, 612, Style.Title with { Size = 62, MinScale = 0.5f }, SysMessageType.Mode_ChallengeMode,
            TextAlign.Left);
        title.Label(
            "Rules", 4, -63, 600, new TextStyle(20, Color.White) { Outline = Palette.Ink, MinScale = 0.8f },
            SysMessageType.ModeInfo_Challenge, TextAlign.Left);
        var day = front.Frame("Day", Right, ListTop - (ListAndGoldHeight / 2), PanelWidth, ListAndGoldHeight, hasSeam: false);
        var list = front.Frame("Ranks", Right, ListTop - (ListHeight / 2), PanelWidth, ListHeight, hasSeam: false);
        var days = front.Tabs("Days", 190, 282, 420, SysMessageType.Challenge_Today, SysMessageType.Challenge_Yesterday);
        var ranking = list.RankingList("List", 0, -5, ListHeight - 18, hasFrame: false);
        const float groundWidth = RankingItemLayout.Width + 24, groundHeight = RankingItemLayout.Height + 14;
        var own = list.AddChild(new Panel("Own", -20, 0, depth: 13));
        own.Sprite("Ground", "white", 0, 0, groundWidth, groundHeight).Color = Palette.Cream;
        var row = own.Group("Row", 0, 0, RankingItemLayout.Width, RankingItemLayout.Height);
        var purse = front.AtEdge("Purse", 1, 1);
        var gold = purse.AmountLabel("Gold", -500, -58, 236, "ico_gold", hasPlus: true);
        var gems = purse.AmountLabel("Gems", -230, -58, 202, "ico_dia", hasPlus: true);
        screen.Attach(new ChallengePopupUI
        {
            Title = title,
            Background = ground,
            Confetti = confetti,
            Pedestal = stage,
            Batter = batter,
            BackBtn = corner.RoundButton("Back", 62, -58, "sun", "sign_back", 72),
            Gold = gold,
            Gems = gems,
            TrophiesLabel = purse.AmountLabel("Trophies", -700, -58, 156, "ico_trophy"),
            BtnGold = gold.Parent!.GetInChildren<Button>()!,
            GemsButton = gems.Parent!.GetInChildren<Button>()!,
            Coins = front.AddChild(new Panel("Coins", depth: 14)).Attach(new FlyingCoins()),
            DayFrame = day,
            ListFrame = list,
            Days = days,
            RemainTimeLabel = front.Timer("Time", 630, ListTop + 4, maxWidth: 280),
            Ranking = ranking,
            OwnRow = row.Attach(new RankingItemUI { Row = row, Explain = ranking.Explain, ShowMembers = static _ => { } }),
            DailyPlay = ChallengePlayLayout.Build(front, day),
            DailyOver = Over(front),
        });
        return screen;
    }

    static ChallengeDailyOver Over(Panel front)
    {
        var over = front.Group("Over");
        var plate = over.Frame("Plate", Left, -266, 440, 232, "night");
        plate.Label("When", 0, 84, 400, Style.LabelLight, SysMessageType.Challenge_LastTime);
        var prize = over.Frame("Prize", Right, PrizeY, PanelWidth, PrizeHeight, hasSeam: false);
        var glow = prize.AddChild(new Image("Glow", "glow", -250, 10, 420, 420) { Color = Palette.SunLight });
        return over.Attach(new ChallengeDailyOver
        {
            Plate = plate,
            RankLabel = over.Label("Place", Left, 0, 620, Style.Celebration with { MinScale = 0.5f }),
            Points = over.FramedLabel("Points", Left, 0, 160, 56, "chip_night", 300, 60, Style.Bold(30, Palette.Sun)),
            Glow = glow,
            Box = prize.Sprite("Box", "", -250, 2, 226, 226),
            Coach = prize.CoachInPark(-236, 2, 280, 180, 164).Park.Widget,
            NoteLabel = prize.Label("Note", 150, 52, 490, Style.Message with { Size = 24 }, "", lines: 2),
            CollectButton = prize.Button("Collect", 148, -37, ButtonLook.Main, SysMessageType.Common_Collect, ButtonSize.M, 340),
        });
    }
}
