using System.Diagnostics;
using Native;

/// <summary>Measures an idle game at real speed, in a window of 1280 x 720. CPU load is in percent of one core.</summary>
static class IdleGameBenchmarks
{
    /// <summary>Time until all animations have ended and the game has switched to its idle frame rate.</summary>
    static readonly TimeSpan settleTime = TimeSpan.FromSeconds(20);

    static readonly TimeSpan watching = TimeSpan.FromSeconds(15);

    [Benchmark("idle-lobby", "%")]
    static double Lobby() => InLobby(static game => Load(game));

    [Benchmark("idle-behind", "%")]
    static double BehindOthers() => InLobby(static game =>
    {
        using var window = new X11WindowController();
        window.LookElsewhere();
        return Load(game);
    });

    [Benchmark("idle-minimised", "%")]
    static double Minimised() => InLobby(static game =>
    {
        using var window = new X11WindowController();
        window.Minimise();
        return Load(game);
    });

    /// <summary>Returns the memory used on the home page, including the servers in the same process.</summary>
    [Benchmark("home-memory", "MB")]
    static double Memory() => InLobby(static game =>
    {
        Wait(game, settleTime);
        return Environment.WorkingSet / (double)(1 << 20);
    });

    static double InLobby(Func<WindowedTestGame, double> measure)
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), inRealTime: true);
        var player = new RobotPlayer(game);
        player.EnterLobby();
        player.Await("Start");
        return measure(game);
    }

    static double Load(WindowedTestGame game)
    {
        Wait(game, settleTime);
        using var process = Process.GetCurrentProcess();
        var (worked, start) = (process.TotalProcessorTime, Stopwatch.GetTimestamp());
        Wait(game, watching);
        process.Refresh();
        return 100 * (process.TotalProcessorTime - worked) / Stopwatch.GetElapsedTime(start);
    }

    static void Wait(WindowedTestGame game, TimeSpan time)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time;)
            game.Step(0);
    }
}
