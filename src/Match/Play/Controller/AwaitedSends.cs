using Engine;

/// <summary>
/// Sends reports again until each has its own answer. A lost connection holds them back; after eleven attempts
/// the match is given up.
/// </summary>
public sealed class AwaitedSends
{
    const int Attempts = 11;

    static readonly int reports = Enum.GetValues<Awaited>().Length;

    readonly bool[] isAwaited = new bool[reports];
    readonly int[] attempts = new int[reports];
    readonly Routine?[] repeating = new Routine?[reports];

    /// <summary>While it says so nothing is sent.</summary>
    public required Func<bool> IsHeldBack { get; init; }

    /// <summary>Called with true when an answer is late, with false when it has come.</summary>
    public required Action<bool> Late { get; init; }

    public required Action GaveUp { get; init; }

    public void Send(Component owner, Awaited report, Action send, float seconds)
    {
        repeating[(int)report]?.Stop();
        isAwaited[(int)report] = true;
        repeating[(int)report] = owner.StartRoutine(Repeat(report, send, seconds));
    }

    /// <summary>The server has heard a report, but can't answer it yet: the match isn't given up for that.</summary>
    public void Heard(Awaited report)
    {
        if (!isAwaited[(int)report])
            return;
        attempts[(int)report] = -1;
        Late(false);
    }

    /// <returns>False for an answer that nobody waits for any more: it must change nothing.</returns>
    public bool Answered(Awaited report)
    {
        if (!isAwaited[(int)report])
            return false;
        isAwaited[(int)report] = false;
        Late(false);
        return true;
    }

    /// <summary>The server wants to hear nothing more of what was reported so far.</summary>
    public void Forget()
    {
        foreach (var report in repeating)
            report?.Stop();
        Array.Clear(isAwaited);
        Late(false);
    }

    IEnumerator<Wait> Repeat(Awaited report, Action send, float seconds)
    {
        for (attempts[(int)report] = 0; attempts[(int)report] < Attempts; attempts[(int)report]++)
        {
            while (IsHeldBack())
                yield return Wait.Frame;
            if (attempts[(int)report] > 0 && report != Awaited.GameEnd) // its answer waits for the others' last balls
                Late(true);
            send();
            for (var left = seconds; left > 0; left -= App.Current.Time.Delta)
            {
                yield return Wait.Frame;
                if (!isAwaited[(int)report])
                    yield break; // also in the last moment: nobody would take the sign for a late answer away again
            }
        }
        isAwaited[(int)report] = false;
        GaveUp();
    }
}
