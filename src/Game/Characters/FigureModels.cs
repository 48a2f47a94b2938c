using System.Numerics;
using Engine;

/// <summary>Finds models and clips of figures, and hangs things on their joints.</summary>
static class FigureModels
{
    public static Model Find(string path) => App.Current.Assets.FindModel(path)
        ?? throw new KeyNotFoundException($"There is no model \"{path}\".");

    /// <summary>Figures of one build share their clips.</summary>
    public static PoseClip[] ClipsOf(Model model) => model.ClipsFrom.Length == 0 ? model.Clips : Find(model.ClipsFrom).Clips;

    public static AnimatorController Controller(string name, Model model, string first)
    {
        var clips = ClipsOf(model);
        return new(name, clips.OrderBy(clip => clip.Name != first)
            .Select(clip => new AnimationState(clip) { Next = FollowerOf(clip, clips)?.Name }));
    }

    /// <summary>
    /// Nobody freezes when a gesture is over: some go on in a loop of their own, as "Lobby_Victory" in "Lobby_Victory_On", the
    /// others end where waiting begins.
    /// </summary>
    static PoseClip? FollowerOf(PoseClip clip, PoseClip[] clips)
    {
        if (clip.Loops || !clip.Name.StartsWith("Lobby_", StringComparison.Ordinal))
            return null;
        return Named(clip.Name + "_On") ?? Named("Lobby_Idle");

        PoseClip? Named(string name) => Array.Find(clips, other => other.Name == name);
    }

    /// <summary>An empty object that moves with a joint, for others to hang on.</summary>
    public static SceneObject AddJoint(Figure figure, string joint)
    {
        var holder = new SceneObject(joint);
        figure.Carry(holder, joint);
        return holder;
    }
}
