using System.Numerics;
using Engine;

static class ProfilePopupLayout
{
    /// <summary>The batter's window stands on the left.</summary>
    const float WindowX = -356;

    /// <summary>A player's name has more room without a button beside it.</summary>
    public const float NameWidth = 284, WideName = 372;

    [Template(ProfilePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("ProfilePopupUI", 1180, 712, SysMessageType.Userprofile_Title);
        var box = frame.Box;
        var park = box.Sprite("Park", "", WindowX, 34, 396, 512);
        park.PictureBox = new Vector4(0.26f, 0, 0.695f, 1); // an upright part of a wide picture
        box.Sprite("Line", "box_line_white", WindowX, 34, 404, 520).Color = Palette.Ink;
        box.Sprite("Stage", "stage_tangerine", WindowX + 40, -166, 300, 78);
        var batter = box.Batter("Batter");
        batter.MoveTo(WindowX + 40, -176, 0.49f);
        box.Group("Hand", WindowX, 34, 396, 512).Attach(new BatterTurn { Batter = batter });

        var photoButton = box.PressArea("PhotoButton", WindowX - 130, 222, 106, 106);
        var plate = box.Frame("NamePlate", WindowX, -256, 400, 72, "white", hasSeam: false);
        var record = Record(box);
        var world = Proud(box, 2, SysMessageType.Ranking_LastSeason);
        var trophies = Proud(box, 1, SysMessageType.MainLobby_Trophies);
        trophies.Picture.SpriteName = "q_trophy";
        trophies.Picture.Size = new Vector2(96);
        frame.Root.Attach(new ProfilePopupUI
        {
            Photo = photoButton.Photo("Photo", 0, 0, 106, hasFlag: true),
            BtnPhotoChange2 = photoButton,
            BtnPhotoChange = box.RoundButton("ChangePhoto", WindowX - 90, 264, "sun", "sign_pencil", 44),
            NickName = plate.Label("NickName", 0, 2, NameWidth, Style.Heavy(32, Palette.Ink).ForNames(0.5f)),
            BtnNicknameEdit = plate.RoundButton("ChangeName", 162, 1, "sun", "sign_pencil", 50),
            Batter = batter,
            StadiumTexture = park,
            StadiumName = box.Label(
                "ParkName", WindowX + 184, 272, 210, Style.Lined(19) with { SmallestShare = 0.7f }, "", TextAlign.Right),
            League = Proud(box, 0),
            Trophies = trophies,
            GlobalRank = world,
            GlobalRankSprite = world.Owner.Sprite("Medal", "", 47, 24, 88, 68),
            Record = record,
        });
        return frame.Root;
    }

    static ProudTile Proud(Widget box, int i, SysMessageType caption = SysMessageType.None)
    {
        var tile = box.ProudTile($"Proud{i}", (i * 222) - 8, 186, 208, 208);
        if (caption != SysMessageType.None)
            tile.Caption.Show(caption);
        return tile;
    }

    static ProfileRecord Record(Widget box)
    {
        const float narrow = 304, wide = 652;
        var (left, right, below) = (Lines("Left", 40), Lines("Right", 388), Lines("Below", 214));
        var league = Line(below, SysMessageType.Userprofile_BestLeague, wide, 360);
        var goals = Line(below, SysMessageType.Userprofile_GoalsReached, wide, 360);
        var first = box.Postcard("FirstMatch", 214, -150, "Maple", Postcard.Cup, 240);
        first.Owner.LocalScale = new(0.88f);
        first.Words.Show(SysMessageType.Userprofile_FirstMatch);
        return box.Attach(new ProfileRecord
        {
            FirstMatch = first.Owner,
            Columns = [left, right],
            Below = below,
            BattleModeTotalGame = Line(left, SysMessageType.Userprofile_Games),
            BattleModeWin = Line(left, SysMessageType.Userprofile_Wins),
            BattleModeWinRate = Line(left, SysMessageType.Userprofile_WinRate),
            BattleModeContinueWin = Line(left, SysMessageType.Userprofile_WinStreak),
            HitDistance = Line(right, SysMessageType.Userprofile_Longest, valueWidth: 104),
            ContinueCombo = Line(right, SysMessageType.Userprofile_BestCombo),
            ContinueCritical = Line(right, SysMessageType.Userprofile_BestCritical),
            BattleRoyalVictoryCount = Line(right, SysMessageType.Userprofile_RoyalesWon),
            LeagueBest = league,
            AchieveNum = goals,
            My = (Widget)goals.Parent!,
        });

        Grid Lines(string name, float x) => box.Group(name, x, ProfileRecord.Top).Attach(new Grid { Columns = 1 });

        static Label Line(Grid lines, SysMessageType word, float width = narrow, float valueWidth = 90)
        {
            var line = lines.Owner.Group($"{word}", 0, 0, width);
            line.AddChild(new StitchLine("Seam", 0, 0, width));
            var (words, figures) = (Style.Heavy(18, Palette.RivalShade), Style.Heavy(20, Palette.Ink));
            words = words with { SmallestShare = 0.83f, LineHeight = 1.38f };
            line.Label("Word", -width / 2, 0, width - valueWidth - 14, words, word, TextAlign.Left, lines: 2);
            return line.Label("Value", width / 2, 0, valueWidth, figures with { SmallestShare = 0.7f }, "", TextAlign.Right);
        }
    }
}
