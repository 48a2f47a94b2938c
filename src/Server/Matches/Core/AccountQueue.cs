using System.Diagnostics;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>
/// Runs account requests on a background thread, one at a time and in order, so that slow disk access never blocks a match.
/// Results are handled under the match lock.
/// </summary>
public sealed class AccountQueue(Lock gate, ILogger log)
{
    Task last = Task.CompletedTask;
    int open;

    /// <summary>Completes when all requests made so far have been handled.</summary>
    public Task Answered => last;

    /// <summary>Whether no requests are pending.</summary>
    public bool IsIdle => open == 0;

    /// <param name="question">The request. It runs on a worker thread, so it must not access the state of a match.</param>
    /// <param name="answered">Handles the result, under the match lock.</param>
    /// <param name="failed">Called instead of <paramref name="answered"/> if the request has thrown an exception.</param>
    public void Ask<T>(Func<T> question, Action<T> answered, Action? failed = null)
    {
        Debug.Assert(gate.IsHeldByCurrentThread, "This method must be called under the match lock.");
        open++;
        last = last.ContinueWith(_ => Return(Answer(question, answered, failed)), TaskScheduler.Default);
    }

    /// <summary>Waits until all requests have been handled. Call this only on shutdown and never under the match lock.</summary>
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
            log.LogError(e, "An account request of a match has failed.");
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
                log.LogError(e, "Handling the result of an account request has failed.");
            }
            open--;
        }
    }
}
