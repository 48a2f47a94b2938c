using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Engine;

/// <summary>Takes the time of each frame that a robot plays, from now on, and tells what happened in the long ones.</summary>
sealed class FrameTimes
{
    /// <summary>Milliseconds from which on a frame is told of: somebody may see it.</summary>
    const double Long = 22;

    readonly List<double> all = new(20_000);
    readonly long begun = Stopwatch.GetTimestamp();
    Moment last = Moment.Now;

    public FrameTimes(RobotPlayer player) => player.Watch = Take;

    /// <summary>Milliseconds of the longest.</summary>
    public double Worst => all.Max();

    public double PerSecond => 1000 / all.Average();

    void Take()
    {
        var now = Moment.Now;
        var time = Stopwatch.GetElapsedTime(last.Time, now.Time).TotalMilliseconds;
        all.Add(time);
        if (time > Long)
            Tell(time, now);
        last = Moment.Now;
    }

    /// <summary>Of a match; nothing outside of one.</summary>
    static string Where => App.Current.Scenes.Get<InGameController>() is { } match ? $", {match.State}" : "";

    void Tell(double time, in Moment now) => Console.Error.WriteLine(string.Create(
        CultureInfo.InvariantCulture,
        $"{Stopwatch.GetElapsedTime(begun, now.Time).TotalSeconds,6:F1} s: {time:F0} ms, {now.Methods - last.Methods} methods "
            + $"compiled in {(now.Compiling - last.Compiling).TotalMilliseconds:F0} ms, {now.Collections - last.Collections} "
            + $"collections, {(now.Allocated - last.Allocated) / 1024} KB allocated{Where}"));

    readonly record struct Moment(long Time, long Methods, TimeSpan Compiling, int Collections, long Allocated)
    {
        public static Moment Now => new(
            Stopwatch.GetTimestamp(), JitInfo.GetCompiledMethodCount(currentThread: true),
            JitInfo.GetCompilationTime(currentThread: true), GC.CollectionCount(0), GC.GetAllocatedBytesForCurrentThread());
    }
}
