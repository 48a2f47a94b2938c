using Engine;

/// <summary>
/// The way back to a match server: reconnects and asks to go on, until the server answers. The connection may be lost again
/// on the way.
/// </summary>
public sealed class Reconnection
{
    const int Attempts = 11;
    const float FirstTime = 0.2f;
    const float AttemptTime = 3;

    Routine? way;
    bool isAnswered;

    /// <summary>Called with true when the way begins, with false when the server has answered.</summary>
    public required Action<bool> Lost { get; init; }

    public required Action<MatchFailure> GaveUp { get; init; }

    public void Begin(Component owner, ITcpClient server)
    {
        isAnswered = false;
        Lost(true);
        way?.Stop();
        way = owner.StartRoutine(ComeBack(server));
    }

    /// <summary>The server lets the player back in, or refuses to.</summary>
    public void Answered() => isAnswered = true;

    IEnumerator<Wait> ComeBack(ITcpClient server)
    {
        yield return Wait.Seconds(FirstTime);
        var attempt = 0;
        var hasAsked = false;
        for (; attempt < Attempts; attempt++)
        {
            var isConnected = Ask();
            for (var left = AttemptTime; left > 0; left -= App.Current.Time.Delta)
            {
                yield return Wait.Frame;
                if (isAnswered)
                {
                    Lost(false);
                    yield break;
                }
                if (!isConnected && !server.GetDisconnect())
                    isConnected = Ask();
            }
        }
        GaveUp(hasAsked ? MatchFailure.NoAnswer : MatchFailure.NoConnection);

        bool Ask()
        {
            if (!server.Reconnect())
                return false;
            server.SendReconnect();
            if (!hasAsked)
                attempt = 0; // however long the way was, the server gets its full time to answer
            return hasAsked = true;
        }
    }
}
