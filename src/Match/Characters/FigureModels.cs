using System.Numerics;
using Engine;

/// <summary>Finds models and clips of figures, and hangs things on their joints.</summary>
public static class FigureModels
{
    // Seconds in which a figure moves into a clip from its last pose. Gestures begin where most batters wait: for others the way
    // there is longer.
    const float Settling = 0.15f, LongSettling = 0.4f, SwingSettling = 0.05f;

    /// <summary>On the screens, until something happens.</summary>
    public const string Waiting = "Lobby_Idle";

    static readonly string[] builds = ["Small", "Medium", "Tall"];

    /// <summary>
    /// Rivals of any build come without notice, and each build's clips are megabytes that a frame would wait for: so they are
    /// read aside while nothing hurries.
    /// </summary>
    public static void ReadClipsAhead()
    {
        var assets = App.Current.Assets;
        App.Current.DoAside(() =>
        {
            foreach (var build in builds)
                assets.FindModel("Model/Batter/Clips_" + build);
        });
    }

    public static Model Find(string path) => App.Current.Assets.FindModel(path)
        ?? throw new KeyNotFoundException($"There is no model \"{path}\".");

    /// <summary>Figures of one build share their clips.</summary>
    public static PoseClip[] ClipsOf(Model model) => model.ClipsFrom.Length == 0 ? model.Clips : Find(model.ClipsFrom).Clips;

    /// <param name="waits">The clip with which this figure waits, in place of <see cref="Waiting"/>.</param>
    public static AnimatorController Controller(string name, Model model, string first, string waits = Waiting)
    {
        var clips = ClipsOf(model);
        var settling = waits == Waiting ? Settling : LongSettling;
        return new(name, clips.Where(clip => clip.Name == waits || !clip.Name.StartsWith(Waiting, StringComparison.Ordinal))
            .Select(clip => (Clip: clip, Name: clip.Name == waits ? Waiting : clip.Name))
            .OrderBy(state => state.Name != first)
            .Select(state => new AnimationState(state.Clip, state.Name)
            {
                Next = FollowerOf(state.Clip, clips)?.Name,
                Settling = IsSwing(state.Name) ? SwingSettling : IsForScreens(state.Name) ? settling : Settling,
                RunsOut = state.Name == "Pitching",
            }));
    }

    static bool IsForScreens(string clip) => clip.StartsWith("Lobby_", StringComparison.Ordinal);

    /// <summary>A bat that has begun its way meets the ball after 0.083 s, wherever it came from.</summary>
    public static bool IsSwing(string clip) => clip.StartsWith("Swing_", StringComparison.Ordinal) && clip.AsSpan().Count('_') > 1
        && !clip.EndsWith("_Return", StringComparison.Ordinal);

    /// <summary>
    /// Nobody freezes when a gesture is over: some go on in a loop of their own, as "Lobby_Victory" in "Lobby_Victory_On", the
    /// others end where waiting begins. Whoever has swung takes the stance again, and whoever has pitched steps back.
    /// </summary>
    static PoseClip? FollowerOf(PoseClip clip, PoseClip[] clips)
    {
        if (clip.Loops || clip.Name == "Swing_Ready")
            return null;
        if (IsSwing(clip.Name))
            return Named(clip.Name.StartsWith("Swing_Miss_", StringComparison.Ordinal) ? "Swing_Miss_Return" : "Swing_Return");
        if (!IsForScreens(clip.Name))
            return Named("Stand_01") ?? Named("Stand");
        return Named(clip.Name + "_On") ?? Named(Waiting);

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
