namespace Engine;

/// <summary>A queue of actions that other threads pass to the game's thread. Each frame runs them in order.</summary>
public sealed class MainThreadQueue
{
    readonly Lock gate = new();
    List<Action> waiting = [];
    List<Action> running = [];

    public void Post(Action action)
    {
        lock (gate)
            waiting.Add(action);
    }

    /// <summary>Runs all queued actions. Actions that are added meanwhile wait for the next frame.</summary>
    public void RunAll()
    {
        lock (gate)
            (waiting, running) = (running, waiting);
        foreach (var action in running)
            ExceptionGuard.TryRun(action, static action => action());
        running.Clear();
    }
}
