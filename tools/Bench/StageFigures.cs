using System.Diagnostics;
using System.Reflection;
using Engine;
using Native;

/// <summary>What a duel costs on its whole stage, drawn at 1280 x 720.</summary>
static class StageFigures
{
    const float Frame = 1f / 60;

    /// <summary>From the first pitch past a film and a home run to the next pitches.</summary>
    const float TurnSeconds = 25;

    static readonly TimeSpan lobbyTime = TimeSpan.FromSeconds(4);

    static readonly Lazy<(double Load, double LongestStep, double[] Turn)> measured = new(Measure);

    /// <summary>The work of loading a duel: what its frames take beyond ordinary ones.</summary>
    [Figure("match-load", "s")]
    static double LoadTime() => measured.Value.Load;

    /// <summary>The longest that the loading screen stands still.</summary>
    [Figure("match-load-stall", "ms")]
    static double LongestStall() => measured.Value.LongestStep;

    [Figure("turn-fps", "frames/s")]
    static double TurnRate() => 1000 / measured.Value.Turn.Average();

    [Figure("turn-p99", "ms")]
    static double SlowTurnFrame() => measured.Value.Turn.Order().ElementAt(measured.Value.Turn.Length * 99 / 100);

    static (double Load, double LongestStep, double[] Turn) Measure()
    {
        var assets = new FolderAssets(ContentFolder.Find());
        using var platform = new NativePlatform(new WindowOptions("Bench") { IsHidden = true }, assets) { FrameLimit = 0 };
        using var app = new App(new Surroundings { Platform = platform, Assets = assets, Random = new Random(1) });
        app.Scenes.AddBuilders(Assembly.Load("Swingvale.Game"));
        app.SetService(GameFiles.Tables);
        StagedDuel.Prepare("Pippa", "Windmill");
        ShowScreen(app);

        InGameScene? scene = null;
        var root = app.Scenes.Enter(new SceneObject("Loading"));
        var start = Stopwatch.GetTimestamp();
        root.Attach(new Loader()).StartRoutine(StagedDuel.Load(loaded => scene = loaded));
        var steps = new List<double> { Stopwatch.GetElapsedTime(start).TotalMilliseconds };
        while (scene is null)
            steps.Add(Time(app));
        var plain = steps.Order().ElementAt(steps.Count / 4);
        var load = steps.Sum(step => Math.Max(0, step - plain));

        scene.Controller.ControlStart();
        var batter = new ScriptedBatter(scene.Controller);
        while (scene.Controller.Mine.PitchingBall is not { IsFlying: true })
            app.Step(Frame);
        var turn = new double[(int)(TurnSeconds / Frame)];
        for (var i = 0; i < turn.Length; i++)
        {
            batter.Act();
            turn[i] = Time(app);
        }
        return (load / 1000, steps.Max(), turn);
    }

    /// <summary>Players come from a lobby, which has drawn letters and the batter before, while the sprites got ready.</summary>
    static void ShowScreen(App app)
    {
        app.Assets.PrepareSprites();
        var screen = app.Scenes.GetTemplate("Manager/LoadingManager").Create(app.Scenes.ScreenRoot);
        var batter = CharacterLoader.LoadHitter(StagedDuel.CardOf("Pippa"), [])!.Owner;
        for (var start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start) < lobbyTime;)
            app.Step(Frame);
        screen.Destroy();
        batter.Destroy();
        app.Step(Frame);
    }

    static double Time(App app)
    {
        var start = Stopwatch.GetTimestamp();
        app.Step(Frame);
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    sealed class Loader : Component;
}
