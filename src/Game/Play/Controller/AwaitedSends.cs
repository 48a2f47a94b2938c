using Engine;

/// <summary>
/// Sends reports again until each has its own answer. A lost connection holds them back; after eleven attempts
/// the match is given up.
/// </summary>
public sealed class AwaitedSends
{
    const int Attempts = 11;

    readonly Routine?[] waiting = new Routine?[Enum.GetValues<Awaited>().Length];

    /// <summary>While it says so nothing is sent.</summary>
    public required Func<bool> IsHeldBack { get; init; }

    /// <summary>Told with true when an answer is late, with false when it has come.</summary>
    public required Action<bool> Late { get; init; }

    public required Action GaveUp { get; init; }

    public void Send(Component owner, Awaited report, Action send, float seconds)
    {
        waiting[(int)report]?.Stop();
        waiting[(int)report] = owner.StartRoutine(Repeat(report, send, seconds));
    }

    /// <returns>False for an answer that nobody waits for any more: it must change nothing.</returns>
    public bool Answered(Awaited report)
    {
        if (waiting[(int)report] is not { } routine)
            return false;
        routine.Stop();
        waiting[(int)report] = null;
        Late(false);
        return true;
    }

    IEnumerator<Wait> Repeat(Awaited report, Action send, float seconds)
    {
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            while (IsHeldBack())
                yield return Wait.Frame;
            if (attempt > 0)
                Late(true);
            send();
            yield return Wait.Seconds(seconds);
        }
        waiting[(int)report] = null;
        GaveUp();
    }
}
