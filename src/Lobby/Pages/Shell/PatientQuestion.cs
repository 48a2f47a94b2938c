using Engine;

/// <summary>
/// Asks the servers for something that is due by the clock. While their answers change nothing, it asks at growing intervals,
/// up to once a minute.
/// </summary>
public sealed class PatientQuestion(Action ask)
{
    const double First = 1, Longest = 60;

    double pause = First;
    double notBefore;

    /// <param name="isDue">
    /// Whether there is still a reason to ask. When there is none, the next reason is asked about at once.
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
