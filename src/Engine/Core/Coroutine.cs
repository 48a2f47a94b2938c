namespace Engine;

/// <summary>A coroutine that a component has started. It is stopped when the component is hidden or destroyed.</summary>
public sealed class Coroutine
{
    internal Coroutine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        Steps = steps;
    }

    internal Component Owner { get; }
    internal IEnumerator<Wait> Steps { get; }
    internal Wait Waiting { get; set; }
    internal double DueAt { get; set; }
    internal long LastResumedFrame { get; set; }
    internal bool IsCritical { get; init; }

    public bool IsDone { get; private set; }

    /// <summary>Stops the coroutine. If the coroutine calls this itself, it still runs up to its next wait.</summary>
    public void Stop() => IsDone = true;
}
