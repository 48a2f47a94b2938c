using System.Numerics;
using Engine;

static class LobbyHomeLayout
{
    const int MostParks = 5;

    [Scene("Lobby")]
    static SceneObject Build()
    {
        var root = new SceneObject("Lobby");
        root.Attach(new LobbyController());
        return root;
    }

    /// <summary>The figure stands left, the way into the match right.</summary>
    [Template("UI/Prefabs/LobbyUI/LobbyHomeUI")]
    static SceneObject BuildHome()
    {
        var screen = new Panel("LobbyHomeUI");
        var ground = screen.Sprite("Ground", "", 0, 0, 1600, 900);
        ground.Attach(new ScreenFill());
        var left = screen.AtEdge("Left", -1, 0);
        var right = screen.AtEdge("Right", 1, 0);
        left.Sprite("Stage", "stage_tangerine", 452, -284);
        var batter = left.Batter("Batter", 0, 0, 900, 1000);
        batter.MoveTo(452, -302, 0.75f);

        var plate = left.Sprite("Plate", "plate_night", 236, 388, 240, 84);
        var name = plate.Label("NickName", -86, 17, 190, Style.Heavy(24, Color.White).ForNames(0.6f), "", TextAlign.Left);
        plate.Sprite("Trophy", "ico_trophy", -68, -18, 34, 34);
        var trophies = plate.Label("Trophies", -46, -18, 140, Style.Heavy(20, Palette.Sun), "", TextAlign.Left);
        var gold = right.Chip("Gold", -632, 392, 236, "ico_gold");
        var jewel = right.Chip("Jewel", -368, 392, 200, "ico_dia");
        var card = Card(right, out var start);
        screen.Attach(new LobbyHomeUI
        {
            Ground = ground,
            Batter = batter,
            Photo = left.Photo("Photo", 70, 386, 104),
            NickName = name,
            Trophies = trophies,
            Gold = gold,
            Jewel = jewel,
            Coins = screen.AddChild(new Panel("Coins", depth: 5)).Attach(new CoinFlight()),
            BtnOption = right.RoundButton("Options", -56, 391, "stone", "sign_gear", 64),
            Card = card,
            BtnStart = start,
        });
        return screen;
    }

    static ParkCard Card(Widget right, out Button start)
    {
        var card = right.Frame("Card", -364, 20, 630, 500, hasSeam: false);
        var window = card.Group("Window", 0, 86, 590, 290);
        var picture = window.AddChild(new Image("Picture", "", 0, 0, 578, 288));
        window.Sprite("Line", "box_line_white", 0, 0, 586, 296).Color = Palette.Ink;
        window.Label("Mode", -262, 96, 330, Style.Title, SysMessageType.Mode_Duel, TextAlign.Left);
        var name = window.Label("Name", -262, 38, 380, Style.LabelLined, "", TextAlign.Left);
        window.Sprite("Trophy", "q_trophy", 156, 100, 62, 62);
        var trophy = window.Label("WinTrophy", 194, 98, 90, Style.Head, "", TextAlign.Left);

        start = card.Button("Start", 0, -156, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 328);
        start.Face.Sound = "Sound/FX/UI_Common_PlayButton";
        return card.Attach(new ParkCard
        {
            Picture = picture,
            ParkName = name,
            WinTrophy = trophy,
            EntranceFee = Amount(card, "Entry", -238, SysMessageType.SelectChannel_EntranceFee),
            WinGold = Amount(card, "Prize", 238, SysMessageType.SelectChannel_Prize),
            BtnBefore = card.RoundButton("Before", -315, 86, "sun", "sign_back", 66),
            BtnNext = card.RoundButton("Next", 315, 86, "sun", "sign_next", 66),
            PageMarks = window.PageMarks("Pages", 0, -124, MostParks),
        });
    }

    static Label Amount(Widget card, string name, float x, SysMessageType caption)
    {
        card.Label(name, x, -130, 124, Style.Heavy(18, Palette.Ink), caption);
        var line = card.Group(name + "Line", x, -166, 124, 40);
        line.Attach(new LineUp { Gap = 6 });
        line.Sprite("Coin", "ico_gold", 0, 0, 36, 36);
        return line.Label("Amount", 0, 0, 0, Style.Heavy(24, Palette.RivalShade));
    }
}
