using Engine;

/// <summary>Builds the panels that only some game modes have.</summary>
static class GameModeHudLayout
{
    [Template("UI/Prefabs/InGame/UIOpeningMission")]
    static SceneObject BuildMission()
    {
        const float width = UIOpeningMission.Width;
        var panel = new Panel("UIOpeningMission", depth: 30);
        var card = panel.Group("Card");
        var back = card.Frame("Back", 0, 0, width, 0);
        var rays = card.Sprite("Rays", "burst_outer", 0, -112, 196, 196);
        rays.Color = Palette.Sun;
        var prize = card.Group("Prize", 0, -348, width - 60, 50);
        prize.Attach(new HorizontalStack { Gap = 8 });
        card.Hide();
        panel.Attach(new UIOpeningMission
        {
            Card = card,
            Back = back,
            Rays = rays,
            Sign = card.Sprite("Sign", "", 0, -112, 124, 124),
            NumSprite = card.Sprite("Number", "", 0, 0, 76, 76),
            NameLabel = card.Label("Name", 0, -214, width - 50, Style.HeadDark with { Size = 32, MinScale = 0.6f }),
            MissionTextLabel = card.Label(
                "Text", 0, -289, width - 60, Style.Message with { Size = 23, LineHeight = 1.3f, MinScale = 0.8f }, lines: 3),
            Prize = prize,
            PrizeType = prize.Sprite("Type", "", 0, 0, 46, 46),
            PrizeCountLabel = prize.Label("Count", 0, 0, 0, Style.Bold(34, Palette.Ink)),
            OkBtn = card.Button("Ok", 0, -452, ButtonLook.Main, SysMessageType.Common_Confirm),
        });
        return panel;
    }

    [Template("UI/Prefabs/InGame/PracticeResult")]
    static SceneObject BuildPracticeResult()
    {
        var panel = new Panel("PracticeResult", depth: 20);
        const float height = 552, belowScoreY = 52;
        var box = panel.Group("Box", 0, -70, 540, height);
        box.Frame("Back", 0, 0, 540, height);
        var title = box.Ribbon("Title", 0, height / 2, 460);
        var score = box.Label("Score", 0, 0, 440, Style.Outlined(80) with { LowerColor = Palette.Sun, Shadow = 0.12f });
        var record = box.FramedLabel(
            "New", 0, belowScoreY, 0, 46, "ribbon_mint", 360, 50, Style.LabelOutlined, SysMessageType.Practice_NewBest);
        panel.Attach(new UIPracticeResult
        {
            Title = title,
            Score = score,
            ScoreNew = (Widget)record.Parent!,
            BestScoreLabel = box.Label("Best", 0, belowScoreY, 440, Style.Label),
            TipLabel = box.Label(
                "Tip", 0, 84, 460, Style.Message with { Size = 25, LineHeight = 1.3f, MinScale = 0.8f },
                SysMessageType.Loading_001, lines: 3),
            PlayAgainButton = box.Button("Again", 0, -54, ButtonLook.Main, SysMessageType.Practice_Again, ButtonSize.L),
            LeaveButton = box.Button("Leave", 0, -186, ButtonLook.Plain, SysMessageType.Match_Exit),
        });
        return panel;
    }

    /// <summary>Builds the display of gold and gems beside the player's score.</summary>
    [Template("UI/Prefabs/InGame/ChallengeMoney")]
    static SceneObject BuildMoney()
    {
        var panel = new Panel("ChallengeMoney", depth: 6);
        panel.Attach(new UIChallengeMoney
        {
            GoldLb = Money(panel, "Gold", "ico_gold", HudTopBarLayout.RowY),
            DiaLb = Money(panel, "Gems", "ico_dia", HudTopBarLayout.RowY - UIChallengeMoney.HalfStep),
        });
        return panel;
    }

    static Label Money(Panel panel, string name, string icon, float y)
    {
        var row = panel.Group(name, -446, y);
        row.Sprite("Icon", icon, 0, 0, 34, 34);
        return row.Label("Amount", 23, 0, 80, Style.Bold(21, Color.White) with { MinScale = 0.7f }, "", TextAlign.Left);
    }

    /// <summary>Builds the two bars that swap places when the player overtakes another player in the ranking.</summary>
    [Template("UI/Prefabs/InGame/ChallengeRankUp")]
    static SceneObject BuildRankUp()
    {
        var panel = new Panel("ChallengeRankUp", depth: 8);
        panel.Attach(new UIChallengeRankUp
        {
            DownRankBar = RankBar(panel, "Other", -76, "night", "sign_down"),
            UpRankBar = RankBar(panel, "Own", -8, "tangerine", "sign_up"),
        });
        return panel;
    }

