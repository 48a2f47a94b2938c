using Engine;

/// <summary>Repeats a request while it is needed, with growing delays of up to one minute.</summary>
public sealed class RetryBackoff(Action send)
{
    const double MinDelay = 1, MaxDelay = 60;

    double delay = MinDelay;
    double nextTime;

    /// <summary>Sends the request if enough time has passed since the previous attempt.</summary>
    /// <param name="isDue">Whether the request is still needed. If not, the delay is reset.</param>
    public void SendIf(bool isDue)
    {
        var now = App.Current.Time.RealNow;
        if (!isDue)
        {
            (delay, nextTime) = (MinDelay, 0);
            return;
        }
        if (now < nextTime)
            return;
        nextTime = now + delay;
        delay = Math.Min(delay * 2, MaxDelay);
        send();
    }
}
