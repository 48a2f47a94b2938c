using Engine;

static class TournamentMatchingPopupLayout
{
    const float PanelWidth = 600, TitleWidth = PanelWidth - 50;

    static readonly TextStyle gold = Style.Outlined(60) with { LowerColor = Palette.Sun, Slant = 0.08f, Shadow = 0.13f };

    [Template(TournamentMatchingPopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("TournamentMatchingPopupUI", depth: 14);
        screen.CoverWorld();
        var (ground, confetti, own, other) = screen.VersusBackground();

        var middle = screen.AddChild(new Panel("Middle", depth: 15));
        var front = screen.AddChild(new Panel("Front", depth: 16));
        var head = middle.Group("Head");
        var frame = head.Frame("Park", 0, 372, 276, 112, hasSeam: false);
        var prize = middle.Group("Prize");
        prize.AddChild(new Image("Glow", "glow", 0, -214, 460, 460) { Color = Palette.SunLight, Alpha = 0.8f });
        var emblem = middle.VersusEmblem(36);
        emblem.Owner.LocalScale = new(0.78f);
        var cup = prize.Picture("Cup", 0, -190, 186);
        prize.Label("Caption", 0, -396, 240, Style.Outlined(23), SysMessageType.Tournament_Prize);
        screen.Attach(new TournamentMatchingPopupUI
        {
            Background = ground,
            My = front.AtEdge("Left", -1, -1).VersusPlayerPanel(own, isOwn: true, 140, 76, 160),
            Opp = front.AtEdge("Right", 1, -1).VersusPlayerPanel(other, isOwn: false, -300, 76, 160),
            MatchInfo = head,
            BackTexture = frame.CroppedPicture("Picture", 0, 0, 262, 98),
            Ribbon = head.CupRibbon(288, 330, 56),
            RoundNameLabel = head.Label("Round", 0, 226, 420, Style.Title with { Size = 38 }),
            VS = emblem,
            Prize = prize,
            PrizeCup = cup,
            RewardGold = prize.Label("Amount", 0, -328, 360, gold),
            Result = Result(middle, confetti),
            Coins = front.AddChild(new Panel("Coins", depth: 17)).Attach(new FlyingCoins()),
        });
        return screen;
    }

    static CupResultPanel Result(Panel middle, ParticleWidget confetti)
    {
        var box = middle.Group("Result");
        var glow = box.Sprite("Glow", "glow", 0, 0, 0, 0);
        glow.Color = Palette.SunLight;
        var stage = box.Sprite(
            "Stage", "stage_tangerine", TournamentMatchingPopupUI.LoneCupX, TournamentMatchingPopupUI.LoneStageY, 420, 98);
        var cup = box.Picture("Cup", 0, 0, 0);
        var panel = box.Frame("Panel", 0, -98, PanelWidth, 350, hasSeam: false);
        var upper = panel.Group("Upper");
        var gain = upper.Group("Gain");
        gain.Label("Prize", 0, -36, 300, Style.Bold(22, Palette.Ink), SysMessageType.Tournament_Prize);
        var line = gain.Group("Gold", 0, -98, 540, 100);
        line.Attach(new HorizontalStack { Gap = 14 });
        line.Picture("Pile", 0, 0, 120).SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
        var wheel = gain.Spinner("Waiting", 0, -98, 84);
        var doubleButton = panel.Button("Double", 0, -94, ButtonLook.Confirm, SysMessageType.Tournament_DoubleReward, width: 400);
        var row = doubleButton.Content.Group("Row", 0, 0, 360, 68);
        row.Attach(new HorizontalStack { Gap = 14 });
        row.Sprite("Film", "sign_film", 0, 0, 44, 44);
        row.AddChild(doubleButton.Caption);
        var next = box.Button("Next", 0, 0, ButtonLook.Confirm, SysMessageType.Match_NextRival, width: 340);
        return box.Attach(new CupResultPanel
        {
            Confetti = confetti,
            Cup = cup,
            Glow = glow,
            Pedestal = stage,
            Title = box.Label("Title", 0, 152, TitleWidth, Style.Celebration with { MinScale = 0.6f }),
            Panel = panel,
            BoxExplain = box.Label("Text", 0, 0, 560, Style.Message, "", lines: 2),
            RoundProgress = CupRoundProgressLayout.Build(box, 384),
            UpperEdge = upper,
            Score = upper.FramedLabel("Score", 0, 0, 220, 42, "plate_night", 400, 52, Style.Bold(28, Palette.Sun)),
            Records = [.. Enumerable.Range(0, 3).Select(i => upper.PrizeTile($"{i}", (i - 1) * CupResultPanel.TileStep, -158))],
            PrizeWidgets = gain,
            Waiting = wheel,
            Gold = line.Label("Amount", 0, 0, 0, gold),
            BonusGold = line.Tag("Bonus", 0, 0, 208, tilt: 4),
            BtnCF = doubleButton,
            BtnExit = box.Button("Exit", 0, 0, ButtonLook.Main, SysMessageType.Match_Exit, width: 250),
            BtnNext = next,
            NextMatchTimeLabel = next.AddPrice("sign_clock"),
        });
    }
}
