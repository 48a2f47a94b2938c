using System.Numerics;
using Engine;

static class LoadingScreenLayout
{
    const int Depth = 29000;

    [Template("Manager/LoadingManager")]
    static SceneObject Build()
    {
        var screen = new Panel("Loading", depth: Depth);
        screen.Attach(new Touchable());
        screen.Width = 4000;
        screen.Height = ScreenSpace.Height;
        var back = screen.AddChild(new Image("Back", "", 0, 0, 2000, ScreenSpace.Height));
        back.SetPicture("Texture/Screen/Night");
        back.Attach(new ScreenFill());
        var match = Match(screen);
        var gauge = screen.Gauge("Gauge", 0, -298, 760, "L", "sun", hasFigures: false);
        var wheel = screen.Sprite("Pinwheel", "pinwheel_L", 0, 90);
        wheel.TurnTo(new(0, 0, -360), 2.4f).Loop();
        const float iconSize = 36, beforeWords = iconSize + 20;
        var tip = screen.Group("Tip", 0, -374);
        var icon = tip.Sprite("Icon", "sign_info", 0, 0, iconSize, iconSize);
        var words = tip.Label("Text", beforeWords / 2, 0, 1120, Style.TextLight with { Size = 27 }, "", lines: 2);
        var box = tip.Group("Box");
        tip.Attach(new Snug
        {
            Label = words,
            Frame = box,
            Padding = beforeWords,
            Changed = () => icon.LocalPosition = new Vector3((iconSize - box.Width) / 2, 0, 0),
        });
        screen.Attach(new LoadingScreen
        {
            Wheel = wheel,
            Match = match,
            Gauge = gauge.Bar,
            PercentLabel = screen.Label("Percent", 398, -298, 120, Style.Head, "0%", TextAlign.Left),
            TipIcon = icon,
            TipLabel = words,
            PointLabel = tip.Label("Dots", 0, -40, 100, Style.Head),
        });
        return screen;
    }

    /// <summary>Where it will be played, and who plays: there is time to look at it.</summary>
    static LoadingMatch Match(Panel screen)
    {
        const int most = 4;
        var place = screen.Group("Match", 0, 174);
        place.Hide();
        var frame = place.Frame("Frame", 0, 0, 920, 412, hasSeam: false);
        var name = place.Framed("Name", 0, 204, 220, 52, "ribbon_coral", 460, 70, Style.Heavy(28, Color.White));
        return place.Attach(new LoadingMatch
        {
            Park = frame.ParkWindow("Park", 0, 4, 892, 380),
            ParkName = name,
            Versus = place.Label("Versus", 0, -296, 160, Style.Title with { Size = 64 }, "VS"),
            Players = [.. Enumerable.Range(0, most).Select(i => Player(place, $"Player{i}"))],
        });
    }

    static UIUserInfo Player(Widget place, string name)
    {
        var player = place.Group(name, 0, -296);
        return player.Attach(new UIUserInfo
        {
            PhotoUI = player.Photo("Photo", 0, 0, 136),
            NameLabel = player.Label("Name", 0, -90, 220, Style.Lined(26).ForNames(0.65f)),
        });
    }
}