    static ChallengeRankBar RankBar(Panel panel, string name, float y, string color, string sign)
    {
        var bar = panel.SmallPanel(name, 40, y, 540, 64, color);
        bar.Sprite("Sign", sign, 240, 1, 38, 38);
        return bar.Attach(new ChallengeRankBar
        {
            RankLb = bar.Label("Rank", -230, 1, 68, Style.Outlined(30)),
            Photo = bar.Photo("Photo", -164, 1, 58, "stone"),
            Flag = bar.Sprite("Flag", "", -108, 1, 40, 27),
            NameLb = bar.Label("Name", -80, 1, 294, Style.Outlined(24).ForNames(0.65f), "", TextAlign.Left),
        });
    }

    [Template("UI/Prefabs/InGame/ChallengeResult")]
    static SceneObject BuildResult()
    {
        const float width = 640, inner = 564;
        var panel = new Panel("ChallengeResult", depth: 40);
        var confetti = panel.Confetti("Confetti", 0, 480, width: 400);
        var box = panel.Group("Box");
        box.Hide();
        var back = box.Frame("Back", 0, 0, width, 0);
        var title = box.Ribbon("Title", 0, 0, 440);
        var score = box.Label("Score", 0, 0, inner, Style.Outlined(72) with { LowerColor = Palette.Sun, Shadow = 0.12f });
        var praise = Columns(box, "Praise", inner, gap: 14);
        var place = praise.FramedLabel("Place", 0, 0, 0, 50, "chip_night", 300, 56, Style.Bold(30, Palette.Sun));
        var record = praise.Tag("New", 0, 0, 150, SysMessageType.Challenge_NewBest, tilt: 4);
        var run = Columns(box, "Run", inner);
        var purse = box.Frame("Purse", 0, 0, inner, 0, "night", hasSeam: false);
        var won = Columns(purse, "Won", inner - 40, gap: 14);
        won.Sprite("Pile", "", 0, 4, 104, 104).SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
        var gold = won.Label("Gold", 0, 0, 0, Style.Bold(54, Palette.Sun));
        var today = Columns(purse, "Today", inner - 40, gap: 12);
        today.Label("Word", 0, 0, 0, Style.Bold(20, Palette.Stone), SysMessageType.Challenge_TotalScore);
        var buttons = box.Group("Buttons");
        var again = buttons.Button("Again", 0, 0, ButtonLook.Main, SysMessageType.Practice_Again, width: 340);
        var price = again.AddPrice("ico_gold");
        panel.Attach(new UIChallengeResult
        {
            Box = box,
            Back = back,
            Confetti = confetti,
            Title = title,
            ScoreLb = score,
            ScoreNew = (Widget)record.Parent!,
            Praise = praise,
            RankLabel = place,
            BestResultLabel = box.Label("BestStays", 0, 0, inner, Style.Label),
            RunStatistics = run,
            LongestHitLabel = Figure(run, "Longest", SysMessageType.Ingame_Longest, "q_distance"),
            Gems = Figure(run, "Gems", SysMessageType.Common_Jewelry, "ico_dia"),
            GoldPanel = purse,
            GoldRow = won,
            Gold = gold,
            Bonus = won.FramedLabel("Bonus", 0, 0, 0, 40, "ribbon_mint", 220, 36, Style.LabelOutlined),
            TodayGoldRow = today,
            Total = today.Label("Total", 0, 0, 0, Style.Bold(24, Color.White)),
            Buttons = buttons,
            AgainBtn = again,
            PriceIcon = (Image)price.Parent!.Find("Coin")!,
            LeaveBtn = buttons.Button("Leave", 0, 0, ButtonLook.Main, SysMessageType.Match_Exit, width: 204),
        });
        return panel;
    }

    static Widget Columns(Widget parent, string name, float width, float gap = 0)
    {
        var columns = parent.Group(name, 0, 0, width);
        columns.Attach(new HorizontalStack { Gap = gap });
        return columns;
    }

    /// <summary>Adds a number with an icon and a caption.</summary>
    static Label Figure(Widget columns, string name, SysMessageType caption, string sign)
    {
        const float width = 220, signSize = 44;
        var column = columns.Group(name, 0, 0, width);
        var line = column.Group("Line", 0, 14, width - 4);
        line.Attach(new HorizontalStack { Gap = 6 });
        line.Sprite("Sign", sign, 0, 4, signSize, signSize);
        column.Label("Word", 0, -20, width - 4, Style.Note with { Size = 16, MinScale = 0.7f }, caption);
        return line.Label("Amount", 0, 0, 0, Style.Bold(28, Palette.Ink));
    }
}
