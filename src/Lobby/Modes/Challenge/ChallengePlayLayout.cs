using Engine;

/// <summary>The layout of today's challenge: the batters on the left, the day's gold and the play button on the right.</summary>
static class ChallengePlayLayout
{
    const int Batters = 5;

    const float GoldY = -223, RunY = -362;

    const float CardsY = -348;

    public static ChallengeDailyPlay Build(Panel front, Widget day)
    {
        const float statsX = -428, nameY = 168;
        var play = front.Group("Play");
        var run = play.Group("Run", ChallengePopupLayout.Right, RunY);
        var start = run.Button("Start", 0, 0, ButtonLook.Main, SysMessageType.Common_Play, ButtonSize.L, 520);
        start.Face.Sound = MenuSounds.Play;
        var price = start.AddPrice("ico_gold");
        day.AddChild(new StitchedDivider("Line", 0, GoldY + 45, ChallengePopupLayout.PanelWidth - 60));
        var bonus = ChallengeGoldBuffLayout.Build(day, 278, GoldY, out var ladder, out var steps);
        return play.Attach(new ChallengeDailyPlay
        {
            Cards =
            [
                .. Enumerable.Range(0, Batters).Select(
                    i => Card(play, $"Card{i}", ChallengePopupLayout.Left + ((i - 2) * 140))),
            ],
            BatterName = play.Label(
                "Name", statsX, nameY, 360, Style.Title with { Size = 44, MinScale = 0.5f }, "", TextAlign.Left),
            StatLabels = play.StatLines(statsX, nameY - 78, 66),
            PlayBtn = start,
            Price = price,
            PriceIcon = (Image)price.Parent!.Find("Coin")!,
            VideoButton = Video(run),
            NextRankPointsLabel = play.Label(
                "Aim", statsX, -200, 350,
                Style.Outlined(30) with { Color = Palette.Sun, MinSingleLineScale = 0.95f, MinScale = 0.7f }, "", TextAlign.Left,
                lines: 2),
            RunsUsedUpLabel = UsedUp(run),
            GoldToday = GoldToday(day),
            BonusLabel = bonus,
            BonusGauge = ladder,
            Buffs = steps,
        });
    }

    static Button Video(Widget run)
    {
        const float film = 40, width = 270, room = width - film - 58;
        var video = run.Button(
            "Video", (ChallengePopupLayout.PanelWidth - width) / 2, 0, ButtonLook.Confirm, SysMessageType.Challenge_WatchVideo,
            ButtonSize.M, width);
        video.Content.Sprite("Film", "sign_film", 42 - (width / 2), 0, film, film);
        video.Caption.Width = room;
        video.Caption.LocalPosition = new((film / 2) + 4, 0, 0);
        return video;
    }

    static Label UsedUp(Widget run)
    {
        var over = run.Frame("UsedUp", 0, 6, ChallengePopupLayout.PanelWidth, 120, hasSeam: false);
        over.CoachInPark(-268, 2, 238, 94, 88);
        return over.Label("Words", 128, 2, 500, Style.Bold(28, Palette.Ink) with { MinScale = 0.7f }, lines: 2);
    }

    /// <summary>Builds the bar with the gold earned today. The gold per day is limited.</summary>
    static Gauge GoldToday(Widget day)
    {
        const float x = -30, width = 304;
        day.Label(
            "Today", -374, GoldY, 156, Style.Bold(22, Palette.Ink) with { MinScale = 0.7f },
            SysMessageType.Challenge_GoldToday, TextAlign.Left, lines: 2);
        var gauge = day.Gauge("GoldToday", x, GoldY, width, "XL", "sun");
        day.Sprite("Coin", "ico_gold", x - (width / 2), GoldY, 54, 54);
        return gauge;
    }

    static ChallengeCard Card(Widget play, string name, float x)
    {
        const float width = 128, height = 152;
        var button = play.TileButton(name, x, CardsY, width, height, "c_card_normal");
        var face = button.Content;
        var art = face.Sprite("Art", "", 0, 13, 108, 108);
        face.Sprite("Band", "card_name", 0, -54, width + 8, 34);
        var disc = face.Sprite("Disc", "level_disc", 10 - width / 2, height / 2 - 10, 38, 38);
        return button.Attach(new ChallengeCard
        {
            Button = button,
            Art = art,
            NameLb = face.Label("Name", 0, -54, width - 4, Style.Bold(17, Palette.Ink) with { MinScale = 0.75f }),
            LevelDisc = disc,
            Level = disc.Label("Level", 0, 0, 34, Style.Bold(17, Palette.Ink)),
            Padlock = face.LockMark("Padlock", 10 - width / 2, height / 2 - 10),
            SelectionMark = face.Sprite("Mark", "mark_used", width / 2 - 24, height / 2 - 16, 36, 36),
        });
    }
}
