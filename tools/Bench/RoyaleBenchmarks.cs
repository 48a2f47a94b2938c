using Native;

/// <summary>Measures a battle royale with four players at real speed, from the first pitch to the last.</summary>
static class RoyaleBenchmarks
{
    const float LongestMatch = 300;

    [Benchmark("royale-fps", "frames/s")]
    static double FramesASecond()
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), inRealTime: true);
        game.Window.FrameLimit = 0;
        var player = new RobotPlayer(game);
        player.EnterLobby();
        player.ChooseRoyale();
        player.Press("Play");
        player.Play(() => player.Screen.Shows("BallPoint"), LongestMatch, "the first pitch");
        var frames = new FrameTimeRecorder(player);
        player.Play(() => !Match.GamePlay, LongestMatch, "the end");
        return frames.PerSecond;
    }
}
