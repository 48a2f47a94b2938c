using System.Diagnostics;

namespace Engine;

/// <summary>
/// Repeats file operations that fail because another program has the file open. On Windows, virus scanners and sync tools
/// lock every new file for a moment.
/// </summary>
static class LockedFileRetry
{
    static readonly TimeSpan patience = TimeSpan.FromSeconds(5), step = TimeSpan.FromSeconds(0.05);

    /// <summary>Repeats an operation until it succeeds. If it still fails after 5 seconds, the exception is thrown.</summary>
    public static void Run(Action change)
    {
        for (var watch = Stopwatch.StartNew(); ; Thread.Sleep(step))
        {
            try
            {
                change();
                return;
            }
            catch (Exception trouble) when (
                trouble is IOException or UnauthorizedAccessException && watch.Elapsed < patience)
            {
            }
        }
    }
}
