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

    [Template("UI/Prefabs/Title")]
    static SceneObject BuildScreen()
    {
        var screen = new Panel("Title");
        var ground = screen.Sprite("Ground", "", 0, 0, 1600, 900);
        ground.SetPicture("Texture/StadiumImage/BG_Windmill");
        ground.Attach(new ScreenFill());
        var logo = screen.AddChild(new Image("Logo", "", 0, 70, 900, 420));
        logo.SetPicture("Texture/Title/Logo");
        logo.Attach(new Swaying());
        screen.Gauge("Progress", 0, -280, 560, "L", "sun", hasFigures: false);
        return screen;
    }

    /// <summary>The logo breathes while it waits.</summary>
    sealed class Swaying : Component
    {
        protected override void OnShown()
        {
            Owner.LocalScale = new Vector3(0.98f);
            Owner.ScaleTo(1.02f, 1.4f).With(Ease.SineInOut).Loop(backAndForth: true);
        }
    }
}
