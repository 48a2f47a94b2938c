using Engine;

static class DuelStartPanelLayout
{
    const int MostParks = 5;
    const float Width = 628, Height = 460, WindowY = 66;

    const float ArrowX = 282, ArrowY = 62;

    /// <summary>The share of a ballpark's picture that can be cropped at the top, where there is only sky.</summary>
    const float EmptySky = 0.1f;

    public static DuelStartPanel Build(Widget parent, float x, float y)
    {
        var card = parent.Group("Card", x, y, Width, Height);
        card.Frame("Back", 0, 0, Width, Height, hasSeam: false);
        var window = card.CroppedPicture("Window", 0, WindowY, 588, 300, EmptySky);
        var front = card.Group("Front", 0, WindowY);
        front.Label("Mode", -262, 106, 330, Style.Title, SysMessageType.Mode_Duel, TextAlign.Left);
        var name = front.Label("Name", -262, 52, 380, Style.Outlined(20), "", TextAlign.Left);
        var gain = front.Group("Gain", 182, 106, 160, 62);
        gain.Attach(new HorizontalStack { Gap = 6, Align = TextAlign.Right });
        gain.Sprite("Trophy", "q_trophy", 0, 2, 62, 62);

        card.Label("Prize", -236, -134, 124, Style.Bold(18, Palette.Ink), SysMessageType.SelectChannel_Prize);
        var prize = card.Group("PrizeLine", -236, -168, 130, 40);
        prize.Attach(new HorizontalStack { Gap = 6 });
        prize.Sprite("Coin", "ico_gold", 0, 0, 36, 36);

        var start = card.Button("Start", 0, -156, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 328);
        start.Face.Sound = MenuSounds.Play;
        var modes = card.TileButton("Modes", 236, -156, 120, 100, "tile_night");
        modes.Content.Sprite("Royale", "q_royale", -26, 16, 52, 52);
        modes.Content.Sprite("Challenge", "q_challenge", 26, 16, 52, 52);
        modes.Content.Label("Word", 0, -28, 104, Style.Bold(19, Color.White), SysMessageType.MainLobby_Modes);
        return card.Attach(new DuelStartPanel
        {
            ParkPicture = window,
            ParkNameLabel = name,
            WinTrophy = gain.Label("WinTrophy", 0, 0, 0, Style.Head),
            WinGold = prize.Label("Amount", 0, 0, 0, Style.Bold(24, Palette.OpponentShade)),
            EntranceFee = start.AddPrice("ico_gold"),
            StartButton = start,
            PlayEffect = SparkleEffect.Build(start.Content, start.Width, start.Height, 44),
            ModesButton = modes,
            IsRewardObject = modes.Content.GiftMark(56, 46),
            PreviousButton = card.RoundButton("Before", -ArrowX, ArrowY, "sun", "sign_back", 66),
            BtnNext = card.RoundButton("Next", ArrowX, ArrowY, "sun", "sign_next", 66),
            PagesBack = front.Sprite("PagesBack", "chip_night", 0, -122, 0, 30),
            PageMarks = front.PageMarks("Pages", 0, -122, MostParks),
        });
    }
}
