/*
 * Builds a challenge target at its anchor in the park, facing the origin. The target itself
 * carries the trigger and the ChallengeTarget component, while its model and balloon hang below a
 * child that ChallengeTarget receives as Main.
 */
using System.Numerics;
using Engine;
using Swingvale;

static class ChallengeTargetFactory
{
    /// <summary>
    /// Half the edge of the cubic trigger, which is 6 wide for every target, whatever the model's
    /// size.
    /// </summary>
    const float Reach = 3;

    /// <summary>Width of the outline around the targets.</summary>
    const float Line = 3;

    /// <summary>Scale of the balloon that carries a target.</summary>
    const float BalloonSize = 1.5f;

    /// <summary>Height above the target's centre at which the balloon's string starts, relative to the target's size.</summary>
    const float Hold = 0.4f;

    public static SceneObject Build(ChallengeObjectType type, string model, float size, ParkData park)
    {
        // The type's name is also the anchor's name, so the park needs an anchor for it.
        var target = new SceneObject(type.ToString()) { LocalPosition = park.GetPosition(type.ToString()) };
        target.LookAt(Vector3.Zero);
        var main = target.AddChild(new SceneObject("Main"));
        AddModel(main, "Model/Field/" + model, size);
        AddModel(main, "Model/Mission/Balloon_Bat", BalloonSize).LocalPosition = new Vector3(0, size * Hold, 0);
        target.Attach(new ChallengeTarget
        {
            Trigger = target.Attach(new Trigger { HalfSize = new Vector3(Reach) }),
            Type = type,
            Main = main,
            Sound = type == ChallengeObjectType.Clock ? SoundType.Effect_OBJ_symbol_BellTower : SoundType.Effect_InGame_BoxObj,
        });
        return target;
    }

    /// <summary>
    /// Scales only the new child, and gives decals no outline.
    /// </summary>
    static SceneObject AddModel(SceneObject place, string model, float size)
    {
        var figure = place.AddChild(new SceneObject(model) { LocalScale = new Vector3(size) });
        foreach (var mesh in CharacterModelLoader.Find(model).Meshes)
            figure.Attach(new MeshRenderer { Mesh = mesh, Shading = MeshShading.Baked, Outline = mesh.IsDecal ? 0 : Line });
        return figure;
    }
}
