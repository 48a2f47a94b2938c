using System.Diagnostics;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>
/// Runs account requests on a background thread, one at a time and in order, so that slow disk access never blocks a match.
/// Results are handled under the match lock.
/// </summary>
public sealed class AccountQueue(Lock gate, ILogger log)
{
    Task lastRequest = Task.CompletedTask;
    int pendingCount;

    /// <summary>A task that completes when all requests made so far have been handled.</summary>
    public Task LastRequest => lastRequest;

    public bool IsIdle => pendingCount == 0;

    /// <summary>Adds a request for the accounts to the queue.</summary>
    /// <param name="request">The request. It runs on a worker thread, so it must not access the state of a match.</param>
    /// <param name="answered">Handles the result, under the match lock.</param>
    /// <param name="failed">Called instead of <paramref name="answered"/> if the request has thrown an exception.</param>
    public void Enqueue<T>(Func<T> request, Action<T> answered, Action failed)
    {
        Debug.Assert(gate.IsHeldByCurrentThread, "This method must be called under the match lock.");
        pendingCount++;
        lastRequest = lastRequest.ContinueWith(_ => HandleResult(Run(request, answered, failed)), TaskScheduler.Default);
    }

    /// <summary>Waits until all requests have been handled. Call this only on shutdown and never under the match lock.</summary>
    public void Close()
    {
        while (!IsIdle)
            lastRequest.Wait();
    }

    Action Run<T>(Func<T> request, Action<T> answered, Action failed)
    {
        try
        {
            var answer = request();
            return () => answered(answer);
        }
        catch (Exception e)
        {
            log.LogError(e, "An account request of a match has failed.");
            return failed;
        }
    }

    void HandleResult(Action handler)
    {
        lock (gate)
        {
            try
            {
                handler();
            }
            catch (Exception e)
            {
                log.LogError(e, "Handling the result of an account request has failed.");
            }
            pendingCount--;
        }
    }
}
