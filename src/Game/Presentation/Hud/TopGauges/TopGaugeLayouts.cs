using System.Numerics;
using Engine;

/// <summary>The panels at the top, seen from the middle of the upper edge.</summary>
static class TopGaugeLayouts
{
    [Template("UI/Prefabs/InGame/TopGaugePVP")]
    static SceneObject BuildDuel()
    {
        const float barY = -46, half = TopGaugePVP.MaxGaugeSize / 2, photoX = 704, photoY = -56, photoSize = 98;
        const float nameX = 246; // beside the points: below the bar they would lie on the heads of those who bat at that side
        var panel = new Panel("TopGaugePVP", depth: 5);
        var bar = panel.Sprite("Back", "duel_bar_back", 0, barY, half * 2, 44);
        var own = panel.Sprite("MyGauge", "duel_bar_own", -half, barY, half, 44);
        own.Pivot = new Vector2(0, 0.5f);
        var other = panel.Sprite("OpponentGauge", "duel_bar_other", half, barY, half, 44);
        other.Pivot = new Vector2(1, 0.5f);
        var border = panel.Group("Border", 0, barY);
        var score = Style.Lined(30) with { Drop = 0.09f };
        panel.Attach(new TopGaugePVP
        {
            Bar = bar,
            MyGauge = own,
            OpponentGauge = other,
            Border = border,
            EffPos = border.Sprite("Wheel", "pinwheel", 0, 0, 76, 76),
            MyScore = panel.Label("MyScore", 62 - half, barY, 240, score, "", TextAlign.Left),
            OpponentScore = panel.Label("OpponentScore", half - 62, barY, 240, score, "", TextAlign.Right),
            OpponentGain = panel.Label(
                "OpponentGain", photoX - nameX, barY, 240, Style.Lined(32) with { Color = Palette.Sun }, "", TextAlign.Right),
            UiUserInfos =
            [
                Player(panel, "Me", -photoX, photoY, "tangerine", nameX, TextAlign.Left, barY - photoY, 300, photoSize),
                Player(panel, "Opponent", photoX, photoY, "rival", -nameX, TextAlign.Right, barY - photoY, 300, photoSize),
            ],
            TimeUI = Clock(panel, -66, -104), // in one row under the bar: the sky behind the pitcher stays free
            CyclingDirectionUI = CyclingMarks(panel, 94, -104),
            EmoticonTrans =
            [
                Emoticons(panel, "MyEmoticons", -photoX, photoY, photoSize + 10),
                Emoticons(panel, "OpponentEmoticons", photoX, photoY, photoSize + 10),
            ],
        });
        return panel;
    }

    [Template("UI/Prefabs/InGame/TopGaugeSingle")]
    static SceneObject BuildSingle()
    {
        var panel = new Panel("TopGaugeSingle", depth: 5);
        var plate = panel.Sprite("Plate", "plate_night", 0, -62, 1200, 92);
        plate.Label(
            "Pitches", -28, 24, 140, Style.Heavy(18, Palette.Sun) with { SmallestShare = 0.7f },
            SysMessageType.Ingame_PitchesLeft);
        panel.Attach(new TopGaugeSingle
        {
            UiUserInfo = Player(panel, "Me", -580, -62, "tangerine", 74, TextAlign.Left, nameWidth: 180, nameSize: 26),
            MyScore = panel.Label("Score", -212, -62, 210, Style.Lined(40) with { LowerColor = Palette.Sun }),
            CountNum = plate.Label("Count", -28, -12, 140, Style.Lined(36)),
            Prices = Prices(plate, 64, 0),
        });
        return panel;
    }

    /// <summary>What hangs in the air, with its points.</summary>
    static Label[] Prices(Widget plate, float x, float y)
    {
        const float step = 176;
        return
        [
            .. MissionObjects.Prizes.Select((prize, i) =>
            {
                plate.Sprite(prize.Name, "", x + 30 + (i * step), y, 60, 60).SetPicture("Texture/Mission/Toy_" + prize.Name);
                return plate.Label(
                    prize.Name + "Points", x + 64 + (i * step), y, 78, Style.Lined(25), "", TextAlign.Left);
            }),
        ];
    }

