using System.Runtime;
using Engine;

/// <summary>
/// Records which methods are compiled during a session, so that the next session can compile them in advance on a background
/// thread. Without this, .NET compiles most methods when they are first called, which causes a stutter, for example when a match
/// opens. It has no effect in single-file builds and on computers with a single core.
/// </summary>
/// <param name="path">The file for the recording. All such files of a process must be in the same folder.</param>
public sealed class JitProfile(string path) : IDisposable
{
    readonly Lock gate = new();
    byte[]? previous;
    bool isDisposed;

    /// <summary>Compiles the methods of the last recording, and starts a new one. Can be called from any thread.</summary>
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
    /// Saves the recording, unless it is much smaller than the previous one. Otherwise, matches would stutter again
    /// after a short session in the lobby.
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
