using System.Numerics;
using Engine;

static class ProfilePopupLayout
{
    /// <summary>Position and size of the area with the batter, and position of the pedestal.</summary>
    const float WindowX = -356, WindowY = 48, WindowWidth = 396, WindowHeight = 484, StageY = -140;

    const float PlateWidth = 404, PlateHeight = 92, PhotoSize = 92, NameX = PhotoSize + 28 - PlateWidth / 2;

    /// <summary>Width of the player's name with and without a button next to it.</summary>
    public const float NameWidth = 190, WideName = 254;

    [Template(ProfilePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("ProfilePopupUI", 1180, 712, SysMessageType.Userprofile_Title);
        var box = frame.Box;
        var park = box.Sprite("Park", "", WindowX, WindowY, WindowWidth, WindowHeight);
        park.PictureBox = new Vector4(0.26f, 0, 0.72f, 1);
        box.Sprite("Line", "box_line_white", WindowX, WindowY, WindowWidth + 8, WindowHeight + 8).Color = Palette.Ink;
        box.Sprite("Stage", "stage_tangerine", WindowX, StageY, 292, 76);
        var batter = box.Batter("Batter");
        batter.MoveTo(WindowX, StageY - 10, 0.455f);
        box.Group("Hand", WindowX, WindowY, WindowWidth, WindowHeight).Attach(new BatterDragRotator { Batter = batter });

        var plate = box.Frame("NamePlate", WindowX, -248, PlateWidth, PlateHeight, "white", hasSeam: false);
        var photoButton = plate.ClickArea("PhotoButton", (PhotoSize - PlateWidth) / 2 + 8, 2, PhotoSize, PhotoSize);
        var record = Record(box);
        var world = Highlight(box, 2, SysMessageType.Ranking_LastSeason);
        var trophies = Highlight(box, 1, SysMessageType.MainLobby_Trophies);
        trophies.Picture.SpriteName = "q_trophy";
        trophies.Picture.Size = new Vector2(80);
        frame.Root.Attach(new ProfilePopupUI
        {
            Photo = photoButton.Photo("Photo", 0, 0, PhotoSize, hasFlag: true),
            BtnPhotoChange2 = photoButton,
            BtnPhotoChange = photoButton.RoundButton("ChangePhoto", 34, 28, "sun", "sign_pencil", 40),
            NickName = plate.Label(
                "NickName", NameX, 2, NameWidth, Style.Bold(34, Palette.Ink).ForNames(0.47f), "", TextAlign.Left),
            BtnNicknameEdit = plate.RoundButton("ChangeName", PlateWidth / 2 - 40, 1, "sun", "sign_pencil", 50),
            Batter = batter,
            StadiumTexture = park,
            StadiumName = box.Label(
                "ParkName", WindowX, WindowY + WindowHeight / 2 - 28, 360, Style.Outlined(22) with { MinScale = 0.7f }),
            League = Highlight(box, 0),
            Trophies = trophies,
            GlobalRank = world,
            GlobalRankSprite = world.Owner.Sprite("Medal", "", 47, 24, 88, 68),
            Record = record,
        });
        return frame.Root;
    }

    static StatisticTile Highlight(Widget box, int i, SysMessageType caption = SysMessageType.None)
    {
        var tile = box.HighlightTile($"Proud{i}", (i * 222) - 8, 196, 208, 188);
        (tile.Picture.Size, tile.Picture.LocalPosition) = (new(100, 86), new(0, 44, 0));
        tile.Value.LocalPosition = new(0, -19, 0);
        if (caption != SysMessageType.None)
            tile.CaptionLabel.Show(caption);
        return tile;
    }

    /// <summary>Creates the highlighted line for the longest home run.</summary>
    static Label Longest(Widget box, float x, float width)
    {
        const SysMessageType word = SysMessageType.Userprofile_Longest;
        var (captionStyle, valueStyle) = (Style.Bold(22, Palette.Ink), Style.Bold(42, Palette.Ink));
        var band = box.Sprite($"{word}", "box_small_white", x, 42, width, 74);
        band.Color = Palette.SunLight;
        band.Sprite("Icon", "q_homerun", 44 - width / 2, 0, 60, 60);
        band.Label("Word", 86 - width / 2, 0, 312, captionStyle with { MinScale = 0.8f }, word, TextAlign.Left);
        return band.Label("Value", width / 2 - 20, 0, 226, valueStyle with { MinScale = 0.8f }, "", TextAlign.Right);
    }

    static PlayerStatisticsPanel Record(Widget box)
    {
        const float gap = 32, half = 310, wide = half + gap + half, start = -112, middle = start + wide / 2;
        var longest = Longest(box, middle, wide);
        var (left, right) = (Lines("Left", start + half / 2), Lines("Right", start + wide - half / 2));
        var below = Lines("Below", middle);
        var royales = Line(below, SysMessageType.Userprofile_RoyalesWon, wide, 360);
        var league = Line(below, SysMessageType.Userprofile_BestLeague, wide, 360);
        var goals = Line(below, SysMessageType.Userprofile_GoalsReached, wide, 360);
        var first = box.EmptyListPlaceholder("FirstMatch", 214, -150, "Maple", EmptyListPlaceholder.Cup, 240);
        first.Owner.LocalScale = new(0.88f);
        first.CaptionLabel.Show(SysMessageType.Userprofile_FirstMatch);
        return box.Attach(new PlayerStatisticsPanel
        {
            FirstMatch = first.Owner,
            Columns = [left, right],
            Below = below,
            LongestHit = (Widget)longest.Parent!,
            BattleModeTotalGame = Line(left, SysMessageType.Userprofile_Games, valueWidth: 112),
            BattleModeWin = Line(left, SysMessageType.Userprofile_Wins, valueWidth: 112),
            BattleModeWinRate = Line(left, SysMessageType.Userprofile_WinRate),
            BattleModeContinueWin = Line(right, SysMessageType.Userprofile_WinStreak),
            HitDistance = longest,
            ContinueCombo = Line(right, SysMessageType.Userprofile_BestCombo),
            ContinueCritical = Line(right, SysMessageType.Userprofile_BestCritical),
            BattleRoyalVictoryCount = royales,
            LeagueBest = league,
            AchieveNum = goals,
            My = (Widget)goals.Parent!,
        });

        Grid Lines(string name, float x) => box.Group(name, x, PlayerStatisticsPanel.Top).Attach(new Grid { Columns = 1 });

        static Label Line(Grid lines, SysMessageType word, float width = half, float valueWidth = 84)
        {
            var line = lines.Owner.Group($"{word}", 0, 0, width);
            line.AddChild(new StitchedDivider("Seam", 0, 0, width));
            var captionStyle = Style.Note with { MinScale = 0.76f, LineHeight = 1.38f };
            var valueStyle = Style.Bold(25, Palette.Ink) with { MinScale = 0.7f };
            line.Label("Word", -width / 2, 0, width - valueWidth - 14, captionStyle, word, TextAlign.Left, lines: 2);
            return line.Label("Value", width / 2, 0, valueWidth, valueStyle, "", TextAlign.Right);
        }
    }
}
