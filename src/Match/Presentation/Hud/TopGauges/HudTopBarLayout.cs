using System.Numerics;
using Engine;

/// <summary>Builds the panels at the top of the HUD. Positions are relative to the middle of the screen's upper edge.</summary>
static class HudTopBarLayout
{
    /// <summary>The vertical centre of the players' panels.</summary>
    public const float RowY = -46;

    const float RowHeight = 52, PhotoX = -704, PhotoSize = 84;

    /// <summary>Right edge of the panel on the right, which shows prizes or the best score.</summary>
    const float PrizeEnd = 774;

    /// <summary>Position of the number of consecutive home runs in matches between two players.</summary>
    const float ComboX = -244, ComboY = -104;

    /// <summary>Left edge of the texts on the player's own panel.</summary>
    const float WordsX = PhotoX + 62;

    [Template("UI/Prefabs/InGame/TopGaugePVP")]
    static SceneObject BuildDuel()
    {
        const float half = TopGaugePVP.MaxGaugeSize / 2, photoX = -PhotoX, clockWidth = 260;

        // The names are beside the points, because below the bar, they would cover the batters' heads.
        const float nameX = 296;
        var panel = new Panel("TopGaugePVP", depth: 5);
        var bar = panel.Sprite("Back", "duel_bar_back", 0, RowY, half * 2, 44);
        var own = panel.Sprite("MyGauge", "duel_bar_own", -half, RowY, half, 44);
        own.Pivot = new Vector2(0, 0.5f);
        var other = panel.Sprite("OpponentGauge", "duel_bar_other", half, RowY, half, 44);
        other.Pivot = new Vector2(1, 0.5f);
        var border = panel.Group("Border", 0, RowY);
        var score = Style.Outlined(30) with { Shadow = 0.09f };
        // The time and the map share one small panel, so that the sky stays visible.
        var time = Clock(panel, 0, -111, clockWidth);
        panel.Attach(new TopGaugePVP
        {
            Bar = bar,
            MyGauge = own,
            OpponentGauge = other,
            Border = border,
            EffPos = border.Sprite("Wheel", "pinwheel", 0, 0, 76, 76),
            MyScore = panel.Label("MyScore", 62 - half, RowY, 240, score, "", TextAlign.Left),
            OpponentScore = panel.Label("OpponentScore", half - 62, RowY, 240, score, "", TextAlign.Right),
            OpponentGainLabel = Gain(panel, half - 118, RowY - 48),
            UiUserInfos =
            [
                Player(panel, "Me", -photoX, "tangerine", nameX, TextAlign.Left),
                Player(panel, "Opponent", photoX, "rival", -nameX, TextAlign.Right),
            ],
            TimeUI = time,
            CyclingDirectionUI = time.Owner.FieldMap("Cycling", (clockWidth / 2) - 44, 1, 62),
            Combo = panel.ComboRibbon(ComboX, ComboY),
            EmoticonTrans =
            [
                Emoticons(panel, "MyEmoticons", -photoX, RowY, PhotoSize + 10),
                Emoticons(panel, "OpponentEmoticons", photoX, RowY, PhotoSize + 10),
            ],
        });
        return panel;
    }

    [Template("UI/Prefabs/InGame/TopGaugeSingle")]
    static SceneObject BuildSingle()
    {
        const float width = 446, countX = -330;
        var panel = new Panel("TopGaugeSingle", depth: 5);
        var player = OwnPlate(panel, width);
        var score = OwnScore(panel);
        panel.Label(
            "Pitches", countX, RowY, 134, Style.Bold(18, Palette.Sun) with { MinScale = 0.6f },
            SysMessageType.Ingame_PitchesLeft, TextAlign.Right);
        panel.Attach(new TopGaugeSingle
        {
            UiUserInfo = player,
            MyScore = score,
            CountNum = panel.Label("Count", countX + 10, RowY, 52, Style.Outlined(29), "", TextAlign.Left),
            PriceLabels = Prices(PrizePlate(panel, 480)),
        });
        return panel;
    }

    static Label[] Prices(Widget plate)
    {
        float[] places = [-188, -26, 118];
        return
        [
            .. PracticeTargetFactory.TargetKinds.Zip(places, (prize, x) =>
            {
                plate.Sprite(prize.Name, "", x, 0, 48, 48).SetPicture("Texture/Mission/Toy_" + prize.Name);
                return plate.Label(prize.Name + "Points", x + 31, 0, 84, Style.Outlined(24), "", TextAlign.Left);
            }),
        ];
    }

