using System.Diagnostics;

static class ServerBenchmarks
{
    const int Clients = 200;

    static readonly Lazy<LobbyLoadTestReport> lobbyLoad =
        new(() => LobbyLoadTest.Run(Clients, TimeSpan.FromSeconds(15), isLargeDatabase: true).GetAwaiter().GetResult());

    /// <summary>
    /// Returns the 99th percentile of the lobby's response times. Each of 200 players sends one request per second. Their
    /// accounts have the transactions of almost a year, and there are 10,000 accounts in total.
    /// </summary>
    [Benchmark("answer-p99", "ms")]
    static double AnswerTime() => lobbyLoad.Value.P99;

    /// <summary>Returns the number of wrong or missing responses while 200 players send requests to the lobby.</summary>
    [Benchmark("clients-errors", "answers")]
    static double Errors() => lobbyLoad.Value.Errors;

    /// <summary>
    /// Returns the 99th percentile of the match servers' response times, with 200 running matches. Responses that have to
    /// wait for other players aren't measured.
    /// </summary>
    [Benchmark("matches-p99", "ms")]
    static double MatchTime()
    {
        var report = MatchLoadTest.Run(200, TimeSpan.FromSeconds(30)).GetAwaiter().GetResult();
        return report.Faults.Count == 0 ? report.P99 : throw new InvalidOperationException(report.ToString());
    }

    /// <summary>Returns the time until all servers listen, in a process that has run nothing else before.</summary>
    [Benchmark("servers-start", "ms")]
    static double Start()
    {
        var folder = Directory.CreateTempSubdirectory("storm").FullName;
        var start = Stopwatch.GetTimestamp();
        TimeSpan time;
        using (new ServerProcess(Path.Combine(folder, "accounts.db"), Path.Combine(folder, "mark")))
            time = Stopwatch.GetElapsedTime(start);
        Directory.Delete(folder, recursive: true);
        return time.TotalMilliseconds;
    }
}
