using Engine;

/// <summary>Reconnects to a match server and asks to resume the match, until the server responds or time runs out.</summary>
public sealed class MatchReconnection
{
    const int Attempts = 11;
    const float FirstTime = 0.2f;
    const float AttemptTime = 3;

    Coroutine? running;
    bool isAnswered;

    /// <summary>Called with true when reconnecting starts and with false when the server has responded.</summary>
    public required Action<bool> ShowReconnecting { get; init; }

    public required Action<MatchFailure> GaveUp { get; init; }

    public void Begin(Component owner, ITcpClient server)
    {
        isAnswered = false;
        ShowReconnecting(true);
        running?.Stop();
        running = owner.StartCoroutine(Reconnect(server));
    }

    /// <summary>Called when the server has accepted or refused the player.</summary>
    public void HandleResponse() => isAnswered = true;

    IEnumerator<Wait> Reconnect(ITcpClient server)
    {
        yield return Wait.Seconds(FirstTime);
        var attempt = 0;
        var hasAsked = false;
        for (; attempt < Attempts; attempt++)
        {
            var isConnected = TryReconnect();
            for (var left = AttemptTime; left > 0; left -= App.Current.Time.Delta)
            {
                yield return Wait.Frame;
                if (isAnswered)
                {
                    ShowReconnecting(false);
                    yield break;
                }
                if (!isConnected && !server.GetDisconnect())
                    isConnected = TryReconnect();
            }
        }
        GaveUp(hasAsked ? MatchFailure.NoAnswer : MatchFailure.NoConnection);

        bool TryReconnect()
        {
            if (!server.Reconnect())
                return false;
            server.SendReconnect();
            if (!hasAsked)
                attempt = 0; // once connected, the server gets the full number of attempts to respond
            return hasAsked = true;
        }
    }
}
