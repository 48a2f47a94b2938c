using System.Diagnostics;
using Native;

/// <summary>Measures the lobby with all its animations, in a window of 1280 x 720.</summary>
static class LobbyBenchmarks
{
    const float LongestWait = 60, ChangeTime = 1.2f, WatchTime = 12;

    /// <summary>Returns the longest frame of all page changes, including the creation of each page.</summary>
    [Benchmark("page-switch-worst", "ms")]
    static double WorstChange()
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), inRealTime: true, jitProfile: "pages");
        var player = OpenLobby(game);
        var frames = new FrameTimeRecorder(player);
        for (var round = 0; round < 2; round++)
        {
            foreach (var place in new[] { "1", "2", "3", "4", "0", "Modes", "Play", "Back", "Back" })
            {
                if (player.Screen.Button(place) is null)
                    continue;
                player.Press(place);
                Wait(player, ChangeTime);
            }
        }
        return frames.Worst;
    }

    [Benchmark("lobby-fps", "frames/s")]
    static double Rate()
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale"), inRealTime: true);
        var player = OpenLobby(game);
        var frames = new FrameTimeRecorder(player);
        Wait(player, WatchTime);
        return frames.PerSecond;
    }

    /// <summary>Opens the lobby and removes the frame limit, because an idle page would run at a lower frame rate.</summary>
    static RobotPlayer OpenLobby(WindowedTestGame game)
    {
        var player = new RobotPlayer(game);
        player.EnterLobby();
        player.Play(() => player.Screen.Button("Start") is not null, LongestWait, "the lobby");
        Wait(player, 4);
        game.Window.FrameLimit = 0;
        return player;
    }

    static void Wait(RobotPlayer player, float seconds)
    {
        var end = Stopwatch.GetTimestamp() + (long)(seconds * Stopwatch.Frequency);
        player.Play(() => Stopwatch.GetTimestamp() >= end, seconds + 5, "the end of the wait");
    }
}
