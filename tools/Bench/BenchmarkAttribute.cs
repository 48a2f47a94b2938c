using System.Diagnostics;

/// <summary>Marks a static method without parameters that measures a figure and returns its value.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class BenchmarkAttribute(string name, string unit) : Attribute
{
    public string Name => name;

    public string Unit => unit;
}

static class ActionTimer
{
    /// <summary>Returns the average duration of a short action in microseconds, in the fastest of many rounds.</summary>
    public static double Microseconds(Action action)
    {
        var best = double.MaxValue;
        var runs = 1;
        for (var total = Stopwatch.StartNew(); total.ElapsedMilliseconds < 1000;)
        {
            var start = Stopwatch.GetTimestamp();
            for (var i = 0; i < runs; i++)
                action();
            var round = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
            best = Math.Min(best, round / runs);
            if (round < 2000)
                runs *= 2;
        }
        return best;
    }
}
