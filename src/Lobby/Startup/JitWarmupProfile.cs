using System.Runtime;
using Engine;

/// <summary>
/// Records which methods .NET compiles during a session. The next session compiles them in advance on a background thread, so
/// that matches open without a stutter. This class has no effect in single-file builds and on computers with a single core.
/// </summary>
/// <param name="path">The file for the recording. All such files of a process must be in the same folder.</param>
public sealed class JitWarmupProfile(string path) : IDisposable
{
    readonly Lock gate = new();
    byte[]? previous;
    bool isDisposed;

    /// <summary>
    /// Starts to compile the methods that an earlier session has recorded, and starts a new recording. Can be called from any
    /// thread.
    /// </summary>
    public void Begin()
    {
        lock (gate)
        {
            if (isDisposed || previous is not null)
                return;
            previous = AtomicFile.Read(path) ?? [];
            ProfileOptimization.SetProfileRoot(Path.GetDirectoryName(path)!);
            ProfileOptimization.StartProfile(Path.GetFileName(path));
        }
    }

    /// <summary>
    /// Saves the list of compiled methods. If it is much shorter than the previous list, the previous list is kept, because a
    /// short session without a match doesn't compile the methods that matches need.
    /// </summary>
    public void Dispose()
    {
        lock (gate)
        {
            isDisposed = true;
            if (previous is null)
                return;
            ProfileOptimization.StartProfile(""); // ends the recording and saves it
            try
            {
                if (File.Exists(path) && new FileInfo(path).Length < previous.Length * 3L / 4)
                    File.WriteAllBytes(path, previous);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // The disk may be full. The game works without this file, but the next match may stutter.
            }
            previous = null;
        }
    }
}
