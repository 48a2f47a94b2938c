using Engine;

/// <summary>On the left who bats, on the right the ranking and the way into the next run.</summary>
static class ChallengePopupLayout
{
    const float Left = -416, Right = 367, PanelWidth = 810, ListHeight = 288, DayHeight = 506;

    /// <summary>Where the way into the next run stands, and in the end what the day was worth.</summary>
    const float RunY = -346, PrizeY = -212, PrizeHeight = 340;

    const int Batters = 5, Steps = 5;

    /// <summary>From the middle of the day's panel to where its lines begin.</summary>
    const float Edge = (PanelWidth / 2) - 34;

    [Template(ChallengePopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("HomerunChallengePopupUI", depth: 10);
        screen.CoverWorld();
        var ground = screen.Sprite("Ground", "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
        ground.Attach(new ScreenFill());
        var confetti = screen.Confetti("Confetti", Left, 480);
        screen.Sprite("Foothold", "foothold_red", Left, -72, 430, 108);
        var batter = screen.Batter("Batter");
        batter.MoveTo(Left, -78, 0.47f); // raised arms stay below the title

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var corner = front.AtEdge("Corner", -1, 1);
        var title = corner.Label(
            "Title", 116, -62, 620, Style.Title with { Size = 62, SmallestShare = 0.5f }, SysMessageType.Mode_ChallengeMode,
            TextAlign.Left);
        var day = front.Frame("Day", Right, 29, PanelWidth, DayHeight, hasSeam: false);
        var list = front.Frame("Ranks", Right, 138, PanelWidth, ListHeight, hasSeam: false);
        var days = front.Tabs("Days", 190, 282, 420, SysMessageType.Challenge_Today, SysMessageType.Challenge_Yesterday);
        var ranking = list.RankingList("List", 0, -5, ListHeight - 18, hasFrame: false);
        const float groundWidth = RankingItemLayout.Width + 24, groundHeight = RankingItemLayout.Height + 20;
        var own = list.AddChild(new Panel("Own", -20, 0, depth: 13));
        own.Sprite("Ground", "white", 0, 0, groundWidth, groundHeight).Color = Palette.Cream;
        var row = own.Group("Row", 0, 0, RankingItemLayout.Width, RankingItemLayout.Height);
        // Places are missing here.
        var gap = own.AddChild(new StitchLine("Gap", 0, groundHeight / 2 + 2, RankingItemLayout.Width - 40));
        var purse = front.AtEdge("Purse", 1, 1);
        var gold = purse.Chip("Gold", -500, -58, 216, "ico_gold", hasPlus: true);
        var gems = purse.Chip("Gems", -230, -58, 176, "ico_dia", hasPlus: true);
        screen.Attach(new ChallengePopupUI
        {
            Title = title,
            Ground = ground,
            Confetti = confetti,
            Batter = batter,
            BackBtn = corner.RoundButton("Back", 62, -58, "sun", "sign_back", 72),
            Gold = gold,
            Gems = gems,
            BtnGold = gold.Parent!.GetBelow<Button>()!,
            BtnGems = gems.Parent!.GetBelow<Button>()!,
            Coins = front.AddChild(new Panel("Coins", depth: 14)).Attach(new CoinFlight()),
            DayFrame = day,
            ListFrame = list,
            Days = days,
            RemainTimeLabel = front.Timer("Time", 640, 314, mostWidth: 280),
            Ranking = ranking,
            OwnRow = row.Attach(new RankingItemUI { Row = row, Explain = ranking.Explain, ShowMembers = static _ => { } }),
            MoreRows = [gap],
            DailyPlay = Play(front, day),
            DailyOver = Over(front),
        });
        return screen;
    }

    static ChallengeDailyPlay Play(Panel front, Widget day)
    {
        var play = front.Group("Play");
        var bar = play.Group("Stats", Left, -200, 700, 74);
        var stats = bar.BatterStats(-312, 158, lastRoom: 138, Palette.Sun);
        foreach (var value in stats)
            value.Style = Style.Lined(28) with { Color = Palette.Sun };
        var run = play.Group("Run", Right, RunY);
        var start = run.Button("Start", 0, 0, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 480);
        start.Face.Sound = MenuSounds.Play;
        var price = start.AddPrice("ico_gold");
        var video = run.Button("Video", 250, 0, ButtonLook.Plain, SysMessageType.Challenge_WatchVideo, ButtonSize.M, 306);
        video.Caption.Width = 266;
        return play.Attach(new ChallengeDailyPlay
        {
            Cards = [.. Enumerable.Range(0, Batters).Select(i => Card(play, $"Card{i}", Left + (i - 2) * 140))],
            BatterName = play.Framed("Name", Left, -124, 120, 46, "panel_white", 260, 44, Style.Heavy(26, Palette.Ink)),
            Stats = stats,
            PlayBtn = start,
            Price = price,
            PriceIcon = (Image)price.Parent!.Find("Coin")!,
            VideoBtn = video,
            Aim = run.Label("Aim", 0, 84, PanelWidth, Style.Lined(25)),
            UsedUp = UsedUp(run),
            GoldToday = GoldToday(day),
            Ladder = Ladder(day, out var steps),
            Buffs = steps,
        });
    }

    static Label UsedUp(Widget run)
    {
        var over = run.Frame("UsedUp", 0, 6, PanelWidth, 172, hasSeam: false);
        over.CoachInPark(-262, 2, 254, 142, 126);
        return over.Label("Words", 128, 2, 480, Style.Message, SysMessageType.Challenge_UsedUp, lines: 2);
    }

    /// <summary>What the day's runs have brought: there is a limit to it.</summary>
    static Gauge GoldToday(Widget day)
    {
        const float y = -216, width = 400;
        day.Label(
            "Today", -Edge, y, 110, Style.Heavy(20, Palette.Ink) with { SmallestShare = 0.7f }, SysMessageType.Challenge_Today,
            TextAlign.Left);
        var gauge = day.Gauge("GoldToday", -36, y, width, "M", "sun");
        day.Sprite("Coin", "ico_gold", -36 - (width / 2), y, 46, 46);
        gauge.Figures!.Style = Style.Heavy(21, Palette.Ink);
        gauge.Figures.LocalPosition = new((width / 2) + 104, 0, 0); // beside the bar, not on it
        gauge.Figures.Width = 190;
        return gauge;
    }

    /// <summary>Trophies lead along it to more gold.</summary>
    static Gauge Ladder(Widget day, out ChallengeGoldBuff[] steps)
    {
        const float distance = 158, y = -142;
        day.AddChild(new StitchLine("Line", 0, -38, PanelWidth - 60));
        day.Label(
            "Explain", -Edge, -68, 700, Style.Heavy(20, Palette.RivalShade), SysMessageType.Challenge_GoldBuffInfo,
            TextAlign.Left);
        var bar = day.Gauge("Ladder", 0, y, (Steps - 1) * distance, "M", "sun", hasFigures: false);
        steps = [.. Enumerable.Range(0, Steps).Select(i => Step(day, $"Step{i}", (i - ((Steps - 1) / 2f)) * distance, y))];
        return bar;
    }

    static ChallengeGoldBuff Step(Widget day, string name, float x, float y)
    {
        var step = day.Group(name, x, y);
        var mark = step.Sprite("Mark", "level_disc", 0, 0, 34, 34);
        var trophies = step.Group("Trophies", 0, -36, 130, 28);
        trophies.Attach(new LineUp { Gap = 4 });
        trophies.Sprite("Icon", "ico_trophy", 0, 0, 28, 28);
        return step.Attach(new ChallengeGoldBuff
        {
            Mark = mark,
            GoldLb = step.Label("Gold", 0, 2, 90, Style.Lined(27)),
            Trophies = trophies,
            TrophyLb = trophies.Label("Count", 0, 0, 0, Style.Heavy(18, Palette.Ink)),
        });
    }

    static ChallengeCard Card(Widget play, string name, float x)
    {
        const float width = 128, height = 152;
        var button = play.TileButton(name, x, -340, width, height, "c_card_normal");
        var face = button.Content;
        var art = face.Sprite("Art", "", 0, 13, 108, 108);
        face.Sprite("Band", "card_name", 0, -54, width + 8, 34);
        var disc = face.Sprite("Disc", "level_disc", 10 - width / 2, height / 2 - 10, 38, 38);
        return button.Attach(new ChallengeCard
        {
            Button = button,
            Art = art,
            NameLb = face.Label("Name", 0, -54, width - 4, Style.Heavy(17, Palette.Ink) with { SmallestShare = 0.75f }),
            LevelDisc = disc,
            Level = disc.Label("Level", 0, 0, 34, Style.Heavy(17, Palette.Ink)),
            Padlock = face.LockMark("Padlock", 10 - width / 2, height / 2 - 10),
            Mark = face.Sprite("Mark", "mark_used", width / 2 - 24, height / 2 - 16, 36, 36),
        });
    }

    static ChallengeDailyOver Over(Panel front)
    {
        var over = front.Group("Over");
        var plate = over.Frame("Plate", Left, -266, 440, 232, "night");
        plate.Label("Yesterday", 0, 84, 400, Style.LabelLight, SysMessageType.Challenge_Yesterday);
        var prize = over.Frame("Prize", Right, PrizeY, PanelWidth, PrizeHeight);
        return over.Attach(new ChallengeDailyOver
        {
            Plate = plate,
            Medal = over.Sprite("Medal", "c_medal_gold", Left + 224, 36, 150, 181),
            Place = over.Label("Place", Left, -206, 620, Style.Cheer with { SmallestShare = 0.5f }),
            Points = over.Framed("Points", Left, -292, 160, 56, "chip_night", 300, 60, Style.Heavy(30, Palette.Sun)),
            Box = prize.Sprite("Box", "", -244, 0, 250, 250),
            Coach = (Widget)prize.CoachInPark(-226, 2, 300, 240, 218).Park.Owner,
            Note = prize.Label("Note", 130, 66, 480, Style.Message with { Size = 26 }, "", lines: 2),
            CollectBtn = prize.Button("Collect", 130, -56, ButtonLook.Main, SysMessageType.Common_Collect, ButtonSize.L, 360),
        });
    }
}
