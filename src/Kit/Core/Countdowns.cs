using Engine;

public static class Countdowns
{
    /// <summary>
    /// Shows the time that is left, at once and then every second, until it is over or the object is hidden.
    /// </summary>
    /// <param name="over">Runs when the time is over.</param>
    public static Routine CountDown(this Component owner, RemainTime time, Action<TimeSpan> show, Action? over = null) =>
        owner.StartRoutine(Tick(time, show, over));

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
