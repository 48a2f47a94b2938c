using Native;

/// <summary>Measures the longest frame of whole matches in the window, including their loading.</summary>
static class WorstFrameBenchmarks
{
    const float LongestMatch = 300;

    [Benchmark("match-worst-frame", "ms")]
    static double Duel() => Play("duel", static player => { }, start: "Start", result: "Exit");

    [Benchmark("royale-worst-frame", "ms")]
    static double Royale() => Play("royale", static player => player.ChooseRoyale(), start: "Play", result: "Exit");

    [Benchmark("challenge-worst-frame", "ms")]
    static double Challenge() => Play("challenge", static player => player.ChooseChallenge(), start: "Start", result: "Leave");

    static double Play(string mode, Action<RobotPlayer> choose, string start, string result)
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), inRealTime: true, jitProfile: mode);
        var player = new RobotPlayer(game);
        player.EnterLobby();
        choose(player);
        player.Await(start);
        var frames = new FrameTimeRecorder(player);
        player.Press(start);
        player.Play(() => player.Screen.Button(result) is not null, LongestMatch, "the result");
        return frames.Worst;
    }
}
