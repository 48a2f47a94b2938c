namespace Engine;

/// <summary>Runs coroutines. They are resumed in the order in which they were started.</summary>
public sealed class CoroutineRunner(App app)
{
    readonly List<Coroutine> routines = [];
    Exception? criticalError;

    public Coroutine Start(Component owner, IEnumerator<Wait> steps, bool isCritical = false)
    {
        var routine = new Coroutine(owner, steps) { IsCritical = isCritical };
        if (!owner.CanRun)
        {
            routine.Stop();
            return routine;
        }
        // Add the coroutine before running it, because it may start others, which must come after it in the list.
        routines.Add(routine);
        Run(routine);
        return routine;
    }

    public void StopAll(Component owner)
    {
        foreach (var routine in routines)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    internal void RunFrame() => Resume(Phase.Frame);
    internal void RunPhysicsStep() => Resume(Phase.Physics);

    internal void RunEndOfFrame()
    {
        Resume(Phase.EndOfFrame);
        routines.RemoveAll(static routine => routine.IsDone);
        if (criticalError is not null)
            throw new InvalidOperationException("A coroutine that the game can't continue without has failed.", criticalError);
    }

    enum Phase { Frame, Physics, EndOfFrame }

    void Resume(Phase phase)
    {
        // Skip coroutines that are added during this loop. They have already run up to their first wait.
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (!routine.IsDone)
                Run(routine, phase);
        }
    }

    /// <param name="phase">The phase that resumes the coroutine, or null to start it.</param>
    void Run(Coroutine routine, Phase? phase = null)
    {
        try
        {
            Advance(routine, phase);
        }
        catch (Exception e)
        {
            routine.Stop();
            if (routine.IsCritical)
                criticalError = e; // rethrown at the end of the frame, which ends the game with an error report
            else
                Log.Error(e);
        }
    }

    bool IsDue(Coroutine routine, Phase phase) => routine.Waiting.Type switch
    {
        Wait.Kind.PhysicsStep => phase == Phase.Physics,
        Wait.Kind.EndOfFrame => phase == Phase.EndOfFrame,
        _ when phase != Phase.Frame => false,
        Wait.Kind.Seconds => app.Time.Now >= routine.DueAt,
        Wait.Kind.RealSeconds => app.Time.RealNow >= routine.DueAt,
        Wait.Kind.Until => routine.Waiting.Condition!(),
        Wait.Kind.Routine => routine.Waiting.Other!.IsDone,
        _ => app.Time.Frame > routine.LastResumedFrame,
    };

    void Advance(Coroutine routine, Phase? phase)
    {
        if (phase is { } now && !IsDue(routine, now))
            return;
        if (!routine.Steps.MoveNext())
        {
            routine.Stop();
            return;
        }
        var wait = routine.Steps.Current;
        routine.Waiting = wait;
        routine.LastResumedFrame = app.Time.Frame;
        if (wait.Type == Wait.Kind.Seconds)
            routine.DueAt = app.Time.Now + wait.Length - 1e-5;
        else if (wait.Type == Wait.Kind.RealSeconds)
            routine.DueAt = app.Time.RealNow + wait.Length - 1e-5;
    }
}
