using Engine;

/// <summary>
/// Repeats messages to a match server until they are answered. It pauses while
/// the connection is lost, and abandons the match after eleven attempts.
/// </summary>
public sealed class ReliableSender
{
    const int Attempts = 11;

    static readonly int reports = Enum.GetValues<AwaitedResponse>().Length;

    readonly bool[] isAwaited = new bool[reports];
    readonly int[] attempts = new int[reports];
    readonly Coroutine?[] repeating = new Coroutine?[reports];

    /// <summary>Returns whether sending is paused.</summary>
    public required Func<bool> IsHeldBack { get; init; }

    /// <summary>Called with true when a response is late and with false when it has arrived.</summary>
    public required Action<bool> Late { get; init; }

    public required Action GaveUp { get; init; }

    public void Send(Component owner, AwaitedResponse report, Action send, float seconds)
    {
        repeating[(int)report]?.Stop();
        isAwaited[(int)report] = true;
        repeating[(int)report] = owner.StartCoroutine(Repeat(report, send, seconds));
    }

    /// <summary>Resets the number of attempts. Called when the server has received a message but can't answer it yet.</summary>
    public void Heard(AwaitedResponse report)
    {
        if (!isAwaited[(int)report])
            return;
        attempts[(int)report] = -1;
        Late(false);
    }

    /// <returns>False if no response was expected. The response must be ignored then.</returns>
    public bool Answered(AwaitedResponse report)
    {
        if (!isAwaited[(int)report])
            return false;
        isAwaited[(int)report] = false;
        Late(false);
        return true;
    }

    /// <summary>Stops repeating all messages, because the server no longer needs them.</summary>
    public void Forget()
    {
        foreach (var report in repeating)
            report?.Stop();
        Array.Clear(isAwaited);
        Late(false);
    }

    IEnumerator<Wait> Repeat(AwaitedResponse report, Action send, float seconds)
    {
        for (attempts[(int)report] = 0; attempts[(int)report] < Attempts; attempts[(int)report]++)
        {
            while (IsHeldBack())
                yield return Wait.Frame;
            // The response to GameEnd has to wait for the other players' last balls.
            if (attempts[(int)report] > 0 && report != AwaitedResponse.GameEnd)
                Late(true);
            send();
            for (var left = seconds; left > 0; left -= App.Current.Time.Delta)
            {
                yield return Wait.Frame;
                if (!isAwaited[(int)report])
                    yield break; // check after the last frame, too, or the warning about a late response would stay
            }
        }
        isAwaited[(int)report] = false;
        GaveUp();
    }
}
