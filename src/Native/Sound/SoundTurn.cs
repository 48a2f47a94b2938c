using System.Diagnostics;

namespace Native;

/// <summary>
/// SDL looks after its sound whenever it looks for events. While another thread begins or ends the sound, it would write to what
/// is already given back, and the program would die of that. So the two take turns. A sound server that hangs changes nothing any
/// more: events don't wait for it.
/// </summary>
static class SoundTurn
{
    /// <summary>More than any server takes that answers at all, also while other programs keep all cores busy.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    static readonly Lock turn = new();
    static long lastChange;

    /// <param name="change">Begins or ends the sound.</param>
    public static void Change(Action change)
    {
        Volatile.Write(ref lastChange, Stopwatch.GetTimestamp());
        lock (turn)
            change();
    }

    /// <returns>False while the sound changes: events can wait for the next frame.</returns>
    public static bool TryBeginEvents() =>
        turn.TryEnter() || Stopwatch.GetElapsedTime(Volatile.Read(ref lastChange)) > patience;

    /// <summary>For what can't be done later.</summary>
    public static void BeginEvents() => turn.TryEnter(patience);

    public static void EndEvents()
    {
        if (turn.IsHeldByCurrentThread)
            turn.Exit();
    }
}
