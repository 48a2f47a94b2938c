using System.Diagnostics;
using Engine;

/// <summary>Measures a duel in its complete ballpark, at 1280 x 720.</summary>
static class DuelSceneBenchmarks
{
    /// <summary>Duration of the measured turn in seconds. It includes a cutscene, a home run and the next pitches.</summary>
    const float TurnSeconds = 25;

    static readonly TimeSpan lobbyTime = TimeSpan.FromSeconds(4);

    static readonly Lazy<(double Load, double LongestStep, double[] Turn)> measured = new(Measure);

    /// <summary>Returns the total time by which loading a duel delays the frames that are shown meanwhile.</summary>
    [Benchmark("match-load", "s")]
    static double LoadTime() => measured.Value.Load;

    [Benchmark("match-load-stall", "ms")]
    static double LongestStall() => measured.Value.LongestStep;

    [Benchmark("turn-fps", "frames/s")]
    static double TurnRate() => 1000 / measured.Value.Turn.Average();

    [Benchmark("turn-p99", "ms")]
    static double SlowTurnFrame() => measured.Value.Turn.Order().ElementAt(measured.Value.Turn.Length * 99 / 100);

    static (double Load, double LongestStep, double[] Turn) Measure()
    {
        using var game = new HiddenWindowGame();
        var app = game.App;
        TestDuel.Prepare("Pippa", "Windmill");
        ShowScreen(game);

        MatchSceneBuilder? scene = null;
        var start = Stopwatch.GetTimestamp();
        TestDuel.Enter(loaded => scene = loaded);
        var steps = new List<double> { Stopwatch.GetElapsedTime(start).TotalMilliseconds };
        while (scene is null)
            steps.Add(game.Time());
        var plain = steps.Order().ElementAt(steps.Count / 4);
        var load = steps.Sum(step => Math.Max(0, step - plain));

        scene.Controller.ControlStart();
        var batter = new TouchBattingBot(scene.Controller);
        while (scene.Controller.Mine.PitchingBall is not { IsFlying: true })
            game.Time();
        var turn = new double[(int)(TurnSeconds / HiddenWindowGame.Frame)];
        for (var i = 0; i < turn.Length; i++)
        {
            batter.Act();
            turn[i] = game.Time();
        }
        return (load / 1000, steps.Max(), turn);
    }

    /// <summary>
    /// Loads the loading screen and a batter before the measurement, because players have already seen both in the lobby.
    /// </summary>
    static void ShowScreen(HiddenWindowGame game)
    {
        var app = game.App;
        app.Assets.PrepareSprites();
        var screen = app.Scenes.GetTemplate("Manager/LoadingManager").Create(app.Scenes.ScreenRoot);
        var batter = CharacterLoader.LoadHitter(TestDuel.CardOf("Pippa"), [])!.Owner;
        game.Wait(lobbyTime);
        screen.Destroy();
        batter.Destroy();
        game.Time();
    }
}
