using Native;

/// <summary>Four players on the display at once, at real speed, from the first pitch to the last.</summary>
static class RoyaleFigures
{
    const float LongestMatch = 300;

    [Figure("royale-fps", "frames/s")]
    static double FramesASecond() => PlayRoyale(frameLimit: 0).PerSecond;

    [Figure("royale-worst-frame", "ms")]
    static double WorstFrame() => PlayRoyale(frameLimit: 60).Worst;

    static FrameTimes PlayRoyale(int frameLimit)
    {
        using var game = new WindowGame(new WindowOptions("Swingvale") { Width = 1280, Height = 720 }, inRealTime: true);
        game.Window.FrameLimit = frameLimit;
        var player = new RobotPlayer(game);
        player.ComeIn();
        player.ChooseRoyale();
        player.Press("Play");
        player.Play(() => player.Screen.Shows("BallPoint"), LongestMatch, "the first pitch");
        var frames = new FrameTimes(player);
        player.Play(() => !InGameManager.Instance.GamePlay, LongestMatch, "the end");
        return frames;
    }
}