    [Template("UI/Prefabs/InGame/TopGaugeOpening")]
    static SceneObject BuildMission()
    {
        var panel = new Panel("TopGaugeOpening", depth: 5);
        var plate = panel.Sprite("Plate", "plate_night", 0, -62, 760, 92);
        panel.Attach(new TopGaugeOpening
        {
            UiUserInfo = Player(panel, "Me", -376, -62, "tangerine", 72, TextAlign.Left),
            IngameNo = plate.Label("Number", 26, 24, 260, Style.Heavy(18, Palette.Sun)),
            IngameTitle = plate.Label("Title", 26, -16, 260, Style.LabelLight with { SmallestShare = 0.7f }, lines: 2),
            Count = plate.Gauge("Count", 256, 0, 180, "L", "sun"),
            Back = panel.RoundButton("Back", 430, -62, "sun", "sign_back"),
            CyclingDirectionUI = CyclingMarks(panel, 0, -138),
        });
        return panel;
    }

    /// <summary>
    /// One plate: what the player has at the left of the clock, what they can win at its right. The day's best score makes room
    /// for the gold zone.
    /// </summary>
    [Template("UI/Prefabs/InGame/TopGaugeChallenge")]
    static SceneObject BuildChallenge()
    {
        const float plateY = -56, prizeX = 312;
        var panel = new Panel("TopGaugeChallenge", depth: 5);
        var plate = panel.Sprite("Plate", "plate_night", 0, plateY, 860, 92);
        var clockPlace = plate.Sprite("ClockPlace", "round_cream", 0, -14, 112, 112); // seen until the clock has come to it
        clockPlace.Color = Palette.Ink.WithAlpha(0.5f);
        var best = plate.Group("Best", prizeX, 0);
        best.Label("Word", 0, 20, 190, Style.Heavy(18, Palette.Sun) with { SmallestShare = 0.6f }, SysMessageType.Challenge_Best);
        var zone = plate.Tile("GoldZone", prizeX, 1, 196, 76, "sun");
        zone.Label("Word", 0, 20, 176, Style.Heavy(17, Palette.Ink), SysMessageType.Challenge_GoldZone);
        zone.Sprite("Coin", "ico_gold", -58, -11, 38, 38);
        var photo = panel.Photo("Me", -424, -60, 104, "tangerine");
        var score = panel.Label(
            "Score", -220, plateY, 270,
            Style.Lined(58) with { LowerColor = Palette.Sun, Drop = 0.1f, SmallestShare = 0.7f });
        var record = panel.Tag("New", -220, plateY - 46, 100, SysMessageType.Common_New, tilt: 4);
        panel.Attach(new TopGaugeChallenge
        {
            GoldZone = zone,
            GoldZoneLb = zone.Label("Gold", 20, -11, 116, Style.Lined(29) with { SmallestShare = 0.7f }),
            UiUserInfo = photo.Owner.Attach(new UIUserInfo { PhotoUI = photo }),
            NowScore = score,
            Best = best,
            BestScore = best.Label("Score", 0, -12, 190, Style.Lined(29)),
            NewObj = (Widget)record.Parent!,
            AddedTime = panel.Label("AddedTime", 112, -128, 90, Style.Lined(40) with { LowerColor = Palette.Mint }),
            CyclingDirectionUI = CyclingMarks(panel, 142, plateY + 1),
            Clock = BuildClock(panel),
            Flight = panel.AddChild(new Panel("Coins", depth: 7)).Attach(new CoinFlight()),
        });
        return panel;
    }

    static RunClock BuildClock(Panel panel)
    {
        var place = panel.AddChild(new Panel("Clock", depth: 6));
        place.LocalPosition = new Vector3(0, -70, 0);
        var disc = place.Sprite("Disc", "round_cream", 0, 0, 126, 126);
        const float large = RunClock.Large;
        var words = disc.Label(
            "Words", 0, -34, 92 * large, Style.Heavy(14 * large, Palette.Coral), SysMessageType.Challenge_Seconds);
        words.LocalScale = new Vector3(1 / large);
        return place.Attach(new RunClock
        {
            Disc = disc,
            Seconds = disc.Label("Seconds", 0, 5, 108, Style.Heavy(54, Palette.Ink)),
            Words = words,
        });
    }

    /// <summary>As the duel's: the player's own bar fills the left half, and the others share the right one.</summary>
    [Template("UI/Prefabs/InGame/TopGaugeBattleRoyale")]
    static SceneObject BuildRoyale()
    {
        var panel = new Panel("TopGaugeBattleRoyale", depth: 5);
        var own = RoyaleSelf(panel);
        var others = Enumerable.Range(0, 3).Select(i => RoyaleRival(panel, $"Opponent{i}")).ToArray();
        panel.Attach(new TopGaugeBattleRoyal
        {
            TimeUI = Clock(panel, -8, TopGaugeBattleRoyal.MiddleY), // between the player and the others
            MyGauge = own,
            OpponentGauges = others,
            EmoticonTrans = [own.EmoticonTrans, .. others.Select(static other => other.EmoticonTrans)],
        });
        return panel;
    }

