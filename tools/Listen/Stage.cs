using System.Diagnostics;
using Native;
using Swingvale;

/// <summary>Plays a scene in the window, at real speed, while its sound is recorded.</summary>
static class Stage
{
    const float LongestMatch = 400;

    public static void Play(string scene, SoundLog log, string file)
    {
        using var game = new WindowGame(new WindowOptions("Swingvale") { Width = 640, Height = 360 }, inRealTime: true);
        game.App.Sound.Changed = log.Hear;
        var player = new RobotPlayer(game);
        player.ComeIn();
        player.Await("Start");
        using var ears = Process.Start(new ProcessStartInfo("bash",
            ["-c", $"exec parec -d ears.monitor --format=float32le --rate={Recording.Rate} --latency-msec=20 > '{file}'"]))!;
        log.Begin();
        Play(scene, player);
        ears.Kill();
        ears.WaitForExit();
    }

    static void Play(string scene, RobotPlayer player)
    {
        switch (scene)
        {
            case "duel":
                Match("Start", IsOver);
                break;
            case "royale":
                player.ChooseRoyale();
                Match("Play", IsOver);
                break;
            case "challenge":
                player.ChooseChallenge();
                Match("Start", () => player.Screen.Button("Leave") is not null);
                break;
            case "cup":
                player.ChooseCup();
                Match("Play", () => IsOver() || Global.Instance.TournamentClient.TournamentStep > TournamentStep.Quarter);
                break;
            case "lobby":
                foreach (var page in new[] { "1", "2", "3", "4", "0" })
                {
                    player.Press(page);
                    Wait(6);
                }
                break;
            default:
                throw new ArgumentException($"No scene is called {scene}.");
        }

        bool IsOver() => player.Screen.Button("Exit") is not null;

        void Match(string start, Func<bool> isOver)
        {
            player.Press(start);
            player.Play(isOver, LongestMatch, "the result");
            Wait(12); // until the result's own tune has come
        }

        void Wait(float seconds)
        {
            var end = Stopwatch.GetTimestamp() + (long)(seconds * Stopwatch.Frequency);
            player.Play(() => Stopwatch.GetTimestamp() >= end, seconds + 5, "the end of the wait");
        }
    }
}
