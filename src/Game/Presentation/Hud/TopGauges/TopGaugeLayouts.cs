using System.Numerics;
using Engine;

/// <summary>The panels at the top, seen from the middle of the upper edge.</summary>
static class TopGaugeLayouts
{
    [Template("UI/Prefabs/InGame/TopGaugePVP")]
    static SceneObject BuildDuel()
    {
        const float barY = -48, half = TopGaugePVP.MaxGaugeSize / 2, photoX = 704, photoY = -66;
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
                Player(panel, "Me", -photoX, photoY, "tangerine", nameX, TextAlign.Left, barY - photoY, 300),
                Player(panel, "Opponent", photoX, photoY, "rival", -nameX, TextAlign.Right, barY - photoY, 300),
            ],
            TimeUI = Clock(panel, 0, -110),
            CyclingDirectionUI = CyclingMarks(panel, 0, -166),
            EmoticonTrans =
            [
                Emoticons(panel, "MyEmoticons", -photoX, photoY, 122),
                Emoticons(panel, "OpponentEmoticons", photoX, photoY, 122),
            ],
        });
        return panel;
    }

    [Template("UI/Prefabs/InGame/TopGaugeSingle")]
    static SceneObject BuildSingle()
    {
        var panel = new Panel("TopGaugeSingle", depth: 5);
        var plate = panel.Sprite("Plate", "plate_night", 0, -62, 1120, 92);
        plate.Label("Pitches", 22, 24, 170, Style.SmallLight, SysMessageType.Ingame_PitchesLeft);
        panel.Attach(new TopGaugeSingle
        {
            UiUserInfo = Player(panel, "Me", -540, -62, "tangerine", 78, TextAlign.Left),
            MyScore = panel.Label("Score", -180, -62, 220, Style.Lined(40) with { LowerColor = Palette.Sun }),
            CountNum = plate.Label("Count", 22, -12, 160, Style.Lined(36)),
            Prices = Prices(plate, 112, 0),
        });
        return panel;
    }

    /// <summary>What hangs in the air, with its points.</summary>
    static Label[] Prices(Widget plate, float x, float y)
    {
        const float step = 146;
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

    [Template("UI/Prefabs/InGame/TopGaugeChallenge")]
    static SceneObject BuildChallenge()
    {
        var panel = new Panel("TopGaugeChallenge", depth: 5);
        var plate = panel.Sprite("Plate", "plate_night", 0, -58, 860, 92);
        plate.Label("BestWord", 314, 22, 210, Style.SmallLight with { SmallestShare = 0.6f }, SysMessageType.Challenge_Best);
        var record = plate.Tag("New", 408, -50, 100, SysMessageType.Common_New);
        var photo = panel.Photo("Me", -424, -66, 112, "tangerine");
        var zone = panel.Tile("GoldZone", -372, -142, 232, 78, "sun"); // pitcher and prize stay free
        zone.Label("Word", 0, 21, 212, Style.Heavy(17, Palette.Ink), SysMessageType.Challenge_GoldZone);
        zone.Sprite("Coin", "ico_gold", -62, -10, 38, 38);
        panel.Attach(new TopGaugeChallenge
        {
            GoldZone = zone,
            GoldZoneLb = zone.Label("Gold", 20, -10, 120, Style.Lined(29) with { SmallestShare = 0.7f }),
            UiUserInfo = photo.Owner.Attach(new UIUserInfo { PhotoUI = photo }),
            NowScore = panel.Label(
                "Score", -222, -58, 270,
                Style.Lined(56) with { LowerColor = Palette.Sun, Drop = 0.1f, SmallestShare = 0.7f }),
            BestScore = plate.Label("Best", 314, -11, 200, Style.Heavy(24, Palette.Stone)),
            NewObj = (Widget)record.Parent!,
            AddedTime = panel.Label("AddedTime", 120, -130, 90, Style.Lined(40) with { LowerColor = Palette.Mint }),
            CyclingDirectionUI = CyclingMarks(panel, 144, -57),
            Clock = RunClock(panel),
            Flight = panel.AddChild(new Panel("Coins", depth: 7)).Attach(new CoinFlight()),
        });
        return panel;
    }

    static RunClock RunClock(Panel panel)
    {
        var place = panel.AddChild(new Panel("Clock", depth: 6));
        place.LocalPosition = new Vector3(0, -78, 0);
        var disc = place.Sprite("Disc", "round_cream", 0, 0, 134, 134);
        return place.Attach(new RunClock
        {
            Disc = disc,
            Seconds = disc.Label("Seconds", 0, 5, 112, Style.Heavy(56, Palette.Ink)),
            Words = place.Label("Words", 0, -102, 460, Style.Cheer with { Size = 44 }),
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
            TimeUI = Clock(panel, -126, -104), // below the player's own bar's end: the others' plates begin in the middle
            MyGauge = own,
            OpponentGauges = others,
            EmoticonTrans = [own.EmoticonTrans, .. others.Select(static other => other.EmoticonTrans)],
        });
        return panel;
    }

    static UserGauge RoyaleSelf(SceneObject panel)
    {
        const float bar = 50, width = 620, barY = 18;
        var place = panel.Group("Me", -704, -66);
        var (back, laps) = RoyaleBars(place, bar, barY, width, "XL", 38);
        var photo = place.Photo("Photo", 0, 0, 112, "stone");
        return place.Attach(new UserGauge
        {
            PhotoUI = photo,
            Frame = photo.Ring,
            NameLabel = place.Label("Name", 84, -24, 300, Style.Lined(20).ForNames(0.65f), "", TextAlign.Left),
            Gauge = back,
            Gauge2 = laps,
            Size = "XL",
            FullWidth = width,
            Points = place.Label("Points", bar + 30, barY, 150, Style.Lined(30) with { Drop = 0.09f }, "", TextAlign.Left),
            Change = place.Label("Change", bar + 190, barY, 160, Style.Lined(27), "", TextAlign.Left),
            Rank = place.Sprite("Rank", "br_ranking_nums1", 42, -40, 46, 49),
            DropOut = place.Sprite("Out", "sign_close", 0, 0, 64, 64),
            Result = place.Label("Result", bar + width / 2, barY, 320, Style.ButtonM),
            EmoticonTrans = Emoticons(place, "Emoticons", 0, 0, 122),
        });
    }

    /// <summary>Three of them stand in a row, so that they hide nothing of the park.</summary>
    static UserGauge RoyaleRival(SceneObject panel, string name)
    {
        const float left = -36, width = 148;
        var place = panel.Group(name, 0, -52);
        place.Sprite("Plate", "plate_night", 14, 0, 222, 96);
        var (back, laps) = RoyaleBars(place, left, -31, width, "S", 13);
        var photo = place.Photo("Photo", -82, 0, 88, "stone");
        return place.Attach(new UserGauge
        {
            PhotoUI = photo,
            Frame = photo.Ring,
            NameLabel = place.Label("Name", left, 31, 106, Style.Heavy(15, Color.White).ForNames(0.45f), "", TextAlign.Left),
            Gauge = back,
            Gauge2 = laps,
            Size = "S",
            FullWidth = width,
            Points = place.Label("Points", left, -4, 150, Style.Lined(27), "", TextAlign.Left),
            Change = place.Label("Change", left, 30, 110, Style.Lined(21), "", TextAlign.Left),
            Rank = place.Sprite("Rank", "br_ranking_nums1", 100, 26, 30, 32),
            DropOut = place.Sprite("Out", "sign_close", -82, 0, 46, 46),
            Result = place.Label("Result", 14, -62, 220, Style.ButtonS),
            EmoticonTrans = Emoticons(place, "Emoticons", -82, 0, 96),
        });
    }

    /// <summary>A bar in the player's colour, and what goes beyond it as a second, lighter lap over the first.</summary>
    static (Image First, Image Second) RoyaleBars(Widget place, float x, float y, float width, string size, float height)
    {
        place.Sprite("Back", "gauge_back_" + size, x + width / 2, y, width, height);
        var (first, second) = (Bar("Bar", "gauge_coral_" + size, height), Bar("Lap", "box_small_white", height * 0.42f));
        second.Color = Color.White.WithAlpha(0.5f);
        return (first, second);

        Image Bar(string name, string sprite, float high)
        {
            var front = place.Sprite(name, sprite, x, y, width, high);
            front.Pivot = new Vector2(0, 0.5f);
            return front;
        }
    }

    /// <param name="nameY">On the duel's bar, or in the middle of a plate.</param>
    static UIUserInfo Player(
        SceneObject panel, string name, float x, float y, string color, float nameX, TextAlign align,
        float nameY = 0, float nameWidth = 180)
    {
        var photo = panel.Photo(name, x, y, 112, color);
        return photo.Owner.Attach(new UIUserInfo
        {
            PhotoUI = photo,
            NameLabel = photo.Owner.Label("Name", nameX, nameY, nameWidth, Style.Lined(20).ForNames(0.65f), "", align),
        });
    }

    static ClockLabel Clock(SceneObject panel, float x, float y)
    {
        var back = panel.Tile("Time", x, y, 184, 48);
        return back.Attach(new ClockLabel { Back = back, Label = back.Label("Label", 0, 0, 160, Style.Heavy(28, Palette.Ink)) });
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
