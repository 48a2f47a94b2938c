using Native;

/// <summary>A whole run of the challenge at real speed: balls fly while the next pitch comes.</summary>
static class ChallengeFigures
{
    const float LongestRun = 200;

    [Figure("challenge-fps", "frames/s")]
    static double FramesASecond()
    {
        using var game = new WindowGame(new WindowOptions("Swingvale"), inRealTime: true);
        game.Window.FrameLimit = 0;
        var player = new RobotPlayer(game);
        player.ComeIn();
        player.ChooseChallenge();
        player.Press("Start");
        player.Play(() => player.Screen.Shows("BallPoint"), LongestRun, "the first pitch");
        var frames = new FrameTimes(player);
        player.Play(() => player.Screen.Button("Leave") is not null, LongestRun, "the result");
        return frames.PerSecond;
    }
}
