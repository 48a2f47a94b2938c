using Native;

/// <summary>Measures the longest frame of whole matches in the window, including their loading.</summary>
static class WorstFrameFigures
{
    const float LongestMatch = 300;

    [Figure("match-worst-frame", "ms")]
    static double Duel() => Play("duel", static player => { }, start: "Start", result: "Exit");

    [Figure("royale-worst-frame", "ms")]
    static double Royale() => Play("royale", static player => player.ChooseRoyale(), start: "Play", result: "Exit");

    [Figure("challenge-worst-frame", "ms")]
    static double Challenge() => Play("challenge", static player => player.ChooseChallenge(), start: "Start", result: "Leave");

    static double Play(string evening, Action<RobotPlayer> choose, string start, string result)
    {
        using var game = new WindowGame(new WindowOptions("Swingvale"), inRealTime: true, evening: evening);
        var player = new RobotPlayer(game);
        player.ComeIn();
        choose(player);
        player.Await(start);
        var frames = new FrameTimes(player);
        player.Press(start);
        player.Play(() => player.Screen.Button(result) is not null, LongestMatch, "the result");
        return frames.Worst;
    }
}
