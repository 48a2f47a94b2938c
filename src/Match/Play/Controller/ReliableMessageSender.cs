using Engine;

/// <summary>Repeats messages to a match server until they are answered. Gives up after eleven attempts.</summary>
public sealed class ReliableMessageSender
{
    const int Attempts = 11;

    static readonly int responseCount = Enum.GetValues<AwaitedServerResponse>().Length;

    readonly bool[] isAwaited = new bool[responseCount];
    readonly int[] attempts = new int[responseCount];
    readonly Coroutine?[] repeating = new Coroutine?[responseCount];

    public Func<bool> IsPaused { get; init; } = static () => false;

    /// <summary>Called with true when a response is late and with false when the delay is over.</summary>
    public required Action<bool> ShowDelay { get; init; }

    public required Action GaveUp { get; init; }

    public void Send(Component owner, AwaitedServerResponse response, Action send, float seconds)
    {
        repeating[(int)response]?.Stop();
        isAwaited[(int)response] = true;
        repeating[(int)response] = owner.StartCoroutine(Repeat(response, send, seconds));
    }

    /// <summary>Resets the number of attempts. Called when the server has received a message but can't answer it yet.</summary>
    public void ResetAttempts(AwaitedServerResponse response)
    {
        if (!isAwaited[(int)response])
            return;
        attempts[(int)response] = -1;
        ShowDelay(false);
    }

    /// <summary>Stops repeating a message after its response. Returns false if no response was expected.</summary>
    public bool HandleResponse(AwaitedServerResponse response)
    {
        if (!isAwaited[(int)response])
            return false;
        isAwaited[(int)response] = false;
        ShowDelay(false);
        return true;
    }

    /// <summary>Stops resending messages, because the server no longer needs them.</summary>
    public void StopAll()
    {
        foreach (var coroutine in repeating)
            coroutine?.Stop();
        Array.Clear(isAwaited);
        ShowDelay(false);
    }

    IEnumerator<Wait> Repeat(AwaitedServerResponse response, Action send, float seconds)
    {
        for (attempts[(int)response] = 0; attempts[(int)response] < Attempts; attempts[(int)response]++)
        {
            while (IsPaused())
                yield return Wait.Frame;
            // The server can only answer GameEnd after the other players' last balls, so waiting for it is normal.
            if (attempts[(int)response] > 0 && response != AwaitedServerResponse.GameEnd)
                ShowDelay(true);
            send();
            for (var left = seconds; left > 0; left -= App.Current.Time.Delta)
            {
                yield return Wait.Frame;
                if (!isAwaited[(int)response])
                    yield break;
            }
        }
        isAwaited[(int)response] = false;
        GaveUp();
    }
}
