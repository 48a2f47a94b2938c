using Engine;

static class LoadingScreenLayout
{
    const int Depth = 29000;

    [Template("Manager/LoadingManager")]
    static SceneObject Build()
    {
        var screen = new Panel("Loading", depth: Depth);
        screen.Attach(new Touchable());
        screen.Attach(new CustomUISize { ResizeType = ResizeType.Down });
        screen.Width = screen.Height = UIManager.CoverSize;
        var back = screen.AddChild(new Image("Back", "", 0, 0, 2000, ScreenSpace.Height));
        back.SetPicture("Texture/Screen/Night");
        back.Attach(new FullWindowPicture());
        var match = Match(screen, back);
        var gauge = screen.Gauge("Gauge", 0, -298, 760, "L", "sun", hasFigures: false);
        screen.Label("Percent", 398, -298, 120, Style.Head, "", TextAlign.Left).Attach(new ProgressLabel { Bar = gauge.Bar });
        var wheel = screen.Sprite("Pinwheel", "pinwheel_L", 0, 90);
        wheel.TurnTo(new(0, 0, -360), 2.4f).Loop();
        screen.Attach(new LoadingScreen
        {
            Wheel = wheel,
            Match = match,
            Gauge = gauge.Bar,
            TipLabel = screen.Label("Tip", 0, -376, 1120, Style.TextLight with { Size = 27 }, "", lines: 2),
            PointLabel = screen.Label("Dots", 0, -414, 100, Style.Head),
        });
        return screen;
    }

    static LoadingScreenMatchPanel Match(Panel screen, Image back)
    {
        const int most = 4;
        const float bandHeight = 248, edge = bandHeight - (ScreenSpace.Height / 2), deep = UIManager.CoverSize / 2;
        var place = screen.Group("Match");
        place.Hide();
        var figures = Enumerable.Range(0, most).Select(i => place.Group($"Figure{i}")).ToArray();
        place.AddChild(new Image("Band", "white", 0, edge - (deep / 2), 4000, deep) { Color = Palette.Night });
        place.AddChild(new Image("Edge", "white", 0, edge, 4000, 6) { Color = Palette.Ink });
        place.AddChild(new StitchedDivider("Stitches", 0, edge - 14, 4000));
        return place.Attach(new LoadingScreenMatchPanel
        {
            Park = back,
            ParkNameLabel = place.FramedLabel(
                "Name", 0, 330, 300, 76, "ribbon_coral", 620, 100, Style.Outlined(42) with { Shadow = 0.09f }),
            Versus = place.Label("Versus", 0, 20, 260, Style.Celebration with { Size = 110 }, "VS"),
            Players = [.. figures.Select(figure => Player(place, figure, edge))],
        });
    }

    static LoadingScreenPlayerCard Player(Widget place, Widget card, float edge)
    {
        var paper = card.Frame("Paper", 0, 0, 0, 0, hasSeam: false);
        var ground = card.AddChild(new Image("Ground", "", 0, 0, 0, 0) { Corner = 18 });
        var line = card.Sprite("Line", "box_line_white");
        line.Color = Palette.Ink;
        return card.Attach(new LoadingScreenPlayerCard
        {
            Floor = edge,
            Paper = paper,
            Ground = ground,
            Line = line,
            Picture = card.AddChild(new Image("Picture", "", 0, 0, 0, 0)),
            Name = place.FramedLabel(
                card.Name + "Name", 0, edge, 150, 50, "tag_night", 240, 44, Style.Outlined(28).ForNames(0.65f)),
        });
    }
}
