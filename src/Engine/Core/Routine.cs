namespace Engine;

/// <summary>A running sequence that waits and goes on. Ends when its owner is hidden or destroyed.</summary>
public sealed class Routine
{
    internal Routine(Component owner, IEnumerator<Wait> steps)
    {
        Owner = owner;
        Steps = steps;
    }

    internal Component Owner { get; }
    internal IEnumerator<Wait> Steps { get; }
    internal Wait Waiting { get; set; }
    internal double DueAt { get; set; }
    internal long WentOnInFrame { get; set; }
    internal bool IsOnlyWay { get; init; }

    public bool IsDone { get; private set; }

    /// <summary>May be called from inside the routine: it then ends at its next wait.</summary>
    public void Stop() => IsDone = true;
}
