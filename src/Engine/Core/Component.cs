using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>An ability of a scene object. Override the callbacks; start timed routines on it.</summary>
public abstract class Component
{
    static readonly string[] stepCallbacks =
        [nameof(OnStarted), nameof(OnPhysicsStep), nameof(OnFrame), nameof(OnLateFrame)];

    static readonly ConcurrentDictionary<Type, bool> stepping = [];

    SceneObject? owner;
    bool created;
    bool started;
    bool shown;

    public SceneObject Owner => owner
        ?? throw new InvalidOperationException($"{GetType().Name} is used before it was attached to a scene object.");

    /// <summary>Its object, for components that only sit on widgets.</summary>
    protected Widget Widget => (Widget)Owner;

    public App App => App.Current;
    public bool IsDestroyed { get; private set; }

    /// <summary>Off: no frame and physics steps. Routines go on.</summary>
    public bool Enabled { get; set; } = true;

    public bool IsShown => shown;

    /// <summary>False for kinds that override no callback of a step: they needn't be called in any.</summary>
    internal bool HasSteps => stepping.GetOrAdd(GetType(), static type => stepCallbacks.Any(name =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component)));

    /// <summary>Its object is shown in the running scene, so that timed routines may run on it.</summary>
    internal bool CanRun => !IsDestroyed && owner is { IsLive: true, ActiveInTree: true };

    /// <summary>Once, when the object is first shown: inside the call that creates it, after its whole tree was built.</summary>
    protected virtual void OnCreated() { }

    /// <summary>At every showing, after <see cref="OnCreated"/>.</summary>
    protected virtual void OnShown() { }

    /// <summary>Once, before the first step of any kind: what the creator sets after creation is there.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnPhysicsStep() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }

    /// <summary>At every hiding, also before destruction.</summary>
    protected virtual void OnHidden() { }

    protected virtual void OnDestroyed() { }
    protected virtual void OnPaused(bool paused) { }
    protected virtual void OnQuit() { }

    /// <summary>Starts a timed routine. Its first stretch runs inside this call, up to the first wait.</summary>
    /// <param name="isOnlyWay">Players can do nothing else: a fault in it ends the game, with a report.</param>
    public Routine StartRoutine(IEnumerator<Wait> steps, bool isOnlyWay = false) => App.Routines.Start(this, steps, isOnlyWay);

    public void StopRoutine(Routine? routine) => routine?.Stop();
    public void StopAllRoutines() => App.Routines.StopAllOf(this);

    /// <summary>Runs an action after some seconds of game time, unless the object is hidden before.</summary>
    public Routine After(float seconds, Action action) => StartRoutine(Later(seconds, action));

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        if (shown)
            RunHidden();
        Owner.Remove(this);
        RunDestroyed();
    }

    internal void JoinOwner(SceneObject newOwner)
    {
        if (owner is not null)
            throw new InvalidOperationException($"{GetType().Name} already belongs to {owner.Name}.");
        owner = newOwner;
    }

    internal void RunCreated()
    {
        if (created)
            return;
        created = true;
        OnCreated();
    }

    internal void RunShown()
    {
        if (shown || IsDestroyed)
            return;
        shown = true;
        OnShown();
    }

    internal void RunHidden()
    {
        if (!shown)
            return;
        shown = false;
        App.Routines.StopAllOf(this);
        Fault.Contain(this, static component => component.OnHidden());
    }

    internal void RunDestroyed()
    {
        if (IsDestroyed)
            return;
        RunHidden(); // a callback may have shown it again while its tree was being hidden
        IsDestroyed = true;
        App.Routines.StopAllOf(this);
        App.Scenes.Removed();
        if (created && !App.IsQuitting)
            Fault.Contain(this, static component => component.OnDestroyed());
    }

    internal void RunPhysicsStep()
    {
        if (Starts())
            OnPhysicsStep();
    }

    internal void RunFrameStep()
    {
        if (Starts())
            OnFrame();
    }

    internal void RunLateStep()
    {
        if (Starts()) // also what has come since the frame steps: its first picture shows it laid out
            OnLateFrame();
    }

    internal void RunPaused(bool paused) => OnPaused(paused);
    internal void RunQuit() => OnQuit();

    bool Starts()
    {
        if (!shown || !Enabled || IsDestroyed)
            return false;
        if (started)
            return true;
        started = true;
        OnStarted();
        return shown && !IsDestroyed;
    }

    static IEnumerator<Wait> Later(float seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }
}
