using Engine;

/// <summary>On the left who bats, on the right the ranking and the way into the next run.</summary>
static class ChallengePopupLayout
{
    const float Left = -416, Right = 367, PanelWidth = 810, ListHeight = 372, RunY = -266, RunHeight = 310;
    const int Batters = 5, Steps = 5;

    /// <summary>In front of the rows of the gold bonus.</summary>
    const float IconX = -370, WordsX = -350, LadderWidth = 378;

    [Template(ChallengePopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("HomerunChallengePopupUI", depth: 10);
        screen.CoverWorld();
        var ground = screen.Sprite("Ground", "", 0, 0, UIManager.RESOLUTION_WIDTH, UIManager.RESOLUTION_HEIGHT);
        ground.Attach(new ScreenFill());
        var confetti = screen.Confetti("Confetti", Left, 480);
        screen.Sprite("Foothold", "foothold_red", Left, -68, 400, 100);
        var batter = screen.Batter("Batter", 0, 0, 900, 1000);
        batter.MoveTo(Left, -74, 0.44f); // raised arms stay below the title

        var front = screen.AddChild(new Panel("Front", depth: 12));
        var corner = front.AtEdge("Corner", -1, 1);
        var title = corner.Label(
            "Title", 116, -62, 620, Style.Title with { Size = 62, SmallestShare = 0.5f }, SysMessageType.Mode_ChallengeMode,
            TextAlign.Left);
        var list = front.Frame("Ranks", Right, 96, PanelWidth, ListHeight, hasSeam: false);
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
            Days = days,
            RemainTimeLabel = front.Timer("Time", 640, 314, mostWidth: 280),
            Ranking = ranking,
            OwnRow = row.Attach(new RankingItemUI { Row = row, Explain = ranking.Explain, ShowMembers = static _ => { } }),
            MoreRows = [gap],
            Standing = Standing(front),
            DailyPlay = Play(front),
            DailyOver = Over(front),
        });
        return screen;
    }

    /// <summary>Beside the batter, where nothing else is read first.</summary>
    static ChallengeStanding Standing(Panel front)
    {
        const float width = 216, height = 300;
        var plate = front.Frame("Standing", -160, 158, width, height, "night");
        plate.Label("Today", 0, 115, width - 40, Style.Heavy(19, Color.White), SysMessageType.Challenge_Today);
        return plate.Attach(new ChallengeStanding
        {
            Place = plate.Label(
                "Place", 0, 66, width - 50, Style.Lined(44) with { LowerColor = Palette.Sun, SmallestShare = 0.5f }),
            Box = plate.Sprite("Box", "", 0, -20, 100, 100),
            Next = plate.Label("Next", 0, -95, width - 48, Style.TextLight, lines: 2),
        });
    }

    static ChallengeDailyPlay Play(Panel front)
    {
        var play = front.Group("Play");
        var bar = play.Frame("Stats", Left, -198, 700, 78, "night", hasSeam: false);
        var run = play.Frame("Run", Right, RunY, PanelWidth, RunHeight, hasSeam: false);
        var start = run.Button("Start", 232, 0, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 306);
        start.Face.Sound = MenuSounds.Play;
        var price = start.AddPrice("ico_gold");
        var video = run.Button("Video", 232, -66, ButtonLook.Plain, SysMessageType.Challenge_WatchVideo, ButtonSize.M, 306);
        video.Caption.Width = 266;
        return play.Attach(new ChallengeDailyPlay
        {
            Cards = [.. Enumerable.Range(0, Batters).Select(i => Card(play, $"Card{i}", Left + (i - 2) * 140))],
            BatterName = play.Framed("Name", Left, -124, 120, 46, "panel_white", 260, 44, Style.Heavy(26, Palette.Ink)),
            Stats = bar.BatterStats(-312, 158, lastRoom: 138, Palette.Sun),
            PlayBtn = start,
            Price = price,
            PriceIcon = (Image)price.Parent!.Find("Coin")!,
            VideoBtn = video,
            UsedUp = UsedUp(run),
            GoldToday = GoldToday(run),
            Buffs = Bonus(run),
        });
    }

    static Label UsedUp(Widget run)
    {
        var words = run.Group("UsedUp", 232, 0);
        words.Sprite("Coach", "", 0, 52, 172, 172).SetPicture(PopupFrame.Coach);
        return words.Label(
            "Words", 0, -84, 310, Style.Message with { Size = 23 }, SysMessageType.Challenge_UsedUp, lines: 3);
    }

    /// <summary>A ladder: more gold on each step, and below it the trophies that lead there.</summary>
    static ChallengeGoldBuff[] Bonus(Widget run)
    {
        run.Label(
            "Word", WordsX, 127, LadderWidth, Style.Heavy(26, Palette.RivalShade), SysMessageType.Challenge_GoldBuff,
            TextAlign.Left);
        run.Label(
            "Explain", WordsX, 97, LadderWidth, Style.Text with { Size = 22 }, SysMessageType.Challenge_GoldBuffInfo,
            TextAlign.Left);
        run.Sprite("TrophyIcon", "ico_trophy", IconX, -18, 38, 38);
        return [.. Enumerable.Range(0, Steps).Select(i => Step(run, i))];
    }

    static ChallengeGoldBuff Step(Widget run, int number)
    {
        const float width = 70;
        var step = run.Group($"Step{number}", WordsX + width / 2 + number * (width + 7), 2);
        var tile = step.Sprite("Tile", "tile_stone", 0, 34, width, 60);
        return step.Attach(new ChallengeGoldBuff
        {
            Step = tile,
            GoldLb = tile.Label("Gold", 0, 2, width - 10, Style.Lined(23) with { SmallestShare = 0.78f }),
            TrophyLb = step.Label("Trophies", 0, -21, width, Style.Heavy(20, Palette.RivalShade)),
        });
    }

    /// <summary>There is a limit to what a day's runs bring.</summary>
    static Gauge GoldToday(Widget run)
    {
        run.Sprite("CoinIcon", "ico_gold", IconX, -108, 42, 42);
        run.Label(
            "Today", WordsX, -65, LadderWidth, Style.Heavy(21, Palette.RivalShade), SysMessageType.Challenge_Today,
            TextAlign.Left);
        return run.Gauge("GoldToday", WordsX + LadderWidth / 2, -108, LadderWidth, "L", "sun");
    }

    static ChallengeCard Card(Widget play, string name, float x)
    {
        const float width = 132, height = 160;
        var button = play.TileButton(name, x, -345, width, height, "c_card_normal");
        var face = button.Content;
        var art = face.Sprite("Art", "", 0, 14, 112, 112);
        face.Sprite("Band", "card_name", 0, -56, width + 8, 34);
        var disc = face.Sprite("Disc", "level_disc", 10 - width / 2, height / 2 - 10, 38, 38);
        return button.Attach(new ChallengeCard
        {
            Button = button,
            Art = art,
            NameLb = face.Label("Name", 0, -56, width - 4, Style.Heavy(17, Palette.Ink) with { SmallestShare = 0.75f }),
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
        var prize = over.Frame("Prize", Right, RunY, PanelWidth, RunHeight);
        return over.Attach(new ChallengeDailyOver
        {
            Plate = plate,
            Medal = over.Sprite("Medal", "c_medal_gold", Left + 224, 36, 150, 181),
            Place = over.Label("Place", Left, -206, 620, Style.Cheer with { SmallestShare = 0.5f }),
            Points = over.Framed("Points", Left, -292, 160, 56, "chip_night", 300, 60, Style.Heavy(30, Palette.Sun)),
            Box = prize.Sprite("Box", "", -244, 0, 250, 250),
            Note = prize.Label("Note", 130, 66, 440, Style.Message with { Size = 26 }, "", lines: 2),
            CollectBtn = prize.Button("Collect", 130, -56, ButtonLook.Main, SysMessageType.Common_Collect, ButtonSize.L, 360),
        });
    }
}
