using System.Numerics;
using Engine;

/// <summary>Loads the models and animation clips of figures, and attaches objects to their joints.</summary>
public static class CharacterModelLoader
{
    // Times to blend from the previous pose into a clip, in seconds.
    const float BlendTime = 0.15f;
    const float LongBlendTime = 0.4f; // for the menu animations of batters with an unusual waiting pose
    const float SwingBlendTime = 0.05f;

    public const string Waiting = "Lobby_Idle";

    static readonly string[] bodyTypes = ["Small", "Medium", "Tall"];

    /// <summary>Loads the clips of all body types in the background. Loading them during a match would make it stutter.</summary>
    public static void PreloadClips()
    {
        var assets = App.Current.Assets;
        App.Current.RunInBackground(() =>
        {
            foreach (var bodyType in bodyTypes)
                assets.FindModel("Model/Batter/Clips_" + bodyType);
        });
    }

    public static Model Find(string path) => App.Current.Assets.FindModel(path)
        ?? throw new KeyNotFoundException($"There is no model \"{path}\".");

    /// <summary>Returns the clips of a model. Batters of the same body type share their clips.</summary>
    public static SkeletalAnimationClip[] GetClips(Model model) =>
        model.ClipsFrom.Length == 0 ? model.Clips : Find(model.ClipsFrom).Clips;

    /// <param name="waits">The clip that the figure plays while waiting.</param>
    public static AnimatorController Controller(string name, Model model, string first, string waits = Waiting)
    {
        var clips = GetClips(model);
        var blendTime = waits == Waiting ? BlendTime : LongBlendTime;
        return new(name, clips.Where(clip => clip.Name == waits || !clip.Name.StartsWith(Waiting, StringComparison.Ordinal))
            .Select(clip => (Clip: clip, Name: clip.Name == waits ? Waiting : clip.Name))
            .OrderBy(state => state.Name != first)
            .Select(state => new AnimationState(state.Clip, state.Name)
            {
                Next = FollowerOf(state.Clip, clips)?.Name,
                BlendInTime = IsSwing(state.Name) ? SwingBlendTime : IsForScreens(state.Name) ? blendTime : BlendTime,
                IsFinishedBeforeNext = state.Name == "Pitching",
            }));
    }

    static bool IsForScreens(string clip) => clip.StartsWith("Lobby_", StringComparison.Ordinal);

    /// <summary>Returns whether a clip is a swing. Swings blend in fast, because they meet the ball after 0.083 s.</summary>
    public static bool IsSwing(string clip) => clip.StartsWith("Swing_", StringComparison.Ordinal) && clip.AsSpan().Count('_') > 1
        && !clip.EndsWith("_Return", StringComparison.Ordinal);

    /// <summary>
    /// Returns the clip that follows another one, or null if there is none. Some gestures continue in a loop, such as
    /// "Lobby_Victory" with "Lobby_Victory_On". Other clips lead back to the waiting pose or the stance.
    /// </summary>
    static SkeletalAnimationClip? FollowerOf(SkeletalAnimationClip clip, SkeletalAnimationClip[] clips)
    {
        if (clip.IsLooping || clip.Name == "Swing_Ready")
            return null;
        if (IsSwing(clip.Name))
            return Named(clip.Name.StartsWith("Swing_Miss_", StringComparison.Ordinal) ? "Swing_Miss_Return" : "Swing_Return");
        if (!IsForScreens(clip.Name))
            return Named("Stand_01") ?? Named("Stand");
        return Named(clip.Name + "_On") ?? Named(Waiting);

        SkeletalAnimationClip? Named(string name) => Array.Find(clips, other => other.Name == name);
    }

    /// <summary>Adds an empty object that moves with a joint. Other objects can be attached to it.</summary>
    public static SceneObject AddJoint(ModelRenderer figure, string joint)
    {
        var holder = new SceneObject(joint);
        figure.AttachToBone(holder, joint);
        return holder;
    }
}
