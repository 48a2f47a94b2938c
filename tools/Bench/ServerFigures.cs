using System.Diagnostics;
using Server;

static class ServerFigures
{
    const int Clients = 200;

    static readonly Lazy<CrowdReport> crowd = new(() => Crowd.Gather(Clients, TimeSpan.FromSeconds(15)).GetAwaiter().GetResult());

    /// <summary>Within this time the lobby answers 99 of 100 questions, while 200 players ask once a second.</summary>
    [Figure("answer-p99", "ms")]
    static double AnswerTime() => crowd.Value.P99;

    /// <summary>Wrong or missing answers among them.</summary>
    [Figure("clients-errors", "answers")]
    static double Errors() => crowd.Value.Errors;

    /// <summary>Until all servers listen, in a program that has done nothing yet.</summary>
    [Figure("servers-start", "ms")]
    static double Start()
    {
        var folder = ContentFolder.Find();
        var settings = BuildSettings.Read(Path.Combine(folder, BuildSettings.FileName));
        var watch = Stopwatch.StartNew();
        using var servers = new LocalServers(new() { ContentFolder = folder, Settings = settings });
        return watch.Elapsed.TotalMilliseconds;
    }
}
