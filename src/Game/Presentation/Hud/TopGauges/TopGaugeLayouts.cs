using System.Numerics;
using Engine;

/// <summary>
/// The panels at the top, seen from the middle of the upper edge. They are no lower than the scoreboard's upper edge. A match
/// without a rival has a plate at the left and one at the right: the sky between them belongs to the park.
/// </summary>
static class TopGaugeLayouts
{
    public const float RowY = -37;

    const float RowHeight = 64, PhotoX = -704, PhotoSize = 84;

    /// <summary>The plates of those who play alone: what they have, and what they can win.</summary>
    const float OwnWidth = 446, PrizeX = 534, PrizeWidth = 480;

    /// <summary>Where the words on the player's own plate begin.</summary>
    const float WordsX = PhotoX + 62;

    [Template("UI/Prefabs/InGame/TopGaugePVP")]
    static SceneObject BuildDuel()
    {
        const float barY = -46, half = TopGaugePVP.MaxGaugeSize / 2, photoX = 704, photoY = -56, photoSize = 98;

        // Beside the points, which swell as they grow. Below the bar names would lie on the heads of those who bat at that side.
        const float nameX = 296;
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
        const float countX = -326;
        var panel = new Panel("TopGaugeSingle", depth: 5);
        var (player, score) = OwnPlate(panel);
        panel.Label(
            "Pitches", countX, RowY + 19, 116, Style.Heavy(14, Palette.Sun) with { SmallestShare = 0.7f },
            SysMessageType.Ingame_PitchesLeft);
        panel.Attach(new TopGaugeSingle
        {
            UiUserInfo = player,
            MyScore = score,
            CountNum = panel.Label("Count", countX, RowY - 12, 110, Style.Lined(27)),
            Prices = Prices(PrizePlate(panel)),
        });
        return panel;
    }

    /// <summary>What hangs in the air, with its points.</summary>
    static Label[] Prices(Widget plate)
    {
        float[] places = [-188, -26, 118]; // the first has more digits
        return
        [
            .. MissionObjects.Prizes.Zip(places, (prize, x) =>
            {
                plate.Sprite(prize.Name, "", x, 0, 52, 52).SetPicture("Texture/Mission/Toy_" + prize.Name);
                return plate.Label(prize.Name + "Points", x + 31, 0, 84, Style.Lined(24), "", TextAlign.Left);
            }),
        ];
    }

    /// <summary>The mission in place of the name: whose plate it is, the picture tells.</summary>
    [Template("UI/Prefabs/InGame/TopGaugeOpening")]
    static SceneObject BuildMission()
    {
        const float width = 500, countWidth = 124;
        var panel = new Panel("TopGaugeOpening", depth: 5);
        BackOf(panel, width);
        var photo = panel.Photo("Me", PhotoX, RowY - 4, PhotoSize, "tangerine");
        panel.Attach(new TopGaugeOpening
        {
            UiUserInfo = photo.Owner.Attach(new UIUserInfo { PhotoUI = photo }),
            IngameNo = panel.Label("Number", WordsX, RowY + 18, 270, Style.Heavy(14, Palette.Sun), "", TextAlign.Left),
            IngameTitle = panel.Label(
                "Title", WordsX, RowY - 9, 268, Style.Heavy(23, Color.White) with { SmallestShare = 0.6f }, "", TextAlign.Left),
            Count = panel.Gauge("Count", PhotoX + width - 26 - (countWidth / 2), RowY, countWidth, "L", "sun"),
            Back = panel.RoundButton("Back", PhotoX + width + 44, RowY, "sun", "sign_back"),
            CyclingDirectionUI = CyclingMarks(panel, 0, RowY),
        });
        return panel;
    }

