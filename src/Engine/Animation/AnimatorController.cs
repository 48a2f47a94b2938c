namespace Engine;

/// <summary>The animation states that an animator can play. Several animators can share a controller.</summary>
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
                throw new ArgumentException($"{name} has two states named \"{state.Name}\".");
        }
    }

    public string Name { get; }

    /// <summary>The first state in the list, with which animators start.</summary>
    public AnimationState? First { get; }

    public IReadOnlyCollection<AnimationState> States => states.Values;

    public AnimationState? Find(int hash) => states.GetValueOrDefault(hash);
    public AnimationState? Find(string state) => Find(AnimationStateHash.GetHash(state));
}

/// <summary>A state of an animator, which plays a figure's clip or moves widgets.</summary>
public sealed class AnimationState
{
    public AnimationState(string name, float length, bool loops = false, params AnimationEvent[] events)
    {
        Name = name;
        Hash = AnimationStateHash.GetHash(name);
        Length = length;
        IsLooping = loops;
        Events = events;
    }

    public AnimationState(SkeletalAnimationClip clip, string? name = null)
        : this(name ?? clip.Name, clip.Length, clip.IsLooping, clip.Events) => Clip = clip;

    public string Name { get; }
    public int Hash { get; }
    public float Length { get; }
    public bool IsLooping { get; }
    public AnimationEvent[] Events { get; }
    public SkeletalAnimationClip? Clip { get; }

    /// <summary>The state that starts when this one has ended, or null to keep the last frame. Ignored in loops.</summary>
    public string? Next { get; init; }

    /// <summary>Time in seconds to blend from the previous pose into this state. Cross-fades use their own duration.</summary>
    public float BlendInTime { get; init; }

    /// <summary>Whether the figure finishes this movement even if the <see cref="Next"/> state is started early.</summary>
    public bool IsFinishedBeforeNext { get; init; }

    /// <summary>Moves widgets. Called with the animator's object and the current time within the state, in seconds.</summary>
    public Action<SceneObject, float>? Tracks { get; init; }
}

/// <summary>Implemented by components that handle animation events of their object.</summary>
public interface IAnimationEventHandler
{
    void OnClipEvent(AnimationEvent clipEvent);

    /// <summary>Sends an event to all handlers on an object. Loops by index, because handlers may add components.</summary>
    internal static void Send(SceneObject sceneObject, AnimationEvent clipEvent)
    {
        for (var i = 0; i < sceneObject.Components.Count; i++)
        {
            if (sceneObject.Components[i] is IAnimationEventHandler receiver)
                ExceptionGuard.TryRun((receiver, clipEvent), static it => it.receiver.OnClipEvent(it.clipEvent));
        }
    }
}
