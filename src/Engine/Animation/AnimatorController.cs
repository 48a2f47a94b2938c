namespace Engine;

/// <summary>The states that an animator can play. One controller serves all figures of a kind.</summary>
public sealed class AnimatorController
{
    readonly Dictionary<int, AnimationState> states = [];

    public AnimatorController(string name, params IEnumerable<AnimationState> states)
    {
        Name = name;
        foreach (var state in states)
        {
            First ??= state;
            if (!this.states.TryAdd(state.Hash, state))
                throw new ArgumentException($"{name} has two states \"{state.Name}\".");
        }
    }

    public string Name { get; }

    /// <summary>Plays when the animator is shown.</summary>
    public AnimationState? First { get; }

    public IReadOnlyCollection<AnimationState> States => states.Values;

    public AnimationState? Find(int hash) => states.GetValueOrDefault(hash);
    public AnimationState? Find(string state) => Find(StateHash.OfState(state));
}

/// <summary>One state: a figure's clip, or tracks that move widgets.</summary>
public sealed class AnimationState
{
    public AnimationState(string name, float length, bool loops = false, params ClipEvent[] events)
    {
        Name = name;
        Hash = StateHash.OfState(name);
        Length = length;
        Loops = loops;
        Events = events;
    }

    /// <param name="name">Where it stands for another clip, the name of that one.</param>
    public AnimationState(PoseClip clip, string? name = null)
        : this(name ?? clip.Name, clip.Length, clip.Loops, clip.Events) => Clip = clip;

    public string Name { get; }
    public int Hash { get; }
    public float Length { get; }
    public bool Loops { get; }
    public ClipEvent[] Events { get; }
    public PoseClip? Clip { get; }

    /// <summary>Plays by itself when this state has ended; none: it stays at its last moment.</summary>
    public string? Next { get; init; }

    /// <summary>Seconds in which a figure moves into it from its last pose, even when it is played at once.</summary>
    public float Settling { get; init; }

    /// <summary>
    /// When <see cref="Next"/> is played before the end, figures finish this movement before they show it: a step that has begun
    /// is completed.
    /// </summary>
    public bool RunsOut { get; init; }

    /// <summary>Moves widgets: called with the animator's object and the seconds since the state's start.</summary>
    public Action<SceneObject, float>? Tracks { get; init; }
}

/// <summary>Takes the events of clips that play on the same object.</summary>
public interface IClipEvents
{
    void OnClipEvent(ClipEvent clipEvent);

    /// <summary>Tells all receivers of an object. They may add components, so it goes by index.</summary>
    internal static void Tell(SceneObject thing, ClipEvent clipEvent)
    {
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is IClipEvents receiver)
                Fault.Contain((receiver, clipEvent), static it => it.receiver.OnClipEvent(it.clipEvent));
        }
    }
}
