using System.Numerics;
using Engine;

static class UIInGameLayout
{
    /// <summary>Distance from the edge of the screen to the centre of the opponent's window, and width of this window.</summary>
    const float ColumnX = 148, ColumnWidth = 232;

    [Template(UIInGame.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("UIInGame", depth: 1);
        var center = screen.Group("Center");
        var top = screen.AtEdge("Top", 0, 1);
        var left = screen.AtEdge("Left", -1, 0);
        var right = screen.AtEdge("Right", 1, 0);
        var bottomLeft = screen.AtEdge("BottomLeft", -1, -1);
        var bottomRight = screen.AtEdge("BottomRight", 1, -1);
        var pitch = ImpactPoint(center);
        var openSide = center.Group("OpenSide");
        var scoreTexts = ScoreTexts(bottomRight);
        screen.Attach(new UIInGame
        {
            Center = center,
            Top = top,
            Left = left,
            Right = right,
            BottomLeft = bottomLeft,
            BottomRight = bottomRight,
            ImpactPoint = pitch,
            HitterIndicator = Hidden(center.Sprite("HitterIndicator", "ring")).Attach(new HitterIndicator()),
            TimingGauge = TimingGauge(pitch.Owner),
            InGameBall = InGameBall(center),
            OpponentView = OpponentView(bottomRight),
            SkillIcons = SkillIcons(right, scoreTexts),
            Booster = Booster(bottomRight),
            UiScoreTexts = scoreTexts,
            OpenSide = openSide,
            HitJudge = HitJudge(center),
            BallScore = BallScore(center),
            BallFitUI = BallFeet(center),
            DefenseSkill = DefenseSkill(openSide),
            PitcherData = PitcherCard(openSide),
            Banners = Calls(center),
            UiMyNetWork = NetworkMark(top),
            WaitPlayer = WaitPlayer(center),
        });
        return screen;
    }

    [Template("UI/Prefabs/InGame/BallCursor")]
    static SceneObject BuildBallCursor()
    {
        var cursor = new Widget("BallCursor");
        var mark = cursor.Sprite("Mark", "br_ballcursor_yellow", 0, 44, 48, 36);
        var bar = cursor.Sprite("Bar", "br_ballnamebar_yellow", 0, 82, 120, 30);
        var name = bar.Label("Name", 0, 0, 200, Style.Outlined(16).ForNames(0.9f));
        bar.Attach(new FitFrameToText { Label = name, Frame = bar, Padding = 26, MinWidth = 60 });
        mark.Depth = bar.Depth = name.Depth = -1; // drawn behind the banners
        cursor.Attach(new BallCursor { Spr1 = mark, Spr2 = bar, LbName = name });
        return cursor;
    }

    const int Decoys = 4;

    /// <summary>The depth of the decoy balls, which distract the batter. They are drawn behind the player's aim.</summary>
    const int DecoyDepth = -11;

    static ImpactPoint ImpactPoint(SceneObject center)
    {
        var place = center.AddChild(new Panel("ImpactPoint"));
        var zone = place.Sprite("Zone", "strike_zone", 0, -44, 270, 297);
        zone.Color = Color.White.WithAlpha(0.62f); // half-transparent, so that the player's aim remains visible
        var decoys = place.AddChild(new Panel("Phantoms", depth: DecoyDepth));
        var info = place.Sprite("BallInfo", "pitch_plate", 0, -286, 330, 42);
        return place.Attach(new ImpactPoint
        {
            Zone = zone,
            PhantomList = [.. Enumerable.Range(0, Decoys).Select(_ => Hidden(decoys.AddChild(new DecoyBall())))],
            InfoPoint = Hidden(place.Sprite("InfoPoint", "ball_point_info")),
            BallPoint = Hidden(place.Sprite("BallPoint", "ball_point")),
            BallInfo = info,
            BallType = PitchName(info),
            BallSpeed = info.Label("Speed", 151, 0, 96, Style.Bold(19, Palette.Sun), "", TextAlign.Right),
        });
    }

    static Label PitchName(Image info)
    {
        info.Sprite("Ball", "ball_point_info", -141, 0, 32, 32);
        return info.Label("Type", -116, 0, 164, Style.Bold(19, Palette.Cream), "", TextAlign.Left);
    }

    static TimingGauge TimingGauge(SceneObject center)
    {
        var gauge = center.Group("TimingGauge", 0, -350);
        gauge.Sprite("Back", "timing_gauge");
        return gauge.Attach(new TimingGauge
        {
            Effect = gauge.Sprite("Glow", "timing_glow_good"),
            CursorObj = gauge.Sprite("Needle", "timing_needle", 0, 12, 30, 50),
            TimingLabel = gauge.FramedLabel("Word", 0, -42, 90, 34, "chip_night", 320, 30, Style.NoteLight),
        });
    }

    static InGameBall InGameBall(SceneObject center)
    {
        var ball = center.Group("InGameBall", 100, 186); // beside the pitcher, so that the wind-up remains visible
        return ball.Attach(new InGameBall { BallIcon = ball.Sprite("Icon", "", 0, 0, 92, 92) });
    }

    /// <summary>Adds the rating of a swing. The rating is above the timing gauge, because both belong together.</summary>
    static HitJudge HitJudge(SceneObject center)
    {
        var judge = center.Group("HitJudge", 0, -252);
        return judge.Attach(new HitJudge { RatingLabel = judge.Label("Word", 0, 0, 380, Style.Celebration) });
    }

    /// <summary>Adds the banner for a ball's result.</summary>
    static BallScorePanel BallScore(SceneObject center)
    {
        var panel = center.Group("BallScore", 0, 234);
        return panel.Attach(new BallScorePanel
        {
            Banner = panel.Label("Banner", 0, 0, 900, Style.Celebration),
            Points = panel.Label("Points", 0, 0, 500, Style.Celebration, "", TextAlign.Left),
            Reason = panel.FramedLabel("Reason", 0, -64, 90, 40, "chip_night", 560, 36, Style.Bold(25, Color.White)),
            PredictedLabel = panel.FramedLabel("Predicted", 0, -74, 160, 46, "ribbon_tangerine", 420, 44, Style.LabelOutlined),
            CyclingLabel = panel.FramedLabel("Cycling", 0, -130, 160, 46, "ribbon_mint", 420, 44, Style.LabelOutlined),
        });
    }

    static BallFitUI BallFeet(SceneObject center)
    {
        var place = center.Group("BallFeet");
        return place.Attach(new BallFitUI
        {
            DistanceLabel = place.FramedLabel("Feet", 0, 0, 80, 40, "chip_night", 140, 32, Style.Bold(25, Palette.Sun)),
        });
    }

    /// <summary>Adds the booster gauge below the opponent's window, with the same width.</summary>
    static BoosterGaugeUI Booster(SceneObject bottomRight)
    {
        const float barWidth = 172, barX = 16, barY = -13, wordsY = 18;
        var booster = bottomRight.Group("Booster", -ColumnX, 50);
        booster.SmallPanel("Plate", 0, 0, ColumnWidth, 70, "night");
        var gauge = booster.Gauge("Bar", barX, barY, barWidth, "L", "sun", hasFigures: false);
        var glow = gauge.Owner.Sprite("Glow", "gauge_coral_L", 0, 0, barWidth, 26);
        glow.Hide();
        var style = Style.Bold(17, Color.White);
        booster.Label("Word", barX - (barWidth / 2), wordsY, 116, style, SysMessageType.Ingame_Boost, TextAlign.Left);
        style = style with { Color = Palette.Sun };
        return booster.Attach(new BoosterGaugeUI
        {
            Bar = gauge.Bar,
            Glow = glow,
            Bolt = booster.Sprite("Bolt", "boost_bolt", 18 - (ColumnWidth / 2), 0, 58, 65),
            Percent = booster.Label("Percent", barX + (barWidth / 2), wordsY, 60, style, "", TextAlign.Right),
        });
    }

    static SkillIcons SkillIcons(SceneObject right, UIScoreTexts scoreTexts)
    {
        var row = right.Group("Skills", -58, 58);
        return row.Attach(new SkillIcons
        {
            ScoreTexts = scoreTexts,
            Icons = [.. Enumerable.Range(0, 3).Select(i => row.Sprite($"{i}", "", -90 * i, 0, 80, 80))],
        });
    }

    /// <summary>Adds the list that shows how the points for a ball are made up.</summary>
    static UIScoreTexts ScoreTexts(SceneObject bottomRight)
    {
        const float width = ColumnWidth, room = 13;
        const int mostLines = 12; // enough lines for a ball that hits many practice targets
        var place = bottomRight.Group("ScoreTexts", -ColumnX);
        var plate = place.SmallPanel("Plate", 0, -(UIScoreTexts.Step / 2) - UIScoreTexts.Margin, width, 0);
        plate.Pivot = new Vector2(0.5f, 0);
        plate.Hide();
        var gold = Style.Outlined(38) with { LowerColor = Palette.Sun, Shadow = 0.1f };
        var sum = place.FramedLabel("Sum", 0, 0, 150, 56, "ribbon_tangerine", width - 60, 52, gold);
        sum.Parent!.Hide();
        return place.Attach(new UIScoreTexts
        {
            PoolTexts = [.. Enumerable.Range(0, mostLines).Select(i => BuildScoreLine(place, $"{i}", width - (2 * room)))],
            Plate = plate,
            TotalLabel = sum,
        });
    }

    static ScoreBreakdownLine BuildScoreLine(Widget place, string name, float width)
    {
        var line = Hidden(place.Group(name));
        return line.Attach(new ScoreBreakdownLine
        {
            TextLabel = line.Label(
                "Words", -width / 2, 0, width, Style.Text with { MinScale = 0.45f }, "", TextAlign.Left),
            Points = line.Label("Points", width / 2, 0, width, Style.Bold(23, Palette.Ink), "", TextAlign.Right),
            Width = width,
        });
    }

    static OpponentView OpponentView(SceneObject bottomRight)
    {
        const float width = ColumnWidth, height = 148;
        var view = bottomRight.Group("OpponentView", -ColumnX, 210);
        view.SmallPanel("Frame", 0, 0, width, height, "rival");
        var back = view.Sprite("Park", "", 0, 0, width - 14, height - 14);
        var figure = view.Sprite("Batter", "", 0, 0, width - 14, height - 14);
        var lost = view.Sprite("NetworkOff", "white", 0, 0, width - 14, height - 14);
        lost.Color = Palette.Ink.WithAlpha(0.6f);
        return view.Attach(new OpponentView
        {
            OpponentBack = back,
            OpponentChar = figure,
            NetworkOff = lost,
            NetworkLabel = lost.Label("Why", 0, 0, width - 30, Style.SmallLight, SysMessageType.Network_InGameUnstable, lines: 4),
            CyclingDirectionUI = view.FieldMap("Cycling", 0, (height / 2) + 4, 50),
            NameLabel = view.FramedLabel(
                "Name", 0, height / 2, 100, 34, "chip_night", width - 70, 30, Style.Bold(18, Color.White).ForNames(0.7f)),
            Result = view.Label("Result", 0, -height / 2 + 20, width - 20, Style.ButtonMedium),
            Attack = view.Sprite("Attack", "", 0, 0, 84, 84),
        });
    }

    /// <summary>Adds the banner that shows which skills opponents use against the player.</summary>
    static DefenseSkill DefenseSkill(SceneObject openSide)
    {
        var place = openSide.Group("DefenseSkill", 0, 136);
        var banner = place.Sprite("Banner", "plate_night", 0, 0, 400, 84);
        banner.Hide();
        return place.Attach(new DefenseSkill
        {
            Banner = banner,
            UiTexture = banner.Sprite("Icon", "", -156, 4, 104, 104),
            Label = banner.Label("Name", -92, 0, 270, Style.LabelLight, "", TextAlign.Left, lines: 2),
        });
    }

    /// <summary>Adds the pitcher's card. Its upper edge is level with the wall, so that the scoreboard stays visible.</summary>
    static UIPitcherData PitcherCard(SceneObject openSide)
    {
        const float width = 324, height = 196, viewY = 82;
        var place = openSide.Group("PitcherCard", 0, -36);
        var card = place.Frame("Card", 0, 0, 376, 424);
        var ground = card.Sprite("Ground", "", 0, viewY, width, height);
        var pitcher = card.Sprite("Pitcher", "", 0, viewY, height, height);
        card.Sprite("Line", "box_line_white", 0, viewY, width + 6, height + 6).Color = Palette.Ink;
        var stars = Enumerable.Range(0, 5).Select(i => card.Sprite($"Star{i}", "star_missing_M", (i - 2) * 40, 203)).ToArray();
        return place.Attach(new UIPitcherData
        {
            ClassTexture = ground,
            PitcherTexture = pitcher,
            FriendlyPitcherOn = card.Sprite("Friendly", "sign_heart", 130, 144, 48, 48),
            NameSprite = card.Sprite("Name", "", 0, -52),
            PoseLabel = card.Label("Pose", 0, -96, 324, Style.Note),
            PowerLabel = card.FramedLabel("Power", 96, 8, 0, 36, "chip_night", 110, 26, Style.Bold(20, Palette.Sun)),
            TalkLabel = card.Label("Talk", 0, -150, 324, Style.Text, lines: 3),
            PitcherDifficulties = stars,
        });
    }

    static MatchBanners Calls(SceneObject center)
    {
        const int OverPlates = 6; // this depth is in front of the players' photos
        var place = center.Group("Calls", 0, 120);
        var large = place.Group("Large");
        large.LocalScale = new Vector3(2.4f);
        var balloon = Hidden(place.Sprite("Balloon", "call_balloon", 0, 0, 220, 260));
        var word = Hidden(place.Label("Word", 0, 0, MatchBanners.TextWidth, Style.Celebration));
        return place.Attach(new MatchBanners
        {
            Balloon = balloon,
            TextLabel = word,
            DirectionHintLabel = word.FramedLabel("Way", 0, 0, 0, 32, "chip_night", 360, 36, Style.Bold(20, Color.White)),
            Number = Hidden(large.AddChild(new UINumber("Number"))),
            ProtectionIcon = Hidden(place.AddChild(new Panel("Guard", depth: OverPlates)).Sprite("Sign", "", 0, 0, 92, 92)),
        });
    }

    static UIMyNetWork NetworkMark(SceneObject top)
    {
        var mark = top.Sprite("Network", "chip_night", 0, -222, 500, 44);
        mark.Hide();
        var wheel = mark.Sprite("Wheel", "pinwheel_S", -222, 0, 32, 32);
        mark.Label("Words", 18, 0, 430, Style.SmallLight, SysMessageType.Network_Reconnecting);
        return top.Attach(new UIMyNetWork { Wifi = mark, Wheel = wheel });
    }

    static Widget WaitPlayer(SceneObject center)
    {
        var words = center.FramedLabel(
            "WaitPlayer", 0, 60, 200, 52, "plate_night", 560, 60, Style.LabelLight, SysMessageType.Ingame_Wait);
        return Hidden((Widget)words.Parent!);
    }

    static T Hidden<T>(T widget) where T : SceneObject
    {
        widget.Hide();
        return widget;
    }
}