    /// <summary>Builds the panel for a mission, with the mission's title.</summary>
    [Template("UI/Prefabs/InGame/TopGaugeOpening")]
    static SceneObject BuildMission()
    {
        const float width = 500, countWidth = 124;
        var panel = new Panel("TopGaugeOpening", depth: 5);
        var map = panel.FieldMap("Cycling", 0, RowY, 66);
        // The background is a child of the map, so that both are hidden together.
        map.Owner.SmallPanel("Plate", 0, -1, 98, 62).MoveToBack();
        panel.Attach(new TopGaugeOpening
        {
            UiUserInfo = OwnPlate(panel, width),
            IngameNo = panel.Label("Number", WordsX, RowY + 19, 270, Style.Bold(14, Palette.Sun), "", TextAlign.Left),
            IngameTitle = panel.Label(
                "Title", WordsX, RowY - 12, 268, Style.Bold(21, Color.White) with { MinScale = 0.6f }, "", TextAlign.Left),
            Count = panel.Gauge("Count", PhotoX + width - 26 - (countWidth / 2), RowY, countWidth, "L", "sun"),
            Back = panel.RoundButton("Back", PhotoX + width + 44, RowY, "sun", "sign_back"),
            CyclingDirectionUI = map,
        });
        return panel;
    }

    /// <summary>Builds one panel for the player's score, one for the best score of the day, and the clock.</summary>
    [Template("UI/Prefabs/InGame/TopGaugeChallenge")]
    static SceneObject BuildChallenge()
    {
        const float ownWidth = 372, width = 400, mapX = -148, besideMap = 34, besideClock = 108, besidePlate = -232;
        var panel = new Panel("TopGaugeChallenge", depth: 5);
        var player = OwnPlate(panel, ownWidth);
        var score = OwnScore(panel);
        var plate = PrizePlate(panel, width);
        var best = plate.Group("Best");
        var line = best.Group("Line", besideMap, 0, 280);
        line.Attach(new HorizontalStack { Gap = 14 });
        line.Label("Word", 0, 0, 0, Style.Bold(19, Palette.Sun), SysMessageType.Challenge_Best);
        var zone = plate.Group("GoldZone", besideMap, 0);
        zone.Label("Word", 0, 0, 272, Style.Bold(32, Palette.Sun), SysMessageType.Challenge_GoldZone);
        var record = best.Tag("New", 144, -34, 100, SysMessageType.Common_New, tilt: 4);
        panel.Attach(new TopGaugeChallenge
        {
            GoldZone = zone,
            UiUserInfo = player,
            NowScore = score,
            BestScorePanel = best,
            BestScore = line.Label("Score", 0, 0, 0, Style.Outlined(29)),
            NewObj = (Widget)record.Parent!,
            AddedTimeLabel = panel.FramedLabel(
                "AddedTime", besideClock, RowY, 78, 46, "ribbon_mint", 120, 34, Style.Outlined(30)),
            CyclingDirectionUI = plate.FieldMap("Cycling", mapX, 2, 68, prize: "ico_gold"),
            Combo = panel.ComboRibbon(besidePlate, RowY, size: 0.85f),
            Clock = BuildClock(panel),
            Flight = panel.AddChild(new Panel("Coins", depth: 7)).Attach(new FlyingCoins()),
        });
        return panel;
    }

    /// <summary>Adds the player's panel for game modes without an opponent.</summary>
    static UIUserInfo OwnPlate(Panel panel, float width)
    {
        panel.Sprite("Plate", "plate_night", PhotoX + (width / 2), RowY, width, RowHeight);
        var photo = panel.Photo("Me", PhotoX, RowY - 4, PhotoSize, "tangerine");
        return photo.Owner.Attach(new UIUserInfo { PhotoUI = photo });
    }

    static Label OwnScore(Panel panel) => panel.Label(
        "Score", WordsX, RowY, 170, Style.Outlined(33) with { LowerColor = Palette.Sun, MinScale = 0.7f }, "", TextAlign.Left);

    static Image PrizePlate(Panel panel, float width) =>
        panel.Sprite("Prizes", "plate_night", PrizeEnd - (width / 2), RowY, width, RowHeight);

    static ChallengeTimerDisplay BuildClock(Panel panel)
    {
        var place = panel.AddChild(new Panel("Clock", depth: 6));
        place.LocalPosition = new Vector3(0, RowY - 8, 0);
        var disc = place.Sprite("Disc", "round_cream", 0, 0, 84, 84);
        const float large = ChallengeTimerDisplay.LargeScale;
        var caption = place.Label(
            "Words", 0, -44, 150 * large, Style.Outlined(14 * large), SysMessageType.Challenge_Seconds);
        caption.LocalScale = new Vector3(1 / large);
        return place.Attach(new ChallengeTimerDisplay
        {
            Disc = disc,
            Seconds = disc.Label("Seconds", 0, 4, 78, Style.Bold(ChallengeTimerDisplay.FontSize, Palette.Ink)),
            CaptionLabel = caption,
        });
    }

