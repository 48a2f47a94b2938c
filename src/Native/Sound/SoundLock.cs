using System.Diagnostics;

namespace Native;

/// <summary>
/// Prevents SDL from reading events while the sound is started or stopped on another thread. SDL also updates its sound devices
/// when it reads events. It would write to memory that has already been freed, and the program would crash. If a sound server
/// hangs, events are read again after 3 seconds.
/// </summary>
static class SoundLock
{
    /// <summary>Longer than any working sound server needs, even if other programs use all cores.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    static readonly Lock turn = new();
    static long lastChange;

    /// <summary>Runs an action that starts or stops the sound.</summary>
    public static void Change(Action change)
    {
        Volatile.Write(ref lastChange, Stopwatch.GetTimestamp());
        lock (turn)
            change();
    }

    /// <summary>
    /// Returns whether events can be read now. While the sound is being started or stopped, they must wait for the next frame.
    /// </summary>
    public static bool TryBeginEvents() =>
        turn.TryEnter() || Stopwatch.GetElapsedTime(Volatile.Read(ref lastChange)) > patience;

    /// <summary>
    /// Waits until the sound has been started or stopped, but at most 3 seconds. Use this for work that can't wait for the next
    /// frame.
    /// </summary>
    public static void BeginEvents() => turn.TryEnter(patience);

    public static void EndEvents()
    {
        if (turn.IsHeldByCurrentThread)
            turn.Exit();
    }
}
