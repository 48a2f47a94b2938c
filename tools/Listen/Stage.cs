using System.Diagnostics;
using Native;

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
                Match("Start", "Exit");
                break;
            case "royale":
                player.ChooseRoyale();
                Match("Play", "Exit");
                break;
            case "challenge":
                player.ChooseChallenge();
                Match("Start", "Leave");
                break;
            case "cup":
                player.ChooseCup();
                Match("Play", "Next");
                break;
            case "lobby":
                foreach (var page in new[] { "1", "2", "3", "4", "0" })
                {
                    player.Press(page);
                    Wait(6);
                }
                break;
            default:
                throw new ArgumentException($"There is no scene {scene}: choose duel, royale, challenge, cup, lobby or evening.");
        }

        void Match(string start, string result)
        {
            player.Press(start);
            player.Play(() => player.Screen.Button(result) is not null, LongestMatch, "the result");
            Wait(12); // until the result's own tune has come
        }

        void Wait(float seconds)
        {
            var end = Stopwatch.GetTimestamp() + (long)(seconds * Stopwatch.Frequency);
            player.Play(() => Stopwatch.GetTimestamp() >= end, seconds + 5, "the end of the wait");
        }
    }
}
