using Engine;

/// <summary>Repeats a request while its condition holds, with exponentially growing delays of up to one minute.</summary>
public sealed class RetryBackoff(Action ask)
{
    const double First = 1, Longest = 60;

    double pause = First;
    double notBefore;

    /// <summary>Sends the request if the delay since the last one is over.</summary>
    /// <param name="isDue">
    /// Whether the request is still needed. If not, the delay is reset, so that the next request is sent immediately.
    /// </param>
    public void Ask(bool isDue)
    {
        var now = App.Current.Time.RealNow;
        if (!isDue)
        {
            (pause, notBefore) = (First, 0);
            return;
        }
        if (now < notBefore)
            return;
        notBefore = now + pause;
        pause = Math.Min(pause * 2, Longest);
        ask();
    }
}
