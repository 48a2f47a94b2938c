using System.Diagnostics;
using Native;

/// <summary>Four players on the display at once, at real speed, from the first pitch to the last.</summary>
static class RoyaleFigures
{
    const float LongestMatch = 300;

    [Figure("royale-fps", "frames/s")]
    static double FramesASecond()
    {
        var times = PlayRoyale(frameLimit: 0);
        return times.Count / times.Sum(static time => time.TotalSeconds);
    }

    [Figure("royale-worst-frame", "ms")]
    static double WorstFrame() => PlayRoyale(frameLimit: 60).Max().TotalMilliseconds;

    static List<TimeSpan> PlayRoyale(int frameLimit)
    {
        using var game = new WindowGame(new WindowOptions("Swingvale") { Width = 1280, Height = 720 }, inRealTime: true);
        game.Window.FrameLimit = frameLimit;
        var player = new RobotPlayer(game);
        player.ComeIn();
        player.ChooseRoyale();
        player.Press("Play");
        player.Play(() => player.Screen.Shows("BallPoint"), LongestMatch, "the first pitch");
        var times = new List<TimeSpan>(20_000);
        var last = Stopwatch.GetTimestamp();
        player.Watch = () =>
        {
            var now = Stopwatch.GetTimestamp();
            times.Add(Stopwatch.GetElapsedTime(last, now));
            last = now;
        };
        player.Play(() => !InGameManager.Instance.GamePlay, LongestMatch, "the end");
        return times;
    }
}
