using System.Numerics;
using Engine;

/// <summary>Builds pitchers. They are drawn a little larger than batters, to be read from the plate.</summary>
static class PitcherLayout
{
    const float Size = 1.15f;

    [Template("Character/Pitcher/{pitcher}")]
    static SceneObject Build(string pitcher)
    {
        var root = new SceneObject(pitcher) { LocalScale = new Vector3(Size) };
        var model = FigureModels.Find($"Model/Pitcher/{pitcher}");
        var figure = root.Attach(new Figure { Model = model, ShadowGround = BallPark.MoundHeight });
        var animator = root.Attach(new Animator { Controller = FigureModels.Controller(pitcher, model, "Stand") });
        root.Attach(new Footwork { Figure = figure, Ground = BallPark.MoundHeight, Way = new Vector3(0.9f, 0, -0.4f) });
        root.Attach(new Pitcher
        {
            Anim = animator,
            HandDummy = FigureModels.AddJoint(figure, "handDummy"),
            ThrowDummy = FigureModels.AddJoint(figure, "throwDummy"),
        });
        return root;
    }
}
