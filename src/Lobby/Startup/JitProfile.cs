using System.Runtime;
using Engine;

/// <summary>
/// Records which methods are compiled during a session, so that the next session can compile them in advance on a background
/// thread. Without this, .NET compiles most methods when they are first called, which causes a stutter, for example when a match
/// opens. It has no effect in single-file builds and on computers with a single core.
/// </summary>
/// <param name="notes">The path of the file for the recording. All such files of a process have to be in the same folder.</param>
public sealed class JitProfile(string notes) : IDisposable
{
    readonly Lock gate = new();
    byte[]? before;
    bool isOver;

    /// <summary>
    /// Compiles the methods that were recorded in the last session, and starts a new recording. Can be called from any thread.
    /// </summary>
    public void Begin()
    {
        lock (gate)
        {
            if (isOver || before is not null)
                return;
            before = SafeFile.Read(notes) ?? [];
            ProfileOptimization.SetProfileRoot(Path.GetDirectoryName(notes)!);
            ProfileOptimization.StartProfile(Path.GetFileName(notes));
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
            isOver = true;
            if (before is null)
                return;
            ProfileOptimization.StartProfile(""); // ends the recording and saves it
            try
            {
                if (File.Exists(notes) && new FileInfo(notes).Length < before.Length * 3L / 4)
                    File.WriteAllBytes(notes, before);
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                // The disk may be full. The next match will then stutter like the first one.
            }
            before = null;
        }
    }
}
