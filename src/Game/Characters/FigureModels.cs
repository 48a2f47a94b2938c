using System.Numerics;
using Engine;

/// <summary>Finds models and clips of figures, and hangs things on their joints.</summary>
static class FigureModels
{
    public static Model Find(string path) => App.Current.Assets.FindModel(path)
        ?? throw new KeyNotFoundException($"There is no model \"{path}\".");

    /// <summary>Figures of one build share their clips.</summary>
    public static PoseClip[] ClipsOf(Model model) => model.ClipsFrom.Length == 0 ? model.Clips : Find(model.ClipsFrom).Clips;

    public static AnimatorController Controller(string name, Model model, string first) => new(name,
        ClipsOf(model).OrderBy(clip => clip.Name != first).Select(clip => new AnimationState(clip)));

    /// <summary>An empty object that moves with a joint, for others to hang on.</summary>
    public static SceneObject AddJoint(Figure figure, string joint)
    {
        var holder = new SceneObject(joint);
        figure.Carry(holder, joint);
        return holder;
    }
}
