using System.Diagnostics;
using Native;

/// <summary>What a game costs while nobody plays it: percent of one core, in a window of 1280 x 720 at real speed.</summary>
static class IdleFigures
{
    /// <summary>Until nothing moves any more, and the game has noticed that nobody is there.</summary>
    static readonly TimeSpan settling = TimeSpan.FromSeconds(20);

    static readonly TimeSpan watching = TimeSpan.FromSeconds(15);

    [Figure("idle-lobby", "%")]
    static double Lobby() => InLobby(static game => Load(game));

    [Figure("idle-behind", "%")]
    static double BehindOthers() => InLobby(static game =>
    {
        using var desk = new WindowKeeper();
        desk.LookElsewhere();
        return Load(game);
    });

    [Figure("idle-minimised", "%")]
    static double Minimised() => InLobby(static game =>
    {
        using var desk = new WindowKeeper();
        desk.Minimise();
        return Load(game);
    });

    /// <summary>The home page at rest, with the servers in the same process.</summary>
    [Figure("home-memory", "MB")]
    static double Memory() => InLobby(static game =>
    {
        Wait(game, settling);
        return Environment.WorkingSet / (double)(1 << 20);
    });

    static double InLobby(Func<WindowGame, double> measure)
    {
        using var game = new WindowGame(new WindowOptions("Swingvale"), inRealTime: true);
        var player = new RobotPlayer(game);
        player.ComeIn();
        player.Await("Start");
        return measure(game);
    }

    static double Load(WindowGame game)
    {
        Wait(game, settling);
        using var process = Process.GetCurrentProcess();
        var (worked, start) = (process.TotalProcessorTime, Stopwatch.GetTimestamp());
        Wait(game, watching);
        process.Refresh();
        return 100 * (process.TotalProcessorTime - worked) / Stopwatch.GetElapsedTime(start);
    }

    static void Wait(WindowGame game, TimeSpan time)
    {
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < time;)
            game.Step(0);
    }
}
