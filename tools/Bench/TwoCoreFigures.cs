using System.Diagnostics;
using System.Globalization;

/// <summary>The same figures on a small computer: worries about speed show there first.</summary>
static class TwoCoreFigures
{
    [Figure("turn-fps-2", "frames/s")]
    static double Turn() => OnTwoCores("turn-fps");

    [Figure("lobby-fps-2", "frames/s")]
    static double Lobby() => OnTwoCores("lobby-fps");

    /// <summary>A process of its own: the number of cores is looked at as the window opens.</summary>
    static double OnTwoCores(string figure)
    {
        var start = new ProcessStartInfo("taskset", ["-c", "0,1", Environment.ProcessPath!, figure])
        {
            RedirectStandardOutput = true,
        };
        using var bench = Process.Start(start)!;
        var line = bench.StandardOutput.ReadToEnd().Split('\n').First(
            line => line.StartsWith(figure + "\t", StringComparison.Ordinal));
        bench.WaitForExit();
        return double.Parse(line.Split('\t')[1], CultureInfo.InvariantCulture);
    }
}
