using System.Diagnostics;

namespace Engine;

/// <summary>
/// Repeats file operations while another program has the file open. On Windows, virus scanners and sync tools often lock new
/// files for a moment.
/// </summary>
static class LockedFileRetry
{
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(5), interval = TimeSpan.FromSeconds(0.05);

    /// <summary>Repeats an operation until it succeeds. If it still fails after 5 seconds, its exception is thrown.</summary>
    public static void Run(Action operation)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(interval))
        {
            try
            {
                operation();
                return;
            }
            catch (Exception e) when (
                e is IOException or UnauthorizedAccessException && watch.Elapsed < timeout)
            {
            }
        }
    }
}