    /// <summary>Builds four panels in a row, with the local player on the left.</summary>
    [Template("UI/Prefabs/InGame/TopGaugeBattleRoyale")]
    static SceneObject BuildRoyale()
    {
        var panel = new Panel("TopGaugeBattleRoyale", depth: 5);
        var own = RoyalePlate(panel, "Me");
        own.Owner.LocalPosition = new Vector3(TopGaugeBattleRoyal.OwnPlace, RowY, 0);
        own.Points.Style = own.Points.Style with { LowerColor = Palette.Sun };
        var others = Enumerable.Range(0, InGameManager.OpponentCount)
            .Select(i => RoyalePlate(panel, $"Opponent{i}")).ToArray();
        panel.Attach(new TopGaugeBattleRoyal
        {
            TimeUI = Clock(panel, 0, RowY),
            MyGauge = own,
            OpponentGauges = others,
            Combo = panel.ComboRibbon(TopGaugeBattleRoyal.OwnPlace + 12, -116, size: 0.75f),
            EmoticonTrans = [own.EmoticonTrans, .. others.Select(static other => other.EmoticonTrans)],
        });
        return panel;
    }

    /// <summary>Builds a player's panel in a battle royale. Positions are relative to the centre of the photo.</summary>
    static UserGauge RoyalePlate(SceneObject panel, string name)
    {
        const float width = 256, height = 56, photoSize = 70, upperY = 12, lowerY = -15, wordsX = 44, end = width - 12;
        const float barWidth = end - wordsX, barHeight = 14, barX = (wordsX + end) / 2;
        const float pointsWidth = 92, nameWidth = barWidth - pointsWidth - 6, newsY = -39, newsHeight = 26;
        var place = panel.Group(name, 0, RowY);
        place.Sprite("Plate", "plate_night", width / 2, 0, width, height);
        var gauge = place.Gauge("Bar", barX, lowerY, barWidth, "S", "coral", hasFigures: false, height: barHeight);
        var more = gauge.Owner.Sprite("More", "gauge_sun_S", barWidth / 2, 0, 0, barHeight);
        more.Pivot = new Vector2(1, 0.5f);
        var photo = place.Photo("Photo", 0, 0, photoSize, "stone");
        return place.Attach(new UserGauge
        {
            PhotoUI = photo,
            Frame = photo.Ring,
            NameLabel = place.Label(
                "Name", wordsX, upperY, nameWidth, Style.Bold(18, Color.White).ForNames(0.65f), "", TextAlign.Left),
            Gauge = gauge,
            SurplusBar = more,
            Points = place.Label("Points", end, upperY, pointsWidth, Style.Outlined(25), "", TextAlign.Right),
            // The rank is at the edge of the photo, where it doesn't cover the player's face.
            Rank = place.Sprite("Rank", "br_ranking_nums1", -36, -24, 31, 34),
            DropOut = place.Sprite("Out", "sign_close", 0, 0, 56, 56),
            Result = place.FramedLabel("Result", barX, newsY, 50, newsHeight, "chip_night", 92, 18, Style.Bold(14, Color.White)),
            Change = Gain(place, barX, newsY, newsHeight, size: 17),
            EmoticonTrans = Emoticons(place, "Emoticons", 0, 0, photoSize + 10),
        });
    }

    /// <summary>Adds a ribbon that shows how many points a player has won or lost.</summary>
    static Label Gain(SceneObject panel, float x, float y, float height = 32, float size = 21) =>
        panel.FramedLabel("Gain", x, y, 60, height, "ribbon_mint", 150, 28, Style.Outlined(size));

    /// <param name="nameX">The position of the name, relative to the photo.</param>
    static UIUserInfo Player(SceneObject panel, string name, float x, string color, float nameX, TextAlign align)
    {
        var photo = panel.Photo(name, x, RowY, PhotoSize, color);
        return photo.Owner.Attach(new UIUserInfo
        {
            PhotoUI = photo,
            NameLabel = photo.Owner.Label("Name", nameX, 0, 300, Style.Outlined(20).ForNames(0.65f), "", align),
        });
    }

    /// <summary>Adds a clock. Its text is left-aligned. If it were centred, it would tremble with every new digit.</summary>
    static CountdownLabel Clock(SceneObject panel, float x, float y, float width = 168)
    {
        var back = panel.SmallPanel("Time", x, y, width, 50);
        return back.Attach(new CountdownLabel
        {
            Back = back,
            Label = back.Label("Label", 18 - (width / 2), 0, 150, Style.Bold(28, Palette.Ink), "", TextAlign.Left),
        });
    }

    /// <summary>Adds a player's emoticons, which cover the player's photo.</summary>
    static EmoticonTrans Emoticons(SceneObject panel, string name, float x, float y, float size) =>
        panel.Group(name, x, y).Attach(new EmoticonTrans { IsLeft = true, FaceSize = size });
}
