using System.Numerics;
using Engine;

/// <summary>Builds pitchers. They are drawn a little larger than batters, to be read from the plate.</summary>
static class PitcherLayout
{
    const float Size = 1.15f;

    /// <summary>
    /// The clay that is seen below him. It is lower than what a ball bounces on: from the plate, a higher mound hides all that is
    /// behind his feet, and he seems to stand on its edge.
    /// </summary>
    const float Ground = 0.04f;

    [Template("Character/Pitcher/{pitcher}")]
    static SceneObject Build(string pitcher)
    {
        var root = new SceneObject(pitcher) { LocalScale = new Vector3(Size) };
        var model = FigureModels.Find($"Model/Pitcher/{pitcher}");
        var figure = root.Attach(new Figure
        {
            Stance = new Vector3(0, (Ground - Pitcher.Place.Y) / Size, 0),
            Model = model,
            ShadowGround = Ground,
        });
        var animator = root.Attach(new Animator { Controller = FigureModels.Controller(pitcher, model, "Stand") });
        root.Attach(new Footwork { Figure = figure, Ground = Ground, Way = new Vector3(0.9f, 0, -0.4f) });
        root.Attach(new Pitcher
        {
            Anim = animator,
            HandDummy = FigureModels.AddJoint(figure, "handDummy"),
            ThrowDummy = FigureModels.AddJoint(figure, "throwDummy"),
        });
        return root;
    }
}
