using System.Diagnostics;
using System.Globalization;

/// <summary>Repeats some measurements with two CPU cores, because slow code shows there first.</summary>
static class TwoCoreBenchmarks
{
    [Benchmark("turn-fps-2", "frames/s")]
    static double Turn() => OnTwoCores("turn-fps");

    [Benchmark("lobby-fps-2", "frames/s")]
    static double Lobby() => OnTwoCores("lobby-fps");

    /// <summary>
    /// Runs a benchmark in a new process with two CPU cores, because the game reads the number of cores only once.
    /// </summary>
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
