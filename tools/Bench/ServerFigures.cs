using System.Diagnostics;

static class ServerFigures
{
    const int Clients = 200;

    static readonly Lazy<CrowdReport> crowd =
        new(() => Crowd.Gather(Clients, TimeSpan.FromSeconds(15), isOldTown: true).GetAwaiter().GetResult());

    /// <summary>
    /// Within this time the lobby answers 99 of 100 questions, while 200 players ask once a second. They have a year behind them
    /// and live among 10,000 accounts.
    /// </summary>
    [Figure("answer-p99", "ms")]
    static double AnswerTime() => crowd.Value.P99;

    /// <summary>Wrong or missing answers among them.</summary>
    [Figure("clients-errors", "answers")]
    static double Errors() => crowd.Value.Errors;

    /// <summary>What match servers can answer at once, they answer within this time, with 200 matches running.</summary>
    [Figure("matches-p99", "ms")]
    static double MatchTime()
    {
        var report = MatchCrowd.Gather(200, TimeSpan.FromSeconds(30)).GetAwaiter().GetResult();
        return report.Faults.Count == 0 ? report.P99 : throw new InvalidOperationException(report.ToString());
    }

    /// <summary>Until all servers listen, in a program that has done nothing yet, its own start included.</summary>
    [Figure("servers-start", "ms")]
    static double Start()
    {
        var folder = Directory.CreateTempSubdirectory("storm").FullName;
        var start = Stopwatch.GetTimestamp();
        TimeSpan time;
        using (new Victim(Path.Combine(folder, "accounts.db"), Path.Combine(folder, "mark")))
            time = Stopwatch.GetElapsedTime(start);
        Directory.Delete(folder, recursive: true);
        return time.TotalMilliseconds;
    }
}
