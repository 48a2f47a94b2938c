/*
 * Drives a robot player through the challenge in a real-time window and returns the mean frame
 * rate from the first pitch to the result.
 */
using Native;

/// <summary>Measures a whole round of the daily challenge at real speed.</summary>
static class ChallengeBenchmarks
{
    const float LongestRun = 200;

    [Benchmark("challenge-fps", "frames/s")]
    static double FramesASecond()
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), inRealTime: true);
        game.Window.FrameLimit = 0;
        var player = new RobotPlayer(game);
        player.EnterLobby();
        player.ChooseChallenge();
        player.Press("Start");
        player.Play(() => player.Screen.Shows("BallPoint"), LongestRun, "the first pitch");
        // Timing begins at construction, so creating it here keeps menus and loading out.
        var frames = new FrameTimeRecorder(player);
        player.Play(() => player.Screen.Button("Leave") is not null, LongestRun, "the result");
        return frames.PerSecond;
    }
}
