using System.Numerics;
using Engine;

static class ProfilePopupLayout
{
    /// <summary>The batter's window stands on the left.</summary>
    const float WindowX = -356;

    [Template(ProfilePopupUI.Path)]
    static SceneObject Build()
    {
        var frame = new PopupFrame("ProfilePopupUI", 1180, 712, SysMessageType.Userprofile_Title);
        var box = frame.Box;
        var park = box.Sprite("Park", "", WindowX, 34, 396, 512);
        park.PictureBox = new Vector4(0.26f, 0, 0.695f, 1); // an upright part of a wide picture
        box.Sprite("Line", "box_line_white", WindowX, 34, 404, 520).Color = Palette.Ink;
        box.Sprite("Stage", "stage_tangerine", WindowX + 24, -166, 300, 78);
        var batter = box.Batter("Batter", 0, 0, 900, 1000);
        batter.MoveTo(WindowX + 24, -176, 0.49f);
        box.Group("Hand", WindowX, 34, 396, 512).Attach(new BatterTurn { Batter = batter });

        var photoButton = box.PressArea("PhotoButton", WindowX - 138, 226, 124, 124);
        var plate = box.Frame("NamePlate", WindowX, -256, 400, 72, "white", hasSeam: false);
        var record = Record(box);
        var world = Proud(box, 2, SysMessageType.Ranking_LastSeason);
        var trophies = Proud(box, 1, SysMessageType.MainLobby_Trophies);
        trophies.Picture.SpriteName = "q_trophy";
        trophies.Picture.Size = new Vector2(96);
        frame.Root.Attach(new ProfilePopupUI
        {
            Photo = photoButton.Photo("Photo", 0, 0, 124, hasFlag: true),
            BtnPhotoChange2 = photoButton,
            BtnPhotoChange = box.RoundButton("ChangePhoto", WindowX - 92, 272, "sun", "sign_pencil", 50),
            NickName = plate.Label("NickName", 0, 2, 284, Style.Heavy(32, Palette.Ink).ForNames(0.5f)),
            BtnNicknameEdit = plate.RoundButton("ChangeName", 162, 1, "sun", "sign_pencil", 50),
            Batter = batter,
            StadiumTexture = park,
            StadiumName = box.Label("ParkName", WindowX + 184, 272, 210, Style.Lined(19), "", TextAlign.Right),
            League = Proud(box, 0),
            Trophies = trophies,
            GlobalRank = world,
            GlobalRankSprite = world.Owner.Sprite("Medal", "", 0, -30, 65, 50),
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
        var goals = Line(box, 1, 4, SysMessageType.Userprofile_GoalsReached);
        return box.Attach(new ProfileRecord
        {
            BattleModeTotalGame = Line(box, 0, 0, SysMessageType.Userprofile_Games),
            BattleModeWin = Line(box, 0, 1, SysMessageType.Userprofile_Wins),
            BattleModeWinRate = Line(box, 0, 2, SysMessageType.Userprofile_WinRate),
            BattleModeContinueWin = Line(box, 0, 3, SysMessageType.Userprofile_WinStreak),
            LeagueBest = Line(box, 0, 4, SysMessageType.Userprofile_BestLeague, valueWidth: 176, lines: 2),
            HitDistance = Line(box, 1, 0, SysMessageType.Userprofile_Longest),
            ContinueCombo = Line(box, 1, 1, SysMessageType.Userprofile_BestCombo),
            ContinueCritical = Line(box, 1, 2, SysMessageType.Userprofile_BestCritical),
            BattleRoyalVictoryCount = Line(box, 1, 3, SysMessageType.Userprofile_RoyalesWon),
            AchieveNum = goals,
            My = (Widget)goals.Parent!,
        });
    }

    static Label Line(Widget box, int column, int row, SysMessageType word, float valueWidth = 104, int lines = 1)
    {
        const float width = 304;
        var line = box.Group($"{word}", column == 0 ? 40 : 388, 34 - (row * 69), width, 68);
        if (row > 0)
            line.AddChild(new StitchLine("Seam", 0, 34, width));
        line.Label(
            "Word", -width / 2, 0, width - valueWidth - 14, Style.Heavy(18, Palette.RivalShade) with { SmallestShare = 0.83f },
            word, TextAlign.Left, lines: 2);
        var style = Style.Heavy(22, Palette.Ink) with { SmallestShare = 0.7f, LineHeight = 1.3f };
        return line.Label("Value", width / 2, 0, valueWidth, style, "", TextAlign.Right, lines);
    }
}
