using System.Numerics;
using Engine;

/// <summary>The layout of the screen before and after a duel, with one player on each side.</summary>
static class LobbyBattlePopupLayout
{
    const float ExitY = -378;

    [Template(LobbyBattlePopupUI.Path)]
    static SceneObject Build()
    {
        var screen = new Panel("LobbyBattlePopupUI", depth: 10);
        screen.CoverWorld();
        var (ground, confetti, own, other) = screen.VersusBackground();
        var light = other.View.Parent!.AddChild(new Image("Light", "glow", -304, 560, 1000, 1000) { Alpha = 0.7f });
        light.MoveToBack();
        light.Attach(new PulseAnimation());

        var middle = screen.AddChild(new Panel("Middle", depth: 11));
        var front = screen.AddChild(new Panel("Front", depth: 12));
        var park = Park(middle);
        var emblem = middle.VersusEmblem(78);
        var pot = Pot(middle);
        var result = Result(middle, confetti);
        var left = front.AtEdge("Left", -1, -1);
        var right = front.AtEdge("Right", 1, -1);
        var corner = front.AtEdge("Corner", -1, 1);
        var my = AddStakeLabel(left.VersusPlayerPanel(own, isOwn: true, 528, -20, 128));
        screen.Attach(new LobbyBattlePopupUI
        {
            Background = ground,
            My = my,
            Opp = AddStakeLabel(right.VersusPlayerPanel(other, isOwn: false, -656, -20, 128)),
            StadiumTexture = park,
            VS = emblem,
            Prize = pot,
            Result = result,
            SearchPanel = Search(right, light),
            BtnBack = corner.RoundButton("Back", 62, -58, "sun", "sign_back", 64),
            EmoticonBtn = front.EmoticonButton(-188, ExitY),
            TrophyMax =
                (Widget)my.Plate.TrophiesLabel.Parent!.Tag("TrophyMax", 0, 0, 90, SysMessageType.Common_Max, tilt: 0).Parent!,
            RewardBoxNone = BoxesFullNote(left),
            Coins = front.AddChild(new Panel("Coins", depth: 13)).Attach(new FlyingCoins()),
        });
        return screen;
    }

    static VersusPlayerPanel AddStakeLabel(VersusPlayerPanel side)
    {
        side.GoldObject.Label("Word", 0, 40, 150, Style.Outlined(20), SysMessageType.Match_Entry);
        return side;
    }

    /// <summary>Creates the note that the player has no space for another reward box.</summary>
    static Widget BoxesFullNote(Widget left)
    {
        var note = left.FramedLabel(
            "RewardBoxNone", 592, VersusWidgetExtensions.PlateY + 92, 128, 40, "tag_night", 124, 28,
            Style.NoteLight with { LineHeight = 1.3f }, SysMessageType.Match_BoxesFull, verticalPadding: 24);
        note.Lines = 2;
        return (Widget)note.Parent!;
    }

    static ParkNameplate Park(Panel middle)
    {
        var park = middle.Group("Park", 0, 372);
        var frame = park.Frame("Frame", 0, 0, 276, 112, hasSeam: false);
        var picture = frame.Sprite("Picture", "", 0, 0, 256, 92);
        frame.Sprite("Line", "box_line_white", 0, 0, 260, 96).Color = Palette.Ink;
        var name = park.FramedLabel("Name", 0, -66, 0, 38, "tag_night", 300, 44, Style.LabelLight);
        return park.Attach(new ParkNameplate { Picture = picture, CaptionLabel = name });
    }

    static PrizeGoldPile Pot(Panel middle)
    {
        var pot = middle.Group("Pot", 0, -214);
        pot.AddChild(new Image("Glow", "glow", 0, 0, 460, 460) { Color = Palette.SunLight, Alpha = 0.8f });
        var pile = pot.Sprite("Gold", "", 0, 6, 220, 220);
        pile.SetPicture(Common.GetItemResource(ItemKind.Gold, 0));
        pot.Label("Prize", 0, -182, 240, Style.Outlined(23), SysMessageType.SelectChannel_Prize);
        return pot.Attach(new PrizeGoldPile
        {
            Pile = pile,
            RewardGold = pot.Label(
                "Amount", 0, -114, 360, Style.Outlined(60) with { LowerColor = Palette.Sun, Slant = 0.08f, Shadow = 0.13f }),
        });
    }

    static OpponentSearchPanel Search(Widget right, Widget light)
    {
        const float height = 206, dots = 20;
        var panel = right.Frame("Searching", -318, 26 + (height / 2), 580, height, "night", hasSeam: false);
        var roll = panel.Group("Roulette", 0, 13);
        roll.LocalScale = new(0.8f);
        var tiles = Enumerable.Range(0, RollingPortraits.Faces).Select(i => roll.Photo($"{i}", 0, 0, 112, "rival")).ToArray();
        var reel = panel.Group("Reel").Attach(
            new RouletteComponent { Content = roll, Step = RollingPortraits.Distance, Direction = Vector3.UnitX, Speed = 2.4f });
        var plate = panel.Sprite("Plate", "plate_night", 0, height / 2, 440, 50);
        var text = plate.Label(
            "Matching", -dots / 2, 0, 380, Style.Bold(25, Palette.Sun) with { MinScale = 0.7f },
            SysMessageType.Match_Matching);
        var points = plate.Label("Points", 0, 0, 60, Style.Bold(25, Palette.Sun), "", TextAlign.Left);
        points.Attach(new TextWidthPosition { Label = text, Space = 2 });
        var tip = panel.Group("Tip", 0, -64);
        return panel.Attach(new OpponentSearchPanel
        {
            Light = light,
            Portraits = roll.Attach(new RollingPortraits { Roulette = reel, Tiles = tiles }),
            MatchingText = text,
            MatchingTextPoint = points,
            Tip = tip.Attach(new TipBanner { TipLabel = tip.Label("Words", 0, 0, 530, Style.TextLight, lines: 2) }),
        });
    }

    static DuelResultPanel Result(Panel middle, ParticleWidget confetti)
    {
        var box = middle.Group("Result");
        var stars = box.ResultStars();
        var title = box.Label("Title", 0, 236, 640, Style.Celebration);
        var panel = box.Frame("Panel", 0, -74, 600, 424, hasSeam: false);
        var tiles = Enumerable.Range(0, 3).Select(i => panel.PrizeTile($"{i}", (i - 1) * 190, 54)).ToArray();
        var rematch = NextButton("Rematch", SysMessageType.Match_Rematch);
        var nextRival = NextButton("NextRival", SysMessageType.Match_NextRival);
        return box.Attach(new DuelResultPanel
        {
            Stars = stars,
            Confetti = confetti,
            Title = title,
            Panel = panel,
            Score = panel.FramedLabel("Score", 0, 212, 220, 42, "plate_night", 400, 52, Style.Bold(28, Palette.Sun)),
            Prizes = tiles,
            BtnRematch = rematch,
            RematchPriceLabel = rematch.AddPrice("ico_gold"),
            NextOpponentButton = nextRival,
            NextOpponentPriceLabel = nextRival.AddPrice("ico_gold"),
            BtnExit = box.Button("Exit", 0, ExitY, ButtonLook.Plain, SysMessageType.Match_Exit, width: 250),
        });

        Button NextButton(string name, SysMessageType caption) =>
            panel.Button(name, 0, -130, ButtonLook.Main, caption, ButtonSize.L, 550);
    }
}
