using System.Numerics;
using Engine;

static class TitleLayout
{
    [Scene("Title")]
    static SceneObject Build()
    {
        var root = new SceneObject("Title");
        root.Attach(new TitleController());
        return root;
    }

    [Template(TitleUI.Path)]
    static SceneObject BuildScreen()
    {
        var screen = new Panel("TitleUI");
        var ground = screen.Sprite("Ground", "", 0, 0, 1600, 900);
        ground.SetPicture(PicturePathExtensions.GetBackdrop(PicturePathExtensions.FirstPark));
        ground.Attach(new FullWindowPicture());
        var players = screen.Group("Players");
        players.AtEdge("Left", -1, 0).Sprite("Picture", "", 260, -10, 520, 880).SetPicture("Texture/Title/PlayersLeft");
        players.AtEdge("Right", 1, 0).Sprite("Picture", "", -260, -10, 520, 880).SetPicture("Texture/Title/PlayersRight");
        var logo = screen.Group("Logo", 0, TitleUI.LogoY);
        var picture = logo.Sprite("Picture", "", 0, 0, 810, 378);
        picture.SetPicture("Texture/Title/Logo");
        picture.Attach(new LogoPulseAnimation());

        var small = new TextStyle(17, Color.White) { Outline = Palette.Ink };
        var plate = screen.Frame("Plate", 0, -318, 640, 136, "night", hasSeam: false);
        var gauge = plate.Gauge("Progress", -43, -22, 486, "L", "sun", hasFigures: false);
        screen.Attach(new TitleUI
        {
            ProgressObject = plate,
            Progress = gauge.Bar,
            Percent = plate.Label("Percent", 286, -22, 80, Style.Bold(24, Color.White), "", TextAlign.Right),
            State = plate.Label("State", -286, 22, 572, new(23, Palette.Cream), "", TextAlign.Left),
            Num = plate.Label("Num", 286, 22, 170, Style.Bold(20, Palette.Sun), "", TextAlign.Right),
            Version = screen.AtEdge("Corner", 1, 1).Label(
                "Version", -24, -28, 400, small, Global.Instance.Version, TextAlign.Right),
            Logo = logo,
            Players = players,
        });
        return screen;
    }

    sealed class LogoPulseAnimation : Component
    {
        protected override void OnShown()
        {
            Owner.LocalScale = new Vector3(0.98f);
            Owner.ScaleTo(1.02f, 1.4f).With(Ease.SineInOut).Loop(backAndForth: true);
        }
    }
}
