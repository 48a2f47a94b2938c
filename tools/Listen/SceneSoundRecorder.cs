using System.Diagnostics;
using Native;
using Swingvale;

/// <summary>Plays a scene in the window at real speed and records its sound.</summary>
static class SceneSoundRecorder
{
    public static readonly string[] Scenes = ["duel", "royale", "challenge", "cup", "lobby"];

    const float LongestMatch = 400;

    /// <summary>
    /// Plays a scene. Returns recordings of the game's sound, and of a tone that another program has played at the same time.
    /// </summary>
    public static (SystemSoundRecording Game, SystemSoundRecording Tone) Play(string scene, string folder)
    {
        using var game = new WindowedTestGame(new WindowOptions("Swingvale") { Width = 640, Height = 360 }, inRealTime: true);
        var player = new RobotPlayer(game);
        player.EnterLobby();
        player.Await("Start");
        var (own, other) = (Path.Combine(folder, scene + ".f32"), Path.Combine(folder, "tone.f32"));
        using var listener = Record("ears", own);
        using var control = Record("control", other);
        Play(scene, player);
        End(listener);
        End(control);
        return (SystemSoundRecording.Read(own), SystemSoundRecording.Read(other));
    }

    static Process Record(string sink, string file) => Process.Start(new ProcessStartInfo("bash",
        ["-c", $"exec parec -d {sink}.monitor --format=float32le --rate={LoudnessMeter.Rate} --latency-msec=200 > '{file}'"]))!;

    static void End(Process recorder)
    {
        recorder.Kill();
        recorder.WaitForExit();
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
                Match("Play", () => IsOver()
                    || MatchServerConnections.Instance.TournamentClient.TournamentStep > TournamentStep.Quarter);
                break;
            case "lobby":
                foreach (var page in new[] { "1", "2", "3", "4", "0" })
                {
                    player.Press(page);
                    Wait(6);
                }
                break;
            default:
                throw new ArgumentException($"There is no scene named {scene}.");
        }

        bool IsOver() => player.Screen.Button("Exit") is not null;

        void Match(string start, Func<bool> isOver)
        {
            player.Press(start);
            player.Play(isOver, LongestMatch, "the result");
            Wait(12); // waits until the jingle of the result has ended
        }

        void Wait(float seconds)
        {
            var end = Stopwatch.GetTimestamp() + (long)(seconds * Stopwatch.Frequency);
            player.Play(() => Stopwatch.GetTimestamp() >= end, seconds + 5, "the end of the wait");
        }
    }
}
