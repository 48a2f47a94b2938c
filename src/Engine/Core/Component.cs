using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>A behaviour of a scene object. Subclasses override the callbacks and can start coroutines.</summary>
public abstract class Component
{
    static readonly string[] stepCallbacks =
        [nameof(OnStarted), nameof(OnPhysicsStep), nameof(OnFrame), nameof(OnLateFrame)];

    static readonly ConcurrentDictionary<Type, bool> hasStepsByType = [];

    SceneObject? owner;
    bool created;
    bool started;
    bool shown;

    public SceneObject Owner => owner
        ?? throw new InvalidOperationException($"{GetType().Name} must be attached to a scene object before it is used.");

    /// <summary>The <see cref="Owner"/> as a widget. Only for components that are always attached to widgets.</summary>
    public Widget Widget => (Widget)Owner;

    public App App => App.Current;
    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the component is updated, drawn and clickable. Its coroutines also run while it is disabled.</summary>
    public bool IsEnabled { get; set; } = true;

    public bool IsShown => shown;

    /// <summary>Whether the class overrides any of the step callbacks. Other components are skipped in each step.</summary>
    internal bool HasSteps => hasStepsByType.GetOrAdd(GetType(), static type => stepCallbacks.Any(name =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component)));

    /// <summary>Whether coroutines can be started. The object must be active and part of the running scene.</summary>
    internal bool CanRun => !IsDestroyed && owner is { IsInScene: true, IsActiveInTree: true };

    /// <summary>
    /// Called once, when the component is first shown. Some properties may not be set yet, see <see cref="OnStarted"/>.
    /// </summary>
    protected virtual void OnCreated() { }

    /// <summary>Called each time the object is shown, after <see cref="OnCreated"/>.</summary>
    protected virtual void OnShown() { }

    /// <summary>Called once, before the first step, when all properties of the object have been set.</summary>
    protected virtual void OnStarted() { }

    protected virtual void OnPhysicsStep() { }
    protected virtual void OnFrame() { }
    protected virtual void OnLateFrame() { }

    /// <summary>Called each time the object is hidden, and before a visible component is destroyed.</summary>
    protected virtual void OnHidden() { }

    protected virtual void OnDestroyed() { }
    protected virtual void OnPaused(bool paused) { }
    protected virtual void OnQuit() { }

    /// <summary>Starts a coroutine, unless the object is hidden. The part before its first wait runs during this call.</summary>
    /// <param name="isCritical">
    /// Whether the player can't continue without this coroutine. If it fails, the game ends with an error report.
    /// </param>
    public Coroutine StartCoroutine(IEnumerator<Wait> steps, bool isCritical = false) =>
        App.Coroutines.Start(this, steps, isCritical);

    public void StopCoroutine(Coroutine? routine) => routine?.Stop();
    public void StopAllCoroutines() => App.Coroutines.StopAll(this);

    /// <summary>Runs an action after a delay in seconds of game time, unless the object is hidden first.</summary>
    public Coroutine After(float seconds, Action action) => StartCoroutine(Later(seconds, action));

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
            throw new InvalidOperationException($"{GetType().Name} is already attached to {owner.Name}.");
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
        App.Coroutines.StopAll(this);
        ExceptionGuard.TryRun(this, static component => component.OnHidden());
    }

    internal void RunDestroyed()
    {
        if (IsDestroyed)
            return;
        RunHidden(); // does nothing, unless a callback has just shown the component again
        IsDestroyed = true;
        App.Coroutines.StopAll(this);
        App.Scenes.OnComponentDestroyed();
        if (created && !App.IsQuitting)
            ExceptionGuard.TryRun(this, static component => component.OnDestroyed());
    }

    internal void RunPhysicsStep()
    {
        if (PrepareStep())
            OnPhysicsStep();
    }

    internal void RunFrameStep()
    {
        if (PrepareStep())
            OnFrame();
    }

    internal void RunLateStep()
    {
        if (PrepareStep())
            OnLateFrame();
    }

    internal void RunPaused(bool paused) => OnPaused(paused);
    internal void RunQuit() => OnQuit();

    /// <summary>Calls <see cref="OnStarted"/> before the first step. Returns whether the component can be updated.</summary>
    bool PrepareStep()
    {
        if (!shown || !IsEnabled || IsDestroyed)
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
