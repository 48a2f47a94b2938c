using System.Diagnostics;

/// <summary>Marks a static method without arguments that measures a figure and returns its value.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class FigureAttribute(string name, string unit) : Attribute
{
    public string Name => name;

    public string Unit => unit;
}

static class Timing
{
    /// <summary>
    /// Microseconds that one run of a short action takes once it is warm. Other programs can only make it look slower,
    /// so the best of many rounds counts.
    /// </summary>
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
