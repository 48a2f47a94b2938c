using System.Numerics;
using Engine;

/// <summary>Builds the pitchers. They are slightly larger than batters, so that they are easy to see from the plate.</summary>
static class PitcherFactory
{
    const float Size = 1.15f;

    /// <summary>
    /// Height at which the mound is drawn, in metres. Balls bounce on a higher mound. It isn't drawn, because it would hide the
    /// field behind the pitcher's feet.
    /// </summary>
    const float Ground = 0.04f;

    [Template("Character/Pitcher/{pitcher}")]
    static SceneObject Build(string pitcher)
    {
        var root = new SceneObject(pitcher) { LocalScale = new Vector3(Size) };
        var model = CharacterModelLoader.Find($"Model/Pitcher/{pitcher}");
        var figure = root.Attach(new ModelRenderer
        {
            SkeletonOffset = new Vector3(0, (Ground - Pitcher.MoundPosition.Y) / Size, 0),
            Model = model,
            ShadowGround = Ground,
        });
        var animator = root.Attach(new Animator { Controller = CharacterModelLoader.Controller(pitcher, model, "Stand") });
        root.Attach(new FootstepEffects { ModelVisual = figure, Ground = Ground, DustDirection = new Vector3(0.9f, 0, -0.4f) });
        root.Attach(new Pitcher
        {
            Anim = animator,
            HandDummy = CharacterModelLoader.AddJoint(figure, "handDummy"),
            ThrowDummy = CharacterModelLoader.AddJoint(figure, "throwDummy"),
        });
        return root;
    }
}
