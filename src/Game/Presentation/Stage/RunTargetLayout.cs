using System.Numerics;
using Engine;
using Swingvale;

/// <summary>Builds the things that only the challenge has, each at its place in the park.</summary>
static class RunTargetLayout
{
    const float Reach = 3;

    public static SceneObject Build(ChallengeObjectType type, string model, float size, ParkDescription park)
    {
        var place = type.ToString();
        var thing = new SceneObject(place) { LocalPosition = park.Place(place) };
        thing.LookAt(Vector3.Zero);
        var main = thing.AddChild(new SceneObject("Main"));
        var figure = main.AddChild(new SceneObject(model) { LocalScale = new Vector3(size) });
        foreach (var mesh in FigureModels.Find("Model/Field/" + model).Meshes)
            figure.Attach(new MeshVisual { Mesh = mesh, Shading = Shading.Baked });
        thing.Attach(new RunTarget
        {
            Trigger = thing.Attach(new Trigger { Extent = new Vector3(Reach) }),
            Type = type,
            Main = main,
            Sound = type == ChallengeObjectType.Clock ? SoundType.Effect_OBJ_symbol_BellTower : SoundType.Effect_InGame_BoxObj,
        });
        return thing;
    }
}
