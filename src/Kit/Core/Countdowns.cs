using Engine;

public static class Countdowns
{
    /// <summary>
    /// Calls an action with the remaining time, at once and then every second, until the time is over or the component is hidden.
    /// </summary>
    /// <param name="over">Called when the time is over.</param>
    public static Coroutine CountDown(this Component owner, RemainTime time, Action<TimeSpan> show, Action? over = null) =>
        owner.StartCoroutine(Tick(time, show, over));

    static IEnumerator<Wait> Tick(RemainTime time, Action<TimeSpan> show, Action? over)
    {
        for (var left = time.Time; ; left = time.Time)
        {
            show(left);
            if (left == TimeSpan.Zero)
                break;
            yield return Wait.RealSeconds((float)Math.Min(1, left.TotalSeconds));
        }
        over?.Invoke();
    }
}