    static UserGauge RoyaleSelf(SceneObject panel)
    {
        const float bar = 46, width = 552, barY = 10;
        var place = panel.Group("Me", -704, -56);
        var gauge = place.Gauge("Bar", bar + width / 2, barY, width, "XL", "coral", hasFigures: false, height: 42);
        var photo = place.Photo("Photo", 0, 0, 98, "stone");
        return place.Attach(new UserGauge
        {
            PhotoUI = photo,
            Frame = photo.Ring,
            NameLabel = place.Label("Name", bar + 160, barY, 210, Style.Lined(20).ForNames(0.65f), "", TextAlign.Left),
            Gauge = gauge,
            Points = place.Label("Points", bar + 30, barY, 124, Style.Lined(30) with { Drop = 0.09f }, "", TextAlign.Left),
            Change = place.Label("Change", bar + width - 18, barY, 150, Style.Lined(27), "", TextAlign.Right),
            Rank = place.Sprite("Rank", "br_ranking_nums1", 38, -36, 44, 47),
            DropOut = place.Sprite("Out", "sign_close", 0, 0, 64, 64),
            Result = place.Label("Result", bar + width / 2, barY, 320, Style.ButtonM),
            EmoticonTrans = Emoticons(place, "Emoticons", 0, 0, 108),
        });
    }

    /// <summary>Three of them stand in a row, so that they hide nothing of the park.</summary>
    static UserGauge RoyaleRival(SceneObject panel, string name)
    {
        const float left = -36, width = 136;
        var place = panel.Group(name, 0, TopGaugeBattleRoyal.MiddleY);
        place.Sprite("Plate", "plate_night", 6, 0, 216, 84);
        var gauge = place.Gauge("Bar", left + width / 2, -27, width, "S", "coral", hasFigures: false, height: 12);
        var photo = place.Photo("Photo", -78, 0, 76, "stone");
        return place.Attach(new UserGauge
        {
            PhotoUI = photo,
            Frame = photo.Ring,
            NameLabel = place.Label("Name", left, 26, 104, Style.Heavy(15, Color.White).ForNames(0.45f), "", TextAlign.Left),
            Gauge = gauge,
            Points = place.Label("Points", left, -2, 78, Style.Lined(23) with { SmallestShare = 0.7f }, "", TextAlign.Left),
            Change = place.Label(
                "Change", 102, -2, 54, Style.Heavy(16, Color.White) with { SmallestShare = 0.6f }, "", TextAlign.Right),
            Rank = place.Sprite("Rank", "br_ranking_nums1", 90, 24, 28, 30),
            DropOut = place.Sprite("Out", "sign_close", -78, 0, 46, 46),
            Result = place.Label("Result", 6, -56, 210, Style.ButtonS),
            EmoticonTrans = Emoticons(place, "Emoticons", -78, 0, 84),
        });
    }

    /// <param name="nameY">On the duel's bar, or in the middle of a plate.</param>
    static UIUserInfo Player(
        SceneObject panel, string name, float x, float y, string color, float nameX, TextAlign align,
        float nameY = 0, float nameWidth = 180, float size = 112, float nameSize = 20)
    {
        var photo = panel.Photo(name, x, y, size, color);
        return photo.Owner.Attach(new UIUserInfo
        {
            PhotoUI = photo,
            NameLabel = photo.Owner.Label("Name", nameX, nameY, nameWidth, Style.Lined(nameSize).ForNames(0.65f), "", align),
        });
    }

    static ClockLabel Clock(SceneObject panel, float x, float y)
    {
        var back = panel.Tile("Time", x, y, 168, 48);
        return back.Attach(new ClockLabel { Back = back, Label = back.Label("Label", 0, 0, 150, Style.Heavy(28, Palette.Ink)) });
    }

    static CyclingDirectionUI CyclingMarks(SceneObject panel, float x, float y)
    {
        var marks = panel.Group("Cycling", x, y);
        return marks.Attach(new CyclingDirectionUI
        {
            Dir =
            [
                .. CyclingDirectionUI.Sprites.Select(
                    (sprite, i) => marks.Sprite(sprite, sprite + "_off", (i - 1) * 44, 0, 38, 40)),
            ],
        });
    }

    /// <summary>In the place of the player's picture: there it hides neither batter nor park.</summary>
    static EmoticonTrans Emoticons(SceneObject panel, string name, float x, float y, float size) =>
        panel.Group(name, x, y).Attach(new EmoticonTrans { IsLeft = true, FaceSize = size });
}
