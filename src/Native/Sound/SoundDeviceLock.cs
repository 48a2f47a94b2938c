using System.Diagnostics;

namespace Native;

/// <summary>
/// Prevents SDL from reading events while another thread starts or stops the sound, because SDL would crash. If a sound server
/// hangs, events are read again after 3 seconds.
/// </summary>
static class SoundDeviceLock
{
    /// <summary>Maximum time to wait for a sound server. It is enough even if other programs use all cores.</summary>
    static readonly TimeSpan timeout = TimeSpan.FromSeconds(3);

    static readonly Lock gate = new();
    static long lastChange;

    /// <summary>Holds the lock while an action starts or stops the sound.</summary>
    public static void Change(Action change)
    {
        Volatile.Write(ref lastChange, Stopwatch.GetTimestamp());
        lock (gate)
            change();
    }

    /// <summary>
    /// Returns whether events can be read from SDL now. While the sound is being started or stopped, they must wait for the next
    /// frame, because SDL could crash. Call <see cref="EndEvents"/> after reading.
    /// </summary>
    public static bool TryBeginEvents() =>
        gate.TryEnter() || Stopwatch.GetElapsedTime(Volatile.Read(ref lastChange)) > timeout;

    /// <summary>
    /// Like <see cref="TryBeginEvents"/>, but waits for up to 3 seconds while the sound is being started or stopped.
    /// </summary>
    public static void BeginEvents() => gate.TryEnter(timeout);

    public static void EndEvents()
    {
        if (gate.IsHeldByCurrentThread)
            gate.Exit();
    }
}
