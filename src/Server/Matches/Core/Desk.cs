using System.Diagnostics;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>
/// Asks the players' accounts. They lie in a file, which may be slow, and no match should wait for it: questions are answered
/// outside of the gate, in their order, and the answers come back under it.
/// </summary>
public sealed class Desk(Lock gate, ILogger log)
{
    Task last = Task.CompletedTask;
    int open;

    /// <summary>Ends when all questions so far have their answers.</summary>
    public Task Answered => last;

    /// <summary>No question waits for its answer.</summary>
    public bool IsIdle => open == 0;

    /// <param name="question">Runs on a worker thread, so it may use only what no match changes.</param>
    /// <param name="answered">Runs under the gate.</param>
    /// <param name="failed">Runs instead, when the question has thrown.</param>
    public void Ask<T>(Func<T> question, Action<T> answered, Action? failed = null)
    {
        Debug.Assert(gate.IsHeldByCurrentThread, "Only matches ask, and they all run under the gate.");
        open++;
        last = last.ContinueWith(_ => Return(Answer(question, answered, failed)), TaskScheduler.Default);
    }

    /// <summary>Only at the end, and never under the gate: waits until everything is booked.</summary>
    public void Close()
    {
        while (!IsIdle)
            last.Wait();
    }

    Action? Answer<T>(Func<T> question, Action<T> answered, Action? failed)
    {
        try
        {
            var answer = question();
            return () => answered(answer);
        }
        catch (Exception e)
        {
            log.LogError(e, "The accounts could not answer a match.");
            return failed;
        }
    }

    void Return(Action? next)
    {
        lock (gate)
        {
            try
            {
                next?.Invoke();
            }
            catch (Exception e)
            {
                log.LogError(e, "What follows an answer of the accounts has failed.");
            }
            open--;
        }
    }
}
