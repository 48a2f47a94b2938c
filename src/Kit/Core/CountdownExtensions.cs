using Engine;

public static class CountdownExtensions
{
    /// <summary>Reports the remaining time every second, until the time is over or the component is hidden.</summary>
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
