namespace Engine;

/// <summary>Work that other threads hand to the game's thread; runs once per frame, in order.</summary>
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

    /// <summary>Runs what was posted before this call; what the actions post waits for the next frame.</summary>
    public void RunAll()
    {
        lock (gate)
            (waiting, running) = (running, waiting);
        foreach (var action in running)
            Fault.Contain(action, static action => action());
        running.Clear();
    }
}
