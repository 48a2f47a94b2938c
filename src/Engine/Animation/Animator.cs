namespace Engine;

/// <summary>Plays the animation states of a controller.</summary>
public sealed class Animator : Component, IAnimatedComponent
{
    AnimatorController? controller;
    float fadeLeft;
    float fadeLength;

    public AnimatorController? Controller
    {
        get => controller;
        set
        {
            controller = value;
            Current = null;
            if (IsShown)
                PlayFirst();
        }
    }

    public float Speed { get; set; } = 1;
    public AnimationState? Current { get; private set; }
    public AnimationState? Previous { get; private set; }

    /// <summary>Time in the current state, in seconds. Loops don't reset it, so a float would lose precision.</summary>
    public double Time { get; private set; }

    public double PreviousTime { get; private set; }

    /// <summary>Weight of the current state while it is blended with the previous one, from 0 to 1.</summary>
    public float BlendWeight => fadeLeft <= 0 ? 1 : 1 - MathF.Min(1, fadeLeft / fadeLength);

    /// <summary>Number of states that have been started, including restarts of the same state.</summary>
    public int StartCount { get; private set; }

    public bool Play(string state, float normalizedTime = 0) => Play(AnimationStateHash.GetHash(state), normalizedTime);

    /// <summary>Starts a state. Returns false if the controller doesn't have it.</summary>
    public bool Play(int hash, float normalizedTime = 0)
    {
        if (controller?.Find(hash) is not { } state)
            return false;
        var isFinishing = Current is { IsFinishedBeforeNext: true } ending && ending.Next == state.Name;
        (Previous, PreviousTime) = (Current, Time);
        fadeLength = PreviousTime > 0 ? state.BlendInTime : 0; // don't blend from a pose that was never drawn
        fadeLeft = isFinishing ? MathF.Max(fadeLength, (float)(Previous!.Length - Time)) : fadeLength;
        Enter(state, normalizedTime);
        return true;
    }

    /// <summary>Returns the length of a state in seconds, or 0 if the controller doesn't have it.</summary>
    public float GetClipLength(string state) => controller?.Find(state)?.Length ?? 0;

    /// <summary>Ends the current blend at once, so that figures don't move out of their old pose after a camera cut.</summary>
    public void EndFade() => fadeLeft = 0;

    /// <summary>Blends into a state. The duration is a fraction of the new state's length.</summary>
    public bool CrossFade(string state, float duration) => CrossFade(AnimationStateHash.GetHash(state), duration);

    public bool CrossFade(int hash, float duration)
    {
        if (controller?.Find(hash) is not { } state)
            return false;
        (Previous, PreviousTime) = (Current, Time);
        fadeLeft = fadeLength = Previous is null ? 0 : duration * state.Length;
        Enter(state, 0);
        return true;
    }

    public void Animate(float seconds)
    {
        if (Current is not { } state)
            return;
        var before = Time;
        Time += seconds * Speed;
        PreviousTime += seconds * Speed;
        fadeLeft = MathF.Max(0, fadeLeft - seconds);
        Fire(state, before, Time);
        if (Current != state)
            return; // an event handler has started another state or hidden the object
        var place = state.IsLooping && state.Length > 0 ? Time % state.Length : Math.Min(Time, state.Length);
        state.Tracks?.Invoke(Owner, (float)place);
        if (state is { IsLooping: false, Next: { } next } && Time >= state.Length)
            Play(next);
    }

    protected override void OnShown() => PlayFirst();
    protected override void OnHidden() => Current = null;

    void PlayFirst()
    {
        if (controller?.First is { } first && Current is null)
            Play(first.Hash);
    }

    void Enter(AnimationState state, float normalizedTime)
    {
        Current = state;
        StartCount++;
        Time = normalizedTime * state.Length;
        state.Tracks?.Invoke(Owner, (float)Time);
    }

    /// <summary>Raises the events between two times, each at most once, even if the animation has repeated.</summary>
    void Fire(AnimationState state, double from, double to)
    {
        foreach (var clipEvent in state.Events)
        {
            double at = clipEvent.Time;
            if (state.IsLooping && state.Length > 0 && at < from)
                at += Math.Ceiling((from - at) / state.Length) * state.Length;
            if (at >= from && at < to)
                IAnimationEventHandler.Send(Owner, clipEvent);
            if (Current != state)
                return;
        }
    }
}
