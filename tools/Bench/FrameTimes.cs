using System.Diagnostics;

/// <summary>Takes the time of each frame that a robot plays, from now on.</summary>
sealed class FrameTimes
{
    readonly List<double> all = new(20_000);
    long last = Stopwatch.GetTimestamp();

    public FrameTimes(RobotPlayer player) => player.Watch = Take;

    /// <summary>Milliseconds of the longest.</summary>
    public double Worst => all.Max();

    public double PerSecond => 1000 / all.Average();

    void Take()
    {
        var now = Stopwatch.GetTimestamp();
        all.Add(Stopwatch.GetElapsedTime(last, now).TotalMilliseconds);
        last = now;
    }
}