    /// <summary>
    /// What the player has stands at the left of the clock, what they can win at its right. The day's best score makes room for
    /// the gold zone.
    /// </summary>
    [Template("UI/Prefabs/InGame/TopGaugeChallenge")]
    static SceneObject BuildChallenge()
    {
        const float prizeX = 84, marksX = -156;
        var panel = new Panel("TopGaugeChallenge", depth: 5);
        var (player, score) = OwnPlate(panel);
        var plate = PrizePlate(panel);
        var best = plate.Group("Best", prizeX, 0);
        best.Label("Word", 0, 19, 240, Style.Heavy(14, Palette.Sun) with { SmallestShare = 0.6f }, SysMessageType.Challenge_Best);
        var zone = plate.Group("GoldZone", prizeX, 0);
        zone.Label("Word", 0, 19, 240, Style.Heavy(14, Palette.Sun), SysMessageType.Challenge_GoldZone);
        zone.Sprite("Coin", "ico_gold", -58, -11, 34, 34);
        var record = panel.Tag("New", PhotoX + 150, RowY - 47, 100, SysMessageType.Common_New, tilt: 4);
        panel.Attach(new TopGaugeChallenge
        {
            GoldZone = zone,
            GoldZoneLb = zone.Label("Gold", 20, -12, 116, Style.Lined(27) with { SmallestShare = 0.7f }),
            UiUserInfo = player,
            NowScore = score,
            Best = best,
            BestScore = best.Label("Score", 0, -12, 240, Style.Lined(27)),
            NewObj = (Widget)record.Parent!,
            AddedTime = panel.Label("AddedTime", -122, RowY, 110, Style.Lined(38) with { LowerColor = Palette.Mint }),
            CyclingDirectionUI = CyclingMarks(plate, marksX, 0),
            Clock = BuildClock(panel),
            Flight = panel.AddChild(new Panel("Coins", depth: 7)).Attach(new CoinFlight()),
        });
        return panel;
    }

    /// <summary>The player with their points, for those who play alone.</summary>
    static (UIUserInfo Player, Label Score) OwnPlate(Panel panel)
    {
        BackOf(panel, OwnWidth);
        var player = Player(
            panel, "Me", PhotoX, RowY - 4, "tangerine", WordsX - PhotoX, TextAlign.Left, nameY: 23, nameWidth: 190,
            size: PhotoSize, nameSize: 14);
        var score = panel.Label(
            "Score", WordsX, RowY - 12, 200, Style.Lined(28) with { LowerColor = Palette.Sun, SmallestShare = 0.7f }, "",
            TextAlign.Left);
        return (player, score);
    }

    static Image PrizePlate(Panel panel) => panel.Sprite("Prizes", "plate_night", PrizeX, RowY, PrizeWidth, RowHeight);

    /// <summary>The plate at the left begins behind the player's picture.</summary>
    static void BackOf(Panel panel, float width) =>
        panel.Sprite("Plate", "plate_night", PhotoX + (width / 2), RowY, width, RowHeight);

    static RunClock BuildClock(Panel panel)
    {
        var place = panel.AddChild(new Panel("Clock", depth: 6));
        place.LocalPosition = new Vector3(0, -48, 0);
        var disc = place.Sprite("Disc", "round_cream", 0, 0, 90, 90);
        const float large = RunClock.Large;
        var words = place.Label(
            "Words", 0, -44, 150 * large, Style.Lined(14 * large), SysMessageType.Challenge_Seconds);
        words.LocalScale = new Vector3(1 / large);
        return place.Attach(new RunClock
        {
            Disc = disc,
            Seconds = disc.Label("Seconds", 0, 4, 84, Style.Heavy(RunClock.Letters, Palette.Ink)),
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

    /// <summary>Three of them stand in a row, each on its own bar, so that they hide nothing of the park.</summary>
    static UserGauge RoyaleRival(SceneObject panel, string name)
    {
        const float left = -62, width = 172, wordsX = left + 22;
        var place = panel.Group(name, 0, TopGaugeBattleRoyal.MiddleY);
        var gauge = place.Gauge("Bar", left + width / 2, 0, width, "XL", "coral", hasFigures: false, height: 70);
        var photo = place.Photo("Photo", -78, 0, 76, "stone");
        var letters = Style.Lined(22) with { SmallestShare = 0.7f };
        return place.Attach(new UserGauge
        {
            PhotoUI = photo,
            Frame = photo.Ring,
            NameLabel = place.Label("Name", wordsX, 18, 108, Style.Lined(14).ForNames(0.8f), "", TextAlign.Left),
            Gauge = gauge,
            Points = place.Label("Points", wordsX, -11, 82, letters, "", TextAlign.Left),
            Change = place.Label(
                "Change", left + width - 10, -11, 56, Style.Lined(17) with { SmallestShare = 0.6f }, "", TextAlign.Right),
            Rank = place.Sprite("Rank", "br_ranking_nums1", 92, 17, 28, 30),
            DropOut = place.Sprite("Out", "sign_close", -78, 0, 46, 46),
            Result = place.Label("Result", 6, -50, 210, Style.ButtonS),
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
