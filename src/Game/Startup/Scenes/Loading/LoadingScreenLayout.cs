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
        var wheel = screen.Sprite("Pinwheel", "pinwheel_L", 0, 90);
        wheel.TurnTo(new(0, 0, -360), 2.4f).Loop();
        var gauge = screen.Gauge("Gauge", 0, -210, 720, "L", "sun", hasFigures: false);
        var tip = screen.Group("Tip", 0, -310);
        var icon = tip.Sprite("Icon", "sign_info", 0, 0, 36, 36);
        var words = tip.Label("Text", 0, 0, 1040, Style.TextLight, "", lines: 2);
        var box = tip.Group("Box");
        tip.Attach(new Snug
        {
            Label = words,
            Frame = box,
            Padding = 80,
            Changed = () => icon.LocalPosition = new Vector3(-box.Width / 2, 0, 0),
        });
        screen.Attach(new LoadingScreen
        {
            Gauge = gauge.Bar,
            PercentLabel = screen.Label("Percent", 0, -155, 200, Style.Head, "0%"),
            TipIcon = icon,
            TipLabel = words,
            PointLabel = tip.Label("Dots", 0, -44, 100, Style.Head),
        });
        return screen;
    }
}
