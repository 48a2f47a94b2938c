/*
 * Collects frame durations from a robot player's callback and derives the longest frame and the
 * mean rate from them. Each call compares a new snapshot of clock, JIT and GC counters with the
 * last one, and a long frame is printed with these differences to hint at its cause.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using Engine;

/// <summary>Measures the frames of a <see cref="RobotPlayer"/> and prints details of the long ones.</summary>
sealed class FrameTimeRecorder
{
    /// <summary>Length in milliseconds above which a frame is printed, because players may notice it.</summary>
    const double Long = 22;

    readonly List<double> all = new(20_000);
    readonly long begun = Stopwatch.GetTimestamp();
    Moment last = Moment.Now;

    public FrameTimeRecorder(RobotPlayer player) => player.FrameCompleted = Take;

    /// <summary>The longest frame, in milliseconds.</summary>
    public double Worst => all.Max();

    /// <summary>
    /// Averages durations, not rates: frames of 10 and 30 ms give 1000 / 20 = 50. Throws if no
    /// frame was recorded.
    /// </summary>
    public double PerSecond => 1000 / all.Average();

    void Take()
    {
        var now = Moment.Now;
        var time = Stopwatch.GetElapsedTime(last.Time, now.Time).TotalMilliseconds;
        all.Add(time);
        if (time > Long)
            Tell(time, now);
        // Takes a second snapshot, so that the time and allocations of printing don't count
        // towards the next frame.
        last = Moment.Now;
    }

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
