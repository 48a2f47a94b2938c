using Engine;

static class PlayCardLayout
{
    const int MostParks = 5;

    public static PlayCard Build(Widget parent, float x, float y)
    {
        var card = parent.Group("Card", x, y, 628, PlayCard.Height);
        var back = card.Frame("Back", 0, 0, 628, PlayCard.Height, hasSeam: false);
        var window = card.ParkWindow("Window", 0, PlayCard.WindowY, 588, PlayCard.WindowHeight, PlayCard.EmptySky);
        var front = card.Group("Front", 0, PlayCard.WindowY);
        var (left, right, foot) = (front.Group("LeftHead"), front.Group("RightHead"), front.Group("Foot"));
        left.Label("Mode", -262, 100, 330, Style.Title, SysMessageType.Mode_Duel, TextAlign.Left);
        var name = left.Label("Name", -262, 42, 380, Style.Lined(20), "", TextAlign.Left);
        right.Sprite("Trophy", "q_trophy", 156, 104, 62, 62);
        var trophy = right.Label("WinTrophy", 194, 102, 90, Style.Head, "", TextAlign.Left);

        card.Label("Prize", -236, -134, 124, Style.Heavy(18, Palette.Ink), SysMessageType.SelectChannel_Prize);
        var prize = card.Group("PrizeLine", -236, -168, 130, 40);
        prize.Attach(new LineUp { Gap = 6 });
        prize.Sprite("Coin", "ico_gold", 0, 0, 36, 36);

        var start = card.Button("Start", 0, -156, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 328);
        start.Face.Sound = MenuSounds.Play;
        var modes = card.TileButton("Modes", 236, -156, 120, 100, "tile_night");
        modes.Content.Sprite("Royale", "q_royale", -26, 16, 52, 52);
        modes.Content.Sprite("Challenge", "q_challenge", 26, 16, 52, 52);
        modes.Content.Label("Word", 0, -28, 104, Style.Heavy(19, Color.White), SysMessageType.MainLobby_Modes);
        return card.Attach(new PlayCard
        {
            Back = back,
            Window = window,
            LeftHead = left,
            RightHead = right,
            ParkName = name,
            WinTrophy = trophy,
            WinGold = prize.Label("Amount", 0, 0, 0, Style.Heavy(24, Palette.RivalShade)),
            EntranceFee = start.AddPrice("ico_gold"),
            BtnStart = start,
            PlayEffect = Twinkle.Build(start.Content, start.Width, start.Height, 44),
            BtnModes = modes,
            IsRewardObject = modes.Content.GiftMark(56, 46),
            BtnBefore = card.RoundButton("Before", -282, PlayCard.ArrowY, "sun", "sign_back", 66),
            BtnNext = card.RoundButton("Next", 282, PlayCard.ArrowY, "sun", "sign_next", 66),
            Foot = foot,
            PagesBack = foot.Sprite("PagesBack", "chip_night", 0, -122, 0, 30),
            PageMarks = foot.PageMarks("Pages", 0, -122, MostParks),
        });
    }
}
